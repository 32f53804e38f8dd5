import { pick } from "es-toolkit";
import type { BaseModel } from "#framework/BaseModel";
import type { Notice } from "#framework/notices";
import { ANSWER_TIME, type RequestResult } from "#framework/requests/calls";
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { getPlayerId } from "#framework/requests/playerChanges";
import { showFailure } from "#framework/requests/showFailure";
import * as ScopeUtil from "#framework/ScopeUtil";
import { limitTime } from "#framework/timing";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { readAttributes } from "#web-api/readAttributes";
import type { Attributes, ReplyDocument } from "#web-api/replyDocument";
import { textOfFailure } from "../form/textOfFailure";
import { findInRecord, hasEntries } from "./playerRecord";

/** What a widget that saves one thing about the player calls its parts. All notices are of its own scope. */
export interface SaveNames {
  /** The model, and its field that is true while the call is under way. */
  model: string;
  flag: string;
  operation: "changeDisplayName" | "changePassword" | "changeUserDetails";
  notices: { request: string; success: string; failed: string; complete: string; close?: string };
  /** The entries that the host hears of, even if it has closed the widget before the answer. */
  told?: string[];
  /** Text keys of what the player hears of a failure then. */
  texts?: { requestFailed: string; unconfirmed?: string };
}

export interface SaveResult<Sent = Record<string, string>> extends RequestResult<Attributes> {
  /** The player may have typed on meanwhile. */
  sent: Sent;
}

type SavingModel = BaseModel & { fields: Record<string, boolean> };

/** Counts what all these widgets have sent, those that are closed by now included. */
let changesSent = 0;
/** By operation: the newest change that the operator has taken. The host keeps its password, and none from before. */
const newest = new Map<string, number>();

/** Sends a change of the player's record to the operator, one at a time, and tells the host how it ended. */
export class SaveController extends PokerWidgetBaseController {
  private readonly changes: GuardedChanges<SavingModel>;

  constructor(
    scopeName: string,
    name: string,
    private readonly names: SaveNames,
  ) {
    super(scopeName, name);
    const { model, notices } = names;
    this.changes = new GuardedChanges(this, () => this.getScopeModel<SavingModel>(model)!);
    this.addScopeHandler(notices.request as Notice<Record<string, string>>, this.sendForm);
    this.addScopeHandler(notices.complete as Notice<object>, (data) =>
      this.tellHost(WidgetMessageType.ON_COMPLETE, data),
    );
    if (notices.close) this.addScopeHandler(notices.close, () => this.tellHost(WidgetMessageType.ON_CLOSE));
  }

  private sendForm = (sent: Record<string, string>): Promise<void> => {
    const { model, flag, notices, operation } = this.names;
    const turn = ++changesSent;
    return this.changes.send({
      flag,
      call: () => this.save(sent, turn),
      read: readAttributes,
      // Nobody can look a password up.
      ...(operation !== "changePassword" && {
        lookUp: findInRecord(this, (record) => hasEntries(record, sent)),
      }),
      success: (result) => {
        // A second tap still sends nothing, but whoever types on at once must not find the fields locked.
        this.getScopeModel<SavingModel>(model)!.setParam(flag, this.changes.isRunning(flag));
        if (!this.isReplaced(turn)) this.sendScopeNotification(notices.success, { ...result, sent });
      },
      failed: (result) =>
        (result.isPast && this.isReplaced(turn)) || this.sendScopeNotification(notices.failed, result),
    });
  };

  private isReplaced(turn: number): boolean {
    return turn < (newest.get(this.names.operation) ?? 0);
  }

  /** Nothing of a closed widget hears the answer any more, but the player must, and the host has to know the new login. */
  private async save(sent: Record<string, string>, turn: number): Promise<ReplyDocument> {
    const { operation, told } = this.names;
    const playerId = getPlayerId(this);
    const isClosed = () => this.isRemoved && getPlayerId(this) === playerId && !this.isReplaced(turn);
    const answer = this.getWidgetsScopeParam(ParamType.userWebService)[operation](sent);
    const tellFailure = (result: RequestResult) => isClosed() && this.tellFailure(result);
    // As long as an open widget waits for it.
    limitTime(answer, ANSWER_TIME).then(
      (data) => readAttributes(data) || tellFailure({ success: true, data }),
      () => tellFailure({ success: false }),
    );
    const reply = await answer;
    if (!readAttributes(reply) || this.isReplaced(turn)) return reply;
    newest.set(operation, turn);
    if (told && isClosed()) {
      const widgetType = ScopeUtil.getLeafName(this.getParentScopeName());
      this.pokerWidgetSend(WidgetMessageType.ON_COMPLETE, { widgetType, data: pick(sent, told) });
    }
    return reply;
  }

  private tellFailure(result: RequestResult): void {
    const { texts } = this.names;
    if (!texts) return;
    const textKey = textOfFailure(result, texts.requestFailed, texts.unconfirmed);
    showFailure(this, result, textKey, { withTitle: true });
  }

  /** An answer on its way is still told, unless another player comes. */
  resetData(): void {
    this.changes.reset();
  }
}
