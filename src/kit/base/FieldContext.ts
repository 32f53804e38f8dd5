import { type AriaAttributes, createContext } from "preact";

/** The ids by which a control belongs to the label and to the error that a form field shows beside it. */
export interface FieldLink {
  controlId: string;
  labelId?: string;
  /** The name of a control whose label is not shown. */
  label?: string;
  /** Missing while there is no error. */
  errorId?: string;
  isRequired?: boolean;
}

export const FieldContext = createContext<FieldLink | null>(null);

export interface Labelled {
  /** What assistive technology calls the control. In a form field it needs none: the field's label serves. */
  label?: string;
}

/** What a control tells assistive technology about its name and the form field that it stands in. */
export function describeField(field: FieldLink | null, ownLabel?: string): AriaAttributes {
  const label = ownLabel || field?.label;
  return {
    "aria-labelledby": ownLabel ? undefined : field?.labelId,
    ...(label ? { "aria-label": label } : null),
    "aria-describedby": field?.errorId,
    "aria-invalid": field?.errorId ? true : undefined,
    "aria-required": field?.isRequired || undefined,
  };
}
