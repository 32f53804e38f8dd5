import { modelWith } from "#framework/modelWith";
import type { DrawnField } from "#kit/logic/formFields";
import * as ModelType from "#registry/ModelType";
import type { Invitation, Payout, ReferralCampaign } from "#web-api/userRecords";
import type { InvitationStatus } from "./codes";
import { firstListState, toListFields } from "./lists/state";

/** The state of all three tabs. What the player types comes back at once, so it doesn't wait to tell its changes. */
export class WidgetReferralModel extends modelWith(
  ModelType.WIDGET_REFERRAL_MODEL,
  {
    isShown: false,
    screenReady: false,
    screenError: false,
    currentTab: null as string | null,
    defaultPage: null as string | null,
    tabs: [] as string[],

    referralCampaigns: null as ReferralCampaign[] | null,
    referralCampaignsRequest: false,
    referralCampaignsFailed: false,
    generateReferralCodeRequest: false,
    inviteFormFields: [] as string[],
    inviteFormParameters: null as Record<string, DrawnField> | null,
    inviteFormRequested: false,
    inviteFormShowError: false,
    inviteFormErrors: {} as Record<string, string>,
    inviteFormScreenReady: false,

    invitedPlayers: [] as Invitation[],
    ...toListFields("invitedPlayers", firstListState),
    invitedPlayersFilterValue: null as InvitationStatus | null,
    resendInviteCodeRequest: false,
    invitedScreenReady: false,

    payouts: [] as Payout[],
    ...toListFields("payouts", firstListState),
    payoutsScreenReady: false,
  },
  { async: false },
) {}
