import { mapValues } from "es-toolkit";
import { errorsOf } from "#framework/errors";
import type { RequestResult } from "#framework/requests/GuardedRequests";
import { type Refusal, readFirstError } from "#framework/requests/readFieldErrors";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldAttrType from "#registry/codes/FieldAttrType";
import * as FieldType from "#registry/codes/FieldType";
import type { FieldDescriptor } from "#registry/codes/formContract";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import * as SharedData from "#shell/waiting/SharedData";
import { getSendButton, lockSendButton, unlockAgreement } from "./agreement";
import type { FormFailure, SendOptions } from "./dataController";
import { findLookup } from "./dependencies";
import { SchemeController } from "./schemeController";
import { canShowError, findErrors, getButtonSendParametersData, getFormData, sortErrors } from "./sending";
import { ButtonType, FormScreenStateType } from "./vocabulary";

export interface ValueChange {
  key: string;
  value: unknown;
  /** The input's event. With null, or with a report of its mask, the input speaks and not the player. */
  e?: Event | { customEvent: true; maskChar: string } | null;
}

const isTrimmed = ({ type, subtype }: FieldDescriptor) =>
  type === FieldType.EMAIL || type === FieldType.TEL || subtype === AttrSubTypeType.USER_LOGIN;

/** Takes what the player enters, checks and sends it, and tells what the operator has against it. */
export class WidgetFormScreenController extends SchemeController {
  constructor(scopeName: string) {
    super(scopeName);
    this.addScopeHandler(NotificationType.W_FORM_CHANGE_VALUE, (change) =>
      this.handleWaFormChangeValue(change),
    );
    this.addScopeHandler(NotificationType.W_FORM_AGREEMENT_READ, () => unlockAgreement(this.screenModel));
    this.addScopeHandler(NotificationType.W_FORM_START_READ_FILE, ({ key, value }) =>
      this.mergeValues({ [`${key}Read`]: true, [`${key}Data`]: value }),
    );
    this.addScopeHandler(NotificationType.W_FORM_COMPLETE_READ_FILE, ({ key, value }) =>
      this.mergeValues({ [`${key}Read`]: false, [`${key}Image`]: value }),
    );
    this.addScopeHandler(NotificationType.W_FORM_READ_FILE_ERROR, ({ key, value }) => {
      this.mergeValues({ [key]: "", [`${key}Read`]: true, [`${key}Data`]: null, [`${key}Image`]: null });
      this.showErrorText(value.text);
    });

    this.addScopeHandler(NotificationType.W_FORM_SEND, this.send);
    this.addScopeHandler(NotificationType.W_FORM_PREV, this.goBack);
    this.addScopeHandler(NotificationType.W_FORM_CLICK_BUTTON, this.clickButton);
    this.addScopeHandler(NotificationType.W_FORM_FORM_FAILED, this.showRefusal);
    this.addScopeHandler(NotificationType.WA_OK, this.confirm);
    this.addScopeHandler(NotificationType.WA_CLOSE, () =>
      this.sendScopeNotification(NotificationType.W_FORM_CALLBACK_CLOSE),
    );

    this.addScopeHandler(NotificationType.W_FORM_SEND_CODE, () =>
      this.sendScopeNotification(NotificationType.W_FORM_SEND_CODE_REQUEST, { identity: this.getIdentity() }),
    );
    this.addScopeHandler(NotificationType.W_FORM_SEND_CODE_SUCCESS, ({ data: { message } }) => {
      if (message) this.showErrorText(message);
      else this.screenModel.setScreenState(FormScreenStateType.VALIDATE_CODE);
    });
    this.addScopeHandler(NotificationType.W_FORM_SEND_CODE_FAILED, this.showCodeFailure);
  }

  // Input

  protected handleWaFormChangeValue({ key, value: entered, e }: ValueChange): void {
    const model = this.screenModel;
    const field = model.getItemParameters(key) ?? { name: key };
    const report = e && "customEvent" in e ? e : undefined;
    const value = typeof entered === "string" && isTrimmed(field) ? entered.trim() : entered;
    const address = findLookup(model.fields, model.getDependsList(), key);
    if (address && !report) this.lookup.checkFetchData(address, value, field.depends ?? []);

    model.batch(() => {
      const options = { allowUpdateDepends: !address };
      if (report && report.maskChar !== field.maskChar)
        model.setItemParameters(key, { ...field, maskChar: report.maskChar }, options);
      model.setValue(key, value, options);
      if (field.subtype === AttrSubTypeType.RULES_CONFIRMATION) lockSendButton(model, !value);
      this.checkRegistrationSupport(e !== null && !report);
    });
  }

  private mergeValues(changes: Record<string, unknown>): void {
    this.screenModel.setValues({ ...this.screenModel.getValues(), ...changes });
  }

  /** Tells whether the act may be sent. Only the player's doing takes the errors out of sight. */
  protected checkRegistrationSupport(isByPlayer = true): boolean {
    const model = this.screenModel;
    const getText = (key: string, label: string) => this.getLocalizedText(key, { 0: label });
    if (isByPlayer) model.update({ errors: findErrors(model.fields, getText), showError: false });
    model.setFormValid(Object.keys(model.getErrors()).length === 0);
    return model.getFormValid();
  }

  // Sending

