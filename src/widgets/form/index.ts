/*
 * Registers everything a form widget is made of under registry keys, so that the framework can
 * find the models, controllers, settings and view by key. It does so in three layers of
 * inheritance: the first binds models and controllers, the second adds page settings, a themed
 * view and another screen controller, the third changes the view alone. An override calls super
 * before it registers anything, so a layer's own entry for a key comes after the inherited one.
 * Moving the super call to the end would reverse that order.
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
import { WidgetFormController } from "./dataController";
import { WidgetFormModel, WidgetFormRootModel, WidgetFormScreenModel, WidgetFormTimerModel } from "./models";
import { WidgetFormRootController } from "./rootController";
import { BaseWidgetFormScreenController, WidgetFormScreenController } from "./screenController";
import { texts } from "./texts";
import { WidgetFormTimerController } from "./timerController";
import { QZWidgetFormContainer, WidgetFormContainer } from "./View";

/** What the widget does. */
export class WidgetFormInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    super(ScopeUtil.getName(widgetsScope, WidgetType.FORM), ControllerType.WIDGET_FORM_INITIALIZER);
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // Names the screen's parts by key only. The model and controller classes are bound to the same
    // keys just below, but the view is not: a subclass has to register one under
    // WIDGET_FORM_CONTAINER.
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_FORM_CONTAINER,
      model: ModelType.WIDGET_FORM_SCREEN_MODEL,
      controller: ControllerType.WIDGET_FORM_SCREEN_CONTROLLER,
    });
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.defaultSendSystemNotifications]: true,
        [ParamType.defaultSendInfoNotifications]: true,
        [ParamType.resendWaitTime]: 60,
        [ParamType.disableElementsForAgreementScreenInRegistration]: true,
      },
      models: {
        [ModelType.WIDGET_ROOT_MODEL]: WidgetFormRootModel,
        [ModelType.WIDGET_FORM_SCREEN_MODEL]: WidgetFormScreenModel,
        [ModelType.WIDGET_FORM_MODEL]: WidgetFormModel,
        [ModelType.WIDGET_FORM_TIMER_MODEL]: WidgetFormTimerModel,
      },
      controllers: {
        [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetFormRootController,
        [ControllerType.WIDGET_FORM_SCREEN_CONTROLLER]: WidgetFormScreenController,
        [ControllerType.WIDGET_FORM_CONTROLLER]: WidgetFormController,
        [ControllerType.WIDGET_FORM_TIMER_CONTROLLER]: WidgetFormTimerController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. An open form has no size of its own: it fills what the widget around it leaves. */
export class BaseWidgetFormInitializer extends WidgetFormInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The null for reCaptchaSiteKey is a legal value, since ParamValues declares that setting as a
    // string or null.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.reCaptchaSiteKey]: null,
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: null,
      },
    });
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerScopeParam(scope, ParamType.useLinkFromRulesConfirmationCheckBox, true);
    // A view is registered among the defaults, because it is looked up as a setting under its
    // ContainerType key. The screen controller reuses the key that the parent class has just bound
    // to WidgetFormScreenController.
    this.registerScopeParts(scope, {
      defaults: { [ContainerType.WIDGET_FORM_CONTAINER]: themed(WidgetFormContainer) },
      controllers: { [ControllerType.WIDGET_FORM_SCREEN_CONTROLLER]: BaseWidgetFormScreenController },
    });
  }
}

export default class QZWidgetFormInitializer extends BaseWidgetFormInitializer {
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // The parent class has already put the themed WidgetFormContainer under this key, so this must
    // come after super.
    this.registerScopeParam(scope, ContainerType.WIDGET_FORM_CONTAINER, themed(QZWidgetFormContainer));
  }
}
