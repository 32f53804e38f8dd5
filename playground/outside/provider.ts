/*
 * Shows what a payment provider has received, by query or by form, and lets the player confirm or
 * decline it. The chosen event goes to the server first, where it settles the deposit, and then to
 * the opener or parent window.
 */
import { settleDeposit } from "../api/areas/payments";
import type { Route, Routes } from "../api/call";
import { callText, escapeHtml, json, page, script } from "../api/content";

function addButtons() {
  const events = { "Confirm the payment": "paymentConfirmed", "Decline it": "paymentDeclined" };
  for (const [text, eventName] of Object.entries(events)) {
    const button = document.body.appendChild(document.createElement("button"));
    button.textContent = text;
    button.onclick = async () => {
      // From a path ending in `/provider/pay/42` this posts to
      // `/provider/pay/42/paymentConfirmed`.
      await fetch(`${location.pathname}/${eventName}`, { method: "POST" });
      (window.opener ?? window.parent).postMessage(JSON.stringify({ eventName }), "*");
      document.querySelector("h1")!.textContent = "You can go back now";
    };
  }
}

const paymentPage: Route = ({ query, fields }) =>
  page(
    "Your payment",
    `<p>The provider has received:</p><p>${escapeHtml(JSON.stringify({ ...query, ...fields }))}</p><script>${callText(addButtons)}</script>`,
  );

/** A payment provider of no particular kind. */
export default {
  "GET provider/pay/:id": paymentPage,
  "POST provider/pay/:id": paymentPage,
  "POST provider/pay/:id/:event": ({ operator }, id, event) => {
    // `paymentConfirmed` alone gives true; any other event name counts as declined.
    settleDeposit(operator, id, event === "paymentConfirmed");
    return json({});
  },
  "GET provider/tag.js": () => script(() => Object.assign(window, { providerTag: true })),
} satisfies Routes;
