/** Speaks what else only changes a button or a row. The line for it stands in the widget's root from the start. */
export function sayStatus(text: string): void {
  const line = document.querySelector(".status-line");
  if (line) line.textContent = text;
}
