/*
 * Teaches the framework's types about this widget by merging entries into interfaces declared
 * elsewhere. Ids of models, controllers and notifications are tied to their classes or bodies, so
 * code that looks one up by id can be typed without a cast. The imports are type-only, so nothing
 * here runs or creates an import cycle at runtime.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { Id } from "#services/helper/serverValues";
import type { Promotion } from "#web-api/promotionRecords";
import type { promoSettings, WidgetPromoRewardsScreenModel, WidgetPromoScreenModel } from "./models";
import type { WidgetPromoRewardsScreenController } from "./rewards/screenController";
import type { WidgetPromoScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_PROMO_SCREEN_MODEL]: WidgetPromoScreenModel;
    [ModelType.WIDGET_PROMO_REWARDS_SCREEN_MODEL]: WidgetPromoRewardsScreenModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_PROMO_SCREEN_CONTROLLER]: WidgetPromoScreenController;
    [ControllerType.WIDGET_PROMO_REWARDS_SCREEN_CONTROLLER]: WidgetPromoRewardsScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.PROMO_CHANGE_TAB]: string;
    [NotificationType.PROMO_GET_PROMOTION_CHANGED]: Promotion;
    /**
     * The flag is optional, so an empty object is a valid body.
     */
    [NotificationType.PROMO_REWARDS_REFRESH]: { pullDownActive?: boolean };
    /** The id of a reward member. */
    [NotificationType.PROMO_REWARD_ACCEPT]: Id;
    [NotificationType.PROMO_REWARD_CANCEL]: Id;
  }
}

declare module "#framework/ParamsManager" {
  // Parameter types follow promoSettings: a setting added there is typed here without another
  // edit, and Readonly blocks assignment through this interface.
  interface ParamValues extends Readonly<typeof promoSettings> {}
}
