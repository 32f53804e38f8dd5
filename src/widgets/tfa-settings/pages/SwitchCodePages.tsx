import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { FormButton } from "#shell/form/FieldsContainer";
import { TfaCodePage } from "./CodePage";

/** The second step of switching on a method whose codes are sent. */
export class TfaEnableCodePage extends TfaCodePage {
  /** Skins lay the buttons out anew while one of them counts down. */
  private whileWaiting(mark: "resendWaiting" | "besideWaiting"): string {
    return this.hasResendTime() ? this.method.classNames[mark] : "";
  }

  protected override getSendCodeButtonClassName(): string {
    return classNames("send-code", this.whileWaiting("resendWaiting"));
  }

  protected getCheckCodeButtonClassName(): string {
    return classNames("check-code", this.whileWaiting("besideWaiting"));
  }

  protected getCancelButtonClassName(): string {
    return classNames("cancel-button", this.whileWaiting("besideWaiting"));
  }

  protected override getCancelButtonOpt(): Partial<FormButton> {
    return { ...super.getCancelButtonOpt(), wrapperClassName: this.getCancelButtonClassName() };
  }

  protected renderCheckCodeButton(): VNode {
    return this.renderCheckButton("check-code", `pw-ts-${this.method.name}-check-code-button`, {
      wrapperClassName: this.getCheckCodeButtonClassName(),
    });
  }
}

/** The app's first code shows that it has learnt the account, and switches it on. */
export class PokerWidgetTfaEnableGoogleCompletePageContainer extends TfaCodePage {
  protected renderCheckCodeButton(): VNode {
    return this.renderCheckButton("enable-tfa", "pw-ts-enable-google-authentication");
  }

  protected override renderOwnButtons(): ComponentChildren {
    return [this.renderCheckCodeButton(), this.renderPrevStepButton()];
  }
}

/** A valid code switches the method off. */
export class TfaDisableCodePage extends TfaCodePage {
  /** For the app it is the operator who judges an empty field. */
  protected override enabledCheckCode(): boolean {
    return this.method.delivery ? super.enabledCheckCode() : this.allowEdit();
  }

  protected renderCheckCodeButton(): VNode {
    return this.renderCheckButton("disable-tfa", `pw-ts-disable-${this.method.name}-auth-button`);
  }
}
