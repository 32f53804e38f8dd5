/*
 * Shows the player's current method as a ticked box that leads to the pages for switching it off.
 * When the displayTfaOperations parameter is on, the page adds the operations component and a save
 * button, and submitting the form then saves; otherwise submitting goes the same way as the box.
 * Neither path changes the protection here: both just turn to another page, where the change goes
 * on.
 */
import type { ComponentChildren, VNode } from "preact";
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import * as TfaPageType from "#registry/TfaPageType";
import { isChoiceChanged } from "#shell/two-factor/operations";
import { methodOfType } from "../methods/table";
import type { PokerWidgetTfaOperationsContainer } from "../Operations";
import { PokerWidgetBaseTfaPageContainer } from "./BasePage";

/** The player's method as a switch that is on, and what it protects. */
export class PokerWidgetTfaDisablePageContainer extends PokerWidgetBaseTfaPageContainer {
  /** Until a box has changed there is nothing to cancel. */
  protected override allowCancelButton(): boolean {
    return super.allowCancelButton() && this.allowOperations() && this.isUpdateValue();
  }

  protected override showTitle(): boolean {
    return false;
  }

  protected allowOperations(): boolean {
    return this.getScopeParam(ParamType.displayTfaOperations);
  }

  protected onDisableHandler(): void {
    // A type that isn't in the table gives no method, and the box then does nothing.
    const method = methodOfType(this.data.tfaType);
    if (method) this.changePage(method.disablePages[0]);
  }

  protected isUpdateValue(): boolean {
    // Cancel, save and submit all depend on this comparison, so they agree on what counts as a
    // change.
    return isChoiceChanged(this.data.tfaOperations, this.screen.operations);
  }

  /** Nothing is saved before its code. */
  protected onSaveHandler(): void {
    this.changePage(TfaPageType.POKER_WIDGET_TFA_OPERATIONS_VERIFY_CODE_PAGE);
  }

  protected override onSendFormData(): void {
    // With the operations on show, submitting an unchanged form does nothing, so it can't lead to
    // switching the method off by accident.
    if (!this.allowOperations()) this.onDisableHandler();
    else if (this.isUpdateValue()) this.onSaveHandler();
  }

  protected renderSaveButton(): VNode {
    return this.renderTextButton("pw-ts-operations-save", "pw-ts-save", () => this.onSaveHandler(), {
      wrapperClassName: "tfa-operations-save",
      isEnabled: this.isUpdateValue(),
      isMain: true,
    });
  }

  protected override renderOwnButtons(): ComponentChildren {
    return this.allowOperations() && this.renderSaveButton();
  }

  protected override renderFieldsComponents(): ComponentChildren {
    const method = methodOfType(this.data.tfaType);
    // A method named sms gives the key pw-ts-disable-sms-authentication; an unknown type falls
    // back to the general title.
    const label = this.getLabel(method ? `pw-ts-disable-${method.name}-authentication` : "pw-ts-title");
    const box = {
      baseClassName: "switch-checkbox",
      checked: true,
      autoFocus: true,
      // The box stays checked, because a tap only opens a page and the method is still on.
      onTouchTap: () => this.onDisableHandler(),
    };
    return this.renderCheckBox(label, box, "field-block checkbox-field disable-tfa without_title");
  }

  protected renderOperations(): VNode {
    const Operations = this.getScopePrototypeComponent<typeof PokerWidgetTfaOperationsContainer>(
      ContainerType.PokerWidgetTfaOperationsContainer,
    );
    return <Operations scopeName={this.getScopeName()} />;
  }

  protected override renderContentComponents(): ComponentChildren {
    return [this.renderFields(), this.allowOperations() && this.renderOperations()];
  }
}
