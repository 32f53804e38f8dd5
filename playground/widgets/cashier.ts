/*
 * Describes the cashier demo, with set-ups that differ in opening tab, player, skin settings and
 * operator behaviour. Most start from onTab and add what sets them apart. The general usable
 * selector accepts any tab that shows neither spinner nor error, while the checks at the end name
 * the tab or content expected of a particular set-up. Banner places are sent when the widget is
 * ready and when the player changes.
 */
import { sendBannerPlaces } from "../client/banners";
import type { SetUp, WidgetDemo } from "../client/demo";

/** Matches once the tab of this class has its data. */
const ready = (tab: string) => `.pw-cashier-${tab}:not(.spinner-showed):not(.error-showed)`;

/**
 * Fills config alone, so a player, skin or operator can be spread in beside it. The spread is
 * shallow: a second config would replace this one whole, which is why "Transfer with a code"
 * writes out its own, with defaultPage next to transferNick.
 */
const onTab = (defaultPage: string): SetUp => ({ config: { "widget-cashier": { defaultPage } } });

/**
 * The keys under check.setUps, and the name in refuses, repeat names from setUps, so renaming a
 * set-up means changing both.
 */
export default {
  title: "Cashier",
  group: "Money",
  usable: ".pw-tab:not(.spinner-showed):not(.error-showed)",
  setUps: {
    Status: {},
    "Status with everything": {
      skin: {
        "widget-cashier": {
          allowPlayerPoints: true,
          showBonusColumn: true,
          alwaysShowUnpaidRakeback: true,
          alwaysShowAffiliateProfitUnpaid: true,
        },
      },
    },
    History: onTab("history"),
    "Empty account": { player: "newcomer77" },
    Deposit: onTab("deposit"),
    "Deposit, stale rate": { ...onTab("deposit"), operator: { ratesGoStale: true } },
    "Cash out": onTab("cashout"),
    "Cash out, not verified": { ...onTab("cashout"), player: "OttoFolds" },
    "Tabs as frames": {
      ...onTab("deposit"),
      skin: {
        "widget-cashier": {
          openDepositInIFrame: true,
          openCashoutInIFrame: true,
          openCashierHistoryInIFrame: true,
          openCashierExchangeInIFrame: true,
        },
      },
    },
    Transfer: onTab("transfer"),
    "Transfer with a code": {
      config: {
        currencyForShow: "USD",
        "widget-cashier": { defaultPage: "transfer", transferNick: "OttoFolds" },
      },
      skin: { "widget-cashier": { allowTransferAutoLimits: true, useCurrencyForShow: true } },
      operator: { transfersNeedCode: true, transferFee: 0.05 },
    },
    Exchange: onTab("exchange"),
    "Exchange, stale rate": { ...onTab("exchange"), operator: { ratesGoStale: true } },
    "Codes (RIVER7, LANTERN)": onTab("redeem-codes"),
    Providers: {
      ...onTab("deposit"),
      skin: {
        "widget-cashier": {
          allowBamboraCashierIframe: true,
          bamboraCashierScriptUrl: "https://paymentiq.example/cashier.js",
          hostedFieldsScriptUrl: "https://paymentiq.example/hosted-fields.js",
        },
      },
      operator: { paysThroughProviders: true },
    },
    "Few rights": { player: "lena.queen", ...onTab("transfer") },
  },
  onPlayerChange: sendBannerPlaces,
  answers: {
    "on-ready": sendBannerPlaces,
    "redeem-ticket": (client) => client.send("update-tickets", { widgetType: client.widgetType }),
  },
  check: {
    refuses: "Transfer with a code",
    setUps: {
      "Status with everything": ready("status"),
      History: ".history-item, .accordion-history-item",
      Deposit: `${ready("deposit")} .selected`,
      "Cash out": `${ready("cashout")} .selected`,
      "Transfer with a code": ready("transfer"),
      Exchange: ready("exchange"),
      "Codes (RIVER7, LANTERN)": ready("redeem-codes"),
    },
  },
} satisfies WidgetDemo;
