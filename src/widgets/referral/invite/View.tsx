/*
 * Draws the page on which a player shares campaign links and invites others. The upper section
 * lists every campaign with its link, or with a button to make one; the form below appears once at
 * least one campaign has a code. Nothing is changed here: taps and typing go out as notifications,
 * and the mirrored model brings back the new fields, errors and busy flags.
 */
import { mapValues } from "es-toolkit";
import { cloneElement, type VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import type { DrawnField } from "#kit/logic/formFields";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { Id } from "#services/helper/serverValues";
import type { ReferralCampaign } from "#web-api/userRecords";
import { ReferralContainer } from "../ReferralContainer";
import "#shell/form/busyForm.css";
import "./styles.css";

const mirrors = {
  widgetReferralModel: mirror(ModelType.WIDGET_REFERRAL_MODEL, [
    "referralCampaignsRequest",
    "referralCampaigns",
    "inviteFormFields",
    "inviteFormParameters",
    "inviteFormErrors",
    "inviteFormRequested",
    "generateReferralCodeRequest",
  ]),
};

export class WidgetReferralInvitePlayersContainer extends ReferralContainer<Mirrored<typeof mirrors>> {
  static override defaultProps = {
    ...ReferralContainer.defaultProps,
    t: ContainerType.WIDGET_REFERRAL_INVITE_PLAYERS_CONTAINER,
    baseClassName: "WidgetReferralInvitePlayersContainer",
  };

  override models() {
    return mirrors;
  }

  /**
   * Null, as before the first load, is read as an empty list, so neither section is drawn then.
   */
  protected get campaigns(): ReferralCampaign[] {
    return this.state.widgetReferralModel.referralCampaigns ?? [];
  }

  /**
   * Any campaign is enough, even one without a link, because its row is where the link gets made.
   */
  protected showProgramsLinks(): boolean {
    return this.campaigns.length > 0;
  }

  /** A new player has no campaign to choose until the first link is made. */
  protected showReferralForm(): boolean {
    // Counts the choices and not the campaigns, so the form never appears with an empty campaign
    // list to choose from.
    return this.generatePromoIdSelect().length > 0;
  }

  /**
   * Fixed here, but a separate method, so a subclass can hide the button and keep the form.
   */
  protected showReferralFormInviteButton(): boolean {
    return true;
  }

  // Links

  protected onCopyLinkHandler(url: string): void {
    this.sendWidgetsScopeNotification(NotificationType.PW_COPY_TO_CLIPBOARD, url);
  }

  /** It shows an icon, and has a name of its own because its text is that of the button which makes a link. */
  protected renderCopyButton(url: string): VNode {
    const button = this.renderButton(
      "copyLink",
      "button-generation-link",
      () => this.onCopyLinkHandler(url),
      "copyLink",
    );
    // Cloning keeps the key, handler and class of the button and only adds the label.
    return cloneElement(button, { label: this.getLocalizedText("common-copy") });
  }

  protected renderGenerateButton(campaignId: Id): VNode {
    // One flag serves all rows, so renderRowButton() works out which row shows it.
    const isBusy = this.state.widgetReferralModel.generateReferralCodeRequest;
    return this.renderRowButton("generateLink", "button-generation-link", campaignId, isBusy, () =>
      this.sendScopeNotification(NotificationType.W_REFERRAL_GENERATE_INVITE_LINK, { campaignId }),
    );
  }

  /**
   * The link decides the row: with one it offers copying and sharing, without one only the button
   * that makes it.
   */
  protected renderProgramsLinksItem({ id, name, url }: ReferralCampaign): VNode {
    return (
      <li key={id} className={this.part("links_item")}>
        <div className="name">{name}</div>
        {url && <div className="url">{url}</div>}
        <div className="share_buttons">
          {url ? this.renderCopyButton(url) : this.renderGenerateButton(id)}
          {url && this.renderShareButtons(url)}
        </div>
      </li>
    );
  }

  protected renderProgramsLinks(): VNode {
    // The rows are built first because on a phone they go into a fold, while the title stays
    // outside it.
    const rows = (
      <ul className={this.part("links_list")}>
        {this.campaigns.map((campaign) => this.renderProgramsLinksItem(campaign))}
      </ul>
    );
    return (
      <section className={this.part("links")}>
        <h2 className="referral-title">{this.getLocalizedText("w-ref-links-title")}</h2>
        {this.renderFolded("programs", rows)}
      </section>
    );
  }

  // The form

  /** Only a campaign that has a code can take an invitation. */
  protected generatePromoIdSelect() {
    // Of campaign 1 with a code and campaign 2 without, the result holds one choice with the value
    // 1. Both still have a row among the links, since those do not depend on the code.
    return this.campaigns
      .filter(({ referralCode }) => referralCode)
      .map(({ id, name }) => ({ text: name, value: id }));
  }

  protected getFields(): Record<string, DrawnField> {
    const { inviteFormParameters, inviteFormErrors } = this.state.widgetReferralModel;
    // Adds to each stored field what it needs for drawing. Missing parameters give an empty
    // record, and a field without an error gets an empty text. Only the field named promoId gets
    // items.
    return mapValues(inviteFormParameters ?? {}, (field, key) => ({
      ...field,
      error: inviteFormErrors[key] ?? "",
      items: field.name === "promoId" ? this.generatePromoIdSelect() : undefined,
      // Sends the key of the record, not the field's name, so the receiver can find the entry that
      // was typed in.
      handler: (value: unknown) =>
        this.sendScopeNotification(NotificationType.W_REFERRAL_INVITE_FORM_CHANGE_VALUE, { key, value }),
    }));
  }

  protected renderReferralForm(): VNode {
    const { inviteFormFields, inviteFormRequested } = this.state.widgetReferralModel;
    // Carries no values: what was typed has already gone to the model by way of the field
    // handlers.
    const send = () => this.sendScopeNotification(NotificationType.W_REFERRAL_INVITE_FORM_SEND);
    return (
      <section
        className={classNames(this.part("form"), inviteFormRequested && "form-busy")}
        aria-busy={inviteFormRequested}
      >
        <h2 className="referral-title">{this.getLocalizedText("w-ref-form-title")}</h2>
        <div className={this.part("form_fields")}>
          {this.formHelper.createForm(inviteFormFields, this.getFields())}
        </div>
        <div className={this.part("form_buttons")}>
          {this.showReferralFormInviteButton() &&
            this.renderButton("formInviteButton", "form-invite-button-text", send, "", inviteFormRequested)}
        </div>
      </section>
    );
  }

  override render(): VNode {
    // While campaigns are being requested the page only gains a class. Links and form stay drawn,
    // so a reload does not take away what the player is reading or typing.
    const { referralCampaignsRequest } = this.state.widgetReferralModel;
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <ScrollPanel className="wrapper" useResizeSensor={this.isPhone()}>
        <div
          className={classNames(this.part("content"), referralCampaignsRequest && "referralCampaignsRequest")}
        >
          <div className={this.part("body")}>
            {this.showProgramsLinks() && this.renderProgramsLinks()}
            {this.showReferralForm() && this.renderReferralForm()}
          </div>
        </div>
      </ScrollPanel>
    );
  }
}
