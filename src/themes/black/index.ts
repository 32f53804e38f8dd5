/*
 * Loads the black stylesheet and offers a phone and a tablet entry class, both built from the base
 * tables followed by the black ones.
 */
import "./black.css";
import { basePhoneStyles, baseStyles } from "../baseStyles";
import { themeEntry } from "../themeEntry";
import { blackPhoneStyles, blackStyles } from "./styles";

class BlackPhoneWidgetsThemeEntry extends themeEntry(
  baseStyles,
  basePhoneStyles,
  blackStyles,
  blackPhoneStyles,
) {}

class BlackTabletWidgetsThemeEntry extends themeEntry(baseStyles, blackStyles) {}

export { BlackPhoneWidgetsThemeEntry as phone, BlackTabletWidgetsThemeEntry as tablet };
