/*
 * Drives the date picker through real clicks, keys and typing in a browser, and checks what it
 * reports, where the focus ends and where the calendar stands. A new page is made before each test
 * and removed after it; `show` draws the picker on it, and `openAt` also pins it to a spot and
 * opens the calendar. Reports go to the shared spy `report`, while the value handed in stays as
 * drawn unless a test draws again. Since the calendar is loaded when it first opens, tests wait
 * for it to appear before they act on it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page as browserPage, userEvent } from "vitest/browser";
import { BaseModel, ModelEventType } from "#framework/BaseModel";
import * as ModelType from "#registry/ModelType";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;
/**
 * Keeps the last reported value. `mockClear` empties the spy's calls but leaves this as it was.
 */
let chosen: unknown;
const report = vi.fn((date: unknown) => {
  chosen = date;
});

beforeEach(async () => {
  // Wider than the 480 pixels below which the calendar turns into a sheet, so it opens beside its
  // input.
  await browserPage.viewport(800, 896);
  page = createKitPage();
  report.mockClear();
});

afterEach(() => {
  page.remove();
});

const input = () => page.find<HTMLInputElement>("input");
const calendar = () => page.element.querySelector(".react-datepicker");
/**
 * The library pads the day to three digits in its class, "024" for 24, so this works for two-digit
 * numbers alone.
 */
const day = (number: number) => page.find(`.react-datepicker__day--0${number}`);

async function show(props: object = {}): Promise<void> {
  const Picker = page.get("DatePickerComponent");
  // Months count from 0: this is 23 November. `props` is spread last, so a test can replace any of
  // these defaults.
  const value = new Date(2015, 10, 23);
  await page.show(<Picker {...{ value, dateFormat: "dd.MM.yyyy" }} onChangeValue={report} {...props} />);
  await vi.waitFor(input);
}

test("a day is picked from the calendar, by mouse or by keys", async () => {
  await show();
  expect(input().value).toBe("23.11.2015");
  expect(calendar()).toBeNull();
  await userEvent.click(input());
  await vi.waitFor(() => expect(calendar()).not.toBeNull());
  await userEvent.click(day(24));
  expect(report).toHaveBeenCalledWith(new Date(2015, 10, 24));
  expect(calendar()).toBeNull();
  expect(document.activeElement).toBe(input());

  // This works because the choice gave the focus back to the input. The first arrow opens the
  // calendar, the second moves into it, onto the 23rd, as the value was not changed by the report;
  // one step right is the 24th again.
  await userEvent.keyboard("{ArrowDown}");
  await vi.waitFor(() => expect(calendar()).not.toBeNull());
  await userEvent.keyboard("{ArrowDown}{ArrowRight}{Enter}");
  expect(report).toHaveBeenCalledTimes(2);
  expect(chosen).toEqual(new Date(2015, 10, 24));

  // As where a clock was put on at midnight.
  await show({ value: new Date(2015, 10, 23, 1) });
  await userEvent.click(input());
  await vi.waitFor(() => expect(calendar()).not.toBeNull());
  await userEvent.click(day(26));
  // The library would carry 01:00 over to the new day; `Calendar` cuts the choice back to the
  // start of the day.
  expect(chosen).toEqual(new Date(2015, 10, 26));
});

test("on a phone the calendar takes the focus and gives it back; a keyboard still types into the field", async () => {
  page.remove();
  // The afterEach hook removes whichever page is in the variable by then, so the first one has to
  // go here.
  page = createKitPage({ isTouchScreen: true });
  await show();
  // As by Android's screen reader, which opens no calendar: the field needs a keyboard.
  input().focus();
  expect(input().inputMode).toBe("text");
  // As a tap on its label does.
  input().click();
  expect(input().inputMode).toBe("none");
  await vi.waitFor(() => expect(calendar()).not.toBeNull());
  await userEvent.keyboard("{Escape}");
  const endings = [
    () => userEvent.click(day(24)),
    () => userEvent.keyboard("{Escape}"),
    () => userEvent.keyboard("{ArrowDown}{ArrowRight}{Enter}"),
    () => userEvent.keyboard("{Control>}a{/Control}25.12.2015{Escape}"),
  ];
  for (const end of endings) {
    await userEvent.click(input());
    // Keys sent before the dialog has the focus would go to the field and test another path.
    await vi.waitFor(() => expect(document.activeElement).toBe(page.find("[role=dialog]")));
    await end();
    await vi.waitFor(() => expect([calendar(), document.activeElement]).toEqual([null, input()]));
  }
  // Four endings give three reports: Escape alone reports nothing, and the typed date counts once,
  // when its text is complete.
  const days = [new Date(2015, 10, 24), new Date(2015, 10, 24), new Date(2015, 11, 25)];
  expect(report.mock.calls.flat()).toEqual(days);
});

