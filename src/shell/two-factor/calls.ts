/*
 * Describes the calls of the two-factor service as rows: `call` sends the request and `read` turns
 * the reply into a result, or undefined when there is none. Building a row sends nothing; the
 * request goes out when `call` runs. The rows that store a setting also have `lookUp`, which asks
 * what is stored now and compares it with what was wanted.
 */
import { mapValues } from "es-toolkit";
import { deepEqual } from "#framework/utils";
import { isRefused } from "#web-api/readAttributes";
import { fillRecord, type ReplyDocument } from "#web-api/replyDocument";
import { twoFactor } from "#web-api/twoFactor";
import { type SaveBody, type TfaOperations, toSaveBody } from "./operations";

export interface CodeCheck {
  isValid: boolean;
}

export interface SentCode {
  /** Seconds until another one may be asked for. */
  timeToNextSend?: number;
}

/** What an authenticator app needs to learn the account. */
export interface AppSetup {
  /** The address of the QR picture. */
  url?: string;
  /** The same secret as a text. */
  accessToken?: string;
}

interface Row<Result> {
  call(): Promise<ReplyDocument>;
  read(reply: ReplyDocument): Result | undefined;
}

function row<Result>(
  call: Row<Result>["call"],
  parse: (reply: ReplyDocument) => Result | undefined,
): Row<Result> {
  // `parse` sees only replies that are not refused and carry data; the others end as undefined.
  return { call, read: (reply) => (isRefused(reply) || !reply.data ? undefined : parse(reply)) };
}

/**
 * A failed call rejects here, while a refused or empty reply gives undefined.
 */
const find = async <Result>({ call, read }: Row<Result>) => read(await call());

/**
 * Read from `twoFactor` at each call, so a row uses the service that is set when it runs.
 */
const service = () => twoFactor.tfaWebService;
const parser = () => twoFactor.tfaDataParser;
const readType = (answer: object) => fillRecord({ type: 0 }, answer);

/**
 * The answer's own operation names make the template, with false as the value to fall back on.
 */
function readOperations(reply: ReplyDocument): TfaOperations {
  const operations = parser().parseTfaOperationsData(reply);
  return fillRecord(
    mapValues(operations, () => false),
    operations,
  );
}

/** Without a type there is nothing to show, so such an answer is a failure. */
export const getType = () =>
  row(
    () => service().getTfaType(null),
    (reply) => {
      const found = readType(parser().parseTfaTypeData(reply));
      return found.type ? found : undefined;
    },
  );

/** The answered type is 0 when the operator named none. */
export const setType = (askedType: number) => ({
  ...row(
    () => service().setTfaType({ type: askedType }),
    (reply) => ({ askedType, ...readType(parser().parseChangeTfaTypeData(reply)) }),
  ),
  // Gives a result only if the stored type is the asked one: asked 2 and stored 1 gives undefined.
  async lookUp() {
    const found = await find(getType());
    return found?.type === askedType ? { askedType, type: askedType } : undefined;
  },
});

export const getOperations = () => row(() => service().getTfaOperations(null), readOperations);

export const saveOperations = (body: SaveBody) => ({
  ...row(() => service().setTfaOperations(body), readOperations),
  flag: "changeTfaOperationsRequested" as const,
  async lookUp() {
    // The stored operations are brought into the form of `body` first, so that like is compared
    // with like.
    const found = await find(getOperations());
    return found && deepEqual(toSaveBody(found), body) ? found : undefined;
  },
});

export const getAppSetup = () =>
  row(
    () => service().getTfaGoogleInfo(null),
    (reply): AppSetup => parser().parseTfaGoogleInfoData<AppSetup>(reply),
  );

export const sendCode = (type: number) =>
  row(
    () => service().sendTfaCode({ type }),
    (reply): SentCode => parser().parseSendCodeData<SentCode>(reply),
  );

export const checkCode = (code: string, type: number) =>
  row(
    () => service().checkTfaCode({ code, type }),
    (reply): CodeCheck => fillRecord({ isValid: false }, parser().parseCheckTfaCodeData(reply)),
  );
