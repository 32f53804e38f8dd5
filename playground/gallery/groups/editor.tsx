/*
 * Shows the editable panel in four states, each with a value of its own.
 */
import { Example, Kit, Live } from "../kit";

/**
 * The spread comes last, so a disabled passed in replaces the false above it, and the live value
 * and handler always win.
 */
function Editor(props: { start?: string; disabled?: boolean; maxLength?: number }) {
  return (
    <div style="width: 100%">
      <Live start={props.start ?? ""}>
        {(value, onChange) => (
          <Kit
            name="EditablePanel"
            placeholder="Write to the table"
            disabled={false}
            tabIndex={0}
            {...{ ...props, value, onChange }}
          />
        )}
      </Live>
    </div>
  );
}

/**
 * "Nice hand!" has exactly 10 characters, so the third editor starts at its limit.
 */
export default function Editors() {
  return (
    <Example title="empty, filled, at most 10 characters, disabled">
      <Editor />
      <Editor start="Nice hand!<br>See you at the <b>final table</b>." />
      <Editor start="Nice hand!" maxLength={10} />
      <Editor start="Nice hand!" disabled />
    </Example>
  );
}
