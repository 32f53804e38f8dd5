/*
 * Builds the Russian texts from the prefixed shared ones and the widget's own. `satisfies` checks
 * the keys against English without widening the object's type, but it can't tell whether a text is
 * translated.
 */
import shared from "#shell/two-factor/texts/ru";
import { withPrefix } from "#shell/two-factor/withPrefix";
import type en from "./en";

export default {
  ...withPrefix("pw-ta-", shared),
  "pw-ta-title": "Защищённые операции",
  "pw-ta-sent-code-desc": "Чтобы сохранить выбор, введите код, который мы вам пришлём.",
  "pw-ta-tfa-enable-desc":
    "С двухфакторной защитой одного пароля мало: нужен ещё код, который получаете только вы. Сначала включите её, а затем выберите, что защищать.",
  "pw-ta-tfa-enable": "Включить защиту",
} satisfies typeof en;
