/*
 * Lists the invitations a player has sent and sends one again on request. Paging, sorting, dates
 * and the way to the server come from the base class; this one adds a status filter, a search that
 * can start by itself while the player types, and the filter's shape. The status has a model field
 * of its own, which must be set before a query is built. Resending goes through `changes`, apart
 * from the list's `loads`, and ends in a message to the player.
 */
import { debounce } from "es-toolkit";
import { errorsOf } from "#framework/errors";
import type { RequestResult } from "#framework/requests/calls";
import { getPointer, type Refusal } from "#framework/requests/readFieldErrors";
import { showFailure } from "#framework/requests/showFailure";
import * as ControllerType from "#registry/ControllerType";
import * as FilterStorageKey from "#registry/codes/FilterStorageKey";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import { textOfFailure } from "#shell/form/textOfFailure";
import { type ListQuery, toDateConditions, transactionSortNames } from "#shell/lists/query";
import * as SharedData from "#shell/waiting/SharedData";
import type { ReplyDocument } from "#web-api/replyDocument";
import { type InvitationStatus, WidgetReferralInvitedUserStatusType, WidgetReferralTabType } from "../codes";
import { isGood } from "../PageController";
import { ListController } from "./ListController";
import { type ListState, rangeOf } from "./state";

const STATUS_KEY = FilterStorageKey.W_REFERRAL_INVITED_PLAYERS_FILTER_VALUE;

/** The invitations that the player has sent. */
export class WidgetReferralInvitedPlayersController extends ListController {
  protected readonly readyFlag = "invitedScreenReady";

  /**
   * The parameter is in seconds and `debounce` takes milliseconds: 0.5 becomes 500. Each further
   * call restarts the wait, so a run of keystrokes gives one request. The delay is read once, when
   * the controller is created.
   */
  private readonly searchSoon = debounce(
    () => this.filterChanged(),
    this.getScopeParam(ParamType.debounceInputDelay) * 1000,
  );

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_REFERRAL_INVITED_PLAYERS_CONTROLLER, {
      name: "invitedPlayers",
      sortNames: transactionSortNames,
      storageKeys: {
        search: FilterStorageKey.W_REFERRAL_INVITED_PLAYERS_SEARCH_VALUE,
        startDate: FilterStorageKey.W_REFERRAL_INVITED_PLAYERS_START_DATE,
        endDate: FilterStorageKey.W_REFERRAL_INVITED_PLAYERS_END_DATE,
      },
      needs: [SharedData.userDetails],
    });
    this.addScopeHandler(NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_FILTER, this.changeStatus);
    this.addScopeHandler(NotificationType.W_RESEND_INVITE_CODE_REQUEST, this.resend);
    this.addScopeHandler(NotificationType.W_RESEND_INVITE_CODE_SUCCESS, () =>
      this.showInfo("w-ref-resend-invite-request-success"),
    );
    this.addScopeHandler(NotificationType.W_RESEND_INVITE_CODE_FAILED, this.showResendFailure);
  }

  override dropRequests(): void {
    // A search still waiting would otherwise send a new request after the others were dropped.
    this.searchSoon.cancel();
    super.dropRequests();
  }

  override dispose(): void {
    // Keeps the timer from calling into a disposed controller.
    this.searchSoon.cancel();
    super.dispose();
  }

  protected getPageName(): string {
    return WidgetReferralTabType.INVITED_PLAYERS;
  }

  private get service() {
    return this.getWidgetsScopeParam(ParamType.userWebService);
  }

  // Filters

  protected getDefaultDays(): number {
    return this.getScopeParam(ParamType.referralInvitedPlayersTimeBeforeStartDate);
  }

  protected getDefaultFilterValue(): InvitationStatus {
    const offered = this.getScopeParam(ParamType.invitedPlayersStatusValues);
    const usual = this.getScopeParam(ParamType.invitedPlayersStatusDefaultValue);
    // A stored choice comes first, then the configured default if it is among the offered values,
    // then the first one offered. With A and B offered and C as default, the result is A.
    return this.stored.read(STATUS_KEY) ?? (offered.includes(usual) ? usual : (offered[0] ?? ""));
  }

  protected override updateDefaultValues(): void {
    // The base class sends the first query right after this method, so the status has to be in the
    // model by then.
    this.model.setInvitedPlayersFilterValue(this.getDefaultFilterValue());
    super.updateDefaultValues();
  }

  private changeStatus = (status: InvitationStatus): void => {
    this.model.setInvitedPlayersFilterValue(status);
    // Only a choice made by the player is stored; the default set in `updateDefaultValues` is not.
    this.stored.write(STATUS_KEY, status);
    this.filterChanged();
  };

  protected override changeSearch(text: string): void {
    super.changeSearch(text);
    // With a delay of 0 typing alone requests nothing, and the search waits for its `sendSearch`
    // notification.
    if (this.getScopeParam(ParamType.debounceInputDelay) > 0) this.searchSoon();
  }

  // The list

  private getQueryStatuses(): InvitationStatus[] {
    const { ALL } = WidgetReferralInvitedUserStatusType;
    const chosen = this.model.getInvitedPlayersFilterValue();
    // "All" is spelled out as the offered statuses without ALL itself: ALL, A and B offered give A
    // and B. A single choice gives a list of one, and null an empty list.
    if (chosen !== ALL) return chosen === null ? [] : [chosen];
    return this.getScopeParam(ParamType.invitedPlayersStatusValues).filter((status) => status !== ALL);
  }

  protected createFilter(list: ListState) {
    // The search text arrives here already trimmed. If it is empty, `email` is that empty text and
    // no LIKE condition is made.
    return {
      status: this.getQueryStatuses(),
      email: list.searchValue && { operator: "LIKE", value: list.searchValue },
      inviteCreatedDate: toDateConditions(rangeOf(list)),
    };
  }

  protected call(query: ListQuery) {
    return this.service.getInvitedPlayers(query);
  }

  protected parse(reply: ReplyDocument) {
    return this.getParam(ParamType.usersDataParser).parseInvitationsData(reply);
  }

  // Sending an invitation again

  private resend = (invitationId: Id): Promise<void> =>
    this.changes.send({
      flag: "resendInviteCodeRequest",
      key: invitationId,
      call: () => this.service.getResendInviteCode(invitationId),
      // Nothing from the reply is stored and the list isn't loaded again.
      read: (reply) => (isGood(reply) ? reply : undefined),
      success: NotificationType.W_RESEND_INVITE_CODE_SUCCESS,
      failed: NotificationType.W_RESEND_INVITE_CODE_FAILED,
    });

  /** There are no fields here: an error that points at one is headed by what has failed. */
  private showResendFailure = (result: RequestResult): void => {
    const title = this.getLocalizedText("w-error-referral-invited-players");
    const refusal = result.data as Refusal;
    // Without `errors` this stays undefined. Otherwise an error with a pointer is copied with the
    // title added, and one without is passed on as it is.
    const errors =
      refusal.errors && errorsOf(refusal).map((error) => (getPointer(error) ? { ...error, title } : error));
    const textKey = textOfFailure(result, "w-ref-resend-invite-request-failed");
    // The altered errors go into a copy, so `result` itself, from which the text was chosen, stays
    // unchanged.
    showFailure(this, { ...result, data: { ...refusal, errors } }, textKey, { withTitle: true });
  };
}
