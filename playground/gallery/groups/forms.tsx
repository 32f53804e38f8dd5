/*
 * Shows a registration form twice, once plain and once with errors. The form component draws the
 * fields from their parameters, while Registration holds the values and takes in each change.
 */
import { useState } from "preact/hooks";
import * as FieldType from "#registry/codes/FieldType";
import { unknownCountry } from "#services/records";
import { Example, Kit } from "../kit";

/**
 * The id matches telMask in the phone field's parameters.
 */
const countries = [{ ...unknownCountry, id: 371, dialCode: 371, phoneFormat: "+... .. ... ..." }];
/**
 * The position is the value: "Deutsch" is stored as 1.
 */
const languages = ["English", "Deutsch", "Čeština"].map((text, value) => ({ key: value, value, text }));

/**
 * The order of the keys is the order of the field list handed to the form.
 */
const fieldParameters = {
  nick: { label: "Nickname", placeholder: "Any name", required: true },
  password: {
    label: "Password",
    placeholder: "At least 8 characters",
    type: FieldType.PASSWORD,
    required: true,
  },
  phone: { label: "Telephone number", type: FieldType.TEL, telMask: 371, countries },
  language: { label: "Language", placeholder: "Choose one", type: FieldType.SELECT, items: languages },
  birthday: { label: "Birthday", placeholder: "Choose a day", type: FieldType.DATE },
  news: { label: "Send me news", type: FieldType.CHECKBOX },
};

interface Change {
  key: string;
  value: unknown;
}

function Registration(props: { showError?: boolean; fieldErrors?: Record<string, string> }) {
  const [values, setValues] = useState<Record<string, unknown>>({ nick: "Ace", news: true });
  // The check box "news" is turned over from the stored value, whatever value the change carries:
  // true becomes false. Every other field stores the value it is sent.
  const change = ({ key, value }: Change) =>
    setValues({ ...values, [key]: key === "news" ? !values.news : value });
  return (
    <div style="width: 24rem">
      <Kit
        name="FORM_COMPONENT"
        fieldList={Object.keys(fieldParameters)}
        fieldParameters={fieldParameters}
        fieldValues={values}
        handlerFormFieldChange={change}
        buttonsList={[
          { text: "Register", opt: { key: "save", themeKey: "simpleButton_success" } },
          { text: "Cancel", opt: { key: "cancel", themeKey: "simpleButton" } },
        ]}
        {...props}
      />
    </div>
  );
}

export default function Forms() {
  return (
    <>
      <Example title="form">
        <Registration />
      </Example>
      <Example title="form with errors">
        <Registration
          showError
          fieldErrors={{ nick: "This name is taken.", password: "Please fill in “Password”." }}
        />
      </Example>
    </>
  );
}
