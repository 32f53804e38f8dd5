import type { View } from "#framework/view/View";
import { formatTimeSpan } from "#services/formats/timeSpans";

/** The text keys that tell how long a button has to wait. */
export interface WaitTexts {
  /** Takes the time. */
  waitTime: string;
  /** Joins the button's own text and the wait. */
  template: string;
}

/** A button's text, and in how long it can be tapped while the player has to wait. */
export function addWaitTime(
  view: Pick<View, "getLocalizedText">,
  text: string,
  texts: WaitTexts,
  secondsLeft: number,
): string {
  if (secondsLeft <= 0) return text;
  const time = formatTimeSpan(view.getLocalizedText.bind(view), secondsLeft);
  const wait = view.getLocalizedText(texts.waitTime, { 0: time });
  return view.getLocalizedText(texts.template, { 0: text, 1: wait });
}
