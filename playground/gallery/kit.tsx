import { type ComponentChildren, h } from "preact";
import { useState } from "preact/hooks";
import { Facade } from "#framework/Facade";
import type { AnyView, Components, ElementPropsOf, PropsOf } from "#framework/view/components";

/** `name` is the key under which the component is registered. */
type KitProps<Key extends keyof Components> = { name: Key } & ElementPropsOf<NoInfer<Key>>;

function create(name: string, props: object) {
  return h(Facade.instance.getParam<AnyView>(name)!, props);
}

/** A component of the kit, with its properties: `<Kit name="SIMPLE_BUTTON" text="Deposit" />`. */
export function Kit<Key extends keyof Components>({ name, ...props }: KitProps<Key>) {
  return create(name, props);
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
export function Looks<Key extends keyof Components>({
  name,
  variants,
  colors,
  ...props
}: KitProps<Key> & { variants: string; colors: string }) {
  return variants.split(" ").map((variant) => (
    <Example key={variant} title={variant}>
      {colors.split(" ").map((color) => create(name, { key: color, text: color, ...props, variant, color }))}
    </Example>
  ));
}

/** A component in several states, by title: `states={{ disabled: { disabled: true } }}`. */
export function States<Key extends keyof Components>({
  name,
  states,
  ...props
}: KitProps<Key> & { states: Record<string, Partial<PropsOf<NoInfer<Key>>>> }) {
  return Object.entries(states).map(([title, state]) => (
    <Example key={title} title={title}>
      {create(name, { ...props, ...state })}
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
