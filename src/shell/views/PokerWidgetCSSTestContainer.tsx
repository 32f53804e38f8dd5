import type { VNode } from "preact";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as NotificationType from "#registry/NotificationType";

/** A public page that shows what the web view's style engine can do. */
const TEST_PAGE = "https://css3test.com/";

/** The test page, over everything else. It is not ours, so it stays in a closed frame. */
export class PokerWidgetCSSTestContainer extends PokerWidgetBaseContainer<{ modal?: boolean }> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    baseClassName: "PokerWidgetCSSTestContainer",
  };

  private close = (): void => {
    this.sendScopeNotification(NotificationType.POKER_WIDGET_HIDE_CSS_TESTS);
  };

  override render(): VNode {
    const { baseClassName, modal } = this.props;
    const Popup = this.getParentScopePrototypeComponent(BaseContainerType.PokerWidgetsPopupComponent);
    return (
      <Popup
        className={baseClassName}
        modal={modal}
        variant="fullscreen"
        label="CSS test"
        onClose={this.close}
      >
        <iframe
          title="CSS test"
          src={TEST_PAGE}
          sandbox="allow-scripts"
          style={{ width: "100%", height: "100%", border: 0, outline: 0 }}
        />
      </Popup>
    );
  }
}
