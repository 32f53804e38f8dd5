/*
 * Ties registry keys to their classes by declaration merging, so a lookup such as
 * getScopeModel(ModelType.WIDGET_ROOT_MODEL) comes back typed without a cast. The imports are
 * types too, so nothing is loaded at run time.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type { WidgetRootController } from "./WidgetRootController";
import type { WidgetRootModel } from "./WidgetRootModel";
import type { WidgetScreensController } from "./WidgetScreensController";
import type { WidgetScreensModel } from "./WidgetScreensModel";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_ROOT_MODEL]: WidgetRootModel;
    [ModelType.WIDGET_SCREENS_MODEL]: WidgetScreensModel;
  }

  interface Controllers {
    [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetRootController;
    [ControllerType.WIDGET_SCREENS_CONTROLLER]: WidgetScreensController;
  }
}
