/*
 * Draws the table in a live page and checks its sorting, its taps, its card form and its lazy rows
 * by what stands in the DOM. Each test gets a fresh kit page, which showTable fills and getNames
 * reads back in document order.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";
import type { TableCell } from "./Table";

let page: KitPage;

beforeEach(() => {
  page = createKitPage();
});

afterEach(() => {
  page.remove();
});

const columns = [
  { key: "name", text: "Name" },
  { key: "score", text: "Score" },
];

/**
 * Only the first cell takes `row`, since the table reads what concerns the whole row from there.
 */
const createRow = (name: string, score: string | number, row: Partial<TableCell> = {}): TableCell[] => [
  { key: "name", text: name, rowKey: name, ...row },
  { key: "score", text: score },
];

const getNames = () =>
  [...page.element.querySelectorAll(".Table__body_item.name")].map(({ textContent }) => textContent);

async function showTable(props: object): Promise<void> {
  const Table = page.get("TABLE");
  // A bounded height makes long lists overflow, so that there is something to scroll and rows lie
  // beyond the screen.
  await page.show(
    <div style="height: 400px">
      <Table columns={columns} {...props} />
    </div>,
  );
  await vi.waitFor(() => page.find(".Table"));
}

test("a head cell sorts its column up, down and not at all, by tap or by key", async () => {
  const onHeadColumnClick = vi.fn();
  await showTable({
    list: [createRow("b", 1), createRow("A", 2), createRow("c", 2)],
    sortable: true,
    onHeadColumnClick,
  });
  const head = page.find(".Table__head_item.name");
  expect(getNames()).toEqual(["b", "A", "c"]);
  await userEvent.click(head);
  expect(getNames()).toEqual(["A", "b", "c"]);
  expect(head.getAttribute("aria-sort")).toBe("ascending");
  // The click has left the focus on the head cell, whose tabIndex of 0 lets it take keys.
  await userEvent.keyboard("{Enter}");
  expect(getNames()).toEqual(["c", "b", "A"]);
  await userEvent.click(head);
  expect(getNames()).toEqual(["b", "A", "c"]);
  expect(onHeadColumnClick).toHaveBeenLastCalledWith({ index: 0, key: "name" });
});

test("a table that its owner sorts only shows the order", async () => {
  const list = [createRow("b", 1), createRow("A", 2)];
  await showTable({ list, sortField: "score" });
  expect(getNames()).toEqual(["b", "A"]);
  expect(page.find(".Table__head_item.score").getAttribute("aria-sort")).toBe("ascending");
  // Nothing to tap leaves the head cell without a tabIndex.
  expect(page.find(".Table__head_item.name").tabIndex).toBe(-1);
});

test("rows are tapped unless they are disabled or selected", async () => {
  const onRowClick = vi.fn();
  const onRowDoubleClick = vi.fn();
  const list = [
    createRow("a", 1),
    createRow("b", 2, { disabled: true }),
    createRow("c", 3, { selected: true }),
  ];
  await showTable({ list, onRowClick, onRowDoubleClick });
  for (const row of page.element.querySelectorAll(".Table__body_row"))
    await userEvent.dblClick(row, { force: true });
  // A double click holds two taps, hence "a" twice; the selected row takes no tap but still
  // answers the double click.
  expect(onRowClick.mock.calls.map(([{ rowKey }]) => rowKey)).toEqual(["a", "a"]);
  expect(onRowDoubleClick.mock.calls.map(([{ index }]) => index)).toEqual([0, 2]);
});

test("cards carry the heads of the columns", async () => {
  const renderCell = (_: TableCell, rowIndex: number) => <b>{rowIndex}</b>;
  await showTable({ type: "list", list: [[...createRow("a", 1), { key: "own", renderCell }]] });
  expect(page.element.querySelector(".Table__head")).toBeNull();
  // Three cells but two heads: the one with its own renderCell draws no head.
  expect(page.element.querySelectorAll(".Table__body_item_head")).toHaveLength(2);
  expect(page.find(".own").textContent).toBe("0");
});

test("of a long list only the rows near the screen are drawn, wherever it is scrolled", async () => {
  // 150 rows are wrapped one by one, while 5000 exceed the limit of 200 and pass through LazyList.
  for (const count of [150, 5000]) {
    await showTable({ list: Array.from({ length: count }, (_, index) => createRow(`row ${index}`, index)) });
    const area = page.find(".scroll-area");
    for (const place of [0, 0.5, 1]) {
      area.scrollTop = place * area.scrollHeight;
      // Halfway through 150 rows this is 0.5 * 149 = 74.5, rounded to row 75.
      const expected = `row ${Math.round(place * (count - 1))}`;
      await vi.waitFor(() => expect(getNames()).toContain(expected));
      expect(getNames().length).toBeLessThan(40);
    }
  }
});
