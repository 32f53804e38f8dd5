import type { Settings, SetUp, WidgetDemo } from "./demo";

const files = import.meta.glob<WidgetDemo>("../widgets/*.ts", { eager: true, import: "default" });

/** Every widget that can be shown, by its type, which is the name of its file. */
export const widgets: Record<string, WidgetDemo> = Object.fromEntries(
  Object.entries(files).map(([file, demo]) => [file.slice("../widgets/".length, -".ts".length), demo]),
);

export const widgetName = (type: string) => widgets[type]?.title ?? type;

export const setUpNames = (type: string) => Object.keys(widgets[type]?.setUps ?? {});

/** The named set-up, or else the first one, with the changes laid over it. */
export function findSetUp(type: string, name = setUpNames(type)[0], changes: SetUp = {}): SetUp {
  const demo = widgets[type];
  const named = name === undefined ? {} : demo?.setUps[name];
  if (!named) throw new Error(`${type} has no set-up "${name}", only: ${setUpNames(type).join(", ")}`);
  return [demo?.common ?? {}, named, changes].reduce<Settings>(overlay, {});
}

/** Records are merged; lists and all else are replaced. */
function overlay(below: Settings, above: object): Settings {
  const result = { ...below };
  for (const [key, value] of Object.entries(above)) {
    const held = result[key];
    if (value !== undefined) result[key] = isRecord(held) && isRecord(value) ? overlay(held, value) : value;
  }
  return result;
}

const isRecord = (value: unknown): value is Settings =>
  typeof value === "object" && value !== null && !Array.isArray(value);
