import { toChildArray, type VNode } from "preact";
import type { ModelBindings } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirrorWidgets } from "#framework/view/mirror";
import { findNode } from "#framework/viewUtils";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as ContainerType from "#registry/ContainerType";
import * as DesignType from "#registry/codes/DesignType";
import * as PlatformType from "#registry/codes/PlatformType";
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

/** Known to the build, so that the native client's page comes without what only a website needs. */
const isWebsite = __PLATFORM__ === PlatformType.SITE;

/** A widget's page, scaled so that its design size fits the window, or the element that a website gives it. */
export class PokerWidgetPageContainer extends PokerWidgetBaseContainer<PageProps, PageState> {
  private wasContentAllowed = false;
  /** The widget's own element on a website, whose page is not ours to scale. */
  private place: HTMLElement | null = null;
  private readonly placeObserver = isWebsite && new ResizeObserver(() => this.updateRootFontSize());

  override models(): ModelBindings {
    return this.isRootRendering() ? mirrors : {};
  }

  /** In this order the container reads at once that the page is rendered, and needn't wait to be told. */
  override onComponentMounted(): void {
    if (this.placeObserver && this.isRootRendering()) {
      this.place = findNode(this)!.closest(".widget-root");
      this.placeObserver.observe(this.place!);
    }
    this.updateRootFontSize();
    super.onComponentMounted();
  }

  override onComponentUnmounting(): void {
    if (this.placeObserver) this.placeObserver.disconnect();
    super.onComponentUnmounting();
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

  /** The outermost page sets the size of all that is in it. */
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
    const { place } = this;
    const size =
      isWebsite && place
        ? { width: place.clientWidth, height: place.clientHeight }
        : this.state.pokerWidgetWindowModel;
    const { width, height } = this.props;
    if (!this.isRootRendering() || !size || !width) return 1;
    const scale = size.width / width;
    return height ? Math.min(scale, size.height / height) : scale;
  }

  updateRootFontSize(): void {
    if (!this.isRootRendering()) return;
    const scale = this.calculateScale();
    if (isWebsite && this.place) {
      const usualSize = Number.parseFloat(getComputedStyle(this.place).fontSize);
      this.place.style.setProperty("--letters", `${usualSize * scale}px`);
    } else {
      const isPhone = this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE;
      const { style } = document.documentElement;
      style.fontSize = `${100 * scale}%`;
      style.setProperty("--letters", isPhone ? "16px" : "18px");
    }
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
