import type { VNode } from "preact";
import { rootClassNames } from "#framework/view/classNames";
import type { Mirrored } from "#framework/view/mirror";
import { mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import { renderWidgetPage } from "#shell/views/renderWidgetPage";
import { ProviderWidgetState, SupportChatProviderType, type WidgetSupportChatRootModel } from "./models";
import "./styles.css";

const mirrors = {
  widgetRootModel: mirror<WidgetSupportChatRootModel>(ModelType.WIDGET_ROOT_MODEL),
  widgetSupportChatScreenModel: mirror(ModelType.WIDGET_SUPPORT_CHAT_SCREEN_MODEL),
};

/** The chat window is the service's own; this page only shows that it is on its way. */
export class WidgetSupportChatRootContainer extends PokerWidgetBaseContainer<
  object,
  Mirrored<typeof mirrors, keyof typeof mirrors>
> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    t: ContainerType.WIDGET_SUPPORT_CHAT_ROOT_CONTAINER,
    baseClassName: "WidgetSupportChatRootContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  override models() {
    return mirrors;
  }

  protected allowSpinner(): boolean {
    const screen = this.state.widgetSupportChatScreenModel;
    const isReady = screen?.screenReady && screen.providerWidgetState === ProviderWidgetState.READY;
    return !isReady || screen.screenError || screen.isOpening;
  }

  /** Beside a service with a window of its own the page is empty: when that is there, and when it can't come. */
  protected allowContent(): boolean {
    const { LIVECHAT_168: _, ...withOwnWindow } = SupportChatProviderType;
    const { provider } = this.state.widgetRootModel ?? {};
    const hasFailed =
      this.state.widgetSupportChatScreenModel?.providerWidgetState === ProviderWidgetState.ERROR;
    return !Object.values<unknown>(withOwnWindow).includes(provider) || (this.allowSpinner() && !hasFailed);
  }

  /** The page keeps its content element: the host hears each time that one is drawn. */
  override render(): VNode {
    return renderWidgetPage(
      this,
      rootClassNames(this.props, this.allowSpinner() && "spinner-showed"),
      <div className="WidgetSupportChatRootContainer__content">
        {this.allowContent() && this.allowSpinner() && <div className="poker-widget-spinner" />}
      </div>,
    );
  }
}
