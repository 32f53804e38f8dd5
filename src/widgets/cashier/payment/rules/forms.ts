import { isWebAddress } from "#services/page/addressChecks";
import type { PaymentForm, PaymentFormElement, Values } from "../records";
import { isSent, listOptions } from "./fields";

export const elementsOf = (form: PaymentForm): PaymentFormElement[] => Object.values(form.elements ?? {});

export function mapElements(
  form: PaymentForm,
  change: (element: PaymentFormElement, key: string) => PaymentFormElement,
): PaymentForm {
  const elements = Object.entries(form.elements ?? {}).map(([key, element]) => [key, change(element, key)]);
  return { ...form, elements: Object.fromEntries(elements) };
}

/** The form with the player's choices. A list always has one of its options chosen. */
export function fillForm(form: PaymentForm, entered: Record<string, string>): PaymentForm {
  return mapElements(form, (element) => {
    const value = entered[element.name] || element.value;
    const options = element.multiOptions && listOptions(element.multiOptions).map(([key]) => key);
    return { ...element, value: (options && !options.includes(String(value)) ? options[0] : value) ?? "" };
  });
}

/** Unless a form is posted, a browser puts its fields in the place of the address's query: that must be among them. */
export function keepQuery(form: PaymentForm): PaymentForm {
  if (form.method?.toUpperCase() === "POST" || !isWebAddress(form.action)) return form;
  const elements = elementsOf(form);
  const query = [...new URL(form.action, location.href).searchParams]
    .filter(([name]) => !elements.some((element) => element.name === name))
    .map(([name, value]) => ({ name, value, type: "hidden" }));
  return { ...form, elements: [...query, ...elements] };
}

export function getFormFields(elements: PaymentFormElement[]): Values {
  // On its way, null would become a text.
  return Object.fromEntries(elements.map(({ name, value }) => [name, value ?? ""]));
}

export const getEnteredFields = (form: PaymentForm) => getFormFields(elementsOf(form).filter(isSent));
