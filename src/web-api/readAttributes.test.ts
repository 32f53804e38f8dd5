/*
 * Checks which results of a change count as a refusal: a `success` that reads false does, a
 * missing one does not.
 */
import { expect, test } from "vitest";
import { readAttributes, unlessRefused } from "./readAttributes";

test.each([
  [{ success: true }, true],
  [{ success: "true" }, true],
  [{ code: 5 }, true],
  [{ success: false }, false],
  [{ success: "false" }, false],
  [{ success: 0 }, false],
])("the result %j of a change is a yes: %s", (attributes, isDone) => {
  // readAttributes takes a single resource, unlessRefused also a list.
  const reply = { data: { id: "1", type: "result", attributes } };
  expect(readAttributes(reply)).toEqual(isDone ? attributes : undefined);
  expect(Boolean(unlessRefused({ data: [reply.data] }))).toBe(isDone);
});
