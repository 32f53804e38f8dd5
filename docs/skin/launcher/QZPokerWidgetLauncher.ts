/*
 * Extends the product's launcher under the same name. After the product's own setup for embedded
 * widgets it turns on formatMoneyTrailingZeros and registers texts for its scope; acme-lost-phone
 * takes the phone number as {0}.
 */
import { QZPokerWidgetLauncher as ProductLauncher } from "#launcher/QZPokerWidgetLauncher";
import * as ParamType from "#registry/ParamType";
import "../acme.css";

/** What holds for the whole page. */
export class QZPokerWidgetLauncher extends ProductLauncher {
  override initPokerWidgetEmbedded(): void {
    super.initPokerWidgetEmbedded();
    this.registerParam(ParamType.formatMoneyTrailingZeros, true);
    this.registerScopeParam(this.getScopeName(), ParamType.skinTexts, {
      en: { "pw-change-phone-send-codes": "Text me a code", "acme-lost-phone": "Lost your phone? Call {0}." },
      de: { "pw-change-phone-send-codes": "Code als SMS", "acme-lost-phone": "Handy weg? Ruf an: {0}." },
    });
  }
}
