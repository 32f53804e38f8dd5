const findLine = () => document.querySelector(".status-line");

/** Speaks what else only changes a button or a row. The line for it stands in the widget's root from the start. */
export function sayStatus(text: string): void {
  const line = findLine();
  if (line) line.textContent = text;
}

/** What is over mustn't be found there any more, and would be no news when it is said again. */
export function withdrawStatus(text: string): void {
  const line = findLine();
  if (line?.textContent === text) line.textContent = "";
}
