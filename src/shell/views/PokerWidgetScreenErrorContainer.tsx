/*
 * Draws an error message with a refresh button and, where allowed, a close button. It keeps no
 * state of its own: a click goes to the callbacks in the props, and the owner decides what
 * follows.
 */
import type { VNode } from "preact";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";

interface ScreenErrorProps {
  /**
   * When this is left out or 0, no inline z-index is set.
   */
  zIndex?: number;
  onRefresh?: () => void;
  onClose?: (event?: Event) => void;
  allowCloseButton?: boolean;
}

/** Stands in place of a widget that could not get what it needs, and offers to try again. */
export class PokerWidgetScreenErrorContainer extends PokerWidgetBaseContainer<ScreenErrorProps> {
  private renderButton(className: string, textKey: string, onTouchTap?: (event?: Event) => void): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.SimpleButton_deprecated);
    return (
      <div className="button-wrapper">
        <Button className={`screen-error-button ${className}`} tabIndex={0} onTouchTap={onTouchTap}>
          {this.getLocalizedText(textKey)}
        </Button>
      </div>
    );
  }

  override render(): VNode {
    // The close button needs allowCloseButton; without it the refresh button stands alone.
    // Refreshing passes no event on, while onClose is handed to the button as it is and receives
    // whatever the button passes.
    const { zIndex, onRefresh, onClose, allowCloseButton } = this.props;
    return (
      <div className="poker-widget-screen-error" style={zIndex ? { zIndex } : undefined} role="alert">
        <div className="poker-widget-screen-error-content">
          <div className="poker-widget-screen-error-cell">
            <div className="error-popup">
              <div className="screen-error-message">{this.getLocalizedText("pw-screen-error-message")}</div>
              <div className="error-popup-buttons">
                {this.renderButton("refresh-widget-button", "pw-refresh", () => onRefresh?.())}
                {allowCloseButton && this.renderButton("close-widget-button", "pw-cancel", onClose)}
              </div>
            </div>
          </div>
        </div>
      </div>
    );
  }
}
