/*
 * Registers the payment part of the cashier: its models, controllers and views, each under the
 * name it is looked up by. Models and controllers are imported directly, while the views go
 * through lazyView, which fetches their code when it is needed. The tabs, popups and method views
 * share one import, and the frame tab has its own. The names of the method views are put together
 * from lists, so a new method needs its name there and an entry of the resulting name in
 * methodViews.
 */
import { themed } from "#framework/view/contexts";
import { fetchWith, lazyView } from "#kit/base/lazyView";
import { Spinner } from "#kit/Spinner/Spinner";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import type { CashierPart } from "../CashierPart";
import { PokerWidgetCashierPaymentIFrameScreenController } from "./frameTab/screenController";
import {
  PokerWidgetCashierCashoutScreenModel,
  PokerWidgetCashierDepositScreenModel,
  PokerWidgetCashierPaymentFormScreenModel,
  PokerWidgetCashierPaymentIFrameScreenModel,
} from "./models";
import { OutsidePagesController } from "./OutsidePages";
import {
  PokerWidgetCashierIFrameScreenController,
  PokerWidgetCashierPaymentFormScreenController,
} from "./popups/controllers";
import {
  PokerWidgetCashierCashoutScreenController,
  PokerWidgetCashierDepositScreenController,
} from "./screenController";

/** Both tabs, their popups and the methods' views are one file. */
const load = () => fetchWith(import("./View"), ["SnapScrollPanel_deprecated"]);
/**
 * The method views sit in a record inside the shared file, so it is unwrapped here before lazyView
 * looks for a key in it.
 */
const loadMethods = async () => (await load()).methodViews;

/**
 * Each of these seven names stands for two views, one for deposit and one for cashout, so both
 * must exist.
 */
const commonMethods = [
  "Default",
  "Algocharge",
  "AstroPay",
  "BamboraCreditCard",
  "AmountDefault",
  "ButtonsDefault",
  "ButtonsBamboraCreditCard",
] as const;
/**
 * Three more names that have a view for deposit only, which makes ten.
 */
const depositMethods = [...commonMethods, "Bitcoin", "AmountBitcoin", "ButtonsBitcoin"] as const;
/**
 * "AmountDefault" becomes PokerWidgetCashierDepositMethodAmountDefaultContainer and its cashout
 * counterpart. The last key has a prefix that the pattern does not give, so it is written out;
 * with it there are 10 + 7 + 1 = 18 keys. Without "as const" the joined names would widen to plain
 * strings.
 */
const methodKeys = [
  ...depositMethods.map((name) => `PokerWidgetCashierDepositMethod${name}Container` as const),
  ...commonMethods.map((name) => `PokerWidgetCashierCashoutMethod${name}Container` as const),
  "BasePokerWidgetCashierDepositMethodButtonsUtorgContainer" as const,
];

/**
 * The deposit tab is registered under its plain name but loads the class with the Base prefix, the
 * one that adds the info note. The method views are spread in last, so a key equal to one above
 * would replace it.
 */
export const payment: CashierPart = {
  logic: {
    models: {
      [ModelType.POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_MODEL]: PokerWidgetCashierDepositScreenModel,
      [ModelType.POKER_WIDGET_CASHIER_CASHOUT_SCREEN_MODEL]: PokerWidgetCashierCashoutScreenModel,
      [ModelType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_MODEL]: PokerWidgetCashierPaymentFormScreenModel,
      [ModelType.POKER_WIDGET_CASHIER_PAYMENT_I_FRAME_SCREEN_MODEL]:
        PokerWidgetCashierPaymentIFrameScreenModel,
    },
    controllers: {
      [ControllerType.POKER_WIDGET_CASHIER_OUTSIDE_PAGES_CONTROLLER]: OutsidePagesController,
      [ControllerType.POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_CONTROLLER]:
        PokerWidgetCashierDepositScreenController,
      [ControllerType.POKER_WIDGET_CASHIER_CASHOUT_SCREEN_CONTROLLER]:
        PokerWidgetCashierCashoutScreenController,
      [ControllerType.POKER_WIDGET_CASHIER_I_FRAME_SCREEN_CONTROLLER]:
        PokerWidgetCashierIFrameScreenController,
      [ControllerType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_CONTROLLER]:
        PokerWidgetCashierPaymentFormScreenController,
      [ControllerType.POKER_WIDGET_CASHIER_PAYMENT_I_FRAME_SCREEN_CONTROLLER]:
        PokerWidgetCashierPaymentIFrameScreenController,
    },
  },
  views: {
    PokerWidgetCashierDepositContainer: lazyView(load, "BasePokerWidgetCashierDepositContainer", {
      placeholder: Spinner,
    }),
    PokerWidgetCashierCashoutContainer: lazyView(load, "PokerWidgetCashierCashoutContainer", {
      placeholder: Spinner,
    }),
    PokerWidgetCashierPaymentIFrameContainer: lazyView(
      () => import("./frameTab/View"),
      "PokerWidgetCashierPaymentIFrameContainer",
      { placeholder: Spinner },
    ),
    PokerWidgetCashierIFrameContainer: lazyView(load, "PokerWidgetCashierIFrameContainer"),
    PokerWidgetCashierAutoSendingFormIFrameContainer: lazyView(
      load,
      "PokerWidgetCashierAutoSendingFormIFrameContainer",
    ),
    PokerWidgetCashierPaymentFormContainer: themed(lazyView(load, "PokerWidgetCashierPaymentFormContainer")),
    PokerWidgetAutoSendingForm: lazyView(load, "PokerWidgetAutoSendingForm"),
    PokerWidgetsFormComponent: lazyView(load, "PokerWidgetsFormComponent"),
    ...Object.fromEntries(methodKeys.map((key) => [key, lazyView(loadMethods, key)])),
  },
};
