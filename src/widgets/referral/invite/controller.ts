/*
 * Lets a player see the referral campaigns, have a link generated for one, and invite somebody by
 * e-mail. Notifications carry the control: the handler of a request notification starts a call,
 * `read` puts what was parsed into the shared model, and the success or failure notification named
 * with the call has its own effect. Reads go through `loads`, which a reload resets, while changes
 * go through `changes`. The form lives in the model as a record of fields; it is checked, turned
 * into data and remembered when sent, so that the answer can be compared with what the form holds
 * by then.
 */
import type { RequestResult } from "#framework/requests/calls";
import { showFailure } from "#framework/requests/showFailure";
import { deepEqual } from "#framework/utils";
import { forms } from "#kit/forms/index";
import type { DrawnField } from "#kit/logic/formFields";
import * as ControllerType from "#registry/ControllerType";
import * as FieldType from "#registry/codes/FieldType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import { textOfFailure } from "#shell/form/textOfFailure";
import type { UsersDataParser } from "#web-api/UsersDataParser";
import { WidgetReferralTabType } from "../codes";
import { isGood, PageController } from "../PageController";

/**
 * Follows the parser's return type, so a field that is renamed there shows up as a type error in
 * `updateReferralCampaigns`.
 */
type GeneratedCode = ReturnType<UsersDataParser["parseInviteInfoData"]>;

/**
 * The blank form. The keys are what `changeValue` looks up, and they may differ from a field's own
 * `name`: the key `name` holds the field "nick". The object goes into the model as it is, so edits
 * have to copy; a write in place would change what the next blank form starts with.
 */
const inviteForm: Record<string, DrawnField> = {
  name: { name: "nick", type: FieldType.STRING, required: true, themeKey: "inputs", value: "" },
  email: { name: "email", type: FieldType.EMAIL, required: true, themeKey: "inputs", value: "" },
  promoId: { name: "promoId", type: FieldType.SELECT, required: true },
};

