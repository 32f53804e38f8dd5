import * as ModelType from "#registry/ModelType";
import type { ScreenRecord, ScreenRequest, ScreenSelector } from "#registry/notices";
import { modelWith } from "../modelWith";
import { deepEqual } from "../utils";

const screensFields = { lastScreenId: 0, screens: [] as ScreenRecord[] };

/** The class of a list of screens (errors, prompts and the like), in the order they came. */
export function screensModel(name: string) {
  return class extends modelWith(name, screensFields) {
    generateScreenId(): number {
      const id = this.getLastScreenId() + 1;
      this.setLastScreenId(id);
      return id;
    }

    /** A unique screen that is listed already only takes the new data; gives nothing when that is the same. */
    appendScreen(screen: ScreenRequest): ScreenRequest | undefined {
      const { modal = false, data = {} } = screen;
      const listed = screen.unique && this.getScreensByProperty("prototype", screen.prototype)[0];
      if (listed && deepEqual(listed.data, data)) return undefined;
      if (listed) listed.data = data;
      else this.getScreens().push(Object.assign(screen, { id: this.generateScreenId(), modal, data }));
      this.onChangeParam("screens");
      return screen;
    }

    /** Gives the removed screens, the last one first. */
    removeScreenByProperty<Key extends keyof ScreenRecord>(
      key: Key,
      value: ScreenRecord[Key],
    ): ScreenRecord[] {
      const removed = this.getScreensByProperty(key, value).reverse();
      if (removed.length) this.setScreens(this.getScreens().filter((screen) => !removed.includes(screen)));
      return removed;
    }

    removeScreenById(id: number): ScreenRecord[] {
      return this.removeScreenByProperty("id", id);
    }

    removeScreenByPrototype(prototype: string): ScreenRecord[] {
      return this.removeScreenByProperty("prototype", prototype);
    }

    removeScreenByScopeName(scopeName: string): ScreenRecord[] {
      return this.removeScreenByProperty("scopeName", scopeName);
    }

    /** Each given criterion removes its matches; gives those of the last one. */
    removeScreens(selector: ScreenSelector): ScreenRecord[] {
      let removed: ScreenRecord[] = [];
      for (const key of ["id", "prototype", "scopeName", "widgetScope"] as const) {
        if (selector[key]) removed = this.removeScreenByProperty(key, selector[key]);
      }
      return removed;
    }

    getScreensByScreenName(screenName: string): ScreenRecord[] {
      return this.getScreensByProperty("screenName", screenName);
    }

    getScreensByProperty<Key extends keyof ScreenRecord>(key: Key, value: ScreenRecord[Key]): ScreenRecord[] {
      return this.getScreens().filter((screen) => screen[key] === value);
    }
  };
}

/** The screens that stand above a widget's content. */
export class WidgetScreensModel extends screensModel(ModelType.WIDGET_SCREENS_MODEL) {}
