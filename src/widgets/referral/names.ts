/*
 * Adds the widget's names to interfaces that other modules declare, by TypeScript's declaration
 * merging. A lookup by one of these constants then has the right type without a cast, be it a
 * model, a controller, a notification's body or a parameter. There are only types here, so nothing
 * of it runs: an entry registers nothing, and a wrong one shows up in the compiler or not at all.
 */
import type { RequestResult } from "#framework/requests/calls";
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import type { InvitationStatus, WidgetReferralInvitedUserStatusType } from "./codes";
import type { WidgetReferralInvitePlayersController } from "./invite/controller";
import type { WidgetReferralInvitedPlayersController } from "./lists/invitedPlayersController";
import type { ListNoticeBodies } from "./lists/notices";
import type { WidgetReferralPayoutsController } from "./lists/payoutsController";
import type { WidgetReferralModel } from "./models";
import type { WidgetReferralController } from "./screenController";
import type { settings } from "./settings";

/**
 * The keys are constants in brackets, so they follow the registry if a name's text changes there.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_REFERRAL_MODEL]: WidgetReferralModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_REFERRAL_CONTROLLER]: WidgetReferralController;
    [ControllerType.WIDGET_REFERRAL_INVITE_PLAYERS_CONTROLLER]: WidgetReferralInvitePlayersController;
    [ControllerType.WIDGET_REFERRAL_INVITED_PLAYERS_CONTROLLER]: WidgetReferralInvitedPlayersController;
    [ControllerType.WIDGET_REFERRAL_PAYOUTS_CONTROLLER]: WidgetReferralPayoutsController;
  }
}

declare module "#registry/notices" {
  // The bodies common to both lists come from `ListNoticeBodies`; those below belong to one tab or
  // to the widget as a whole.
  interface NoticeBodies extends ListNoticeBodies {
    [NotificationType.W_REFERRAL_CHANGE_TAB]: string;
    [NotificationType.W_REFERRAL_TAB_CHANGED]: string;
    [NotificationType.W_REFERRAL_GET_CAMPAIGNS_FAILED]: RequestResult;
    [NotificationType.W_REFERRAL_GENERATE_INVITE_LINK]: { campaignId?: Id };
    [NotificationType.W_REFERRAL_GENERATE_CODE_REQUEST]: Id;
    [NotificationType.W_REFERRAL_GENERATE_CODE_FAILED]: RequestResult;
    [NotificationType.W_REFERRAL_INVITE_FORM_SUCCESS]: RequestResult;
    /**
     * The value is unknown because the fields differ: a name is a string, a promo id may be a
     * number.
     */
    [NotificationType.W_REFERRAL_INVITE_FORM_CHANGE_VALUE]: { key: string; value: unknown };
    [NotificationType.W_REFERRAL_INVITE_FORM_REQUEST]: Record<string, unknown>;
    [NotificationType.W_REFERRAL_INVITE_FORM_FAILED]: RequestResult;
    /**
     * Stands apart from the list bodies because the payouts have no filter by status.
     */
    [NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_FILTER]: InvitationStatus;
    [NotificationType.W_RESEND_INVITE_CODE_REQUEST]: Id;
    [NotificationType.W_RESEND_INVITE_CODE_FAILED]: RequestResult;
  }
}

declare module "#framework/ParamsManager" {
  // The widget's settings are parameters too, under their own keys and read-only.
  interface ParamValues extends Readonly<typeof settings> {
    [ParamType.invitedPlayersStatusValues]: InvitationStatus[];
    /**
     * The type of the enum object itself, not of one status: the view calls its `toString` to get
     * a status's key.
     */
    [ParamType.invitedUserStatusEnum]: typeof WidgetReferralInvitedUserStatusType;
    /** Seconds. */
    [ParamType.debounceInputDelay]: number;
  }
}
