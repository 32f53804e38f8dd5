/**
 * English texts of the exchange tab, whose keys the other languages are checked against. The
 * controller fills in valueFrom and valueTo by name.
 */
export default {
  "pw-exchange-from-header": "You give",
  "pw-exchange-to-header": "You get",
  "pw-exchange-from-value": "Amount to give",
  "pw-exchange-to-value": "Amount to get",
  "pw-exchange-rate": "Rate: {0}",
  "pw-exchange-button": "Exchange money",
  "pw-exchange-confirmation-content-text": "Exchange {valueFrom} for {valueTo}?",
  "pw-exchange-confirmation-ok-text": "Exchange",
  "pw-exchange-success": "Your money has been exchanged.",
};
