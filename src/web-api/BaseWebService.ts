import { ApiError, errorsOf, type ServerError } from "#framework/errors";
import type { Model } from "#framework/Facade";
import { withFacade } from "#framework/FacadeAccess";
import { withScope } from "#framework/ScopeAccess";
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { getTrust } from "#services/helper/addresses";
import {
  addQuery,
  camelCaseKeysDeep,
  createFormDataFromObject,
  createQueryFromObject,
} from "#services/helper/serverValues";
import type { LocalizationLookup } from "#services/lookups";
import { isTrustedAddress } from "#services/page/addressChecks";
import { reportRequestTime } from "#services/reportTime";
import { type ReplyDocument, tidyReply } from "./replyDocument";
import { traceRequest } from "./traceRequest";

export type HttpMethod = "GET" | "POST" | "PUT" | "DELETE";

/** A record of the fields to send; those without a value stay behind. */
export type RequestData = object | null | undefined;
type SentData = Record<string, unknown>;

export type OnSuccess = (reply: ReplyDocument, requestData: SentData, request: { action: string }) => void;
export type OnFailure = (error: Error, requestData: SentData) => void;

export interface RequestOptions {
  method?: HttpMethod;
  useAuth?: boolean;
  useClientId?: boolean;
  useSkinName?: boolean;
  useLocale?: boolean;
  useCaptcha?: boolean;
  /** Off: the reply's keys reach the caller as the server wrote them. */
  camelizeKeys?: boolean;
  /** Tells the host when the server refuses the player's token, unless that has been replaced since. */
  sendUnauthorized?: boolean;
  /** Off: never sent again by itself, not even when the player's token was replaced on its way. For all money. */
  repeatable?: boolean;
  /** An answer without a body is one without errors. Otherwise it counts as lost. */
  mayBeEmpty?: boolean;
  useFormData?: boolean;
  /** The whole address, for a request without an action. */
  url?: string | null;
  /** Takes the place of the player's token. */
  auth?: string | null;
  /** Not sent, but laid over the request data that the callbacks receive. */
  payload?: object | null;
  /** Takes the place of the web API's address. */
  endpoint?: string;
  /** Further fields of the address. A GET sends its data this way, unless it has these. */
  urlData?: object | null;
  /** Sent when there is no data. */
  body?: BodyInit | null;
  headers?: Record<string, string>;
  signal?: AbortSignal;
  /** Sees the reply first, just as it came. */
  onBegin?: (reply: ReplyDocument) => void;
}

/** What requests read of the player's state. */
export interface ClientState extends Model {
  getAuth(): string;
  getPlayerId(): number;
  getWebApiUrl(): string;
  getCaptcha(): string;
  getChannel(): string;
  getLobbyOptions(): { customOptions?: Record<string, unknown> } | null;
}

/**
 * The one road to the operator's web API. The operations of a service are rows made by `withCallbacks` and
 * `withPromise`; all of them end here.
 *
 * Every document with data or errors counts as a success, whatever its HTTP status: callers look at the errors
 * themselves. With neither, it counts as lost when its status is that of a failure, but for a GET that finds nothing;
 * `reasonOf` may then tell why. Each call ends in exactly one of its callbacks, and promises the same.
 */
export class BaseWebService extends withScope(withFacade(Object)) {
  constructor(private scopeName = "") {
    super();
  }

  override getScopeName(): string {
    return this.scopeName || this.getWidgetsScopeName();
  }

  onReplace(previous: BaseWebService): void {
    this.scopeName = previous.scopeName;
  }

  send(action: string | null, data?: RequestData, options?: RequestOptions): Promise<ReplyDocument> {
    return this.sendRequest(action, data, undefined, undefined, options);
  }

  sendRequest(
    action: string | null,
    data?: RequestData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    options: RequestOptions = {},
  ): Promise<ReplyDocument> {
    const requestData = { ...data, ...options.payload };
    const reply = this.request(action, data, options);
    reply.then(
      // The callback runs free of this promise, so that its failures are its own.
      (document) => setTimeout(() => onSuccess?.(document, requestData, { action: action ?? "" })),
      (error) => onFailure?.(error, requestData),
    );
    return reply;
  }

