/*
 * Adds money to the shared limit page. Loading and saving both name the ISO currency of the
 * screen's money type, and a save also carries the value as `amount`. Values are edited as funds
 * but sent as cash, with toCash in between.
 */
import { amounts } from "#services/currencies/amounts";
import { WidgetResponsibleGamingContentController } from "./contentController";
import type { NewLimit } from "./models";
import * as Period from "./Period";

/** The base of the pages that limit an amount of money for a number of days. */
export abstract class AmountLimitController extends WidgetResponsibleGamingContentController {
  protected override getRequestDataGetLimits() {
    return { currency: this.getIsoMoneyType() };
  }

  protected override getRequestDataChangeLimits(limit: NewLimit): object {
    const period = this.getPeriodEnum().getPeriodInDays(limit.period ?? Period.NONE);
    // `period` must follow the spread, so that the days replace the period code: WEEK goes out as
    // 7.
    return { ...limit, period, amount: limit.value, currency: this.getIsoMoneyType() };
  }

  protected getIsoMoneyType() {
    return amounts.currencyHelper.getIsoCodeByMoneyType(this.getMoneyType());
  }

  protected toCash(funds = 0): number {
    return amounts.dataFormatter.convertFundsToCash(funds, this.getMoneyType());
  }
}
