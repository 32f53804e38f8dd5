import { Component } from "preact";
import type { AnyView } from "#framework/viewUtils";

/** A component whose code is fetched when it is first shown; it draws nothing until then. */
export function lazyView(load: () => Promise<AnyView>): AnyView {
  let loaded: AnyView | undefined;
  let loading: Promise<AnyView> | undefined;

  return class LazyView extends Component<Record<string, unknown>> {
    private isGone = false;

    override componentDidMount() {
      if (loaded) return;
      loading ??= load();
      loading.then(
        (view) => {
          loaded = view;
          if (!this.isGone) this.forceUpdate();
        },
        (error) => {
          loading = undefined;
          console.error(error);
        },
      );
    }

    override componentWillUnmount() {
      this.isGone = true;
    }

    override render() {
      const View = loaded;
      return View ? <View {...this.props} /> : null;
    }
  };
}
