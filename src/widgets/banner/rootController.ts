/*
 * Completes the widget's default properties with the banner settings of the parent scope and the
 * banner props held by the widget model. These are spread after the inherited defaults and so win
 * over any of the same name.
 */
import { WidgetRootController } from "#framework/widget/WidgetRootController";
import type { WidgetProps } from "#framework/widget/WidgetRootModel";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";

export class WidgetBannerRootController extends WidgetRootController {
  override getDefaultProps(): WidgetProps {
    return {
      ...super.getDefaultProps(),
      bannerPlaceId: this.getParentScopeParam(ParamType.bannerPlaceId),
      bannerPlaceCode: this.getParentScopeParam(ParamType.bannerPlaceCode),
      bannerInfoJson: this.getParentScopeParam(ParamType.bannerInfoJson),
      bannerInfo: this.getParentScopeParam(ParamType.bannerInfo),
      bannerProps: this.getWidgetsScopeModel(ModelType.POKER_WIDGET_MODEL).getBannerProps(),
    };
  }
}
