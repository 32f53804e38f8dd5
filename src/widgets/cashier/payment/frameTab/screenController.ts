/*
 * Finds the page address of a frame tab in the lobby options and runs the screen around it. On a
 * change of tab the screen is set up if the window shows one of the tabs in the table, and reset
 * otherwise. Once the needed data is there, a tab without a usable address ends in a screen error.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { isWebAddress } from "#services/page/addressChecks";
import type { LobbyOptions } from "#web-api/lobby";
import type { NeedName } from "../../tab/needs";
import { needs } from "../../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../../tab/screenController";
import { CashierTab } from "../../vocabulary";

/** The lobby option that holds the address of each frame tab. */
const addressOptions: Record<string, string> = {
  [CashierTab.DEPOSIT_IFRAME]: "depositUrl",
  [CashierTab.CASHOUT_IFRAME]: "withdrawalUrl",
  [CashierTab.HISTORY_IFRAME]: "historyUrl",
  [CashierTab.EXCHANGE_IFRAME]: "exchangeTabUrl",
};

/**
 * Gives an empty text while there are no lobby options, and when the option is absent or is not a
 * web address. For the history frame it reads customOptions.historyUrl.
 */
export function getPageUrl(tab: string | null, lobbyOptions: LobbyOptions | null): string {
  const address = (lobbyOptions?.customOptions as Record<string, unknown> | undefined)?.[
    addressOptions[tab ?? ""] ?? ""
  ];
  return isWebAddress(address) ? address : "";
}

/** Serves all four tabs that show a page of the operator's site. */
export class PokerWidgetCashierPaymentIFrameScreenController extends PokerWidgetCashierTabScreenBaseController {
  constructor(scopeName: string) {
    super(
      scopeName,
      ControllerType.POKER_WIDGET_CASHIER_PAYMENT_I_FRAME_SCREEN_CONTROLLER,
      CashierTab.DEPOSIT_IFRAME,
    );
    // Moving from one frame tab to another runs initWidget again, with no reset between.
    this.addScopeHandler(NotificationType.PW_CASHIER_TAB_CHANGED, () =>
      this.isShown() ? this.initWidget() : this.resetWidget(),
    );
    // The reset comes first; the other way round it would run with the new request already under
    // way.
    this.addScopeHandler(NotificationType.PW_CASHIER_IFRAME_TAB_REFRESH, () => {
      this.resetWidget();
      this.prerequisites.request(needs.lobbyOptions);
    });
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_PAYMENT_I_FRAME_SCREEN_MODEL);
  }

  /**
   * The tab given to the base is only one of those served, so the table decides instead.
   */
  override isShown(): boolean {
    const { isShown, currentTab } = this.windowModel.fields;
    return isShown && (currentTab ?? "") in addressOptions;
  }

  protected getNeeds(): NeedName[] {
    return ["userDetails", "lobbyOptions"];
  }

  /**
   * The address can be judged only now: before the lobby options arrive, an empty one means
   * nothing.
   */
  protected override onDataReady(): void {
    if (!getPageUrl(this.windowModel.getCurrentTab(), this.clientModel.getLobbyOptions()))
      this.showScreenError();
  }
}
