import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import { PokerWidgetBaseInitializer } from "./PokerWidgetBaseInitializer";
import { WidgetRootController } from "./WidgetRootController";
import { WidgetRootModel } from "./WidgetRootModel";

/**
 * The base of a module whose widget can be open several times: each has a root, which takes its properties. A
 * widget that takes some registers a root model that declares them.
 */
export class EntryWidgetInitializer extends PokerWidgetBaseInitializer {
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerScopeParts(scope, {
      models: { [ModelType.WIDGET_ROOT_MODEL]: WidgetRootModel },
      controllers: { [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetRootController },
    });
  }
}
