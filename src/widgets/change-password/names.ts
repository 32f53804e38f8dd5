/*
 * Gives the password widget's registry names their types, so that models, controllers and
 * parameters looked up by name come back typed. It merges into shared interfaces and has no effect
 * at run time.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { WidgetChangePasswordController, WidgetChangePasswordScreenController } from "./controllers";
import type { WidgetChangePasswordScreenModel } from "./models";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_CHANGE_PASSWORD_SCREEN_MODEL]: WidgetChangePasswordScreenModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_CHANGE_PASSWORD_CONTROLLER]: WidgetChangePasswordController;
    [ControllerType.WIDGET_CHANGE_PASSWORD_SCREEN_CONTROLLER]: WidgetChangePasswordScreenController;
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    /**
     * These three are read through the parent scope, where the widget's initializer sets their
     * defaults.
     */
    [ParamType.saveable]: boolean;
    [ParamType.usePlaceholder]: boolean;
    [ParamType.closeParentComponent]: boolean;
  }
}
