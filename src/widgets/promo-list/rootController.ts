/*
 * Adds the mode and the promotion ids from the parent scope, and the page from the widgets scope,
 * to the root model's default props.
 */
import { WidgetRootController } from "#framework/widget/WidgetRootController";
import type { WidgetProps } from "#framework/widget/WidgetRootModel";
import * as ParamType from "#registry/ParamType";

export class WidgetPromoListRootController extends WidgetRootController {
  /**
   * An empty page becomes null, which stands for no tab asked for.
   */
  override getDefaultProps(): WidgetProps {
    return {
      ...super.getDefaultProps(),
      mode: this.getParentScopeParam(ParamType.widgetMode),
      promotionIds: this.getParentScopeParam(ParamType.promotionIds),
      page: this.getWidgetsScopeParam<string>(ParamType.page) || null,
    };
  }
}
