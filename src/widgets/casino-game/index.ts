/*
 * Registers what a casino game widget consists of: default parameters, the screen with its model
 * and controller, and, one class further down, the sizes and the themed view. Each init override
 * calls its super method first and then adds its own parts to the same scope. The screen names its
 * view only by a ContainerType key; the component behind that key comes from the defaults of the
 * base class, so the look can be exchanged without touching the screen's registration.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as CasinoLaunchStrategy from "#registry/codes/CasinoLaunchStrategy";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { CasinoLauncher } from "./CasinoLauncher";
import { WidgetCasinoGameRootModel, WidgetCasinoGameScreenModel } from "./models";
import { WidgetCasinoGameRootController } from "./rootController";
import { WidgetCasinoGameScreenController } from "./screenController";
import { texts } from "./texts";
import { WidgetCasinoGameRootContainer } from "./View";

/** What the widget does. */
export class WidgetCasinoGameInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.CASINO_GAME);
    super(scope, ControllerType.WIDGET_CASINO_GAME_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // These values alone start nothing: with gameId 0, gameKey null and an empty currency,
    // initPendingGame returns early. The launcher is one object per call, which the screen
    // controller reads from its parent scope.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.softswissScriptUrl]: "",
        [ParamType.casinoLauncher]: new CasinoLauncher(),
        [ParamType.gameId]: 0,
        [ParamType.isDemo]: false,
        [ParamType.currency]: "",
        [ParamType.gameKey]: null,
        [ParamType.defaultStrategy]: CasinoLaunchStrategy.DETECT,
        [ParamType.strategy]: "",
        [ParamType.parentScopeName]: null,
      },
    });
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_CASINO_GAME_ROOT_CONTAINER,
      model: ModelType.WIDGET_CASINO_GAME_SCREEN_MODEL,
      controller: ControllerType.WIDGET_CASINO_GAME_SCREEN_CONTROLLER,
    });
    // The screen controller fetches WIDGET_ROOT_MODEL and casts it to WidgetCasinoGameRootModel,
    // so a class put under this key must keep that model's fields.
    this.registerScopeParts(scope, {
      models: {
        [ModelType.WIDGET_ROOT_MODEL]: WidgetCasinoGameRootModel,
        [ModelType.WIDGET_CASINO_GAME_SCREEN_MODEL]: WidgetCasinoGameScreenModel,
      },
      controllers: {
        [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetCasinoGameRootController,
        [ControllerType.WIDGET_CASINO_GAME_SCREEN_CONTROLLER]: WidgetCasinoGameScreenController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BaseWidgetCasinoGameInitializer extends WidgetCasinoGameInitializer {
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.baseWidth]: 564,
        [ParamType.baseWidthForSportbook]: 1024,
        [ParamType.baseHeight]: null,
        [ParamType.screenType]: ScreenType.PAGE,
        [ContainerType.WIDGET_CASINO_GAME_ROOT_CONTAINER]: themed(WidgetCasinoGameRootContainer),
      },
    });
  }

  /**
   * On mobile both widths are 320, in place of 564 and 1024. The root controller hands baseWidth
   * on as a default property.
   */
  override initEntryWidgetMobile(scope: string): void {
    super.initEntryWidgetMobile(scope);
    this.registerScopeParam(scope, ParamType.baseWidth, 320);
    this.registerScopeParam(scope, ParamType.baseWidthForSportbook, 320);
  }
}

export default class QZWidgetCasinoGameInitializer extends BaseWidgetCasinoGameInitializer {}
