/*
 * Drives the slider in a browser page with drags, taps and keys, and reads the outcome from the
 * handles' `aria-valuenow`. Tests mount it inside `Owner`, which by default feeds each reported
 * value back as the new one, so a result shows the whole round trip. Every test gets its own page,
 * made before it and removed after it.
 */
import { Component, createRef } from "preact";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import type { SliderValue } from "../logic/slider";
import { createKitPage, type KitPage } from "../testing";
import { drag } from "../testingDrag";
import type { SliderComponent } from "./SliderComponent";

let page: KitPage;

beforeEach(() => {
  page = createKitPage({
    sliderHotKeys: { lessSlider: ["left", "down", "-"], moreSlider: ["right", "up", "+"] },
  });
});

afterEach(() => {
  page.remove();
});

interface OwnerProps {
  value: SliderValue;
  [setting: string]: unknown;
}

/** Shows what it is told, on a track of 10 pixels per step. */
class Owner extends Component<OwnerProps, { value: SliderValue }> {
  /**
   * Only the starting value comes from the props; later ones come from `onChange`.
   */
  override state = { value: this.props.value };

  /**
   * The order of the spreads matters: the props follow `onChange`, so a test can put its own
   * handler there, and the state comes last, so the current value beats the starting one.
   */
  override render() {
    const Slider = page.get("SLIDER");
    const onChange = (value: SliderValue) => this.setState({ value });
    return (
      <div style={{ width: 324, height: 324 }}>
        <Slider min={0} max={30} step={1} onChange={onChange} {...this.props} {...this.state} />
      </div>
    );
  }
}

async function show(props: OwnerProps): Promise<HTMLElement[]> {
  // Clears the page first. Otherwise Preact would keep the mounted `Owner`, and with it the value
  // left by the previous call.
  await page.show(null);
  await page.show(<Owner {...props} />);
  await vi.waitFor(() => page.find(".Slider"));
  return [...page.element.querySelectorAll<HTMLElement>("[role=slider]")];
}

const getValues = () =>
  [...page.element.querySelectorAll("[role=slider]")].map((handle) =>
    Number(handle.getAttribute("aria-valuenow")),
  );

test.each(["mouse", "touch"] as const)(
  "handles are dragged by %s, in any direction of the track",
  async (pointer) => {
    const [single] = await show({ value: 10 });
    // 52 pixels are 5.2 steps, rounded to 5: from 10 to 15.
    await drag(single!, { x: 52 }, pointer);
    expect(getValues()).toEqual([15]);
    // 900 pixels would be 90 steps; the handle stops at the last one, 30.
    await drag(single!, { x: 900 }, pointer);
    expect(getValues()).toEqual([30]);

    const [inverted] = await show({ value: 10, invert: true });
    await drag(inverted!, { x: 50 }, pointer);
    expect(getValues()).toEqual([5]);

    const [vertical] = await show({ value: 10, orientation: "vertical", invert: true });
    const { height } = page.find(".Slider__content").getBoundingClientRect();
    // The range begins at the bottom here, so a third of the height upwards adds a third of the 30
    // steps.
    await drag(vertical!, { y: -height / 3 }, pointer);
    expect(getValues()).toEqual([20]);
  },
);

test("of two handles that touch, the one on the drag's side moves", async () => {
  const [, maximum] = await show({ value: [29, 30], minDistance: 1 });
  // The upper handle is pressed at 30 and dragged 10 steps down, but it can't come closer to 29.
  // The lower one therefore goes, to 20.
  await drag(maximum!, { x: -100 });
  expect(getValues()).toEqual([20, 30]);
  // Now there is room between them: the upper handle heads for 10 and stops one step, the
  // `minDistance`, above 20.
  await drag(maximum!, { x: -200 });
  expect(getValues()).toEqual([20, 21]);
});

