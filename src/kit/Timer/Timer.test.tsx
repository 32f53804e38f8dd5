/*
 * Runs the timers in a real page and checks their texts, bar widths, canvas pixels and end
 * callbacks. Two clocks are involved: texts and arcs follow the faked date and timeouts, which
 * pass moves on, while bars follow the browser's animation clock, which moveBarTo sets by hand.
 * Each test therefore has to move the clock that its timer depends on. The page is made anew for
 * each test, and the fake clock is installed only after a first drawing has loaded the code.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { drawn } from "#framework/testing";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

beforeEach(async () => {
  page = createKitPage();
  // This variant brings the code of all others, which doesn't come while the clock stands still.
  const TimerContainer = page.get("TIMER_CONTAINER");
  await page.show(<TimerContainer variant="digital_radial" />);
  await page.show(null);
  // Only the date and the timeouts are faked; animation frames stay real, so that waiting for a
  // drawing still works.
  vi.useFakeTimers({ toFake: ["Date", "setTimeout", "clearTimeout"] });
});

afterEach(() => {
  page.remove();
  vi.useRealTimers();
});

const pass = (time: number) => vi.advanceTimersByTimeAsync(time);

/** A bar moves by the browser's own clock. */
async function moveBarTo(time: number) {
  // Setting the time past the end of a tween finishes it, which triggers its onfinish without any
  // real waiting.
  for (const animation of document.getAnimations()) animation.currentTime = time;
  await drawn();
}

/** The filled part of the bar. */
function getShare(): number {
  const bar = page.find(".Timer__bar").getBoundingClientRect();
  return page.find(".Timer__fill").getBoundingClientRect().width / bar.width;
}

test("a countdown text follows its owner's time, tells each end once and stands still in a pause", async () => {
  const Time = page.get("TimeComponent");
  const onTimerEnd = vi.fn();
  // Rounding up keeps a started second visible: half a second left reads as 1 s, and 0 s appears
  // only when nothing is left.
  const formatText = (seconds: number) => `${Math.ceil(seconds)} s`;
  const show = (props: object) =>
    page.show(
      <p>
        <Time interval={0.02} formatText={formatText} onTimerEnd={onTimerEnd} {...props} />
      </p>,
    );
  const getText = () => page.find("p").textContent;

  await show({ time: Date.now() + 500 });
  expect(getText()).toBe("1 s");
  await pass(520);
  expect(getText()).toBe("0 s");
  await show({ time: Date.now() + 60 });
  expect(getText()).toBe("1 s");
  await pass(120);
  expect(getText()).toBe("0 s");
  // Two countdowns have run out, of 500 and of 60 milliseconds, and each has told its end once
  // although the component stayed the same.
  expect(onTimerEnd).toHaveBeenCalledTimes(2);

  // The pause outlasts the 100 milliseconds that were left, so a text that went on counting would
  // show 0 s by now.
  await show({ time: Date.now() + 100, paused: true });
  await pass(150);
  expect(getText()).toBe("1 s");
  // A new time given within the pause is measured from the moment it arrives, hence the full 9
  // seconds.
  await show({ time: Date.now() + 9000, paused: true });
  expect(getText()).toBe("9 s");
  expect(onTimerEnd).toHaveBeenCalledTimes(2);
});

test("a bar stands at its share, or shrinks through its intervals and tells its end once", async () => {
  const Timer = page.get("TIMER");
  await page.show(<Timer fullTime={100} timeLeft={40} paused />);
  await vi.waitFor(() => expect(getShare()).toBeCloseTo(0.4));
  expect(page.find("[role=progressbar]").getAttribute("aria-valuenow")).toBe("40");

  const onComplete = vi.fn();
  // The bar begins at 600000 of 800000, a share of 0.75, and has to enter the interval at 400000,
  // a share of 0.5, after 200000 milliseconds.
  const intervals = { warning_1: 400_000 };
  for (const barTransform of [true, false]) {
    onComplete.mockClear();
    await page.show(
      <Timer fullTime={800_000} timeLeft={600_000} {...{ intervals, onComplete, barTransform }} />,
    );
    expect(getShare()).toBeGreaterThan(0.5);
    expect(page.find(".Timer").className).not.toContain("warning_1");
    // One millisecond past the border makes sure that the first tween has finished and the second
    // has set its class.
    await moveBarTo(200_001);
    expect(page.find(".Timer").className).toContain("warning_1");
    expect(getShare()).toBeLessThan(0.52);
    await moveBarTo(600_000);
    expect(onComplete).toHaveBeenCalledOnce();
    expect(getShare()).toBe(0);
  }
  // A time of zero doesn't open a new countdown, so the end told in the last round of the loop
  // isn't told again.
  await page.show(<Timer fullTime={800_000} timeLeft={0} intervals={intervals} onComplete={onComplete} />);
  await drawn();
  expect(onComplete).toHaveBeenCalledOnce();
});

