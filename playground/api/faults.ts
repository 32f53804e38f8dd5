import type { Problem } from "./documents";

/** What goes wrong with the next calls, so that people and tests can see how a widget takes it. */
export interface Fault {
  /** A path such as "users/me", with the method before it when that matters; "*" stands for any text. */
  call: string;
  /** How many calls it meets; one when left out. */
  times?: number;
  /** Milliseconds between the call and its answer. */
  delay?: number;
  /** Runs when the call has come; its answer waits for it. */
  beforeAnswer?: () => Promise<void>;
  /**
   * "http-error": a page of the web server; "no-answer": the line goes dead; "broken-json": half a document;
   * "broken-line": it breaks before the first byte, so that browsers send the call again.
   */
  failure?: "http-error" | "no-answer" | "broken-json" | "broken-line";
  /** Refuses the call with these errors. */
  errors?: Partial<Problem>[];
  /** Refuses it with this JSON: `{ message }`, errors as a map or as plain texts. */
  body?: object;
  /** The HTTP status that goes with `body`; 422 when left out. */
  status?: number;
  /** What people read of it while it waits. */
  note?: string;
}

/** A call whose answer is kept back, however slow the machine is on which a test does something meanwhile. */
export interface HeldCall {
  arrived: Promise<void>;
  release(): void;
}

export class Faults {
  private waiting: { pattern: RegExp; left: number; fault: Fault }[] = [];

  constructor(private readonly onChange: () => void) {}

  get list(): Fault[] {
    return this.waiting.map(({ fault }) => fault);
  }

  add(fault: Fault) {
    this.waiting.push({ pattern: callPattern(fault.call), left: fault.times ?? 1, fault });
    this.onChange();
  }

  hold(fault: Fault): HeldCall {
    const [arrival, release] = [createSign(), createSign()];
    const beforeAnswer = () => {
      arrival.give();
      return release.given;
    };
    this.add({ ...fault, beforeAnswer });
    return { arrived: arrival.given, release: release.give };
  }

  /** The oldest fault that this call meets; it counts as used. */
  take(method: string, path: string): Fault | undefined {
    const entry = this.waiting.find(({ pattern }) => pattern.test(`${method} ${path}`));
    if (entry && --entry.left <= 0) {
      this.waiting = this.waiting.filter((other) => other !== entry);
      this.onChange();
    }
    return entry?.fault;
  }

  clear() {
    this.waiting = [];
    this.onChange();
  }
}

function createSign() {
  let give!: () => void;
  const given = new Promise<void>((resolve) => (give = resolve));
  return { give, given };
}

/** "GET users/*" → a pattern over "GET users/me"; without a method it takes every method. */
export function callPattern(call: string) {
  const text = /^[A-Z]+ /.test(call) ? call : `* ${call}`;
  const escaped = text.replace(/[.+?^${}()|[\]\\]/g, "\\$&").replaceAll("*", ".*");
  return new RegExp(`^${escaped}$`);
}
