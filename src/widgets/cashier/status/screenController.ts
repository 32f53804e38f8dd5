import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { accountNeeds, type NeedName } from "../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../tab/screenController";
import { CashierTab } from "../vocabulary";

/** The status tab only shows; what it shows stays in the models of the cashier and of the shell. */
export class PokerWidgetCashierStatusScreenController extends PokerWidgetCashierTabScreenBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_STATUS_SCREEN_CONTROLLER, CashierTab.STATUS);
    this.addScopeHandler(NotificationType.UPDATE_TICKETS, () => this.updateTickets());
    this.addScopeHandler(NotificationType.PW_CASHIER_GET_PLAY_MONEY, () =>
      this.sendScopeNotification(NotificationType.PW_CASHIER_GET_PLAY_MONEY_REQUEST),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_STATUS_SCREEN_MODEL);
  }

  protected getNeeds(): NeedName[] {
    return ["shownBalance", "tickets", "levels", "earnings", ...accountNeeds];
  }

  protected override onDataReady(): void {
    // The balance may come after a call for it has failed.
    this.screenModel.setScreenError(false);
    const unknown = Object.keys(this.cashierModel.getBalance() ?? {}).filter(
      (isoCode) => !this.currenciesModel.getCurrencyByIsoCode(isoCode),
    );
    // Such money would be missing without a word.
    if (unknown.length)
      console.error(`Left out of the balance, because no such currency is known: ${unknown}`);
  }

  /** A redeemed ticket has become money. */
  protected updateTickets(): void {
    this.cashierModel.outdateAnswers();
    if (!this.isShown()) return;
    this.sendScopeNotification(NotificationType.PW_GET_TICKETS_REQUEST);
    this.sendScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST);
  }
}
