/*
 * Root view of the display name form: it hands the form's names to the shared profile form and
 * decides between a title and a notice about the single change.
 */
import type { ComponentChildren } from "preact";
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import { FormRootContainer } from "#shell/profile/FormRootContainer";
import { InfoNotice } from "#shell/profile/InfoNotice";
import type { FormNames } from "#shell/profile/oneForm";
import { names } from "./models";

export class WidgetChangeDisplayNameRootContainer extends FormRootContainer {
  /**
   * The spread must come first, so that the two values below it override the inherited ones.
   */
  static override defaultProps = {
    ...FormRootContainer.defaultProps,
    t: ContainerType.WIDGET_CHANGE_DISPLAY_NAME_ROOT_CONTAINER,
    baseClassName: "WidgetChangeDisplayNameRootContainer",
  };

  protected getNames(): FormNames {
    return names;
  }

  protected allowInfo(): boolean {
    return this.getParentScopeParam(ParamType.onlyOneChangeIsAvailable);
  }

  /**
   * The notice takes the title's place; without a notice, the base class still has its say.
   */
  protected override allowTitle(): boolean {
    return !this.allowInfo() && super.allowTitle();
  }

  protected override renderInfo(): ComponentChildren {
    return this.allowInfo() && <InfoNotice text={this.getLocalizedText("w-cdn-info")} />;
  }
}
