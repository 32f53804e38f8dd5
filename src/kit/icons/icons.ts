/**
 * The icons, drawn as lines of width 2 with round ends on a field of 24 by 24: name → data of the path.
 * Draw them with `stroke="currentColor"` and no fill.
 */
const chevronUp = "m6 15 6-6 6 6";
/**
 * Lowercase `m` and the pairs after it are relative: from 6,9 to 12,15 and up again to 18,9, so
 * the tip is below.
 */
const chevronDown = "m6 9 6 6 6-6";
const chevronLeft = "m15 5-7 7 7 7";
const chevronRight = "m9 5 7 7-7 7";
/**
 * The shaft ends at 4,12; from there `m7-7` lifts the pen to 11,5, and the head runs through 4,12
 * again to 11,19. Moving the shaft's end therefore moves the head along with it.
 */
const arrowLeft = "M20 12H4m7-7-7 7 7 7";
const arrowRight = "M4 12h16m-7-7 7 7-7 7";
/**
 * A circle of radius 4 around 10,7.5 takes two half arcs, because an arc that ends where it starts
 * draws nothing. Text can be appended directly, as in `find_player`, since that goes on with an
 * absolute `M`. The entry `person` below has a path of its own and does not use this one.
 */
const person = "M14 7.5a4 4 0 1 1-8 0 4 4 0 0 1 8 0z";

/**
 * Some names share a path, so a change to `arrowLeft` shows in all three entries that use it.
 * Paths named in marks.ts also end up inside a single-quoted attribute of a data address, so they
 * must stay free of quotes, `#` and `%`. Pieces such as `h.01` are dots: the line has almost no
 * length, and its round ends make it visible.
 */
export const icons = {
  arrow_up_2: chevronUp,
  arrow_down_2: chevronDown,
  chevron_down: chevronDown,
  nav_left_arrow: chevronLeft,
  nav_right_arrow: chevronRight,
  doubleArrowUp: "m6 12 6-6 6 6M6 19l6-6 6 6",
  doubleArrowDown: "m6 5 6 6 6-6M6 12l6 6 6-6",
  navigation_back: arrowLeft,
  prev_popup: arrowLeft,
  tfa_prev_step: arrowLeft,
  tfa_next_step: arrowRight,
  close_popup: "m6 6 12 12M18 6 6 18",
  refresh: "M20 4v6h-6M19.4 15A8 8 0 1 1 20 10",
  search: "m20 20-4-4M18 11a7 7 0 1 1-14 0 7 7 0 0 1 14 0z",
  find_player: `${person}M3 20c0-3.5 3-6 7-6m11 7-1.8-1.8M19.5 17.5a2.5 2.5 0 1 1-5 0 2.5 2.5 0 0 1 5 0z`,
  pencil: "m4 20 1-4.5L16 4.5l3.5 3.5L8.5 19zM13.5 7l3.5 3.5",
  copyIcon: "M10 8h8a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2h-8a2 2 0 0 1-2-2v-8a2 2 0 0 1 2-2zM4 15V6a2 2 0 0 1 2-2h9",
  calendar_big: "M6 5h12a2 2 0 0 1 2 2v11a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2zM4 10h16M8 3v4m8-4v4",
  sort_order_asc: "M4 6h4M4 12h6M4 18h8m6 1V5m-3 3 3-3 3 3",
  sort_order_desc: "M4 6h8M4 12h6M4 18h4M18 5v14m-3-3 3 3 3-3",
  show_password: "M2 12s3.5-7 10-7 10 7 10 7-3.5 7-10 7-10-7-10-7zM15 12a3 3 0 1 1-6 0 3 3 0 0 1 6 0z",
  hide_password:
    "m4 4 16 16M10 5.2A9 9 0 0 1 12 5c6.5 0 10 7 10 7a17 17 0 0 1-2.7 3.6M6.5 6.7A16 16 0 0 0 2 12s3.5 7 10 7a10 10 0 0 0 5-1.3M10 10a3 3 0 0 0 4 4",
  "split-char": "M8 12h8",
  promo_details: "M9 6h11M9 12h11M9 18h11M4.5 6h.01M4.5 12h.01M4.5 18h.01",
  insurance_state: "m12 3 8 3v5c0 5-3.5 8.5-8 10-4.5-1.5-8-5-8-10V6zM8.5 12l2.5 2.5 4.5-4.5",
  shareAvatar:
    "m8.6 10.5 6.8-4M8.6 13.5l6.8 4M21 5a3 3 0 1 1-6 0 3 3 0 0 1 6 0zM9 12a3 3 0 1 1-6 0 3 3 0 0 1 6 0zM21 19a3 3 0 1 1-6 0 3 3 0 0 1 6 0z",
  fbShare: "M16.5 4H15a4 4 0 0 0-4 4v12M8 12h7.5",
  waShare:
    "m4 20 1.3-4A8.5 8.5 0 1 1 8.2 18.8zM9.5 8c-1.5 1.5 0 4 1.5 5.5s4 2.5 5 1c.5-1-1.5-2-2-2l-1 .8-2-2 .7-1c0-.6-1-2.8-2.2-2.3z",

  // Marks that stylesheets draw, see marks.css.
  check: "m5 12.5 4.5 4.5L19 7.5",
  info: "M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0zM12 11v5M12 8h.01",
  warning: "M12 4 2.5 20h19zM12 10v4M12 17h.01",
  upload: "M12 15V4M7.5 8.5 12 4l4.5 4.5M4 15v3a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-3",
  picture:
    "M6 4h12a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2zM4 17l5-5 4 4 2-2 5 4M15.5 8.5h.01",
  person: "M16 8a4 4 0 1 1-8 0 4 4 0 0 1 8 0zM4 20.5c0-3.5 3.5-6 8-6s8 2.5 8 6",
  wand: "M4 20 15 9M18 3v4M16 5h4M9 3v3M7.5 4.5h3M19 13v3M17.5 14.5h3",
  filter: "M3 6h18M7 12h10M10.5 18h3",
  trophy: "M8 4h8v6a4 4 0 0 1-8 0zM8 6H4c0 3 1.5 5 4 5M16 6h4c0 3-1.5 5-4 5M12 14v6M8 20h8",
  star: "m12 3.5 2.6 5.4 5.9.8-4.3 4.1 1.1 5.9-5.3-2.9-5.3 2.9 1.1-5.9-4.3-4.1 5.9-.8z",
  clock: "M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0zM12 7v5l3.5 2",
  spade:
    "M12 3c2.5 4 8 6 8 10.5a3.8 3.8 0 0 1-7 2c0 2 .5 4 2 5H9c1.5-1 2-3 2-5a3.8 3.8 0 0 1-7-2C4 9 9.5 7 12 3z",
} as const;
