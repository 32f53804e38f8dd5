/*
 * Draws an error in two layers: a content block with title, text and buttons, and a popup that
 * shows this block above a widget. The popup resolves its frame through the widgets' scope, builds
 * the content in containerScopeName and hands its own close handler down as onClose. The content's
 * buttons and the popup's confirm and close events thus lead to the same W_ERROR_HIDE_SCREEN
 * notification. Neither class adds state; both draw from props, localized texts and themes.
 */
import type { ComponentChildren, VNode } from "preact";
import { rootClassNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as NotificationType from "#registry/NotificationType";
import type { ErrorScreenRequest } from "#registry/notices";
import * as ParamType from "#registry/ParamType";

/** An error's title and text, with a button to go on. */
export class WidgetErrorContainer extends PokerWidgetBaseContainer<{
  data?: ErrorScreenRequest;
  onClose?: () => void;
}> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    t: ContainerType.WIDGET_ERROR_CONTAINER,
    baseClassName: "WidgetErrorContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  /**
   * An arrow function in a field keeps its "this" when it is handed to a button as a callback.
   * Without onClose a press does nothing.
   */
  private close = (): void => {
    this.props.onClose?.();
  };

  /**
   * The name serves twice, as key among the siblings and as class suffix: "title" gives
   * "WidgetErrorContainer__title". Names within one list of children must therefore differ.
   */
  private renderBlock(name: string, children: ComponentChildren): VNode {
    return (
      <div key={name} className={`${this.props.baseClassName}__${name}`}>
        {children}
      </div>
    );
  }

  /**
   * Later spreads win: the caller's props replace the defaults, the "buttons" theme replaces
   * those, and the theme under the button's own key has the last word. A theme that sets className
   * or onTouchTap replaces the value here and does not add to it.
   */
  private renderButton(key: string, props: PropsOf<"SIMPLE_BUTTON">): VNode {
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      key,
      className: `${this.props.baseClassName}__button ${key}`,
      tabIndex: 0,
      onTouchTap: this.close,
      ...props,
      ...this.getComponentTheme("buttons"),
      ...this.getComponentTheme(key),
    });
  }

  renderHeaderChildren(): ComponentChildren {
    // An empty title gives way to the general error text too, which "??" would not do.
    const title = this.props.data?.title || this.getLocalizedText("pw-error");
    return [
      this.renderBlock("title", this.renderBlock("title__text", title)),
      this.renderButton("top_close", {
        useText: false,
        useIcon: true,
        icon: "close_popup",
        label: this.getLocalizedText("common-close"),
      }),
    ];
  }

  renderBodyChildren(): ComponentChildren {
    const text = this.renderBlock("text", this.props.data?.text ?? "");
    const className = `${this.props.baseClassName}__scroll`;
    return this.renderBlock(
      "error_content",
      this.createContainerByPrototype(BaseContainerType.ScrollPanel, { className }, text),
    );
  }

  renderBottomChildren(): ComponentChildren {
    return [
      this.renderBlock("actions", this.renderActionsChildren()),
      this.props.data?.showAppVersion && this.renderBlock("app_version", this.renderAppVersionChildren()),
    ];
  }

  renderActionsChildren(): ComponentChildren {
    return this.renderButton("ok_button", { text: this.getLocalizedText("pw-confirm-ok") });
  }

  renderAppVersionChildren(): ComponentChildren {
    const values = [this.getParam(ParamType.appVersion), this.getParam(ParamType.revision)];
    // Spreading the array makes an object with the keys "0" for the version and "1" for the
    // revision, so the order in values decides which is which in the text.
    return this.renderBlock("app_version_text", this.getLocalizedText("w-about-version", { ...values }));
  }

  renderContentChildren(): ComponentChildren {
    return [
      this.renderBlock("header", this.renderHeaderChildren()),
      this.renderBlock("body", this.renderBodyChildren()),
      this.renderBlock("bottom", this.renderBottomChildren()),
    ];
  }

  override render(): VNode {
    return (
      <div className={rootClassNames(this.props)}>
        {this.renderBlock("content", this.renderContentChildren())}
      </div>
    );
  }
}

interface ErrorPopupProps {
  id: number;
  containerScopeName?: string;
  modal?: boolean;
  data?: ErrorScreenRequest;
}

/** The error as a screen above its widget. */
export class WidgetErrorPopupContainer extends PokerWidgetBaseContainer<ErrorPopupProps> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    t: ContainerType.WIDGET_ERROR_POPUP_CONTAINER,
    baseClassName: "WidgetErrorPopupContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  private close = (): void => {
    const { id, data } = this.props;
    const { parentScopeName: scopeName = "", closeCallback } = data ?? {};
    // The popup does not hide itself, nor does it call closeCallback. Both are left to whoever
    // handles the notification, and id and scopeName tell which screen is meant.
    this.sendScopeNotification(NotificationType.W_ERROR_HIDE_SCREEN, { id, scopeName, closeCallback });
  };

  override render(): VNode {
    const { containerScopeName, modal, data } = this.props;
    const Popup = this.getWidgetsScopePrototypeComponent(BaseContainerType.PokerWidgetsPopupComponent);
    // The theme is spread over these props further down, so a "component" theme can replace any of
    // them.
    const content = { scopeName: this.getScopeName(), onClose: this.close, data };
    return (
      <Popup
        className={rootClassNames(this.props)}
        modal={modal}
        label={data?.title || this.getLocalizedText("pw-error")}
        onConfirm={this.close}
        onClose={this.close}
      >
        {this.createScopeContainerByPrototype(
          ContainerType.WIDGET_ERROR_CONTAINER,
          { ...content, ...this.getComponentTheme("component") },
          containerScopeName,
        )}
      </Popup>
    );
  }
}
