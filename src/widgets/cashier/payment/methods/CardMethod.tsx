/*
 * Builds the views of a card payment around fields that a separate container hosts. The shared
 * base mirrors the payment model into state, and the two views read different flags of it: an
 * error takes the hosted fields out of the page, and a running request disables the submit button.
 * Our own form leaves out the card's parameters and draws the rest below the hosted ones.
 */
import type { ComponentChildren } from "preact";
import { mirror } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { getErrorRowsClassName } from "../../providers/card/rules";
import { isCardField } from "../../vocabulary";
import type { Parameter } from "../records";
import { PaymentMethodContainer } from "./MethodContainer";

abstract class PaymentIqMethodContainer extends PaymentMethodContainer {
  /**
   * Spreads the base models, since the inherited methods read those too.
   */
  override models() {
    return {
      ...super.models(),
      bamboraPaymentModel: mirror(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL, [
        "error",
        "processRequested",
      ]),
    };
  }
}

/** The card is typed into PaymentIQ's own fields, never into ours. */
export abstract class CardFieldsContainer extends PaymentIqMethodContainer {
  protected override excludeParameter(parameter: Parameter): boolean {
    return super.excludeParameter(parameter) || isCardField(parameter.name);
  }

  protected getPaymentMethod(): string {
    return this.getScopeParam(ParamType.bamboraUtils).getMethodFromId(this.props.paymentMethodId);
  }

  protected getCountErrors(): string {
    // The spread turns missing errors into an empty object, so the rule gets an object even before
    // anything has failed.
    return getErrorRowsClassName({ ...this.state.screen.errors[this.props.paymentMethodId]?.hostedFields });
  }

  /** The fields are set up when their place comes into the page, so after a failure it must come anew. */
  protected renderHostedFieldsWrapper(): ComponentChildren {
    // Null unmounts the container; once the error is cleared, the next drawing mounts a new one.
    if (this.state.bamboraPaymentModel?.error) return null;
    const { paymentMethodId } = this.props;
    return this.createScopeContainerByPrototype(BaseContainerType.PokerWidgetCreditCardContainer, {
      key: paymentMethodId,
      scopeName: this.getScopeName(),
      className: this.getCountErrors(),
      method: this.getPaymentMethod(),
      paymentType: this.twin.paymentType,
      paymentMethodId,
    });
  }

  protected override renderFieldsChildren(): ComponentChildren {
    // Replaces the inherited list, so the order here is the order on the page.
    return [
      this.renderDescription(),
      this.renderHostedFieldsWrapper(),
      this.renderFields(),
      this.renderTfaCode(),
    ];
  }
}

export abstract class CardButtonsContainer extends PaymentIqMethodContainer {
  protected override getDisabledSubmit(): boolean {
    // Adds to the inherited reasons, so a view that is still preparing stays disabled as well.
    return super.getDisabledSubmit() || Boolean(this.state.bamboraPaymentModel?.processRequested);
  }
}
