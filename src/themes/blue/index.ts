/*
 * Builds the phone and tablet entries from base tables alone, and imports no stylesheet of its
 * own.
 */
import { basePhoneStyles, baseStyles } from "../baseStyles";
import { themeEntry } from "../themeEntry";

class QZBluePhoneWidgetsThemeEntry extends themeEntry(baseStyles, basePhoneStyles) {}

class QZBlueTabletWidgetsThemeEntry extends themeEntry(baseStyles) {}

export { QZBluePhoneWidgetsThemeEntry as phone, QZBlueTabletWidgetsThemeEntry as tablet };
