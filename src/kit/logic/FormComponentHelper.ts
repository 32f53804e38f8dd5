import { type TextArguments, withFacade } from "#framework/FacadeAccess";
import * as FieldType from "#registry/codes/FieldType";
import { type DrawnField, getErrorLabel } from "./formFields";
import { dateToSend, findFieldError } from "./formRules";

type Parameters = Record<string, Partial<DrawnField> | undefined>;
type Values = Record<string, unknown>;

/** Checks and collects forms that keep their fields, values and errors in separate maps. */
export class FormComponentHelper extends withFacade(Object) {
  /** The error texts of the fields that have one. */
  getFormErrors(names: string[], parameters: Parameters, values: Values): Record<string, string> {
    const fields = this.generateFormParameters(names, parameters, values);
    return Object.fromEntries(
      names.flatMap((name) => {
        const field = fields[name]!;
        // Repeating nothing does not fill a required field.
        const error =
          findFieldError({ ...field, confirmField: undefined }, fields) ?? findFieldError(field, fields);
        const getText = (key: string) => this.getLocalizedText(key);
        return error ? [[name, this.getLocalizedText(error, { 0: getErrorLabel(field, getText) })]] : [];
      }),
    );
  }

  /** The values as they are sent. Telephone numbers go as they were typed. */
  getFormData(names: string[], parameters: Parameters, values: Values): Values {
    const fields = this.generateFormParameters(names, parameters, values);
    return Object.fromEntries(
      names
        .filter((name) => !fields[name]!.unUse)
        .map((name) => {
          const { type, value } = fields[name]!;
          return [name, type === FieldType.DATE && value instanceof Date ? dateToSend(value) : value];
        }),
    );
  }

  /** The fields, each with its value. */
  generateFormParameters(
    names: string[],
    parameters: Parameters,
    values: Values,
  ): Record<string, DrawnField> {
    const valued = names.map((name) => [name, { name, ...parameters[name], value: values[name] }]);
    return { ...parameters, ...Object.fromEntries(valued) };
  }

  override getLocalizedText(key: string, args?: TextArguments): string {
    return super.getLocalizedText(key, args) || key;
  }
}
