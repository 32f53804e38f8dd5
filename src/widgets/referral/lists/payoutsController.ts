/*
 * Lists a player's referral transactions, with the money service as the source. The constructor
 * hands the base class the fixed part: names for sorting, storage keys and the shared data that
 * the list needs. The methods supply the rest: `createFilter` builds conditions from the list's
 * state, `call` passes a finished query to the service, and `parse` reads the reply. Currencies
 * must have come before the filter is built, since it contains the client's money types.
 */
import * as ControllerType from "#registry/ControllerType";
import * as FilterStorageKey from "#registry/codes/FilterStorageKey";
import * as MoneyTransactionType from "#registry/codes/MoneyTransactionType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { RangeEnd } from "#shell/lists/dateRange";
import { type ListQuery, toDateConditions, transactionSortNames } from "#shell/lists/query";
import * as SharedData from "#shell/waiting/SharedData";
import type { ReplyDocument } from "#web-api/replyDocument";
import { WidgetReferralPayoutsColumnType, WidgetReferralTabType } from "../codes";
import { ListController } from "./ListController";
import { type ListState, rangeOf } from "./state";

const payoutTypes = [
  MoneyTransactionType.REFERRER_FEE,
  MoneyTransactionType.REFERRAL_PAYMENTS,
  MoneyTransactionType.REFERRAL_PROMO_REWARD,
];

/** Exchange rates come again and again as a change of the currencies, and don't concern the list. */
const currencies = { ...SharedData.currencies, arrived: [NotificationType.WA_GET_CURRENCIES_SUCCESS] };

/** The player's transactions that come from referrals. */
export class WidgetReferralPayoutsController extends ListController {
  protected readonly readyFlag = "payoutsScreenReady";

  /**
   * Sorting by the amount column is sent as "value"; the other columns take their names from
   * `transactionSortNames`.
   */
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_REFERRAL_PAYOUTS_CONTROLLER, {
      name: "payouts",
      sortNames: { ...transactionSortNames, [WidgetReferralPayoutsColumnType.AMOUNT]: "value" },
      storageKeys: {
        search: FilterStorageKey.W_REFERRAL_PAYOUTS_SEARCH_VALUE,
        startDate: FilterStorageKey.W_REFERRAL_PAYOUTS_START_DATE,
        endDate: FilterStorageKey.W_REFERRAL_PAYOUTS_END_DATE,
      },
      needs: [SharedData.userDetails, currencies],
    });
  }

  protected getPageName(): string {
    return WidgetReferralTabType.PAYOUTS;
  }

  protected getDefaultDays(): number {
    return 7;
  }

  /**
   * A cleared date is dropped, so the end keeps its former value and no change reaches the base
   * class.
   */
  protected override changeDate(end: RangeEnd, date: Date | null): void {
    if (date) super.changeDate(end, date);
  }

  /** The client model learns them only a moment after the currencies and the details have come. */
  private getMoneyTypes(): number[] {
    // Asked anew for each filter and not kept, so a list built earlier can't go stale.
    const client = this.getWidgetsScopeController(ControllerType.POKER_WIDGET_CLIENT_CONTROLLER);
    return client.computeClientMoneyTypes().clientMoneyTypeList;
  }

  protected createFilter(list: ListState) {
    const { searchValue } = list;
    // One search text goes into three fields. An end date that is null in the state becomes today
    // through `rangeOf`.
    return {
      email: searchValue,
      nickname: searchValue,
      name: searchValue,
      type: payoutTypes,
      moneyType: this.getMoneyTypes(),
      stamp: toDateConditions(rangeOf(list)),
    };
  }

  protected call(query: ListQuery) {
    const service = this.getWidgetsScopeParam(ParamType.moneyWebService);
    return service.getHistory(query);
  }

  protected parse(reply: ReplyDocument) {
    return this.getParam(ParamType.usersDataParser).parseReferralData(reply);
  }
}
