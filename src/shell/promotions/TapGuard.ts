import { TAP_TIME } from "#framework/requests/GuardedChanges";
import { getPlayerId, whenOtherPlayerComes } from "#framework/requests/playerChanges";
import { wait } from "#framework/timing";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { Id } from "#services/helper/serverValues";

/** The promotions or rewards whose buttons take no tap, by id: what the player asked for them is under way. */
export class TapGuard {
  private readonly held = new Set<{ id: Id }>();

  constructor(
    private readonly owner: PokerWidgetBaseController,
    private readonly show: (ids: Id[]) => void,
  ) {
    whenOtherPlayerComes(owner, () => this.held.clear());
  }

  /** None for a guest. Who comes back finds them held as before. */
  list(): Id[] {
    return getPlayerId(this.owner) ? Array.from(this.held, ({ id }) => id) : [];
  }

  /** The action ends with the reload that shows its outcome. A quick finger needs a moment longer. */
  async holdFor(id: Id, action: Promise<unknown>): Promise<void> {
    const hold = { id };
    this.held.add(hold);
    this.show(this.list());
    await action;
    await wait(TAP_TIME);
    if (this.held.delete(hold) && !this.owner.isRemoved) this.show(this.list());
  }
}
