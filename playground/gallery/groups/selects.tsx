/*
 * Shows the select in its variants, over a short list of games and a long list of countries.
 * `Choice` keeps the chosen positions in `Live` and works out from them which items are selected.
 * A press goes through `onSelectItem`, which stores a new array and so draws the items again.
 */
import { Example, Kit, Live } from "../kit";

const games = ["Hold'em", "Omaha", "Short deck", "Stud", "Badugi", "Razz", "Five card draw", "Mixed games"];

const countryNames = new Intl.DisplayNames("en", { type: "region" });
const letters = [..."ABCDEFGHIJKLMNOPQRSTUVWXYZ"];
/**
 * All 676 pairs of letters, from AA to ZZ, are tried as region codes.
 */
const codes = letters.flatMap((first) => letters.map((second) => first + second));
/**
 * For a pair without a name, `of` returns the pair itself, so the filter on length drops it, while
 * "DE" becomes "Germany" and stays. The set removes names that several codes share.
 */
const countries = [...new Set(codes.map((code) => countryNames.of(code)!))]
  .filter((name) => name.length > 2)
  .sort();

interface ChoiceProps {
  names?: string[];
  start?: number[];
  /**
   * Lets other properties through to the select, at the price of leaving their types unchecked.
   */
  [property: string]: unknown;
}

/** A select whose choice can be changed. */
function Choice({ names = games, start = [0], ...props }: ChoiceProps) {
  // Values are positions in `names`, so `start` must hold positions too, not texts.
  return (
    <Live start={start}>
      {(chosen, change) => (
        <Kit
          name="SELECT"
          items={names.map((text, value) => ({ key: value, value, text, selected: chosen.includes(value) }))}
          onSelectItem={(value: number) => {
            // A single choice replaces the array. With several, a press toggles: from [0, 1],
            // pressing 1 leaves [0], and pressing 3 gives [0, 1, 3].
            if (!props.multiSelect) change([value]);
            else
              change(chosen.includes(value) ? chosen.filter((other) => other !== value) : [...chosen, value]);
          }}
          tabIndex={0}
          {...props}
        />
      )}
    </Live>
  );
}

export default function Selects() {
  return (
    <>
      <Example title="default, transparent">
        <Choice />
        <Choice variant="transparent" />
      </Example>
      <Example title="nothing chosen, disabled">
        <Choice start={[]} placeholder="Choose a game" />
        <Choice disabled />
      </Example>
      <Example title="several choices">
        <Choice start={[0, 1]} multiSelect />
      </Example>
      <Example title="with search">
        <Choice useSearch placeholder="Find a game" emptyFindText="No such game" />
      </Example>
      <Example title="a long list, with search">
        <Choice names={countries} popupUseTargetWidth useCheckbox={false} />
        <Choice names={countries} useSearch useCheckbox={false} maxColumnItems={-1} popupUseTargetWidth />
      </Example>
      <Example title="in the middle of the screen">
        <Choice target="screen" place="center" popupTitle="Which game?" />
      </Example>
      <Example title="expanded">
        <Choice variant="expanded" />
      </Example>
    </>
  );
}
