import { modelWith } from "#framework/modelWith";
import type { FormError } from "#framework/requests/readFieldErrors";
import * as ModelType from "#registry/ModelType";

export const addressValues = {
  phoneNumber: "",
  firstName: "",
  familyName: "",
  address: "",
  city: "",
  state: "",
  zipCode: "",
  countryId: 0 as number | string,
  country: "",
};

export type AddressValues = typeof addressValues;
export type AddressField = keyof AddressValues;

export type AddressErrors = Record<string, FormError>;

export class PokerWidgetChangeAddressModel extends modelWith(ModelType.POKER_WIDGET_CHANGE_ADDRESS_MODEL, {
  changeAddressRequested: false,
  useCountriesList: false,
}) {}

export class PokerWidgetChangeAddressScreenModel extends modelWith(
  ModelType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_MODEL,
  {
    screenReady: false,
    isShown: false,
    ...addressValues,
    /** The player has edited the form, so fresh details leave it alone. */
    lockForm: false,
    /** Some operators' details lack what the player has saved here; it stays. */
    isSaved: false,
    errors: {} as AddressErrors,
    showErrors: false,
  },
  { async: false },
) {}
