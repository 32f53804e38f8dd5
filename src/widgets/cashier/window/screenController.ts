/*
 * Gets the cashier's window ready and runs its tabs. Once the player is logged in and the
 * permissions are there, checkScreenReady fetches the last used tab from the widget storage, the
 * row is filtered by permission, and onReady opens a tab and declares the screen ready. Later
 * changes go through setCurrentTab, whose PW_CASHIER_TAB_CHANGED leads to analytics and storage. A
 * reset forgets the stored tab but leaves the current one in the model, so that the player can
 * return to it after a new token.
 */
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { showFailure } from "#framework/requests/showFailure";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ClientStateChange } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { findTab, toPlainTab } from "../tab/tabs";

const STORAGE_KEY = "cashier-tab";
const REQUEST_FAILED = "pw-ca-request-failed";

/** Decides which tabs the player sees and which one opens, and leads the host's buttons to the current one. */
export class PokerWidgetCashierScreenController extends ScreenController {
  private readonly requests = new GuardedRequests(this, () => this.screenModel);
  /** The player stays where they are after a new token, and where the host has sent them. */
  private keepsTab = false;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_SCREEN_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_CASHIER_CHANGE_TAB, (tab) => this.setCurrentTab(tab));
    this.addScopeHandler(NotificationType.PW_CASHIER_TAB_CHANGED, this.onTabChanged);
    this.addScopeHandler(NotificationType.PW_CHANGE_PAGE, ({ page }) => {
      this.keepsTab = true;
      // Remembered as well, because setCurrentTab ignores the page while the row is still empty;
      // clearModel then uses it to choose the first tab.
      this.screenModel.setDefaultPage(page);
      this.setCurrentTab(page);
    });
    this.addScopeHandler(NotificationType.WA_OK, this.confirm);
    this.addScopeHandler(NotificationType.PW_REFRESH, this.refresh);
    this.addScopeHandler(NotificationType.WA_CLOSE, () =>
      this.sendScopeNotification(NotificationType.PW_CASHIER_SEND_CLOSE),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_GET_PLAY_MONEY_SUCCESS, () =>
      this.sendScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_GET_PLAY_MONEY_FAILED, (result) =>
      showFailure(this, result, REQUEST_FAILED),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL);
  }

  // Getting ready

  protected override getPrerequisites() {
    return [SharedData.permissions];
  }

  override initWidget(): void {
    if (!this.clientModel.getGuest()) super.initWidget();
  }

  /**
   * Another player, or a reset without a change, starts over from the stored tab. With a new token
   * for the same player, the current tab is kept if the screen was ready. If it wasn't, the flag
   * stays as it is, since the current tab may be just the provisional one of clearModel and must
   * not win over the stored one. The flag is settled before super.resetWidget() because it depends
   * on how the screen stood until now.
   */
  override resetWidget(change?: ClientStateChange): void {
    if (!change || change.playerIdChanged) this.keepsTab = false;
    else if (this.screenModel.getScreenReady()) this.keepsTab = true;
    super.resetWidget();
    this.clearModel();
  }

  protected clearModel(): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_CLEAR_MODEL);
    this.requests.reset();
    this.screenModel.update({ screenError: false, storageTabReceived: false, storageTab: null });

    const { currentTab, defaultPage } = this.screenModel.fields;
    // A tab that is already current survives the reset, and getDefaultCashierTab can find it
    // again. Only without one is a provisional tab set, from a row that isn't filtered by
    // permission yet; onReady chooses anew.
    if (currentTab) return;
    const tabs = this.getScopeParam(ParamType.cashierTabs);
    this.screenModel.update({ tabs, currentTab: findOrFirst(tabs, defaultPage) });
  }

  protected override showScreenError(): void {
    this.screenModel.setScreenError(true);
  }

  /**
   * Passes here at least twice on the way to a ready screen: first it asks for the stored tab,
   * whose arrival sets storageTabReceived and calls this method again, and then it goes on to
   * onReady. The check of screenReady keeps a later call from opening a tab anew.
   */
  protected override checkScreenReady(): void {
    const { screenReady, storageTabReceived } = this.screenModel.fields;
    if (screenReady || !this.clientModel.getAuth() || !this.prerequisites.areThere()) return;
    if (storageTabReceived) this.onReady();
    else this.getStorageTab();
  }

  /** A host that keeps nothing, or doesn't answer, only costs the player their last tab. */
  protected getStorageTab(): Promise<void> {
    // The row is filtered whatever the storage holds, as the permissions are applied here. A
    // stored value counts only if it equals a tab of that row; anything else, such as a tab whose
    // permission is gone, becomes null.
    const take = (stored: unknown) => {
      const tabs = this.getScopeParam(ParamType.cashierTabs).filter((tab) => this.filterCashierTabs(tab));
      const storageTab = tabs.find((tab) => tab === stored) ?? null;
      this.screenModel.update({ tabs, storageTab, storageTabReceived: true });
      this.checkScreenReady();
    };
    return this.requests.send({
      flag: "storageTabRequested",
      call: () => this.requestStorageTab(),
      read: (stored) => stored,
      success: ({ data }) => take(data),
      failed: () => take(null),
    });
  }

  protected requestStorageTab(): Promise<unknown> {
    return this.executeWidgetsScopeCommand(CommandType.WIDGET_STORAGE_GET_CMD, { key: STORAGE_KEY });
  }

  /**
   * The permission is that of the plain tab, so a frame's tab needs the same one. A tab that
   * findTab doesn't know has no permission and is left out.
   */
  protected filterCashierTabs(tab: string): boolean {
    const permission = findTab(toPlainTab(tab))?.permission;
    const { fields } = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_COMMON_MODEL);
    return permission !== undefined && fields[permission];
  }

  /**
   * The current tab comes first if it is to be kept and still allowed, then the stored one, then
   * the host's default page. The comparison is by plain name but the result is the row's own: with
   * "deposit-iframe" current and "deposit" in the row it gives "deposit", which setCurrentTab can
   * turn into the frame's tab again.
   */
  protected getDefaultCashierTab(): string {
    const { tabs, currentTab, storageTab } = this.screenModel.fields;
    const isCurrent = (tab: string) => toPlainTab(tab) === toPlainTab(currentTab ?? "");
    return (this.keepsTab && tabs.find(isCurrent)) || storageTab || this.getScopeParam(ParamType.defaultPage);
  }

  protected onReady(): void {
    const firstTab = findOrFirst(this.screenModel.getTabs(), this.getDefaultCashierTab());
    // There is no first tab only when the row is empty. The provisional tab is then taken back,
    // and the screen becomes ready all the same, without a page.
    if (firstTab) {
      this.screenModel.setDefaultPage(firstTab);
      this.setCurrentTab(firstTab);
    } else this.screenModel.setCurrentTab(null);
    // Goes out after the tab is settled, so whoever listens finds the final currentTab in the
    // model.
    this.sendScopeNotification(NotificationType.PW_CASHIER_INIT);
    this.setWidgetScreenReady(true);
  }

  // Tabs

  setCurrentTab(tab: string): void {
    if (!this.screenModel.getTabs().includes(tab)) return;
    const frame = findTab(tab)?.frame;
    // If the frame's setting is on, its tab takes the place of the plain one: "deposit" becomes
    // "deposit-iframe". That name is what the model holds, the notice reports and storeTab keeps.
    const currentTab = frame && this.getScopeParam<boolean>(frame.setting) ? frame.tab : tab;
    this.screenModel.setCurrentTab(currentTab);
    this.sendScopeNotification(NotificationType.PW_CASHIER_TAB_CHANGED, currentTab);
  }

  private onTabChanged = (tab: string): Promise<unknown> => {
    this.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND, {
      key: "screenview",
      screenName: this.getLocalizedText("common-cashier-screen-name", { 0: tab }),
    });
    return this.storeTab(tab);
  };

  protected storeTab(tab: string): Promise<unknown> {
    const item = { key: STORAGE_KEY, value: tab, protect: true };
    return this.executeWidgetsScopeCommand(CommandType.WIDGET_STORAGE_SET_CMD, item);
  }

  // The host's buttons

  private get tabNotices() {
    return findTab(this.screenModel.getCurrentTab())?.notices;
  }

  /**
   * The host has one button for the whole cashier, and the current tab names the notice it stands
   * for; on the transfer tab it sends the money. Without a current tab, or with one that has no ok
   * notice, nothing happens.
   */
  private confirm = (): void => {
    const notice = this.tabNotices?.ok;
    if (notice) this.sendScopeNotification(notice);
  };

  /**
   * A screen that isn't ready, for instance after an error, is started again from the beginning;
   * as resetWidget gets no change, the stored tab counts again. A ready one keeps its tab: the
   * reset goes out first, then the refresh notice of that tab.
   */
  private refresh = (): void => {
    if (!this.screenModel.getScreenReady()) {
      this.resetWidget();
      this.initWidget();
    } else if (this.tabNotices) {
      this.sendScopeNotification(NotificationType.PW_CASHIER_RESET);
      this.sendScopeNotification(this.tabNotices.refresh);
    }
  };
}

/**
 * Gives the wanted tab if the row has exactly that one, or else the first: "transfer" in a row of
 * "deposit" and "history" gives "deposit". Only an empty row gives null. It can stand below the
 * class because it is read when a method runs, after the module has loaded.
 */
const findOrFirst = (tabs: string[], wanted: string | null) =>
  tabs.find((tab) => tab === wanted) ?? tabs[0] ?? null;
