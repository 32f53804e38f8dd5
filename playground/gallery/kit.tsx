import { type ComponentChildren, h } from "preact";
import { useState } from "preact/hooks";
import { Facade } from "#framework/Facade";
import type { AnyView } from "#framework/viewUtils";

interface KitProps {
  /** The key under which the component is registered. */
  name: string;
  [property: string]: unknown;
}

/** A component of the kit, with its properties: `<Kit name="SIMPLE_BUTTON" text="Deposit" />`. */
export function Kit({ name, ...props }: KitProps) {
  return h(Facade.instance.getParam<AnyView>(name)!, props);
}

/** A component with a title above it. */
export function Example({ title, children }: { title: string; children: ComponentChildren }) {
  return (
    <div class="example">
      <h2>{title}</h2>
      <div class="shown">{children}</div>
    </div>
  );
}

/** A component in all its colours, a row for each variant; both as words with spaces between. */
export function Looks({ variants, colors, ...props }: KitProps & { variants: string; colors: string }) {
  return variants.split(" ").map((variant) => (
    <Example key={variant} title={variant}>
      {colors.split(" ").map((color) => (
        <Kit key={color} text={color} {...props} variant={variant} color={color} />
      ))}
    </Example>
  ));
}

/** A component in several states, by title: `states={{ disabled: { disabled: true } }}`. */
export function States({ states, ...props }: KitProps & { states: Record<string, object> }) {
  return Object.entries(states).map(([title, state]) => (
    <Example key={title} title={title}>
      <Kit {...props} {...state} />
    </Example>
  ));
}

/** Keeps a value that its content changes: `<Live start="">{(value, onChange) => …}</Live>`. */
export function Live<Value>({
  start,
  children,
}: {
  start: Value;
  children: (value: Value, change: (value: Value) => void) => ComponentChildren;
}) {
  const [value, change] = useState(start);
  return <>{children(value, change)}</>;
}
