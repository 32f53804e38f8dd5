/*
 * Keeps the list's screen model up to date and sends the joins. Notifications from the view and
 * the host arrive at the handlers set up in the constructor. A loaded list, a new tab and a new
 * search text all end in updateFilteredPromotions, which stores the change and works out the
 * cards. A join passes through a code prompt, a question or neither, then marks the card at once
 * and loads the list anew. The guard for joins outlives a reset of the model, so a join under way
 * still holds its button afterwards.
 */
import type { RequestResult } from "#framework/requests/calls";
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { toPlainDigits } from "#kit/logic/plainDigits";
import * as ControllerType from "#registry/ControllerType";
import * as AppPageType from "#registry/codes/AppPageType";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import type { Id } from "#services/helper/serverValues";
import { Questions } from "#shell/host/Questions";
import { showPromoFailure, showUnconfirmed, withActiveReward } from "#shell/promotions/requests";
import { TapGuard } from "#shell/promotions/TapGuard";
import { MountedScreenController } from "#shell/waiting/MountedScreenController";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import * as SharedData from "#shell/waiting/SharedData";
import type { Promotion } from "#web-api/promotionRecords";
import { promotions } from "#web-api/promotions";
import { unlessRefused } from "#web-api/readAttributes";
import { filterPromotions } from "./filter";
import type { WidgetPromoListRootModel } from "./models";

/** Loads and filters the operator's promotions, and lets the player join them. */
export class WidgetPromoListScreenController extends MountedScreenController {
  private readonly requests = new GuardedRequests(this, () => this.screenModel);
  private readonly changes = new GuardedChanges(this, () => this.screenModel);
  private readonly questions = new Questions(this);
  /**
   * The guard is what counts, and the model's list follows it for the view. Code that must know
   * whether a join is under way asks the guard.
   */
  private readonly joins = new TapGuard(this, (ids) =>
    this.screenModel.setPromotionsConfirmMembershipRequested(ids),
  );

