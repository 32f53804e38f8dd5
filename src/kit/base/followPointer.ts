import { swallowClick } from "./swallowClick";

/** Tells every move of a pressed finger or mouse, also outside the element, until it is let go. */
export function followPointer(
  { target, pointerId }: PointerEvent,
  onMove: (event: PointerEvent) => void,
  onEnd?: () => void,
): void {
  const element = target as HTMLElement;
  const handleMove = (event: PointerEvent) => {
    if (event.pointerId === pointerId) onMove(event);
  };
  const handleEnd = (event: PointerEvent) => {
    if (event.pointerId !== pointerId) return;
    element.removeEventListener("pointermove", handleMove);
    element.removeEventListener("lostpointercapture", handleEnd);
    swallowClick();
    onEnd?.();
  };
  element.setPointerCapture(pointerId);
  element.addEventListener("pointermove", handleMove);
  element.addEventListener("lostpointercapture", handleEnd);
}
