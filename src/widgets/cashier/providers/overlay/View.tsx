/*
 * Draws a layer over the page with an empty element for PaymentIQ's script and a button to close
 * it. The model's flag reaches `render` through the mirrored state and decides only about the
 * class `open`. Mounting and closing are reported as notices, and the view never changes the flag
 * itself.
 */
import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as DesignType from "#registry/codes/DesignType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import "./styles.css";

/**
 * `render` finds the flag in its state under this key.
 */
const mirrors = {
  bamboraPaymentModel: mirror(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL, ["bamboraCashierIframeOpened"]),
};

/** Where PaymentIQ's own cashier draws itself. It is in the page also while closed, so that the script finds it. */
export class PokerWidgetBamboraCashierContainer extends PokerWidgetBaseContainer<
  object,
  Mirrored<typeof mirrors>
> {
  override models() {
    return mirrors;
  }

  /** The view's file may come after PaymentIQ's script, which has had nowhere to draw until now. */
  override onComponentMounted(): void {
    super.onComponentMounted();
    this.sendScopeNotification(NotificationType.PW_CASHIER_IFRAME_MOUNTED);
  }

  /**
   * Only asks for the closing; the layer stays open until the model's flag is cleared.
   */
  protected onCloseCashierIframe(): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_IFRAME_CLOSE);
  }

  protected renderCloseButton(): VNode {
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      className: "close-button",
      icon: "close_popup",
      useIcon: true,
      text: this.getLocalizedText("CASHIER_BACK_BUTTON"),
      useText: this.getParentScopeParam(ParamType.design) === DesignType.PHONE,
      tabIndex: 0,
      variant: "default",
      color: "blue",
      ...this.getComponentTheme("close_button"),
      // Stands after the theme's properties, so that a theme may change the look set above but not
      // what a tap does.
      onTouchTap: () => this.onCloseCashierIframe(),
    });
  }

  /**
   * The element with the id is given no children, so drawing anew when the flag changes leaves in
   * place what the script has put there.
   */
  override render(): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    const isOpen = this.state.bamboraPaymentModel.bamboraCashierIframeOpened;
    return this.createContainerByPrototype(
      BaseContainerType.PortalComponent,
      { target: document.querySelector(".portals") },
      <div className={classNames("cashier-iframe-wrapper", isOpen && "open")}>
        <Panel className="cashier-iframe-content">
          <div
            id={this.getScopeParam(ParamType.bamboraCashierIframeElementId)}
            className="takes-each-click"
          />
          {this.renderCloseButton()}
        </Panel>
      </div>,
    );
  }
}
