/** Fields that are typed into a pattern; few widgets have one. */
export { InputMaskComponent } from "../InputField/InputMaskComponent";
export { TelephoneInput } from "../TelephoneInput/TelephoneInput";
