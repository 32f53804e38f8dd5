/*
 * Adds this widget's models, controllers and parameters to the framework's type maps by
 * declaration merging. These are types only: the classes themselves are registered by the
 * initializer, under the same constants.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { FormParameters, FormValues } from "#shell/profile/oneForm";
import type {
  WidgetChangeDisplayNameController,
  WidgetChangeDisplayNameScreenController,
} from "./controllers";
import type { WidgetChangeDisplayNameScreenModel } from "./models";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL]: WidgetChangeDisplayNameScreenModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_CHANGE_DISPLAY_NAME_CONTROLLER]: WidgetChangeDisplayNameController;
    [ControllerType.WIDGET_CHANGE_DISPLAY_NAME_SCREEN_CONTROLLER]: WidgetChangeDisplayNameScreenController;
  }
}

/**
 * Covers the parameters that the initializer fills and the screen controller reads.
 */
declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.formFields]: string[];
    [ParamType.formValues]: FormValues;
    [ParamType.formParameters]: FormParameters;
  }
}
