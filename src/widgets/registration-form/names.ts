/*
 * Merges types into three framework and registry modules, so that looking up a model, controller,
 * notice body or param by its registry constant gives the right type. With type-only imports and
 * declarations nothing is left at run time, so naming the controllers here adds no import cycle.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { Grant, WidgetRegistrationController } from "./controller";
import type { WidgetRegistrationModel, WidgetRegistrationTimerModel } from "./models";
import type { settings } from "./settings";
import type { WidgetRegistrationTimerController } from "./timerController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_REGISTRATION_MODEL]: WidgetRegistrationModel;
    [ModelType.WIDGET_REGISTRATION_TIMER_MODEL]: WidgetRegistrationTimerModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_REGISTRATION_CONTROLLER]: WidgetRegistrationController;
    [ControllerType.WIDGET_REGISTRATION_TIMER_CONTROLLER]: WidgetRegistrationTimerController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.WA_REGISTRATION_GET_AUTH_SUCCESS]: { success: true; data: Grant };
  }
}

declare module "#framework/ParamsManager" {
  // Settings become read-only params typed by their defaults: `false` gives boolean, an empty
  // string gives string.
  interface ParamValues extends Readonly<typeof settings> {
    [ParamType.formWidgetKey]: string;
  }
}
