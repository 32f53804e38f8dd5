import { Component, type FunctionComponent } from "preact";
import type { ViewPropsOf } from "#framework/view/components";
import type { AnyView } from "#framework/viewUtils";

const pending = new Set<Promise<unknown>>();

/** Resolves when every component that is on the page has its code. */
export async function lazyViewsLoaded(): Promise<void> {
  while (pending.size > 0) {
    await Promise.allSettled(pending);
    // What has just been drawn may bring further lazy components.
    await new Promise((drawn) => setTimeout(drawn));
  }
}

/**
 * A component whose code is fetched when it is first shown; it draws nothing until then:
 * `lazyView(() => import("./Table/Table"), "Table")`.
 */
export function lazyView<Module, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
): FunctionComponent<ViewPropsOf<Module[Name]>> {
  let loaded: AnyView | undefined;
  let loading: Promise<AnyView> | undefined;

  class Loader extends Component<{ viewProps: object }> {
    private isGone = false;

    override componentDidMount() {
      if (loaded) return;
      loading ??= load().then((module) => module[name] as AnyView);
      const shown = loading.then(
        (view) => {
          loaded = view;
          if (!this.isGone) this.forceUpdate();
        },
        (error) => {
          loading = undefined;
          console.error(error);
        },
      );
      pending.add(shown);
      shown.finally(() => pending.delete(shown));
    }

    override componentWillUnmount() {
      this.isGone = true;
    }

    override render() {
      const View = loaded;
      return View ? <View {...this.props.viewProps} /> : null;
    }
  }

  // A function gets `ref` among its properties, so the owner's reference reaches the loaded component.
  return (props: object) => <Loader viewProps={props} />;
}
