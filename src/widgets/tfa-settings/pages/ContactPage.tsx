import type { ComponentChildren } from "preact";
import type { PageButton } from "./BasePage";
import { TfaMethodPage } from "./MethodPage";

/** Shows where the code will go, and sends it. */
export class TfaContactPage extends TfaMethodPage {
  protected onSendCodeHandler(): void {
    const { delivery } = this.method;
    if (delivery) this.sendScopeNotification(delivery.sendCode);
    this.turnPage(1);
  }

  protected override getActions(): PageButton[] {
    return [this.mainButton("send-code", "pw-ts-send-code", () => this.onSendCodeHandler())];
  }

  protected override renderFieldsComponents(): ComponentChildren {
    const { delivery } = this.method;
    return delivery && this.renderContactField(delivery);
  }

  protected override renderContentComponents(): ComponentChildren {
    return [
      this.renderSteps(),
      this.renderDesc(),
      this.renderFields(),
      this.isEnabling() && this.renderNote(),
    ];
  }
}
