/*
 * Loads currencies and exchange rates separately, in whichever order they come, and leads both to
 * rebuild, which lets the model work out its values again and tells the widgets. Currencies also
 * pass their names and templates on as texts, before that rebuild. Rates are first asked for when
 * a currency for show is set or another part requests them; from then on the periodic notice
 * renews them, throttled. Formatted amounts are cached, so whatever changes how they look must
 * clear that cache before the widgets draw again.
 */
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { throttle } from "#framework/timing";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as CacheGroupType from "#registry/codes/CacheGroupType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import type { RequestData } from "#web-api/BaseWebService";
import type { ExchangeRate } from "#web-api/money";
import { loadForAll } from "./loadForAll";
import type { PokerWidgetCurrenciesModel } from "./PokerWidgetCurrenciesModel";

/** Loads the operator's currencies and exchange rates, and keeps the rates fresh. */
export class PokerWidgetCurrenciesController extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () => this.model);

  /**
   * The delay is read once, when the controller is made, and turned from seconds into
   * milliseconds: 30 gives 30000, and a missing parameter 0.
   */
  private readonly refreshExchangeRates = throttle(
    () => {
      // Asked again although the periodic handler has just done so: a throttled call may run
      // later, when another load is already under way.
      if (this.allowGetExchangeRates())
        this.sendScopeNotification(NotificationType.WA_GET_EXCHANGE_RATES_REQUEST);
    },
    (this.getScopeParam(ParamType.periodicGetExchangeRatesDelay) ?? 0) * 1000,
  );

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CURRENCIES_CONTROLLER);
    this.addScopeHandler(NotificationType.POKER_WIDGET_ON_PERIODIC, () => {
      if (this.allowGetExchangeRates()) this.refreshExchangeRates();
    });
    this.addScopeHandler(NotificationType.WA_GET_CURRENCIES, () => {
      this.requestRatesForShow();
      this.sendScopeNotification(NotificationType.WA_GET_CURRENCIES_REQUEST);
    });
    this.addScopeHandler(NotificationType.WA_GET_CURRENCIES_REQUEST, this.requestCurrencies);
    this.addScopeHandler(NotificationType.WA_GET_EXCHANGE_RATES_REQUEST, () =>
      this.executeScopeCommand(CommandType.WIDGET_UPDATE_EXCHANGE_RATES_CMD, { useCache: true }),
    );
    this.addScopeHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () => {
      // What is on its way is in the former language.
      this.requests.restart();
      // A list that was never loaded isn't fetched just because the language changes.
      if (this.model.getCurrencyList())
        this.sendScopeNotification(NotificationType.WA_GET_CURRENCIES_REQUEST);
    });
    this.addScopeHandler(NotificationType.POKER_WIDGET_CHANGE_CURRENCY_FOR_SHOW, ({ currency }) =>
      this.changeCurrencyForShow(currency),
    );
  }

  override init(): unknown {
    this.model.setCurrencyForShow(this.getScopeParam(ParamType.currencyForShow) ?? "");
    return super.init();
  }

  override dispose(): void {
    // A delayed call would otherwise still send its request after the controller is gone.
    this.refreshExchangeRates.cancel();
    super.dispose();
  }

  private get model(): PokerWidgetCurrenciesModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL);
  }

  // Currencies

  private requestCurrencies = (data?: RequestData): Promise<void> => {
    // While currencies are already being loaded, the rates have been seen to, so they aren't
    // requested anew.
    if (!this.model.getCurrenciesRequested()) this.requestRatesForShow();
    return this.requests.send({
      flag: "currenciesRequested",
      call: () => this.getScopeParam(ParamType.moneyWebService).getCurrencies(data),
      read: (reply) => {
        // An unusable reply changes nothing: the former list, its texts and the amounts stay.
        if (reply.errors || !reply.data) return undefined;
        const parser = this.getParam(ParamType.currenciesDataParser);
        const currencies = parser.parseCurrenciesData(reply).filter(isKnown);
        // The order counts: rebuild works on the stored list, and those it notifies may format
        // amounts at once, for which the texts must be there.
        this.model.setCurrencyList(currencies);
        this.publishTexts(currencies);
        this.rebuild();
        return currencies;
      },
      success: NotificationType.WA_GET_CURRENCIES_SUCCESS,
      failed: NotificationType.WA_GET_CURRENCIES_FAILED,
    });
  };

  /** The formatters find a currency's name and template among the texts. Without a template, the amount stands alone. */
  private publishTexts(currencies: CurrencyInfoData[]): void {
    // Taken out of its object and called without it, so this function must not rely on "this".
    const { convertServerLocaleString } = this.getParam(ParamType.helperModel);
    const texts: Record<string, string> = {};
    for (const { moneyType, name, fullName, isoCode, format } of currencies) {
      const key = MoneyType.toString(moneyType);
      if (!key) continue;
      // Texts are kept by moneyType, not by currency: of two currencies with the same one, the
      // later overwrites name, code and template of the earlier.
      if (key in texts)
        console.error(
          `"${isoCode}" has another currency's moneyType "${moneyType}": their amounts look alike.`,
        );
      texts[key] = name;
      texts[`${key}.fullName`] = fullName;
      texts[`${key}.isoCode`] = isoCode;
      texts[`${key}.format`] = convertServerLocaleString(format || "%1");
    }
    this.sendScopeNotification(NotificationType.POKER_WIDGET_ADD_LOCALES, { en: texts });
    this.sendScopeNotification(NotificationType.PW_ADD_CONVERTERS, texts);
  }

  /**
   * Runs after either load. When the rates come before the currencies, the list is still null, and
   * an empty one is told.
   */
  private rebuild(): void {
    this.clearMoneyFormatCache();
    this.model.rebuild(this.getScopeParam(ParamType.mainCurrency));
    this.sendScopeNotification(NotificationType.WA_CURRENCIES_CHANGED, this.model.getCurrencyList() ?? []);
    this.sendScopeNotification(NotificationType.POKER_WIDGET_CURRENCIES_UPDATED);
  }

  clearMoneyFormatCache(): void {
    this.getParam(ParamType.cacheHelper).clearCacheByTypes([CacheGroupType.MONEY_FORMAT]);
  }

  /**
   * The currency already shown causes no work. For another one, the redraw doesn't wait for its
   * rates; when they come, rebuild tells the widgets again. An empty currency needs no rates.
   */
  private changeCurrencyForShow(currency: string): void {
    if (currency === this.model.getCurrencyForShow()) return;
    this.model.setCurrencyForShow(currency);
    this.clearMoneyFormatCache();
    if (currency) this.sendScopeNotification(NotificationType.WA_GET_EXCHANGE_RATES_REQUEST);
    this.sendScopeNotification(NotificationType.POKER_WIDGET_FORCE_RENDER);
  }

  // Exchange rates

  private requestRatesForShow(): void {
    // Looks at the scope's parameter, not at the currency chosen later, since
    // changeCurrencyForShow sends its own request. Rates that are already there are left to the
    // periodic refresh.
    if (this.getScopeParam(ParamType.currencyForShow) && !this.model.getCurrencyExchangeRates()) {
      this.sendScopeNotification(NotificationType.WA_GET_EXCHANGE_RATES_REQUEST);
    }
  }

  /**
   * Null means that no rates have come yet, so the periodic notice renews rates but never starts
   * the first load. It also holds back while a load is running.
   */
  allowGetExchangeRates(): boolean {
    return this.model.getCurrencyExchangeRates() !== null && !this.model.getExchangeRatesRequested();
  }

  /** Only the command calls this: it lets one load run at a time. */
  updateExchangeRates(): Promise<ExchangeRate[]> {
    return loadForAll(this, this.model, {
      flag: "exchangeRatesRequested",
      call: () => this.getScopeParam(ParamType.moneyWebService).getExchangeRates(),
      // The rates are stored before rebuild, so what it works out and tells already rests on them.
      read: (reply) => {
        const rates = this.getParam(ParamType.currenciesDataParser).parseExchangeRatesData(reply);
        this.model.setCurrencyExchangeRatesApiResult(rates);
        this.rebuild();
        return rates;
      },
      success: NotificationType.WA_GET_EXCHANGE_RATES_SUCCESS,
      failed: NotificationType.WA_GET_EXCHANGE_RATES_FAILED,
    });
  }
}

/** An amount without its sign could be anything, so the operator's developer learns of it, and no player. */
function isKnown({ isoCode, moneyType }: CurrencyInfoData): boolean {
  // Both are needed further on: publishTexts files a currency's texts under the name of its
  // moneyType, and the code is one of those texts.
  if (isoCode && MoneyType.toString(moneyType)) return true;
  console.error(`Left out the currency "${isoCode}": nothing is known of its moneyType "${moneyType}".`);
  return false;
}
