/** A tab's button stays in sight while its form scrolls. Waits for the views that draw themselves after the tab. */
export function bringIntoView(selector: string): void {
  requestAnimationFrame(() =>
    document.querySelector(`.pw-tab ${selector}`)?.scrollIntoView({ block: "center" }),
  );
}
