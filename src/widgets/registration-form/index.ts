import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { WidgetRegistrationController } from "./controller";
import {
  startValues,
  WidgetRegistrationModel,
  WidgetRegistrationRootModel,
  WidgetRegistrationTimerModel,
} from "./models";
import { WidgetRegistrationRootController } from "./rootController";
import { settings } from "./settings";
import { texts } from "./texts";
import { WidgetRegistrationTimerController } from "./timerController";
import { WidgetRegistrationContainer } from "./View";

/** What the widget does. */
export class WidgetRegistrationInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    super(
      ScopeUtil.getName(widgetsScope, WidgetType.REGISTRATION_FORM),
      ControllerType.WIDGET_REGISTRATION_INITIALIZER,
    );
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    for (const name of Object.keys(startValues)) this.registerScopeParamDefault(scope, name, null);
    this.registerScopeParts(scope, { defaults: settings });
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_REGISTRATION_CONTAINER,
      model: ModelType.WIDGET_REGISTRATION_MODEL,
      controller: ControllerType.WIDGET_REGISTRATION_CONTROLLER,
    });
    this.registerScopeParts(scope, {
      defaults: { [ParamType.formWidgetKey]: "registration" },
      models: {
        [ModelType.WIDGET_ROOT_MODEL]: WidgetRegistrationRootModel,
        [ModelType.WIDGET_REGISTRATION_MODEL]: WidgetRegistrationModel,
        [ModelType.WIDGET_REGISTRATION_TIMER_MODEL]: WidgetRegistrationTimerModel,
      },
      controllers: {
        [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetRegistrationRootController,
        [ControllerType.WIDGET_REGISTRATION_CONTROLLER]: WidgetRegistrationController,
        [ControllerType.WIDGET_REGISTRATION_TIMER_CONTROLLER]: WidgetRegistrationTimerController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BaseWidgetRegistrationInitializer extends WidgetRegistrationInitializer {
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.POPUP,
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: null,
        [ContainerType.WIDGET_REGISTRATION_CONTAINER]: themed(WidgetRegistrationContainer),
      },
    });
  }

  override initEntryWidgetHtml5Mobile(scope: string): void {
    super.initEntryWidgetHtml5Mobile(scope);
    this.registerPhoneSize(scope);
  }

  override initEntryWidgetQtMobile(scope: string): void {
    super.initEntryWidgetQtMobile(scope);
    this.registerPhoneSize(scope);
  }

  override initEntryWidgetSiteMobile(scope: string): void {
    super.initEntryWidgetSiteMobile(scope);
    this.registerPhoneSize(scope);
  }

  private registerPhoneSize(scope: string): void {
    this.registerScopeParam(scope, ParamType.baseWidth, 450);
    this.registerScopeParam(scope, ParamType.baseHeight, null);
  }
}

export default class QZWidgetRegistrationInitializer extends BaseWidgetRegistrationInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerScopeParam(scope, ParamType.supportChangeLocale, true);
  }
}
