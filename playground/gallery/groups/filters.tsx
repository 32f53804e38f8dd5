/*
 * Shows three ways to filter: a phone's panel of selected filters, blocks that open and close, and
 * a range of dates. The kit's components are handed their values and report changes; the state is
 * kept here in Live, and every change stores a new array or object instead of altering the old
 * one.
 */
import type { FilterElement } from "#kit/FiltersToggledContainer/FiltersToggledContainer";
import type { DateRange } from "#kit/logic/dates";
import { Example, Kit, Live } from "../kit";

const games = ["Hold'em", "Omaha", "Stud"];
/**
 * The uniqueKey is what the delete handler compares: removing "speed" leaves "game" and "seats".
 */
const filters = [
  { uniqueKey: "game", id: "game", value: ["Hold'em", "Omaha"] },
  { uniqueKey: "speed", id: "speed", defaultValue: "Turbo" },
  { uniqueKey: "seats", id: "seats", value: "6 seats" },
];

function PhoneFilters() {
  return (
    <Live start={filters}>
      {(selectedFilters, change) => (
        <Kit
          name="PHONE_TOP_FILTERS_PANEL"
          title="Tournaments"
          firstActions={[{ type: "button", key: "back", icon: "navigation_back", label: "Back" }]}
          lastActions={[
            {
              type: "select",
              key: "games",
              icon: "filter",
              label: "Games",
              items: games.map((text) => ({ key: text, value: text, text, selected: text !== "Stud" })),
              multiSelection: true,
              useBlockWrapper: true,
              displayMarker: true,
            },
            { type: "button", key: "search", icon: "search", label: "Search" },
          ]}
          showSelectedFilters
          selectedFilters={selectedFilters}
          getTextItem={({ item }) => String(item)}
          onDelFiltersButton={({ key }) =>
            change(selectedFilters.filter(({ uniqueKey }) => uniqueKey !== key))
          }
        />
      )}
    </Live>
  );
}

/**
 * These are the starting values. Blocks keeps the current ones apart, by id, and lays them over
 * these elements at each drawing, so the titles, items and default values stay as they are.
 */
const elements: FilterElement[] = [
  { id: "search", elementType: "text", value: "", defaultValue: "" },
  { id: "games", elementType: "list", title: "Games", value: ["Omaha"], items: games },
  {
    id: "price",
    elementType: "range",
    title: "Buy-in",
    value: { min: 10, max: 60 },
    defaultValue: { min: 0, max: 100 },
  },
];

/** Blocks that open and close, and filters that keep what is chosen. */
function Blocks() {
  // Two states are nested: the outer one holds which blocks are collapsed, the inner one the
  // values. An id missing from the outer one counts as not collapsed, so its first toggle stores
  // true.
  return (
    <Live start={{} as Record<string, boolean>}>
      {(collapsed, collapse) => (
        <Live start={Object.fromEntries(elements.map(({ id, value }) => [id, value]))}>
          {(values, change) => {
            const set = ({ id }: FilterElement, value: unknown) => change({ ...values, [id]: value });
            return (
              <Kit
                name="FILTERS_TOGGLED_CONTAINER"
                structuredElements={elements.map((element) => ({ ...element, value: values[element.id] }))}
                filterBlocksCollapsed={collapsed}
                onShowToggledBlock={(id) => collapse({ ...collapsed, [id]: !collapsed[id] })}
                getTextItem={({ item }) => String(item)}
                isSelected={({ item, value }) => Array.isArray(value) && value.includes(item)}
                onChangeValue={(element, item: string) => {
                  // Only an element with a list of values may come here. An item is toggled: with
                  // ["Omaha"] chosen, "Stud" gives ["Omaha", "Stud"] and "Omaha" gives an empty
                  // list.
                  const chosen = values[element.id] as string[];
                  set(
                    element,
                    chosen.includes(item) ? chosen.filter((other) => other !== item) : [...chosen, item],
                  );
                }}
                getInputPlaceholder={({ id }) => (id === "search" ? "Find a tournament" : "")}
                onInputChange={(key, element, value) => {
                  // The search text is stored whole and must be tested first, as the other
                  // branches build a range. From 10 to 60, the key "min" with 20 gives 20 to 60;
                  // without a key the value is a pair, so [20, 80] gives 20 to 80.
                  if (element.id === "search") set(element, value);
                  else if (key) set(element, { ...(values[element.id] as object), [key]: value });
                  else set(element, { min: (value as number[])[0], max: (value as number[])[1] });
                }}
              />
            );
          }}
        </Live>
      )}
    </Live>
  );
}

export default function Filters() {
  return (
    <>
      <Example title="filters of a list on a phone">
        <PhoneFilters />
      </Example>
      <Example title="blocks of filters">
        <Blocks />
      </Example>
      <Example title="range of dates">
        <Live<DateRange> start={{ startDate: new Date(2025, 10, 3), endDate: new Date(2025, 10, 17) }}>
          {(range, change) => (
            <Kit name="DATE_RANGE_SELECT_COMPONENT" {...range} onChangeDateRange={change} />
          )}
        </Live>
      </Example>
    </>
  );
}
