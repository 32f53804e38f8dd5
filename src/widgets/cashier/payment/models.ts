import { ModelEventType } from "#framework/BaseModel";
import { modelWith } from "#framework/modelWith";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import type { Id } from "#services/helper/serverValues";
import { tabModel } from "../tab/models";
import type { Twin } from "../twins";
import type { Entry, FieldErrors, PaymentForm, SentPayment } from "./records";

/** The cash of the bill currency that belongs to the amount; not a number while a currency or the rate is missing. */
const billAmounts = { spendAmount: Number.NaN, receiveAmount: Number.NaN };

type Entries = Record<string, Entry[] | undefined>;

function paymentScreenModel(name: string) {
  return class PokerWidgetCashierPaymentScreenModel extends tabModel(name, {
    /** The awaited method can't be had. */
    requestMethodError: false,
    paymentMethodId: null as string | null,
    /** The one that the player has tapped or paid by, until all of it is there. Nothing can be paid meanwhile. */
    awaitedMethodId: null as string | null,
    /** 1 while a gateway asks for more. */
    paymentStep: 0,
    /** By currency: the limit that blocks the method. */
    paymentLimitErrors: {} as Record<string, number>,

    currentCurrency: null as string | null,
    billCurrency: null as string | null,
    paymentCurrencies: [] as string[],
    paymentBillCurrencies: [] as string[],
    useBillCurrencySelector: false,
    fromCurrencies: [] as string[],
    toCurrencies: [] as string[],
    exchangeRateId: -1 as Id,

    /** As typed. */
    paymentAmount: "",
    amount: 0,
    ...billAmounts,
    // By method
    /** The latest comes last. In a record, keys of digits would come first. */
    entries: {} as Entries,
    /** Those of before a gateway's form, which may have fields of the same names. */
    earlierEntries: null as Entries | null,
    errors: {} as Record<string, FieldErrors | undefined>,

    formData: null as PaymentForm | null,
    /** Nothing keeps `formData` from being posted any more. */
    formConfirmed: false,
  }) {
    changeValue(methodId: string, key: string, value: unknown): void {
      const entries = this.getEntries();
      const others = (entries[methodId] ?? []).filter(([entered]) => entered !== key);
      this.setEntries({ ...entries, [methodId]: [...others, [key, value]] });
    }

    clearValues(): void {
      this.update({ entries: {}, earlierEntries: null });
    }

    putEntriesAside(): void {
      const { entries, earlierEntries } = this.fields;
      this.update({ entries: {}, earlierEntries: earlierEntries ?? entries });
    }

    takeEntriesBack(): void {
      const { entries, earlierEntries } = this.fields;
      this.update({ entries: earlierEntries ?? entries, earlierEntries: null });
    }

    sendFormData(): void {
      this.setFormConfirmed(true);
      this.emit(ModelEventType.SEND_FORM_DATA, this.getData());
    }
  };
}

export class PokerWidgetCashierDepositScreenModel extends paymentScreenModel(
  ModelType.POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_MODEL,
) {}

export class PokerWidgetCashierCashoutScreenModel extends paymentScreenModel(
  ModelType.POKER_WIDGET_CASHIER_CASHOUT_SCREEN_MODEL,
) {}

export type PaymentScreenModel = PokerWidgetCashierDepositScreenModel;
export type PaymentScreen = PaymentScreenModel["fields"];

/** A payment tab's controller, as far as the objects that it owns know it. */
export interface PaymentTabOwner extends PokerWidgetBaseController {
  readonly twin: Twin;
  readonly screenModel: PaymentScreenModel;
  /** Whether the tab still shows the form that the payment was sent from, and as it was sent. */
  isFormOf(sent: SentPayment | undefined): boolean;
}

export class PokerWidgetCashierPaymentFormScreenModel extends modelWith(
  ModelType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_MODEL,
  {
    formData: null as PaymentForm | null,
    /** What the player has chosen, by element name. */
    values: {} as Record<string, string>,
    paymentType: null as string | null,
    submitted: false,
  },
  { async: false },
) {}

export class PokerWidgetCashierPaymentIFrameScreenModel extends tabModel(
  ModelType.POKER_WIDGET_CASHIER_PAYMENT_I_FRAME_SCREEN_MODEL,
  {},
) {}
