import type { ComponentChildren, VNode } from "preact";
import { app, methodOfType, type TfaMethod } from "../methods/table";
import { TfaCodePage } from "./CodePage";

/** A code of the player's method confirms the changed operations. None is sent unasked. */
export class PokerWidgetTfaOperationsVerifyCodePageContainer extends TfaCodePage {
  protected override get method(): TfaMethod {
    return methodOfType(this.data.tfaType) ?? app;
  }

  /** The code of a method that this widget doesn't know can't be checked here. */
  protected override allowEdit(): boolean {
    return super.allowEdit() && this.method.type === this.data.tfaType;
  }

  protected override onSendFormData(): void {
    if (this.enabledCheckCode()) this.onCheckCodeHandler();
  }

  protected renderCheckCodeButton(): VNode {
    return this.renderCheckButton("verify-button", "pw-ts-verify");
  }

  protected override getSendButtonName(): string {
    return "send-code-button";
  }

  protected override getTitleText(): string {
    return this.getLocalizedText("pw-ts-title");
  }

  protected override getDescText(): string {
    return this.getLocalizedText(this.method.delivery ? "pw-ts-ask-code-desc" : "pw-ts-app-code-desc");
  }

  protected override getCodeLabelText(): string {
    return this.getLabel("pw-ts-code-field");
  }

  protected override renderContentComponents(): ComponentChildren {
    return [this.renderDesc(), this.renderFields()];
  }
}
