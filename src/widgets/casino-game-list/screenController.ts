/*
 * Fetches games, categories and providers into the screen model and derives the filtered game list
 * from them. A stored list or a changed choice of provider, category, currency or search text ends
 * in updateFilteredGames, which reads all it needs from the model, so the model must be set before
 * that call. Searches and category choices also pass between widget and host, with searchesAll
 * remembering that a search has asked for all categories. A selected game is either told to the
 * host or sent round as a notification that ends at the opener.
 */
import type { FlagOf } from "#framework/requests/calls";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import type { Refusal } from "#framework/requests/readFieldErrors";
import { deepEqual } from "#framework/utils";
import * as ControllerType from "#registry/ControllerType";
import * as CasinoGameListPage from "#registry/codes/CasinoGameListPage";
import * as CasinoLaunchStrategy from "#registry/codes/CasinoLaunchStrategy";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ClientStateChange } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { multiSelectLogic } from "#services/helper/values";
import { getAudience } from "#shell/games/sessions";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { type CasinoCategory, type CasinoGame, casino } from "#web-api/casino";
import type { ReplyDocument } from "#web-api/replyDocument";
import {
  ANY,
  type Choice,
  filterGamesFunction,
  type GameFilter,
  getCategoryProviders,
  toChoice,
  toChoices,
} from "./filters";
import { GameOpener, type GameStart, isNativeHost } from "./GameOpener";
import type { PokerWidgetCasinoGameListModel } from "./models";

/**
 * Gives undefined for a reply that reports a failure, so that a refusal isn't mistaken for an
 * empty list of games. A reply without a success field is read as usual, since only the value
 * false counts against it.
 */
function readGames(reply: ReplyDocument & Refusal & { success?: boolean }): CasinoGame[] | undefined {
  if (reply.success === false || reply.errors) return undefined;
  return casino.casinoDataParser.parseGameListData(reply).list;
}

/** Loads games, categories and providers, narrows the games as host and player choose, and has one opened. */
export class PokerWidgetCasinoGameListController extends ScreenController {
  /**
   * The model is handed over as a function, so it is looked up when needed and not while the
   * controller is still being built.
   */
  private readonly requests = new GuardedRequests(this, () => this.screenModel);
  private readonly opener = new GameOpener(this);
  /** A search has asked the host for all categories. */
  private searchesAll = false;

