/*
 * Builds the German texts: shared two-factor texts under the `pw-ta-` prefix, then the widget's
 * own. The spread comes first, so an entry written here wins over a shared one of the same key.
 */
import shared from "#shell/two-factor/texts/de";
import { withPrefix } from "#shell/two-factor/withPrefix";
import type en from "./en";

export default {
  ...withPrefix("pw-ta-", shared),
  "pw-ta-title": "Geschützte Vorgänge",
  "pw-ta-sent-code-desc": "Gib zum Speichern den Code ein, den wir dir senden.",
  "pw-ta-tfa-enable-desc":
    "Mit Zwei-Faktor-Schutz reicht dein Passwort allein nicht: Wir fragen auch nach einem Code, den nur du bekommst. Richte den Schutz ein und wähle dann, wofür er gilt.",
  "pw-ta-tfa-enable": "Schutz einrichten",
} satisfies typeof en;
