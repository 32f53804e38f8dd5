/**
 * English texts of the redeem-code tab, whose keys bind the other languages.
 */
export default {
  "pw-cashier-redeem-codes-header": "Enter your promo code",
  "pw-redeem-codes-use-button": "Redeem code",
  "pw-redeem-code-successful-used": "Your code has been redeemed.",
};
