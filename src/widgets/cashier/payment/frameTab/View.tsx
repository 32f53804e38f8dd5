/*
 * Draws a cashier tab whose content is an iframe. The page's address is looked up from the
 * mirrored current tab and lobby options, then made into the full frame address by the outside
 * pages object. A refresh is only announced as a notice here; the tab's controller answers it by
 * resetting the screen and asking for the lobby options again.
 */
import type { VNode } from "preact";
import type { Mirrored } from "#framework/view/mirror";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { toPlainTab } from "../../tab/tabs";
import { PokerWidgetCashierTabBaseContainer } from "../../tab/View";
import { CashierTab } from "../../vocabulary";
import { outsidePagesOf } from "../OutsidePages";
import { PaymentFrame } from "../popups/PaymentFrame";
import { getPageUrl } from "./screenController";
import "./styles.css";

const mirrors = {
  frameScreen: mirror(ModelType.POKER_WIDGET_CASHIER_PAYMENT_I_FRAME_SCREEN_MODEL),
  cashierScreen: mirror(ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL, ["currentTab"]),
  // A new token or language makes a new address.
  client: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, [
    "lobbyOptions",
    "auth",
    "additionalExternalURLParams",
  ]),
  localization: mirrorWidgets(ModelType.POKER_WIDGET_LOCALIZATION_MODEL, ["localeKey"]),
};

/** A page of the operator's site in place of one of our tabs, signed in for the player. */
export class PokerWidgetCashierPaymentIFrameContainer extends PokerWidgetCashierTabBaseContainer<
  Mirrored<typeof mirrors>
> {
  /**
   * The page and the title follow currentTab from the window, so this value does not choose them.
   */
  protected readonly tab = CashierTab.DEPOSIT_IFRAME;

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.frameScreen;
  }

  protected override onRefresh(): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_IFRAME_TAB_REFRESH);
  }

  protected override useScrollableContent(): boolean {
    return false;
  }

  protected override getTabClassName(): string {
    return "pw-cashier-iframe-page no-iframe";
  }

  /**
   * Calls the imported function of the same name, not itself, so that the view and the controller
   * judge an address by one rule.
   */
  protected getPageUrl(): string {
    return getPageUrl(this.state.cashierScreen.currentTab, this.state.client.lobbyOptions);
  }

  protected getFullUrl(): string {
    return outsidePagesOf(this).getFrameUrl(this.getPageUrl());
  }

  protected getIFrameAllow(): string | undefined {
    return undefined;
  }

  protected renderContentChildren(): VNode {
    const { currentTab } = this.state.cashierScreen;
    // The controller shows the screen error in this same case, once its data is there; until then
    // an empty block also covers lobby options that have not come.
    if (!this.getPageUrl()) return <div className="empty-block" />;
    const title = this.getLocalizedText(`pw-cashier-tab-${toPlainTab(currentTab ?? "")}`);
    return <PaymentFrame title={title} src={this.getFullUrl()} allow={this.getIFrameAllow()} />;
  }
}
