/*
 * Builds the initializer class for one limit page from a short description of it. The class
 * registers the page's model, controller and defaults in the scope of the widget around it, and
 * joins the page's texts with the shared ones.
 */
import { toMerged } from "es-toolkit";
import type { Defaults } from "#framework/BaseInitializer";
import { modelWith } from "#framework/modelWith";
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import type { LocaleTable } from "#registry/notices";
import * as WidgetType from "#registry/WidgetType";
import type { WidgetResponsibleGamingContentController } from "./contentController";
import { sharedTexts } from "./texts";

interface LimitPage {
  initializer: string;
  model: string;
  /**
   * A pair of registered name and class, in the order that Object.fromEntries needs below.
   */
  controller?: [
    name: string,
    Controller: new (scopeName: string) => WidgetResponsibleGamingContentController,
  ];
  defaults?: Defaults;
  texts?: LocaleTable;
}

/** A page's parts go into the entry of the widget around it, which has the screens and commands already. */
export function pageInitializer({ initializer, model, controller, defaults, texts }: LimitPage) {
  return class extends PokerWidgetBaseInitializer {
    constructor(widgetsScope: string) {
      super(ScopeUtil.getName(widgetsScope, WidgetType.RESPONSIBLE_GAMING), initializer);
    }

    override initEntryWidgetDefault(scope: string): void {
      // A page without a controller gives an empty list here, and so an empty object rather than
      // an undefined one.
      const controllers = Object.fromEntries(controller ? [controller] : []);
      this.registerScopeParts(scope, { defaults, models: { [model]: modelWith(model, {}) }, controllers });
    }

    override getLocales() {
      // The merge is deep and builds a new object, so a page's texts join the shared ones language
      // by language and the shared table stays unchanged for the other pages. Where both have a
      // key, the page's text wins.
      return toMerged(sharedTexts, texts ?? {});
    }
  };
}
