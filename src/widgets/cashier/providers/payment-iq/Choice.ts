import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import type { Method, Values } from "../../payment/records";
import { valuesOf } from "../../payment/rules/fields";
import { twinOf } from "../../twins";
import type { PaymentType } from "../../vocabulary";
import type { Bank } from "./BamboraWebService";
import type { PaymentIqMethod } from "./parameters";

export function findMethod(
  owner: PokerWidgetBaseController,
  paymentType: PaymentType,
  methodId: string,
): PaymentIqMethod | undefined {
  const { fields } = owner.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL);
  return fields[twinOf(paymentType).fields.details][methodId] as PaymentIqMethod | undefined;
}

/**
 * A PaymentIQ method for as long as it is the chosen one, with its values in the tab. Whatever waits, looks afterwards
 * whether it still is. Newer details take the place of the former ones.
 */
export class Choice {
  /** Those of the player's country, once they were needed. */
  banks?: Bank[];

  constructor(
    private readonly owner: PokerWidgetBaseController,
    readonly paymentType: PaymentType,
    public method: PaymentIqMethod,
  ) {}

  getValues(): Values {
    const tab = this.owner.getScopeModel(twinOf(this.paymentType).screenModel);
    return valuesOf(tab.fields, this.method as Method);
  }

  storeValue(key: string, value: unknown): void {
    this.owner.sendScopeNotification(twinOf(this.paymentType).notices.changeField, {
      paymentMethodId: this.method.id,
      key,
      value,
    });
  }
}
