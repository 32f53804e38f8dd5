import type { OnFailure, OnSuccess } from "#web-api/BaseWebService";
import { promiseReply } from "#web-api/operations";
import type { ReplyDocument } from "#web-api/replyDocument";
import { twoFactor } from "#web-api/twoFactor";
import type { SaveBody, TfaOperations } from "./operations";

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

/** The `call` and `read` of a row for `GuardedRequests`. */
function row<Result>(
  call: (...callbacks: [OnSuccess, OnFailure]) => void,
  parse: (reply: ReplyDocument) => Result | undefined,
) {
  return {
    call: () => promiseReply(call),
    read: (reply: ReplyDocument) => (reply.errors || !reply.data ? undefined : parse(reply)),
  };
}

const service = () => twoFactor.tfaWebService;
const parser = () => twoFactor.tfaDataParser;
const readOperations = (reply: ReplyDocument): TfaOperations =>
  parser().parseTfaOperationsData<TfaOperations>(reply);

/** Without a type there is nothing to show, so such an answer is a failure. */
export const getType = () =>
  row(
    (...done) => service().getTfaType(null, ...done),
    (reply) => {
      const type = Number(parser().parseTfaTypeData(reply).type);
      return type ? { type } : undefined;
    },
  );

/** The answered type is 0 when the operator named none. */
export const setType = (askedType: number) =>
  row(
    (...done) => service().setTfaType({ type: askedType }, ...done),
    (reply) => ({ askedType, type: Number(parser().parseChangeTfaTypeData(reply).type) || 0 }),
  );

export const getOperations = () =>
  row((...done) => service().getTfaOperations(null, ...done), readOperations);

export const setOperations = (body: SaveBody) =>
  row((...done) => service().setTfaOperations(body, ...done), readOperations);

export const getAppSetup = () =>
  row(
    (...done) => service().getTfaGoogleInfo(null, ...done),
    (reply): AppSetup => parser().parseTfaGoogleInfoData<AppSetup>(reply),
  );

export const sendCode = (type: number) =>
  row(
    (...done) => service().sendTfaCode({ type }, ...done),
    (reply): SentCode => parser().parseSendCodeData<SentCode>(reply),
  );

export const checkCode = (code: string, type: number) =>
  row(
    (...done) => service().checkTfaCode({ code, type }, ...done),
    (reply): CodeCheck => ({ isValid: parser().parseCheckTfaCodeData(reply).isValid === true }),
  );

/** The body of a notice that tells of a good answer. */
export interface Answer<Data> {
  success: boolean;
  data: Data;
}
