import type { TextArguments } from "#framework/FacadeAccess";
import { parseBoolean } from "#services/helper/values";
import { isWebAddress } from "#services/page/addressChecks";
import type { PaymentForm } from "../../payment/records";
import { BamboraTxState, PaymentType } from "../../vocabulary";
import { toKey } from "./parameters";
import { toMethodId } from "./psps";
import type { PaymentOrder } from "./request";

interface RedirectOutput {
  container?: string;
  url?: string | null;
  method?: string;
  parameters?: Record<string, string> | null;
  html?: string;
}

export interface ProcessReply {
  /** Some of its servers write it as a text. */
  success?: boolean | string;
  txState?: string;
  redirectOutput?: RedirectOutput | null;
  messages?: { keys?: string[]; label?: string; value?: string }[] | null;
  errors?: { field?: string | null; msg?: string }[] | null;
}

export interface FieldError {
  key: string;
  text: string;
}

export type Outcome =
  | { kind: "success"; text: string }
  | { kind: "frame" | "window"; form: PaymentForm }
  | { kind: "field-errors"; errors: FieldError[] }
  /** The reason is empty when PaymentIQ gave none. */
  | { kind: "failure"; reason: string };

interface Reader {
  getText(key: string, args?: TextArguments): string;
  /** A secure page can't frame a plain one. */
  isSecurePage: boolean;
}

export function readReply(reply: ProcessReply, order: PaymentOrder, reader: Reader): Outcome {
  const errors = Array.isArray(reply.errors) ? reply.errors : [];
  const general = errors.find(({ field, msg }) => !field || !msg);
  if (general) return { kind: "failure", reason: general.msg ?? "" };
  if (errors.length > 0) {
    const toFieldKey = (field: string) =>
      field === "amount" ? field : toKey(toMethodId(order.method), field);
    return {
      kind: "field-errors",
      errors: errors.map(({ field, msg = "" }) => ({ key: toFieldKey(field ?? ""), text: msg })),
    };
  }
  if (!parseBoolean(reply.success)) return { kind: "failure", reason: "" };
  if (reply.redirectOutput) return readRedirect(reply.redirectOutput, reader);
  const isDeposit = order.paymentType === PaymentType.DEPOSIT;
  const plainKey = isDeposit ? "pw-cashier-deposit-success" : "pw-cashier-cashout-success";
  return { kind: "success", text: readReceipt(reply, order, reader) || reader.getText(plainKey) };
}

function readRedirect({ container, url, method, parameters, html }: RedirectOutput, reader: Reader): Outcome {
  const kind = container === "window" || container === "redirect" ? "window" : "frame";
  const isDocumentOnly = kind === "frame" && html && !url;
  if (!isDocumentOnly && !isWebAddress(url))
    return { kind: "failure", reason: reader.getText("pw-cashier-invalid-response") };

  const address = url ?? "";
  const action = reader.isSecurePage ? address.replace(/^http:/, "https:") : address;
  const elements = Object.entries(parameters ?? {}).map(([name, value]) => ({
    name,
    type: "hidden",
    value,
  }));
  return { kind, form: { method, action, html, elements } };
}

function readReceipt({ txState, messages }: ProcessReply, order: PaymentOrder, { getText }: Reader): string {
  if (txState === BamboraTxState.SUCCESSFUL || txState === BamboraTxState.WAITING_APPROVAL || !messages)
    return "";
  if (order.paymentType === PaymentType.WITHDRAWAL)
    return messages.map(({ label, value }) => [label, value].filter(Boolean).join(": ")).join("\n");

  const amount = messages.find(({ keys }) => keys?.includes("receiptDepositAmount"))?.value;
  if (!amount) return "";
  const receipt = getText("pw-cashier-bambora-deposit-success", { amount });
  if (order.billMoneyType === order.moneyType) return receipt;
  return `${receipt} ${getText("pw-cashier-bambora-deposit-receive-funds", { currency: order.moneyType })}`;
}
