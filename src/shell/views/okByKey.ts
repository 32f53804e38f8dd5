/** What Enter opens, presses or leaves to Space. A radio mark is only one of several ways to go on from. */
const ANSWERS_ENTER = [
  "a[href], button, summary, select, input[type=button], input[type=submit], input[type=file], input[type=checkbox]",
  "[role=link], [role=button], [role=combobox], [role=checkbox], [role=switch]",
].join();

/**
 * The key that confirms what is shown. Only in a text of several lines does it go on while it is held down, and on
 * an element that has a use for it itself it does nothing else.
 */
export const okByKey =
  (confirm: () => void) =>
  ({ target, repeat }: KeyboardEvent): boolean => {
    if (target instanceof HTMLTextAreaElement) return true;
    if (repeat) return false;
    if ((target as Element).matches(ANSWERS_ENTER)) return true;
    confirm();
    return false;
  };
