/*
 * Checks fitText on real elements: which inline colours it keeps or takes away on a white or black
 * ground, and how line breaks count. The checks rest on computed styles and measured heights, so
 * they need a browser that does layout.
 */
import { expect, onTestFinished, test } from "vitest";
import { fitText } from "./fitText";

/** What a text is after it was put on a ground of that colour, in ink that can be read there. */
function fit(ground: string, markup: string): HTMLElement {
  const page = document.createElement("div");
  // Registered before anything is checked, so the page is removed after a failed test too.
  onTestFinished(() => page.remove());
  const ink = ground === "white" ? "black" : "white";
  page.innerHTML = `<div style="background: ${ground}; color: ${ink}"><div><span>${markup}</span></div></div>`;
  document.body.append(page);
  const text = page.querySelector("span")!;
  fitText(text);
  return text;
}

// Navy on navy loses its colour first; the inherited white can be read on navy, so the background
// stays. Yellow under inherited white has no colour to lose, so the background goes.
test.each([
  ["color: black", "white", "color: black;"],
  ["color: black", "black", ""],
  ["color: white", "white", ""],
  ["color: red", "black", "color: red;"],
  ["color: red", "white", "color: red;"],
  ["color: white; background-color: navy", "white", "color: white; background-color: navy;"],
  ["color: navy; background-color: navy", "black", "background-color: navy;"],
  ["background-color: yellow", "black", ""],
  ["color: transparent", "white", ""],
])("a text with %o on %s", (style, ground, kept) => {
  const text = fit(ground, `<b style="${style}">text</b>`);
  expect(text.querySelector("b")!.style.cssText).toBe(kept);
});

// In the second case the paragraph itself holds only a space, which is no text to read; otherwise
// its inherited black on navy would cost it the background.
test.each([
  ["black", '<b style="background-color: white; color: black;">a<i style="color: navy;">b</i></b>'],
  ["white", '<p style="background-color: navy;"> <b style="color: white;">a</b></p>'],
])("a colour on %s is read on the background that came along with an outer element", (ground, markup) => {
  expect(fit(ground, markup).innerHTML).toBe(markup);
});

test("a colour that can't be read goes from whatever element has it", () => {
  expect(fit("black", '<p style="color: black;"><b>a</b></p>').innerHTML).toBe('<p style=""><b>a</b></p>');
});

test.each([
  ["one\ntwo <b>three</b>", 2],
  ["<p>one\ntwo</p>", 1],
  ["one<br>\ntwo", 2],
])("line breaks count where a text has no lines of its own: %j", (markup, lines) => {
  const text = fit("white", markup);
  text.parentElement!.style.lineHeight = "20px";
  expect(text.parentElement!.offsetHeight).toBe(20 * lines);
});
