import type { ComponentChildren } from "preact";
import { unknownCountry } from "#services/records";
import { Example, Kit, Live } from "../kit";

const countriesData = {
  371: { ...unknownCountry, id: 371, dialCode: 371, phoneFormat: "+... .. ... ..." },
};

interface FieldProps {
  label: ComponentChildren;
  /** The component; the input when left out. */
  name?: string;
  value?: unknown;
  error?: string;
  [property: string]: unknown;
}

/** An input that can be typed into, in the frame that it has in a form. */
function Field({ label, name = "INPUT", value = "", error, ...props }: FieldProps) {
  const isDate = name === "DatePickerComponent";
  return (
    <div style="width: 20rem; margin-bottom: 0.75rem">
      <Kit name="FORM_FIELD" label={label} error={error} showError={Boolean(error)} disabled={props.disabled}>
        <Live start={value}>
          {(current, change) => (
            <Kit
              name={name}
              value={current}
              {...{ [isDate ? "onChangeValue" : "onChange"]: change }}
              tabIndex={0}
              {...props}
            />
          )}
        </Live>
      </Kit>
    </div>
  );
}

export default function Fields() {
  return (
    <>
      <Example title="states">
        <Field label="Empty" placeholder="Any name" />
        <Field label="Filled" value="Ace of Clubs" />
        <Field label="Wrong" value="Ace of Clubs" error="This name is taken." />
        <Field label="Disabled" value="Ace of Clubs" disabled />
        <Field label="Can be read only" value="Ace of Clubs" readOnly />
      </Example>
      <Example title="variants">
        <Field
          label="rounded, with icon and clear button"
          variant="rounded"
          withIcon
          icon="search"
          useClearButton
          placeholder="Find a game"
        />
        <Field label="transparent" variant="transparent" value="Ace of Clubs" />
        <Field
          label="formatted until it is edited"
          value="100"
          valueFormatForShow={(value: string) => `${value} €`}
        />
        <Field label="another text until it is edited" value="100" focused={null} blurText="a hundred" />
      </Example>
      <Example title="masks">
        <Field label="number" componentType="number" placeholder="Digits only" />
        <Field label="telephone number" componentType="tel" country={371} countriesData={countriesData} />
        <Field label="telephone number without a country" componentType="tel" />
        <Field
          label="card"
          componentType="mask"
          mask="____ ____ ____ ____"
          formatChars={{ _: "[0-9]" }}
          inputMode="numeric"
        />
      </Example>
      <Example title="dates">
        <Field label="day" name="DatePickerComponent" value={new Date(2015, 10, 23)} />
        <Field
          label="month"
          name="DatePickerComponent"
          showMonthYearPicker
          dateFormat="MM/yy"
          placeholder="MM/YY"
        />
        <Field label="by the device" name="DatePickerComponent" useNative placeholder="Choose a day" />
      </Example>
      <Example title="codes">
        <Field label="groups of one" name="SPLIT_INPUTS" value="1-_-3-_" />
        <Field
          label="groups with texts between"
          name="SPLIT_INPUTS"
          mask="(___) ___-____"
          showSplitChar
          showSplitTextAsChar
        />
        <Field label="groups with icons between" name="SPLIT_INPUTS" mask="__-__-__" showSplitChar />
      </Example>
    </>
  );
}
