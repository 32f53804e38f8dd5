import type { ComponentChildren, VNode } from "preact";
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import * as TfaPageType from "#registry/TfaPageType";
import type { FormButton } from "#shell/form/FieldsContainer";
import { isChoiceChanged } from "#shell/two-factor/operations";
import { methodOfType } from "../methods/table";
import type { PokerWidgetTfaOperationsContainer } from "../Operations";
import { type PageButton, PokerWidgetBaseTfaPageContainer } from "./BasePage";

/** The player's method as a switch that is on, and what it protects. */
export class PokerWidgetTfaDisablePageContainer extends PokerWidgetBaseTfaPageContainer {
  protected override showTitle(): boolean {
    return false;
  }

  protected allowOperations(): boolean {
    return this.getScopeParam(ParamType.displayTfaOperations);
  }

  protected onDisableHandler(): void {
    const method = methodOfType(this.data.tfaType);
    if (method) this.changePage(method.disablePages[0]);
  }

  protected getSaveButton(): FormButton {
    const askForCode = () => this.changePage(TfaPageType.POKER_WIDGET_TFA_OPERATIONS_VERIFY_CODE_PAGE);
    return this.button("pw-ts-operations-save", "pw-ts-save", askForCode, {
      isEnabled: isChoiceChanged(this.data.tfaOperations, this.screen.operations),
      isMain: true,
    });
  }

  protected override getActions(): PageButton[] {
    return [this.allowOperations() && this.getSaveButton()];
  }

  protected override onSendFormData(): void {
    if (this.allowOperations()) super.onSendFormData();
    else this.onDisableHandler();
  }

  protected override renderFieldsComponents(): ComponentChildren {
    const method = methodOfType(this.data.tfaType);
    const label = this.getLabel(method ? `pw-ts-disable-${method.name}-authentication` : "pw-ts-title");
    const box = {
      baseClassName: "switch-checkbox",
      checked: true,
      autoFocus: true,
      onTouchTap: () => this.onDisableHandler(),
    };
    return this.renderCheckBox(label, box, "field-block checkbox-field disable-tfa without_title");
  }

  protected renderOperations(): VNode {
    const Operations = this.getScopePrototypeComponent<typeof PokerWidgetTfaOperationsContainer>(
      ContainerType.PokerWidgetTfaOperationsContainer,
    );
    return <Operations scopeName={this.getScopeName()} />;
  }

  protected override renderContentComponents(): ComponentChildren {
    return [this.renderFields(), this.allowOperations() && this.renderOperations()];
  }
}
