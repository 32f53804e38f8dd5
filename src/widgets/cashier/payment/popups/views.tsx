/*
 * Draws the payment popups: a page in a frame, a form that posts itself, and a form that the
 * player fills in. They share a shell and a close that asks the list of screens to remove them by
 * id. The two frame popups take what they show from their data prop. The third reads the form from
 * the model through state.form, so edits and submits leave as notices and their effect returns as
 * new state.
 */
import type { ComponentChildren, VNode } from "preact";
import type { AnyView, PropsOf } from "#framework/view/components";
import type { Mirrored } from "#framework/view/mirror";
import { mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { outsidePagesOf } from "../OutsidePages";
import type { PaymentForm } from "../records";
import { elementsOf, fillForm } from "../rules/forms";
import { PaymentFrame } from "./PaymentFrame";
import "./styles.css";

/** What the list of screens gives to each of its views. */
interface ScreenProps<Data> {
  /**
   * close removes the screen by this id, and the popup that posts a form names its frame after it.
   */
  id: number;
  modal?: boolean;
  usePortal?: boolean;
  data: Data;
}

abstract class PaymentPopup<Data, State = object> extends PokerWidgetBaseContainer<ScreenProps<Data>, State> {
  protected close = (): void =>
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_REMOVE_SCREEN, { id: this.props.id });

  /**
   * The props given here are spread last and win over the defaults, onClose included.
   */
  protected renderPopup(props: PropsOf<"PokerWidgetsPopupComponent">, children: ComponentChildren): VNode {
    const Popup = this.getWidgetsScopePrototypeComponent(BaseContainerType.PokerWidgetsPopupComponent);
    const { baseClassName, modal } = this.props;
    return (
      <Popup
        className={`pw-cashier payment-popup ${baseClassName}`}
        variant="fullscreen"
        modal={modal}
        label={this.getLocalizedText("pw-cashier-payment-page")}
        onClose={this.close}
        {...props}
      >
        {children}
      </Popup>
    );
  }
}

abstract class FramePopup<Data> extends PaymentPopup<Data> {
  /**
   * undefined leaves the allow attribute off the frame; a subclass can override this to grant
   * permissions.
   */
  protected getIFrameAllow(): string | undefined {
    return undefined;
  }

  protected renderFrame(page: { src?: string; html?: string; name?: string }): VNode {
    const { baseClassName } = this.props;
    const title = this.getLocalizedText("pw-cashier-payment-page");
    return (
      <div className={`${baseClassName}__iframe_block payment-frame`}>
        <PaymentFrame
          className={`${baseClassName}__iframe`}
          title={title}
          allow={this.getIFrameAllow()}
          {...page}
        />
      </div>
    );
  }

  /** In a bar of its own, so that it covers nothing of the page. */
  protected renderCloseButton(): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    const Icon = this.getPrototypeComponent(ContainerType.ICON);
    const { baseClassName } = this.props;
    return (
      <div className={`${baseClassName}__close_button_block payment-popup-bar`}>
        <h2>{this.getLocalizedText("pw-cashier-payment-page")}</h2>
        <Button className={`${baseClassName}__close_button`} tabIndex={0} onTouchTap={this.close}>
          <Icon value="close_popup" label={this.getLocalizedText("pw-cashier-payment-page-close")} />
        </Button>
      </div>
    );
  }
}

export class PokerWidgetCashierIFrameContainer extends FramePopup<{ src: string }> {
  static override defaultProps = {
    ...FramePopup.defaultProps,
    baseClassName: "PokerWidgetCashierIFrameContainer",
  };

  override render(): VNode {
    return this.renderPopup({}, [this.renderCloseButton(), this.renderFrame({ src: this.props.data.src })]);
  }
}

/** Posts a form into its own frame or, unseen, into a new window. */
export class PokerWidgetCashierAutoSendingFormIFrameContainer extends FramePopup<{
  formData: PaymentForm;
  redirect?: boolean;
}> {
  static override defaultProps = {
    ...FramePopup.defaultProps,
    baseClassName: "PokerWidgetCashierAutoSendingFormIFrameContainer",
  };

  override render(): VNode {
    const { baseClassName, id, data } = this.props;
    const { formData, redirect } = data;
    // The frame gets the same name, so the answer to the post lands in it: for id 7 both are
    // "iframe_7". This target also wins over the record's own.
    const target = redirect ? "_blank" : `iframe_${id}`;
    // With a redirect the popup has done its work once the form is posted, and closes; otherwise
    // it stays open for the answer. A failure closes it either way.
    const form = {
      scopeName: this.getScopeName(),
      className: `${baseClassName}__form`,
      ...{ formData, target },
      autoSending: true,
      onSubmit: redirect ? this.close : undefined,
      onFailure: this.close,
    };
    // With a redirect the popup is hidden rather than left out, since the form has to be in the
    // document to be posted. The record's html is framed only if there is no action; otherwise the
    // frame starts without a page and waits for the post.
    return this.renderPopup(redirect ? { style: { visibility: "hidden" } } : {}, [
      this.renderCloseButton(),
      !redirect && this.renderFrame({ name: target, html: formData.action ? undefined : formData.html }),
      formData.action &&
        this.createScopeContainerByPrototype<AnyView>(BaseContainerType.PokerWidgetAutoSendingForm, form),
    ]);
  }
}

