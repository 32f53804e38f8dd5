import { cdp } from "vitest/browser";
import { wait } from "#framework/timing";
import type { Point } from "./logic/crop";

const STEPS = 4;

/** Presses an element in its middle, or at the given place, pulls it by a way and lets it go. */
export async function drag(
  element: Element,
  way: Partial<Point>,
  pointer: "mouse" | "touch" = "mouse",
  from?: Point,
): Promise<void> {
  const { left, top, width, height } = element.getBoundingClientRect();
  const start = { x: left + (from?.x ?? width / 2), y: top + (from?.y ?? height / 2) };
  const send = pointer === "mouse" ? sendMouse : sendTouch;
  await send("press", start);
  for (let step = 1; step <= STEPS; step++) {
    await send("move", {
      x: start.x + ((way.x ?? 0) * step) / STEPS,
      y: start.y + ((way.y ?? 0) * step) / STEPS,
    });
  }
  await send("release", { x: start.x + (way.x ?? 0), y: start.y + (way.y ?? 0) });
  // A busy browser takes the next input before the timers that this one has set.
  await wait(0);
}

type Action = "press" | "move" | "release";
const mouseTypes = { press: "mousePressed", move: "mouseMoved", release: "mouseReleased" };
const touchTypes = { press: "touchStart", move: "touchMove", release: "touchEnd" };

/** The browser counts from its window's corner, in which the tests' page is a scaled frame. */
function toWindow({ x, y }: Point): Point {
  const frame = window.frameElement?.getBoundingClientRect();
  const scale = frame ? frame.width / innerWidth : 1;
  return { x: (frame?.left ?? 0) + x * scale, y: (frame?.top ?? 0) + y * scale };
}

function sendMouse(action: Action, point: Point): Promise<unknown> {
  const event = { type: mouseTypes[action], ...toWindow(point), button: "left", buttons: 1, clickCount: 1 };
  return send("Input.dispatchMouseEvent", event);
}

function sendTouch(action: Action, point: Point): Promise<unknown> {
  const touchPoints = action === "release" ? [] : [toWindow(point)];
  return send("Input.dispatchTouchEvent", { type: touchTypes[action], touchPoints });
}

function send(method: string, event: object): Promise<unknown> {
  return (cdp() as unknown as { send(method: string, event: object): Promise<unknown> }).send(method, event);
}
