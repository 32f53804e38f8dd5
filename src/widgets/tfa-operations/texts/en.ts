/*
 * Builds the English texts from the shared two-factor ones and the widget's own. The other
 * languages are checked against this object's type, so a key added here is required there too.
 */
import shared from "#shell/two-factor/texts/en";
import { withPrefix } from "#shell/two-factor/withPrefix";

export default {
  ...withPrefix("pw-ta-", shared),
  "pw-ta-title": "Protected operations",
  "pw-ta-sent-code-desc": "To save your choice, enter the code that we send you.",
  "pw-ta-tfa-enable-desc":
    "With two-factor protection, your password alone isn't enough: we also ask for a code that only you get. Set it up first, then choose what it guards.",
  "pw-ta-tfa-enable": "Set up protection",
};
