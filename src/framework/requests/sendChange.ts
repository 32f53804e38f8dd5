import type { BaseModel } from "../BaseModel";
import { limitTime } from "../timing";
import type { FlagOf, GuardedRequest, GuardedRequests, RequestResult } from "./GuardedRequests";

type Answer<Data> = RequestResult<Data> & { data: Data };

/** A call that changes something which can also be read. */
export interface Change<Flag extends string, Reply, Result, Document, Found>
  extends Pick<GuardedRequest<Flag, Reply, Result>, "key" | "isUpload" | "call" | "read"> {
  flag: Flag;
  /** Reads what the server has now. */
  lookUp: { call(): Promise<Document>; read(reply: Document): Found | undefined };
  /** The call's good answer, when what was found is what the call asked for. */
  toAnswer(found: Found): Result | undefined;
  success(answer: Answer<Result>): void;
  /** The server has refused; or without `success`, nobody can say whether the change was made. */
  failed(result: RequestResult): void;
}

const LOOK_UP_TIME = 10_000;

/**
 * Makes a change that the player must be told of. Only the server knows how a call ended whose answer was lost, and
 * whether what a late answer tells still holds, so both are looked up.
 */
export function sendChange<Model extends BaseModel & { fields: object }, Reply, Result, Document, Found>(
  requests: GuardedRequests<Model>,
  change: Change<FlagOf<Model>, Reply, Result, Document, Found>,
): Promise<void> {
  const { lookUp, toAnswer, success, failed, ...request } = change;
  let isTold = false;
  const succeed = (answer: Answer<Result>) => {
    isTold = true;
    success(answer);
  };

  const findOut = (loss?: RequestResult) =>
    requests.send({
      flag: request.flag,
      key: request.key,
      whenBusy: "next",
      mustTell: true,
      call: () => limitTime(lookUp.call(), LOOK_UP_TIME),
      read: lookUp.read,
      success: ({ data: found }) => {
        if (isTold) return;
        const data = toAnswer(found);
        if (data !== undefined) succeed({ success: true, data, ...(!loss && { isPast: true }) });
        else if (loss) failed(loss);
      },
      failed: () => loss && failed(loss),
    });

  return requests.send({
    ...request,
    mustTell: true,
    success: (answer) => {
      if (isTold) return;
      if (answer.isPast) findOut();
      else succeed(answer);
    },
    failed: (result) => {
      if (isTold) return;
      if (result.success) failed(result);
      else findOut(result);
    },
  });
}
