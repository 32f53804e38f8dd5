/** Keeps a field's place while its code is on the way, so that nothing below it jumps. */
export function FieldPlace() {
  return <div style={{ height: "var(--control-height)" }} />;
}
