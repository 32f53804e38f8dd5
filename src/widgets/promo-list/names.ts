/*
 * Adds this widget's models, controllers, notification bodies and settings to the framework's
 * interfaces by declaration merging, so that a look-up by type name has the right type elsewhere.
 * All imports are types, so nothing of it remains at run time.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import type { PromoListTabType } from "./codes";
import type { listSettings, WidgetPromoListScreenModel } from "./models";
import type { WidgetPromoListScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_PROMO_LIST_SCREEN_MODEL]: WidgetPromoListScreenModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_PROMO_LIST_SCREEN_CONTROLLER]: WidgetPromoListScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * The body may be left out: a plain reload sends none, and only a pull sets the flag.
     */
    [NotificationType.PROMO_LIST_GET_PROMOTIONS]: { pullDownActive?: boolean } | undefined;
    [NotificationType.PROMO_LIST_SHOW_PROMO_DETAILS]: Id;
    [NotificationType.PROMO_LIST_JOIN_PROMO]: Id;
    [NotificationType.PROMO_LIST_CHANGE_TAB]: string;
    [NotificationType.PROMO_CHANGE_SEARCH_STRING]: string;
  }
}

declare module "#framework/ParamsManager" {
  // A setting added to listSettings is typed here without further work.
  interface ParamValues extends Readonly<typeof listSettings> {
    [ParamType.promoListTabEnum]: PromoListTabType;
  }
}
