import { Component } from "preact";
import type { AnyView } from "#framework/viewUtils";

/** A component whose code is fetched when it is first shown; it draws nothing until then. */
export function lazyView(load: () => Promise<AnyView>): AnyView {
  let loaded: AnyView | undefined;
  let loading: Promise<AnyView> | undefined;

  class Loader extends Component<{ viewProps: object }> {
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
      return View ? <View {...this.props.viewProps} /> : null;
    }
  }

  // A function gets `ref` among its properties, so the owner's reference reaches the loaded component.
  return (props: object) => <Loader viewProps={props} />;
}
