/*
 * Sets up the display name widget in two layers: the first class registers its settings, form
 * fields, screen, model and controllers, and the default export adds the popup's size and the
 * view. Parts are tied together by registry constants, so the screen can name a view whose
 * component comes from the subclass. Each hook calls super first, so the inherited setup is in
 * place before the widget adds its own.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as FieldType from "#registry/codes/FieldType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { displayNameSettings } from "#shell/profile/displayName";
import { WidgetChangeDisplayNameController, WidgetChangeDisplayNameScreenController } from "./controllers";
import { WidgetChangeDisplayNameScreenModel } from "./models";
import { texts } from "./texts";
import { WidgetChangeDisplayNameRootContainer } from "./View";

/** What the widget does. */
export class WidgetChangeDisplayNameInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    super(
      ScopeUtil.getName(widgetsScope, WidgetType.CHANGE_DISPLAY_NAME),
      ControllerType.WIDGET_CHANGE_DISPLAY_NAME_INITIALIZER,
    );
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerScopeParts(scope, { defaults: displayNameSettings });
  }

  /**
   * Describes the form's only field. The label parameter is read here and its value stored in the
   * description, so a value registered later wouldn't reach the field.
   */
  override afterInitPokerWidgetDefault(scope: string): void {
    super.afterInitPokerWidgetDefault(scope);
    const displayName = {
      name: "display-name",
      type: FieldType.STRING,
      required: true,
      themeKey: "inputs",
      autoFocus: true,
      componentTypeOptions: { autocomplete: "nickname" },
      usePlaceholder: false,
      useLabel: this.getScopeParam(ParamType.showDisplayNameLabel),
    };
    // The key displayName ties the three entries together: the list names the field, and the other
    // two hold its description and starting value under that name. Another field would need an
    // entry in each.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.formFields]: ["displayName"],
        [ParamType.formParameters]: { displayName },
        [ParamType.formValues]: { displayName: "" },
      },
    });
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // Gives constants only. The model and controller classes follow below, while the component for
    // the view is left to the subclass, so another look can reuse everything here.
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_CHANGE_DISPLAY_NAME_ROOT_CONTAINER,
      model: ModelType.WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL,
      controller: ControllerType.WIDGET_CHANGE_DISPLAY_NAME_SCREEN_CONTROLLER,
    });
    this.registerScopeParts(scope, {
      models: { [ModelType.WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL]: WidgetChangeDisplayNameScreenModel },
      controllers: {
        [ControllerType.WIDGET_CHANGE_DISPLAY_NAME_SCREEN_CONTROLLER]:
          WidgetChangeDisplayNameScreenController,
        [ControllerType.WIDGET_CHANGE_DISPLAY_NAME_CONTROLLER]: WidgetChangeDisplayNameController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export default class BaseWidgetChangeDisplayNameInitializer extends WidgetChangeDisplayNameInitializer {
  /**
   * Comes after super, which has registered the shared display name settings by then.
   */
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerScopeParam(scope, ParamType.hideTitle, true);
  }

  /**
   * Supplies the component for the container type that the parent class merely names as the
   * screen's view. A subclass of the parent that leaves this out has no component registered for
   * it here.
   */
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.POPUP,
        [ParamType.baseWidth]: 400,
        [ParamType.baseHeight]: null,
        [ContainerType.WIDGET_CHANGE_DISPLAY_NAME_ROOT_CONTAINER]: themed(
          WidgetChangeDisplayNameRootContainer,
        ),
      },
    });
  }
}