  /**
   * Pairs a test for each stored list with the request that fills it. The prerequisites use the
   * pairs to wait for the lists, and translateLists uses them to fetch again. An empty array
   * counts as there, because Boolean([]) is true; null does not.
   */
  private readonly lists: Prerequisite[] = [
    { isThere: () => Boolean(this.screenModel.getGames()), ask: () => this.requestGameList() },
    { isThere: () => Boolean(this.screenModel.getCategories()), ask: () => this.requestCategoriesList() },
    { isThere: () => Boolean(this.screenModel.getProvidersList()), ask: () => this.requestProvidersList() },
  ];

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASINO_GAME_LIST_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_CASINO_GAME_LIST_MOUNTED, () => this.requestLists());
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () =>
      this.translateLists(),
    );

    this.addScopeHandler(NotificationType.PW_CASINO_CHANGE_SEARCH_STRING, (text) => this.search(text));
    this.addScopeHandler(NotificationType.PW_CASINO_CHANGE_PROVIDER, (code) => this.chooseProvider(code));
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_CHANGE_SELECTED_CATEGORIES, (keys) =>
      this.chooseCategories(toChoices(keys)),
    );
    // The filter reads the currency from the model, so it is stored before the games are narrowed
    // again.
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_CHANGE_CASINO_CURRENCY, (currency) => {
      this.screenModel.setSelectedCurrency(toChoice(currency));
      this.updateFilteredGames();
    });

    this.addScopeHandler(NotificationType.PW_PICK_CASINO_GAME, (id) =>
      this.screenModel.setSelectedGameId(id),
    );
    this.addScopeHandler(NotificationType.PW_SELECT_GAME, (game) => this.selectGame(game, false));
    this.addScopeHandler(NotificationType.PW_SELECT_GAME_DEMO, (game) => this.selectGame(game, true));
    this.addScopeHandler(NotificationType.PW_START_CASINO_GAME_IN_IFRAME, (game) =>
      this.handlePwStartCasinoGameInIframe(game),
    );
  }

  /**
   * Fills the model before super.init(), so that whatever the base class does there already finds
   * the host's choices. With groupByProviders the widget begins at the list of providers,
   * otherwise at the games.
   */
  override init(): unknown {
    this.screenModel.update({
      selectedCategories: toChoices(this.getScopeParam(ParamType.casinoCategories)),
      selectedCurrency: toChoice(this.getScopeParam(ParamType.casinoCurrency)),
      selectedProviders: [ANY],
      page: this.groupsByProviders() ? CasinoGameListPage.PROVIDER_LIST : CasinoGameListPage.GAME_LIST,
    });
    return super.init();
  }

  override get screenModel(): PokerWidgetCasinoGameListModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL);
  }

  private groupsByProviders(): boolean {
    return this.getScopeParam(ParamType.groupByProviders);
  }

  // Loading

  protected override getPrerequisites() {
    return [SharedData.currencies, ...this.lists];
  }

  override initWidget(): void {
    this.requestLists();
  }

  /**
   * Categories and providers are left alone here, whoever plays next. Games set to null make their
   * isThere false, so the prerequisites ask for them anew; with the same player they stay and are
   * merely refreshed.
   */
  override resetWidget(change?: ClientStateChange): void {
    super.resetWidget();
    this.requests.reset();
    this.opener.reset();
    // The operator may offer the next player other games.
    if (change?.playerIdChanged) this.screenModel.update({ games: null, filteredGames: [] });
  }

  override setWidgetScreenReady(ready: boolean): void {
    super.setWidgetScreenReady(ready, true);
  }

  /** Games are asked for each time. If that fails, those of the last time stay. */
  protected requestLists(): void {
    // Stored games satisfy the prerequisites, so they need this request of their own to be
    // refreshed. Without games the branch is skipped, which leaves the asking to the prerequisites
    // and avoids a second request for the same list.
    if (this.screenModel.getGames()) {
      this.requestGameList().catch(() => {
        const text = this.getLocalizedText("pw-casino-game-list-request-failed");
        this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, { text });
      });
    }
    this.prerequisites.request();
  }

  /** What is here stays until it comes in the new language. */
  private translateLists(): void {
    this.requests.restart();
    // A list that isn't stored yet is passed over. A failure is logged for its own list and
    // doesn't keep the others from being translated.
    for (const list of this.lists) {
      if (list.isThere(this)) Promise.resolve(list.ask(this)).catch(console.error);
    }
  }

  /** Ends when the list is stored, and never for a request that was dropped. */
  private load<List>(
    flag: FlagOf<PokerWidgetCasinoGameListModel>,
    call: () => Promise<ReplyDocument>,
    read: (reply: ReplyDocument) => List | undefined,
    store: (list: List) => void,
  ): Promise<void> {
    return new Promise((resolve, failed) => {
      // The order matters: the list is stored, then the providers on offer are worked out from it,
      // which may change the selected provider, and the filter comes last because it reads that
      // selection. The lists may arrive in any order, so each of them runs all the steps, with
      // those still absent counted as empty.
      const success = ({ data }: { data: List }) => {
        store(data);
        this.updateCategoryProviders();
        this.updateFilteredGames();
        resolve();
      };
      this.requests.send({ flag, call, read, success, failed });
    });
  }

  protected requestGameList(): Promise<void> {
    // The audience is read inside the call and not when the request is set up, so a call that is
    // made again after a change of language carries the new locale.
    return this.load(
      "gameListRequested",
      () => casino.casinoWebService.getGameList(getAudience(this)),
      readGames,
      (games) => this.screenModel.setGames(games),
    );
  }

  protected requestCategoriesList(): Promise<void> {
    return this.load(
      "categoriesRequested",
      () => casino.casinoWebService.categoryList({ locale: getAudience(this).locale }),
      (reply) => casino.casinoDataParser.parseCategoryListData(reply),
      (categories) => this.setCategories(categories),
    );
  }

  /**
   * ANY is put in front of the filter's list only: providers a and b give [ANY, a, b] there, while
   * providersList stays [a, b], as getCategoryProviders works with real providers.
   */
  protected requestProvidersList(): Promise<void> {
    return this.load(
      "providersRequested",
      () => casino.casinoWebService.providersList({ locale: getAudience(this).locale }),
      (reply) => casino.casinoDataParser.parseProvidersListData(reply),
      ({ list, info }) =>
        this.screenModel.update({
          providersInfo: info,
          providersList: list,
          providersFilterList: [ANY, ...list],
        }),
    );
  }

  /**
   * The model keeps the active categories, while the host is told of all that came, cut down to
   * key and name and written as a JSON string.
   */
  protected setCategories(categories: CasinoCategory[]): void {
    this.screenModel.setCategories(categories.filter(({ isActive }) => isActive));
    this.tellHost(WidgetMessageType.ON_CASINO_CATEGORIES_CHANGED, {
      categories: JSON.stringify(categories.map(({ key, name }) => ({ key, name }))),
    });
  }

  // Narrowing

  protected chooseProvider(code: Choice): void {
    const { selectedProviders, providersFilterList } = this.screenModel.fields;
    // Several providers at once need the host's parameter and a list that isn't grouped. Otherwise
    // a new choice replaces the former one, so picking b after [a] leaves [b].
    const isMultiple =
      this.getScopeParam(ParamType.providerFilterMultiSelection) && !this.groupsByProviders();
    this.screenModel.setSelectedProviders(
      isMultiple ? multiSelectLogic(selectedProviders, code, providersFilterList) : [code],
    );
    this.updateFilteredGames();
  }

  /** A search goes through all categories. The native client expects them gone; a website answers with its choice. */
  protected search(text: string): void {
    const isNative = isNativeHost(this);
    // With ANY already among the selected categories there is nothing to ask of the host.
    // Otherwise the flag is set before the message goes out, since chooseCategories judges the
    // answer by it.
    if (!this.screenModel.getSelectedCategories().includes(ANY)) {
      this.searchesAll = true;
      const categories = JSON.stringify(isNative ? ANY : [ANY]);
      this.tellHost(WidgetMessageType.ON_CASINO_SELECTED_CATEGORIES_CHANGED, { categories });
    }
    // On a website the selection stays as it is until the host's answer comes through
    // chooseCategories.
    if (isNative) this.screenModel.setSelectedCategories([ANY]);
    this.screenModel.setSearchText(text);
    this.updateFilteredGames();
  }

  /** The host answers a search while the player types on. Only other categories than those end it. */
  protected chooseCategories(selectedCategories: Choice[]): void {
    const { searchText, selectedCategories: former } = this.screenModel.fields;
    // The flag can only fall here, never rise. After a search begun in [slots], an answer of [ANY]
    // or a repeated [slots] keeps it, while [live] clears it and so ends the search below. The
    // former categories must be read before the new ones are stored, or the comparison would
    // always hold.
    this.searchesAll &&= selectedCategories.includes(ANY) || deepEqual(selectedCategories, former);
    this.screenModel.setSelectedCategories(selectedCategories);
    this.updateCategoryProviders();
    if (!searchText || !this.searchesAll) {
      this.screenModel.setSearchText("");
      // With a single provider on offer the choice is left alone, because updateCategoryProviders
      // may just have made it.
      if (this.screenModel.getCategoryProviders().length > 1) this.screenModel.setSelectedProviders([ANY]);
    }
    this.updateFilteredGames();
  }

  /** Where there is only one, the player needn't choose. */
  protected updateCategoryProviders(): void {
    if (!this.groupsByProviders()) return;
    const { games, selectedCategories, providersList, categoryProviders } = this.screenModel.fields;
    const providers = getCategoryProviders(games ?? [], selectedCategories, providersList ?? []);
    // This runs after each stored list and each choice of categories. Stopping at an equal result
    // keeps a refresh from touching the selected provider when the offer is the same.
    if (deepEqual(providers, categoryProviders)) return;
    this.screenModel.setCategoryProviders(providers);
    if (providers.length === 1) this.screenModel.setSelectedProviders(providers);
  }

  protected updateFilteredGames(): void {
    const { fields } = this.screenModel;
    // The frozen array is the new one that filter returns, so the stored games stay as they were.
    // The freeze covers the array and not the game objects in it.
    this.screenModel.setFilteredGames(Object.freeze(this.filterGames(fields.games ?? [], fields)));
  }

  protected filterGames(games: CasinoGame[], filter: GameFilter): CasinoGame[] {
    return games.filter((game) => filterGamesFunction(game, filter));
  }

  // Opening

  private selectGame({ id, title, launchOptions }: CasinoGame, isDemo: boolean): void {
    this.sendGameSelected({ id, title, isDemo, launchOptions });
  }

  protected needOpenInNewWindow(): boolean {
    const isMobile = this.getParam(ParamType.mobileDetect).isMobileOrTablet();
    return Boolean(isMobile) && this.getScopeParam(ParamType.openMobileGameInNewWindow);
  }

  protected sendGameSelected(game: GameStart): void {
    const redirect = game.launchOptions?.strategy === CasinoLaunchStrategy.REDIRECT;
    const changeLocation = this.getScopeParam(ParamType.changeLocationWhenOpeningCasinoGames);
    // A guest's choice goes to the host whatever the parameters say. A player's does too, unless
    // the location is to change, the strategy is REDIRECT, or a mobile device is to use a new
    // window.
    if (this.clientModel.getGuest() || !(changeLocation || redirect || this.needOpenInNewWindow())) {
      this.tellHost(WidgetMessageType.ON_CASINO_GAME_SELECTED, game);
      return;
    }
    // Exactly one of openInNewWindow and changeLocation is true, and changing the location wins if
    // both are wanted.
    const start = { ...game, openInNewWindow: !changeLocation, changeLocation, noConfirm: redirect };
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_CHANGE_CASINO_GAME, start);
    // Comes back to this controller through the handler set in the constructor, which gives it to
    // the opener.
    this.sendScopeNotification(NotificationType.PW_START_CASINO_GAME_IN_IFRAME, start);
  }

  protected handlePwStartCasinoGameInIframe(game: GameStart): Promise<void> {
    return this.opener.start(game);
  }
}
