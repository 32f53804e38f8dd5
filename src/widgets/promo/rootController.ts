/*
 * Adds the promotion id, read from a parameter of the parent scope, to the default props of the
 * widget's root.
 */
import { WidgetRootController } from "#framework/widget/WidgetRootController";
import type { WidgetProps } from "#framework/widget/WidgetRootModel";
import * as ParamType from "#registry/ParamType";

export class WidgetPromoRootController extends WidgetRootController {
  override getDefaultProps(): WidgetProps {
    return { ...super.getDefaultProps(), promoId: this.getParentScopeParam(ParamType.promoId) };
  }
}
