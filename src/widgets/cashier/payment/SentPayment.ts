import * as NotificationType from "#registry/NotificationType";
import type { PaymentTabController } from "./models";

/** The payment that went out last. Its outcome may come when the tab shows something else, or another player. */
export class SentPayment {
  private last: { methodId: string; amountText: string; isFormGone: boolean } | null = null;
  /** What belongs to the present player; the next one gets a new record. */
  private player = { pendingOutcomes: 0 };

  constructor(private readonly tab: PaymentTabController) {
    tab.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, () => {
      this.player = { pendingOutcomes: 0 };
      this.last = null;
      tab.screenModel.setOutcomePending(false);
    });
  }

  get amountText(): string {
    return this.last?.amountText ?? "";
  }

  begin(methodId: string, amountText: string): void {
    this.last = { methodId, amountText, isFormGone: false };
  }

  /** The form that it was sent from has been emptied. */
  loseForm(): void {
    if (this.last) this.last.isFormGone = true;
  }

  /** Whether the tab still shows the form that it was sent from. */
  isFormInSight(): boolean {
    return (
      this.last?.isFormGone === false && this.last.methodId === this.tab.screenModel.getPaymentMethodId()
    );
  }

  /** Keeps further payments back until the work is done, whatever happens to the tab meanwhile. */
  async whilePending(work: () => unknown): Promise<void> {
    const { player } = this;
    player.pendingOutcomes++;
    this.tab.screenModel.setOutcomePending(true);
    try {
      await work();
    } finally {
      player.pendingOutcomes--;
      this.tab.screenModel.setOutcomePending(this.player.pendingOutcomes > 0);
    }
  }

  /** Makes an action that does nothing once another player has come. */
  forThisPlayer<Values extends unknown[]>(action: (...values: Values) => unknown) {
    const { player } = this;
    return (...values: Values): void => void (player === this.player && action(...values));
  }
}
