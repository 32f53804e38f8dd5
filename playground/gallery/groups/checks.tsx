/*
 * Shows the check box in its three variants and inside form fields. Each Check keeps its own state
 * in a Live, so the examples can be switched on and off.
 */
import type { PropsOf } from "#framework/view/components";
import { Example, Kit, Live } from "../kit";

/**
 * Only start goes to Live; the rest reaches the CHECKBOX. A tap stores the opposite of the current
 * value.
 */
function Check({ start = false, ...props }: { start?: boolean } & PropsOf<"CHECKBOX">) {
  return (
    <Live start={start}>
      {(checked, change) => (
        <Kit name="CHECKBOX" tabIndex={0} {...{ checked, ...props }} onTouchTap={() => change(!checked)} />
      )}
    </Live>
  );
}

/**
 * Only the radio variant asks for the focus, since a document has one focused element at a time.
 */
export default function Checks() {
  return (
    <>
      {["checkbox", "radio", "switch"].map((variant) => (
        <Example key={variant} title={`${variant}: off, on, disabled, focused`}>
          <Check variant={variant} label="Off" />
          <Check variant={variant} label="On" start />
          <Check variant={variant} label="Off" disabled />
          <Check variant={variant} label="On" disabled start />
          <Check variant={variant} label="Focused" autoFocus={variant === "radio"} start />
        </Example>
      ))}
      <Example title="in a form">
        <Kit name="FORM_FIELD" label="Send me news" className="checkbox_form_field">
          <Check start />
        </Kit>
        <Kit name="FORM_FIELD" label="Hide my balance" reverse>
          <Check variant="switch" />
        </Kit>
      </Example>
    </>
  );
}
