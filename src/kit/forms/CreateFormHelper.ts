import type { VNode } from "preact";
import { type LocalizationModel, type TextArguments, withFacade } from "#framework/FacadeAccess";
import * as FieldType from "#registry/codes/FieldType";
import * as ParamType from "#registry/ParamType";
import type { CountryInfoData } from "#services/records";
import { type DrawnField, getFieldLabel } from "../logic/formFields";
import { findFieldError, isSent, type SendingOptions, valueToSend } from "../logic/formRules";
import { type ButtonOptions, FieldRenderer, type FormOwner } from "./FieldRenderer";

/** The view, or for errors and data the controller, whose form it is. */
export interface CreateFormOwner extends Partial<FormOwner> {
  getLocalizedText(key: string, args?: TextArguments): string;
  getScopeParam?(name: string): unknown;
  getLocalizationModel?(): (LocalizationModel & { getLocale?(): string }) | undefined;
  getPokerWidgetClientModel?(): { getCountries(): CountryInfoData[] | null } | undefined;
}

type Fields = Record<string, DrawnField | undefined>;

/**
 * Draws, checks and collects small forms whose fields hold their own values. Everybody shares one: name yourself
 * by `setSelf` right before each use.
 */
export class CreateFormHelper extends withFacade(Object) {
  private self: CreateFormOwner = this;

  setSelf(owner: CreateFormOwner): void {
    this.self = owner;
  }

  // Drawing

  createForm(names: string[] = [], fields: Fields = {}): (VNode | null)[] {
    return names.map((name) => this.createFormField(fields, name));
  }

  createFormField(fields: Fields, name: string): VNode | null {
    const field = fields[name];
    if (!field) return null;
    return field.type === FieldType.SELECT ? this.renderSelectBox(field) : this.renderInput(field);
  }

  renderInput(field: DrawnField): VNode {
    return this.getRenderer().renderInput(field);
  }

  renderSelectBox(field: DrawnField): VNode {
    return this.getRenderer().renderSelect(field);
  }

  renderButton(text = "", handler?: () => void, className = "", options?: ButtonOptions): VNode {
    return this.getRenderer().renderButton(text, handler, className, options);
  }

  private getRenderer(): FieldRenderer {
    return new FieldRenderer(this.self as FormOwner);
  }

  // Data

  /** The error texts of the fields that have one. */
  getErrors(names: string[], fields: Fields): Record<string, string> {
    const getText = (key: string) => this.self.getLocalizedText(key);
    const errors: Record<string, string> = {};
    for (const name of names) {
      const field = fields[name];
      const error = field && findFieldError(field, fields, { allowIncomplete: true });
      if (error) errors[name] = this.self.getLocalizedText(error, { 0: getFieldLabel(field, getText) });
    }
    return errors;
  }

  getFormData(names: string[], fields: Fields): Record<string, unknown> {
    const options = this.getSendingOptions();
    const data: Record<string, unknown> = {};
    for (const name of names) {
      const field = fields[name];
      if (field && isSent(field, options)) data[name] = valueToSend(field, options);
    }
    return data;
  }

  private getSendingOptions(): SendingOptions {
    const { self } = this;
    return {
      getCountry: (wanted) =>
        self
          .getPokerWidgetClientModel?.()
          ?.getCountries()
          ?.find(({ id }) => id === wanted),
      locale: self.getLocalizationModel?.()?.getLocale?.(),
      sendSystemNotifications: self.getScopeParam?.(ParamType.defaultSendSystemNotifications),
      sendInfoNotifications: self.getScopeParam?.(ParamType.defaultSendInfoNotifications),
      allowSendNotificationLanguage: this.getParam(ParamType.allowSendNotificationLanguageForRegistration),
    };
  }
}
