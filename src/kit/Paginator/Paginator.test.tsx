/*
 * Runs the same checks on both paginators: which buttons report a page, and which page they
 * report.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

test.each([
  { key: "PAGINATOR", button: ".TabButton" },
  { key: "PaginatorComponent", button: ".paginator-button" },
])("$key reports pages other than the current one", async ({ key, button }) => {
  page = createKitPage();
  const Paginator = page.get(key);
  const onChange = vi.fn();
  const show = (currentPage: number) =>
    page.show(<Paginator {...{ currentPage, onChange }} pageCount={20} maxItems={3} edges={1} />);
  const getButtons = () => [...page.element.querySelectorAll(button)];
  // Buttons are found by their visible text. force clicks without the usual checks that the target
  // can take it, which the disabled ones need.
  const tap = (text: string) =>
    userEvent.click(getButtons().find(({ textContent }) => textContent === text)!, { force: true });

  await show(0);
  // Four steps and four entries of the page window make eight.
  await vi.waitFor(() => expect(getButtons()).toHaveLength(8));
  for (const text of ["«", "1", "..."]) await tap(text);
  expect(onChange).not.toHaveBeenCalled();

  await show(10);
  expect(getButtons().map(({ textContent }) => textContent)).toHaveLength(11);
  // Texts count from 1 and pages from 0, so "12" reports 11. currentPage stays 10 throughout,
  // since the test doesn't feed the reported page back.
  for (const text of ["12", "«", "»"]) await tap(text);
  // The focus is on "»" after the last click; one step back is the next-page button, which reports
  // 10 + 1 = 11.
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}{Enter}");
  expect(onChange.mock.calls.flat()).toEqual([11, 0, 19, 11]);
});