test("a date of birth is looked for thirty years back, and never in the future", async () => {
  await show({ name: "birthDate", value: null });
  await userEvent.click(input());
  await vi.waitFor(() => expect(calendar()).not.toBeNull());
  const today = new Date();
  const year = page.find<HTMLSelectElement>(".react-datepicker__year-select");
  expect(Number(year.value)).toBe(today.getFullYear() - 30);
  expect(Math.max(...[...year.options].map(({ value }) => Number(value)))).toBe(today.getFullYear());
  // A day after today isn't offered for a birth date, so it remains mere text and no date is
  // reported.
  await userEvent.fill(input(), `01.01.${today.getFullYear() + 1}`);
  expect(report).not.toHaveBeenCalledWith(expect.any(Date));
});

test("the calendar closes by Escape, Tab and a press elsewhere, and reports nothing then", async () => {
  await show();
  const closings = [
    () => userEvent.keyboard("{Escape}"),
    () => userEvent.keyboard("{Tab}"),
    () => userEvent.click(page.find(".popup-overlay"), { position: { x: 2, y: 2 } }),
  ];
  for (const close of closings) {
    await userEvent.click(input());
    await vi.waitFor(() => expect(calendar()).not.toBeNull());
    await close();
    await vi.waitFor(() => expect(calendar()).toBeNull());
  }
  expect(report).not.toHaveBeenCalled();
});

test("the calendar of an input closes when the application around the widgets changes its screens", async () => {
  const screens = new BaseModel();
  page.facade.registerModel(ModelType.SCREENS_MODEL, screens);
  const Input = page.get("INPUT");
  await page.show(<Input componentType="date" onChange={report} />);
  await vi.waitFor(input);
  await userEvent.click(input());
  await vi.waitFor(() => expect(calendar()).not.toBeNull());
  screens.emit(ModelEventType.HIDE_COMPONENTS_POPOVERS);
  await vi.waitFor(() => expect(calendar()).toBeNull());
});

test("a typed date counts when it is complete and within the limits", async () => {
  await show({ value: null, maxDate: new Date(2020, 0, 1) });
  expect(input().className).toContain("no-date");
  // None of the three counts yet: the first isn't written as "01.02.2015", the second names a day
  // that doesn't exist, and the third is past `maxDate`.
  await userEvent.fill(input(), "1.2.2015");
  await userEvent.fill(input(), "31.02.2015");
  await userEvent.fill(input(), "01.02.2021");
  expect(report).not.toHaveBeenCalled();
  await userEvent.fill(input(), "01.02.2015");
  expect(report).toHaveBeenCalledWith(new Date(2015, 1, 1));
  await userEvent.fill(input(), "");
  expect(report).toHaveBeenLastCalledWith(null);
  await userEvent.fill(input(), "3.4.2015");
  // Leaving the field ends the typing, and then the short form counts as well.
  await userEvent.keyboard("{Tab}");
  expect(report).toHaveBeenLastCalledWith(new Date(2015, 3, 3));
});

test("a form holds what the field says: a date, nothing, or a text that is none", async () => {
  let held: unknown = null;
  const Picker = page.get("DatePickerComponent");
  const hold = (value: unknown) => {
    held = value;
    void draw();
  };
  const draw = () =>
    page.show(
      <Picker value={held as Date} dateFormat="dd.MM.yyyy" maxDate={new Date(2020, 0, 1)} onType={hold} />,
    );
  const sent = vi.fn();
  // The key bubbles up here after the input has handled it, as a form would hear it, so `held` is
  // already up to date.
  page.element.addEventListener("keydown", ({ key }) => key === "Enter" && sent(held));
  await draw();
  await vi.waitFor(input);
  // Each row has the typed text, the value held at Enter and the text after leaving the field. A
  // date is rewritten by the pattern; a text that is no accepted date stays as typed.
  for (const [typed, value, shown] of [
    ["1.2.2015", new Date(2015, 1, 1), "01.02.2015"],
    ["1.2.15", { typed: "1.2.15" }, "1.2.15"],
    ["1.2.2021", { typed: "1.2.2021" }, "1.2.2021"],
    ["1.2.1090", { typed: "1.2.1090" }, "1.2.1090"],
    ["", null, ""],
  ] as const) {
    await userEvent.click(input());
    await userEvent.clear(input());
    await userEvent.keyboard(`${typed}{Enter}`);
    expect(sent).toHaveBeenLastCalledWith(value);
    expect(calendar()).toBeNull();
    input().blur();
    await vi.waitFor(() => expect(input().value).toBe(shown));
  }
});

