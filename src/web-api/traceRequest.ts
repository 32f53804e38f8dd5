import { Facade } from "#framework/Facade";
import * as TraceName from "#registry/codes/TraceName";
import * as ParamType from "#registry/ParamType";

interface Span {
  setStatus(status: "ok" | "unknown_error"): void;
  setTag(name: string, value: string): void;
  finish(): void;
}

interface Transaction {
  startChild(span: { op: string; description: string }): Span;
  finish(): void;
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    /** The operator's performance monitoring, where a skin registers one. */
    [ParamType.tracingClient]: { startTransaction?(transaction: { name: string }): Transaction } | undefined;
  }
}

/** Runs beside the request, so that a fault of the monitoring never becomes the outcome of a payment. */
export async function traceRequest(description: string, reply: Promise<unknown>): Promise<void> {
  const client = Facade.instance.getParam(ParamType.tracingClient);
  const transaction = client?.startTransaction?.({ name: TraceName.WEB_API_REQUEST });
  if (!transaction) return;
  const span = transaction.startChild({ op: TraceName.FETCH, description });
  try {
    await reply;
    span.setStatus("ok");
  } catch (error) {
    span.setStatus("unknown_error");
    span.setTag("error", (error as Error).message);
  }
  span.finish();
  transaction.finish();
}
