import type {
  BaseWebService,
  HttpMethod,
  OnFailure,
  OnSuccess,
  RequestData,
  RequestOptions,
} from "./BaseWebService";
import type { ReplyDocument } from "./replyDocument";

/** Method and path; what stands in angle brackets is filled from the first arguments of the call, in order. */
type Route = `${HttpMethod} ${string}`;

type Segments<R extends string> = R extends `${string}<${string}>${infer Rest}`
  ? [segment: string | number, ...Segments<Rest>]
  : [];

interface OperationOptions extends RequestOptions {
  /** Sends only these fields of the caller's data. */
  fields?: string[];
}

/** An operation that takes its data and then, for those who don't wait for its promise, two callbacks. */
export function withCallbacks<R extends Route>(route: R, operationOptions: OperationOptions = {}) {
  return function (
    this: BaseWebService,
    ...args: [...Segments<R>, data?: RequestData, onSuccess?: OnSuccess, onFailure?: OnFailure]
  ): Promise<ReplyDocument> {
    const { action, options, rest } = resolve(route, operationOptions, args);
    const [data, onSuccess, onFailure] = rest as [RequestData?, OnSuccess?, OnFailure?];
    return this.sendRequest(action, choose(data, operationOptions.fields), onSuccess, onFailure, options);
  };
}

/** The same for an operation that sends nothing but its path. */
export function withCallbacksOnly<R extends Route>(route: R, operationOptions: OperationOptions = {}) {
  return function (
    this: BaseWebService,
    ...args: [...Segments<R>, onSuccess?: OnSuccess, onFailure?: OnFailure]
  ): Promise<ReplyDocument> {
    const { action, options, rest } = resolve(route, operationOptions, args);
    const [onSuccess, onFailure] = rest as [OnSuccess?, OnFailure?];
    return this.sendRequest(action, null, onSuccess, onFailure, options);
  };
}

/** An operation without callbacks. The caller's options are laid over the operation's own. */
export function withPromise<R extends Route>(route: R, operationOptions: OperationOptions = {}) {
  return function (
    this: BaseWebService,
    ...args: [...Segments<R>, data?: RequestData, options?: RequestOptions]
  ): Promise<ReplyDocument> {
    const { action, options, rest } = resolve(route, operationOptions, args);
    const [data, callerOptions] = rest as [RequestData?, RequestOptions?];
    return this.send(action, choose(data, operationOptions.fields), { ...options, ...callerOptions });
  };
}

function resolve(route: Route, { fields: _, ...ownOptions }: OperationOptions, args: unknown[]) {
  const rest = [...args];
  const [method, path] = route.split(" ") as [HttpMethod, string];
  const action = path.replace(/<\w+>/g, () => encodeURIComponent(String(rest.shift())));
  return { action, rest, options: { ...ownOptions, method } };
}

function choose(data: RequestData, fields?: string[]): RequestData {
  if (!data || !fields) return data;
  const chosen = Object.entries(data).filter(([field, value]) => fields.includes(field) && value !== null);
  return chosen.length ? Object.fromEntries(chosen) : null;
}
