import type { ComponentType } from "preact";

/** Every file in the folder "groups" shows some components: its name is the group's, its default export draws them. */
const files = import.meta.glob<ComponentType>("./groups/*.tsx", { import: "default" });

export const groups = new Map(
  Object.entries(files).map(([path, load]) => [path.replace(/^.*\/|\.tsx$/g, ""), load]),
);
