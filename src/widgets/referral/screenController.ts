import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ClientStateChange } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import { MountedScreenController } from "#shell/waiting/MountedScreenController";
import * as SharedData from "#shell/waiting/SharedData";

const pageControllers = [
  ControllerType.WIDGET_REFERRAL_INVITE_PLAYERS_CONTROLLER,
  ControllerType.WIDGET_REFERRAL_INVITED_PLAYERS_CONTROLLER,
  ControllerType.WIDGET_REFERRAL_PAYOUTS_CONTROLLER,
] as const;

/** Chooses the tab. Each page loads its own data when it hears that its tab has become current. */
export class WidgetReferralController extends MountedScreenController {
  /** The pages were emptied, and the current one is to start for whoever plays now. */
  private isPageOutdated = false;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_REFERRAL_CONTROLLER);
    this.addScopeHandler(NotificationType.W_REFERRAL_CHANGE_TAB, (tab) => this.setCurrentTab(tab));
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_ON_READY, () => this.checkScreenReady());
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_REFERRAL_MODEL);
  }

  private get pages() {
    return pageControllers.map((name) => this.getScopeController(name));
  }

  protected override getPrerequisites() {
    return [SharedData.lobbyOptions];
  }

  override initWidget(change?: ClientStateChange): void {
    if (this.isPageOutdated) this.setCurrentTab(this.screenModel.getCurrentTab());
    else if (change?.authChanged) this.reloadPages();
    this.isPageOutdated = false;
    this.sendScopeNotification(NotificationType.W_REFERRAL_INIT);
    super.initWidget();
  }

  override resetWidget(change?: ClientStateChange): void {
    super.resetWidget();
    if (change?.playerIdChanged || (change && !this.clientModel.getAuth())) this.forgetPlayer();
    this.clearModel();
  }

  /** What was asked with the former token may have been refused, or answered for somebody else. */
  private reloadPages(): void {
    for (const page of this.pages) page.reload();
  }

  private forgetPlayer(): void {
    for (const page of this.pages) page.dropRequests();
    const { isShown, tabs, currentTab, defaultPage } = this.screenModel.fields;
    this.screenModel.reset({ isShown, tabs, currentTab, defaultPage });
    this.isPageOutdated = true;
  }

  protected clearModel(): void {
    this.screenModel.setScreenError(false);
    if (this.screenModel.getCurrentTab()) return;
    const defaultPage = this.getScopeParam(ParamType.defaultPage);
    const tabs = this.getScopeParam(ParamType.referralTabs);
    this.screenModel.update({ defaultPage, tabs });
    this.setCurrentTab(tabs.includes(defaultPage) ? defaultPage : tabs[0]);
  }

  protected setCurrentTab(tab?: string | null): void {
    if (!tab || !this.screenModel.getTabs().includes(tab)) return;
    this.screenModel.setCurrentTab(tab);
    this.sendScopeNotification(NotificationType.W_REFERRAL_TAB_CHANGED, tab);
  }

  /** Only who has no campaigns needs the options, so it is the view that tells. */
  protected override showScreenError(): void {
    this.screenModel.setScreenError(true);
  }
}
