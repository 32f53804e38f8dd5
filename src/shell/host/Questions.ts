import type { ScopeController } from "#framework/scope/ScopeController";
import * as NotificationType from "#registry/NotificationType";
import type { ConfirmRequest } from "#registry/notices";

interface Question {
  isWaiting: boolean;
}

type Asker = Pick<ScopeController, "sendWidgetsScopeNotification">;

/** Questions to the player, one at a time about each thing: a second tap asks nothing, a second yes does nothing. */
export class Questions {
  private readonly asked = new Map<string | number, Question>();

  constructor(private readonly asker: Asker) {}

  /** What the question is about tells it from others: a ticket's id, or a word. */
  ask(about: string | number, { confirm, cancel, ...texts }: ConfirmRequest): void {
    if (this.asked.get(about)?.isWaiting) return;
    const question = { isWaiting: true };
    this.asked.set(about, question);
    const answerWith = (action?: () => void) => () => {
      if (this.asked.get(about) !== question) return;
      this.asked.delete(about);
      action?.();
    };
    this.asker.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_CONFIRM, {
      title: "",
      ...texts,
      confirm: answerWith(confirm),
      cancel: answerWith(cancel),
    });
  }

  /** A host may never answer, so a refresh or another page lets the player ask again. A late answer still counts. */
  stopWaiting(): void {
    for (const question of this.asked.values()) question.isWaiting = false;
  }

  /** Late answers don't count either: what was asked about is gone. */
  forget(): void {
    this.asked.clear();
  }
}
