/*
 * Adds a class name and a list of six locales to the parameters that the inherited set-up
 * registers.
 */
import * as LocaleType from "#registry/codes/LocaleType";
import * as ParamType from "#registry/ParamType";
import { BasePokerWidgetLauncher } from "./BasePokerWidgetLauncher";

/** The operator's skin. */
export class QZPokerWidgetLauncher extends BasePokerWidgetLauncher {
  override initPokerWidgetEmbedded(): void {
    // The inherited set-up goes first, so both values are registered after it.
    super.initPokerWidgetEmbedded();
    this.registerParam(ParamType.mainClassName, "qz");
    this.registerParam(ParamType.allowedLocales, [
      LocaleType.EN,
      LocaleType.RU,
      LocaleType.IT,
      LocaleType.DE,
      LocaleType.CS,
      LocaleType.PT,
    ]);
  }
}
