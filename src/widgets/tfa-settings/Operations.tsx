import type { VNode } from "preact";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { FieldsContainer } from "#shell/form/FieldsContainer";
import { hasMethod, type TfaOperation } from "#shell/two-factor/operations";
import { TextBlock } from "#shell/two-factor/views";

const mirrors = {
  pokerWidgetTfaSettingsModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL, [
    "changeTfaOperationsRequested",
  ]),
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

  protected override allowEdit(): boolean {
    return !this.state.pokerWidgetTfaSettingsModel.changeTfaOperationsRequested;
  }

  protected renderOperation(operation: TfaOperation): VNode {
    const box = {
      checked: this.screen.operations[operation],
      onTouchTap: () => this.sendScopeNotification(NotificationType.PW_TS_TOGGLE_OPERATION, operation),
    };
    const label = this.getLocalizedText(`pw-ts-field-${operation}`);
    return this.renderCheckBox(label, box, "field-block checkbox-field");
  }

  protected renderContent(): VNode {
    return (
      <div className="pw-tfa-operations-content">
        <TextBlock name="desc" text={this.getLocalizedText("pw-ts-desc")} />
        <div className="fields choices">
          {this.screen.allowedOperations.map((operation) => this.renderOperation(operation))}
        </div>
        <TextBlock name="note" text={this.getLocalizedText("pw-ts-note")} />
      </div>
    );
  }

  override render(): VNode {
    return (
      <div className="pw-tfa-operations-container">
        {hasMethod(this.screen.tfaType) && this.renderContent()}
      </div>
    );
  }
}
