export class CountryInfoData {
  id = 0;
  name = "";
  dialCode = 0;
  isoCode = "";
  /** The pattern of a phone number, a dot for each digit. */
  phoneFormat = "";
  loginEnabled = false;
  registrationEnabled = false;
  minAgeToPlay = 0;
}
