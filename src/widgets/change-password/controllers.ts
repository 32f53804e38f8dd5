/*
 * Defines the password form and what happens around its save. The screen controller builds the
 * fields, fills in the nickname from the user details and compares the two new passwords before a
 * request is made. The data controller adds no code of its own: names tells the shared
 * SaveController what to call and which notices to use. After a success the player is alerted, the
 * base class completes the save, and the host may be asked to close the parent component.
 */
import * as ControllerType from "#registry/ControllerType";
import * as FieldType from "#registry/codes/FieldType";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { FormScreenController } from "#shell/profile/FormScreenController";
import type { Form, FormParameters, FormValues } from "#shell/profile/oneForm";
import { SaveController } from "#shell/profile/SaveController";
import type { UserDetails } from "#web-api/userRecords";
import { ChangePasswordField, names } from "./models";

const { NICK, CURRENT_PASSWORD, NEW_PASSWORD, CONFIRM_PASSWORD } = ChangePasswordField;

export class WidgetChangePasswordController extends SaveController {
  constructor(scopeName: string) {
    super(scopeName, names.dataController, names);
  }
}

/** Only that the two new passwords agree is checked here; the operator judges the rest. */
export class WidgetChangePasswordScreenController extends FormScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_CHANGE_PASSWORD_SCREEN_CONTROLLER, names);
  }

  protected createFormFields() {
    const common = {
      themeKey: "inputs",
      useLabel: true,
      usePlaceholder: this.getParentScopeParam(ParamType.usePlaceholder),
    };
    // The text argument goes into the keys: "old" gives w-change-old-password-label and
    // w-change-old-password-placeholder.
    const password = (text: string, autocomplete: string) => ({
      ...common,
      type: FieldType.PASSWORD,
      required: true,
      labelKey: `w-change-${text}-password-label`,
      placeholderKey: `w-change-${text}-password-placeholder`,
      componentTypeOptions: { autocomplete },
    });
    // The order of these entries becomes the order of Fields. The nickname cannot be edited; its
    // username hint helps password managers match the new password to the right account.
    const Parameters: FormParameters = {
      [NICK]: {
        ...common,
        type: FieldType.STRING,
        disabled: true,
        unUse: true,
        usePlaceholder: false,
        labelKey: "w-change-password-nick-label",
        componentTypeOptions: { autocomplete: "username" },
      },
      [CURRENT_PASSWORD]: { ...password("old", "current-password"), autoFocus: true },
      [NEW_PASSWORD]: password("new", "new-password"),
      [CONFIRM_PASSWORD]: password("confirm", "new-password"),
    };
    const Fields = Object.keys(Parameters);
    // Values starts with an empty string for every field, the nickname included.
    return { Fields, Parameters, Values: Object.fromEntries(Fields.map((field) => [field, ""])) };
  }

  protected getNickText({ nick }: UserDetails): string {
    return nick || this.getLocalizedText("w-change-password-empty-field");
  }

  protected readDetails(details: UserDetails): FormValues {
    // Just the nickname is returned, so details carry no value for the password fields.
    return { [NICK]: this.getNickText(details) };
  }

  protected override generateErrors(form: Form): Record<string, string> {
    const errors = super.generateErrors(form);
    if (form.Values[NEW_PASSWORD] === form.Values[CONFIRM_PASSWORD]) return errors;
    const mismatch = this.getLocalizedText(ValidationErrorType.CONFIRM_MISMATCH);
    // errors is spread last, so a message from the base class for one of these fields replaces the
    // mismatch text.
    return { [NEW_PASSWORD]: mismatch, [CONFIRM_PASSWORD]: mismatch, ...errors };
  }

  /** The host keeps the login, so it needs both passwords. */
  protected override complete(sent: FormValues, isPast = false): void {
    const text = this.getLocalizedText("w-change-password-success");
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
    super.complete(sent);
    // A past save still gets the alert and the base class's completion, but does not ask the host
    // to close anything.
    if (!isPast && this.getParentScopeParam(ParamType.closeParentComponent))
      this.pokerWidgetSend(WidgetMessageType.ON_CLOSE_PARENT_COMPONENT);
  }
}
