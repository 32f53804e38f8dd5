export function swallow(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/** For the end of a drag, which a browser may count as a click on what lies around. */
export function swallowClick(): void {
  window.addEventListener("click", swallow, true);
  setTimeout(() => window.removeEventListener("click", swallow, true));
}
