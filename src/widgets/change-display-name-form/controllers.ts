/*
 * Binds the shared profile form controllers to this form. Both receive the same names object, so
 * saving and the screen agree on the model, the flag and the notifications.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ParamType from "#registry/ParamType";
import { FormScreenController } from "#shell/profile/FormScreenController";
import type { FormValues } from "#shell/profile/oneForm";
import { SaveController } from "#shell/profile/SaveController";
import type { UserDetails } from "#web-api/userRecords";
import { names } from "./models";

export class WidgetChangeDisplayNameController extends SaveController {
  constructor(scopeName: string) {
    super(scopeName, names.dataController, names);
  }
}

export class WidgetChangeDisplayNameScreenController extends FormScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_CHANGE_DISPLAY_NAME_SCREEN_CONTROLLER, names);
  }

  /**
   * Reads the three parameters for which the widget's initializer registers defaults, so the
   * form's fields are changed there and not here.
   */
  protected createFormFields() {
    return {
      Fields: this.getParentScopeParam(ParamType.formFields),
      Values: this.getParentScopeParam(ParamType.formValues),
      Parameters: this.getParentScopeParam(ParamType.formParameters),
    };
  }

  /**
   * Details without a display name give "", so the field starts empty.
   */
  protected readDetails({ displayName = "" }: UserDetails): FormValues {
    return { displayName };
  }
}
