import * as ModelType from "#registry/ModelType";
import type { ModelData } from "../BaseModel";
import { modelWith } from "../modelWith";
import { deepEqual } from "../utils";

/** Props as the host or the opening view gives them. */
export type WidgetProps = Record<string, unknown>;

type PropsCallback = (changed: WidgetProps) => void;

/**
 * The props of an open widget. A subclass declares each prop that its widget takes:
 * `class BannerRootModel extends withFields(WidgetRootModel, { placeId: "" }) {}`
 */
export class WidgetRootModel extends modelWith(
  ModelType.WIDGET_ROOT_MODEL,
  { widgetType: "", widgetKey: "" },
  { async: false },
) {
  /** Takes every declared prop: as given, else by its default, else as it was. */
  updateProps(props?: WidgetProps, defaults?: WidgetProps, onChanged?: PropsCallback): void {
    this.changeProps(Object.keys(this.data), props, defaults, onChanged);
  }

  /** Takes only the props that are given. */
  setProps(props: WidgetProps = {}, defaults?: WidgetProps, onChanged?: PropsCallback): void {
    this.changeProps(Object.keys(props), props, defaults, onChanged);
  }

  private changeProps(
    names: string[],
    props: WidgetProps = {},
    defaults: WidgetProps = {},
    onChanged?: PropsCallback,
  ): void {
    const changes: ModelData = {};
    for (const name of names.filter((name) => this.hasParam(name))) {
      const value = props[name] === undefined ? defaults[name] : props[name];
      if (value === undefined || deepEqual(this.getParam(name), value)) continue;
      changes[name] = value;
      this.pushChangedField(name);
    }
    this.data = { ...this.data, ...changes };
    this.sendChanges();
    if (Object.keys(changes).length) onChanged?.(changes);
  }
}
