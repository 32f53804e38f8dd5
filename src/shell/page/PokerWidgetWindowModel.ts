import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";

/** The window's inner size in pixels, and whether the page has drawn its first content. */
export class PokerWidgetWindowModel extends modelWith(ModelType.POKER_WIDGET_WINDOW_MODEL, {
  width: 0,
  height: 0,
  rendered: false,
}) {}
