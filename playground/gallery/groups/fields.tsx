/*
 * Shows text inputs, dates and split codes, each inside the frame of a form field. Field,
 * DateField and CodeField work alike: they take the label out for Frame, keep the value in a Live
 * that begins with the given one, and hand the remaining properties to the control. Fields then
 * lists the variants, masks and states by passing different properties.
 */
import type { ComponentChildren } from "preact";
import type { PropsOf } from "#framework/view/components";
import type { ViewProps } from "#framework/view/View";
import type { TextInputProps } from "#kit/Input/Input";
import { unknownCountry } from "#services/records";
import { Example, Kit, Live } from "../kit";

/**
 * Keyed by the country's id, so that country={371} in the example of a telephone number finds its
 * entry.
 */
const countriesData = {
  371: { ...unknownCountry, id: 371, dialCode: 371, phoneFormat: "+... .. ... ..." },
};

interface FrameProps {
  label: ComponentChildren;
  error?: string;
  disabled?: boolean;
}

/** The frame that a control has in a form. */
function Frame(props: FrameProps & { children: ComponentChildren }) {
  // The error alone decides whether it is shown: "This name is taken." gives showError true, a
  // missing or empty error gives false. The label, error and children pass through with the
  // spread.
  return (
    <div style="width: 20rem; margin-bottom: 0.75rem">
      <Kit name="FORM_FIELD" showError={Boolean(props.error)} {...props} />
    </div>
  );
}

/**
 * The property disabled is read without being taken out, so both the frame and the input get it;
 * label and error go to the frame only. The value given is just the start: later ones come from
 * Live, and the spread stands first so that it cannot replace them.
 */
function Field({ label, error, value = "", ...props }: FrameProps & TextInputProps & ViewProps) {
  return (
    <Frame label={label} error={error} disabled={props.disabled}>
      <Live start={value}>
        {(current, change) => <Kit {...props} name="INPUT" value={current} onChange={change} tabIndex={0} />}
      </Live>
    </Frame>
  );
}

/**
 * An empty date is null here, not an empty text. The picker reports through onChangeValue instead
 * of onChange, and only the label goes to the frame.
 */
function DateField({ label, value = null, ...props }: FrameProps & PropsOf<"DatePickerComponent">) {
  return (
    <Frame label={label}>
      <Live start={value}>
        {(current, change) => (
          <Kit
            {...props}
            name="DatePickerComponent"
            value={current}
            onChangeValue={(date: Date | null) => change(date)}
          />
        )}
      </Live>
    </Frame>
  );
}

function CodeField({ label, value = "", ...props }: FrameProps & PropsOf<"SPLIT_INPUTS">) {
  return (
    <Frame label={label}>
      <Live start={value}>
        {(current, change) => <Kit {...props} name="SPLIT_INPUTS" value={current} onChange={change} />}
      </Live>
    </Frame>
  );
}

/**
 * Months count from 0 in a Date, so new Date(2015, 10, 23) is the 23rd of November 2015.
 */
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
      <Example title="vertical frames">
        <Kit name="FORM_FIELD" variant="vertical" label="Wagered">
          120.00 € of 500.00 €
        </Kit>
      </Example>
      <Example title="dates">
        <DateField label="day" value={new Date(2015, 10, 23)} />
        <DateField label="month" showMonthYearPicker dateFormat="MM/yy" placeholder="MM/YY" />
        <DateField label="by the device" useNative placeholder="Choose a day" />
        <DateField label="in the middle of the screen" withPortal />
        <Field label="time" componentType="time" value="18:30" />
      </Example>
      <Example title="codes">
        <CodeField label="groups of one" value="1-_-3-_" />
        <CodeField
          label="groups with texts between"
          mask="(___) ___-____"
          showSplitChar
          showSplitTextAsChar
        />
        <CodeField label="groups with icons between" mask="__-__-__" showSplitChar />
      </Example>
    </>
  );
}
