/*
 * Makes the black phone entry the default export; phone tables follow the general tables whose
 * properties they change.
 */
import "./black.css";
import { basePhoneStyles, baseStyles } from "../baseStyles";
import { themeEntry } from "../themeEntry";
import { blackPhoneStyles, blackStyles } from "./styles";

export default class BlackPhoneWidgetsThemeEntry extends themeEntry(
  baseStyles,
  basePhoneStyles,
  blackStyles,
  blackPhoneStyles,
) {}
