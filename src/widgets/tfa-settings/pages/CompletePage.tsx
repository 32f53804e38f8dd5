/*
 * Draws the last step of switching on a method that sends codes: steps, a description and one
 * button. The button and the host's "ok" share the same handler and the same test, so neither acts
 * while editing is locked.
 */
import type { ComponentChildren, VNode } from "preact";
import { isChanging } from "../models";
import { TfaMethodPage } from "./MethodPage";

/** The sent code was right; one more tap switches the method on. */
export class TfaCompletePage extends TfaMethodPage {
  protected override isBusy(): boolean {
    return isChanging(this.data);
  }

  protected disabledEnableButton(): boolean {
    return !this.allowEdit();
  }

  protected onEnableHandler(): void {
    const { delivery } = this.method;
    // True asks for the method to be switched on. A method without a delivery has no changeType,
    // and nothing is sent for it.
    if (delivery) this.sendScopeNotification(delivery.changeType, true);
  }

  protected override onSendFormData(): void {
    if (!this.disabledEnableButton()) this.onEnableHandler();
  }

  protected renderEnableButton(): VNode {
    const textKey = `pw-ts-enable-${this.method.name}-authentication`;
    return this.renderMainButton("enable-tfa", textKey, () => this.onEnableHandler(), {
      isEnabled: !this.disabledEnableButton(),
      autoFocus: true,
    });
  }

  protected override renderOwnButtons(): ComponentChildren {
    return this.renderEnableButton();
  }

  protected override renderContentComponents(): ComponentChildren {
    return [this.renderSteps(), this.renderDesc()];
  }
}