test("the device's own input gives the day at local midnight, or null", async () => {
  await show({ useNative: true });
  expect([input().type, input().value]).toEqual(["date", "2015-11-23"]);
  await userEvent.fill(input(), "2015-11-24");
  expect(report).toHaveBeenLastCalledWith(new Date(2015, 10, 24));
  await userEvent.fill(input(), "");
  expect(report).toHaveBeenLastCalledWith(null);
  // The month first or the day: both are 11 in every region.
  await userEvent.keyboard("11112026");
  expect(report).toHaveBeenLastCalledWith(new Date(2026, 10, 11));

  report.mockClear();
  const earliest = new Date(2026, 10, 1);
  await show({ useNative: true, minDate: earliest });
  // The picker leaves the limits to the native input, so this day before `minDate` is still
  // reported. Drawing again with 1 November plays an owner that corrects it: the typed text must
  // give way, and the blur must not report a second time.
  await userEvent.fill(input(), "2026-10-11");
  await show({ useNative: true, minDate: earliest, value: earliest });
  await vi.waitFor(() => expect(input().value).toBe("2026-11-01"));
  input().blur();
  expect(report.mock.calls).toEqual([[new Date(2026, 9, 11)]]);

  report.mockClear();
  await show({ useNative: true, disabled: true });
  // A disabled input can't be filled like a player would, so the value and its event are made by
  // hand.
  input().value = "2015-11-24";
  input().dispatchEvent(new InputEvent("input", { bubbles: true }));
  expect(report).not.toHaveBeenCalled();
});

async function openAt(position: string, props: object): Promise<{ box: DOMRect; field: DOMRect }> {
  await show(props);
  // A fixed position and a small width make the field's edges predictable, whatever the page's
  // layout.
  page.find(".date-picker-component").style.cssText = `position: fixed; width: 60px; ${position}`;
  await userEvent.click(input());
  await vi.waitFor(() => expect(calendar()).not.toBeNull());
  return {
    box: page.find(".date-picker-popup").getBoundingClientRect(),
    field: input().getBoundingClientRect(),
  };
}

test("on a phone the calendar is a sheet at the bottom", async () => {
  page.remove();
  await browserPage.viewport(360, 640);
  page = createKitPage();
  const { box, field } = await openAt("top: 10px", { popperPlacement: "top-end" });
  // The sheet spans the screen's width, and the wanted "top-end" has no effect.
  expect([box.left, box.right, box.bottom]).toEqual([0, innerWidth, innerHeight]);
  expect(field.bottom).toBeLessThan(box.top);
});

test("the calendar opens where its owner wants it", async () => {
  const popperModifiers = { offset: { offset: "-5px, 10px" } };
  const { box, field } = await openAt("top: 450px; right: 10px", {
    popperPlacement: "top-end",
    popperModifiers,
  });
  // "end" lines up the right edges, and -5 along the side shifts the calendar left; 10 is the gap
  // between its bottom and the field's top.
  expect(box.right).toBeCloseTo(field.right - 5, 0);
  expect(box.bottom).toBeCloseTo(field.top - 10, 0);

  await show({ withPortal: true });
  const { top, bottom } = page.find(".date-picker-popup").getBoundingClientRect();
  // Centred means equal space above and below, give or take a pixel of rounding.
  expect(Math.abs(top - (innerHeight - bottom))).toBeLessThanOrEqual(1);
  expect(page.find(".popup-overlay").className).toContain("screen");
});

// Each row asks for a place without room: above a field at the top with flipping off, right of one
// at the right edge, and 900 pixels away on a screen 800 wide.
test.each([
  ["top: 0; left: 0", { popperPlacement: "top-end", popperModifiers: { flip: { enabled: false } } }],
  ["bottom: 0; right: 0", { popperPlacement: "right-start" }],
  ["top: 50%; right: 0", { monthsShown: 3, popperModifiers: { offset: { offset: [900, 900] } } }],
])("a calendar lies wholly on the screen: input at %s", async (position, props) => {
  const { box } = await openAt(position, props);
  // The smallest distance to the four screen edges; below zero is outside, with less than a pixel
  // allowed for fractions.
  expect(Math.min(box.left, box.top, innerWidth - box.right, innerHeight - box.bottom)).toBeGreaterThan(-1);
});

test("the arrow keys can be kept from moving through the days", async () => {
  await openAt("top: 0", { disabledKeyboardNavigation: true });
  // Opening by a click leaves the focus in the field, so the day is focused directly.
  day(23).focus();
  await userEvent.keyboard("{ArrowRight}");
  expect(document.activeElement).toBe(day(23));
});
