/** A tab's button stays in sight while its form scrolls. Waits for the views that draw themselves after the tab. */
export function bringIntoView(selector: string): void {
  requestAnimationFrame(() =>
    document.querySelector(`.pw-tab ${selector}`)?.scrollIntoView({ block: "center" }),
  );
}

/** Whoever goes by keys goes on at the first refused field. After a tap, a phone would open its keyboard for it. */
export function focusRefusedField(): void {
  requestAnimationFrame(() => {
    const field = document.querySelector("[data-by-keys] .pw-tab .has-error");
    field
      ?.querySelector<HTMLElement>("input, select, textarea, [tabindex='0']")
      ?.focus({ preventScroll: true });
  });
}

/** Scrolls a tab no farther than it takes to see all of an element, with the margin that its styles ask for below it. */
export function scrollToWhole(element: Element): void {
  const area = element.closest(".scroll-area");
  if (!area) return;
  const { top, bottom } = element.getBoundingClientRect();
  const view = area.getBoundingClientRect();
  const margin = Number.parseFloat(getComputedStyle(element).scrollMarginBottom) || 0;
  area.scrollTop += Math.max(0, Math.min(bottom + margin - view.bottom, top - view.top));
}
