/*
 * Holds the screen state that the controller sets and the view mirrors, starting on the deposit
 * tab and not ready.
 */
import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import { WidgetRGTabType } from "#widgets/responsible-gaming/codes";

export class LimitsScreenModel extends modelWith(
  ModelType.WIDGET_RESPONSIBLE_GAMING_SCREEN_MODEL,
  { isShown: false, screenReady: false, currentTab: WidgetRGTabType.DEPOSIT as string, moneyType: 0 },
  { async: false },
) {}
