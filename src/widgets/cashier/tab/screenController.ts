import type { RequestResult } from "#framework/requests/calls";
import { type Refusal, readFieldErrors } from "#framework/requests/readFieldErrors";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetType from "#registry/WidgetType";
import { reportLoadTime } from "#services/reportTime";
import { Prerequisites } from "#shell/waiting/Prerequisites";
import type { CashierTab } from "../vocabulary";
import { type Need, type NeedName, needs } from "./needs";
import { findTab } from "./tabs";

/**
 * The base of a tab's controller. It starts the tab when the window gets ready, so that data and views load side by
 * side, else when its view comes, and on a refresh; it empties the tab when the player leaves it. A tab says what it
 * needs; its model is a `tabModel`.
 */
export abstract class PokerWidgetCashierTabScreenBaseController extends PokerWidgetBaseController {
  /** When the tab was started; undefined while it is empty. */
  private startTime: number | undefined;
  /** The player has just come, and their wait is to be reported. */
  private isOpening = false;

  protected readonly prerequisites = new Prerequisites(this, {
    needs: () => this.getPrerequisites(),
    onArrival: () => this.checkScreenReady(),
    onFailure: () => this.checkScreenReady(true),
  });

  constructor(
    scopeName: string,
    name: string,
    private readonly pageName: CashierTab,
  ) {
    super(scopeName, name);
    this.addScopeHandler(NotificationType.PW_CASHIER_INIT, () => this.isShown() && this.initWidget());
    this.addScopeHandler(NotificationType.PW_CASHIER_RESET, () => this.resetWidget());
    // A view that hasn't come yet can't tell that it goes.
    this.addScopeHandler(
      NotificationType.PW_CASHIER_TAB_CHANGED,
      () => this.startTime !== undefined && !this.isShown() && this.resetWidget(),
    );

    const notices = findTab(pageName)?.notices;
    if (!notices) return;
    this.addScopeHandler(notices.shown, () => {
      if (!this.isShown()) return;
      this.onShow();
      if (this.startTime === undefined) this.initWidget();
      else this.reportOpening();
    });
    this.addScopeHandler(notices.refresh, () => this.initWidget());
    this.addScopeHandler(notices.unmounted, () => this.resetWidget());
  }

  protected abstract getNeeds(): NeedName[];

  private getPrerequisites(): Need[] {
    return this.getNeeds().map((name) => needs[name]);
  }

  protected get clientModel() {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  protected get currenciesModel() {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL);
  }

  protected get cashierModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL);
  }

  protected get windowModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL);
  }

  getPageName(): CashierTab {
    return this.pageName;
  }

  isShown(): boolean {
    const { isShown, currentTab } = this.windowModel.fields;
    return isShown && currentTab === this.getPageName();
  }

  /** The player has the tab's content before them: no spinner, no error and no other tab. */
  protected isInSight(): boolean {
    return this.isShown() && this.screenModel.getScreenReady() && !this.screenModel.getParam("screenError");
  }

  // Getting ready

  protected onShow(): void {
    this.isOpening = true;
  }

  initWidget(): void {
    this.resetWidget();
    this.startTime = performance.now();
    this.requestData();
  }

  resetWidget(): void {
    this.startTime = undefined;
    this.prerequisites.stop();
    this.clearModel();
  }

  /** A tab adds what the player has entered. */
  protected clearModel(): void {
    this.setScreenReady(false);
    this.screenModel.setParam("screenError", false);
  }

  /** What the player knows already stays before them while it is asked for anew. */
  protected requestData(): void {
    if (this.clientModel.getGuest()) return;
    const old = this.getPrerequisites().filter((need) => need.isThere(this) && need.isOld?.(this));
    this.prerequisites.request();
    for (const need of old) this.prerequisites.ask(need);
  }

  protected checkScreenReady(hasFailed = false): void {
    this.getWidgetsScopeController(ControllerType.POKER_WIDGET_CLIENT_CONTROLLER).updatePlayerCurrencies();
    const isReady = !hasFailed && this.prerequisites.areThere();
    if (isReady) this.onDataReady();
    if (hasFailed) this.showScreenError();
    this.setScreenReady(isReady);
  }

  /** All that the tab needs is there. Runs again whenever some of it comes anew. */
  protected onDataReady(): void {}

  protected setScreenReady(ready: boolean): void {
    if (ready === this.screenModel.getScreenReady()) return;
    this.screenModel.setScreenReady(ready);
    this.reportOpening();
  }

  private reportOpening(): void {
    if (!this.isOpening || this.startTime === undefined || !this.screenModel.getScreenReady()) return;
    this.isOpening = false;
    reportLoadTime(this, `${WidgetType.CASHIER}:${this.getPageName()}`, performance.now() - this.startTime);
  }

  // Outcomes

  protected showScreenError(): void {
    this.screenModel.setParam("screenError", true);
  }

  protected showAlert(textKey: string, toText = (text: string) => text): void {
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, {
      text: toText(this.getLocalizedText(textKey)),
    });
  }

  /**
   * Tells why an operation failed, in the operator's words. Without any, money may have moved all the same, so the
   * player is sent to the history. Gives the errors that belong beside the listed fields.
   */
  protected showFailure(
    result: RequestResult,
    shownFields: string[] = [],
    toText = (text: string) => text,
  ): Record<string, string> {
    const refusal = result.success ? (result.data as Refusal) : {};
    const shown = this.isInSight() ? shownFields : [];
    const { messages } = readFieldErrors(refusal, { shown });
    // Beside a field the short title is enough.
    const { fields } = readFieldErrors(refusal, { shown, prefer: "title" });
    for (const { text } of messages) this.showOutcome(toText(text));
    if (!messages.length && !Object.keys(fields).length)
      this.showOutcome(toText(this.getLocalizedText("pw-cashier-request-failed")));
    return fields;
  }
}
