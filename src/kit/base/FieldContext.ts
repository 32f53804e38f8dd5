import { type AriaAttributes, type AriaRole, createContext } from "preact";

/** The ids by which a control belongs to what a form field shows around it. */
export interface FieldLink {
  /** Missing where the label surrounds the control. */
  controlId?: string;
  labelId?: string;
  /** The name of a control whose label is not shown. */
  label?: string;
  /** Missing while there is no error. */
  errorId?: string;
  /** Of what is to be known before filling it in, such as limits; several ids have blanks between them. */
  hintId?: string;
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
  const descriptions = [field?.errorId, field?.hintId].filter(Boolean);
  return {
    "aria-labelledby": ownLabel ? undefined : field?.labelId,
    ...(label ? { "aria-label": label } : null),
    "aria-describedby": descriptions.join(" ") || undefined,
    "aria-invalid": field?.errorId ? true : undefined,
    "aria-required": field?.isRequired || undefined,
  };
}

/** The same around a control that can't say by itself that it is refused, such as a button or a foreign frame. */
export function describeGroup(field: FieldLink | null, label?: string): AriaAttributes & { role: AriaRole } {
  const { "aria-invalid": _, "aria-required": __, ...description } = describeField(field, label);
  return { role: "group", ...description };
}