test("a drag past the other handle leaves that where it is, also when it ends with a click on the track", async () => {
  const [, maximum] = await show({ value: [10, 20] });
  const track = page.find(".Slider__content");
  const { left } = track.getBoundingClientRect();
  // Lies at step 5, so if this click counted as a tap, it would pull the lower handle from 10 to
  // 5.
  const click = () => track.dispatchEvent(new MouseEvent("click", { clientX: left + 50, bubbles: true }));
  track.addEventListener("lostpointercapture", click);
  await drag(maximum!, { x: -150 });
  expect(getValues()).toEqual([10, 10]);
  track.removeEventListener("lostpointercapture", click);
  // A busy page takes the next press before the timers that the drag has set.
  track.addEventListener("lostpointercapture", () => {
    track.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
    click();
  });
  // 20 pixels take the upper handle from 10 to 12. The click that follows a fresh press is a tap
  // of its own, and moves the lower handle to 5.
  await drag(maximum!, { x: 20 });
  await vi.waitFor(() => expect(getValues()).toEqual([5, 12]));
});

test("a tap on the track moves the nearest handle, or tells whoever takes it", async () => {
  await show({ value: [5, 20] });
  const track = page.find(".Slider__content");
  // 81 pixels are 8.1 steps, nearer to 5 than to 20, and rounded to 8.
  await userEvent.click(track, { position: { x: 81, y: 20 } });
  expect(getValues()).toEqual([8, 20]);

  const onSliderClick = vi.fn();
  await show({ value: [5, 20], onSliderClick });
  await userEvent.click(page.find(".Slider__content"), { position: { x: 81, y: 20 } });
  expect(onSliderClick).toHaveBeenCalledExactlyOnceWith([8, 20]);
  // The handler took the tap, so `onChange` was not called and the owner's value stays.
  expect(getValues()).toEqual([5, 20]);
});

test("the keyboard moves the focused handle, and an owner may do so too", async () => {
  const sliderRef = createRef<SliderComponent>();
  const [, maximum] = await show({ value: [5, 20], sliderRef });
  await userEvent.tab();
  // Up, up, down, up: 5 becomes 7.
  await userEvent.keyboard("{ArrowRight}{ArrowUp}{ArrowLeft}+");
  expect(getValues()).toEqual([7, 20]);
  await userEvent.tab();
  expect(document.activeElement).toBe(maximum);
  await userEvent.keyboard("{End}{ArrowUp}");
  expect(getValues()).toEqual([7, 30]);
  // No event is involved: the call acts on the handle focused last, the upper one.
  sliderRef.current!.less();
  await vi.waitFor(() => expect(getValues()).toEqual([7, 29]));

  await page.show(
    <div dir="rtl">
      <Owner value={10} />
    </div>,
  );
  await userEvent.tab();
  // From right to left the range begins at the right, so the left arrow leads to higher values.
  await userEvent.keyboard("{ArrowLeft}");
  expect(getValues()).toEqual([11]);
});

test("a drag keeps the handle from its owner's values until it ends", async () => {
  const onBeforeChange = vi.fn();
  const onAfterChange = vi.fn();
  // This `onChange` replaces the owner's, so its value stays 20 throughout. The two drag callbacks
  // speak in steps from `min`: 20 is position 10, and 40 pixels later 14.
  const settings = { min: 10, max: 40, onChange: () => {}, onBeforeChange, onAfterChange };
  const [handle] = await show({ value: 20, ...settings });
  const before = handle!.getBoundingClientRect().left;
  await drag(handle!, { x: 40 });
  expect(onBeforeChange).toHaveBeenCalledExactlyOnceWith(10);
  expect(onAfterChange).toHaveBeenCalledExactlyOnceWith(14);
  await vi.waitFor(() => expect(handle!.getBoundingClientRect().left).toBe(before));
});

test("a slider that is disabled, or has nothing to choose, stays", async () => {
  // The second case has equal `min` and `max`, which must block the handle just as `disabled`
  // does.
  for (const settings of [{ disabled: true }, { min: 20, max: 20, useMaxPosIfValueEqualMin: true }]) {
    const onChange = vi.fn();
    const [handle] = await show({ value: 20, onChange, ...settings });
    await drag(handle!, { x: -50 });
    expect(handle!.tabIndex).toBe(-1);
    expect(onChange).not.toHaveBeenCalled();
  }
});