/** The player's campaigns with their links, and the invitation by e-mail. */
export class WidgetReferralInvitePlayersController extends PageController {
  protected readonly readyFlag = "inviteFormScreenReady";
  /** The fields as they were sent. The player may have begun the next invitation since. */
  private sentForm: unknown;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_REFERRAL_INVITE_PLAYERS_CONTROLLER);
    // No tab is shown without the campaigns, whichever comes first.
    this.addScopeHandler(NotificationType.W_REFERRAL_INIT, () => {
      // An empty list is truthy and counts as loaded, so only null or undefined leads to a request
      // here.
      if (!this.model.getReferralCampaigns()) this.requestCampaigns();
    });
    this.addScopeHandler(NotificationType.W_REFERRAL_GET_CAMPAIGNS_REQUEST, this.loadCampaigns);
    this.addScopeHandler(NotificationType.W_REFERRAL_GET_CAMPAIGNS_SUCCESS, () => this.setScreenReady(true));
    this.addScopeHandler(NotificationType.W_REFERRAL_GET_CAMPAIGNS_FAILED, (result) => {
      this.model.setReferralCampaignsFailed(true);
      showFailure(this, result, "w-ref-campaigns-request-failed", { withTitle: true });
    });

    this.addScopeHandler(NotificationType.W_REFERRAL_GENERATE_INVITE_LINK, ({ campaignId }) => {
      if (campaignId)
        this.sendScopeNotification(NotificationType.W_REFERRAL_GENERATE_CODE_REQUEST, campaignId);
    });
    this.addScopeHandler(NotificationType.W_REFERRAL_GENERATE_CODE_REQUEST, this.generateCode);
    this.addScopeHandler(NotificationType.W_REFERRAL_GENERATE_CODE_FAILED, (result) =>
      showFailure(this, result, "w-ref-generate-code-request-failed", { withTitle: true }),
    );

    this.addScopeHandler(NotificationType.W_REFERRAL_INVITE_FORM_CHANGE_VALUE, this.changeValue);
    this.addScopeHandler(NotificationType.W_REFERRAL_INVITE_FORM_SEND, this.submit);
    // The parent's OK serves every tab, so it submits only while this form can be seen.
    this.addParentScopeHandler(NotificationType.WA_OK, () => this.isFormShown() && this.submit());
    this.addScopeHandler(NotificationType.W_REFERRAL_INVITE_FORM_REQUEST, this.sendInvitation);
    this.addScopeHandler(NotificationType.W_REFERRAL_INVITE_FORM_SUCCESS, ({ isPast }) => {
      // A player who sent the nick "neo" and has since typed "neo2" keeps the new text, and still
      // gets the message that the first invitation went out.
      if (!isPast && this.holdsSentForm()) this.createInviteFormFields();
      this.showInfo("w-ref-invite-request-success");
    });
    this.addScopeHandler(NotificationType.W_REFERRAL_INVITE_FORM_FAILED, this.showInviteFailure);
    // The errors are in the former language; those of the operator can't be said in another one.
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () => {
      // The check replaces all the errors at once. If the fields pass it, those that came from the
      // server vanish and the error flag is cleared.
      if (this.model.getInviteFormShowError()) this.checkInviteSendSupport();
    });
  }

  protected getPageName(): string {
    return WidgetReferralTabType.INVITE_PLAYERS;
  }

  private get service() {
    return this.getWidgetsScopeParam(ParamType.userWebService);
  }

  /**
   * Clearing comes first: for a guest `reload` puts in an empty list at once, which a later
   * clearing would turn back into null.
   */
  protected initialPage(): void {
    this.clearModel();
    this.createInviteFormFields();
    this.reload();
  }

  protected clearModel(): void {
    this.model.update({ referralCampaigns: null, inviteFormErrors: {}, inviteFormShowError: false });
  }

  /**
   * Leaves the form and its errors alone, so a reload doesn't cost the player what has been typed.
   */
  reload(): void {
    this.loads.reset();
    this.requestCampaigns();
  }

  // Campaigns and their links

  private requestCampaigns(): void {
    // A guest gets an empty list without any call to the service.
    if (this.isGuest()) this.model.setReferralCampaigns([]);
    else this.sendScopeNotification(NotificationType.W_REFERRAL_GET_CAMPAIGNS_REQUEST);
  }

  private loadCampaigns = (): Promise<void> => {
    // Takes back the mark of an earlier failure before the new attempt.
    this.model.setReferralCampaignsFailed(false);
    return this.loads.send({
      flag: "referralCampaignsRequest",
      call: () => this.service.getReferralCampaigns(null),
      read: (reply) => {
        if (!isGood(reply)) return undefined;
        const campaigns = this.getParam(ParamType.usersDataParser).parseReferralCampaignsData(reply);
        this.model.setReferralCampaigns(campaigns);
        // Sent after the model is written, so that a listener finds the new list there.
        this.sendScopeNotification(NotificationType.W_REFERRAL_CAMPAIGNS_CHANGED);
        return campaigns;
      },
      success: NotificationType.W_REFERRAL_GET_CAMPAIGNS_SUCCESS,
      failed: NotificationType.W_REFERRAL_GET_CAMPAIGNS_FAILED,
    });
  };

  private generateCode = (campaignId: Id): Promise<void> =>
    this.changes.send({
      flag: "generateReferralCodeRequest",
      key: campaignId,
      call: () => this.service.getGenerateReferralCode(campaignId),
      read: (reply) => {
        if (!isGood(reply)) return undefined;
        const code = this.getParam(ParamType.usersDataParser).parseInviteInfoData(reply);
        // The code is stored here, within `read`, which is why this class has a handler for the
        // failure but none for the success.
        this.updateReferralCampaigns(code);
        return code;
      },
      success: NotificationType.W_REFERRAL_GENERATE_CODE_SUCCESS,
      failed: NotificationType.W_REFERRAL_GENERATE_CODE_FAILED,
    });

  /**
   * Merges a generated code into its campaign. With campaigns 3 and 7 and a code for 7, a new
   * array is stored in which 3 is the same object and 7 a copy with the new name, link and code. A
   * code for 9, or one that arrives while the list is null, changes nothing and sends no
   * notification.
   */
  protected updateReferralCampaigns(code: GeneratedCode): void {
    const { campaignId, campaignName: name, url, referralCode } = code;
    const campaigns = this.model.getReferralCampaigns();
    if (!campaigns?.some(({ id }) => id === campaignId)) return;
    this.model.setReferralCampaigns(
      campaigns.map((campaign) =>
        campaign.id === campaignId ? { ...campaign, name, url, referralCode } : campaign,
      ),
    );
    this.sendScopeNotification(NotificationType.W_REFERRAL_CAMPAIGNS_CHANGED);
  }

  // The invitation

  protected createInviteFormFields(): void {
    // The list of keys sets which fields are checked and sent; the record holds their state. Both
    // are replaced together to keep them in step.
    this.model.update({ inviteFormFields: Object.keys(inviteForm), inviteFormParameters: inviteForm });
  }

  /**
   * Compares by content, as `changeValue` makes a new record at each edit: a letter typed and
   * deleted again still counts as the form that was sent.
   */
  private holdsSentForm(): boolean {
    return deepEqual(this.model.getInviteFormParameters(), this.sentForm);
  }

  /**
   * The form needs a campaign that already has a code. A list that is null, empty or without any
   * code gives false, even on this tab.
   */
  private isFormShown(): boolean {
    const { currentTab, referralCampaigns } = this.model.fields;
    return (
      currentTab === this.getPageName() &&
      Boolean(referralCampaigns?.some(({ referralCode }) => referralCode))
    );
  }

  private changeValue = ({ key, value }: { key: string; value: unknown }): void => {
    const fields = this.model.getInviteFormParameters();
    const field = fields?.[key];
    // An unknown key is ignored. The record and the field are copied, which keeps both
    // `inviteForm` and `sentForm` as they were.
    if (field) this.model.setInviteFormParameters({ ...fields, [key]: { ...field, value } as DrawnField });
  };

  private get formHelper() {
    // The helper is one object reached through the import, and another user of it may have set its
    // own text lookup. Setting it at each access makes the errors come out in this scope's texts,
    // so go through the getter rather than hold on to the helper.
    forms.createFormHelper.setSelf({ getLocalizedText: (key, args) => this.getLocalizedText(key, args) });
    return forms.createFormHelper;
  }

  /** Tells whether the form may be sent, and shows under its fields why not. */
  protected checkInviteSendSupport(): boolean {
    const { inviteFormFields, inviteFormParameters } = this.model.fields;
    if (!inviteFormParameters) return false;
    const inviteFormErrors = this.formHelper.getErrors(inviteFormFields, inviteFormParameters);
    const isValid = Object.keys(inviteFormErrors).length === 0;
    this.model.update({ inviteFormErrors, inviteFormShowError: !isValid });
    return isValid;
  }

  protected getInviteFormData(): Record<string, unknown> {
    const { inviteFormFields, inviteFormParameters } = this.model.fields;
    return this.formHelper.getFormData(inviteFormFields, inviteFormParameters ?? {});
  }

  private submit = (): void => {
    // A running request is looked at first, so a second press neither sends again nor rewrites the
    // errors.
    if (this.model.getInviteFormRequested() || !this.checkInviteSendSupport()) return;
    this.sendScopeNotification(NotificationType.W_REFERRAL_INVITE_FORM_REQUEST, this.getInviteFormData());
  };

  private sendInvitation = (formData: Record<string, unknown>): Promise<void> => {
    // Keeping the reference is enough, since later edits put a new record into the model instead
    // of changing this one.
    this.sentForm = this.model.getInviteFormParameters();
    return this.changes.send({
      flag: "inviteFormRequested",
      call: () => this.service.sendInviteForm(String(formData.promoId), formData),
      read: (reply) => (isGood(reply) ? reply : undefined),
      success: NotificationType.W_REFERRAL_INVITE_FORM_SUCCESS,
      failed: NotificationType.W_REFERRAL_INVITE_FORM_FAILED,
    });
  };

  private showInviteFailure = (result: RequestResult): void => {
    // Errors can be placed at fields only if the form is on screen and unchanged since it was
    // sent. Otherwise the list of shown fields is empty.
    const shown = this.holdsSentForm() && this.isFormShown() ? this.model.getInviteFormFields() : [];
    const textKey = textOfFailure(result, "w-ref-invite-request-failed");
    const inviteFormErrors = showFailure(this, result, textKey, { shown, withTitle: true });
    // Without returned errors, those in the model stay as they are.
    if (inviteFormErrors) this.model.update({ inviteFormErrors, inviteFormShowError: true });
  };
}
