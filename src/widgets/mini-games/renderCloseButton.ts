/*
 * Draws a close button through the factory of the view that owns it, with the localized text as
 * its accessible label, because the icon inside says nothing to a screen reader.
 */
import type { VNode } from "preact";
import type { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";

/**
 * Two methods are all it needs, so the function doesn't depend on the rest of the container.
 */
type Owner = Pick<PokerWidgetBaseContainer, "createContainerByPrototype" | "getLocalizedText">;

export function renderCloseButton(
  view: Owner,
  className: string,
  textKey: string,
  onTouchTap: () => void,
): VNode {
  return view.createContainerByPrototype(
    BaseContainerType.Button_deprecated,
    { className, tabIndex: 0, aria: { "aria-label": view.getLocalizedText(textKey) }, onTouchTap },
    view.createContainerByPrototype(ContainerType.ICON, { value: "close_popup" }),
  );
}
