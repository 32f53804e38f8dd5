import * as SortOrder from "#registry/codes/SortOrder";
import * as ParamType from "#registry/ParamType";
import {
  type InvitationStatus,
  WidgetReferralInvitedPlayersColumnType as Invited,
  WidgetReferralPayoutsColumnType as Payout,
  WidgetReferralInvitedUserStatusType as Status,
  WidgetReferralTabType as Tab,
} from "./codes";

export const settings = {
  [ParamType.referralTabs]: [Tab.INVITE_PLAYERS, Tab.INVITED_PLAYERS, Tab.PAYOUTS] as string[],
  [ParamType.fbSharing]: false,
  [ParamType.waSharing]: false,

  [ParamType.invitedPlayersItemsPerPage]: 10,
  [ParamType.invitedPlayersStatusDefaultValue]: Status.ALL as InvitationStatus,
  [ParamType.referralInvitedPlayersTimeBeforeStartDate]: 7, // days
  [ParamType.invitedPlayersColumns]: [
    Invited.NAME,
    Invited.EMAIL,
    Invited.NICKNAME,
    Invited.REFERRAL_REGISTERED_DATE,
    Invited.INVITE_CREATED_DATE,
    Invited.STATUS,
    Invited.ACTION,
  ] as string[],
  [ParamType.invitedPlayersUnsortedFilterSortField]: Invited.INVITE_CREATED_DATE as string,
  [ParamType.invitedPlayersUnsortedFilterSortOrder]: SortOrder.ASCENDING,

  [ParamType.payoutsItemsPerPage]: 10,
  [ParamType.payoutsColumns]: [
    Payout.ID,
    Payout.DATE,
    Payout.TYPE,
    Payout.MONEY_TYPE,
    Payout.AMOUNT,
  ] as string[],
  [ParamType.payoutsUnsortedFilterSortField]: Payout.DATE as string,
  [ParamType.payoutsUnsortedFilterSortOrder]: SortOrder.DESCENDING,
};
