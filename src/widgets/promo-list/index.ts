/*
 * Registers everything the promotions widget consists of under the type names by which the
 * framework looks it up. It comes in two layers: the first class brings texts, settings, models
 * and controllers, and the default export adds the size, the screen type and the themed views.
 * Both extend the framework's hooks and call the inherited one first.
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
import { textFiles } from "#shell/localisation/FetchedTexts";
import { WidgetPromoListItemContainer } from "./Card";
import { PromoListTabType } from "./codes";
import { listSettings, WidgetPromoListRootModel, WidgetPromoListScreenModel } from "./models";
import { WidgetPromoListRootController } from "./rootController";
import { WidgetPromoListScreenController } from "./screenController";
import en from "./texts/en";
import { WidgetPromoListRootContainer } from "./View";

/** What the widget does. */
export class WidgetPromoListInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    super(
      ScopeUtil.getName(widgetsScope, WidgetType.PROMO_LIST),
      ControllerType.WIDGET_PROMO_LIST_INITIALIZER,
    );
  }

  /**
   * English is imported outright and therefore left out of the glob pattern, whose other files
   * Vite loads only when they are asked for.
   */
  override getLocales() {
    return textFiles(en, import.meta.glob(["./texts/*.ts", "!./texts/en.ts"]));
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The view and the controllers read these settings back with getParentScopeParam, so they
    // belong to this scope and not to the one of the screen.
    this.registerScopeParts(scope, { defaults: listSettings });
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // Only the type names are tied together here. The model and controller classes follow below,
    // and the view's class comes from the subclass.
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_PROMO_LIST_ROOT_CONTAINER,
      model: ModelType.WIDGET_PROMO_LIST_SCREEN_MODEL,
      controller: ControllerType.WIDGET_PROMO_LIST_SCREEN_CONTROLLER,
    });
    // The tab enum is registered as an instance, not as the class, because the screen controller
    // calls toSubPage on the value it gets.
    this.registerScopeParts(scope, {
      defaults: { [ParamType.promoListTabEnum]: new PromoListTabType() },
      models: {
        [ModelType.WIDGET_ROOT_MODEL]: WidgetPromoListRootModel,
        [ModelType.WIDGET_PROMO_LIST_SCREEN_MODEL]: WidgetPromoListScreenModel,
      },
      controllers: {
        [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetPromoListRootController,
        [ControllerType.WIDGET_PROMO_LIST_SCREEN_CONTROLLER]: WidgetPromoListScreenController,
      },
    });
  }
}

/** How it looks. */
export default class BaseWidgetPromoListInitializer extends WidgetPromoListInitializer {
  /**
   * The views are added on top of the working widget, so the first class can run without them, as
   * the tests do.
   */
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.baseWidth]: 1024,
        [ParamType.baseHeight]: null,
        [ParamType.screenType]: ScreenType.PAGE,
        [ContainerType.WIDGET_PROMO_LIST_ROOT_CONTAINER]: themed(WidgetPromoListRootContainer),
        [ContainerType.WIDGET_PROMO_LIST_ITEM_CONTAINER]: themed(WidgetPromoListItemContainer),
      },
    });
  }
}
