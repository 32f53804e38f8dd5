/*
 * Drives the date range select by real clicks on calendar days, and checks both the dates it shows
 * and the callbacks it makes. Each test gets a fresh kit page with a fixed date format. showRange
 * puts an owner on that page, waits for the calendar and hands back the spies; the tests then
 * click through getDay and read the chosen dates through getDates.
 */
import { Component } from "preact";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import type { AnyView } from "#framework/view/components";
import type { DateRange } from "../logic/dates";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

const dataFormatter = { formatLocaleDateTime: (date: Date) => date.toDateString() };
/**
 * Date counts months from zero, so 10 is November.
 */
const november = (day: number) => new Date(2025, 10, day);

beforeEach(() => {
  page = createKitPage({ dataFormatter });
});

afterEach(() => {
  page.remove();
});

interface OwnerProps {
  view: AnyView;
  onChangeDateRange: (range: DateRange) => void;
  onChangeEndDate: (date: Date) => void;
}

/** Keeps what is picked in the calendar, as copies. */
class Owner extends Component<OwnerProps, DateRange> {
  override state = { startDate: november(3), endDate: november(17) };

  private change = ({ startDate, endDate }: DateRange) => {
    this.props.onChangeDateRange({ startDate, endDate });
    this.setState({ startDate: new Date(startDate!), endDate: new Date(endDate!) });
  };

  override render() {
    const { view: Select, onChangeEndDate } = this.props;
    return <Select {...this.state} onChangeDateRange={this.change} onChangeEndDate={onChangeEndDate} />;
  }
}

async function showRange() {
  const reports = { onChangeDateRange: vi.fn(), onChangeEndDate: vi.fn() };
  await page.show(<Owner view={page.get("DATE_RANGE_SELECT_COMPONENT")} {...reports} />);
  // getDay throws until the day is drawn, which makes waitFor try again.
  await vi.waitFor(() => getDay("10"));
  // Mounting replaces the default range in the select's state with the owner's, which already
  // counts as a changed end, so the calls made until now are dropped.
  reports.onChangeDateRange.mockClear();
  return reports;
}

function getDay(text: string): Element {
  // Days of neighbouring months are left out, as their numbers repeat: with weeks from Monday,
  // November 2025 is drawn from October 27 on, and "27" would find that day first.
  const days = page.element.querySelectorAll("[role=gridcell]:not(.react-datepicker__day--outside-month)");
  const day = [...days].find(({ textContent }) => textContent === text);
  if (!day) throw new Error(`No day ${text}`);
  return day;
}

const getDates = () =>
  [...page.element.querySelectorAll("[class$=date_info__text]")].map(({ textContent }) => textContent);

test("a range is reported once its second date is picked", async () => {
  const { onChangeDateRange } = await showRange();
  expect(getDates()).toEqual(["Mon Nov 03 2025", "Mon Nov 17 2025"]);
  await userEvent.click(getDay("10"));
  expect(getDates()).toEqual(["Mon Nov 10 2025", ""]);
  expect(onChangeDateRange).not.toHaveBeenCalled();
  await userEvent.click(getDay("12"));
  expect(getDates()).toEqual(["Mon Nov 10 2025", "Wed Nov 12 2025"]);
  expect(onChangeDateRange).toHaveBeenCalledOnce();
});

test("each date has a field, and a calendar that marks it", async () => {
  const { onChangeDateRange, onChangeEndDate } = await showRange();
  await userEvent.click(page.find("[class*=selection_button]"));
  await vi.waitFor(() => expect(page.element.querySelectorAll("input")).toHaveLength(2));
  const foldButtons = page.element.querySelectorAll(".input-block .SimpleButton");
  // Fields are drawn start first, so the second button unfolds the calendar of the end date.
  await userEvent.click(foldButtons[1]!);
  await vi.waitFor(() => expect(getDay("17").getAttribute("aria-selected")).toBe("true"));
  await userEvent.click(getDay("20"));
  // This owner doesn't store a single date, so the 20th is shown from the select's own state.
  expect(getDates()).toEqual(["Mon Nov 03 2025", "Thu Nov 20 2025"]);
  expect(onChangeEndDate).toHaveBeenCalledExactlyOnceWith(november(20));
  expect(onChangeDateRange).not.toHaveBeenCalled();
});
