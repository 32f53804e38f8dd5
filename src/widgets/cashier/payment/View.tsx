import type { ComponentChildren } from "preact";
import { Fragment } from "preact";
import { mirror } from "#framework/view/mirror";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as ModelType from "#registry/ModelType";
import { amounts } from "#services/currencies/amounts";
import type { PaymentLimits } from "#web-api/payments";
import { cashout, deposit } from "../twins";
import { CashierContentType, CashierTab, PaymentMethodKey } from "../vocabulary";
import { PaymentTabContainer } from "./PaymentTab";

export { methodViews } from "./methods/index";
export { PokerWidgetAutoSendingForm } from "./popups/AutoSendingForm";
export { PokerWidgetsFormComponent } from "./popups/FormComponent";
export {
  PokerWidgetCashierAutoSendingFormIFrameContainer,
  PokerWidgetCashierIFrameContainer,
  PokerWidgetCashierPaymentFormContainer,
} from "./popups/views";

const { AMOUNT, CURRENCIES, PAYMENT } = CashierContentType;

export class PokerWidgetCashierDepositContainer extends PaymentTabContainer {
  protected readonly tab = CashierTab.DEPOSIT;

  private readonly blocks = {
    [AMOUNT]: () => this.renderSlot("amount", this.allowPaymentAmount()),
    [CURRENCIES]: () => this.renderCurrenciesBlock(),
    [PAYMENT]: () => this.renderSlot("content", this.showFields()),
  };

  protected get twin() {
    return deposit;
  }

  override models() {
    return {
      ...super.models(),
      rbkMoney: mirror(ModelType.POKER_WIDGET_RBK_MONEY_MODEL, ["checkout"]),
      razorpay: mirror(ModelType.POKER_WIDGET_RAZORPAY_MODEL, ["checkout"]),
    };
  }

  protected override isBusy(): boolean {
    return super.isBusy() || Boolean(this.state.rbkMoney?.checkout || this.state.razorpay?.checkout);
  }

  protected override isInfoPay(): boolean {
    return this.listedMethods[this.screen.paymentMethodId ?? ""]?.textInfo !== undefined;
  }

  /** Methods with a tall form give the currencies to the other column. */
  private getColumns() {
    if (this.isPhone()) return [[AMOUNT, CURRENCIES, PAYMENT]];
    const isTall =
      this.isBitcoin() || this.isBambora() || this.method?.originalId === PaymentMethodKey.APCOPAY;
    return isTall ? [[CURRENCIES, AMOUNT], [PAYMENT]] : [[AMOUNT], [CURRENCIES, PAYMENT]];
  }

  protected renderPayment(): ComponentChildren {
    return [
      <div key="split" className="split-content">
        {this.getColumns().map((kinds, index) => (
          <div key={index} className={`column ${index ? "right" : "left"}`}>
            {kinds.map((kind) => (
              <Fragment key={kind}>{this.blocks[kind]()}</Fragment>
            ))}
          </div>
        ))}
      </div>,
      this.renderLimits(),
    ];
  }
}

export class BasePokerWidgetCashierDepositContainer extends PokerWidgetCashierDepositContainer {
  protected override renderInfoNote(): ComponentChildren {
    return (
      this.method?.id === "utorg" && (
        <div className="info-note">{this.getLocalizedText("base-pw-cashier-deposit-info-utorg")}</div>
      )
    );
  }
}

export class PokerWidgetCashierCashoutContainer extends PaymentTabContainer {
  protected readonly tab = CashierTab.CASHOUT;

  protected get twin() {
    return cashout;
  }

  protected override getFeeText({ feeRate, minFee }: PaymentLimits): string {
    if (!feeRate && !minFee) return "";
    return `${this.getPaymentText("fee-percent", feeRate)}, ${this.getPaymentText("min-fee-amount", this.formatCash(minFee))}`;
  }

  protected override getLimitErrorText(code: number): string {
    const { lockPeriod = 0, leftToWagering = 0 } = this.limits ?? {};
    if (code === LimitExceededType.WITHDRAWAL_RESTRICTED) return this.getPaymentText("withdrawal-restricted");
    if (code === LimitExceededType.LIMIT_LAST_DEPOSIT_INTERVAL && lockPeriod > 0) {
      return this.getLocalizedText("pw-cashout-limit-error-text", {
        0: super.getLimitErrorText(code),
        1: amounts.dataFormatter.formatTime(lockPeriod),
      });
    }
    if (code === LimitExceededType.LIMIT_MIN_BETS_TOTAL && leftToWagering) {
      return this.getLocalizedText(`${LimitExceededType.toString(code)}-val.desc`, {
        0: this.formatCash(leftToWagering),
      });
    }
    return super.getLimitErrorText(code);
  }

  protected renderPayment(): ComponentChildren {
    return [
      this.renderCurrenciesBlock(),
      this.renderSlot("amount", this.allowPaymentAmount()),
      this.renderLimits(),
      this.renderSlot("content", this.showFields()),
    ];
  }
}
