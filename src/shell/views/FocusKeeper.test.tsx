/*
 * Checks in a browser where the focus lands once the element that had it is gone. A helper draws a
 * step with a button, starts a keeper on the root and lets the button's click replace the step;
 * the tests then compare the id of the focused element. The page element and the keeper variable
 * are shared, so a keeper has to be stopped before another takes its place. The waits of 200 ms
 * outlast the 100 ms that the keeper lets pass before it looks for a place.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { wait } from "#framework/timing";
import { FocusKeeper } from "./FocusKeeper";

const widget = document.createElement("div");
let keeper: FocusKeeper;

afterEach(() => {
  keeper.stop();
  widget.remove();
});

/** The player presses "Go", which puts the next content in the place of the former one. */
async function goOn(former: string, next: string, press: (go: HTMLElement) => Promise<unknown>) {
  // The field above the step must not be chosen: the keeper searches the step first, and around it
  // only what follows.
  widget.innerHTML = `<div class="root" tabindex="0"><input id="above"><div class="step">${former}</div></div>`;
  document.body.append(widget);
  const root = widget.querySelector<HTMLElement>(".root")!;
  // Without this the keeper would find the focus on the body and start looking at once.
  root.focus();
  keeper = new FocusKeeper(root);
  const go = widget.querySelector<HTMLElement>("#go")!;
  go.onclick = () => {
    widget.querySelector(".step")!.innerHTML = next;
  };
  await press(go);
  await vi.waitFor(() => expect(go.isConnected).toBe(false));
}

const byKey = (go: HTMLElement) => {
  go.focus();
  return userEvent.keyboard("{Enter}");
};

const GO = "<button id=go>Go</button>";
const MAIN = "<button id=main class=main-action>Pay</button>";

// An empty id stands for the root, which has none. In the last case the button was in row 1 and
// one row is left, so min(1, 0) picks row 0.
test.each([
  ["the next field", GO, `<input id=locked readonly>${MAIN}<input id=code>`, "code"],
  ["else the main button", GO, `<button>Cancel</button><input id=locked readonly>${MAIN}`, "main"],
  ["else the root", GO, "<button>Cancel</button>", ""],
  [
    "the row, not what came to the button's place",
    `<li>1</li><li>${GO}</li>`,
    `<li>1</li><li id=row>${MAIN}</li>`,
    "row",
  ],
  ["the last row, where it was the last", `<li>1</li><li>${GO}</li>`, `<li id=row>${MAIN}</li>`, "row"],
])("after a key press %s takes the focus", async (_, former, next, id) => {
  await goOn(former, next, byKey);
  expect(document.activeElement).not.toBe(document.body);
  await wait(200);
  expect(document.activeElement!.id).toBe(id);
});

test("a field that comes later takes it from the root, unless the player has gone on", async () => {
  for (const hasGoneOn of [false, true]) {
    await goOn(GO, "<p>One moment</p><a href='#'>Help</a>", byKey);
    await wait(200);
    // The first Tab leads from the root to the field above, the second to the link. Pressing a key
    // ends the search.
    if (hasGoneOn) await userEvent.keyboard("{Tab}{Tab}");
    widget.querySelector(".step")!.insertAdjacentHTML("beforeend", "<input id=late>");
    await wait(200);
    expect(document.activeElement!.id === "late").toBe(!hasGoneOn);
    // The hook after the test stops just the last keeper; the first would go on listening on the
    // document.
    keeper.stop();
  }
});

test("Tab gets past what goes when the focus leaves it", async () => {
  widget.innerHTML = `<div class="root" tabindex="0">${GO}<button id="next">Next</button></div>`;
  document.body.append(widget);
  const go = widget.querySelector<HTMLElement>("#go")!;
  go.focus();
  keeper = new FocusKeeper(widget.querySelector<HTMLElement>(".root")!);
  // The button goes before the keeper's check, which waits in a timeout and so finds the focus on
  // the next button already.
  go.onblur = () => queueMicrotask(() => go.remove());
  await userEvent.keyboard("{Tab}");
  await wait(200);
  expect(document.activeElement!.id).toBe("next");
});

test("after a tap nothing takes it", async () => {
  await goOn(GO, "<input>", (go) => userEvent.click(go));
  await wait(200);
  expect(document.activeElement).toBe(document.body);
});
