/*
 * Turns the tab's notifications into requests and their outcomes into messages. An edit goes to
 * the screen model; OK is checked and becomes a use, which sends the trimmed code. The outcome
 * returns as a success, handled by `finish`, or as a failure, whose errors reach the field only
 * while the refusal isn't past.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import * as WidgetType from "#registry/WidgetType";
import { readId } from "#services/helper/serverValues";
import type { Membership } from "../data/redeemCode";
import type { NeedName } from "../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../tab/screenController";
import { CashierTab } from "../vocabulary";

/** Takes a code, and tells the player or the host what it was good for. */
export class PokerWidgetCashierRedeemCodesScreenController extends PokerWidgetCashierTabScreenBaseController {
  constructor(scopeName: string) {
    super(
      scopeName,
      ControllerType.POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_CONTROLLER,
      CashierTab.REDEEM_CODES,
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_REDEEM_CODES_CHANGE_CODE, (joinCode) => {
      this.cashierModel.beginWish();
      // The old errors go with the old text, as they don't speak of the new one.
      this.screenModel.update({ joinCode, errors: {} });
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_REDEEM_CODES_OK, () => {
      if (!this.useDisabled()) this.sendScopeNotification(NotificationType.PW_CASHIER_REDEEM_CODES_USE);
    });
    // Sends without a check of its own, so the sender must first rule out a blank code, as the OK
    // handler and the view's button do.
    this.addScopeHandler(NotificationType.PW_CASHIER_REDEEM_CODES_USE, () =>
      this.sendScopeNotification(NotificationType.PW_CASHIER_USE_REDEEM_CODE_REQUEST, {
        joinCode: this.screenModel.getJoinCode().trim(),
      }),
    );
    // `finish` is an arrow field, set as soon as `super` returns, so it exists by now and keeps
    // its `this`.
    this.addScopeHandler(NotificationType.PW_CASHIER_USE_REDEEM_CODE_SUCCESS, this.finish);
    this.addScopeHandler(NotificationType.PW_CASHIER_USE_REDEEM_CODE_FAILED, (refusal) => {
      // False just when the first error is an `Error` object, as for a lost call; an empty list
      // counts as true.
      const success = !(refusal.errors[0] instanceof Error);
      const errors = this.showFailure({ success, data: refusal }, refusal.isPast ? [] : ["joinCode"]);
      if (!refusal.isPast) this.screenModel.setErrors(errors);
    });
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_MODEL);
  }

  protected getNeeds(): NeedName[] {
    return ["currencies"];
  }

  protected override clearModel(): void {
    super.clearModel();
    this.screenModel.reset();
  }

  protected useDisabled(): boolean {
    return !this.isInSight() || !this.screenModel.getJoinCode().trim();
  }

  /** The host goes on to the promotions that were joined, so they need no alert. */
  private finish = (result: Membership | Membership[]): void => {
    // A single result that isn't in an array counts as no promotions and ends in the alert.
    const joined = Array.isArray(result) ? result : [];
    const promotions = joined
      .filter(({ resourceType }) => resourceType === "promotion")
      .map(({ id }) => readId(id));
    if (promotions.length)
      this.pokerWidgetSend(WidgetMessageType.ON_JOINED_PROMOTIONS, {
        widgetType: WidgetType.CASHIER,
        promotions,
      });
    else this.showAlert("pw-redeem-code-successful-used");
  };
}
