import type { ComponentChildren, CSSProperties, VNode } from "preact";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { classNames, rootClassNames } from "../view/classNames";
import { PokerWidgetBaseContainer } from "./PokerWidgetBaseContainer";
import "./WidgetBaseRootContainerFull.css";

/**
 * The base of a widget's root view that fills a page: a content area with a spinner while the widget gets
 * ready, then the body that the subclass gives.
 */
export class WidgetBaseRootContainerFull<Props = object, State = object> extends PokerWidgetBaseContainer<
  Props,
  State
> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    baseClassName: "WidgetBaseRootContainerFull",
    className: "",
    variant: "default",
    color: "dark",
  };

  /** The page's content on the screen, for subclasses that measure it. */
  protected componentBodyContent: HTMLElement | null = null;

  private updateComponent = (element: HTMLElement | null): void => {
    this.componentBodyContent = element;
  };

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.onMounted();
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    this.onUnmounted();
  }

  onMounted(): void {
    this.sendParentScopeNotification(NotificationType.PW_WIDGET_MOUNTED, this.getScopeName());
  }

  onUnmounted(): void {
    this.sendParentScopeNotification(NotificationType.PW_WIDGET_UNMOUNTED, this.getScopeName());
  }

  // What subclasses fill

  getContentBody(): ComponentChildren {
    return null;
  }

  getContentBodyStyle(): CSSProperties {
    return {};
  }

  /** While true, a spinner stands in place of the body. */
  allowSpinner(): boolean {
    return false;
  }

  /** While true, a spinner lies over the body. */
  allowSpinnerInContent(): boolean {
    return false;
  }

  useScroll(): boolean {
    return false;
  }

  getClassName(): string {
    return rootClassNames(this.props, this.allowSpinner() && "spinner-showed");
  }

  // Drawing

  private getPartClassName(part: string, ownPart = part): string {
    return classNames(
      `${this.props.baseClassName ?? ""}__${part}`,
      `WidgetBaseRootContainerFull__${ownPart}`,
    );
  }

  renderSpinner(): VNode {
    return <div key="spinner" className="poker-widget-spinner" />;
  }

  renderSpinnerInContent(): VNode {
    return (
      <div key="spinner" className={this.getPartClassName("spinner", "body_spinner")}>
        <div className="poker-widget-spinner" />
      </div>
    );
  }

  renderContentBody(): VNode {
    return (
      <div key="body" className={this.getPartClassName("body")} style={this.getContentBodyStyle()}>
        {this.getContentBody()}
        {this.allowSpinnerInContent() && this.renderSpinnerInContent()}
      </div>
    );
  }

  renderContentChildren(): VNode[] {
    return [this.allowSpinner() ? this.renderSpinner() : this.renderContentBody()];
  }

  renderScrollWrapper(children: ComponentChildren): VNode {
    return this.createContainerByPrototype(BaseContainerType.ScrollPanel, {}, children);
  }

  renderContent(): VNode {
    const children = this.renderContentChildren();
    return (
      <div className={this.getPartClassName("content")} ref={this.updateComponent}>
        {this.useScroll() ? this.renderScrollWrapper(children) : children}
      </div>
    );
  }

  /** A widget sets its design size for each open widget or for all of its type. */
  private getDesignSize(key: string): number | undefined {
    const own = this.getScopeParam<number | null>(key);
    return own === undefined ? this.getParentScopeParam<number>(key) : (own ?? undefined);
  }

  protected getDesignWidth(): number | undefined {
    return this.getDesignSize(ParamType.baseWidth);
  }

  override render(): ComponentChildren {
    const Page = this.getWidgetsScopePrototypeComponent(BaseContainerType.PokerWidgetPageContainer);
    return (
      <Page
        className={this.getClassName()}
        scopeName={this.getScopeName()}
        width={this.getDesignWidth()}
        height={this.getDesignSize(ParamType.baseHeight)}
      >
        {this.renderContent()}
      </Page>
    );
  }
}
