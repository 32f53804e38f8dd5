import { PaymentMethodKey } from "./vocabulary";

/** The keys of the views that make up a payment method's form. */
export interface MethodPage {
  content?: string;
  amount?: string;
  buttons?: string;
}

/** The three places that a tab has for a method's views. */
export type Slot = keyof MethodPage;

/** By method id. A block that a method lacks comes from "default". */
export type MethodPages = Record<string, MethodPage>;

const deposit = (name: string) => `PokerWidgetCashierDepositMethod${name}Container`;
const cashout = (name: string) => `PokerWidgetCashierCashoutMethod${name}Container`;

export const findMethodView = (pages: MethodPages, methodId: string, slot: Slot) =>
  pages[methodId]?.[slot] ?? pages[PaymentMethodKey.DEFAULT]?.[slot];

export const bankChoiceViews = [deposit("AstroPay"), cashout("AstroPay")];

function getCommonPages(view: (name: string) => string): MethodPages {
  const bank = { content: view("AstroPay") };
  const card = { content: view("BamboraCreditCard") };
  const cardWithButtons = { ...card, buttons: view("ButtonsBamboraCreditCard") };
  return {
    [PaymentMethodKey.DEFAULT]: {
      content: view("Default"),
      amount: view("AmountDefault"),
      buttons: view("ButtonsDefault"),
    },
    [PaymentMethodKey.ALGOCHARGE]: { content: view("Algocharge") },
    [PaymentMethodKey.ASTRO_PAY]: bank,
    "bambora-AstroPayCard": bank,
    "bambora-paymentcenter": card,
    "bambora-payneteasy": card,
    "bambora-gamersbank": card,
    "bambora-creditcard": cardWithButtons,
    "bambora-sirenpay": cardWithButtons,
  };
}

/** Coins are sent to an address, so its buttons have none to pay with. */
export const coinPage = { content: deposit("Bitcoin"), buttons: deposit("ButtonsBitcoin") };

export const coinPageWithAmount = { ...coinPage, amount: deposit("AmountBitcoin") };

export const depositMethodsPages: MethodPages = {
  ...getCommonPages(deposit),
  [PaymentMethodKey.BITCOIN]: coinPageWithAmount,
  [PaymentMethodKey.LITECOIN]: coinPage,
  [PaymentMethodKey.DOGECOIN]: coinPage,
  utorg: { buttons: `Base${deposit("ButtonsUtorg")}` },
};

export const cashoutMethodsPages = getCommonPages(cashout);
