/*
 * Registers the password widget on two levels. Defaults for the whole widget go on the widget's
 * scope; screen, model, controllers and view go on the scope of an entry, whose code reads the
 * widget's defaults through getParentScopeParam. The first class carries the behaviour and the
 * default export adds popup size and view, each calling super before registering its own parts.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { WidgetChangePasswordController, WidgetChangePasswordScreenController } from "./controllers";
import { WidgetChangePasswordScreenModel } from "./models";
import { texts } from "./texts";
import { WidgetChangePasswordRootContainer } from "./View";

/** What the widget does. */
export class WidgetChangePasswordInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    super(
      ScopeUtil.getName(widgetsScope, WidgetType.CHANGE_PASSWORD),
      ControllerType.WIDGET_CHANGE_PASSWORD_INITIALIZER,
    );
  }

  /**
   * An entry finds these one scope up: saveable decides on the save button, usePlaceholder on the
   * password fields' placeholders, and closeParentComponent on the message to the host after a
   * save.
   */
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.closable]: true,
        [ParamType.saveable]: true,
        [ParamType.hideTitle]: true,
        [ParamType.usePlaceholder]: false,
        [ParamType.closeParentComponent]: false,
      },
    });
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // The view is given by its registry name. Its class is registered in the subclass below, so a
    // skin built directly on this class has to bring a view under the same name.
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_CHANGE_PASSWORD_ROOT_CONTAINER,
      model: ModelType.WIDGET_CHANGE_PASSWORD_SCREEN_MODEL,
      controller: ControllerType.WIDGET_CHANGE_PASSWORD_SCREEN_CONTROLLER,
    });
    // The keys must be the ones named in the screen above, since those names are what links the
    // screen to its classes.
    this.registerScopeParts(scope, {
      models: { [ModelType.WIDGET_CHANGE_PASSWORD_SCREEN_MODEL]: WidgetChangePasswordScreenModel },
      controllers: {
        [ControllerType.WIDGET_CHANGE_PASSWORD_SCREEN_CONTROLLER]: WidgetChangePasswordScreenController,
        [ControllerType.WIDGET_CHANGE_PASSWORD_CONTROLLER]: WidgetChangePasswordController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export default class BaseWidgetChangePasswordInitializer extends WidgetChangePasswordInitializer {
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.POPUP,
        [ParamType.baseWidth]: 400,
        [ParamType.baseHeight]: null,
        [ContainerType.WIDGET_CHANGE_PASSWORD_ROOT_CONTAINER]: themed(WidgetChangePasswordRootContainer),
      },
    });
  }
}
