/*
 * Turns questions and answers that travel as messages into promises. A call of get leaves a waiter
 * under its key and asks the host; whoever receives the reply has to pass it to answer, which
 * settles all waiters of that key. A write is sent without waiting for anything.
 */
import type { Timer } from "#framework/timing";
import * as WidgetMessageType from "#registry/WidgetMessageType";

/**
 * In milliseconds, counted for each question separately.
 */
const TIME_LIMIT = 1000;

interface Waiter {
  resolve(value: string | null): void;
  timer: Timer;
}

/** The host's storage of texts. The host answers each question with a message of its own. */
export class HostStorage {
  private readonly waiters = new Map<string, Waiter[]>();

  constructor(private readonly send: (type: string, body: object) => void) {}

  set(key: string, value: string, protect: boolean): void {
    this.send(WidgetMessageType.STORAGE_SET, { data: { key, value, protect } });
  }

  get(key: string): Promise<string | null> {
    return new Promise((resolve, reject) => {
      // Takes out only its own waiter; others for the same key keep their time.
      const giveUp = () => {
        this.waiters.set(
          key,
          this.getWaiters(key).filter((other) => other !== waiter),
        );
        reject(new Error("Failed to get data from storage"));
      };
      const waiter: Waiter = { resolve, timer: setTimeout(giveUp, TIME_LIMIT) };
      this.waiters.set(key, [...this.getWaiters(key), waiter]);
      // Sent last, so that even an immediate answer finds the waiter in place.
      this.send(WidgetMessageType.STORAGE_GET, { data: { key } });
    });
  }

  /** One answer is for all who ask for the key. */
  answer(key: string, value: string | null): void {
    const waiters = this.getWaiters(key);
    this.waiters.delete(key);
    for (const { resolve, timer } of waiters) {
      clearTimeout(timer);
      resolve(value);
    }
  }

  private getWaiters(key: string): Waiter[] {
    return this.waiters.get(key) ?? [];
  }
}
