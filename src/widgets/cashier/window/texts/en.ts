/**
 * English texts of the cashier window by message id. The other languages are checked against this
 * object's type, so an id added here must be added to each of them too.
 */
export default {
  "common-cashier-screen-name": "Cashier: {0}",
  "pw-cashier-tab-status": "Balance",
  "pw-cashier-tab-deposit": "Deposit",
  "pw-cashier-tab-cashout": "Cash out",
  "pw-cashier-tab-transfer": "Transfer",
  "pw-cashier-tab-exchange": "Exchange",
  "pw-cashier-tab-history": "History",
  "pw-cashier-tab-redeem-codes": "Codes",
  "pw-cashier-close-button": "Close",
  "pw-ca-request-failed": "Something went wrong. Please try again.",
  "pw-cashier-request-failed": "We couldn't confirm your request. Check your history before you try again.",
  "pw-transaction-cancel-failed": "The transaction couldn't be cancelled.",
};