test("in a right-to-left page a bar shrinks towards the right", async () => {
  const Timer = page.get("TIMER");
  await page.show(
    <div dir="rtl">
      <Timer fullTime={100} timeLeft={40} paused />
    </div>,
  );
  await vi.waitFor(() => expect(getShare()).toBeCloseTo(0.4));
  // The filled part must touch the right edge of the bar; its width alone would be the same in
  // either direction.
  const { right } = page.find(".Timer__bar").getBoundingClientRect();
  expect(page.find(".Timer__fill").getBoundingClientRect().right).toBeCloseTo(right);
});

test("an arc shows what is left in the interval's colour, and tells the end of each countdown", async () => {
  const Timer = page.get("TIMER");
  const onComplete = vi.fn();
  const show = (props: object) =>
    page.show(
      <Timer
        variant="radial"
        fullTime={100}
        radialTimerLineWidth={0.4}
        radialTimerEmptyColor="#00ff00"
        radialTimerIntervalColors={{ soon: { empty: "#ff0000" } }}
        intervals={{ soon: 30 }}
        {...{ onComplete, ...props }}
      />,
    );
  /** The colour of the ring at a place of the clock, beginning at three. */
  const getColor = (turn: number) => {
    const canvas = page.find<HTMLCanvasElement>("canvas");
    // A line of 0.4 runs around a radius of 0.3 of the canvas, so the ring covers 0.1 to 0.5 from
    // the centre and a point at 0.4 lies within it.
    const at = (share: number) => Math.round(canvas.width * (0.5 + 0.4 * share));
    const angle = 2 * Math.PI * turn;
    const { data } = canvas.getContext("2d")!.getImageData(at(Math.cos(angle)), at(Math.sin(angle)), 1, 1);
    return [...data];
  };

  await show({ timeLeft: 50, paused: true });
  await pass(50);
  // Half the time is left, so the upper half, from 0.5 to a full turn, is painted, and the place
  // at 0.25 stays transparent.
  expect(getColor(0.75)).toEqual([0, 255, 0, 255]);
  expect(getColor(0.25)).toEqual([0, 0, 0, 0]);
  await show({ timeLeft: 25, paused: true });
  await pass(50);
  // With 25 left the interval that begins at 30 is in force, which turns the last quarter red; 0.6
  // lies before that quarter.
  expect(getColor(0.9)).toEqual([255, 0, 0, 255]);
  expect(getColor(0.6)).toEqual([0, 0, 0, 0]);

  // Only the two countdowns of 60 tell an end; the zero between them follows one that has already
  // been told.
  for (const timeLeft of [60, 0, 60]) await show({ timeLeft }).then(() => pass(150));
  expect(onComplete).toHaveBeenCalledTimes(2);
});

test("a timer with a text counts whole seconds and tells its end once", async () => {
  const TimerContainer = page.get("TIMER_CONTAINER");
  const onComplete = vi.fn();
  for (const variant of ["digital", "digital_radial"]) {
    onComplete.mockClear();
    // The key makes a new component for each variant, so nothing is carried over from the one
    // before.
    const props = { key: variant, variant, fullTime: 10000, intervals: { warning_1: 1000 }, onComplete };
    await page.show(<TimerContainer {...props} timeLeft={9700} />);
    expect(page.find("[role=timer]").textContent).toBe("9");
    expect(page.find("[role=timer]").className).not.toContain("warning_1");
    await page.show(<TimerContainer {...props} timeLeft={100} />);
    expect(page.find("[role=timer]").textContent).toBe("0");
    expect(page.find("[role=timer]").className).toContain("warning_1");
    await pass(200);
    expect(onComplete).toHaveBeenCalledOnce();
  }
});
