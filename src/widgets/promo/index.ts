/*
 * Wires the promotion widget together in two layers. The first class registers behaviour:
 * settings, texts, the command, models and controllers. The default export extends it with the
 * page size, the screen type and the themed view classes. Parts are registered under ids, and the
 * screen refers to its view, model and controller by those ids, so a subclass can supply another
 * look without repeating the behaviour.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import * as CommandType from "#registry/CommandType";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { textFiles } from "#shell/localisation/FetchedTexts";
import {
  promoSettings,
  WidgetPromoRewardsScreenModel,
  WidgetPromoRootModel,
  WidgetPromoScreenModel,
} from "./models";
import { WidgetPromoRewardListItemContainer } from "./rewards/Card";
import { WidgetPromoRewardsScreenController } from "./rewards/screenController";
import { WidgetPromoRewardsContainer } from "./rewards/View";
import { WidgetPromoRootController } from "./rootController";
import { WidgetPromoScreenController } from "./screenController";
import en from "./texts/en";
import { WidgetPromoUpdatePromotionCmd } from "./updatePromotionCmd";
import { WidgetPromoRootContainer } from "./View";

/** What the widget does. */
export class WidgetPromoInitializer extends EntryWidgetInitializer {
  /**
   * The widget's scope name is derived from the parent scope and the widget type.
   */
  constructor(widgetsScope: string) {
    super(ScopeUtil.getName(widgetsScope, WidgetType.PROMO), ControllerType.WIDGET_PROMO_INITIALIZER);
  }

  override getLocales() {
    // English is imported statically and passed in directly, so the second pattern keeps it out of
    // the glob. The glob yields a loader function for each remaining file, so a language is
    // fetched when its loader is called. A new file in the folder is picked up without a change
    // here.
    return textFiles(en, import.meta.glob(["./texts/*.ts", "!./texts/en.ts"]));
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // Makes the fields of promoSettings the scope's default parameters.
    this.registerScopeParts(scope, { defaults: promoSettings });
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // This names the three parts by id. The model and controller classes behind the ids are
    // registered just below, and the view class in the subclass; an id used here without a
    // matching registration would have no class behind it.
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_PROMO_ROOT_CONTAINER,
      model: ModelType.WIDGET_PROMO_SCREEN_MODEL,
      controller: ControllerType.WIDGET_PROMO_SCREEN_CONTROLLER,
    });
    this.registerScopeParts(scope, {
      commands: { [CommandType.WIDGET_PROMO_UPDATE_PROMOTION_CMD]: WidgetPromoUpdatePromotionCmd },
      models: {
        [ModelType.WIDGET_ROOT_MODEL]: WidgetPromoRootModel,
        [ModelType.WIDGET_PROMO_SCREEN_MODEL]: WidgetPromoScreenModel,
        [ModelType.WIDGET_PROMO_REWARDS_SCREEN_MODEL]: WidgetPromoRewardsScreenModel,
      },
      controllers: {
        [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetPromoRootController,
        [ControllerType.WIDGET_PROMO_SCREEN_CONTROLLER]: WidgetPromoScreenController,
        [ControllerType.WIDGET_PROMO_REWARDS_SCREEN_CONTROLLER]: WidgetPromoRewardsScreenController,
      },
    });
  }
}

/** How it looks. */
export default class BaseWidgetPromoInitializer extends WidgetPromoInitializer {
  override initEntryWidgetDefault(scope: string): void {
    // This call brings in the screen, command, models and controllers; without it the scope would
    // have views but nothing to drive them.
    super.initEntryWidgetDefault(scope);
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.baseWidth]: 850,
        [ParamType.baseHeight]: null,
        [ParamType.screenType]: ScreenType.PAGE,
        [ContainerType.WIDGET_PROMO_ROOT_CONTAINER]: themed(WidgetPromoRootContainer),
        [ContainerType.WIDGET_PROMO_REWARDS_CONTAINER]: themed(WidgetPromoRewardsContainer),
        [ContainerType.WIDGET_PROMO_REWARD_LIST_ITEM_CONTAINER]: themed(WidgetPromoRewardListItemContainer),
      },
    });
  }
}
