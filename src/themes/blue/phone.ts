/*
 * Default-exports the blue phone entry, without importing a theme stylesheet.
 */
import { basePhoneStyles, baseStyles } from "../baseStyles";
import { themeEntry } from "../themeEntry";

export default class QZBluePhoneWidgetsThemeEntry extends themeEntry(baseStyles, basePhoneStyles) {}
