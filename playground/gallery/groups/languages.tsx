/*
 * Shows the language selector in three looks. One Live surrounds them all, so they share the
 * chosen locale.
 */
import { locales } from "../../client/choices";
import { Live, States } from "../kit";

/**
 * Turns each pair of code and name into the value and label that the selector takes.
 */
const localeList = Object.entries(locales).map(([value, label]) => ({ value, label }));

export default function Languages() {
  return (
    <Live start="en">
      {(value, onSelectHandler) => (
        <States
          name="LANGUAGE_SELECTOR_CONTAINER"
          {...{ localeList, value, onSelectHandler }}
          states={{
            "by flag": {},
            "by flag and name": { useText: true },
            "by flag and code": { useText: true, shortText: true },
          }}
        />
      )}
    </Live>
  );
}
