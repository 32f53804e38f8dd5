/*
 * Lays over the framework's default props a value for each name in startValues, looked up as a
 * param of the parent scope.
 */
import { mapValues } from "es-toolkit";
import { WidgetRootController } from "#framework/widget/WidgetRootController";
import type { WidgetProps } from "#framework/widget/WidgetRootModel";
import { startValues } from "./models";

export class WidgetRegistrationRootController extends WidgetRootController {
  override getDefaultProps(): WidgetProps {
    return {
      ...super.getDefaultProps(),
      ...mapValues(startValues, (_, name) => this.getParentScopeParam<unknown>(name)),
    };
  }
}