/**
 * The fields listed here are what the view can read under state.form.
 */
const mirrors = {
  form: mirror(ModelType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_MODEL, ["formData", "values", "submitted"]),
};

export class PokerWidgetCashierPaymentFormContainer extends PaymentPopup<object, Mirrored<typeof mirrors>> {
  static override defaultProps = {
    ...PaymentPopup.defaultProps,
    t: ContainerType.POKER_WIDGET_CASHIER_PAYMENT_FORM_CONTAINER,
    baseClassName: "PokerWidgetCashierPaymentFormContainer",
    variant: "default",
    color: "dark",
  };

  override models() {
    return mirrors;
  }

  /**
   * The popup's onConfirm calls this for a form that is only to be read as well, and without an
   * action there is nowhere to send it.
   */
  private submit = (): void => {
    if (this.state.form.formData?.action)
      this.sendScopeNotification(NotificationType.PW_CASHIER_PAYMENT_SUBMIT_FORM);
  };

  /**
   * Without a title and an action there is no header at all. Back does the same as closing the
   * popup.
   */
  protected renderHeader({ title, action }: PaymentForm): ComponentChildren {
    const Button = this.getPrototypeComponent(ContainerType.SIMPLE_BUTTON);
    const { baseClassName } = this.props;
    return (
      (title || action) && (
        <div className={`${baseClassName}__header payment-popup-bar`}>
          {action && (
            <Button
              className={`${baseClassName}__action ${baseClassName}__back_button`}
              label={this.getLocalizedText("common-back")}
              useText={false}
              tabIndex={0}
              onTouchTap={this.close}
              {...this.getComponentTheme("action")}
              {...this.getComponentTheme("back_button")}
            />
          )}
          {title && <h2 className={`${baseClassName}__title`}>{title}</h2>}
        </div>
      )
    );
  }

  /**
   * The entered values are laid over the form at each render; the form in the model gets them only
   * on submit.
   */
  protected renderForm(form: PaymentForm): VNode {
    const { values, submitted } = this.state.form;
    const elements = elementsOf(fillForm(form, values));
    // Button elements become actions, which the form component puts before its own submit button.
    // One with an href opens that link, and one without submits the form.
    const actions = elements
      .filter(({ type }) => type === "button")
      .map(({ name, label, href }) => ({
        name,
        label,
        handler: href ? () => outsidePagesOf(this).openLink(href, form.sent) : this.submit,
      }));
    return this.createScopeContainerByPrototype<AnyView>(BaseContainerType.PokerWidgetsFormComponent, {
      scopeName: this.getScopeName(),
      className: `${this.props.baseClassName}__form`,
      description: form.description,
      ...{ elements, actions },
      editable: !submitted,
      // The value goes through the controller into the model and comes back in state.form.values.
      onElementValueChange: (name: string, value: string) =>
        this.sendScopeNotification(NotificationType.PW_CASHIER_PAYMENT_CHANGE_FORM_VALUE, { name, value }),
      onSubmit: form.action ? this.submit : undefined,
      onCancel: this.close,
    });
  }

  /**
   * Nothing is drawn until the model holds a form. With usePortal the popup takes its default
   * variant, else the fullscreen one. An empty title adds no label, so the one from renderPopup
   * stays.
   */
  override render(): ComponentChildren {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    const { usePortal } = this.props;
    const { formData } = this.state.form;
    return (
      formData &&
      this.renderPopup(
        {
          usePortal,
          variant: usePortal ? "default" : "fullscreen",
          ...(formData.title && { label: formData.title }),
          onConfirm: this.submit,
        },
        [this.renderHeader(formData), <ScrollPanel key="form">{this.renderForm(formData)}</ScrollPanel>],
      )
    );
  }
}