  private readonly list: Prerequisite = {
    // Null means not loaded yet. An empty list counts as loaded, so an operator without promotions
    // still gets a ready screen.
    isThere: () => this.screenModel.getPromotions() !== null,
    ask: () => this.requestPromotions(),
  };

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_PROMO_LIST_SCREEN_CONTROLLER);
    this.addScopeHandler(NotificationType.PROMO_LIST_GET_PROMOTIONS, (body) =>
      this.getPromotions(body?.pullDownActive),
    );
    // A join has ended that a closed list had sent, and this one may still offer it.
    this.addParentScopeHandler(NotificationType.PROMO_LIST_GET_PROMOTIONS, () =>
      this.getPromotions(false, false),
    );
    this.addScopeHandler(NotificationType.PROMO_LIST_CHANGE_TAB, (currentTab) =>
      this.updateFilteredPromotions({ currentTab }),
    );
    this.addScopeHandler(NotificationType.PROMO_CHANGE_SEARCH_STRING, (searchText) =>
      this.updateFilteredPromotions({ searchText }),
    );
    this.addScopeHandler(NotificationType.PROMO_LIST_JOIN_PROMO, (id) => this.handlePromoListJoinPromo(id));
    this.addScopeHandler(NotificationType.PROMO_LIST_SHOW_PROMO_DETAILS, (id) => this.sendPromoSelected(id));
    // The page is looked up among the tabs, so a missing, empty or unknown one changes nothing.
    // The current tab is skipped as well, to spare a needless filtering.
    this.addScopeHandler(NotificationType.WIDGET_PROPS_CHANGED, ({ page }) => {
      const tab = this.screenModel.getTabs().find((tab) => tab === page);
      if (tab && tab !== this.screenModel.getCurrentTab())
        this.sendScopeNotification(NotificationType.PROMO_LIST_CHANGE_TAB, tab);
    });
    // This goes out as an ordinary reload, so it replaces a load that is still under way from
    // before the change.
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () =>
      this.requestPromotions(),
    );
  }

  override init(): unknown {
    // Both settings are needed: the address follows the tab only if updates are switched on and
    // the app mode is the text "none".
    const keepsAddress =
      this.getParam<boolean>(ParamType.updateUrlOnPageChange) &&
      this.getParam<string>(ParamType.appMode) === "none";
    if (keepsAddress) {
      const model = this.inScope(ModelType.WIDGET_PROMO_LIST_SCREEN_MODEL);
      // Only the tab is watched, so typing into the search doesn't touch the address.
      this.watch({ screen: [model, ["currentTab"]] }, () => this.updateHistoryState());
    }
    return super.init();
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_PROMO_LIST_SCREEN_MODEL);
  }

  private get rootModel() {
    return this.getScopeModel<WidgetPromoListRootModel>(ModelType.WIDGET_ROOT_MODEL)!;
  }

  // Getting ready

  protected override getPrerequisites() {
    return [this.list, SharedData.currencies, SharedData.lobbyOptions];
  }

  /**
   * Loads are reset before the model is filled again. Whether the screen is shown and which joins
   * are held are handed over, because both outlast the reset; without the latter a join under way
   * would offer its button again.
   */
  override resetWidget(): void {
    const tabs = this.getParentScopeParam(ParamType.promoListTabs);
    this.requests.reset();
    super.resetWidget();
    this.screenModel.reset({
      isShown: this.screenModel.getIsShown(),
      tabs,
      currentTab: this.defaultPromoTab(tabs, this.rootModel.getPage()),
      promotionsConfirmMembershipRequested: this.joins.list(),
    });
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_REMOVE_SCREEN, {
      widgetScope: this.getScopeName(),
    });
  }

  /**
   * With the default tabs, "plt-active" gives itself, while null or "plt-unknown" gives "plt-all".
   * Without any tabs the result is an empty text, under which only joined mode could be meant to
   * work by ids, as the filter still asks for a known tab.
   */
  protected defaultPromoTab(tabs: string[], page: string | null): string {
    return tabs.find((tab) => tab === page) ?? tabs[0] ?? "";
  }

  // The list

  private requestPromotions(): void {
    // Going through the notification gives the handler no body, so the load counts as not pulled
    // and a failure is told.
    this.sendScopeNotification(NotificationType.PROMO_LIST_GET_PROMOTIONS);
  }

  /**
   * Only the first page is ever asked for, so the page size has to hold the whole list; the
   * default is 100,000. The member states are included because the filter reads them.
   */
  protected createRequestData() {
    return {
      page: 1,
      "per-page": this.getParentScopeParam(ParamType.promoItemsPerPage),
      include: "promotion-member-state,promotion-reward,promotion-reward-member",
    };
  }

  /**
   * A pull is content with the load under way. All else follows a change, of which that load knows nothing. After a
   * lost join the player has been told enough.
   */
  protected getPromotions(isPulled = false, tellsFailure = true): Promise<void> {
    // A question that the player left open may be asked again from here on; otherwise its
    // promotion couldn't be joined after a refresh.
    this.questions.stopWaiting();
    // The list stands without them: they only tell the currency of some prices.
    if (!this.clientModel.getGuest() && !this.clientModel.getUserDetails()) SharedData.userDetails.ask(this);
    // Set even if a load under way serves this pull, as either outcome of that load clears it
    // again.
    if (isPulled) this.screenModel.setPullDownActive(true);
    return this.requests.send({
      flag: "promotionsRequested",
      whenBusy: isPulled ? undefined : "replace",
      call: async () => {
        const reply = await promotions.promotionsWebService.getPromotions(this.createRequestData());
        return promotions.promotionsDataParser.parsePromotionsData(reply);
      },
      read: (result) => ("list" in result ? result.list : undefined),
      success: ({ data }) => {
        this.screenModel.setPullDownActive(false);
        this.setPromotions(data);
        // Has to follow the storing of the list, since the list counts as there only once the
        // model holds it.
        this.checkScreenReady();
      },
      failed: (result) => this.onPromotionsFailed(result, tellsFailure),
    });
  }

  /**
   * Without a list the error takes the screen. With one, even an empty one, the old cards stay and
   * at most a message appears.
   */
  private onPromotionsFailed(result: RequestResult, tellsFailure: boolean): void {
    this.screenModel.setPullDownActive(false);
    if (!this.screenModel.getPromotions()) this.showScreenError();
    else if (tellsFailure) showPromoFailure(this, result);
  }

  /**
   * The reward flag must be set before the filter runs, which reads it to tell active from
   * completed.
   */
  protected setPromotions(list: Promotion[]): void {
    this.updateFilteredPromotions({ promotions: list.map(withActiveReward) });
  }

  /** Stores a change together with the cards that follow from it. */
  protected updateFilteredPromotions(change: Partial<typeof this.screenModel.fields>): void {
    // The change is laid over the stored fields, so the filter sees the new value before it is
    // stored. With { searchText: "a" } the list and the tab remain those of the model.
    const { promotions: list, currentTab, searchText } = { ...this.screenModel.fields, ...change };
    const { mode, promotionIds } = this.rootModel.fields;
    const filter = {
      ...{ mode, promotionIds, currentTab, searchText },
      guest: this.clientModel.getGuest(),
      promoStateExclude: this.getParentScopeParam(ParamType.promoStateExclude),
      promoRememberStatusExclude: this.getParentScopeParam(ParamType.promoRememberStatusExclude),
    };
    // Before the first load there is no list, and the cards are then empty rather than missing.
    const filteredPromotions = list?.filter((promotion) => filterPromotions(promotion, filter)) ?? [];
    this.screenModel.update({ ...change, filteredPromotions });
  }

  private findPromotion(id: Id): Promotion | undefined {
    return this.screenModel.getPromotions()?.find((promotion) => promotion.id === id);
  }

  protected sendPromoSelected(id: Id): void {
    const promotion = this.findPromotion(id);
    if (promotion) this.tellHost(WidgetMessageType.ON_PROMO_SELECTED, { id, name: promotion.name });
  }

  protected updateHistoryState(): void {
    const subPage = this.getScopeParam(ParamType.promoListTabEnum).toSubPage(
      this.screenModel.getCurrentTab(),
    );
    // A tab without a name for the address leaves the address alone.
    if (subPage)
      this.sendNotification(NotificationType.UPDATE_HISTORY_STATE, { page: AppPageType.PROMO, subPage });
  }

  // Joining

  protected handlePromoListJoinPromo(id: Id): void {
    const promotion = this.findPromotion(id);
    // The view may send a second tap before its spinner is drawn, so the guard is asked here as
    // well. An id that isn't in the list is dropped.
    if (!promotion || this.joins.list().includes(id)) return;
    // A code prompt takes the place of the plain question, so the player is never asked twice for
    // one join.
    if (promotion.isJoinCodeRequired) this.promoListJoinPromoConfirmWithJoinCode(id);
    else if (this.getParentScopeParam(ParamType.needConfirmForJoin)) this.promoListJoinPromoConfirm(id);
    else this.promotionConfirmMembership(id);
  }

  protected promoListJoinPromoConfirmWithJoinCode(id: Id): void {
    this.sendWidgetsScopeNotification(NotificationType.PW_SHOW_PROMPT_SCREEN, {
      title: this.getLocalizedText("pw-promo-list-join-code-confirmation"),
      mainInputLabel: this.getLocalizedText("pw-promo-list-join-code"),
      mainInputValue: this.screenModel.getJoinCodes()[id],
      confirmText: this.getLocalizedText("pw-confirm-ok"),
      cancelText: this.getLocalizedText("pw-confirm-cancel"),
      widgetScope: this.getScopeName(),
      confirm: ({ values }) => this.promotionConfirmMembership(id, readJoinCode(values.main)),
    });
  }

  protected promoListJoinPromoConfirm(id: Id): void {
    this.questions.ask(id, {
      content: this.getLocalizedText("pw-promo-list-join-confirmation"),
      confirmText: this.getLocalizedText("pw-confirm-yes"),
      cancelText: this.getLocalizedText("pw-confirm-no"),
      confirm: () => this.promotionConfirmMembership(id),
    });
  }

  protected promotionConfirmMembership(id: Id, joinCode?: string): void {
    // Stored before sending, so that the prompt can offer the code again after a refusal. A join
    // without a code clears the entry.
    this.screenModel.setJoinCodes({ ...this.screenModel.getJoinCodes(), [id]: joinCode });
    const outcome = this.changes.send({
      kind: "join",
      key: id,
      // An empty code is left out of the request, just like a missing one.
      call: () =>
        promotions.promotionsWebService
          .promotionConfirmMembership(id, joinCode ? { joinCode } : {})
          .finally(() => {
            // Runs after success and failure alike. If this list has closed meanwhile, the parent
            // scope passes the news to a list that is open now.
            if (this.isRemoved) this.sendParentScopeNotification(NotificationType.PROMO_LIST_GET_PROMOTIONS);
          }),
      read: unlessRefused,
      success: () => this.onPromotionConfirmMembership(id),
      failed: (result) => this.onJoinFailed(result),
    });
    // The hold needs the outcome, so it comes after sending. It lasts through the reload that
    // follows a lost answer, because onJoinFailed waits for that.
    this.joins.holdFor(id, outcome);
  }

  /** Without an answer the player may be a member all the same, and have paid for it: the new list shows it. */
  private async onJoinFailed(result: RequestResult): Promise<void> {
    // Here the server did answer and refused, so the outcome is certain and no reload is needed.
    if (result.success) return showPromoFailure(this, result);
    showUnconfirmed(this);
    await this.getPromotions(false, false);
  }

  /** The card shows the membership at once, before the new list is here. */
  protected onPromotionConfirmMembership(id: Id): void {
    const list = this.screenModel.getPromotions();
    if (list)
      this.setPromotions(list.map((promotion) => (promotion.id === id ? asJoined(promotion) : promotion)));
    this.requestPromotions();
  }
}

/** Other digits than Latin ones belong to a code only where its letters are of another script, too. */
function readJoinCode(typed = ""): string {
  const code = typed.trim();
  // Looks for one letter that isn't Latin. " abc٣ " has none and becomes "abc3", and so does a
  // code of digits alone get Latin ones.
  return /(?!\p{Script=Latin})\p{L}/u.test(code) ? code : toPlainDigits(code);
}

/**
 * Returns a copy and leaves the stored promotion as it was. Where there was no member state none
 * is made up, so such a card enters the active tab only with the new list.
 */
function asJoined(promotion: Promotion): Promotion {
  const member = promotion.promotionMemberState;
  return {
    ...promotion,
    membershipNeedConfirmation: false,
    promotionMemberState: member && { ...member, status: MemberStatus.ACTIVE },
  };
}
