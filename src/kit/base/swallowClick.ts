export function swallow(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/** For the end of a drag, which a browser may count as a click on what lies around. The next press is another one's. */
export function swallowClick(): void {
  const end = () => window.removeEventListener("click", swallow, true);
  window.addEventListener("click", swallow, true);
  window.addEventListener("pointerdown", end, { capture: true, once: true });
  setTimeout(end);
}
