import type { ComponentChildren } from "preact";
import type { PartStyle } from "#framework/view/findStyle";
import * as FieldType from "#registry/codes/FieldType";
import type { CountryInfoData } from "#services/records";
import type { DateInputProps, InputProps } from "../Input/Input";
import type { FormField } from "./formRules";
import type { SelectItem } from "./select";

/** A form's field as it is drawn; texts that are not given come from the locale texts. */
export interface DrawnField extends FormField {
  /** Names the field's element, class and theme part; the name when there is none. */
  key?: string;
  label?: string;
  labelKey?: string;
  /** The label's text key inside error texts. */
  errorKey?: string;
  placeholder?: string;
  placeholderKey?: string;
  /** A field that is kept and sent, but not shown. */
  hidden?: boolean;
  disabled?: boolean;
  /** A group has a text of its own, or those of its fields by name. */
  error?: string | Record<string, string>;
  handler?: (value: unknown, event?: Event | null) => void;
  /** The choices of a select, or the fields of a group. */
  items?: (SelectItem | DrawnField)[];
  countries?: CountryInfoData[];
  countryId?: number | string;
  imageUrl?: string;

  useLabel?: boolean;
  usePlaceholder?: boolean;
  showError?: boolean;
  showErrorInControl?: boolean;
  showViewPassword?: boolean;
  requiredText?: string;
  /** Stands in the end of an input. */
  afterContent?: ComponentChildren;

  theme?: PartStyle | null;
  themeKey?: string | null;
  className?: string;
  baseClassName?: string;
  controlClassName?: string;
  popupClassName?: string;
  variant?: string;
  /** Further properties of the input component. */
  componentTypeOptions?: Omit<DateInputProps, "componentType" | "value" | "onChange">;

  tabIndex?: number;
  autoFocus?: boolean;
  maxLength?: number;
  useClearButton?: boolean;
  useIcon?: boolean;
  icon?: string;
  useCheckbox?: boolean;
  switchPlace?: boolean;
  targetAnchorOther?: number;
}

type GetText = (key: string) => string;

/** The type of the page's input element. */
export function getInputType({ type = "" }: DrawnField): string {
  return ([FieldType.PASSWORD, FieldType.EMAIL, FieldType.TEL] as string[]).includes(type) ? type : "text";
}

export type InputKind = "input" | "tel" | "date";

export function getInputKind({ type }: DrawnField): InputKind {
  return type === FieldType.DATE || type === FieldType.TEL ? type : "input";
}

/** The kind of the kit's input, and the field's value as far as that kind can show it. */
export function getInputContent(field: DrawnField, componentType = getInputKind(field)): InputProps {
  const { value } = field;
  if (componentType === "date") return { componentType, value: value as DateInputProps["value"] };
  return { componentType, value: typeof value === "string" || typeof value === "number" ? value : "" };
}

export function getFieldLabel({ label, labelKey, name }: DrawnField, getText: GetText): string {
  return label || getText(labelKey || `${name}-label`);
}

/** The field's name inside an error text. */
export function getErrorLabel(field: DrawnField, getText: GetText): string {
  return getFieldLabel({ ...field, labelKey: field.errorKey || field.labelKey }, getText);
}

export function getFieldPlaceholder(field: DrawnField, getText: GetText): string | undefined {
  if (field.usePlaceholder === false) return undefined;
  return field.placeholder || getText(field.placeholderKey || `${field.name}-placeholder`);
}

/** The choices of a select, with those marked that the value names. */
export function selectItems({ items = [], value }: DrawnField): SelectItem[] {
  return (items as SelectItem[]).map((item) => ({
    ...item,
    selected: (Array.isArray(value) && value.includes(item.value)) || item.value === value,
  }));
}
