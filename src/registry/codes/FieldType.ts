// The type of a form's field. Some are also kinds of the input ("tel", "date", "time") and types of the page's
// input element ("email", "password", "hidden").
export const STRING = "string";
export const EMAIL = "email";
export const TEL = "tel";
export const PASSWORD = "password";
export const SELECT = "select";
export const BOOLEAN = "boolean";
export const CHECKBOX = "checkbox";
export const RADIO = "radio";
export const CAPTCHA = "captcha";
export const DATE = "date";
export const TIME_INPUT = "time";
export const FILE = "file";
export const DOCUMENT = "document";
export const HIDDEN = "hidden";
export const TEXT = "text";
export const ARRAY = "array";
export const IMAGE = "image";
export const INTEGER = "integer";
export const FLOAT = "float";
export const OBJECT = "object";
