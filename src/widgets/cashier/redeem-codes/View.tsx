/*
 * Draws the cashier tab in which a player types a code and sends it. The typed text isn't held
 * here: each edit leaves as a notification, and the text and its errors come back through the
 * mirrored screen model. A flag on the mirrored cashier model tells whether a request is under
 * way. The base class lends the field, button and row helpers that the render methods put
 * together.
 */
import type { ComponentChildren, VNode } from "preact";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { textOf } from "#shell/form/FieldsContainer";
import { focusRefusedField } from "../tab/bringIntoView";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";
import { CashierTab } from "../vocabulary";
import "./styles.css";

/**
 * The cashier model is mirrored for one field alone; list any further field here before reading it
 * from the state.
 */
const mirrors = {
  pokerWidgetCashierRedeemCodesScreenModel: mirror(ModelType.POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_MODEL),
  pokerWidgetCashierModel: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, ["useRedeemCodeRequested"]),
};

/** One field for a promotion's code. */
export class PokerWidgetRedeemCodesContainer extends PokerWidgetCashierTabBaseContainer<
  Mirrored<typeof mirrors>
> {
  protected readonly tab = CashierTab.REDEEM_CODES;
  /**
   * Names the same flag that `mirrors` lists and `isBusy` reads, so the three change together.
   */
  protected override readonly sends = "useRedeemCodeRequested";

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetCashierRedeemCodesScreenModel;
  }

  override componentDidUpdate(_props: object, previous: Mirrored<typeof mirrors>): void {
    // Errors are compared by identity, so a new object counts as a change even when its texts are
    // the same.
    if (this.screen.errors !== previous.pokerWidgetCashierRedeemCodesScreenModel.errors) focusRefusedField();
  }

  protected override isBusy(): boolean {
    return this.state.pokerWidgetCashierModel.useRedeemCodeRequested;
  }

  protected getTitleText(): string {
    return this.getLocalizedText("pw-cashier-redeem-codes-header");
  }

  protected renderCodeInput(): VNode {
    const { joinCode, errors } = this.screen;
    return this.renderInputField(
      { className: "joinCode", label: this.getTitleText(), hideLabel: true, error: errors.joinCode },
      {
        value: joinCode,
        autocomplete: "off",
        inputMode: "text",
        // Sends the text as typed, spaces included; trimming waits until the code is used.
        onChange: (event) =>
          this.sendScopeNotification(NotificationType.PW_CASHIER_REDEEM_CODES_CHANGE_CODE, textOf(event)),
      },
    );
  }

  protected renderRedeemCodesBlock(): VNode {
    return (
      <div className="redeem-codes-block">
        {this.renderHeaderBlock(this.getTitleText(), "pw-transfer-header")}
        <div className="redeem-codes-block-content">
          <div className="fields">{this.renderCodeInput()}</div>
        </div>
      </div>
    );
  }

  protected renderUseButton(): VNode {
    // A blank code keeps the button off: " " trims to "", while "LANTERN " is enough to turn it
    // on.
    return this.renderNoticeButton(
      "r-button use-button",
      "pw-redeem-codes-use-button",
      NotificationType.PW_CASHIER_REDEEM_CODES_USE,
      {
        isMain: true,
        isEnabled: this.isReady() && Boolean(this.screen.joinCode.trim()),
      },
    );
  }

  protected renderContentChildren(): ComponentChildren {
    return [
      this.renderRedeemCodesBlock(),
      this.renderButtonRow(this.renderUseButton()),
      this.renderKeyboardSpace(),
    ];
  }
}
