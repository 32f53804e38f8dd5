/*
 * Builds the Czech texts from the shared two-factor ones, prefixed with `pw-ta-`, and the widget's
 * own. `satisfies` makes a key that English has and Czech lacks a compile error.
 */
import shared from "#shell/two-factor/texts/cs";
import { withPrefix } from "#shell/two-factor/withPrefix";
import type en from "./en";

export default {
  ...withPrefix("pw-ta-", shared),
  "pw-ta-title": "Chráněné operace",
  "pw-ta-sent-code-desc": "Pro uložení nastavení zadejte kód, který vám pošleme.",
  "pw-ta-tfa-enable-desc":
    "S dvoufázovým ověřením samotné heslo nestačí: chceme i kód, který dostanete jen vy. Nejdřív ověření zapněte a pak vyberte, co má chránit.",
  "pw-ta-tfa-enable": "Zapnout ochranu",
} satisfies typeof en;
