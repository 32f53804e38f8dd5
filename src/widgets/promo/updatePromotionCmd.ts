/*
 * Has the widget's screen controller load a promotion together with its related records, named in
 * one comma-separated include value.
 */
import { WidgetsScopeCmd } from "#framework/widget/WidgetsScopeCmd";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import type { WidgetPromoScreenController } from "./screenController";

const include = [
  "promotion-reward",
  "promotion-task",
  "promotion-member-state",
  "promotion-task-member-state",
  "promotion-reward-delivery-rule",
  "promotion-reward-member",
].join();

export class WidgetPromoUpdatePromotionCmd extends WidgetsScopeCmd {
  override async execute({ promoId }: { promoId: Id }): Promise<void> {
    // The scope tells which controller to use; awaiting it makes the command last as long as the
    // load.
    const name = this.getScopeParam(ParamType.widgetScreenController) ?? "";
    await this.getScopeController<WidgetPromoScreenController>(name)?.getPromotion(promoId, { include });
  }
}
