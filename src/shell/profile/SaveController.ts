import type { BaseModel } from "#framework/BaseModel";
import type { Notice } from "#framework/notices";
import type { RequestResult } from "#framework/requests/GuardedRequests";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { readAttributes } from "#web-api/readAttributes";
import type { Attributes } from "#web-api/replyDocument";

/** What a widget that saves one thing about the player calls its parts. All notices are of its own scope. */
export interface SaveNames {
  /** The model, and its field that is true while the call is under way. */
  model: string;
  flag: string;
  operation: "changeDisplayName" | "changePassword" | "changeUserDetails";
  notices: { request: string; success: string; failed: string; complete: string; close?: string };
}

export interface SaveResult<Sent = Record<string, string>> extends RequestResult<Attributes> {
  /** The player may have typed on meanwhile. */
  sent: Sent;
}

/** Sends a change of the player's record to the operator, one at a time, and tells the host how it ended. */
export class SaveController extends PokerWidgetBaseController {
  private readonly requests: GuardedRequests<BaseModel & { fields: Record<string, boolean> }>;

  constructor(scopeName: string, name: string, { model, flag, operation, notices }: SaveNames) {
    super(scopeName, name);
    this.requests = new GuardedRequests(
      this,
      () => this.getScopeModel<BaseModel & { fields: Record<string, boolean> }>(model)!,
    );
    const users = () => this.getWidgetsScopeParam(ParamType.userWebService);
    this.addScopeHandler(notices.request as Notice<object>, (sent) =>
      this.requests.send({
        flag,
        // Operators renew the player's token with the password, often before they answer.
        mustTell: true,
        call: () => users()[operation](sent),
        read: readAttributes,
        success: (result) => this.sendScopeNotification(notices.success, { ...result, sent }),
        failed: notices.failed,
      }),
    );
    this.addScopeHandler(notices.complete as Notice<object>, (data) =>
      this.tellHost(WidgetMessageType.ON_COMPLETE, data),
    );
    if (notices.close) this.addScopeHandler(notices.close, () => this.tellHost(WidgetMessageType.ON_CLOSE));
  }

  /** An answer on its way is still told, unless another player comes. */
  resetData(): void {
    this.requests.reset();
  }
}
