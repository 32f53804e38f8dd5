import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ClientStateChange } from "#registry/notices";
import { type Prerequisite, Prerequisites } from "./Prerequisites";
import * as SharedData from "./SharedData";
import { showScreenError } from "./screenError";

/**
 * The base of the controller that fills a widget's screen. Whenever the widget is shown, and whenever the player
 * changes, it is emptied by `resetWidget` and filled by `initWidget`. Its screen model has `isShown` and `screenReady`.
 */
export abstract class ScreenController extends PokerWidgetBaseController {
  protected readonly prerequisites = new Prerequisites(this, {
    needs: () => this.getPrerequisites(),
    onArrival: () => this.checkScreenReady(),
    onFailure: () => this.showScreenError(),
  });

  constructor(scopeName: string, name: string) {
    super(scopeName, name);
    this.addScopeHandler(NotificationType.PW_ON_SHOW, () => this.onShow());
    this.addScopeHandler(NotificationType.PW_ON_HIDE, () => this.onHide());
  }

  protected get clientModel() {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  /** What the widget waits for. */
  protected getPrerequisites(): Prerequisite[] {
    return [];
  }

  protected onShow(): void {
    this.screenModel.setParam("isShown", true);
    this.resetWidget();
    this.initWidget();
  }

  protected onHide(): void {
    this.screenModel.setParam("isShown", false);
    this.prerequisites.stop();
  }

  /** It has begun to fill itself since it was emptied. */
  hasBegun(): boolean {
    return this.prerequisites.isWaiting;
  }

  initWidget(_change?: ClientStateChange): void {
    this.prerequisites.request();
  }

  /** Details that are there serve at once; fresh ones are asked for all the same. */
  protected requestWithFreshDetails(): void {
    if (this.clientModel.getUserDetails()) SharedData.userDetails.ask(this);
    this.prerequisites.request();
  }

  resetWidget(_change?: ClientStateChange): void {
    this.prerequisites.stop();
    this.setWidgetScreenReady(false);
  }

  /** Runs when something that the widget waits for has failed. */
  protected showScreenError(): void {
    showScreenError(this, () => this.prerequisites.request());
  }

  /** Runs at each arrival of something that the widget waits for. */
  protected checkScreenReady(): void {
    if (this.prerequisites.areThere()) this.setWidgetScreenReady(true);
  }
}
