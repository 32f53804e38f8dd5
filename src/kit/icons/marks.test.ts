/*
 * Compares the generated stylesheet with marks.css, so an outdated file fails.
 */
import { expect, test } from "vitest";
import { marksStylesheet } from "./marks";

test("stylesheets draw the same icons as components", async () => {
  await expect(marksStylesheet()).toMatchFileSnapshot("./marks.css");
});
