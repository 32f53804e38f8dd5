import { TAP_TIME } from "#framework/requests/GuardedRequests";
import { wait } from "#framework/timing";

/**
 * The promotions or rewards whose buttons take no tap, by id: what the player asked for them is under way, or its
 * outcome has only just been shown.
 */
export class TapGuard {
  private readonly touched = new Set<number>();
  /** An id for each reason. */
  private readonly held: number[] = [];

  constructor(
    private readonly isRunning: (id: number) => boolean,
    private readonly show: (ids: number[]) => void,
  ) {}

  list(): number[] {
    return [...this.touched].filter((id) => this.isRunning(id) || this.held.includes(id));
  }

  /** Shows what holds now, when a call has begun or ended. */
  update(id: number): void {
    this.touched.add(id);
    this.show(this.list());
  }

  /** Until the reload that shows the outcome has ended, and a moment longer. */
  async holdFor(id: number, reload?: Promise<unknown>): Promise<void> {
    this.held.push(id);
    this.update(id);
    await reload;
    await wait(TAP_TIME);
    this.held.splice(this.held.indexOf(id), 1);
    this.update(id);
  }
}
