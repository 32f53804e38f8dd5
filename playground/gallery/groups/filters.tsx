import { Example, Kit, Live } from "../kit";

const games = ["Hold'em", "Omaha", "Stud"];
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
          firstActions={[{ type: "button", key: "back", icon: "navigation_back" }]}
          lastActions={[
            {
              type: "select",
              key: "games",
              icon: "filter",
              items: games.map((text) => ({ key: text, value: text, text, selected: text !== "Stud" })),
              multiSelection: true,
              useBlockWrapper: true,
              displayMarker: true,
            },
            { type: "button", key: "search", icon: "search" },
          ]}
          showSelectedFilters
          selectedFilters={selectedFilters}
          getTextItem={({ item }: { item: string }) => item}
          onDelFiltersButton={({ key }: { key: string }) =>
            change(selectedFilters.filter(({ uniqueKey }) => uniqueKey !== key))
          }
        />
      )}
    </Live>
  );
}

export default function Filters() {
  return (
    <Example title="filters of a list on a phone">
      <PhoneFilters />
    </Example>
  );
}
