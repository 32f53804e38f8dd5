import * as PlatformType from "#registry/codes/PlatformType";

/**
 * For a field or a dialog that takes the focus by itself. On a website the player may be typing beside the widgets, so
 * there it takes it only from somebody who is in them already.
 */
export function takeFocus(element: HTMLElement | null): void {
  if (__PLATFORM__ !== PlatformType.SITE || isPlayerInWidgets()) element?.focus();
}

/** A button that goes when it is pressed leaves the focus nowhere. The player still points at the widget then. */
function isPlayerInWidgets(): boolean {
  const { activeElement, body } = document;
  const place = activeElement === body ? body.querySelector(".poker-widget:hover") : activeElement;
  return Boolean(place?.closest(".poker-widget"));
}
