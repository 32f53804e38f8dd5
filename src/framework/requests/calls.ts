import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import type { BaseModel } from "../BaseModel";
import { ApiError } from "../errors";
import type { ScopeController } from "../scope/ScopeController";
import { limitTime } from "../timing";

export type FlagModel = BaseModel & { fields: object };

/** The fields of a model that can say whether a call is under way. */
export type FlagOf<Model extends FlagModel> = {
  [Name in keyof Model["fields"]]: boolean extends Model["fields"][Name] ? Name : never;
}[keyof Model["fields"]] &
  string;

export type RequestKey = string | number;

/** How a call ended: a refusal comes with its reply, a lost call with its message and the error itself. */
export interface RequestResult<Data = unknown> {
  /** The server has answered, if only with a refusal. */
  success: boolean;
  data?: Data;
  error?: Error;
  key?: RequestKey;
  /** The player has gone on since, so this may only be told: no field, form or page on the screen belongs to it. */
  isPast?: true;
}

export type Success<Data> = RequestResult<Data> & { data: Data };

/** What was sent goes along with what has come of it. */
export type OutcomeOf<Request> = RequestResult & { sent: Request };

/** A notice in the controller's scope, or a function for a result that nobody else needs to hear. */
type Listener<Result> = string | ((result: Result) => unknown);

/** A call's kind is named by the model's field that is true meanwhile, or by a word where no view asks. */
type Kind<Flag> = { flag: Flag; kind?: never } | { kind: string; flag?: never };

export type Call<Flag extends string = string, Reply = unknown, Result = unknown> = Kind<Flag> & {
  /** Calls of one kind run side by side when their keys differ: one for each game, reward or button. */
  key?: RequestKey;
  /** An upload or a generated picture: it is given up after ten minutes instead of one. */
  isSlow?: boolean;
  call(): Promise<Reply>;
  /** Takes the result out of a reply, and stores it; undefined when the reply says no. */
  read(reply: Reply): Result | undefined;
  /** Whether a change goes on with its result by itself, also while the player has another widget before them. */
  goesOnAlone?(result: Result): boolean;
  success: Listener<Success<Result>>;
  failed: Listener<RequestResult>;
};

// biome-ignore lint/suspicious/noExplicitAny: a call's reply and result concern only its own functions
export type AnyCall = Call<string, any, any>;

export const isOfKind = (call: AnyCall, kind?: string, key?: RequestKey) =>
  (kind === undefined || kind === (call.flag ?? call.kind)) && (key === undefined || key === call.key);

export const isSame = (one: AnyCall, other: AnyCall) =>
  one.flag === other.flag && one.kind === other.kind && one.key === other.key;

// From the call to its listener

export type Answer = { reply: unknown } | { error: Error };

/** Never fails. */
export async function getAnswer({ call }: AnyCall): Promise<Answer> {
  try {
    return { reply: await call() };
  } catch (error) {
    return { error: error as Error };
  }
}

export const ANSWER_TIME = 60_000;

/** The answer, or its loss once it is overdue. */
export function inTime(controller: ScopeController, call: AnyCall, answer: Promise<Answer>): Promise<Answer> {
  return limitTime(answer, call.isSlow ? 10 * ANSWER_TIME : ANSWER_TIME).catch(() => ({
    error: new ApiError(controller.getLocalizedText("NETWORK_ERROR"), ApiErrorStatus.NETWORK_ERROR),
  }));
}

export interface Outcome {
  isGood: boolean;
  result: RequestResult;
}

export function readAnswer({ read, key }: AnyCall, answer: Answer): Outcome {
  try {
    if ("error" in answer) throw answer.error;
    const data = read(answer.reply);
    const isGood = data !== undefined;
    return { isGood, result: { success: true, data: isGood ? data : answer.reply, key } };
  } catch (error) {
    return {
      isGood: false,
      result: { success: false, data: (error as Error).message, error: error as Error, key },
    };
  }
}

/** Gives what the listener gives. */
export function tell(controller: ScopeController, call: AnyCall, { isGood, result }: Outcome): unknown {
  const listener = (isGood ? call.success : call.failed) as Listener<RequestResult>;
  if (typeof listener !== "string") return listener(result);
  return controller.sendScopeNotification(listener, result);
}
