import { toChildArray, type VNode } from "preact";
import type { ModelBindings } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirrorWidgets } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";

interface PageProps {
  /** The widget's design size. */
  width?: number;
  height?: number | null;
  onContentShowed?: () => void;
}

const mirrors = {
  pokerWidgetWindowModel: mirrorWidgets(ModelType.POKER_WIDGET_WINDOW_MODEL, ["width", "height", "rendered"]),
};

type PageState = Partial<Mirrored<typeof mirrors, "pokerWidgetWindowModel">>;

/** A widget's page, scaled so that its design size fits the window. */
export class PokerWidgetPageContainer extends PokerWidgetBaseContainer<PageProps, PageState> {
  private wasContentAllowed = false;

  override models(): ModelBindings {
    return this.isRootRendering() ? mirrors : {};
  }

  /** In this order the container reads at once that the page is rendered, and needn't wait to be told. */
  override onComponentMounted(): void {
    this.updateRootFontSize();
    super.onComponentMounted();
  }

  override componentDidUpdate(): void {
    this.updateRootFontSize();
    const isContentAllowed = this.allowContent();
    if (isContentAllowed && !this.wasContentAllowed) this.props.onContentShowed?.();
    this.wasContentAllowed = isContentAllowed;
  }

  private isInsideWidget(): boolean {
    return this.context.depth > 1;
  }

  /** The widgets are all that the document shows, so the outermost sets its size. */
  isRootRendering(): boolean {
    return !this.isInsideWidget() && (this.getWidgetsScopeParam(ParamType.rootRendering) ?? false);
  }

  isRendered(): boolean {
    return this.state.pokerWidgetWindowModel?.rendered ?? false;
  }

  /** The content waits for the size, so that it never jumps. */
  allowContent(): boolean {
    return toChildArray(this.props.children).length > 0 && (!this.isRootRendering() || this.isRendered());
  }

  calculateScale(): number {
    const size = this.state.pokerWidgetWindowModel;
    const { width, height } = this.props;
    if (!this.isRootRendering() || !size || !width) return 1;
    const scale = size.width / width;
    return height ? Math.min(scale, size.height / height) : scale;
  }

  updateRootFontSize(): void {
    if (!this.isRootRendering()) return;
    document.documentElement.style.fontSize = `${100 * this.calculateScale()}%`;
    if (!this.isRendered())
      this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_RENDER_ROOT_CHILDREN);
  }

  private onContentMounted = (): void => {
    if (!this.isInsideWidget()) this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_MOUNTED);
  };

  private renderContent(): VNode {
    const Wrapper = this.getPrototypeComponent(ContainerType.WRAPPER_COMPONENT);
    return <Wrapper onMounted={this.onContentMounted}>{this.props.children}</Wrapper>;
  }

  override render(): VNode {
    return (
      <div className={classNames("poker-widget-page", this.props.className)}>
        {this.allowContent() && this.renderContent()}
      </div>
    );
  }
}
