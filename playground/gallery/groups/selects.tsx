import { Example, Kit, Live } from "../kit";

const games = ["Hold'em", "Omaha", "Short deck", "Stud", "Badugi", "Razz", "Five card draw", "Mixed games"];

/** A select whose choice can be changed. */
function Choice({ start = [0], ...props }: { start?: number[]; [property: string]: unknown }) {
  return (
    <Live start={start}>
      {(chosen, change) => (
        <Kit
          name="SELECT"
          items={games.map((text, value) => ({ key: value, value, text, selected: chosen.includes(value) }))}
          onSelectItem={(value: number) => {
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
      <Example title="in the middle of the screen">
        <Choice target="screen" place="center" popupTitle="Which game?" />
      </Example>
      <Example title="expanded">
        <Choice variant="expanded" />
      </Example>
    </>
  );
}
