import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type { WidgetRootController } from "./widget/WidgetRootController";
import type { WidgetRootModel } from "./widget/WidgetRootModel";
import type { WidgetScreensController } from "./widget/WidgetScreensController";
import type { WidgetScreensModel } from "./widget/WidgetScreensModel";

/**
 * The class that the name of a model stands for. A module adds its own in its `names.ts`:
 * `declare module "#framework/parts" { interface Models { [ModelType.BANNER_MODEL]: BannerModel } }`
 *
 * A name that several widgets use is declared with what their classes have in common.
 */
export interface Models {
  [ModelType.WIDGET_ROOT_MODEL]: WidgetRootModel;
  [ModelType.WIDGET_SCREENS_MODEL]: WidgetScreensModel;
}

/** The same for controllers. */
export interface Controllers {
  [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetRootController;
  [ControllerType.WIDGET_SCREENS_CONTROLLER]: WidgetScreensController;
}

/**
 * Any name will do for a caller who says by a type argument what it stands for. That is the way to a widget's own
 * class under a shared name, to a part of a higher layer, and to one that may be missing.
 */
export type NameOf<Part> = [Part] extends [never] ? never : string;
