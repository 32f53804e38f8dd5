/*
 * Quotes, backslashes and control characters become hex escapes, each ended by a blank; brackets
 * stay as they are inside the quotes.
 */
import { expect, test } from "vitest";
import { cssUrl } from "./cssUrl";

test.each([
  ["https://a.test/b (1).png?x=1&y='2'", `url("https://a.test/b (1).png?x=1&y='2'")`],
  ['x"); color: red; y: url("z', 'url("x\\22 ); color: red; y: url(\\22 z")'],
  ["a\\b\nc", 'url("a\\5c b\\a c")'],
  [5, 'url("5")'],
])("%j stays an address", (address, value) => {
  expect(cssUrl(address as string)).toBe(value);
});
