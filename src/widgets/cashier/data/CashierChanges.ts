import type { FlagModel, FlagOf } from "#framework/requests/calls";
import { type Change, GuardedChanges } from "#framework/requests/GuardedChanges";
import type { ScopeController } from "#framework/scope/ScopeController";
import * as ModelType from "#registry/ModelType";

const getCashierModel = (controller: ScopeController) =>
  controller.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL);

/** What moves the player's money. However it ends, what the cashier knows of the account may be wrong by then. */
export class CashierChanges<Model extends FlagModel> extends GuardedChanges<Model> {
  constructor(
    private readonly cashier: ScopeController,
    getModel: () => Model,
  ) {
    super(cashier, getModel, () => getCashierModel(cashier).wish);
  }

  override send<Reply, Result>(change: Change<FlagOf<Model>, Reply, Result>): Promise<void> {
    const call = () => change.call().finally(() => getCashierModel(this.cashier)?.outdateAnswers());
    return super.send({ ...change, call });
  }
}
