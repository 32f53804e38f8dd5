/*
 * Draws the root of the referral widget from two mirrored models. The campaigns decide the branch:
 * none loaded means a spinner or a failure notice, a filled list means the tabs with the current
 * page, and an empty list means a link taken from the lobby options. Clicks and retries leave as
 * notifications, and the view changes only when the mirrored state does.
 */
import type { ComponentChildren, VNode } from "preact";
import type { AnyView } from "#framework/view/components";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { ReferralContainer } from "./ReferralContainer";

const mirrors = {
  widgetReferralModel: mirror(ModelType.WIDGET_REFERRAL_MODEL, [
    "tabs",
    "currentTab",
    "referralCampaigns",
    "referralCampaignsFailed",
  ]),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, [
    "lobbyOptions",
    "lobbyOptionsRequested",
  ]),
};

/**
 * Serves as both counts of the tab row, and is well above the three tab types there are.
 */
const ALL_TABS = 99;

/** The tabs for a player who has campaigns; for any other, the way to the operator's programme. */
export class WidgetReferralContainer extends ReferralContainer<Mirrored<typeof mirrors>> {
  static override defaultProps = {
    ...ReferralContainer.defaultProps,
    t: ContainerType.WIDGET_REFERRAL_CONTAINER,
    baseClassName: "WidgetReferralRootContainer",
  };

  override models() {
    return mirrors;
  }

  /**
   * Gives an empty string when the lobby options, their custom part or the address is absent,
   * which renderContent() takes as no link.
   */
  protected getAccessLink(): string {
    return String(
      this.state.pokerWidgetClientModel.lobbyOptions?.customOptions?.referralCampaignAccessUrl || "",
    );
  }

  /**
   * Null campaigns spin until their request has failed. An empty list spins only while the lobby
   * options are requested, since just that case needs the link from them. A filled list never
   * spins.
   */
  override allowSpinner(): boolean {
    const { referralCampaigns, referralCampaignsFailed } = this.state.widgetReferralModel;
    if (!referralCampaigns) return !referralCampaignsFailed;
    return !referralCampaigns.length && this.state.pokerWidgetClientModel.lobbyOptionsRequested;
  }

  protected renderTabs(): VNode {
    const { tabs, currentTab } = this.state.widgetReferralModel;
    return this.createContainerByPrototype(ContainerType.TAB_BUTTONS_ROW, {
      className: this.part("tabs_content"),
      items: tabs.map((tab) => ({
        key: tab,
        value: tab,
        text: this.getLocalizedText(`${tab}-title`),
        selected: tab === currentTab,
      })),
      renderCount: ALL_TABS,
      minRenderCount: ALL_TABS,
      toggleButtons: true,
      // Only asks for the change; the selected tab moves once currentTab in the model does.
      onButtonClick: (tab: string) => this.sendScopeNotification(NotificationType.W_REFERRAL_CHANGE_TAB, tab),
      ...this.getComponentTheme("tabs"),
    });
  }

  protected renderPage(): ComponentChildren {
    const { currentTab } = this.state.widgetReferralModel;
    // The pages parameter maps a tab to the key of its view, so a tab without an entry draws an
    // empty body.
    const view = currentTab && this.getScopeParam<Record<string, string>>(ParamType.pages)?.[currentTab];
    if (!view) return null;
    // The page gets this view's scope name, and so works with the same model and controllers.
    const props = { scopeName: this.getScopeName(), ...this.getComponentTheme("body") };
    return this.createScopeContainerByPrototype<AnyView>(view, props);
  }

  protected renderCampaigns(): VNode {
    const { baseClassName } = this.props;
    return (
      <div className={`${baseClassName}__content`}>
        <div className={`${baseClassName}__tabs`}>{this.renderTabs()}</div>
        <div className={`${baseClassName}__body`}>{this.renderPage()}</div>
      </div>
    );
  }

  protected renderNoCampaignMessage(url: string): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    // The link is a panel and not an anchor, so the tap is passed on for others to open the
    // address.
    const open = () => this.sendWidgetsScopeNotification(NotificationType.OPEN_LINK, { url });
    return (
      <div className={`${this.props.baseClassName}__content`}>
        <div className={this.part("message_info")}>
          {this.createContainerByPrototype(ContainerType.ICON, { value: "find_player" })}
          <div className="text">
            {this.getLocalizedText("w-ref-no-campaign-message")}{" "}
            <Panel className="link" role="link" tabIndex={0} onTouchTap={open}>
              {url}
            </Panel>
            <div className="share_buttons">{this.renderShareButtons(url)}</div>
          </div>
        </div>
      </div>
    );
  }

  override renderContent(): VNode {
    const { referralCampaigns } = this.state.widgetReferralModel;
    // The order of the checks matters. Past this line, missing campaigns can only mean a failed
    // request, and an empty list means that the lobby options are no longer being requested.
    if (this.allowSpinner()) return <div className={this.part("spinner")}>{this.renderSpinner()}</div>;
    if (!referralCampaigns)
      return this.renderFailure("w-ref-campaigns-request-failed", () =>
        this.sendScopeNotification(NotificationType.W_REFERRAL_GET_CAMPAIGNS_REQUEST),
      );
    if (referralCampaigns.length) return this.renderCampaigns();
    // Without the options it is unknown whether there is a link, so this offers a retry of the
    // options and not of the campaigns.
    if (!this.state.pokerWidgetClientModel.lobbyOptions)
      return this.renderFailure("pw-screen-error-message", () =>
        this.sendWidgetsScopeNotification(NotificationType.WA_GET_LOBBY_OPTIONS_REQUEST),
      );
    const link = this.getAccessLink();
    // The options are there but name no address: an empty element, as there is nothing to retry.
    return link ? this.renderNoCampaignMessage(link) : <div />;
  }
}
