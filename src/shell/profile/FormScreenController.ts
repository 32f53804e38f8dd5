import { pick } from "es-toolkit";
import type { Notice } from "#framework/notices";
import type { RequestResult } from "#framework/requests/calls";
import { showFailure } from "#framework/requests/showFailure";
import { forms } from "#kit/forms/index";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import type { UserDetails } from "#web-api/userRecords";
import { textOfFailure } from "../form/textOfFailure";
import { MountedScreenController } from "../waiting/MountedScreenController";
import * as SharedData from "../waiting/SharedData";
import type { Form, FormNames, FormParameters, FormScreenModel, FormValues } from "./oneForm";
import { readForm, toModelFields } from "./oneForm";
import type { SaveController, SaveResult } from "./SaveController";

/** Fills, checks and sends a widget that is one form. The host's "ok" and "close" reach every open one of the type. */
export abstract class FormScreenController extends MountedScreenController {
  constructor(
    scopeName: string,
    name: string,
    private readonly names: FormNames,
  ) {
    super(scopeName, name);
    const { change, save, success, failed } = names.notices;
    this.addScopeHandler(change as Notice<{ key: string; value: string }>, this.changeValue);
    this.addScopeHandler(save, this.save);
    this.addScopeHandler(success as Notice<SaveResult>, this.finish);
    this.addScopeHandler(failed as Notice<RequestResult>, (result) => this.updateErrorsFromResponse(result));
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, this.translateErrors);
    this.addParentScopeHandler(NotificationType.WA_OK, () => this.sendScopeNotification(save));
    this.addParentScopeHandler(NotificationType.WA_CLOSE, () => {
      if (this.getParentScopeParam(ParamType.closable)) this.tellHost(WidgetMessageType.ON_CLOSE);
    });
  }

  // What each widget says

  protected abstract createFormFields(): Pick<Form, "Fields" | "Values" | "Parameters">;

  /** The values that come from the player's details; a field that the player has edited keeps its own. */
  protected abstract readDetails(details: UserDetails): FormValues;

  /** The operator has taken these values, perhaps so late that the player has gone on. */
  protected complete(sent: FormValues, _isPast = false): void {
    this.sendScopeNotification(this.names.notices.complete, pick(sent, this.names.told));
  }

  protected generateErrors({ Fields, Parameters, Values }: Form): Record<string, string> {
    return forms.formComponentHelper.getFormErrors(Fields, Parameters, Values);
  }

  // Getting ready

  override get screenModel(): FormScreenModel {
    return this.getScopeModel<FormScreenModel>(this.names.model)!;
  }

  private get form(): Form {
    return readForm(this.names.prefix, this.screenModel.fields);
  }

  private updateForm(changes: Partial<Form>, showError?: boolean): void {
    this.screenModel.update({ ...toModelFields(this.names.prefix, changes), showError });
  }

  protected override getPrerequisites() {
    return this.clientModel.getGuest() ? [] : [SharedData.userDetails];
  }

  override resetWidget(): void {
    super.resetWidget();
    this.screenModel.reset({ isShown: this.screenModel.getParam("isShown") });
    this.getScopeController<SaveController>(this.names.dataController)?.resetData();
  }

  override initWidget(): void {
    this.updateForm(this.createFormFields());
    super.initWidget();
  }

  protected override checkScreenReady(): void {
    const details = this.clientModel.getUserDetails();
    if (details) this.updateFormFromUserDetails(details);
    this.setWidgetScreenReady(Boolean(details));
  }

  protected updateFormFromUserDetails(details: UserDetails): void {
    const { Parameters, Values } = this.form;
    // Some operators' details lack what the player has just saved.
    const known = Object.entries(this.readDetails(details)).filter(([key, value]) => {
      const { changed } = Parameters[key] ?? {};
      return changed === undefined || (value && !changed);
    });
    this.updateForm({ Values: { ...Values, ...Object.fromEntries(known) } });
  }

  // The player's steps

  private markChanged(keys: string[], changed: boolean): FormParameters {
    const { Parameters } = this.form;
    return {
      ...Parameters,
      ...Object.fromEntries(keys.map((key) => [key, { ...Parameters[key], changed }])),
    };
  }

  private changeValue = ({ key, value }: { key: string; value: string }): void =>
    this.updateForm(
      { Parameters: this.markChanged([key], true), Values: { ...this.form.Values, [key]: value } },
      false,
    );

  /** Shows what is wrong with the entries, and tells whether they may be sent. */
  protected checkSupportFormSend(): boolean {
    const Errors = this.generateErrors(this.form);
    const hasErrors = Object.keys(Errors).length > 0;
    this.updateForm({ Errors }, false);
    // Off and on again tells the view that they are new.
    if (hasErrors) this.updateForm({}, true);
    return !hasErrors;
  }

  /** What the operator has refused has no errors of ours, and keeps the operator's words. */
  private translateErrors = (): void => {
    const Errors = this.generateErrors(this.form);
    if (Object.keys(Errors).length) this.updateForm({ Errors });
  };

  private getFormData() {
    const { Fields, Parameters, Values } = this.form;
    return forms.formComponentHelper.getFormData(Fields, Parameters, Values);
  }

  private save = (): void => {
    if (this.form.Requested || !this.screenModel.getScreenReady() || !this.checkSupportFormSend()) return;
    this.sendScopeNotification(this.names.notices.request, this.getFormData());
  };

  /** The fresh details bring what the operator has made of the entries. What was typed since stays. */
  private finish = ({ sent, isPast }: SaveResult): void => {
    SharedData.userDetails.ask(this);
    const data = this.getFormData();
    const saved = Object.keys(data).filter((key) => data[key] === sent[key]);
    this.updateForm({ Parameters: this.markChanged(saved, false) });
    this.complete(sent, isPast);
  };

  protected updateErrorsFromResponse(result: RequestResult): void {
    const { requestFailed, unconfirmed } = this.names.texts;
    const Errors = showFailure(this, result, textOfFailure(result, requestFailed, unconfirmed), {
      shown: this.form.Fields,
      withTitle: true,
    });
    if (Errors) this.updateForm({ Errors }, true);
  }
}
