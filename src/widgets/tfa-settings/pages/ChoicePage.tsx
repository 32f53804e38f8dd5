/*
 * Lets the player pick one of the offered methods and opens the first page of its enabling flow.
 * The list and the current choice both come from the screen model: a tap only sends a
 * notification, and the radio button changes when the model's new value is mirrored back. If no
 * method is offered, the page says what is missing instead and shows no enable button.
 */
import type { ComponentChildren, VNode } from "preact";
import { RadioGroup } from "#kit/Checkbox/RadioGroup";
import * as TfaType from "#registry/codes/TfaType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { TextBlock } from "#shell/two-factor/views";
import { methodOfType } from "../methods/table";
import { PokerWidgetBaseTfaPageContainer } from "./BasePage";

/** The methods that a player without one can choose from. */
export class PokerWidgetTfaEnablePageContainer extends PokerWidgetBaseTfaPageContainer {
  /** There is nothing to cancel yet. */
  protected override allowCancelButton(): boolean {
    return false;
  }

  protected getMethods(): number[] {
    return this.screen.tfaTypes;
  }

  protected getCurrentTfaType(): number | null {
    return this.screen.tfaType;
  }

  /**
   * The choice may be null or a type that the method table doesn't know; in both cases the lookup
   * finds nothing and the button stays off.
   */
  protected disabledEnableButton(): boolean {
    return !methodOfType(this.getCurrentTfaType());
  }

  protected onMethodClick(type: number): void {
    this.sendScopeNotification(NotificationType.PW_TS_CHANGE_TFA_TYPE, type);
  }

  protected onEnableTfaHandler(): void {
    const method = methodOfType(this.getCurrentTfaType());
    // The lookup is repeated here because the type may be null, and there would be no page to
    // open. The first entry of enablePages starts the flow.
    if (method) this.changePage(method.enablePages[0]);
  }

  protected override onSendFormData(): void {
    if (!this.disabledEnableButton()) this.onEnableTfaHandler();
  }

  /** What the account lacks for the methods of the skin. */
  private renderMissing(): VNode[] {
    // Reads the types from the scope parameter, since the screen's own list is empty whenever this
    // is drawn. Each type gives one text, with the method's name in its key.
    return this.getScopeParam(ParamType.tfaTypes).map((type) => (
      <TextBlock
        key={type}
        name="select-text"
        text={this.getLocalizedText(`pw-ts-missing-${methodOfType(type)?.name}`)}
      />
    ));
  }

  protected renderEnableTfaButton(): VNode {
    const name = "enable-tfa-authentication";
    return this.renderTextButton(name, "pw-ts-enable-tfa-authentication", () => this.onEnableTfaHandler(), {
      isEnabled: !this.disabledEnableButton(),
      isMain: true,
    });
  }

  protected override renderOwnButtons(): ComponentChildren {
    // An empty list makes this false, which Preact renders as nothing.
    return this.getMethods().length > 0 && this.renderEnableTfaButton();
  }

  protected renderSelectText(): VNode {
    return <TextBlock name="select-text" text={this.getLocalizedText("pw-ts-enable-select-text")} />;
  }

  /**
   * With no choice made the current type is null, so no button is checked. The first method takes
   * the focus whether or not it is the chosen one.
   */
  protected renderMethod(type: number, index: number): VNode {
    const box = {
      baseClassName: "radio-button-white",
      checked: type === this.getCurrentTfaType(),
      autoFocus: index === 0,
      onTouchTap: () => this.onMethodClick(type),
    };
    return this.renderCheckBox(
      this.getLocalizedText(TfaType.toString(type)),
      box,
      "field-block checkbox-field",
    );
  }

  protected renderMethods(): VNode {
    return (
      <RadioGroup className="methods choices" label={this.getTitleText()}>
        {this.getMethods().map((type, index) => this.renderMethod(type, index))}
      </RadioGroup>
    );
  }

  protected override renderContentComponents(): ComponentChildren {
    // The missing texts replace both the prompt and the radio group, so a group without choices is
    // never drawn.
    if (!this.getMethods().length) return this.renderMissing();
    return [this.renderSelectText(), this.renderMethods()];
  }
}
