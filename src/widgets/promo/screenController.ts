/*
 * Loads one promotion into the screen model and tells the scope about it. A PROMO_GET_PROMOTION
 * notification or a change of locale leads to reload(), which takes the id from the root model and
 * runs a command that calls back getPromotion(). A good reply passes through the parser to
 * setPromotion(); a failed one goes to the rewards controller or, with nothing loaded yet, to the
 * error screen.
 */
import type { RequestResult } from "#framework/requests/calls";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import { withActiveReward } from "#shell/promotions/requests";
import { MountedScreenController } from "#shell/waiting/MountedScreenController";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import * as SharedData from "#shell/waiting/SharedData";
import type { Promotion } from "#web-api/promotionRecords";
import { promotions } from "#web-api/promotions";
import type { WidgetPromoRootModel } from "./models";

/** Loads the promotion that the host has named. */
export class WidgetPromoScreenController extends MountedScreenController {
  private readonly requests = new GuardedRequests(this, () => this.screenModel);
  private latestLoad?: Promise<void>;

  /**
   * Asks by notification and not by reload(), so that the busy check in the constructor's handler
   * applies.
   */
  private readonly promotion: Prerequisite = {
    isThere: () => this.screenModel.getPromotion() !== null,
    ask: () => this.sendScopeNotification(NotificationType.PROMO_GET_PROMOTION),
  };

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_PROMO_SCREEN_CONTROLLER);
    this.addScopeHandler(NotificationType.PROMO_CHANGE_TAB, (tab) => this.screenModel.setCurrentTab(tab));
    // A request already under way answers this one too, so no second load starts.
    this.addScopeHandler(
      NotificationType.PROMO_GET_PROMOTION,
      () => this.screenModel.getPromotionRequested() || this.reload(),
    );
    // Calls reload() directly, past the busy check above, so a load under way in the old locale is
    // replaced.
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () => {
      if (this.hasBegun()) this.reload();
    });
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_PROMO_SCREEN_MODEL);
  }

  private get rewardsController() {
    return this.getScopeController(ControllerType.WIDGET_PROMO_REWARDS_SCREEN_CONTROLLER);
  }

  // Getting ready

  protected override getPrerequisites() {
    // A guest waits for three things, any other player for user details as well.
    const ofPlayer = this.clientModel.getGuest() ? [] : [SharedData.userDetails];
    return [this.promotion, SharedData.currencies, SharedData.lobbyOptions, ...ofPlayer];
  }

  override resetWidget(): void {
    const tabs = this.getParentScopeParam(ParamType.promoTabs);
    this.requests.reset();
    super.resetWidget();
    // Whether the widget is shown outlives the reset; the tab falls back to the first, or to null
    // when there are no tabs.
    this.screenModel.reset({ isShown: this.screenModel.getIsShown(), tabs, currentTab: tabs[0] ?? null });
    this.rewardsController.resetRewards();
  }

  // The promotion

  reload(): Promise<void> {
    const promoId = this.getScopeModel<WidgetPromoRootModel>(ModelType.WIDGET_ROOT_MODEL)?.getPromoId();
    return this.executeScopeCommand(CommandType.WIDGET_PROMO_UPDATE_PROMOTION_CMD, { promoId });
  }

  /** Takes the place of a load under way, whose reply would be out of date. Ends when the newest load does. */
  async getPromotion(promoId: Id, query: object): Promise<void> {
    const { promotionsWebService: service, promotionsDataParser: parser } = promotions;
    this.latestLoad = this.requests.send({
      flag: "promotionRequested",
      whenBusy: "replace",
      call: async () => parser.parsePromotionData(await service.getPromotion(promoId, query)),
      // A parsed result is a list of which only the first entry counts; one with errors gives
      // undefined.
      read: (result) => ("errors" in result ? undefined : result[0]),
      success: ({ data }) => this.setPromotion(data),
      failed: (result) => this.onPromotionFailed(result),
    });
    // If load 2 replaces load 1, the caller of load 1 wakes, finds that latestLoad has changed and
    // waits for load 2 as well.
    let awaited: Promise<void> | undefined;
    while (awaited !== this.latestLoad) {
      awaited = this.latestLoad;
      await awaited;
    }
  }

  protected setPromotion(loaded: Promotion): void {
    const promotion = withActiveReward(loaded);
    // The model comes first: the readiness check below reads the promotion from it.
    this.screenModel.setPromotion(promotion);
    this.sendScopeNotification(NotificationType.PROMO_GET_PROMOTION_CHANGED, promotion);
    this.checkScreenReady();
  }

  private onPromotionFailed(result: RequestResult): void {
    // The pull ends on either path; a promotion already loaded stays in place of an error screen.
    this.rewardsController.endPull();
    if (this.screenModel.getPromotion()) this.rewardsController.tellFailedReload(result);
    else this.showScreenError();
  }
}
