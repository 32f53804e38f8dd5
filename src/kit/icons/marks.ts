/*
 * Turns a selection of the icons into CSS custom properties, each holding a whole SVG as a data
 * address. `marks` maps the property's name to an icon, whose path is looked up when the text is
 * built.
 */
import { type IconName, icons } from "./icons";

/** Icons that stylesheets draw by themselves: ticks, arrows and pictures of elements without an icon component. */
const marks = {
  check: "check",
  close: "close_popup",
  chevron: "chevron_down",
  back: "navigation_back",
  refresh: "refresh",
  search: "search",
  "sort-up": "sort_order_asc",
  "sort-down": "sort_order_desc",
  calendar: "calendar_big",
  eye: "show_password",
  pencil: "pencil",
  copy: "copyIcon",
  info: "info",
  warning: "warning",
  upload: "upload",
  picture: "picture",
  person: "person",
  wand: "wand",
  filter: "filter",
  trophy: "trophy",
  star: "star",
  clock: "clock",
  shield: "insurance_state",
  spade: "spade",
} satisfies Record<string, IconName>;

/**
 * `%23` is an encoded `#`, which would otherwise start the address's fragment and cut off the
 * drawing. As a mask only the stroke's opacity counts, not its black.
 */
const line = "fill='none' stroke='%23000' stroke-width='2' stroke-linecap='round' stroke-linejoin='round'";

/** The text of marks.css. */
export function marksStylesheet() {
  const properties = Object.entries(marks).map(
    ([name, icon]) =>
      `  --mark-${name}: url("data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24' ${line}><path d='${icons[icon]}'/></svg>");\n`,
  );
  return `/* Written from icons.ts by marks.test.ts; after a change there run \`npx vitest -u marks\`.
 * Use: \`background: currentColor; -webkit-mask: var(--mark-check) center / contain no-repeat;\` */
:root {
${properties.join("")}}
`;
}
