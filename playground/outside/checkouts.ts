/*
 * Serves three checkout scripts and the routes that take their payments. Each installer puts a
 * checkout object on `window`; opening it leads to the shared dialog, or on phones to the confirm
 * page in a window for one of them. Paying posts to `provider/pay`, which settles the transaction,
 * or to `razorpay/pay`, which answers with a signed receipt. The confirm page posts to
 * `provider/pay` too, then notifies the window that opened or frames it.
 */
import { settle, sign } from "../api/areas/providers";
import type { Route, Routes } from "../api/call";
import { Content, callText, json, page } from "../api/content";

interface Receipt {
  razorpay_payment_id: string;
  razorpay_signature: string;
}

interface RazorpayOptions {
  order_id: string;
  handler(receipt: Receipt): void;
  modal: { ondismiss(): void };
}

/** A small dialog to pay or to close. `pay` is the address that takes the money. */
function openDialog(name: string, pay: string, onPaid?: (receipt: Receipt) => void, onClosed?: () => void) {
  const dialog = document.body.appendChild(document.createElement("dialog"));
  dialog.style.cssText =
    "margin:auto;padding:24px;border:0;border-radius:12px;font:16px system-ui;color:#123;background:#fff";
  dialog.innerHTML = `<h2 style="margin:0 0 16px">${name}</h2>`;
  const addButton = (text: string, action: () => unknown) => {
    const button = dialog.appendChild(document.createElement("button"));
    button.style.cssText =
      "min-height:44px;margin:4px;padding:0 16px;border-radius:8px;background:#dde6f2;font:inherit";
    button.textContent = text;
    button.onclick = () => {
      // The dialog goes before the action starts, so a second click can't send the payment again
      // while the first request is under way.
      dialog.remove();
      action();
    };
  };
  addButton("Pay now", async () => {
    // The answer is parsed before `onPaid` runs, so a pay route must return JSON even when it has
    // nothing to tell, hence the `{}` of `provider/pay`.
    const receipt = await (await fetch(pay, { method: "POST" })).json();
    onPaid?.(receipt);
  });
  addButton("Close checkout", () => onClosed?.());
  dialog.showModal();
  return dialog;
}

/**
 * An installer reaches the browser as source text. It may use its two parameters and browser
 * globals, but no import or constant of this module.
 */
type Install = (open: typeof openDialog, outside: string) => void;

const rbkMoney: Install = (open, outside) => {
  function configure(options: { invoiceID: string; finished(): void; closed(): void }) {
    const query = `transaction=${options.invoiceID}`;
    let dialog: Element | undefined;
    const close = () => {
      dialog?.remove();
      options.closed();
    };
    const finish = () => {
      // `closed` is called before `finished`, so the host hears both after a payment, in this
      // order.
      close();
      options.finished();
    };
    /** It never hears that the player has closed the window. */
    function openWindow() {
      const opened = window.open(`${outside}/provider/confirm?${query}`)!;
      // Only the sender is compared, not the content: whatever message the opened window posts
      // counts as the payment.
      window.addEventListener("message", ({ source }) => source === opened && finish());
    }
    const isMobile = /Android|iPhone|iPad/.test(navigator.userAgent);
    const openDialog = () => {
      dialog = open("RBK Money", `${outside}/provider/pay?${query}`, finish, close);
    };
    return { open: isMobile ? openWindow : openDialog, close };
  }
  Object.assign(window, { RbkmoneyCheckout: { configure } });
};

const instamojo: Install = (open) => {
  let dialog: Element | undefined;
  const Instamojo = {
    open(link: string) {
      // A link ending in `/provider/confirm?transaction=7` becomes `/provider/pay?transaction=7`,
      // the address that takes the POST. No callbacks are passed, so the dialog reports nothing
      // back.
      dialog = open("Instamojo", link.replace("/confirm", "/pay"));
    },
    close: () => dialog?.remove(),
  };
  Object.assign(window, { Instamojo });
};

const razorpay: Install = (open, outside) => {
  // One layer, added when the script runs, serves every checkout made later. The modal dialog
  // still shows above it, because `showModal` uses the browser's top layer.
  const layer = document.body.appendChild(document.createElement("div"));
  layer.className = "razorpay-container";
  layer.style.cssText = "display:none;position:fixed;inset:0;z-index:2147483647";
  const hide = () => {
    layer.style.display = "none";
  };
  function Razorpay({ order_id, handler, modal }: RazorpayOptions) {
    // One listener per event: a second `on` for the same event replaces the first.
    const listeners: Record<string, () => void> = {};
    let dialog: Element | undefined;
    async function openCheckout() {
      layer.style.display = "block";
      // Fail this call, and the checkout can't begin.
      const { ok } = await fetch(`${outside}/razorpay/preferences`);
      const finish = (receipt: Receipt) => {
        hide();
        handler(receipt);
      };
      const dismiss = () => {
        hide();
        modal.ondismiss();
      };
      // An error status opens no dialog. The layer is hidden again and the `fault.close` listener
      // is called, if there is one, but neither `handler` nor `ondismiss`.
      if (ok) dialog = open("Razorpay", `${outside}/razorpay/pay?order=${order_id}`, finish, dismiss);
      else {
        hide();
        listeners["fault.close"]?.();
      }
    }
    return {
      on: (event: string, listener: () => void) => Object.assign(listeners, { [event]: listener }),
      open: openCheckout,
      /** Leaves the layer, which takes all taps. */
      close() {
        dialog?.remove();
        modal.ondismiss();
      },
    };
  }
  Object.assign(window, { Razorpay });
};

/**
 * Inserting a function into the template yields its source, so the script reads
 * `(installer)(openDialog, "address");`. `JSON.stringify` adds the quotes that make the address a
 * string literal.
 */
const checkoutScript =
  (install: Install): Route =>
  ({ outside }) =>
    new Content("text/javascript; charset=utf-8", `(${install})(${openDialog}, ${JSON.stringify(outside)});`);

function addPayButton(pay: string) {
  const button = document.body.appendChild(document.createElement("button"));
  button.textContent = "Confirm the payment";
  button.onclick = async () => {
    // The message below waits for this answer, so the other window hears of the payment only after
    // the server has handled it.
    await fetch(pay, { method: "POST" });
    button.replaceWith("Thank you.");
    (window.opener ?? window.parent).postMessage(JSON.stringify({ eventName: "paymentConfirmed" }), "*");
  };
}

/** A bank's or a wallet's page, reached by a link or a form. */
const confirmPage: Route = ({ query, fields }) => {
  // A link brings the id as `transaction` in the query, a form as `transaction_id` in its fields.
  // The relative address leads from `provider/confirm` to `provider/pay`.
  const pay = `pay?transaction=${Number(query.transaction ?? fields.transaction_id)}`;
  return page("Confirm your payment", `<script>${callText(addPayButton, pay)}</script>`);
};

export default {
  "GET checkout.rbk.money/checkout.js": checkoutScript(rbkMoney),
  "GET js.instamojo.com/v1/checkout.js": checkoutScript(instamojo),
  "GET checkout.razorpay.com/v1/checkout.js": checkoutScript(razorpay),

  "GET provider/confirm": confirmPage,
  "POST provider/confirm": confirmPage,
  "POST provider/pay": (call) => {
    settle(call, call.query.transaction ?? "");
    return json({});
  },
  "GET razorpay/preferences": () => json({}),
  // This money is booked only when the cashier has brought the receipt to the operator.
  "POST razorpay/pay": ({ query }) =>
    json({ razorpay_payment_id: `pay_${query.order}`, razorpay_signature: sign(`pay_${query.order}`) }),
} satisfies Routes;
