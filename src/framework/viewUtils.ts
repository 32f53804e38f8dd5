/*
 * Connects views with what lies outside their own properties. A context made here comes with a
 * wrapper, which reads the context's value and renders the wrapped view with that value added to
 * its properties. The remaining functions lead from a mounted component to its element and report
 * changes of an element's size.
 */
import { Component, type ComponentClass, type Context, createContext as createViewContext, h } from "preact";
import { findDOMNode } from "preact/compat";
import type { AnyView, ViewPropsOf } from "./view/components";

/** The element that a mounted component renders. */
export function findNode(component: Component | null | undefined): HTMLElement | null {
  return findDOMNode(component ?? null) as HTMLElement | null;
}

type ResizeListener = (element: Element) => void;

export interface ElementResizeDetector {
  listenTo(element: Element, listener: ResizeListener): void;
  removeAllListeners(element: Element): void;
}

export function elementResizeDetectorMaker(): ElementResizeDetector {
  const listeners = new Map<Element, ResizeListener[]>();
  // One observer serves all elements of a detector; the map tells whose listeners to call.
  const observer = new ResizeObserver((entries) => {
    for (const { target } of entries) {
      for (const listener of listeners.get(target) ?? []) listener(target);
    }
  });
  return {
    listenTo(element, listener) {
      // A new array instead of a push, so a listener added during a report doesn't join the loop
      // under way.
      listeners.set(element, [...(listeners.get(element) ?? []), listener]);
      observer.observe(element);
    },
    removeAllListeners(element) {
      listeners.delete(element);
      observer.unobserve(element);
    },
  };
}

export type Wrapper = <View extends AnyView>(view: View) => ComponentClass<ViewPropsOf<View>>;

/** A wrapper that adds properties taken from a context; they win over given ones of the same names. */
export function wrapWith<Value>(context: Context<Value>, toProps: (value: Value) => object): Wrapper {
  // Each call makes a new class, which Preact treats as a different view. Wrap once at module
  // level; wrapping within a render would remount the view every time.
  return <View extends AnyView>(view: View) =>
    class ConnectedComponent extends Component<ViewPropsOf<View>> {
      static override contextType = context;

      override render() {
        return h(view, { ...this.props, ...toProps(this.context as Value) });
      }
    };
}

/** A context whose value reaches wrapped components as the property of the given name. */
export function createContext<Value = Record<string, unknown>>(
  contextPropsKey: string,
  defaultValue = {} as Value,
): { Context: Context<Value>; wrapContext: Wrapper } {
  if (!contextPropsKey) throw new Error("contextPropsKey is required");
  const ViewContext = createViewContext(defaultValue);
  return {
    Context: ViewContext,
    wrapContext: wrapWith(ViewContext, (value) => ({ [contextPropsKey]: value })),
  };
}
