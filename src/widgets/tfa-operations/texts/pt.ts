/*
 * Builds the Portuguese texts by prefixing the shared two-factor ones with `pw-ta-` and adding the
 * widget's own. The prefix must match the one in the English file, or the key check fails.
 */
import shared from "#shell/two-factor/texts/pt";
import { withPrefix } from "#shell/two-factor/withPrefix";
import type en from "./en";

export default {
  ...withPrefix("pw-ta-", shared),
  "pw-ta-title": "Operações protegidas",
  "pw-ta-sent-code-desc": "Para guardar a escolha, introduza o código que lhe enviamos.",
  "pw-ta-tfa-enable-desc":
    "Com a proteção de dois fatores, a palavra-passe não basta: pedimos também um código que mais ninguém recebe. Ative-a e depois escolha o que proteger.",
  "pw-ta-tfa-enable": "Ativar a proteção",
} satisfies typeof en;
