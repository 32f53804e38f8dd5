/*
 * Builds one container class for each named method page and collects them in a table. `methodView`
 * fixes the side of the cashier, the slot and the look of a page, while the behaviour comes from
 * the base class it extends. The classes are made once, when the module loads, and differ from
 * their base only in two getters.
 */
import type { Slot } from "../../methodPages";
import { cashout, deposit, type Twin } from "../../twins";
import { BankChoiceContainer } from "./BankChoice";
import { CardButtonsContainer, CardFieldsContainer } from "./CardMethod";
import { CoinAddressContainer } from "./CoinAddress";
import { type MethodLook, PaymentMethodContainer } from "./MethodContainer";

/**
 * `Base` comes last and has a default, so an entry with another base must fill the place of
 * `more`, with `{}` if it has nothing to add. The result is a class, not an instance.
 */
function methodView(
  twin: Twin,
  slot: Slot,
  className: string,
  more?: Partial<MethodLook>,
  Base = PaymentMethodContainer,
) {
  // `more` is spread last and would win over `slot` and `className`. For example, "amount",
  // "bitcoin" and `{ isBlank: true }` give `{ slot: "amount", className: "bitcoin", isBlank: true
  // }`.
  const look = { slot, className, ...more };
  return class extends Base {
    /**
     * A getter sits on the prototype, so the constructor of `Base` can already read it; a class
     * field would be set only after that constructor had run.
     */
    protected get twin() {
      return twin;
    }

    /**
     * Returns the same object for all instances of the class, so it must be treated as read-only.
     */
    protected get look() {
      return look;
    }
  };
}

/** By the keys that the settings `depositMethodsPages` and `cashoutMethodsPages` name. */
export const methodViews = {
  PokerWidgetCashierDepositMethodDefaultContainer: methodView(deposit, "content", "default"),
  PokerWidgetCashierDepositMethodAlgochargeContainer: methodView(deposit, "content", "algocharge", {
    drawsRequired: "but-amount",
  }),
  PokerWidgetCashierDepositMethodAstroPayContainer: methodView(
    deposit,
    "content",
    "astro-pay",
    { isWhole: true },
    BankChoiceContainer,
  ),
  PokerWidgetCashierDepositMethodBitcoinContainer: methodView(
    deposit,
    "content",
    "bitcoin",
    {},
    CoinAddressContainer,
  ),
  PokerWidgetCashierDepositMethodBamboraCreditCardContainer: methodView(
    deposit,
    "content",
    "default",
    {},
    CardFieldsContainer,
  ),
  PokerWidgetCashierDepositMethodButtonsBamboraCreditCardContainer: methodView(
    deposit,
    "buttons",
    "default",
    {},
    CardButtonsContainer,
  ),
  PokerWidgetCashierDepositMethodAmountDefaultContainer: methodView(deposit, "amount", "default"),
  PokerWidgetCashierDepositMethodAmountBitcoinContainer: methodView(deposit, "amount", "bitcoin", {
    isBlank: true,
  }),
  PokerWidgetCashierDepositMethodButtonsDefaultContainer: methodView(deposit, "buttons", "default"),
  PokerWidgetCashierDepositMethodButtonsBitcoinContainer: methodView(deposit, "buttons", "bitcoin", {
    submitText: null,
  }),
  BasePokerWidgetCashierDepositMethodButtonsUtorgContainer: methodView(deposit, "buttons", "default", {
    submitText: "base-pw-cashier-deposit-button-utorg",
  }),

  PokerWidgetCashierCashoutMethodDefaultContainer: methodView(cashout, "content", "default"),
  PokerWidgetCashierCashoutMethodAlgochargeContainer: methodView(cashout, "content", "algocharge", {
    isWhole: true,
    drawsRequired: "all",
  }),
  PokerWidgetCashierCashoutMethodAstroPayContainer: methodView(
    cashout,
    "content",
    "astropay",
    { isWhole: true },
    BankChoiceContainer,
  ),
  PokerWidgetCashierCashoutMethodBamboraCreditCardContainer: methodView(
    cashout,
    "content",
    "default",
    {},
    CardFieldsContainer,
  ),
  PokerWidgetCashierCashoutMethodButtonsBamboraCreditCardContainer: methodView(
    cashout,
    "buttons",
    "default",
    {},
    CardButtonsContainer,
  ),
  PokerWidgetCashierCashoutMethodAmountDefaultContainer: methodView(cashout, "amount", "default"),
  PokerWidgetCashierCashoutMethodButtonsDefaultContainer: methodView(cashout, "buttons", "default"),
};
