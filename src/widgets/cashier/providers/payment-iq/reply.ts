/*
 * Turns PaymentIQ's answer to a payment into one outcome: a text of success, a page for a frame or
 * a window, errors at fields, or a failure with its reason. readReply asks in a fixed order, and
 * the first match decides: an inconsistent state throws, then come errors, a declined or
 * unsuccessful payment, a redirect and at last the receipt. The texts are put together by small
 * helpers that leave out empty parts, so an empty result means that there was nothing to say and
 * the caller can fall back to a general text.
 */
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

interface Message {
  keys?: string[];
  label?: string;
  value?: string;
}

export interface ProcessReply {
  /** Some of its servers write it as a text. */
  success?: boolean | string;
  txState?: string;
  redirectOutput?: RedirectOutput | null;
  messages?: Message[] | null;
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
  // Nobody knows how it ended, whatever its errors say, so it is as good as lost.
  if (reply.txState === "INCONSISTENT") throw new Error(reply.txState);
  const errors = Array.isArray(reply.errors) ? reply.errors : [];
  // One error without a field or without a message outranks those of fields: iban with "Bad"
  // beside a lone "No" gives a failure with the reason "No".
  const general = errors.find(({ field, msg }) => !field || !msg);
  if (general) return { kind: "failure", reason: general.msg ?? "" };
  if (errors.length > 0) {
    // The amount has an input of the tab's own, so its key has no method: amount stays amount,
    // while iban becomes bambora-inpay/iban.
    const toFieldKey = (field: string) =>
      field === "amount" ? field : toKey(toMethodId(order.method), field);
    return {
      kind: "field-errors",
      errors: errors.map(({ field, msg = "" }) => ({ key: toFieldKey(field ?? ""), text: msg })),
    };
  }
  // A part of the word is enough, so CANCELLED and FAILED both match, and they outweigh a success
  // of true.
  const isDeclined = /CANCEL|FAIL|DECLINE|REJECT/i.test(reply.txState ?? "");
  // parseBoolean is needed because the text "false" would count as true here.
  if (isDeclined || !parseBoolean(reply.success)) {
    const reason = writeLines(reply.messages ?? []);
    return { kind: "failure", reason: reason || (isDeclined ? reader.getText("pw-payment-declined") : "") };
  }
  // Comes after the refusals, so a declined payment opens no page, and before the receipt, so
  // messages beside a redirect aren't shown.
  if (reply.redirectOutput) return readRedirect(reply.redirectOutput, reader);
  const isDeposit = order.paymentType === PaymentType.DEPOSIT;
  const plainKey = isDeposit ? "pw-cashier-deposit-success" : "pw-cashier-cashout-success";
  return { kind: "success", text: readReceipt(reply, order, reader) || reader.getText(plainKey) };
}

function readRedirect({ container, url, method, parameters, html }: RedirectOutput, reader: Reader): Outcome {
  // A document has no address that a window could open.
  const isDocument = html && !url;
  // A container that is missing or unknown means a frame.
  const kind = !isDocument && (container === "window" || container === "redirect") ? "window" : "frame";
  // An address that fails the check ends here even if the reply has a document as well.
  if (!isDocument && !isWebAddress(url))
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

/** A payment that waits is no success yet: the player reads what they still have to do. */
function readReceipt({ txState, messages }: ProcessReply, order: PaymentOrder, { getText }: Reader): string {
  if (txState === BamboraTxState.SUCCESSFUL || !messages) return "";
  const receipt = messages.find(({ keys }) => keys?.includes("receiptDepositAmount"));
  // Compared by identity, so a second message with the same key stays among the others.
  const others = messages.filter((message) => message !== receipt);
  const isWaiting = txState?.startsWith("WAITING");
  // With nothing but the amount to read, readReply uses its plain text instead.
  if (isWaiting && !writeLines(others)) return "";
  const isCashout = order.paymentType === PaymentType.WITHDRAWAL;
  if (isCashout || isWaiting || !receipt?.value) {
    // All that it waits for is the operator.
    const isReceived = isCashout && txState === BamboraTxState.WAITING_APPROVAL;
    if (!isReceived) return writeLines(messages);
    return joinParts([getText("pw-cashier-cashout-success"), writeLines(messages.filter(isClear))], "\n");
  }

  const accepted = getText("pw-cashier-bambora-deposit-success", { amount: receipt.value });
  const currency = getText("pw-cashier-bambora-deposit-receive-funds", { currency: order.moneyType });
  const isExchanged = order.billMoneyType !== order.moneyType;
  return joinParts(
    [isExchanged ? `${accepted} ${currency}` : accepted, writeLines(others.filter(isClear))],
    "\n",
  );
}

/**
 * Dropping empty parts avoids stray separators: an empty label and GB00 give "GB00", not ": GB00".
 */
const joinParts = (parts: unknown[], separator: string) => parts.filter(Boolean).join(separator);

/** Where the merchant has written none, PaymentIQ gives one of the keys in its place. */
const labelOf = ({ keys, label = "" }: Message) => (keys?.includes(label) ? "" : label);

/** A bare "0 EUR" says nothing. */
const isClear = (message: Message) => labelOf(message) || !/\d [A-Z]{3}$/.test(String(message.value));

const writeLines = (messages: Message[]) =>
  joinParts(
    messages.map((message) => joinParts([labelOf(message), message.value], ": ")),
    "\n",
  );
