/*
 * Imitates a provider's card fields: one script for the cashier's page and one for a frame inside
 * it, which talk only by messages. The frame says "waiting", the page answers "setup" with fields
 * and styles, and the frame draws them and says "drawn". Later `get` asks for the values, and the
 * frame checks them and sends back "values".
 */
import type { HostedFieldsOptions } from "../../src/widgets/cashier/providers/scripts";
import type { Routes } from "../api/call";
import { Content, callText, json, script } from "../api/content";

type FieldInfo = Record<"type" | "id" | "name" | "label" | "helpKey" | "error", string>;

/** The half that runs in the cashier's page. */
function installClient() {
  // Only one frame is served at a time. A second `setup` takes the place of the first, whose
  // messages are then ignored.
  let current: { frame: HTMLIFrameElement; options: HostedFieldsOptions } | undefined;
  const tell = (message: object) => current?.frame.contentWindow?.postMessage(message, "*");
  window.addEventListener("message", ({ source, data }) => {
    // The page may get messages from other windows too, and these are dropped here.
    if (!current || source !== current.frame.contentWindow) return;
    const { fields, styles, callback, onLoadCallback } = current.options;
    if (data.type === "waiting") tell({ type: "setup", fields, styles });
    // Both options are functions that return the function to call, hence the double call.
    if (data.type === "drawn") onLoadCallback()();
    if (data.type === "values") callback()(data.values);
  });

  function Field(...[type, id, name, label, helpKey, error]: string[]) {
    return { type, id, name, label, helpKey, error };
  }
  const HostedFields = {
    Field,
    FieldTypes: { CREDITCARD_NUMBER: "number", CVV: "cvv", EXPIRY_MM_YYYY: "expiry", TEXT: "text" },
    // Ends the exchange only: the frame stays in the page, and `get` then does nothing.
    reset() {
      current = undefined;
    },
    setup(options: HostedFieldsOptions) {
      const holder = Object.assign(document.createElement("div"), { className: "hosted-field-container" });
      const frame = Object.assign(document.createElement("iframe"), {
        title: "Card",
        src: options.hostedfieldsurl,
      });
      // Must be set by the time the frame says "waiting", or that message is dropped and no field
      // is drawn.
      current = { frame, options };
      holder.append(frame);
      document.querySelector(options.el)?.append(holder);
    },
    // Returns no values; they arrive later through the callback.
    get: () => tell({ type: "get" }),
  };
  Object.assign(window, { HostedFields });
}

/** The half in the frame, where the cashier can't read along. */
function runFields() {
  // The keys are the values of `FieldTypes` in the other half. A card number has 16 digits, with a
  // space allowed after each; an expiry has a two-digit year and may omit the slash.
  const patterns: Record<string, RegExp> = {
    number: /^(\d ?){16}$/,
    cvv: /^\d{3,4}$/,
    expiry: /^(0[1-9]|1[0-2])\/?\d\d$/,
    text: /\S/,
  };
  // The script stands inside the body, so `document.body` already exists when this runs.
  const form = document.body.appendChild(document.createElement("form"));
  const add = <Tag extends keyof HTMLElementTagNameMap>(to: Element, tag: Tag, properties: object) =>
    to.appendChild(Object.assign(document.createElement(tag), properties));
  const tell = (message: object) => window.parent.postMessage(message, "*");

  function draw(field: FieldInfo) {
    const row = add(form, "div", { className: `hosted-input-container ${field.id}` });
    add(row, "label", { htmlFor: field.id, textContent: field.label || field.helpKey });
    const inputMode = field.type === "text" ? "text" : "numeric";
    const input = add(row, "input", { id: field.id, placeholder: field.helpKey, inputMode });
    return { field, input, message: add(row, "div", { className: "error" }) };
  }
  let rows: ReturnType<typeof draw>[] = [];

  // Marks each row as valid or not and gathers the values. Valid values are returned even when
  // others fail, with `errors` added beside them.
  function read() {
    const values: Record<string, string> = {};
    const errors: Record<string, string> = {};
    for (const { field, input, message } of rows) {
      // "12/27" becomes "1227", so the month is "12" and the year "2027". Of a card number only
      // the last four digits are passed on, after "encrypted-".
      const digits = input.value.replace(/\D/g, "");
      const isValid = patterns[field.type]!.test(input.value);
      input.setAttribute("aria-invalid", String(!isValid));
      message.textContent = isValid ? "" : field.error;
      if (!isValid) errors[field.name] = field.error;
      else if (field.type === "expiry")
        Object.assign(values, { expiryMonth: digits.slice(0, 2), expiryYear: `20${digits.slice(2)}` });
      else values[field.name] = field.type === "text" ? input.value : `encrypted-${digits.slice(-4)}`;
    }
    return Object.keys(errors).length > 0 ? { ...values, errors } : values;
  }

  window.addEventListener("message", async ({ data }) => {
    if (data.type === "setup") {
      add(document.head, "style", { textContent: data.styles });
      rows = data.fields.map(draw);
      tell({ type: "drawn" });
    } else if (data.type === "get") {
      // Read before the wait, so typing during the request doesn't change what is sent. If the
      // request fails or its reply isn't JSON, no message goes back; an error status with a JSON
      // body still counts as an answer.
      const values = read();
      // Delay or fail this call, and the fields answer late or never.
      const answer = await fetch("encrypt", { method: "POST" })
        .then((reply) => reply.json())
        .catch(() => null);
      if (answer) tell({ type: "values", values });
    }
  });
  // Sent last, once the listener is in place, since the page answers it with "setup".
  tell({ type: "waiting" });
}

/**
 * `runFields` travels as text inside the frame's page, so it can use only its own names and the
 * browser's.
 */
export default {
  "GET paymentiq.example/hosted-fields.js": () => script(installClient),
  "GET paymentiq/fields": () =>
    new Content(
      "text/html; charset=utf-8",
      `<!doctype html><html lang="en"><meta charset="utf-8"><title>Card</title><body><script>${callText(runFields)}</script></html>`,
    ),
  "POST paymentiq/encrypt": () => json({}),
} satisfies Routes;
