import { Component, type ContextType, createContext, type FunctionComponent } from "preact";
import type { AnyView, ViewPropsOf } from "#framework/view/components";
import { importCode } from "#services/page/importCode";

/** A view on the page whose code could not be fetched. */
export interface MissingView {
  /** Resolves with whether the code has come. */
  fetch(): Promise<boolean>;
}

/** Whoever tells the player that a part of the page is missing. */
export const MissingViewsContext = createContext<{
  add(view: MissingView): void;
  remove(view: MissingView): void;
} | null>(null);

interface LazyViewOptions {
  /** Stands in the view's place until its code has come: `Spinner`, for a tab or a page. */
  placeholder?: AnyView;
}

interface Preloadable {
  /** Fetches the code ahead. Never fails: what is missing is asked for again when the view is shown. */
  preload(): Promise<void>;
}

const pending = new Set<Promise<unknown>>();

const lazyViews: ({ name: PropertyKey } & Preloadable)[] = [];

/** A skin's component of the same name comes, too: the page may draw either. */
const preloadViews = (names: PropertyKey[]) =>
  Promise.all(lazyViews.map((view) => names.includes(view.name) && view.preload()));

/** A first drawing waits so many milliseconds for what it is made of. A single file may never come. */
const LONGEST_WAIT = 3000;

export const inTime = (arrival: Promise<unknown>): Promise<unknown> =>
  Promise.race([arrival, new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT))]);

const awaitedScreens = new Map<string, Promise<unknown>>();

/**
 * The build adds a call to each widget's module, with the components of its `firstScreen.json`: if they came one by
 * one when they are drawn, each would push the rest of the screen down.
 * @public
 */
export function runAhead(widgetType: string, names: string[]): void {
  const arrival = inTime(preloadViews(names)).then(() => awaitedScreens.delete(widgetType));
  awaitedScreens.set(widgetType, arrival);
}

/** Resolves when the widget's first screen can be drawn at once; undefined when it can be already. */
export const getAwaitedScreen = (widgetType: string): Promise<unknown> | undefined =>
  awaitedScreens.get(widgetType);

/** The code of a tab or page together with the components, named as their modules do, that it draws at once. */
export async function fetchWith<Module>(page: Promise<Module>, names: string[]): Promise<Module> {
  return (await Promise.all([page, inTime(preloadViews(names))]))[0];
}

/** Resolves when every component that is on the page has its code. */
export async function lazyViewsLoaded(): Promise<void> {
  while (pending.size > 0) {
    await Promise.allSettled(pending);
    // What has just been drawn may bring further lazy components.
    await new Promise((drawn) => setTimeout(drawn));
  }
}

/**
 * A component whose code is fetched when it is first shown: `lazyView(() => import("./Table/Table"), "Table")`.
 * When that fails, the player sees the error screen, from which it is fetched anew.
 */
export function lazyView<Module, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
  { placeholder: Placeholder }: LazyViewOptions = {},
): FunctionComponent<ViewPropsOf<Module[Name]>> & Preloadable {
  let loaded: AnyView | undefined;
  let loading: Promise<void> | undefined;

  function preload(): Promise<void> {
    if (loaded) return Promise.resolve();
    loading ??= importCode(load)
      .then((module) => {
        loaded = module[name] as AnyView;
      }, console.error)
      .finally(() => {
        loading = undefined;
      });
    return loading;
  }

  class Loader extends Component<{ viewProps: object }> implements MissingView {
    static override contextType = MissingViewsContext;
    declare context: ContextType<typeof MissingViewsContext>;

    private isGone = false;

    override componentDidMount() {
      if (loaded) return;
      const shown = this.fetch();
      pending.add(shown);
      shown.finally(() => pending.delete(shown));
    }

    override componentWillUnmount() {
      this.isGone = true;
      this.context?.remove(this);
    }

    async fetch(): Promise<boolean> {
      await preload();
      if (this.isGone) return true;
      if (loaded) this.context?.remove(this);
      else this.context?.add(this);
      this.forceUpdate();
      return Boolean(loaded);
    }

    override render() {
      const View = loaded;
      if (View) return <View {...this.props.viewProps} />;
      return Placeholder ? <Placeholder /> : null;
    }
  }

  lazyViews.push({ name, preload });
  // A function gets `ref` among its properties, so the owner's reference reaches the loaded component.
  return Object.assign((props: object) => <Loader viewProps={props} />, { preload });
}
