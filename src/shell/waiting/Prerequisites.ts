import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import { hideScreenError } from "./screenError";

/** Something that a widget can't be used without. `SharedData` has what all widgets share. */
export interface Prerequisite {
  isThere(widget: PokerWidgetBaseController): boolean;
  /** Where it gives a promise, that tells of arrival and failure as the notices do. */
  ask(widget: PokerWidgetBaseController): unknown;
  arrived?: string[];
  failed?: string;
  /** Where the notices are sent; in the scope of all widgets when left out. */
  getScope?(widget: PokerWidgetBaseController): string;
}

interface Waiting {
  /** Read anew each time, so it may depend on settings and on what has come. */
  needs(): Prerequisite[];
  /** The widget's own check whether it is ready now. */
  onArrival(): void;
  /** Something failed that is still missing. */
  onFailure(): void;
}

/** Asks for all that a widget lacks side by side, and sees to it that the player never waits in vain. */
export class Prerequisites {
  private readonly watched = new Set<Prerequisite>();
  /** What counts as missing until it comes again. */
  private readonly outdated = new Set<Prerequisite>();
  /** From a request until `stop`. */
  isWaiting = false;

  constructor(
    private readonly widget: PokerWidgetBaseController,
    private readonly waiting: Waiting,
  ) {}

  /** Asks for what is missing, and for the given ones even when they are there. */
  request(...anew: Prerequisite[]): void {
    this.isWaiting = true;
    hideScreenError(this.widget);
    for (const prerequisite of anew) this.outdated.add(prerequisite);
    const needs = this.waiting.needs();
    for (const prerequisite of needs) this.watch(prerequisite);
    for (const prerequisite of needs) if (this.isMissing(prerequisite)) this.ask(prerequisite);
    this.waiting.onArrival();
  }

  areThere(): boolean {
    return !this.waiting.needs().some((prerequisite) => this.isMissing(prerequisite));
  }

  /** Until the next request, arrivals and failures are no concern of the widget's. */
  stop(): void {
    this.isWaiting = false;
    this.outdated.clear();
    hideScreenError(this.widget);
  }

  private isMissing(prerequisite: Prerequisite): boolean {
    return this.outdated.has(prerequisite) || !prerequisite.isThere(this.widget);
  }

  /** What is there serves until the answer comes, and also if none does. */
  ask(prerequisite: Prerequisite): void {
    const answer = prerequisite.ask(this.widget);
    if (!(answer instanceof Promise)) return;
    answer.then(
      () => this.onArrived(prerequisite),
      // A former call's late answer may have brought it, and only this tells.
      () => (this.isMissing(prerequisite) ? this.onFailed(prerequisite) : this.onArrived(prerequisite)),
    );
  }

  private watch(prerequisite: Prerequisite): void {
    if (this.watched.has(prerequisite)) return;
    this.watched.add(prerequisite);
    const { widget } = this;
    const { arrived = [], failed, getScope } = prerequisite;
    const scope = getScope?.(widget) ?? widget.getWidgetsScopeName();
    for (const notice of arrived)
      widget.listen(widget.inScope(notice, scope), () => this.onArrived(prerequisite));
    if (failed) widget.listen(widget.inScope(failed, scope), () => this.onFailed(prerequisite));
  }

  private concernsWidget(prerequisite: Prerequisite): boolean {
    return this.isWaiting && !this.widget.isRemoved && this.waiting.needs().includes(prerequisite);
  }

  private onArrived(prerequisite: Prerequisite): void {
    this.outdated.delete(prerequisite);
    if (this.concernsWidget(prerequisite)) this.waiting.onArrival();
  }

  /** Another widget may have asked for the same: its failure needn't blank one that has what it needs. */
  private onFailed(prerequisite: Prerequisite): void {
    if (this.concernsWidget(prerequisite) && this.isMissing(prerequisite)) this.waiting.onFailure();
  }
}
