const LONGEST_WAIT = 100;

type Message = "auth" | "playerId";

/**
 * A host tells of another player by two messages, one after the other and in any order. What is loaded between them is
 * refused, or loaded twice.
 */
export class PlayerChange {
  private awaited: Message | null = null;
  private settle = () => {};
  /** Settles when the second message has come, or doesn't come any more. */
  settled: Promise<void> = Promise.resolve();

  /** Gives when the player of now may be loaded for. */
  hear(message: Message): Promise<void> {
    if (this.awaited === message) this.finish();
    else if (!this.awaited) this.awaitOther(message);
    return this.settled;
  }

  private awaitOther(message: Message): void {
    this.awaited = message === "auth" ? "playerId" : "auth";
    this.settled = new Promise((resolve) => {
      const timer = setTimeout(() => this.finish(), LONGEST_WAIT);
      this.settle = () => {
        clearTimeout(timer);
        resolve();
      };
    });
  }

  finish(): void {
    this.awaited = null;
    this.settle();
  }
}
