import { whenOtherPlayerComes } from "#framework/requests/playerChanges";
import type { PaymentTabOwner } from "./models";

/** Outcomes that are still being dealt with, such as a question to the player. They keep further payments back. */
export class PendingOutcomes {
  /** What belongs to the present player; the next one gets a new record. */
  private player = { outcomes: 0 };

  constructor(private readonly tab: PaymentTabOwner) {
    whenOtherPlayerComes(tab, () => {
      this.player = { outcomes: 0 };
      tab.screenModel.setOutcomePending(false);
    });
  }

  /** Keeps further payments back until the work is done, whatever happens to the tab meanwhile. */
  async whilePending(work: () => unknown): Promise<void> {
    const { player } = this;
    player.outcomes++;
    this.tab.screenModel.setOutcomePending(true);
    try {
      await work();
    } finally {
      player.outcomes--;
      this.tab.screenModel.setOutcomePending(this.player.outcomes > 0);
    }
  }

  /** Makes an action that does nothing once another player has come. */
  forThisPlayer<Values extends unknown[]>(action: (...values: Values) => unknown) {
    const { player } = this;
    return (...values: Values): void => void (player === this.player && action(...values));
  }
}
