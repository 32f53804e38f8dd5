import { WidgetRootController } from "#framework/widget/WidgetRootController";
import type { WidgetProps } from "#framework/widget/WidgetRootModel";
import * as ParamType from "#registry/ParamType";

/** The props that a form takes from the settings of its type when it isn't given them. */
const settings = [
  ParamType.baseAction,
  ParamType.reCaptchaSiteKey,
  ParamType.defaultValues,
  ParamType.login,
  ParamType.auth,
  ParamType.authRequested,
  ParamType.alwaysSendAuth,
];

export class WidgetFormRootController extends WidgetRootController {
  override getDefaultProps(): WidgetProps {
    return {
      ...super.getDefaultProps(),
      ...Object.fromEntries(settings.map((name) => [name, this.getParentScopeParam<unknown>(name)])),
      include: this.getParentScopeParam<string>(ParamType.include) ?? "",
      disablePasswordConfirmation: false,
      formParentType: null,
    };
  }
}
