import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import { WidgetInitCmd, WidgetResetCmd } from "#framework/widget/WidgetStateCmd";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as CommandType from "#registry/CommandType";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as DesignType from "#registry/codes/DesignType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { PokerWidgetChangePhoneController } from "./dataController";
import {
  PokerWidgetChangePhoneModel,
  PokerWidgetChangePhoneScreenModel,
  PokerWidgetChangePhoneTimerModel,
} from "./models";
import { PokerWidgetChangePhoneScreenController } from "./screenController";
import { texts } from "./texts";
import { PokerWidgetChangePhoneTimerController } from "./timerController";
import { PokerWidgetChangePhoneContainer } from "./View";

/** What the widget does. */
export class PokerWidgetChangePhoneInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.CHANGE_PHONE);
    super(scope, ControllerType.POKER_WIDGET_CHANGE_PHONE_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    const wrapper = ScopeUtil.getName(
      this.getWidgetsScopeName(),
      BaseContainerType.PokerWidgetWrapperContainer,
    );
    this.addScopeAliasParam(scope, ParamType.wrapperContainer, wrapper);
    this.addScopeAliasScopeParam(scope, ContainerType.contentContainer, "PokerWidgetChangePhoneContainer");
    this.registerScopeParamDefault(scope, ParamType.useCountySelector, true);
    this.registerScopeParamDefault(scope, ParamType.resendWaitTime, 60);
    this.registerScopeParamDefault(scope, ParamType.codeLength, 6);
    this.registerScopeParamDefault(
      scope,
      ParamType.widgetScreenModel,
      ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL,
    );
    this.registerScopeParamDefault(
      scope,
      ParamType.widgetScreenController,
      ControllerType.POKER_WIDGET_CHANGE_PHONE_SCREEN_CONTROLLER,
    );

    this.registerScopeCommand(scope, CommandType.WIDGET_RESET_CMD, WidgetResetCmd);
    this.registerScopeCommand(scope, CommandType.WIDGET_INIT_CMD, WidgetInitCmd);
    this.registerScopeModel(scope, ModelType.POKER_WIDGET_CHANGE_PHONE_MODEL, PokerWidgetChangePhoneModel);
    this.registerScopeModel(
      scope,
      ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL,
      PokerWidgetChangePhoneScreenModel,
    );
    this.registerScopeModel(
      scope,
      ModelType.POKER_WIDGET_CHANGE_PHONE_TIMER_MODEL,
      PokerWidgetChangePhoneTimerModel,
    );
    this.registerScopeController(
      scope,
      ControllerType.POKER_WIDGET_CHANGE_PHONE_CONTROLLER,
      PokerWidgetChangePhoneController,
    );
    this.registerScopeController(
      scope,
      ControllerType.POKER_WIDGET_CHANGE_PHONE_SCREEN_CONTROLLER,
      PokerWidgetChangePhoneScreenController,
    );
    this.registerScopeController(
      scope,
      ControllerType.POKER_WIDGET_CHANGE_PHONE_TIMER_CONTROLLER,
      PokerWidgetChangePhoneTimerController,
    );
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BasePokerWidgetChangePhoneInitializer extends PokerWidgetChangePhoneInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerScopeParamDefault(scope, ParamType.screenType, ScreenType.PAGE);
    this.registerScopeParamDefault(scope, ParamType.baseWidth, 564);
    this.registerScopeParamDefault(scope, "PokerWidgetChangePhoneContainer", PokerWidgetChangePhoneContainer);
  }

  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    this.registerScreenType(scope);
  }

  override initPokerWidgetHtml5Default(scope: string): void {
    super.initPokerWidgetHtml5Default(scope);
    this.registerScreenType(scope);
  }

  private registerScreenType(scope: string): void {
    const isDesktop = this.getWidgetsScopeParam(ParamType.design) === DesignType.DESKTOP;
    this.registerScopeParam(scope, ParamType.screenType, isDesktop ? ScreenType.POPUP : ScreenType.PAGE);
  }
}

export default class QZPokerWidgetChangePhoneInitializer extends BasePokerWidgetChangePhoneInitializer {}
