import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";

export class PokerWidgetChangeDisplayNameModel extends modelWith(
  ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_MODEL,
  {
    changeDisplayNameRequested: false,
  },
) {}

export class PokerWidgetChangeDisplayNameScreenModel extends modelWith(
  ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL,
  {
    screenReady: false,
    isShown: false,
    displayName: "",
    /** The player has typed, so fresh details leave the field alone. */
    lockForm: false,
    /** Some operators' details lack what the player has saved here; it stays. */
    isSaved: false,
    errors: {} as Record<string, string>,
  },
  { async: false },
) {}
