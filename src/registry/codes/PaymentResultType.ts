/** What a payment ends in: the resource type of the reply to a deposit or cashout. */

export const REDIRECT = "redirect";
export const MESSAGE = "message";
export const FORM = "form";
export const IFRAME = "iframe";
export const PAYMENT_GATEWAY = "payment-gateway";
