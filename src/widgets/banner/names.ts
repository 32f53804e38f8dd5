/*
 * Adds the banner's model, controller, click notice and parameters to the framework's typed
 * registries, so that code using these keys is checked against the banner's own types. It holds
 * types alone and leaves nothing behind at run time.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { bannerSettings, WidgetBannerScreenModel } from "./models";
import type { BannerClick, WidgetBannerScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_BANNER_SCREEN_MODEL]: WidgetBannerScreenModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_BANNER_SCREEN_CONTROLLER]: WidgetBannerScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.WIDGET_BANNER_CLICK]: BannerClick;
  }
}

declare module "#framework/ParamsManager" {
  // Derived from bannerSettings, so a setting added there is typed here as well.
  interface ParamValues extends Readonly<typeof bannerSettings> {
    [ParamType.useHeightForCalculateResizeBanner]: boolean;
  }
}
