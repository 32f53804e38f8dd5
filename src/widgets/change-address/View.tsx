/*
 * Draws the address form from three mirrored models: what is entered and refused, whether a change
 * is under way, and the client's record with the countries. The component keeps no values itself:
 * a change goes out as a PW_CA_CHANGE_VALUE notice, and the inputs show what the screen model
 * holds. The parameter changeAddressFields says which fields appear and in what order, and
 * renderFieldByKey picks the kind of input for each.
 */
import { type ComponentChildren, Fragment, type VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { Mirrored } from "#framework/view/mirror";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import { lacksCountryCode } from "#kit/logic/telephone";
import * as DesignType from "#registry/codes/DesignType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Field } from "#shell/form/FieldsContainer";
import { textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import type { AddressErrors, AddressField } from "./models";

const mirrors = {
  pokerWidgetChangeAddressScreenModel: mirror(ModelType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_MODEL),
  pokerWidgetChangeAddressModel: mirror(ModelType.POKER_WIDGET_CHANGE_ADDRESS_MODEL),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["countries", "userDetails"]),
};

/**
 * Partial, because the country and the telephone number have inputs of their own and never look
 * here.
 */
const autocomplete: Partial<Record<AddressField, string>> = {
  firstName: "given-name",
  familyName: "family-name",
  address: "address-line1",
  city: "address-level2",
  state: "address-level1",
  zipCode: "postal-code",
};

/** The fields that the skin lists. What the record holds already is only for reading. */
export class PokerWidgetChangeAddressContainer extends FormContainer<Mirrored<typeof mirrors>> {
  protected readonly pageClassName = "poker-widget-change-address";
  protected override readonly buttonClassName = "poker-widget-change-phone-button";

  override models() {
    return mirrors;
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.subscribeScopeModelChange(ModelType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_MODEL, this.showRefusedField);
  }

  /** When the same field is refused once more, the state doesn't change. */
  private showRefusedField = ({ errors }: { errors?: AddressErrors }): void => {
    const field = ".pw-change-address-fields .has-error";
    // The query runs in the callback, after the new errors are drawn, since before that the marked
    // field may not be in the document. The first match is the topmost refused field, and
    // "nearest" leaves the page still if it is visible already.
    if (errors) this.forceUpdate(() => document.querySelector(field)?.scrollIntoView({ block: "nearest" }));
  };

  protected get screen() {
    return this.state.pokerWidgetChangeAddressScreenModel;
  }

  protected get countries() {
    return this.state.pokerWidgetClientModel.countries ?? [];
  }

  protected override isBusy(): boolean {
    return this.state.pokerWidgetChangeAddressModel.changeAddressRequested;
  }

  protected override allowSpinner(): boolean {
    // Covers both the wait for the screen's data and a change that is being sent.
    return !this.screen.screenReady || this.isBusy();
  }

  protected allowSaveButton(): boolean {
    return !this.getScopeParam(ParamType.hideButtonSave);
  }

  protected allowKeyboardSpace(): boolean {
    return this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE;
  }

  /**
   * Looks at the client's record, not at what is being typed, so a field doesn't lock itself
   * during input. With allowEditingOfFilledFields no field counts as filled.
   */
  protected isFilled(key: AddressField): boolean {
    const isKnown = Boolean(this.state.pokerWidgetClientModel.userDetails?.[key]);
    return isKnown && !this.getScopeParam(ParamType.allowEditingOfFilledFields);
  }

  protected getField(key: AddressField): Field {
    const name = this.getLocalizedText(`pw-ca-field-${key}`);
    // Errors stay hidden until showErrors is set. A ready text comes first; otherwise the type is
    // the key of a localized text that takes the field's name as {0}.
    const found = this.screen.showErrors ? this.screen.errors[key] : undefined;
    const error = found && (found.text ?? this.getLocalizedText(found.type!, { 0: name }));
    return {
      className: classNames(`${key}-field`, error && "with-error"),
      label: this.getLocalizedText("pw-ca-field-label-format", { 0: name }),
      requiredMark: this.getScopeParam<boolean>(`${key}Required`)
        ? this.getLocalizedText("pw-ca-field-required")
        : undefined,
      isReadOnly: this.isFilled(key),
      error,
    };
  }

  /**
   * initiatedByClient tells typing from a change that the input made by itself.
   */
  private change(key: AddressField, value: string, initiatedByClient = true): void {
    this.sendScopeNotification(NotificationType.PW_CA_CHANGE_VALUE, { key, value, initiatedByClient });
  }

  protected renderFieldByKey(key: AddressField): VNode {
    const { screen, countries } = this;
    const field = this.getField(key);
    if (key === "countryId") {
      return this.renderCountryField(field, countries, {
        value: screen.countryId,
        readOnly: field.isReadOnly || !this.allowEdit(),
        // The id is sent as text, as the notice carries strings for all fields.
        onChange: (id) => this.change(key, String(id)),
      });
    }
    if (key === "phoneNumber") {
      const { phoneNumber } = screen;
      const recorded = this.state.pokerWidgetClientModel.userDetails?.phoneNumber;
      // Nobody knows to which country a number of the record belongs that has no code.
      const isUnclear = lacksCountryCode(phoneNumber) && phoneNumber === recorded;
      // The country is passed only for an editable number whose origin is clear. For a recorded
      // number without a code it is null, until the player changes the text and it no longer
      // equals the record.
      const input = this.renderTelephoneInputField(field, countries, {
        value: phoneNumber,
        country: (!field.isReadOnly && !isUnclear && screen.countryId) || null,
        // Without an event nobody typed: the input has changed its text itself, and the notice
        // says so.
        onChange: (text, event) => this.change(key, text, Boolean(event)),
      });
      // A field takes what was typed there as at home along to another country. Once it is saved, it must stay.
      return <Fragment key={`number ${recorded || ""}`}>{input}</Fragment>;
    }
    return this.renderInputField(field, {
      value: screen[key],
      required: Boolean(field.requiredMark),
      autoFocus: key === "firstName",
      autocomplete: autocomplete[key],
      // Every other field is plain text, and its key is also the name of its value in the screen
      // model.
      onChange: (event) => this.change(key, textOf(event)),
    });
  }

  protected renderFields(): VNode {
    const keys = this.getScopeParam(ParamType.changeAddressFields);
    return <div className="pw-change-address-fields">{keys.map((key) => this.renderFieldByKey(key))}</div>;
  }

  /** A record that is complete and locked leaves nothing to save. */
  protected enableSave(): boolean {
    const keys = this.getScopeParam(ParamType.changeAddressFields);
    // One field that isn't filled is enough to allow saving. An empty list disables it, because
    // every() is true when there is nothing to check.
    return this.screen.screenReady && !keys.every((key) => this.isFilled(key));
  }

  protected renderButtons(): VNode {
    // A button that isn't allowed is passed as false and so keeps its place among the arguments.
    return this.renderButtonRow(
      this.allowSaveButton() &&
        this.renderNoticeButton("success-button", "pw-ca-save", NotificationType.PW_CA_SAVE, {
          isEnabled: this.enableSave(),
          isMain: true,
        }),
      this.allowCancelButton() &&
        this.renderNoticeButton("cancel", "pw-ca-cancel", NotificationType.PW_CA_SEND_CLOSE),
    );
  }

  protected renderForm(): ComponentChildren {
    return [
      this.allowTitle() && this.renderTitle("pw-ca-title"),
      this.renderFields(),
      this.renderButtons(),
      this.allowKeyboardSpace() && <div key="space" className="keyboard-space" />,
    ];
  }
}
