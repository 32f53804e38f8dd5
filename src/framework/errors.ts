import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";

/** A failure that the system itself raises and shows; it is never reported as an internal error. */
export class CustomError extends Error {
  constructor(message: string) {
    super(message);
    this.name = new.target.name;
  }
}

export type ApiStatus = string | number;

/** The failure of a web call. */
export class ApiError extends CustomError {
  constructor(
    message: string,
    readonly status: ApiStatus = ApiErrorStatus.UNKNOWN,
    /** What the failure points at: the server's record of the offending field, or an address to ask again. */
    readonly source: unknown = null,
    /** What the server has answered all the same; null where it wasn't reached. */
    readonly payload: unknown = null,
  ) {
    super(message);
  }
}

/** Why a server refused a call that counts as lost, since it sent only a status and a text. */
export function reasonOf(error: unknown): string | undefined {
  const { message, description } = ((error as ApiError | undefined)?.payload ?? {}) as Record<
    string,
    unknown
  >;
  const reason = message || description;
  return reason ? String(reason) : undefined;
}

/** An element of a reply's `errors`. */
export interface ServerError {
  title?: string | null;
  detail?: string | null;
  message?: string | null;
  status?: ApiStatus | null;
  source?: unknown;
}

export function createApiError(
  { title, detail, status, source }: ServerError,
  { useDetailMessage = false }: { useDetailMessage?: boolean } = {},
): ApiError {
  const message = useDetailMessage ? detail || title : title || detail;
  return new ApiError(message || "", status ?? undefined, source ?? undefined);
}

/** The errors of a reply as a list of records, also when it sent a map of them, plain texts or gaps. */
export function errorsOf({ errors }: { errors?: unknown }): ServerError[] {
  if (!errors) return [];
  const sent: unknown[] = typeof errors === "object" ? Object.values(errors).flat() : [errors];
  return sent.flatMap((error) => {
    if (!error) return [];
    return typeof error === "object" ? error : { detail: String(error) };
  });
}
