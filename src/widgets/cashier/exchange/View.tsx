/*
 * Draws the exchange tab: two sides with a list of currencies and an amount field each, then the
 * rate and the button. It keeps no values of its own. What the player taps or types goes out as a
 * scope notice named by the side's record, and comes back through the mirrored screen model at the
 * next drawing. Both sides share the same methods, which take a Side and reach the opposite one
 * through sides[side.other]. The button asks for a confirmation first and doesn't send the
 * exchange itself.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { amounts } from "#services/currencies/amounts";
import { textOf } from "#shell/form/FieldsContainer";
import { focusRefusedField } from "../tab/bringIntoView";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";
import { CashierTab } from "../vocabulary";
import { getPairs, isExchangeEnabled, listMoneyTypes } from "./rules";
import { type Side, sides } from "./sides";
import "./styles.css";

/**
 * Rates and the client's currencies are mirrored even though getMoneyTypes reads the rates from
 * the model directly: their change has to redraw the lists. Of the cashier's model just the one
 * flag is followed, so other calls don't cause a drawing here.
 */
const mirrors = {
  pwCashierExchangeScreenModel: mirror(ModelType.POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_MODEL),
  pokerWidgetCashierModel: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, ["exchangeRequested"]),
  pokerWidgetCurrenciesModel: mirrorWidgets(ModelType.POKER_WIDGET_CURRENCIES_MODEL, [
    "currencyExchangeRates",
  ]),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["clientMoneyTypeList"]),
};

/** Two sides, each a choice of currencies and an amount. */
export class PokerWidgetCashierExchangeContainer extends PokerWidgetCashierTabBaseContainer<
  Mirrored<typeof mirrors>
> {
  protected readonly tab = CashierTab.EXCHANGE;
  protected override readonly sends = "exchangeRequested";

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pwCashierExchangeScreenModel;
  }

  override componentDidUpdate(_props: object, previous: Mirrored<typeof mirrors>): void {
    // Compares identity, so the screen model must put a new errors object in place and not alter
    // the old one. By now the fields are drawn with their errors, and the focus can go to one of
    // them.
    if (this.screen.errors !== previous.pwCashierExchangeScreenModel.errors) focusRefusedField();
  }

  protected override isBusy(): boolean {
    return this.state.pokerWidgetCashierModel.exchangeRequested;
  }

  // Currencies

  protected getMoneyTypes(side: Side, other: number | null = null): number[] {
    // A money type without a known currency stays in the list, as the missing record gives
    // undefined and the negation turns that into true.
    const offered = this.state.pokerWidgetClientModel.clientMoneyTypeList.filter(
      (moneyType) => !amounts.currencyHelper.getCurrencyByMoneyType(moneyType)?.onlyForExchange,
    );
    const pairs = getPairs(this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL));
    // With null for the other side's currency the list isn't narrowed to its partners; with a
    // money type it holds what can be paired with that one.
    return listMoneyTypes(side, offered, pairs, other);
  }

  /** A currency that doesn't go with the other side's can still be chosen; the other side then gives way. */
  protected renderCurrencyItem(side: Side, moneyType: number, isActive: boolean): VNode {
    const MenuItem = this.getPrototypeComponent(BaseContainerType.MenuItem_deprecated);
    const choose = () => {
      // The other side is cleared before this one is set, so that two currencies without a rate
      // between them never stand side by side. If the other side holds 3 and the player taps an
      // inactive 5, the notices are null for the other side and then 5 for this one.
      if (!isActive) this.sendScopeNotification(sides[side.other].changeMoneyType, null);
      this.sendScopeNotification(side.toggleMoneyType, moneyType);
    };
    return (
      <MenuItem
        key={moneyType}
        className={classNames(`currency-radio-button currency-item ${moneyType}`, !isActive && "inactive")}
        ico
        allowToggle
        tabIndex={0}
        select={moneyType === this.screen[side.moneyType]}
        onTouchTap={choose}
      >
        {this.formatMoneyType(moneyType)}
      </MenuItem>
    );
  }

  protected renderCurrenciesList(side: Side, label: string): VNode {
    // The full list is drawn below, and this narrower one just tells which items to show as
    // active. While the other side has no choice, both lists are the same and no item is inactive.
    const active = this.getMoneyTypes(side, this.screen[sides[side.other].moneyType]);
    return (
      // biome-ignore lint/a11y/useSemanticElements: older web views can't lay out a fieldset as a grid
      <div className="currencies-list" role="group" aria-label={label}>
        {this.getMoneyTypes(side).map((moneyType) =>
          this.renderCurrencyItem(side, moneyType, active.includes(moneyType)),
        )}
      </div>
    );
  }

  // Amounts

  /** A field of the type "number" would keep an unfinished "1." from us, and lose it at the next drawing. */
  protected renderAmountField(side: Side): VNode {
    const label = this.getLocalizedText(`pw-exchange-${side.name}-value`);
    return this.renderInputField(
      {
        className: `value-${side.name}`,
        label,
        hideLabel: true,
        error: this.screen.errors[side.value],
        hintId: this.inScope(`${this.tab}-info`),
      },
      {
        value: this.screen[side.text],
        placeholder: label,
        inputMode: "decimal",
        autocomplete: "off",
        // The text is passed on as typed, without being read as a number here, so an unfinished
        // "1." survives the redrawing.
        onChange: (event) => this.sendScopeNotification(side.changeText, textOf(event)),
        // Leaving either field sends the notice of the "from" side, so the side that was edited
        // doesn't decide which notice goes out.
        onBlur: () => this.sendScopeNotification(sides.from.updateOther),
      },
    );
  }

  // The page

  protected renderSide(side: Side): VNode {
    // One text serves twice: as the visible header and as the label of the group of currencies for
    // screen readers.
    const header = this.getLocalizedText(`pw-exchange-${side.name}-header`);
    return (
      <div className={`exchange-side ${side.name}-block`}>
        {this.renderHeaderBlock(header)}
        <div className="block-content">
          {this.renderCurrenciesList(side, header)}
          {this.renderAmountField(side)}
        </div>
      </div>
    );
  }

  protected renderRate(): ComponentChildren {
    const { fromMoneyType: from, toMoneyType: to } = this.screen;
    // Both are compared with null and not tested for truth, as a money type of 0 would otherwise
    // count as not chosen. Without a rate the line's element is still drawn, but empty.
    const rate = from !== null && to !== null && amounts.dataFormatter.formatCurrencyExchangeRate(from, to);
    // The rate mixes digits, signs and currency names, and bdi keeps their direction apart from
    // that of the surrounding text.
    const line = rate && <bdi>{this.getLocalizedText("pw-exchange-rate", { 0: rate })}</bdi>;
    return this.renderInfoLines(<div className="exchange-rate">{line}</div>);
  }

  protected renderExchangeButton(): VNode {
    return this.renderNoticeButton(
      "exchange-button",
      "pw-exchange-button",
      NotificationType.PW_CASHIER_EXCHANGE_WITH_CONFIRMATION,
      {
        isMain: true,
        isEnabled: isExchangeEnabled(this.screen),
      },
    );
  }

  protected renderContentChildren(): ComponentChildren {
    return [
      this.renderSide(sides.from),
      this.renderSide(sides.to),
      this.renderRate(),
      this.renderButtonRow(this.renderExchangeButton()),
      this.renderKeyboardSpace(),
    ];
  }
}
