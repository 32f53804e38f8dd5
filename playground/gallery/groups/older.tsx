/*
 * Shows the deprecated buttons, check boxes, menu items, select fields and text areas in their
 * states. Only the select fields and text areas keep a value, through TextField; the others are
 * drawn with fixed properties.
 */
import type { PropsOf } from "#framework/view/components";
import { Example, Kit, Live } from "../kit";

const currencies = ["", "Euro", "Dollar", "Pound"];

/**
 * The name decides which properties are allowed: a select field is disabled here with disable, a
 * text area with disabled.
 */
type TextFieldProps = { start?: string } & (
  | ({ name: "TextArea" } & PropsOf<"TextArea">)
  | ({ name: "SelectField_deprecated" } & PropsOf<"SelectField_deprecated">)
);

/**
 * The label stands before the spread, so a caller may replace it; value and onChange stand after
 * it, so the state in Live always wins. Both components report an event, and the new text is read
 * from its target.
 */
function TextField({ start = "", ...props }: TextFieldProps) {
  return (
    <Live start={start}>
      {(value, change) => (
        <Kit
          label={props.name === "TextArea" ? "What happened?" : "Currency"}
          {...props}
          value={value}
          onChange={({ target }: Event) => change((target as HTMLInputElement).value)}
          tabIndex={0}
        />
      )}
    </Live>
  );
}

/** Screens that the newer components have not reached yet are drawn with these. */
export default function Older() {
  // The states are plain objects spread over the same component. Their position can serve as the
  // key because these lists never change. The plain check box is shown in four states; the two
  // other looks leave out the one that is disabled and not checked.
  return (
    <>
      <Example title="buttons">
        <Kit name="SimpleButton_deprecated">Save</Kit>
        <Kit name="SimpleButton_deprecated" disable>
          Save
        </Kit>
        <Kit name="Button_deprecated">Back</Kit>
        <Kit name="Button_deprecated" disable>
          Back
        </Kit>
      </Example>
      <Example title="check boxes">
        {[{}, { checked: true }, { disable: true }, { disable: true, checked: true }].map((state, key) => (
          <Kit key={key} name="SimpleCheckBox_deprecated" label="Remember me" {...state} />
        ))}
      </Example>
      {["radio-button-white", "switch-checkbox"].map((look) => (
        <Example key={look} title={look}>
          {[{}, { checked: true }, { disable: true, checked: true }].map((state, key) => (
            <Kit key={key} name="SimpleCheckBox_deprecated" baseClassName={look} label={look} {...state} />
          ))}
        </Example>
      ))}
      <Example title="menu">
        <div style="width: 18rem">
          <Kit name="MenuItem_deprecated">From the gallery</Kit>
          <Kit name="MenuItem_deprecated" select value="12.50 €">
            Euro
          </Kit>
          <Kit name="MenuItem_deprecated" disable>
            Take a picture
          </Kit>
        </div>
      </Example>
      <Example title="choices: empty, chosen, disabled">
        <div style="width: 18rem; display: grid; gap: 0.5rem">
          <TextField name="SelectField_deprecated" items={currencies} placeholder="Currency" />
          <TextField name="SelectField_deprecated" items={currencies} start="Euro" />
          <TextField name="SelectField_deprecated" items={currencies} start="Euro" disable />
        </div>
      </Example>
      <Example title="long text: empty, filled, disabled">
        <div style="width: 18rem; display: grid; gap: 0.5rem">
          <TextField name="TextArea" placeholder="What happened?" />
          <TextField name="TextArea" start="The table froze after the flop." />
          <TextField name="TextArea" start="The table froze after the flop." disabled />
        </div>
      </Example>
    </>
  );
}
