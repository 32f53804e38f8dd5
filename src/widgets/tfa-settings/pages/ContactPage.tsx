/*
 * Shows the contact that a code will be sent to, and starts the sending. The button and the host's
 * "ok" both run onSendCodeHandler, which sends the request and then turns to the next page.
 */
import type { ComponentChildren, VNode } from "preact";
import { TfaMethodPage } from "./MethodPage";

/** Shows where the code will go, and sends it. */
export class TfaContactPage extends TfaMethodPage {
  protected override onSendCodeHandler(): void {
    super.onSendCodeHandler();
    // Doesn't wait for the outcome, so the next page has to show progress and errors.
    this.onNextTfaHandler();
  }

  protected override onSendFormData(): void {
    this.onSendCodeHandler();
  }

  protected renderSendCodeButton(): VNode {
    return this.renderMainButton("send-code", "pw-ts-send-code", () => this.onSendCodeHandler(), {
      wrapperClassName: "send-code",
    });
  }

  protected override renderOwnButtons(): ComponentChildren {
    return this.renderSendCodeButton();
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
