/*
 * Stores in the client model what the host says of player and token, fills in what the server
 * knows of them, and sends a notification once something is stored. Token and id come as two
 * messages, so both paths go through one PlayerChange, and whatever depends on the player waits
 * for its promise before asking again. Loaded details, balance and permissions belong to one
 * player and are emptied or thrown away when another comes; levels, lobby options, bonus codes and
 * countries stay. Requests start from notifications, whose handlers the constructor registers, and
 * init must run afterwards to read the first values from the scope's parameters.
 */
import { ApiError, CustomError } from "#framework/errors";
import { ANSWER_TIME } from "#framework/requests/calls";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import * as ScopeUtil from "#framework/ScopeUtil";
import { retry } from "#framework/timing";
import { deepEqual } from "#framework/utils";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import type { CountryInfoData } from "#services/records";
import type { RequestData } from "#web-api/BaseWebService";
import { whenGood } from "#web-api/readAttributes";
import { type ReplyDocument, throwFirstError } from "#web-api/replyDocument";
import type { Balance, UserDetails } from "#web-api/userRecords";
import { addHostRelays } from "./hostRelays";
import { loadForAll } from "./loadForAll";
import { PlayerChange } from "./PlayerChange";
import type { PokerWidgetClientModel } from "./PokerWidgetClientModel";
import type { PokerWidgetCommonModel } from "./PokerWidgetCommonModel";
import { getPlayerCurrencies, noPlayerCurrencies, type PlayerCurrencies } from "./playerCurrencies";
import { RequestTracker } from "./RequestTracker";

/**
 * Both go to retry in requestUserDetails: at most five attempts with a pause of 1000 ms, all
 * within the one ANSWER_TIME that is measured there.
 */
const DETAILS_ATTEMPTS = 5;
const DETAILS_DELAY = 1000;

/**
 * Number() lets a status that is kept as text match as well; errors of another class never count
 * as a refusal.
 */
const isRefusedToken = (error: unknown) =>
  error instanceof ApiError && Number(error.status) === ApiErrorStatus.UNAUTHORIZED;

/**
 * Lets storeBalance take the two nulls with which clearPlayerData empties the balance.
 */
type Nullable<Fields> = { [Name in keyof Fields]: Fields[Name] | null };

/** A notice of a failed request and the text that goes to the log with it. */
const failureTexts = {
  [NotificationType.WA_GET_CURRENCIES_FAILED]: "pw-get-currencies-request-failed",
  [NotificationType.WA_GET_COUNTRIES_FAILED]: "pw-get-countries-request-failed",
  [NotificationType.WA_GET_USER_DETAILS_FAILED]: "pw-get-user-details-request-failed",
  [NotificationType.WA_GET_LOBBY_OPTIONS_FAILED]: "pw-get-lobby-options-request-failed",
};

/** Keeps what all widgets know of the player: takes it from the host, asks the server, and tells every change. */
export class PokerWidgetClientController extends PokerWidgetBaseController {
  /** What is asked for a player is asked anew when another one comes; the operator's own data are the same. */
  private readonly playerRequests = new GuardedRequests(this, () => this.model);
  /**
   * askAgain doesn't touch these, so levels that are loading while somebody logs in are neither
   * dropped nor asked for twice.
   */
  private readonly operatorRequests = new GuardedRequests(this, () => this.model);
  private readonly tracker = new RequestTracker(this);
  /**
   * Shared by changeAuth and changePlayerId, which report to it, and by askAgain,
   * changeClientState and updateUserPermissions, which pass on or await its promise.
   */
  private readonly playerChange = new PlayerChange();
  /** As the server knows the player before this one: the host may have ids of its own. */
  private formerId: Id = 0;

