import { getPlayerId } from "#framework/requests/playerChanges";
import type { ScopeController } from "#framework/scope/ScopeController";
import * as NotificationType from "#registry/NotificationType";
import type { ConfirmRequest } from "#registry/notices";

interface Question {
  isWaiting: boolean;
  endWait(isYes: boolean): void;
}

type Asker = Pick<ScopeController, "sendWidgetsScopeNotification" | "getWidgetsScopeModel"> & {
  isRemoved?: boolean;
};

/** The action, which does nothing once the player has logged out or changed, or the widget is closed. */
export function forThisPlayer(asker: Asker, action: () => void): () => void {
  const playerId = getPlayerId(asker);
  return () => {
    if (!asker.isRemoved && getPlayerId(asker) === playerId) action();
  };
}

/** Safari opens no window straight upon an answer, but it does from a timer, up to a second after the tap. */
export function openFromTimer(asker: Asker, open: () => void): void {
  setTimeout(forThisPlayer(asker, open));
}

/** Questions to the player, one at a time about each thing: a second tap asks nothing, a second yes does nothing. */
export class Questions {
  private readonly asked = new Map<unknown, Question>();

  constructor(private readonly asker: Asker) {}

  /**
   * What the question is about tells it from others: a ticket's id, or a word. Gives whether the answer was yes, or
   * false when nobody waits for it any more; a late one still counts. Another player than the one who was asked answers
   * in vain, and so does anybody when the widget is closed.
   */
  ask(about: unknown, { confirm, cancel, ...texts }: ConfirmRequest): Promise<boolean> {
    if (this.asked.get(about)?.isWaiting) return Promise.resolve(false);
    return new Promise((endWait) => {
      const question = { isWaiting: true, endWait };
      this.asked.set(about, question);
      const answerWith = (isYes: boolean, action = () => {}) => {
        const act = forThisPlayer(this.asker, action);
        return () => {
          if (this.asked.get(about) !== question) return;
          this.asked.delete(about);
          endWait(isYes);
          act();
        };
      };
      this.asker.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_CONFIRM, {
        title: "",
        ...texts,
        confirm: answerWith(true, confirm),
        cancel: answerWith(false, cancel),
      });
    });
  }

  /** A host may never answer, so a refresh or another page lets the player ask again. */
  stopWaiting(): void {
    for (const question of this.asked.values()) {
      question.isWaiting = false;
      question.endWait(false);
    }
  }
}
