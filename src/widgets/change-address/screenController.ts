/*
 * Runs the address form from loading to saving. The player's details fill the screen model until
 * an edit locks it; a save checks the entries and, if none is wrong, sends them off as a request
 * notice. The success or failure notice that comes back either unlocks the form and asks for fresh
 * details, or puts errors at the fields or in a message. All of this state lives in the screen
 * model.
 */
import { mapValues, pick } from "es-toolkit";
import { errorsOf } from "#framework/errors";
import type { NoticeBody } from "#framework/notices";
import type { RequestResult } from "#framework/requests/calls";
import type { Refusal } from "#framework/requests/readFieldErrors";
import { lacksCountry, phoneNumberToSend } from "#kit/logic/telephone";
import * as ControllerType from "#registry/ControllerType";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { textOfFailure } from "#shell/form/textOfFailure";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import type { AddressErrors, AddressField } from "./models";

/** Fills the form from the player's record, checks it and has it saved. */
export class PokerWidgetChangeAddressScreenController extends ScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_CONTROLLER);
    // The handlers passed by name are arrow functions in fields. These are set as soon as super()
    // returns, so they exist here and keep their own "this".
    this.addScopeHandler(NotificationType.PW_CA_CHANGE_VALUE, this.changeValue);
    this.addScopeHandler(NotificationType.PW_CA_SAVE, this.save);
    this.addScopeHandler(NotificationType.PW_CA_SEND_FORM_SUCCESS, ({ data, isPast }) => {
      // The lock has to go before the details are asked for, or checkScreenReady would skip
      // filling the form from them. A past result leaves the form alone, but the details are still
      // asked for and completion is still announced.
      if (!isPast) this.screenModel.update({ lockForm: false, isSaved: true });
      SharedData.userDetails.ask(this);
      this.sendScopeNotification(NotificationType.PW_CA_COMPLETE, data);
    });
    this.addScopeHandler(NotificationType.PW_CA_SEND_FORM_FAILED, this.updateErrorsFromResponse);
    this.addScopeHandler(NotificationType.WA_OK, () =>
      this.sendScopeNotification(NotificationType.PW_CA_SAVE),
    );
    this.addScopeHandler(NotificationType.WA_CLOSE, () =>
      this.sendScopeNotification(NotificationType.PW_CA_SEND_CLOSE),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_MODEL);
  }

  private get keys(): AddressField[] {
    return this.getScopeParam(ParamType.changeAddressFields);
  }

  // Getting ready

  protected override getPrerequisites() {
    const needsCountries = this.getScopeModel(
      ModelType.POKER_WIDGET_CHANGE_ADDRESS_MODEL,
    ).getUseCountriesList();
    return needsCountries ? [SharedData.userDetails, SharedData.countries] : [SharedData.userDetails];
  }

  override initWidget(): void {
    // Guests set off no request for details.
    if (!this.clientModel.getGuest()) this.requestWithFreshDetails();
  }

  override resetWidget(): void {
    super.resetWidget();
    // Everything goes back to its defaults except isShown, so a reset doesn't change whether the
    // screen counts as shown.
    this.screenModel.reset({ isShown: this.screenModel.getIsShown() });
    this.getScopeController(ControllerType.POKER_WIDGET_CHANGE_ADDRESS_CONTROLLER).resetData();
  }

  protected override checkScreenReady(): void {
    // Fills the form before the inherited check runs, unless the player has edited it.
    if (!this.screenModel.getLockForm()) this.updateFormFromUserDetails();
    super.checkScreenReady();
  }

  /** Some operators' details only name the country. */
  private updateFormFromUserDetails(): void {
    const { userDetails, userCountryId } = this.clientModel.fields;
    if (!userDetails) return;
    // After a save, fields that are blank in the record drop out: with "Rome" entered and no city
    // in the details, "Rome" stays. Before any save all the configured fields are taken.
    const keys = this.keys.filter((key) => userDetails[key] || !this.screenModel.getIsSaved());
    // userCountryId is spread last, so it wins over a countryId from the details; if it is empty,
    // it changes nothing.
    this.screenModel.update({
      ...pick(userDetails, keys),
      ...(userCountryId && { countryId: userCountryId }),
    });
  }

  // Editing and saving

  private changeValue = ({ key, value, initiatedByClient }: NoticeBody<"PW_CA_CHANGE_VALUE">): void => {
    this.screenModel.update({
      [key]: value,
      ...(initiatedByClient && { lockForm: true }),
    });
  };

  private get recordedNumber(): unknown {
    return this.clientModel.getUserDetails()?.phoneNumber;
  }

  /** What is sent: all fields without blanks around them, but a telephone number only if there is one. */
  protected getChangeAddressData(): Partial<Record<AddressField, string | number>> {
    const { fields } = this.screenModel;
    const phoneNumber = phoneNumberToSend(fields.phoneNumber, null, this.recordedNumber);
    const sent = this.keys.filter((key) => key !== "phoneNumber" || phoneNumber);
    return mapValues(pick({ ...fields, phoneNumber }, sent), (value) =>
      typeof value === "string" ? value.trim() : value,
    );
  }

  /** What an entry may be is for the operator to say. */
  protected getErrors(): AddressErrors {
    const data = this.getChangeAddressData();
    const errors: AddressErrors = {};
    for (const key of this.keys) {
      // Tested on the data to be sent, which is trimmed: a city of "  " becomes "" and counts as
      // missing, as does a countryId of 0.
      if (this.getScopeParam<boolean>(`${key}Required`) && !data[key])
        errors[key] = { key, type: ValidationErrorType.FIELD_REQUIRED };
    }
    const phoneNumber = String(data.phoneNumber ?? "");
    // Nobody can correct what the record holds already.
    const isNew = phoneNumber && phoneNumber !== this.recordedNumber;
    if (isNew && lacksCountry(phoneNumber, this.screenModel.getCountryId()))
      errors.phoneNumber = { key: "phoneNumber", type: ValidationErrorType.COUNTRY_CODE_MISSING };
    return errors;
  }

  /** Shows what is wrong with the entries, and tells whether they may be sent. */
  protected checkChangeAddressSupport(): boolean {
    const errors = this.getErrors();
    const showErrors = Object.keys(errors).length > 0;
    // Replaces the whole set, so a check without findings also clears errors left by an earlier
    // reply.
    this.screenModel.update({ errors, showErrors });
    return !showErrors;
  }

  private save = (): void => {
    // Readiness comes first, so a form that is still loading shows no errors.
    if (!this.screenModel.getScreenReady() || !this.checkChangeAddressSupport()) return;
    this.sendScopeNotification(NotificationType.PW_CA_SEND_FORM_REQUEST, this.getChangeAddressData());
  };

  /** Only errors that come under the names of fields stand at them. Of a list, the first is a message. */
  private updateErrorsFromResponse = (result: RequestResult): void => {
    const { data, isPast } = result;
    const errors: AddressErrors = {};
    let message: string | undefined;
    const sent = (data as Refusal | undefined)?.errors ?? [];
    // A single string is wrapped to become a list. The entries of a list have keys such as "0",
    // which name no field, so the first one becomes the message and ends the loop. An object like
    // { city: … } puts its text at the city instead.
    for (const [key, entry] of Object.entries(typeof sent === "string" ? [sent] : sent)) {
      const [error] = errorsOf({ errors: [entry] });
      const text = error?.detail || error?.title || "";
      if (isPast || !this.keys.includes(key as AddressField)) {
        message = text;
        break;
      }
      if (text) errors[key] = { key, text };
    }
    if (!isPast) this.screenModel.update({ errors, showErrors: true });
    // Without a message or any error at a field, the general text for the failure is shown, so no
    // failure goes by in silence.
    if (message || !Object.keys(errors).length)
      this.showOutcome(message || this.getLocalizedText(textOfFailure(result, "pw-ca-request-failed")));
  };
}
