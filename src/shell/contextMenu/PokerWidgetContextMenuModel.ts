import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { ContextMenu } from "#registry/notices";

/** The menu that is open, if any. */
export class PokerWidgetContextMenuModel extends modelWith(ModelType.POKER_WIDGET_CONTEXT_MENU_MODEL, {
  contextMenu: null as ContextMenu | null,
}) {}
