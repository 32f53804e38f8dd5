/*
 * Draws the common frame of the avatar pages. A subclass supplies a class name, its content and,
 * if it wants, its buttons, and render puts them together. The button row and the "has-buttons"
 * class depend on the same test, so the styles match what is drawn.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import * as DesignType from "#registry/codes/DesignType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import { FieldsContainer } from "#shell/form/FieldsContainer";

/** What all pages have: their content, and a row of buttons that ends with "close" in a popup. */
export abstract class AvatarPageContainer<Props = object, State = object> extends FieldsContainer<
  Props,
  State
> {
  protected abstract readonly pageClassName: string;
  protected override readonly buttonClassName = "pw-ch-av-button";

  protected abstract renderContent(): ComponentChildren;

  /**
   * Null means no buttons. An array counts as buttons even when it is empty, and so brings up the
   * row.
   */
  protected renderPageButtons(): ComponentChildren {
    return null;
  }

  protected isPhoneDesign(): boolean {
    return this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE;
  }

  /**
   * A popup with hideCloseButton false gets the button; a page never does, whatever that parameter
   * says.
   */
  protected allowCloseButton(): boolean {
    return (
      this.getScopeParam(ParamType.screenType) === ScreenType.POPUP &&
      !this.getScopeParam(ParamType.hideCloseButton)
    );
  }

  override render(): VNode {
    const buttons = this.renderPageButtons();
    // The close button alone is enough for a row.
    const hasButtons = Boolean(buttons) || this.allowCloseButton();
    return (
      <div className={classNames("avatar-page", this.pageClassName, hasButtons && "has-buttons")}>
        <div className={`avatar-page-content ${this.pageClassName}-content`}>
          {this.renderContent()}
          {hasButtons && (
            <div className="buttons buttons-holder">
              {buttons}
              {this.allowCloseButton() &&
                this.renderNoticeButton(
                  "close-button",
                  "pw-change-avatar-close",
                  NotificationType.PW_CH_AV_CANCEL,
                )}
            </div>
          )}
        </div>
      </div>
    );
  }
}