  /**
   * The handlers passed by name are arrow functions in fields. These are set as soon as super()
   * returns, so they exist here and keep their "this" without a wrapper.
   */
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CLIENT_CONTROLLER);

    // A host that names no token or no player means that nobody is logged in.
    this.addScopeHandler(NotificationType.POKER_WIDGET_CHANGE_AUTH, ({ auth }) =>
      this.changeAuth(auth ?? ""),
    );
    this.addScopeHandler(NotificationType.POKER_WIDGET_CHANGE_PLAYER_ID, ({ playerId }) =>
      this.changePlayerId(playerId ?? 0),
    );
    this.addScopeHandler(NotificationType.POKER_WIDGET_CHANGE_WEB_API_URL, ({ webApiUrl }) =>
      this.model.setWebApiUrl(webApiUrl),
    );
    this.addScopeHandler(NotificationType.POKER_WIDGET_CHANGE_LOGIN_PROVIDER, (data) =>
      this.model.setLoginProvider(data),
    );
    this.addScopeHandler(NotificationType.PW_CHANGE_CAPTCHA, (captcha) => this.model.setCaptcha(captcha));
    this.addScopeHandler(NotificationType.W_NEED_USE_OVERFLOW, ({ useOverflow }) =>
      this.model.setUseOverflow(useOverflow),
    );
    // Comes from changePlayerId, and a second time from changeAuth when the former player's
    // details have slipped in between the two messages.
    this.addScopeHandler(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, this.clearPlayerData);

    this.addScopeHandler(NotificationType.POKER_WIDGET_UPDATE_USER_DETAILS, () =>
      this.sendScopeNotification(NotificationType.WA_GET_USER_DETAILS_REQUEST),
    );
    this.addScopeHandler(NotificationType.WA_GET_USER_DETAILS_REQUEST, this.requestUserDetails);
    this.addScopeHandler(NotificationType.PW_GET_BALANCE_REQUEST, this.requestBalance);
    this.addScopeHandler(NotificationType.PW_GET_LEVELS_REQUEST, this.requestLevels);
    this.addScopeHandler(NotificationType.WA_GET_LOBBY_OPTIONS_REQUEST, this.requestLobbyOptions);
    this.addScopeHandler(NotificationType.WA_GET_AFFILIATE_BONUS_CODE_REQUEST, this.requestBonusCodes);
    this.addScopeHandler(NotificationType.WA_GET_COUNTRIES_REQUEST, () =>
      this.executeScopeCommand(CommandType.WIDGET_UPDATE_COUNTRIES_CMD),
    );
    // Only the names change, so nobody is told: forms keep what the player has chosen, also when this fails.
    this.addScopeHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () => {
      // Without a list there are no names to translate; the first request will bring them in the
      // language of that time.
      if (this.model.getCountries())
        this.loadCountries().then((countries) => this.model.setCountries(countries), console.error);
    });
    this.addScopeHandler(NotificationType.WA_LOBBY_OPTIONS_CHANGED, () =>
      this.commonModel.setLobbyOptionsCache({}),
    );
    // The text is looked up when the notice comes, not now, so it is in the language in use at
    // that moment.
    for (const [notice, text] of Object.entries(failureTexts)) {
      this.addScopeHandler(notice, () => console.error(this.getLocalizedText(text)));
    }

    this.tracker.listen();
    addHostRelays(this);
  }

  /**
   * Reads the first state through the same methods as later changes, so the same notifications go
   * out.
   */
  override init(): unknown {
    const { model } = this;
    this.changeAuth(this.getScopeParam(ParamType.auth) ?? "");
    this.changePlayerId(this.getScopeParam(ParamType.playerId) ?? 0);
    // Both values have been read, so no second message is to be expected. With a token but no id,
    // for example, the requests would otherwise wait the full 100 ms.
    this.playerChange.finish();
    model.setWebApiUrl(this.getScopeParam(ParamType.webApiUrl) ?? "");
    model.setChannel(this.getScopeParam(ParamType.channel) ?? "");
    model.setCaptcha(this.getScopeParam(ParamType.captcha) ?? "");
    this.deriveCurrencies();
    return super.init();
  }

  private get model(): PokerWidgetClientModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  private get commonModel(): PokerWidgetCommonModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_COMMON_MODEL);
  }

  // Who the player is

  getCurrentState(): { playerId: number; auth: string } {
    return { playerId: this.model.getPlayerId(), auth: this.model.getAuth() };
  }

  /** Gives a check for later: whether player and token are still the same. */
  private rememberState(): () => boolean {
    // The state is copied now and compared by value later. For player 7 with token "a" the check
    // turns false when the token becomes "b", and true again should "a" return.
    const state = this.getCurrentState();
    return () => deepEqual(state, this.getCurrentState());
  }

  /**
   * An unchanged token ends here without any notice. The former state has to be read before
   * setAuth, since the widgets are told of both states.
   */
  private changeAuth(auth: string): void {
    const prevState = this.getCurrentState();
    if (auth === prevState.auth) return;
    this.model.setAuth(auth);
    // The running requests are dropped before anybody hears of the new token; what listeners ask
    // for in answer to the notice below is therefore not dropped with them.
    this.askAgain(this.playerChange.hear("auth"));
    this.sendScopeNotification(NotificationType.POKER_WIDGET_AUTH_CHANGED, auth);

    // Between a new player's id and their token the server still answers for the former one, who leaves only now.
    const { playerId } = prevState;
    const answeredFor = this.model.getUserDetails()?.id;
    // Say player 5 gives way to 9 and the id comes first: formerId is 5 and the details are
    // emptied. If details are then loaded with the old token, they are those of 5 again. When the
    // new token comes, 5 equals formerId, so the notice for 9 is repeated to empty them, and 5 is
    // given as the previous player. A mere renewal of 9's token finds details of 9 and skips this.
    const isLateToken = Boolean(answeredFor) && answeredFor === this.formerId;
    if (isLateToken) this.sendScopeNotification(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, playerId);
    this.changeClientState(isLateToken ? { ...prevState, playerId: answeredFor } : prevState);
  }

  /** A host may send the id as a text, and some languages write one as "1,001" or "1001.0". */
  private changePlayerId(given: Id): void {
    // The ".0" has to be tried before the single characters: otherwise only the dot would go, and
    // "1001.0" would become 10010. The minus sign stays, so "-5" gives -5, which counts as a
    // guest. What leaves no number, such as "abc", gives 0.
    const playerId = Number(String(given).replace(/\.0$|[^\d-]/g, "")) || 0;
    const prevState = this.getCurrentState();
    if (playerId === prevState.playerId) return;
    // Has to be read before the notice below, which makes clearPlayerData empty the details. The
    // host's id serves only when no details were loaded.
    this.formerId = this.model.getUserDetails()?.id || prevState.playerId;
    // Being a guest depends on the id alone: zero and negative ids are guests, whatever the token
    // is.
    this.model.update({ playerId, guest: playerId <= 0 });
    this.askAgain(this.playerChange.hear("playerId"));
    this.tracker.load(playerId);
    this.sendScopeNotification(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, playerId);
    this.changeClientState(prevState);
  }

  /** What was being asked for the former player. Somebody who has only logged out needs no answer. */
  private async askAgain(settled: Promise<void>): Promise<void> {
    // Dropping happens at once, so that no late answer is stored for the wrong player; only the
    // asking waits.
    const ask = this.playerRequests.drop();
    await settled;
    // Read after the wait on purpose. At a logout the empty token may come first, while the id is
    // still 9 and guest still false; only the id 0 that follows shows that nobody is left to ask
    // for.
    if (!this.model.getGuest()) ask();
  }

  /** The widgets empty themselves and fill again for the new player; nobody waits for that. */
  private async changeClientState(prevState: object): Promise<void> {
    try {
      // hear() has already run for this change, so this is the promise that belongs to it. The
      // command gets it along with both states and can wait for the second message itself.
      const { settled } = this.playerChange;
      const change = { prevState, currentState: this.getCurrentState(), settled };
      await this.executeScopeCommand(CommandType.WIDGET_CHANGE_STATE_CMD, change);
    } catch (error) {
      // The callers don't await this method, so an error that got out of here would be an
      // unhandled rejection.
      this.showInternalError(error);
    }
  }

  private clearPlayerData = (): void => {
    this.storeUserDetails(null);
    this.storeBalance({ info: null, list: null });
    // The id is taken out and put back only when it is above 0, so a guest's addresses carry no
    // playerId at all. Other fields are kept.
    const { playerId: _, ...params } = this.model.getAdditionalExternalURLParams();
    const playerId = this.model.getPlayerId();
    this.model.setAdditionalExternalURLParams(playerId > 0 ? { ...params, playerId } : params, true);
  };

  /** Forgets what the former player was allowed to do. */
  reset(): void {
    // With null, each flag that hangs on a permission becomes false; the cashier's status stays
    // visible, as it needs none.
    this.commonModel.applyPermissions(null);
  }

  // The player's details

  private requestUserDetails = (data: RequestData) =>
    this.playerRequests.send({
      flag: "userDetailsRequested",
      // Runs once for a request, while load runs once for each attempt. State and time limit are
      // therefore fixed here, and all attempts share them.
      call: () => {
        const isStillAsked = this.rememberState();
        // performance.now() isn't moved when the device's clock is set, so the limit holds even
        // then.
        const end = performance.now() + ANSWER_TIME;
        const load = () => {
          // Checked before each attempt, as player or token can change during the pause. Past the
          // limit, an attempt fails here without asking the server.
          if (!isStillAsked() || performance.now() >= end) throw new CustomError("Too late");
          return this.loadUserDetails(data);
        };
        return retry(load, DETAILS_ATTEMPTS, DETAILS_DELAY, {
          // A refused token stays refused, and the host hears of each refusal.
          onAttempt(_attempt, error) {
            if (isRefusedToken(error) || !isStillAsked()) throw error;
          },
        });
      },
      read: (reply) => {
        // A list, or an entry without attributes, holds no details: nothing is stored, and the
        // former ones stay.
        if (Array.isArray(reply.data) || !reply.data?.attributes) return undefined;
        const details = this.getParam(ParamType.usersDataParser).parseUserDetailsData(reply);
        this.storeUserDetails(details);
        return details;
      },
      success: NotificationType.WA_GET_USER_DETAILS_SUCCESS,
      failed: NotificationType.WA_GET_USER_DETAILS_FAILED,
    });

  private async loadUserDetails(data: RequestData): Promise<ReplyDocument> {
    const withAffiliateProfit = this.getScopeParam(ParamType.includeAffiliateProfit) ?? true;
    // Gives "rakeback-info,affiliate-profit-unpaid", or the first alone when the scope's parameter
    // is false. An include in data replaces it, because data is spread last.
    const include = ["rakeback-info", ...(withAffiliateProfit ? ["affiliate-profit-unpaid"] : [])].join(",");
    const reply = await this.getScopeParam(ParamType.userWebService).getUserDetails({ include, ...data });
    // Errors may also stand inside a reply. Thrown here, within an attempt, they reach the retry
    // and its check for a refused token.
    throwFirstError(reply);
    return reply;
  }

  /**
   * Takes new details from the server, or null from clearPlayerData. With null both unpaid lists
   * become empty and their flags false, and no new player is told.
   */
  private storeUserDetails(details: UserDetails | null): void {
    const { model } = this;
    // Needed below to tell what has changed, so it must be read before setUserDetails replaces it.
    const previous = model.getUserDetails();
    const isNewPlayer = details && previous?.id !== details.id;
    const rakeback = getUnpaid(details?.rakebackInfo, "rakebackUnpaid");
    const affiliateProfit = getUnpaid(details?.affiliateProfitUnpaid, "totalUnpaidProfit");

    model.setUserDetails(details);
    // Comes after setUserDetails because updateUserCountryId reads the details from the model. It
    // is left out when neither id nor name of the country differs.
    if (details?.countryId !== previous?.countryId || details?.country !== previous?.country)
      this.updateUserCountryId();
    model.batch(() => {
      model.setRakebackUnpaidCurrencies(rakeback.currencies, true);
      model.setHasRakebackUnpaidInfo(rakeback.isKnown);
      model.setAffiliateProfitUnpaidCurrencies(affiliateProfit.currencies);
      model.setHasAffiliateProfitUnpaid(affiliateProfit.isKnown);
    });
    this.sendScopeNotification(NotificationType.WA_USER_DETAILS_CHANGED, details);
    if (!isNewPlayer) return;
    // Whom the host has named is known by that id.
    const id = (!previous && model.getPlayerId()) || details.id;
    this.sendScopeNotification(NotificationType.PW_PLAYER_ID_CHANGED, id);
  }

  // Countries

  updateCountries(): Promise<CountryInfoData[]> {
    return loadForAll(this, this.model, {
      flag: "countriesRequested",
      call: () => this.loadCountries(),
      // The list is stored first, since the player's country is looked up in it; only then are the
      // widgets told, so they find both up to date.
      read: (countries) => {
        this.model.setCountries(countries);
        this.updateUserCountryId();
        this.sendScopeNotification(NotificationType.WA_COUNTRIES_CHANGED, countries);
        return countries;
      },
      success: NotificationType.WA_GET_COUNTRIES_SUCCESS,
      failed: NotificationType.WA_GET_COUNTRIES_FAILED,
    });
  }

  /** Once more when the player has changed the language meanwhile; but the former names are better than none. */
  private async loadCountries(): Promise<CountryInfoData[]> {
    const localization = this.getScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL);
    // Noted before the request, to see afterwards whether the reply is still in the right
    // language.
    const locale = localization.getLocaleKey();
    const reply = await this.getScopeParam(ParamType.countryWebService).getCountries();
    const read = () => this.getParam(ParamType.countriesDataParser).parseCountriesData(reply);
    // Each round compares with the language at its own start, so a second change during the repeat
    // leads to one more. If the repeat fails, read parses the reply that is already here, and the
    // error is swallowed.
    return localization.getLocaleKey() === locale ? read() : this.loadCountries().catch(read);
  }

  /** The list of countries is translated, so the name in the details finds one only where they have no id. */
  updateUserCountryId(): void {
    const { model } = this;
    const details = model.getUserDetails();
    // Without details or without a list nothing is searched, and both country fields become null.
    const countries = (details && model.getCountries()) ?? [];
    // Ids are compared as text, so "12" in the details finds 12 in the list; entries without an id
    // are passed over. The name is tried when no id matches, and of several countries with that
    // name the last one is taken.
    const country =
      countries.find(({ id }) => id && String(id) === String(details?.countryId)) ??
      countries.filter(({ name }) => name === details?.country).pop();
    model.update({ userCountryCode: country?.isoCode ?? null, userCountryId: country?.id ?? null });
    this.sendScopeNotification(NotificationType.WA_USER_COUNTRY_ID_CHANGED, details);
  }

  // Permissions

  /** An answer for a former player is thrown away, and the question asked again if there is a new one. */
  async updateUserPermissions(): Promise<number[]> {
    // Taken before the request, so the reply can be matched with the player and token it was asked
    // for.
    const isStillAsked = this.rememberState();
    this.commonModel.setPermissionsRequested(true);
    try {
      const reply = await this.getScopeParam(ParamType.userWebService).getUserPermissions();
      // Stands before throwFirstError: an error in a reply for the former token says nothing about
      // the new one and must not end the question.
      if (!isStillAsked()) {
        await this.playerChange.settled;
        if (this.model.getGuest()) throw new CustomError("Nobody is logged in any more");
        // The await matters: without it, the finally below would run at once and mark the request
        // as over while the repeated one is still on its way.
        return await this.updateUserPermissions();
      }
      throwFirstError(reply);
      const { permissions } = this.getParam(ParamType.usersDataParser).parsePermissionsData(reply);
      this.setPermissions(permissions);
      return permissions;
    } finally {
      this.commonModel.setPermissionsRequested(false);
    }
  }

  setPermissions(permissions: number[]): void {
    this.commonModel.applyPermissions(permissions);
  }

  // Balance, levels, lobby options, bonus codes

  private requestBalance = (data: RequestData) =>
    this.playerRequests.send({
      flag: "balanceRequested",
      call: () => this.getScopeParam(ParamType.userWebService).getBalance(data),
      read: whenGood((reply) => {
        const balance = this.getParam(ParamType.usersDataParser).parseBalanceData(reply);
        this.storeBalance(balance);
        return balance;
      }),
      success: NotificationType.PW_GET_BALANCE_SUCCESS,
      failed: NotificationType.PW_GET_BALANCE_FAILED,
    });

  private storeBalance({ info, list }: Nullable<Balance>): void {
    // Amounts and currency codes belong together, so they change in one batch, and the notice
    // follows when both are in place.
    this.model.batch(() => {
      this.model.setBalance(info, true);
      this.model.setCurrencies(list, true);
    });
    this.sendScopeNotification(NotificationType.PW_BALANCE_CHANGED, { info, list });
  }

  private requestLevels = (data: RequestData) =>
    this.operatorRequests.send({
      flag: "levelsRequested",
      call: () => this.getScopeParam(ParamType.levelsWebService).getLevels(data),
      read: whenGood((reply) => {
        const levels = this.getParam(ParamType.levelsDataParser).parseLevels(reply);
        this.model.setLevels(levels);
        // Sent after setLevels, so a listener may take the levels from the notice or from the
        // model.
        this.sendScopeNotification(NotificationType.PW_LEVELS_CHANGED, levels);
        return levels;
      }),
      success: NotificationType.PW_GET_LEVELS_SUCCESS,
      failed: NotificationType.PW_GET_LEVELS_FAILED,
    });

  private requestLobbyOptions = (data: RequestData) =>
    this.operatorRequests.send({
      flag: "lobbyOptionsRequested",
      call: () => this.getScopeParam(ParamType.lobbyWebService).getOptions(data),
      read: whenGood((reply) => {
        const options = this.getParam(ParamType.lobbyDataParser).parseLobbyOptionsData(reply);
        this.model.setLobbyOptions(options);
        // The constructor's own handler hears this too and empties the cache of values kept from
        // the former options.
        this.sendScopeNotification(NotificationType.WA_LOBBY_OPTIONS_CHANGED, options);
        return options;
      }),
      success: NotificationType.WA_GET_LOBBY_OPTIONS_SUCCESS,
      failed: NotificationType.WA_GET_LOBBY_OPTIONS_FAILED,
    });

  private requestBonusCodes = (data: RequestData) =>
    this.operatorRequests.send({
      flag: "affiliateBonusCodeRequested",
      call: () => this.getScopeParam(ParamType.affiliatesWebService).getBonusCodes(data),
      read: (reply) => {
        // A reply with errors leaves the stored codes as they are.
        if (reply.errors) return undefined;
        const codes = this.getParam(ParamType.affiliateBonusCodesDataParser).parseBonusCodesData(reply);
        this.model.setAffiliateBonusCode(codes);
        this.sendScopeNotification(NotificationType.WA_AFFILIATE_BONUS_CODES_CHANGED, codes);
        return codes;
      },
      success: NotificationType.WA_GET_AFFILIATE_BONUS_CODE_SUCCESS,
      failed: NotificationType.WA_GET_AFFILIATE_BONUS_CODE_FAILED,
    });

  // The player's currencies

  private deriveCurrencies(): void {
    const inScope = (name: string) => ScopeUtil.getName(this.getScopeName(), name);
    this.computedValues(
      inScope(ModelType.POKER_WIDGET_CLIENT_MODEL),
      Object.keys(noPlayerCurrencies),
      {
        client: [inScope(ModelType.POKER_WIDGET_CLIENT_MODEL), ["userDetails"]],
        currencies: [
          inScope(ModelType.POKER_WIDGET_CURRENCIES_MODEL),
          ["currencyList", "currencyIdByMoneyType", "defaultCurrency"],
        ],
      },
      () => ({ ...this.computeClientMoneyTypes() }),
      (values) => this.sendScopeNotification(NotificationType.PW_CURRENCIES_CHANGED, values),
    );
  }

  /** For a widget that waits for them: the watch tells them up to 100 ms after what they are derived from. */
  updatePlayerCurrencies(): void {
    const values = this.computeClientMoneyTypes();
    // Equal values mean that the watch has already stored them, or that nothing changed; a second
    // notice would only make the widgets work again.
    if (deepEqual(this.model.getData(Object.keys(values)), values)) return;
    this.model.update(values);
    this.sendScopeNotification(NotificationType.PW_CURRENCIES_CHANGED, values);
  }

  computeClientMoneyTypes(): PlayerCurrencies {
    const currencies = this.getScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL);
    const currencyList = currencies?.getCurrencyList();
    const details = this.model.getUserDetails();
    // List and details load independently, and until both are there the empty set is given. It is
    // one shared object, which is why deriveCurrencies hands out a copy. Past this line the
    // currencies model is sure to exist, as the list came from it.
    if (!currencyList || !details) return noPlayerCurrencies;
    return getPlayerCurrencies({
      currencyList,
      preferredCurrencyId: details.preferedCurrencyId,
      defaultCurrency: currencies!.getDefaultCurrency(),
      offered: this.getScopeParam(ParamType.currencies) ?? [],
      showOtherCurrencies: this.getScopeParam(ParamType.showOtherCurrencies) ?? true,
    });
  }
}

/** The currencies in which something is unpaid, and whether the server says so at all. */
function getUnpaid<Field extends string>(
  info: Record<string, { [name in Field]: number }> | undefined,
  field: Field,
): { currencies: string[]; isKnown: boolean } {
  // With USD at 0 and EUR at 5, the currencies are ["EUR"] and isKnown is true. With USD at 0
  // alone the list is empty but isKnown stays true: the server says that nothing is unpaid.
  // Without info, or with amounts that aren't finite numbers, isKnown is false.
  const known = Object.entries(info ?? {}).filter(([, entry]) => Number.isFinite(entry[field]));
  return {
    currencies: known.filter(([, entry]) => entry[field] > 0).map(([currency]) => currency),
    isKnown: known.length > 0,
  };
}
