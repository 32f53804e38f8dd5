/*
 * Draws the form for sending money to another player: recipient, currency, amount, limits, notes
 * and, when asked for, a code. The view keeps no input of its own. Each field shows a value from
 * the mirrored screen model and sends a notice when it changes; the controller updates the model,
 * and the new state comes back through `mirrors`. Limits and the busy state come from the shared
 * cashier model instead. When the player has no currency that can be sent, a message takes the
 * place of the whole form.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { textOf } from "#shell/form/FieldsContainer";
import type { TransferInfo } from "#web-api/money";
import { bringIntoView, focusRefusedField } from "../tab/bringIntoView";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";
import { CashierTab } from "../vocabulary";
import "./styles.css";

const mirrors = {
  pwCashierTransferScreenModel: mirror(ModelType.POKER_WIDGET_CASHIER_TRANSFER_SCREEN_MODEL),
  pokerWidgetCashierModel: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, [
    "transferRequested",
    "transferInfo",
  ]),
};

/**
 * The keys double as field names in the screen model and in its `errors`, where `renderInput`
 * looks them up. Renaming one here means renaming it there, too.
 */
const inputs = {
  nick: {
    className: "nick",
    textKey: "pw-transfer-nick",
    notice: NotificationType.PW_CASHIER_TRANSFER_CHANGE_NICK,
  },
  amount: {
    className: "amount",
    textKey: "pw-transfer-amount",
    notice: NotificationType.PW_CASHIER_TRANSFER_CHANGE_AMOUNT,
  },
  tfaCode: {
    className: "tfaCode-field",
    textKey: "pw-cashier-tfaCode-placeholder",
    notice: NotificationType.PW_CASHIER_TRANSFER_TFA_CODE_VALUE_CHANGE,
  },
};

/** The form that sends money to another player. */
export class PokerWidgetCashierTransferContainer extends PokerWidgetCashierTabBaseContainer<
  Mirrored<typeof mirrors>
