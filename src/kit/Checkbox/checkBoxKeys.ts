/** A check mark's key acts as a tap, and keeps the page from scrolling. */
export function getCheckBoxHandlers(toggle: (event: Event) => void) {
  return {
    toggleCheckBox(event: KeyboardEvent): false {
      toggle(event);
      return false;
    },
  };
}
