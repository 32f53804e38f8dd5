import { Component, type ComponentChildren, type VNode } from "preact";
import { type MissingView, MissingViewsContext } from "#kit/base/lazyView";
import { reloadPage } from "#services/page/reloadPage";

interface MissingViewsScreenProps {
  renderScreen(onRefresh: () => void): VNode;
  children: ComponentChildren;
}

/** Covers content in which a view lacks its code. The content stays beneath, so nothing that was typed is lost. */
export class MissingViewsScreen extends Component<MissingViewsScreenProps> {
  private readonly missing = new Set<MissingView>();

  add(view: MissingView): void {
    this.missing.add(view);
    this.forceUpdate();
  }

  remove(view: MissingView): void {
    if (this.missing.delete(view)) this.forceUpdate();
  }

  /**
   * Only a new page helps when the web view remembers the failure of a file that the view's own imports, or when
   * a release has replaced the files.
   */
  private refresh = async (): Promise<void> => {
    const arrivals = await Promise.all([...this.missing].map((view) => view.fetch()));
    if (arrivals.includes(false)) reloadPage();
  };

  override render(): VNode {
    return (
      <MissingViewsContext.Provider value={this}>
        {this.props.children}
        {this.missing.size > 0 && this.props.renderScreen(this.refresh)}
      </MissingViewsContext.Provider>
    );
  }
}