> {
  protected readonly tab = CashierTab.TRANSFER;
  protected override readonly sends = "transferRequested";

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pwCashierTransferScreenModel;
  }

  override componentDidUpdate(_props: object, previous: Mirrored<typeof mirrors>): void {
    // Compared by identity, so a render that keeps the same record neither scrolls nor moves the
    // focus. A new record counts as a change even with the same messages, which brings a repeated
    // refusal into view again.
    if (this.screen.errors === previous.pwCashierTransferScreenModel.errors) return;
    bringIntoView(".field-error");
    focusRefusedField();
  }

  // What is shown

  protected override isBusy(): boolean {
    return this.state.pokerWidgetCashierModel.transferRequested;
  }

  protected override allowUseLabel(): boolean {
    return false;
  }

  protected allowTransfer(): boolean {
    return this.screen.transferMoneyTypes.length > 0;
  }

  /**
   * A single currency leaves nothing to choose, so a setting can hide the field. `getCurrencyText`
   * then puts the currency into the label of the amount.
   */
  protected allowMoneyTypeField(): boolean {
    return (
      this.screen.transferMoneyTypes.length > 1 ||
      !this.getScopeParam(ParamType.hideCurrenciesSelectionIfNoItems)
    );
  }

  // Fields

  protected renderInput(name: keyof typeof inputs, props?: PropsOf<"InputField">): VNode {
    const { textKey, notice } = inputs[name];
    // Serves as label and placeholder alike, so the currency shows up in both.
    const label = this.getLocalizedText(textKey) + (name === "amount" ? this.getCurrencyText() : "");
    const value = this.screen[name];
    const className = classNames(inputs[name].className, value && "filled");
    const hintId = name === "amount" ? this.inScope(`${this.tab}-info`) : undefined;
    const error = this.screen.errors[name];
    // Separates asking from refusing. An error on an empty code field is shown as a neutral
    // status; once "123" has been typed and refused, the same kind of message appears as an error.
    const isRequest = name === "tfaCode" && error && !value;
    const field = { className, label, ...(isRequest ? this.getRequest(error) : { error, hintId }) };
    const input = {
      value,
      placeholder: label,
      onChange: (event: Event) => this.sendScopeNotification(notice, textOf(event)),
      ...props,
    };
    return name === "tfaCode"
      ? this.renderCodeField(field, input)
      : this.renderInputField(field, { autocomplete: "off", ...input });
  }

  /** Says which currency the amount is in, unless the choice of it stands right beside. */
  private getCurrencyText(): string {
    const { currentMoneyType } = this.screen;
    // Without a chosen currency there is nothing to name, and the label stays as it is.
    if (currentMoneyType === null || this.allowMoneyTypeField()) return "";
    return this.getLocalizedText("pw-cashier-amount-money-type-format", {
      0: this.formatMoneyType(currentMoneyType),
    });
  }

  /** The server asks for a code that nobody has typed yet. That is no refusal. */
  private getRequest(text: string) {
    // The block and the field's `hintId` must carry the same id, which ties the request to the
    // input it explains.
    const hintId = this.inScope(`${this.tab}-code-request`);
    return {
      hintId,
      appendix: (
        <div id={hintId} className="code-request" role="status">
          {text}
        </div>
      ),
    };
  }

  protected renderMoneyTypeField(): VNode {
    const label = this.getLocalizedText("pw-transfer-money-type");
    const value = this.screen.currentMoneyType;
    const select = this.createContainerByPrototype(BaseContainerType.SelectField_deprecated, {
      items: this.screen.transferMoneyTypes,
      value,
      placeholder: label,
      tabIndex: 0,
      readOnly: !this.allowEdit(),
      formatItemText: (moneyType) => this.formatMoneyType(Number(moneyType)),
      // The event delivers text, while the controller looks for the number in its list by strict
      // comparison. The string "2" would not be found there and the choice would fall back to a
      // default.
      onChange: (event) =>
        this.sendScopeNotification(
          NotificationType.PW_CASHIER_TRANSFER_CHANGE_CURRENT_MONEY_TYPE,
          Number(textOf(event)),
        ),
    });
    return this.renderField(
      { className: classNames("money-type", value !== null && "filled"), label },
      select,
      "selectbox-field",
    );
  }

  /**
   * Appears when the server has asked for a code, so it takes the focus as the one thing left to
   * fill in.
   */
  protected renderTfaCodeField(): VNode {
    return (
      <div className="pw-transfer-tfaCode">
        {this.renderInput("tfaCode", { autoFocus: true, inputMode: "text" })}
      </div>
    );
  }

  protected renderNotesField(): VNode {
    const label = this.getLocalizedText("pw-transfer-notes");
    const { notes, errors } = this.screen;
    const textArea = this.createContainerByPrototype(BaseContainerType.TextArea, {
      value: notes,
      placeholder: label,
      readOnly: !this.allowEdit(),
      onChange: (event) =>
        this.sendScopeNotification(NotificationType.PW_CASHIER_TRANSFER_CHANGE_NOTES, textOf(event)),
    });
    return this.renderField(
      { className: classNames("notes", notes && "filled"), label, error: errors.notes },
      textArea,
      "input-text-field",
    );
  }

  // Limits

  protected getFeeText({ fee }: TransferInfo): string {
    if (fee <= 0) return this.getLocalizedText("pw-transfer-no-fee");
    return this.getLocalizedText("common-percent", {
      0: this.formatNumber(fee, this.screen.currentMoneyType ?? 0),
    });
  }

  protected renderLimits(): ComponentChildren {
    const moneyType = this.screen.currentMoneyType ?? 0;
    // `transferInfo` is keyed by ISO code, while the screen model holds a money type, hence the
    // translation.
    const isoCode = amounts.currencyHelper.getIsoCodeByMoneyType(moneyType) ?? "";
    const info = this.state.pokerWidgetCashierModel.transferInfo?.[isoCode];
    // Before the data has arrived, or for a currency without an entry, no limits are shown at all.
    if (!info) return null;

    const { minAmount, remainingLimit, autoLimits } = info;
    const money = (cash: number) => this.formatMoneyDigit(cash, moneyType);
    const line = (className: string, textKey: string, value: string) =>
      this.renderInfoLine(className, this.getLocalizedText(textKey, { 0: value }));
    // The periods need both the setting and limits from the server; otherwise this is falsy and
    // their line is left out.
    const periods = this.getScopeParam(ParamType.allowTransferAutoLimits) && autoLimits;
    // Nothing is left only where a limit bars the player; otherwise 0 stands for no limit.
    const hasLimit = remainingLimit > 0 || Boolean(autoLimits?.type);
    // Conditions that fail leave a falsy entry in the list. With `minAmount` 0, `remainingLimit` 0
    // and no `autoLimits`, just the fee remains. With the same zero but an `autoLimits.type`, the
    // remaining limit is listed as 0, which tells the player that nothing more can be sent.
    return this.renderInfoLines([
      minAmount > 0 && line("min-amount", "pw-transfer-min-amount", money(minAmount)),
      periods && this.renderInfoLine("auto-limits", this.getPeriodLimitsText(periods, money)),
      hasLimit && line("remaining-limit", "pw-transfer-max-amount", money(remainingLimit)),
      line("fee", "pw-transfer-processing-fee", this.getFeeText(info)),
    ]);
  }

  // The page

  protected renderTransferBlock(): VNode {
    const warning = this.getLocalizedText("pw-cashier-transfer-text");
    return (
      <div className="transfer-block">
        {warning && <p className="warning-block">{warning}</p>}
        {this.renderHeaderBlock(this.getLocalizedText("pw-transfer-header"), "pw-transfer-header")}
        <div className="transfer-block-content">
          {this.renderInput("nick")}
          {this.allowMoneyTypeField() && this.renderMoneyTypeField()}
          {this.renderInput("amount", { inputMode: "decimal" })}
          {this.renderLimits()}
          {this.renderNotesField()}
          {this.screen.showTfaCode && this.renderTfaCodeField()}
        </div>
      </div>
    );
  }

  /**
   * Sends the same notice to which the controller turns the host's OK, so both ways of confirming
   * run through one handler.
   */
  protected renderTransferButton(): VNode {
    return this.renderNoticeButton(
      "transfer-button",
      "pw-transfer-button",
      NotificationType.PW_CASHIER_TRANSFER,
      { isMain: true },
    );
  }

  /**
   * Checks for a currency first, so the form below can count on at least one entry in
   * `transferMoneyTypes`.
   */
  protected renderContentChildren(): ComponentChildren {
    if (!this.allowTransfer())
      return (
        <p className="transfer-not-allowed-message">{this.getLocalizedText("pw-transfer-not-allowed")}</p>
      );
    return [
      this.renderTransferBlock(),
      this.renderButtonRow(this.renderTransferButton()),
      this.renderKeyboardSpace(),
    ];
  }
}
