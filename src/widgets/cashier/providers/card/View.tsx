/*
 * Offers an element with a known id for the card's fields and announces it once it is mounted. It
 * draws no inputs itself: whoever handles the notice fills the element, and the loader flag of the
 * Bambora model comes back to show or hide the spinner.
 */
import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import { Spinner } from "#kit/Spinner/Spinner";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { PaymentType } from "../../vocabulary";
import "./styles.css";

interface CreditCardProps {
  /** The PSP's name. */
  method: string;
  paymentType: PaymentType;
  paymentMethodId: string;
}

/**
 * Stands outside the class so that the type of the state can be derived from it.
 */
const mirrors = {
  bamboraPaymentModel: mirror(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL, ["creditCardShowLoader"]),
};

/** The place into which PaymentIQ draws the card's fields. */
export class PokerWidgetCreditCardContainer extends PokerWidgetBaseContainer<
  CreditCardProps,
  Mirrored<typeof mirrors>
> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    baseClassName: "CreditCard",
    className: "",
  };

  override models() {
    return mirrors;
  }

  /**
   * The notice has to wait for the mount, because its receiver looks the wrapper up in the
   * document by its id.
   */
  override onComponentMounted(): void {
    super.onComponentMounted();
    const { paymentType, paymentMethodId } = this.props;
    const wrapperId = this.getWrapperId();
    this.sendScopeNotification(NotificationType.PW_CREDIT_CARD_MOUNTED, {
      paymentType,
      paymentMethodId,
      wrapperId,
    });
  }

  /**
   * Used for the notice and for the drawn element, which must agree. The payment type keeps
   * deposit and cashout apart, but two methods with the same PSP and payment type get the same id.
   */
  protected getWrapperId(): string {
    return `${this.getScopeParam(ParamType.hostFieldsWrapperId)}_${this.props.paymentType}_${this.props.method}`;
  }

  protected renderSpinner(): VNode {
    return (
      <div className="pw-spinner-holder">
        <Spinner />
      </div>
    );
  }

  override render(): VNode {
    const { baseClassName, className } = this.props;
    // The spinner stands inside the wrapper, next to what PaymentIQ adds. Preact removes it when
    // the flag falls, while CardFields removes only the hosted containers.
    const { creditCardShowLoader } = this.state.bamboraPaymentModel;
    return (
      <div className={classNames(baseClassName, className)}>
        <div className={`${baseClassName}__content`}>
          <div
            id={this.getWrapperId()}
            className={classNames(
              `${baseClassName}__hosted_fields_wrapper takes-each-click`,
              creditCardShowLoader && "creditCardShowLoader",
            )}
          >
            {creditCardShowLoader && this.renderSpinner()}
          </div>
        </div>
      </div>
    );
  }
}