  /** The host's "ok" can do no more than the send button. */
  private confirm = (): void => {
    const isBusy = this.requestModel.getFormSendButtonRequested().length > 0;
    const button = getSendButton(this.screenModel);
    const isLocked = button && (button.disabled || this.isCountingDown(button.name));
    if (this.screenModel.getScreenReady() && !isBusy && !isLocked)
      this.sendScopeNotification(NotificationType.W_FORM_SEND);
  };

  private send = (opt: SendOptions = {}): void => {
    if (this.checkRegistrationSupport()) {
      this.sendScopeNotification(NotificationType.W_FORM_FORM_REQUEST, { sendData: this.getFormData(), opt });
      return;
    }
    this.screenModel.setShowError(true);
    if (!this.showsFieldError()) this.showFailure(Object.values(this.screenModel.getErrors())[0]);
  };

  private goBack = (): void => {
    const opt = { url: this.screenModel.getFormPrevUrl(), method: "GET" };
    this.sendScopeNotification(NotificationType.W_FORM_FORM_REQUEST, { sendData: this.getFormData(), opt });
  };

  private clickButton = (name: string): void => {
    const { fields } = this.screenModel;
    const button = fields.buttons[name];
    if (!button || this.requestModel.getFormSendButtonRequested().includes(name)) return;
    const method = button.method || fields.formMethod;
    const target = button.action
      ? { url: button.action, action: null, method }
      : { url: fields.formUrl, action: fields.formAction, method };
    if (button.type === ButtonType.SEND_FORM) {
      this.sendScopeNotification(NotificationType.W_FORM_SEND, { ...target, key: name });
      return;
    }
    const data = getButtonSendParametersData(button.parameters ?? [], method, {
      ...fields,
      clientId: this.getParam(ParamType.clientId),
    });
    this.sendScopeNotification(NotificationType.W_FORM_SEND_BUTTON_REQUEST, { ...target, name, ...data });
  };

  protected getFormData(): Record<string, unknown> {
    return getFormData(this.screenModel.fields, {
      getCountry: (id) =>
        this.getParam(ParamType.countriesHelper).getCountryById(this.clientModel.getCountries(), Number(id)),
      locale: this.getWidgetsScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL).getLocale(),
      skinKey: this.getParam(ParamType.skin) ?? "",
      sendSystemNotifications: this.getScopeParam(ParamType.defaultSendSystemNotifications),
      sendInfoNotifications: this.getScopeParam(ParamType.defaultSendInfoNotifications),
      allowSendNotificationLanguage: this.getParam(ParamType.allowSendNotificationLanguageForRegistration),
    });
  }

  /** Whom an activation code is for. */
  protected getIdentity(): unknown {
    const { login, defaultValues } = this.props;
    const { parameters, values } = this.screenModel.fields;
    const loginField = Object.values(parameters).find(
      ({ subtype }) => subtype === AttrSubTypeType.USER_LOGIN,
    );
    const email = defaultValues?.find(
      ({ parameter, parameterValue }) =>
        parameter === FieldAttrType.TYPE && parameterValue === FieldType.EMAIL,
    );
    return login || (loginField && values[loginField.name]) || email?.value || null;
  }

  // Failures

  private showRefusal = ({ success, data, mapNameToPlace }: FormFailure): void => {
    const reply = success ? (data as Refusal) : {};
    if (errorsOf(reply).length) this.updateErrorsFromResponse(reply, mapNameToPlace);
    // A button's own request may well be answered with nothing.
    else if (!success || !mapNameToPlace) this.showFailure();
  };

  protected updateErrorsFromResponse(reply: Refusal, mapNameToPlace?: Record<string, string>): void {
    const model = this.screenModel;
    const { byField, messages } = sortErrors(reply, mapNameToPlace);
    const formValid = Object.keys(byField).length === 0;
    for (const message of messages)
      this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, message);
    if (!formValid) {
      this.sendScopeNotification(NotificationType.W_FORM_CALLBACK_ERROR_FROM_RESPONSE, {
        parameters: { ...model.getParameters() },
        values: { ...model.getValues() },
        errors: byField,
      });
    }
    // The answer to a captcha serves once, so a refused one has to be given anew.
    for (const name of Object.keys(byField))
      if (model.getItemParameters(name)?.type === FieldType.CAPTCHA) model.setValue(name, "");
    model.update({ formValid, errors: mapValues(byField, ({ detail }) => detail), showError: true });
    const [first] = errorsOf(reply);
    if (!messages.length && !this.showsFieldError())
      this.showFailure(first?.detail || first?.title || first?.message);
  }

  private showsFieldError(): boolean {
    const { formFields, parameters, errors } = this.screenModel.fields;
    return formFields.some((name) => errors[name] && canShowError(parameters[name]!));
  }

  private showCodeFailure = ({ success, data }: RequestResult): void =>
    this.showFailure(success ? readFirstError(data, ["message", "detail"])?.text : undefined);

  private showFailure(reason?: string | null): void {
    this.showErrorText(reason || this.getLocalizedText("pw-reg-request-failed"));
  }
}

export class BaseWidgetFormScreenController extends WidgetFormScreenController {
  /** They hold the address that the link to the rules opens. */
  protected needLobbyOptions(): boolean {
    return true;
  }

  protected override getPrerequisites(): Prerequisite[] {
    const lists = super.getPrerequisites();
    return this.needLobbyOptions() ? [SharedData.lobbyOptions, ...lists] : lists;
  }
}
