/*
 * Draws the password form with the shared form container, told by names which model, notices and
 * texts to use.
 */
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import { FormRootContainer } from "#shell/profile/FormRootContainer";
import type { FormNames } from "#shell/profile/oneForm";
import { names } from "./models";

export class WidgetChangePasswordRootContainer extends FormRootContainer {
  static override defaultProps = {
    ...FormRootContainer.defaultProps,
    t: ContainerType.WIDGET_CHANGE_PASSWORD_ROOT_CONTAINER,
    baseClassName: "WidgetChangePasswordRootContainer",
  };

  protected getNames(): FormNames {
    return names;
  }

  /**
   * The parameter is a default of the widget's scope, one level above the entry that this view is
   * drawn in.
   */
  protected override allowSaveButton(): boolean {
    return this.getParentScopeParam(ParamType.saveable);
  }
}
