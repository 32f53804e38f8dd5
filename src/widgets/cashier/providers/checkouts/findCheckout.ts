import * as NotificationType from "#registry/NotificationType";
import type { PaymentSuccess } from "../../data/PaymentRequests";

/** The notice that hands a deposit's result to a provider's checkout, in place of the usual dispatch. */
export function findCheckout({ result, payload }: PaymentSuccess, isNativeClient: boolean) {
  if (result.data.rbkMoneyInvoiceAccessToken) return NotificationType.PW_RBK_MONEY_CHECKOUT;
  if (result.data.razorpayOptions) return NotificationType.PW_RAZORPAY_CHECKOUT;
  if (payload?.method === "instamojo" && result.data.location && !isNativeClient)
    return NotificationType.PW_INSTAMOJO_CHECKOUT;
  return undefined;
}
