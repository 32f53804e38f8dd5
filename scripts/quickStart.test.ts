/*
 * Looks for each placed module's source under the project or node_modules, trying several endings,
 * and expects an empty list so that a failure names the missing ones.
 */
import { existsSync } from "node:fs";
import { expect, test } from "vitest";
import { placedModules } from "./quickStart.js";

test("every module that has a place in a file of the start is still where it was", () => {
  const isThere = (module: string) =>
    ["", "node_modules/"].some((folder) =>
      ["ts", "tsx", "css", "mjs"].some((ending) => existsSync(`${folder}${module}.${ending}`)),
    );
  expect(placedModules.filter((module) => !isThere(module))).toEqual([]);
});
