import * as NotificationType from "#registry/NotificationType";
import type { PaymentTabController } from "./models";

interface Sent {
  methodId: string;
  amountText: string;
  /** The filling of the form that it was sent from. */
  form: object;
}

/** The payment that went out last. Its outcome may come when the tab shows something else, or another player. */
export class SentPayment {
  private last: Sent | null = null;
  private readonly byData = new WeakMap<object, Sent>();
  private form = {};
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

  begin(methodId: string, amountText: string, data: object): void {
    this.last = { methodId, amountText, form: this.form };
    this.byData.set(data, this.last);
  }

  /** An answer that was given up may still come, when a further payment has gone out. */
  recall(data: object | undefined): void {
    this.last = (data && this.byData.get(data)) ?? this.last;
  }

  /** The form has been emptied, or is filled in for another payment. */
  loseForm(): void {
    this.form = {};
  }

  /** Whether the tab still shows the form that it was sent from. */
  isFormInSight(): boolean {
    return this.last?.form === this.form && this.last.methodId === this.tab.screenModel.getPaymentMethodId();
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
