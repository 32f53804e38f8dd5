import { type TextArguments, withFacade } from "#framework/FacadeAccess";
import { withScope } from "#framework/ScopeAccess";
import * as FieldType from "#registry/codes/FieldType";
import { type DrawnField, getErrorLabel } from "./formFields";
import { dateToSend, errorArguments, findFieldError, trimmedValue } from "./formRules";
import { phoneNumberToSend } from "./telephone";

type Parameters = Record<string, Partial<DrawnField> | undefined>;
type Fields = Record<string, DrawnField>;
type Values = Record<string, unknown>;

/** Checks and collects forms that keep their fields, values and errors in separate maps. */
export class FormComponentHelper extends withScope(withFacade(Object)) {
  /** The error texts of the fields that have one. */
  getFormErrors(names: string[], parameters: Parameters, values: Values): Record<string, string> {
    const fields = this.generateFormParameters(names, parameters, values);
    return Object.fromEntries(
      names.flatMap((name) => {
        const error = this.getErrorFormField(name, fields);
        return error ? [[name, error]] : [];
      }),
    );
  }

  /** The values as they are sent. Telephone numbers go as they were typed. */
  getFormData(names: string[], parameters: Parameters, values: Values): Values {
    const fields = this.generateFormParameters(names, parameters, values);
    return Object.fromEntries(
      names
        .filter((name) => this.getConditionFormField(name, fields))
        .map((name) => [name, this.getValueFormField(name, fields)]),
    );
  }

  /** The fields, each with its value. */
  generateFormParameters(names: string[], parameters: Parameters, values: Values): Fields {
    const valued = names.map((name) => [name, { name, ...parameters[name], value: values[name] }]);
    return { ...parameters, ...Object.fromEntries(valued) };
  }

  getErrorFormField(name: string, fields: Fields): string | null {
    const field = fields[name]!;
    // Repeating nothing does not fill a required field.
    const error =
      findFieldError({ ...field, confirmField: undefined }, fields) ?? findFieldError(field, fields);
    return error && this.getLocalizedText(error, errorArguments(this.getLabel(field)));
  }

  /** Whether the field is sent. */
  getConditionFormField(name: string, fields: Fields): boolean {
    return !fields[name]!.unUse;
  }

  getValueFormField(name: string, fields: Fields): unknown {
    const field = fields[name]!;
    const isDate = field.type === FieldType.DATE && field.value instanceof Date;
    return isDate ? dateToSend(field.value) : trimmedValue(field);
  }

  /** The field's name inside an error text. */
  getLabel(field: DrawnField): string {
    return getErrorLabel(field, (key) => this.getLocalizedText(key));
  }

  /** The number without its mask, or with `raw` as it was typed. */
  getPhoneNumberValue({ value, countries, telMask }: DrawnField, raw = false): string {
    if (raw) return String(value ?? "");
    return phoneNumberToSend(
      value,
      countries?.find(({ id }) => id === telMask),
    );
  }

  override getLocalizedText(key: string, args?: TextArguments): string {
    return super.getLocalizedText(key, args) || key;
  }
}
