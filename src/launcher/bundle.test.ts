/*
 * Builds the page in memory and searches the code of its chunks for the names in six registries. A
 * registry counts as complete only if each of its names turns up.
 */
import { build, type Rolldown } from "vite";
import { expect, test } from "vitest";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";

test("names that nobody uses stay out of the page", async () => {
  const { output } = (await build({ logLevel: "error", build: { write: false } })) as Rolldown.RolldownOutput;
  const code = output.map((file) => (file.type === "chunk" ? file.code : "")).join();
  const registries = {
    BaseContainerType,
    ContainerType,
    ControllerType,
    ModelType,
    NotificationType,
    ParamType,
  };
  // One use of a whole registry, such as `const { name } = ParamType`, brings all of its names.
  const complete = Object.entries(registries).filter(([, names]) =>
    Object.values(names).every((name) => code.includes(name)),
  );
  expect(complete.map(([registry]) => registry)).toEqual([]);
});
