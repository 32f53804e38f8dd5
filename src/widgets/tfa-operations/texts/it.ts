/*
 * Builds the Italian texts, shared ones first and the widget's own after them. English is imported
 * as a type only, to check the keys, so its texts aren't loaded along with these.
 */
import shared from "#shell/two-factor/texts/it";
import { withPrefix } from "#shell/two-factor/withPrefix";
import type en from "./en";

export default {
  ...withPrefix("pw-ta-", shared),
  "pw-ta-title": "Operazioni protette",
  "pw-ta-sent-code-desc": "Per salvare la scelta, inserisci il codice che ti inviamo.",
  "pw-ta-tfa-enable-desc":
    "Con la protezione a due fattori la password non basta: chiediamo anche un codice che ricevi solo tu. Attivala, poi scegli cosa proteggere.",
  "pw-ta-tfa-enable": "Attiva la protezione",
} satisfies typeof en;
