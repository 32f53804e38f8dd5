import { pick } from "es-toolkit";
import type { BaseModel } from "#framework/BaseModel";
import type { Notice } from "#framework/notices";
import type { RequestResult } from "#framework/requests/GuardedRequests";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { sendChange } from "#framework/requests/sendChange";
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { readAttributes } from "#web-api/readAttributes";
import type { Attributes, ReplyDocument } from "#web-api/replyDocument";
import { hasEntries, playerRecord } from "./playerRecord";

/** What a widget that saves one thing about the player calls its parts. All notices are of its own scope. */
export interface SaveNames {
  /** The model, and its field that is true while the call is under way. */
  model: string;
  flag: string;
  operation: "changeDisplayName" | "changePassword" | "changeUserDetails";
  notices: { request: string; success: string; failed: string; complete: string; close?: string };
  /** The entries that the host hears of, even if it has closed the widget before the answer. */
  told?: string[];
}

export interface SaveResult<Sent = Record<string, string>> extends RequestResult<Attributes> {
  /** The player may have typed on meanwhile. */
  sent: Sent;
}

interface PasswordRequest {
  flag: string;
  call(): Promise<ReplyDocument>;
  read(reply: ReplyDocument): Attributes | undefined;
  success(result: RequestResult<Attributes>): void;
  failed(result: RequestResult): void;
}

/** Sends a change of the player's record to the operator, one at a time, and tells the host how it ended. */
export class SaveController extends PokerWidgetBaseController {
  private readonly requests: GuardedRequests<BaseModel & { fields: Record<string, boolean> }>;
  private passwordsSent = 0;
  private newestPassword = 0;

  constructor(
    scopeName: string,
    name: string,
    private readonly names: SaveNames,
  ) {
    super(scopeName, name);
    const { model, notices } = names;
    this.requests = new GuardedRequests(
      this,
      () => this.getScopeModel<BaseModel & { fields: Record<string, boolean> }>(model)!,
    );
    this.addScopeHandler(notices.request as Notice<Record<string, string>>, this.sendForm);
    this.addScopeHandler(notices.complete as Notice<object>, (data) =>
      this.tellHost(WidgetMessageType.ON_COMPLETE, data),
    );
    if (notices.close) this.addScopeHandler(notices.close, () => this.tellHost(WidgetMessageType.ON_CLOSE));
  }

  private sendForm = (sent: Record<string, string>): Promise<void> => {
    const { flag, notices, operation } = this.names;
    const request = {
      flag,
      call: () => this.save(sent),
      read: readAttributes,
      success: (result: RequestResult<Attributes>) =>
        this.sendScopeNotification(notices.success, { ...result, sent }),
      failed: (result: RequestResult) => this.sendScopeNotification(notices.failed, result),
    };
    if (operation === "changePassword") return this.sendPassword(request);
    return sendChange(this.requests, {
      ...request,
      lookUp: playerRecord(this),
      toAnswer: (record) => (hasEntries(record, sent) ? record : undefined),
    });
  };

  /**
   * Nobody can look a password up. The host keeps the newest one, so a late answer from before that counts no more.
   * Operators renew the player's token with it, often before they answer.
   */
  private sendPassword({ success, failed, ...request }: PasswordRequest): Promise<void> {
    const turn = ++this.passwordsSent;
    return this.requests.send({
      ...request,
      mustTell: true,
      success: (result) => {
        if (turn < this.newestPassword) return;
        this.newestPassword = turn;
        success(result);
      },
      failed: (result) => {
        if (turn > this.newestPassword) failed(result);
      },
    });
  }

  /** Nothing of a closed widget hears the answer any more, but the host has to know the new login. */
  private async save(sent: Record<string, string>): Promise<ReplyDocument> {
    const { operation, told } = this.names;
    const client = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
    const playerId = client.getPlayerId();
    const reply = await this.getWidgetsScopeParam(ParamType.userWebService)[operation](sent);
    if (told && this.isRemoved && client.getPlayerId() === playerId && readAttributes(reply)) {
      const widgetType = ScopeUtil.getLeafName(this.getParentScopeName());
      this.pokerWidgetSend(WidgetMessageType.ON_COMPLETE, { widgetType, data: pick(sent, told) });
    }
    return reply;
  }

  /** An answer on its way is still told, unless another player comes. */
  resetData(): void {
    this.requests.reset();
  }
}
