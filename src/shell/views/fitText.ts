import { type Color, contrast, mix } from "#services/page/contrast";

/** With less, not even large letters can be read. */
const LEAST_CONTRAST = 3;

const WHITE: Color = [255, 255, 255];

/** Makes a text that was written elsewhere readable where it stands. */
export function fitText(text: HTMLElement): void {
  // In markup line breaks mean nothing; in a text without lines of its own they are all there is.
  text.style.whiteSpace = text.querySelector("p, br, .markup-line, .markup-row") ? "" : "pre-line";
  // Word processors write black everywhere, whatever it will stand on.
  for (const element of text.querySelectorAll<HTMLElement>("*"))
    if (hasOwnText(element)) makeReadable(element, text);
}

const hasOwnText = ({ childNodes }: Element) =>
  [...childNodes].some((node) => node instanceof Text && node.data.trim());

/** The ground may come from an outer element, and the ink from an inner one: only together they tell. */
function makeReadable(element: HTMLElement, text: HTMLElement): void {
  for (const property of ["color", "background-color"])
    for (let around = element; around !== text && !isReadable(element); around = around.parentElement!)
      around.style.removeProperty(property);
}

function isReadable(element: Element): boolean {
  const ground = findGround(element);
  const [color, opacity] = readColor(getComputedStyle(element).color);
  return contrast(mix(color, opacity, ground), ground) >= LEAST_CONTRAST;
}

/** A page is white where nothing says otherwise. */
function findGround(element: Element | null): Color {
  if (!element) return WHITE;
  const [color, opacity] = readColor(getComputedStyle(element).backgroundColor);
  return opacity === 1 ? color : mix(color, opacity, findGround(element.parentElement));
}

/** Browsers give "rgb(0, 0, 0)" or "rgba(0, 0, 0, 0.5)", however it was written. */
function readColor(computed: string): [color: Color, opacity: number] {
  const [red = 0, green = 0, blue = 0, opacity = 1] = (computed.match(/[\d.]+/g) ?? []).map(Number);
  return [[red, green, blue], opacity];
}
