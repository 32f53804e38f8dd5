/*
 * Frames a dialog: it draws the panel in place or through a portal, keeps the keyboard focus from
 * the page below while it is mounted, and gives the focus back when it goes. The panel's element,
 * caught by a ref, tells the document's focusin listener whether the focus went to the page of the
 * same widget. The key handlers are made from onConfirm and onClose, and a missing callback leaves
 * its key without a handler.
 */
import type { CSSProperties, VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import { takeFocus } from "#kit/base/takeFocus";
import { pressByKey } from "#kit/Panel/hotKeys";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import { okByKey } from "./okByKey";

interface PopupProps {
  modal?: boolean;
  /** What a screen reader calls it. */
  label?: string;
  /** Draws into the page's layer of popups instead of in place. */
  usePortal?: boolean;
  style?: CSSProperties;
  onConfirm?: () => void;
  onClose?: () => void;
}

/** The frame of the shell's own screens; Enter confirms and Escape closes. The widget below has the same keys. */
export class PokerWidgetsPopupComponent extends BaseComponent<PopupProps> {
  static override defaultProps = {
    ...BaseComponent.defaultProps,
    baseClassName: "PokerWidgetsPopupComponent",
    className: "",
    variant: "default",
    modal: false,
    usePortal: false,
  };

  /**
   * Read when the instance is created, before the panel can take the focus on mounting.
   */
  private readonly focusedBefore = document.activeElement as HTMLElement | null;
  private panel: HTMLElement | null = null;

  override onComponentMounted(): void {
    super.onComponentMounted();
    document.addEventListener("focusin", this.keepFocus);
  }

  override onComponentUnmounting(): void {
    // The listener goes first. Otherwise giving the focus back to the page below would call
    // keepFocus(), which could pull it into the panel again.
    document.removeEventListener("focusin", this.keepFocus);
    takeFocus(this.focusedBefore);
    super.onComponentUnmounting();
  }

  /** The page below a dialog is out of reach for the keyboard, too: there, Escape would close the whole widget. */
  private keepFocus = ({ target }: FocusEvent): void => {
    const element = target as Element;
    const isInPopup = element.closest(`.${PokerWidgetsPopupComponent.defaultProps.baseClassName}`);
    // The parent of the content can also hold the portal layers, so a popup drawn there still
    // counts as part of the widget. Focus outside that widget is left alone, as is focus in
    // another popup of this class.
    const widget = element.closest(".poker-widget-content")?.parentElement;
    if (!isInPopup && widget?.contains(this.panel)) this.panel?.focus();
  };

  private renderPanel(): VNode {
    // modal adds just the backdrop; the focus trap and aria-modal are set either way.
    const { baseClassName, className, variant, modal, label, style, onConfirm, onClose, children } =
      this.props;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        className={classNames(baseClassName, className, `${baseClassName}_${variant}`)}
        panelRef={(element) => {
          this.panel = element;
        }}
        activeFocusTrap
        autoFocus
        tabIndex={0}
        role="dialog"
        aria={{ "aria-label": label, "aria-modal": true }}
        style={style}
        hotKeysMap={this.getParam(ParamType.popupHotKeys)}
        hotKeysHandlers={{
          okPopup: onConfirm && okByKey(onConfirm),
          closePopup: onClose && pressByKey(onClose),
        }}
      >
        {modal && <div className={`${baseClassName}__bg`} />}
        <div className={`${baseClassName}__content`}>{children}</div>
      </Panel>
    );
  }

  override render(): VNode {
    if (!this.props.usePortal) return this.renderPanel();
    // Takes the first such layer in the document; if there is none, target is null.
    const target = document.querySelector(".portals");
    return this.createContainerByPrototype(BaseContainerType.PortalComponent, { target }, this.renderPanel());
  }
}
