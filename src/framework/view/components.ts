import type { Attributes, ComponentType, Ref } from "preact";

/** Any view; a wrapper passes on whatever the wrapped one takes. */
// biome-ignore lint/suspicious/noExplicitAny: see above
export type AnyView<Props = any> = ComponentType<Props>;

/**
 * The views that are found by a key. Whoever registers a table of them adds it here:
 *
 *     declare module "#framework/view/components" {
 *       interface Components extends Readonly<typeof views> {}
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled from the tables
export interface Components {}

/** Says which view is meant: its key or, where a key stands for several views or for none yet, its own type. */
export type ViewId = keyof Components | AnyView;

export type KeyOf<Id extends ViewId> = [Id] extends [AnyView] ? string : Extract<Id, string>;

/**
 * The properties that a view takes: `PropsOf<"InputField">`, `PropsOf<typeof InputField>`.
 * One with a default is declared optional.
 */
export type PropsOf<Id extends ViewId> = ViewPropsOf<Id extends keyof Components ? Components[Id] : Id>;

export type ViewPropsOf<View> = View extends new (
  ...args: never
) => { props: infer Props }
  ? OwnProps<Props>
  : View extends ComponentType<infer Props>
    ? Props
    : never;

/** `key` and `ref` belong to the element; among the properties they would break spreading them in JSX. */
type OwnProps<Props> = { [Name in keyof Props as Exclude<Name, keyof Attributes | "ref">]: Props[Name] };

export type ViewOf<Id extends ViewId> = ComponentType<PropsOf<Id>>;

// biome-ignore lint/suspicious/noExplicitAny: a skin's class or a wrapper may stand in the registered one's place
export type ElementPropsOf<Id extends ViewId> = PropsOf<Id> & Attributes & { ref?: Ref<any> };
