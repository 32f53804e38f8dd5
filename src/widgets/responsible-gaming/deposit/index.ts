/*
 * Lets the player limit deposits to one weekly amount. The stored limit is split into a switch for
 * zero and an amount in funds, and both are joined into one cash value on saving. The base classes
 * do the loading, the currency and the sending.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import { amounts } from "#services/currencies/amounts";
import { AmountLimitController } from "../amountController";
import { WidgetRGPlayerLimitType, WidgetRGTabType } from "../codes";
import type { LimitValues, NewLimit } from "../models";
import * as Period from "../Period";
import { pageInitializer } from "../pageInitializer";

/** One amount for a week, which may be zero. */
export class WidgetResponsibleGamingDepositController extends AmountLimitController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_RESPONSIBLE_GAMING_DEPOSIT_CONTROLLER);
  }

  protected getPageName() {
    return WidgetRGTabType.DEPOSIT;
  }

  protected getTypeLimit() {
    return WidgetRGPlayerLimitType.DEPOSIT_LIMIT;
  }

  protected getNewCustomLimits(): LimitValues {
    const amount = this.getCurrentLimit()?.amount;
    const funds = amount ? amounts.dataFormatter.convertCashToFunds(amount, this.getMoneyType()) : 0;
    // The amount alone can't tell a zero limit from none: 0 gives true and 0, undefined gives
    // false and 0.
    return { DEPOSIT_ZERO_LIMIT: amount === 0, DEPOSIT_AMOUNT: funds };
  }

  protected override getCustomLimitsActive(): boolean {
    const { DEPOSIT_ZERO_LIMIT, DEPOSIT_AMOUNT = 0 } = this.getCustomLimits();
    // With the switch off and no amount there is nothing to save, so the save ends before any
    // request.
    return DEPOSIT_ZERO_LIMIT || DEPOSIT_AMOUNT > 0;
  }

  protected override getCustomLimitsValue(): number {
    const { DEPOSIT_ZERO_LIMIT, DEPOSIT_AMOUNT } = this.getCustomLimits();
    // The switch wins over an amount that is still filled in.
    return DEPOSIT_ZERO_LIMIT ? 0 : this.toCash(DEPOSIT_AMOUNT);
  }

  protected override getRequestDataChangeLimits(limit: NewLimit): object {
    // The page has no choice of period, so the limit arrives with null, which would be sent as 0
    // days; WEEK makes it 7.
    return super.getRequestDataChangeLimits({ ...limit, period: Period.WEEK });
  }
}

export default class WidgetResponsibleGamingDepositInitializer extends pageInitializer({
  initializer: ControllerType.WIDGET_RESPONSIBLE_GAMING_DEPOSIT_INITIALIZER,
  model: ModelType.WIDGET_RESPONSIBLE_GAMING_DEPOSIT_MODEL,
  controller: [
    ControllerType.WIDGET_RESPONSIBLE_GAMING_DEPOSIT_CONTROLLER,
    WidgetResponsibleGamingDepositController,
  ],
}) {}