  private async request(
    action: string | null,
    data: RequestData,
    options: RequestOptions,
  ): Promise<ReplyDocument> {
    const token = options.auth || this.getAuth();
    const playerId = this.getClientModel()?.getPlayerId();
    const address = this.createAddress(action, data, token, options);
    const request = this.createRequest(data, options);
    const reply = this.exchange(address, request, action, options);
    traceRequest(`${request.method} ${action ?? ""}`, reply).catch(console.error);
    const isOutdated = isRepeatable(await reply, options) && this.hasNewerToken(playerId, token);
    return isOutdated ? this.request(action, data, options) : reply;
  }

  // What subclasses change

  getWebApiUrl(): string {
    return this.getClientModel()?.getWebApiUrl().replace(/\/$/, "") ?? "";
  }

  getChannel(): string {
    return this.getClientModel()?.getChannel() ?? "";
  }

  /** A service that sends JSON gives {"Content-Type": "application/json"}. */
  getPostHeaders(): Record<string, string> | undefined {
    return undefined;
  }

  getHeaders(): Record<string, string> {
    return {
      "Content-type": "application/x-www-form-urlencoded; charset=UTF-8",
      Accept: "application/vnd.api+json",
    };
  }

  // What identifies the player

  getClientModel(): ClientState | undefined {
    return this.getWidgetsScopeModel<ClientState>(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  override getLocalizationModel(): LocalizationLookup | undefined {
    return this.getWidgetsScopeModel<LocalizationLookup>(ModelType.POKER_WIDGET_LOCALIZATION_MODEL);
  }

  getAuth(): string {
    return this.getClientModel()?.getAuth() ?? "";
  }

  getCaptcha(): string {
    return this.getClientModel()?.getCaptcha() ?? "";
  }

  getClientId(): string | undefined {
    return this.getParam(ParamType.clientId);
  }

  getSkinName(): string | undefined {
    return this.getParam<string>(ParamType.skin);
  }

  getLocale(): string | undefined {
    return this.getLocalizationModel()?.getLocale();
  }

  // The way out

  createUrlData(fields: object): string {
    return createQueryFromObject(fields);
  }

  createFormData(fields: object): FormData {
    return createFormDataFromObject(fields);
  }

  private createAddress(
    action: string | null,
    data: RequestData,
    token: string,
    { method = "POST", url, endpoint, urlData, ...uses }: RequestOptions,
  ): string {
    const address = action ? `${endpoint ?? this.getWebApiUrl()}/${action.replace(/^\//, "")}` : (url ?? "");
    // A form or a reply may name any address; only the operator's own servers may learn who the player is.
    const isTrusted = action || isTrustedAddress(address, getTrust());
    return addQuery(address, {
      ...(isTrusted && this.getIdentity(token, uses)),
      ...(urlData ?? (method === "GET" ? data : null)),
    });
  }

  /** The fields by which the server knows client, player and language. */
  private getIdentity(
    token: string,
    {
      useClientId = true,
      useAuth = true,
      useSkinName = true,
      useLocale = true,
      useCaptcha = true,
    }: RequestOptions,
  ) {
    return {
      clientId: useClientId ? this.getClientId() : undefined,
      auth: useAuth ? token : undefined,
      skinKey: useSkinName ? this.getSkinName() : undefined,
      locale: useLocale ? this.getLocale() : undefined,
      captcha: (useCaptcha && this.getCaptcha()) || undefined,
    };
  }

  private createRequest(
    data: RequestData,
    { method = "POST", useFormData = true, body, headers, signal }: RequestOptions,
  ): RequestInit {
    const request: RequestInit = { method, signal, referrerPolicy: "no-referrer" };
    if (!data) {
      request.body = body;
    } else if (method === "POST") {
      request.headers = this.getPostHeaders();
      request.body = this.createPostBody(data, useFormData);
    } else {
      request.headers = this.getHeaders();
      request.body = this.createUrlData(data);
    }
    if (method === "GET") delete request.body;
    if (headers) request.headers = headers;
    return request;
  }

  private createPostBody(data: object, useFormData: boolean): BodyInit {
    if (this.getPostHeaders()?.["Content-Type"] === "application/json") return JSON.stringify(data);
    return useFormData ? this.createFormData(data) : new URLSearchParams(this.createUrlData(data));
  }

  // The way back

  private async exchange(
    address: string,
    request: RequestInit,
    action: string | null,
    { camelizeKeys = true, sendUnauthorized = true, mayBeEmpty, onBegin }: RequestOptions,
  ): Promise<ReplyDocument> {
    const start = performance.now();
    const auth = this.getAuth();
    const isQuestion = request.method === "GET";
    let refusal: ReplyDocument | null = null;
    try {
      const response = await fetch(address, request);
      if (response.status >= 400) refusal = {};
      // Browsers go on from most redirects with a GET, and nobody can tell: its answer says nothing of the change.
      if (response.redirected && !isQuestion) throw new Error("Redirected");
      const text = await response.text();
      const reply: ReplyDocument = JSON.parse(text || (mayBeEmpty ? "{}" : ""));
      if (typeof reply !== "object" || !reply) throw new Error("No document");
      tidyReply(reply);
      onBegin?.(reply);
      const location = response.headers.get("Location");
      if (location) {
        throw new ApiError("Process is not finished", ApiErrorStatus.PROCESS_NOT_FINISHED, location, reply);
      }
      // Whatever stands between us and the server may fail after the server has done what it was asked.
      const { status } = response;
      // To a question, "not found" is an answer.
      const isNone = isQuestion && status === ApiErrorStatus.NOT_FOUND;
      if (status >= 400 && !isNone && !reply.data && !reply.errors) {
        if (status < 500) refusal = reply;
        throw new Error(`Status ${status}`);
      }
      // Some languages write an empty list as null. In the answer to a change, null is no data.
      if (isQuestion && reply.data === null) reply.data = [];
      this.sendTiming({ action, method: request.method, value: performance.now() - start });
      const isRefused = auth === this.getAuth() && !this.lacksToken(isQuestion);
      this.reportError(address, reply, sendUnauthorized && isRefused);
      return camelizeKeys ? camelCaseKeysDeep(reply) : reply;
    } catch (error) {
      const { name, message } = error as Error;
      if (error instanceof ApiError || name === "AbortError") throw error;
      this.log(address, message);
      throw new ApiError(this.getLocalizedText("NETWORK_ERROR"), ApiErrorStatus.NETWORK_ERROR, null, refusal);
    }
  }

  /**
   * A guest's page asks for more than guests may know, and a player whom the host has named already has a token soon:
   * neither is to log in. A guest who wants to play is.
   */
  private lacksToken(isQuestion: boolean): boolean {
    return !this.getAuth() && (isQuestion || (this.getClientModel()?.getPlayerId() ?? 0) > 0);
  }

  /** The host has given the same player another token. What one player asked is never done in another's name. */
  private hasNewerToken(playerId: number | undefined, token: string): boolean {
    const current = this.getAuth();
    return !!playerId && playerId === this.getClientModel()?.getPlayerId() && !!current && current !== token;
  }

  private reportError(address: string, reply: ReplyDocument, sendUnauthorized: boolean): void {
    const [error] = errorsOf(reply);
    if (!error) return;
    this.log(address, error.title, error.detail, error.status);
    if (sendUnauthorized && hasStatus(error, ApiErrorStatus.UNAUTHORIZED)) {
      this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_UNAUTHORIZED_ERROR);
    }
  }

  private log(address: string, ...details: unknown[]): void {
    if (!this.getWidgetsScopeParam(ParamType.logAPIErrors)) return;
    const printable = address.replace(/([?&](?:auth|captcha|\w*token)=)[^&]+/gi, "$1…");
    console.error(printable, ...details);
  }

  sendTiming({ action, method, value }: { action: string | null; method?: string; value: number }): void {
    reportRequestTime(this, `${action}:${method}`, value);
  }
}

/** The server no longer takes the player's token, and the call may go out with another one. */
function isRepeatable(
  reply: ReplyDocument,
  { repeatable = true, useAuth = true, auth }: RequestOptions,
): boolean {
  const isRefused = errorsOf(reply).some((error) => hasStatus(error, ApiErrorStatus.AUTH_TOKEN_CHANGED));
  return isRefused && repeatable && useAuth && !auth;
}

/** The server sends a status as a number or as its text. */
const hasStatus = ({ status }: ServerError, wanted: number) => status === wanted || status === String(wanted);
