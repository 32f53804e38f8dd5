/*
 * Serves small forms on behalf of an owner set beforehand: it draws their fields, finds their
 * errors and collects the data to send. Drawing goes through inherited methods that ask `getOwner`
 * for components and styles; errors take their texts, and data their countries, locale and
 * settings, from the same owner. Since `self` stays until the next `setSelf`, a caller that skips
 * that call works with the previous caller's owner.
 */
import type { VNode } from "preact";
import { type LocalizationModel, type TextArguments, withFacade } from "#framework/FacadeAccess";
import type { PartStyle } from "#framework/view/findStyle";
import * as FieldType from "#registry/codes/FieldType";
import * as ParamType from "#registry/ParamType";
import type { CountryInfoData } from "#services/records";
import type { DrawnField } from "../logic/formFields";
import { errorArguments, findFieldError, isSent, type SendingOptions, valueToSend } from "../logic/formRules";
import { phoneNumberToSend } from "../logic/telephone";
import { type FormOwner, withFormFields } from "./withFormFields";

/** The view, or for errors and data the controller, whose form it is. */
export interface CreateFormOwner extends Partial<FormOwner> {
  getLocalizedText(key: string, args?: TextArguments): string;
  /**
   * This and the two below may be missing, as on a controller: the options that depend on them are
   * then undefined.
   */
  getScopeParam?(name: string): unknown;
  getLocalizationModel?(): (LocalizationModel & { getLocale?(): string }) | undefined;
  getPokerWidgetClientModel?(): { getCountries(): CountryInfoData[] | null } | undefined;
}

type Fields = Record<string, DrawnField | undefined>;

/**
 * Draws, checks and collects small forms whose fields hold their own values. Everybody shares one: name yourself
 * by `setSelf` right before each use.
 */
export class CreateFormHelper extends withFormFields(withFacade(Object)) {
  private self: CreateFormOwner = this;

  setSelf(owner: CreateFormOwner): void {
    this.self = owner;
  }

  protected getOwner(): FormOwner {
    // The cast hides that an owner may lack the methods for drawing. One that only wants errors or
    // data can do without them.
    return this.self as FormOwner;
  }

  /** It has no styles while it is its own owner. */
  getComponentTheme(): PartStyle {
    return {};
  }

  // Drawing

  createForm(names: string[] = [], fields: Fields = {}): (VNode | null)[] {
    return names.map((name) => this.createFormField(fields, name));
  }

  createFormField(fields: Fields, name: string): VNode | null {
    const field = fields[name];
    // A name without a description keeps its place in the form's list as null.
    if (!field) return null;
    return this.isSelectBox(field) ? this.renderSelectBox(field) : this.renderInput(field);
  }

  // Data

  /** The error texts of the fields that have one. */
  getErrors(names: string[], fields: Fields): Record<string, string> {
    const errors: Record<string, string> = {};
    for (const name of names) {
      const error = this.getErrorFormField(name, fields);
      // Names without an error get no key, so an empty object means that there are none.
      if (error) errors[name] = error;
    }
    return errors;
  }

  getErrorFormField(name: string, fields: Fields): string | null {
    const field = fields[name];
    const error = field && findFieldError(field, fields, { allowIncomplete: true });
    // The rule yields a text's key; the owner's localization makes the sentence, with the field's
    // label as its argument.
    return error ? this.self.getLocalizedText(error, errorArguments(this.getLabel(field))) : null;
  }

  getFormData(names: string[], fields: Fields): Record<string, unknown> {
    // What isn't sent is left out altogether: of `a` and `b`, where `b` is not sent, only the key
    // `a` remains.
    const sent = names.filter((name) => this.getConditionFormField(name, fields));
    return Object.fromEntries(sent.map((name) => [name, this.getValueFormField(name, fields)]));
  }

  /** Whether the field is sent. */
  getConditionFormField(name: string, fields: Fields): boolean {
    const field = fields[name];
    return field !== undefined && isSent(field, this.getSendingOptions());
  }

  getValueFormField(name: string, fields: Fields): unknown {
    const field = fields[name];
    if (field?.type === FieldType.TEL) return this.getPhoneNumberValue(field);
    return field && valueToSend(field, this.getSendingOptions());
  }

  getPhoneNumberValue({ value, telMask }: DrawnField): string {
    // `telMask` is the id of a country. While the owner has no list of countries, the number is
    // prepared without one.
    return phoneNumberToSend(value, this.getSendingOptions().getCountry(telMask));
  }

  private getSendingOptions(): SendingOptions {
    // Kept in a constant, so that `getCountry` asks this owner even if `setSelf` is called before
    // it runs.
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
