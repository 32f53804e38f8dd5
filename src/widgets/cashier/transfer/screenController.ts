/*
 * Runs the transfer form: notices from the view and the host change the screen model, and a
 * confirmed form becomes a request. Edits pass through `edit`, which also clears old errors.
 * `transfer` checks that the form can be sent and hands the data over as a request notice; the
 * outcome returns as a success or failure notice to `finish` or `showErrors`. Both look at
 * `isPast` first or last, so that an answer to an earlier transfer doesn't disturb what the player
 * is entering now.
 */
import type { OutcomeOf } from "#framework/requests/calls";
import { getPlayerId } from "#framework/requests/playerChanges";
import { type Refusal, readFieldErrors } from "#framework/requests/readFieldErrors";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts, formatInFull } from "#services/currencies/amounts";
import type { TransferRequest } from "../data/requestKinds";
import { describeAmount, readAmount } from "../data/typedAmounts";
import { nameEarlier } from "../tab/nameEarlier";
import { accountNeeds, type NeedName } from "../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../tab/screenController";
import { CashierTab } from "../vocabulary";
import type { PokerWidgetCashierTransferScreenModel } from "./models";

const AS_TYPED = { useCurrencyForShow: false };
/**
 * The fields that have a place for an error in the form; `showErrors` passes them on so that their
 * messages can be shown there.
 */
const SHOWN_FIELDS = ["nick", "amount", "notes", "tfaCode"];

