/*
 * Loads the blue-white stylesheet and builds both entry classes from base tables alone, so the
 * theme's own part is its CSS.
 */
import "./blue-white.css";
import { basePhoneStyles, baseStyles } from "../baseStyles";
import { themeEntry } from "../themeEntry";

class QZBlueWhitePhoneWidgetsThemeEntry extends themeEntry(baseStyles, basePhoneStyles) {}

class QZBlueWhiteTabletWidgetsThemeEntry extends themeEntry(baseStyles) {}

export { QZBlueWhitePhoneWidgetsThemeEntry as phone, QZBlueWhiteTabletWidgetsThemeEntry as tablet };
