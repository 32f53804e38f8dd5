/*
 * Shows the operations as check boxes, with a text above and a note below, once the player has a
 * two-factor method. The view holds no choice of its own: it draws from two mirrored models, and a
 * tap sends a notice whose effect comes back through them. Small `allow…` and `get…` methods
 * decide on each part, so a subclass can change one without rewriting the rendering.
 */
import type { VNode } from "preact";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { FieldsContainer } from "#shell/form/FieldsContainer";
import { hasMethod, type TfaOperation } from "#shell/two-factor/operations";
import { getChoiceText, TextBlock } from "#shell/two-factor/views";
import { isChanging } from "./models";

/**
 * `isChanging` takes the first model as a whole, so no fields are picked for it. A screen field
 * read in this view has to be in the second list.
 */
const mirrors = {
  pokerWidgetTfaSettingsModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL),
  pokerWidgetTfaSettingsScreenModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL, [
    "tfaType",
    "allowedOperations",
    "operations",
  ]),
};

/** A check box for each operation that can be protected. The status page around it has the Save button. */
export class PokerWidgetTfaOperationsContainer extends FieldsContainer<object, Mirrored<typeof mirrors>> {
  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetTfaSettingsScreenModel;
  }

  /**
   * Blocks edits while a change is under way, so that the boxes can't drift from what is being
   * saved.
   */
  protected override allowEdit(): boolean {
    return !isChanging(this.state.pokerWidgetTfaSettingsModel);
  }

  protected tfaEnabled(): boolean {
    return hasMethod(this.screen.tfaType);
  }

  protected allowDesc(): boolean {
    return this.tfaEnabled();
  }

  protected allowFields(): boolean {
    return this.tfaEnabled();
  }

  protected allowNote(): boolean {
    return this.tfaEnabled();
  }

  protected getAllowedOperations(): TfaOperation[] {
    return this.screen.allowedOperations;
  }

  /**
   * Built from the stored operations, not from the boxes, so ticking one doesn't change the text
   * before the save.
   */
  protected getDescText(): string {
    return getChoiceText(this, "pw-ts-", this.state.pokerWidgetTfaSettingsModel.tfaOperations);
  }

  protected getNoteText(): string {
    return this.getLocalizedText("pw-ts-note");
  }

  protected onToggleOperation(operation: TfaOperation): void {
    this.sendScopeNotification(NotificationType.PW_TS_TOGGLE_OPERATION, operation);
  }

  protected renderOperation(operation: TfaOperation): VNode {
    // `checked` comes from the model alone: the tick moves when the toggle has reached the screen
    // model, not at the tap.
    const box = {
      checked: this.screen.operations[operation],
      onTouchTap: () => this.onToggleOperation(operation),
    };
    // The operation's name is part of the text key: "change-email" needs a text at
    // "pw-ts-field-change-email".
    const label = this.getLocalizedText(`pw-ts-field-${operation}`);
    return this.renderCheckBox(label, box, "field-block checkbox-field");
  }

  protected renderFields(): VNode {
    return (
      <div className="fields choices">
        {this.getAllowedOperations().map((operation) => this.renderOperation(operation))}
      </div>
    );
  }

  protected renderContent(): VNode {
    return (
      <div className="pw-tfa-operations-content">
        {this.allowDesc() && <TextBlock name="desc" text={this.getDescText()} />}
        {this.allowFields() && this.renderFields()}
        {this.allowNote() && <TextBlock name="note" text={this.getNoteText()} />}
      </div>
    );
  }

  override render(): VNode {
    return <div className="pw-tfa-operations-container">{this.renderContent()}</div>;
  }
}
