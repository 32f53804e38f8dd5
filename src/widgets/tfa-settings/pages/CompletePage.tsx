import type { ComponentChildren } from "preact";
import { isChanging } from "../models";
import type { PageButton } from "./BasePage";
import { TfaMethodPage } from "./MethodPage";

/** The sent code was right; one more tap switches the method on. */
export class TfaCompletePage extends TfaMethodPage {
  protected override allowSpinner(): boolean {
    return isChanging(this.data);
  }

  protected onEnableHandler(): void {
    const { delivery } = this.method;
    if (delivery) this.sendScopeNotification(delivery.changeType, true);
  }

  protected override getActions(): PageButton[] {
    const textKey = `pw-ts-enable-${this.method.name}-authentication`;
    const button = this.mainButton("enable-tfa", textKey, () => this.onEnableHandler(), this.allowEdit());
    return [{ ...button, autoFocus: true }];
  }

  protected override renderContentComponents(): ComponentChildren {
    return [this.renderSteps(), this.renderDesc()];
  }
}
