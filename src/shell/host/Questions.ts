import { getPlayerId } from "#framework/requests/playerChanges";
import type { ScopeController } from "#framework/scope/ScopeController";
import * as NotificationType from "#registry/NotificationType";
import type { ConfirmRequest } from "#registry/notices";

interface Question {
  isWaiting: boolean;
  endWait(): void;
}

type Asker = Pick<ScopeController, "sendWidgetsScopeNotification" | "getWidgetsScopeModel"> & {
  isRemoved?: boolean;
};

/** Questions to the player, one at a time about each thing: a second tap asks nothing, a second yes does nothing. */
export class Questions {
  private readonly asked = new Map<unknown, Question>();

  constructor(private readonly asker: Asker) {}

  /**
   * What the question is about tells it from others: a ticket's id, or a word. Ends with the answer, or when nobody
   * waits for that any more; a late one still counts. Another player than the one who was asked answers in vain, and
   * so does anybody when the widget is closed.
   */
  ask(about: unknown, { confirm, cancel, ...texts }: ConfirmRequest): Promise<void> {
    if (this.asked.get(about)?.isWaiting) return Promise.resolve();
    const playerId = getPlayerId(this.asker);
    return new Promise((endWait) => {
      const question = { isWaiting: true, endWait };
      this.asked.set(about, question);
      const answerWith = (action?: () => void) => () => {
        if (this.asked.get(about) !== question) return;
        this.asked.delete(about);
        endWait();
        if (!this.asker.isRemoved && getPlayerId(this.asker) === playerId) action?.();
      };
      this.asker.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_CONFIRM, {
        title: "",
        ...texts,
        confirm: answerWith(confirm),
        cancel: answerWith(cancel),
      });
    });
  }

  /** A host may never answer, so a refresh or another page lets the player ask again. */
  stopWaiting(): void {
    for (const question of this.asked.values()) {
      question.isWaiting = false;
      question.endWait();
    }
  }
}