/** Keeps what the player enters for a transfer. But for an unclear amount, only the server judges it. */
export class PokerWidgetCashierTransferScreenController extends PokerWidgetCashierTabScreenBaseController {
  /** The player for whom the host has named a recipient; 0 for whoever comes first. */
  private namedFor = 0;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_TRANSFER_SCREEN_CONTROLLER, CashierTab.TRANSFER);
    // Any edit drops the errors of all fields, not just of the one that changed, because the
    // server judged the form as a whole.
    const edit = (changes: Partial<PokerWidgetCashierTransferScreenModel["fields"]>) => {
      this.cashierModel.beginWish();
      this.screenModel.update({ ...changes, errors: {} });
    };
    // Fills the field and also remembers the name in `externalNick`, to which `clearInputValues`
    // returns. A missing name becomes an empty string, and `namedFor` notes who was playing at
    // that time.
    const setExternalNick = (given: string | undefined) => {
      const nick = String(given ?? "");
      this.namedFor = getPlayerId(this);
      edit({ nick, externalNick: nick });
    };
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_CHANGE_PLAYER_ID, (playerId) =>
      edit({ playerId }),
    );
    // A nick typed by the player replaces the host's for good: with `externalNick` empty, a
    // cleared form no longer brings the old one back.
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_CHANGE_NICK, (nick) =>
      edit({ nick, externalNick: "" }),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_CHANGE_AMOUNT, (amount) => edit({ amount }));
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_CHANGE_NOTES, (notes) => edit({ notes }));
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_TFA_CODE_VALUE_CHANGE, (tfaCode) =>
      edit({ tfaCode }),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_CHANGE_CURRENT_MONEY_TYPE, (moneyType) =>
      edit(this.computeMoneyTypes(moneyType)),
    );

    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_ON_READY, () =>
      setExternalNick(this.getScopeParam(ParamType.transferNick)),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_EXTERNAL_CHANGE_NICK, (body) =>
      setExternalNick(body?.nick),
    );
    this.addHandler(NotificationType.PW_CASHIER_TRANSFER_USE_NICKNAME, (body) => setExternalNick(body?.nick));
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, (playerId) => {
      // A recipient named for player 7 survives the ids 0 and 7, so signing out and in again keeps
      // it. Player 8 clears it, together with whatever stands in the nick field.
      if (this.namedFor && playerId > 0 && playerId !== this.namedFor) setExternalNick("");
    });

    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_OK, () =>
      this.sendScopeNotification(NotificationType.PW_CASHIER_TRANSFER),
    );
    // These handlers are arrow functions in fields. They keep their `this`, and they exist here
    // because fields are set as soon as `super` returns.
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER, this.transfer);
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_SUCCESS, this.finish);
    this.addScopeHandler(NotificationType.PW_CASHIER_TRANSFER_FAILED, this.showErrors);
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_TRANSFER_SCREEN_MODEL);
  }

  protected getNeeds(): NeedName[] {
    return ["balance", "transferInfo", ...accountNeeds];
  }

  protected override onDataReady(): void {
    // Passes the current choice along, so fresh data changes the currency only if the old one can
    // no longer be sent.
    this.screenModel.update(this.computeMoneyTypes(this.screenModel.getCurrentMoneyType()));
  }

  /**
   * Picks the currency in this order: the given choice, the configured default, the first in the
   * list, null. With the list [1, 2] and 2 as default, a choice of 1 stays, while 3 or null leads
   * to 2. An empty list gives null, and then `transfer` sends nothing.
   */
  protected computeMoneyTypes(chosen: number | null) {
    const { currenciesModel } = this;
    const transferMoneyTypes = this.clientModel
      .getClientMoneyTypeList()
      .filter((moneyType) => currenciesModel.getCurrencyByMoneyType(moneyType)?.allowP2P);
    const preferred = currenciesModel.getMoneyTypeByIsoCode(
      this.getScopeParam(ParamType.defaultTransferCurrency),
    );
    const wanted = [chosen, preferred].find(
      (moneyType) => moneyType !== null && transferMoneyTypes.includes(moneyType),
    );
    return { transferMoneyTypes, currentMoneyType: wanted ?? transferMoneyTypes[0] ?? null };
  }

  // The form

  protected override clearModel(): void {
    super.clearModel();
    // Without a currency `transfer` does nothing until `computeMoneyTypes` has chosen one again.
    this.screenModel.update({ currentMoneyType: null, showTfaCode: false, errors: {} });
    this.clearInputValues();
  }

  /**
   * Leaves the currency and the visibility of the code field alone, so after a success the player
   * can go on with the same currency.
   */
  protected clearInputValues(): void {
    const nick = this.screenModel.getExternalNick();
    this.screenModel.update({ nick, playerId: "", amount: "", notes: "", tfaCode: "" });
  }

  // The transfer

  private transfer = (): void => {
    const { amount, currentMoneyType } = this.screenModel.fields;
    // The notice can also come from the host, so the conditions are checked here and not left to
    // the button. The last one prevents a second transfer while the first is still under way.
    if (!this.isInSight() || currentMoneyType === null || this.cashierModel.getTransferRequested()) return;
    const currency = amounts.currencyHelper.getCurrencyByMoneyType(currentMoneyType);
    // Null means that the text can't be read as an amount of this currency. The message goes to
    // the amount field and no request is sent.
    if (readAmount(amount, currency) === null) {
      this.screenModel.setErrors({ amount: describeAmount(this, currency) });
      return;
    }
    this.cashierModel.beginWish();
    this.sendScopeNotification(NotificationType.PW_CASHIER_TRANSFER_REQUEST, this.getTransferData());
  };

  protected getTransferData(): TransferRequest {
    const { nick, currentMoneyType, amount, notes, tfaCode } = this.screenModel.fields;
    const currency = this.currenciesModel.getIsoCodeByMoneyType(currentMoneyType);
    // The nick is trimmed just for the request; the field keeps what was typed.
    return { nick: nick.trim(), currency, amount: this.convertFundsToCash(amount), notes, tfaCode };
  }

  /** The amount is typed in the currency that is sent, whichever one amounts are shown in. */
  protected convertFundsToCash(text: string): number {
    const moneyType = this.screenModel.getCurrentMoneyType() ?? 0;
    // The 0 for unreadable text is a mere fallback, as `transfer` has already stopped such an
    // amount.
    const funds = readAmount(text, amounts.currencyHelper.getCurrencyByMoneyType(moneyType)) ?? 0;
    return amounts.dataFormatter.convertFundsToCash(funds, moneyType, AS_TYPED);
  }

  /** Names the transfer when the player is about something else by now. */
  private toText({ isPast, sent }: OutcomeOf<TransferRequest>) {
    const moneyType = this.currenciesModel.getMoneyTypeByIsoCode(sent.currency);
    const amount = formatInFull(sent.amount, moneyType ?? -1, false);
    return (text: string) =>
      isPast ? nameEarlier(this, this.getPageName(), `${amount}, ${sent.nick}`, text) : text;
  }

  /**
   * The limits are requested again in any case, since the transfer has used up part of them. The
   * form is emptied only for a current outcome; a past one would wipe out new input.
   */
  private finish = (outcome: OutcomeOf<TransferRequest>): void => {
    this.showAlert("pw-transfer-success", this.toText(outcome));
    this.sendScopeNotification(NotificationType.PW_CASHIER_GET_TRANSFER_INFO_REQUEST);
    if (!outcome.isPast) this.clearInputValues();
  };

  private showErrors = (result: OutcomeOf<TransferRequest>): void => {
    if (result.isPast) {
      // An empty list of fields, because the inputs now on screen don't belong to this transfer
      // and must not be marked.
      this.showFailure(result, [], this.toText(result));
      return;
    }
    // The request for a code comes as a field error inside the data of a result with `success`
    // set, so that is where it is looked for.
    const asksForCode =
      result.success && "tfaCode" in readFieldErrors(result.data as Refusal, { shown: ["tfaCode"] }).fields;
    if (asksForCode && this.isInSight()) this.screenModel.setShowTfaCode(true);
    // Runs for a requested code as well: its message lands in `errors.tfaCode`, and the view shows
    // it as a request as long as the field is empty.
    this.screenModel.setErrors(this.showFailure(result, SHOWN_FIELDS));
  };
}
