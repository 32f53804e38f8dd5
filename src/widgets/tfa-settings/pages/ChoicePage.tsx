import type { ComponentChildren, VNode } from "preact";
import * as TfaType from "#registry/codes/TfaType";
import * as NotificationType from "#registry/NotificationType";
import { TextBlock } from "#shell/two-factor/views";
import { methodOfType } from "../methods/table";
import { type PageButton, PokerWidgetBaseTfaPageContainer } from "./BasePage";

/** The methods that a player without one can choose from. */
export class PokerWidgetTfaEnablePageContainer extends PokerWidgetBaseTfaPageContainer {
  /** There is nothing to cancel yet. */
  protected override allowCancelButton(): boolean {
    return false;
  }

  protected onEnableTfaHandler(): void {
    const method = methodOfType(this.screen.tfaType);
    if (method) this.changePage(method.enablePages[0]);
  }

  protected override getActions(): PageButton[] {
    return [
      this.button(
        "enable-tfa-authentication",
        "pw-ts-enable-tfa-authentication",
        () => this.onEnableTfaHandler(),
        {
          isEnabled: Boolean(methodOfType(this.screen.tfaType)),
          isMain: true,
        },
      ),
    ];
  }

  protected renderMethod(type: number, index: number): VNode {
    const box = {
      baseClassName: "radio-button-white",
      checked: type === this.screen.tfaType,
      autoFocus: index === 0,
      onTouchTap: () => this.sendScopeNotification(NotificationType.PW_TS_CHANGE_TFA_TYPE, type),
    };
    return this.renderCheckBox(
      this.getLocalizedText(TfaType.toString(type)),
      box,
      "field-block checkbox-field",
    );
  }

  protected renderMethods(): VNode {
    return (
      <div className="methods choices" role="radiogroup" aria-label={this.getTitleText()}>
        {this.screen.tfaTypes.map((type, index) => this.renderMethod(type, index))}
      </div>
    );
  }

  protected override renderContentComponents(): ComponentChildren {
    return [
      <TextBlock name="select-text" text={this.getLocalizedText("pw-ts-enable-select-text")} />,
      this.renderMethods(),
    ];
  }
}
