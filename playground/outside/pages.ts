/*
 * Renders a page for whatever name follows `pages/` and shows the query it was opened with. Names
 * listed in `pageMessages` also get buttons, each posting its message as JSON text; other names
 * get none.
 */
import type { Routes } from "../api/call";
import { callText, escapeHtml, page } from "../api/content";

/** What outside pages tell the page that opened them, by the text of the button. */
const pageMessages: Record<string, Record<string, object>> = {
  payment: {
    "Confirm the payment": { eventName: "paymentConfirmed" },
    "Decline it": { eventName: "paymentDeclined" },
  },
  game: {
    "Add money": { casinoGame: true, provider: "lighthouse", type: "onRecharge" },
    "Log in": { casinoGame: true, provider: "lighthouse", type: "onLogin" },
  },
};

function addButtons(messages: Record<string, object>) {
  for (const [text, message] of Object.entries(messages)) {
    const button = document.body.appendChild(document.createElement("button"));
    button.textContent = text;
    // A page opened by script answers its opener, a framed one its parent. With neither,
    // `window.parent` is the page's own window.
    button.onclick = () => (window.opener ?? window.parent).postMessage(JSON.stringify(message), "*");
  }
}

export default {
  "GET pages/:name": ({ query }, name) =>
    page(
      query.name ?? name,
      `<p>This page stands in for one outside the widgets.</p><p>${escapeHtml(`${new URLSearchParams(query)}`)}</p>
<script>${callText(addButtons, pageMessages[name] ?? {})}</script>`,
    ),
} satisfies Routes;
