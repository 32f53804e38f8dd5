import { settle, sign } from "../api/areas/providers";
import type { Route, Routes } from "../api/call";
import { Content, callText, json, page } from "../api/content";

interface Receipt {
  razorpay_payment_id: string;
  razorpay_signature: string;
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
      dialog.remove();
      action();
    };
  };
  addButton("Pay now", async () => {
    const receipt = await (await fetch(pay, { method: "POST" })).json();
    onPaid?.(receipt);
  });
  addButton("Close checkout", () => onClosed?.());
  dialog.showModal();
  return dialog;
}

type Install = (open: typeof openDialog, outside: string) => void;

const rbkMoney: Install = (open, outside) => {
  const configure = (options: { invoiceID: string; finished(): void; closed(): void }) => ({
    open: () =>
      open(
        "RBK Money",
        `${outside}/provider/pay?transaction=${options.invoiceID}`,
        options.finished,
        options.closed,
      ),
  });
  Object.assign(window, { RbkmoneyCheckout: { configure } });
};

const instamojo: Install = (open) => {
  let dialog: Element | undefined;
  const Instamojo = {
    open(link: string) {
      dialog = open("Instamojo", link.replace("/confirm", "/pay"));
    },
    close: () => dialog?.remove(),
  };
  Object.assign(window, { Instamojo });
};

const razorpay: Install = (open, outside) => {
  function Razorpay(options: {
    order_id: string;
    handler(receipt: Receipt): void;
    modal: { ondismiss(): void };
  }) {
    const pay = `${outside}/razorpay/pay?order=${options.order_id}`;
    return { open: () => open("Razorpay", pay, options.handler, options.modal.ondismiss) };
  }
  Object.assign(window, { Razorpay });
};

const checkoutScript =
  (install: Install): Route =>
  ({ outside }) =>
    new Content("text/javascript; charset=utf-8", `(${install})(${openDialog}, ${JSON.stringify(outside)});`);

function addPayButton(pay: string) {
  const button = document.body.appendChild(document.createElement("button"));
  button.textContent = "Confirm the payment";
  button.onclick = async () => {
    await fetch(pay, { method: "POST" });
    button.replaceWith("Thank you.");
    (window.opener ?? window.parent).postMessage(JSON.stringify({ eventName: "paymentConfirmed" }), "*");
  };
}

/** A bank's or a wallet's page, reached by a link or a form. */
const confirmPage: Route = ({ query, fields }) => {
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
  // This money is booked only when the cashier has brought the receipt to the operator.
  "POST razorpay/pay": ({ query }) =>
    json({ razorpay_payment_id: `pay_${query.order}`, razorpay_signature: sign(`pay_${query.order}`) }),
} satisfies Routes;
