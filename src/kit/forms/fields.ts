/** What forms are made of; the first page of most widgets does without. */
export { Checkbox } from "../Checkbox/Checkbox";
export { FormField } from "../FormField/FormField";
export { Input } from "../Input/Input";
export { TimeInputField } from "../InputField/TimeInputField";
