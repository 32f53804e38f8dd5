/*
 * Shows the table with row states, in a phone variant and with 5,000 rows, and two paginators that
 * share one page number. Rows and columns are built by position, so their order has to agree.
 * `Live` keeps the page number, so turning a page doesn't build the long list again.
 */
import type { TableCell } from "#kit/Table/Table";
import { readChoices } from "../choices";
import { Example, Kit, Live } from "../kit";

const titles = { name: "Name", nickname: "Nickname", date: "Invited", status: "Status", action: "" };
/**
 * The order of `titles` must match the cells in `createRow`: the phone example cuts both with
 * `slice(1, 4)`, which leaves nickname, date and status.
 */
const columns = Object.entries(titles).map(([key, text]) => ({ key, text }));
const people = [
  "Alice Anders",
  "Boris Novak",
  "Clara Weiss",
  "Dora Smith",
  "Emil Forsberg",
  "Fatima Al-Sayed",
];

/**
 * Extra properties, such as `selected`, go on the first cell only, beside `rowKey`. For index 7
 * the name is the second one, Boris Novak, the nickname "boris8" and the day 8.
 */
function createRow(index: number, props?: Partial<TableCell>) {
  const name = people[index % people.length]!;
  // Indices 0, 3, 6 and so on are registered; the two after each of them are invited.
  const isInvited = index % 3 > 0;
  // For a registered person this returns false, which draws an empty cell.
  const renderCell = () =>
    isInvited && <Kit name="SIMPLE_BUTTON" variant="small" text="Resend" tabIndex={0} />;
  return [
    { key: "name", text: name, rowKey: index, ...props },
    { key: "nickname", text: `${name.split(" ")[0]!.toLowerCase()}${index + 1}` },
    { key: "date", text: `${(index % 28) + 1} Nov 2025` },
    { key: "status", text: isInvited ? "Invited" : "Registered" },
    { key: "action", renderCell },
  ];
}

/**
 * Names repeat after six rows, but `rowKey` is the index and stays unique.
 */
const createRows = (count: number) => Array.from({ length: count }, (_, index) => createRow(index));

export default function Tables() {
  // The chosen device decides the layout here; the phone example fixes its own type instead.
  const type = readChoices().device === "phone" ? "list" : "table";
  const states = [createRow(0), createRow(1, { selected: true }), createRow(2, { disabled: true })];
  return (
    <>
      <Example title="rows that can be tapped, selected, disabled">
        <Kit name="TABLE" {...{ type, columns }} list={states} onRowClick={() => undefined} />
      </Example>
      <Example title="default_phone">
        <Kit
          name="TABLE"
          variant="default_phone"
          type="table"
          columns={columns.slice(1, 4)}
          list={createRows(3).map((row) => row.slice(1, 4))}
        />
      </Example>
      <Example title="5,000 rows">
        <div style="width: 100%; height: 24em">
          <Kit name="TABLE" className="long" {...{ type, columns }} list={createRows(5000)} sortable />
        </div>
      </Example>
      <Example title="pages">
        <Live start={4}>
          {(currentPage, onChange) =>
            (["PAGINATOR", "PaginatorComponent"] as const).map((name) => (
              <Kit key={name} {...{ name, currentPage, onChange }} pageCount={20} maxItems={3} edges={1} />
            ))
          }
        </Live>
      </Example>
    </>
  );
}
