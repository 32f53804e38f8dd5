/*
 * Registers the cashier widget in its scope, in three layers of inheritance: logic and settings,
 * then views and sizes, then one variant's additions. Each layer calls `super` first and adds its
 * own values after it. The page tables are the exception: the first layer registers them, but gets
 * them from methods that the later layers override. The feature parts are shared by the first two
 * layers, which take `logic` and `views` from them.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as DesignType from "#registry/codes/DesignType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { textFiles } from "#shell/localisation/FetchedTexts";
import type { CashierPart } from "./CashierPart";
import { data } from "./data/index";
import { exchange } from "./exchange/index";
import { history } from "./history/index";
import {
  cashoutMethodsPages,
  coinPageWithAmount,
  depositMethodsPages,
  type MethodPages,
} from "./methodPages";
import { payment } from "./payment/index";
import { createProviderServices, providers } from "./providers/index";
import { redeemCodes } from "./redeem-codes/index";
import { settings } from "./settings";
import { status } from "./status/index";
import { pages } from "./tab/tabs";
import en from "./texts/en";
import { transfer } from "./transfer/index";
import { CashierTab, PaymentMethodKey } from "./vocabulary";
import { cashierWindow } from "./window/index";

/**
 * Both loops below follow this order, so the parts' logic and later their views are registered
 * from `data` to `history`. A part left out here gets neither.
 */
const parts: CashierPart[] = [
  data,
  cashierWindow,
  status,
  payment,
  transfer,
  exchange,
  redeemCodes,
  providers,
  history,
];

/** What the widget does. */
export class PokerWidgetCashierInitializer extends PokerWidgetBaseInitializer {
  /**
   * Subclasses inherit this, so each variant takes the same name within a widgets scope.
   */
  constructor(widgetsScope: string) {
    super(
      ScopeUtil.getName(widgetsScope, WidgetType.CASHIER),
      ControllerType.POKER_WIDGET_CASHIER_INITIALIZER,
    );
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerWidgetScreen(scope, {
      view: ContainerType.PokerWidgetCashierContainer,
      model: ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_CASHIER_SCREEN_CONTROLLER,
    });
    // Read from the widgets scope, not the cashier's own: the design is set for the widgets
    // together. A phone gets 2 tickets, any other design 5.
    const isPhone = this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE;
    // The keys written out come after the two spreads and so win over an equal key in them. The
    // three page methods run on the actual subclass, which is how its views get in here.
    this.registerScopeParts(scope, {
      defaults: {
        ...settings,
        ...createProviderServices(scope),
        [ParamType.maxTickets]: isPhone ? 2 : 5,
        [ParamType.pages]: this.getPages(),
        [ParamType.depositMethodsPages]: this.getDepositMethodsPages(),
        [ParamType.cashoutMethodsPages]: this.getCashoutMethodsPages(),
      },
    });
    // Ties the payment limit to the exchange limit, so no separate number is given for it here.
    this.addScopeAliasScopeParam(scope, ParamType.maxPaymentInputValue, ParamType.maxExchangeInputValue);
    for (const { logic } of parts) this.registerScopeParts(scope, logic);
  }

  /**
   * Empty because this layer knows no views; a subclass that adds none gets a cashier without tab
   * pages.
   */
  protected getPages(): Record<string, string> {
    return {};
  }

  protected getDepositMethodsPages(): MethodPages {
    return {};
  }

  protected getCashoutMethodsPages(): MethodPages {
    return {};
  }

  /**
   * English is imported outright, so the pattern leaves it out; the others are loaded on demand.
   * "??" takes names of exactly two characters: "cs.ts" is found, "pt-br.ts" would not be.
   */
  override getLocales() {
    return textFiles(en, import.meta.glob(["./texts/??.ts", "!./texts/en.ts"]));
  }
}

/** How it looks. */
export class BasePokerWidgetCashierInitializer extends PokerWidgetCashierInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 900,
        [ParamType.baseHeight]: 580,
      },
    });
    // `views` is a plain table and has to be wrapped as defaults, while `logic` above is passed as
    // it is.
    for (const { views } of parts) this.registerScopeParts(scope, { defaults: views });
  }

  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    this.registerScopeParam(scope, ParamType.screenType, ScreenType.PAGE);
  }

  /**
   * Narrows the base width from 900 to 640 and sets no height of its own.
   */
  override initPokerWidgetQtMobile(scope: string): void {
    super.initPokerWidgetQtMobile(scope);
    this.registerScopeParam(scope, ParamType.baseWidth, 640);
  }

  protected override getPages(): Record<string, string> {
    return { ...super.getPages(), ...pages };
  }

  /**
   * Later spreads win, so a method id listed in both tables takes its whole entry from the newer
   * one; the blocks of the two entries are not merged.
   */
  protected override getDepositMethodsPages(): MethodPages {
    return { ...super.getDepositMethodsPages(), ...depositMethodsPages };
  }

  protected override getCashoutMethodsPages(): MethodPages {
    return { ...super.getCashoutMethodsPages(), ...cashoutMethodsPages };
  }
}

export default class QZPokerWidgetCashierInitializer extends BasePokerWidgetCashierInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    const { cashierTabs, transactionTypes } = settings;
    // New arrays are built because `settings` is shared by the module: a push would change it for
    // other readers and add the entry again on a second call.
    this.registerScopeParam(scope, ParamType.cashierTabs, [...cashierTabs, CashierTab.REDEEM_CODES]);
    this.registerScopeParam(scope, ParamType.transactionTypes, [...transactionTypes, "tt-promo-reward"]);
  }

  /**
   * Litecoin's inherited entry has no `amount`, so `findMethodView` would fall back to the default
   * "AmountDefault" view; with this entry it finds "AmountBitcoin". Dogecoin works alike, and
   * cashouts keep their table.
   */
  protected override getDepositMethodsPages(): MethodPages {
    return {
      ...super.getDepositMethodsPages(),
      [PaymentMethodKey.LITECOIN]: coinPageWithAmount,
      [PaymentMethodKey.DOGECOIN]: coinPageWithAmount,
    };
  }
}
