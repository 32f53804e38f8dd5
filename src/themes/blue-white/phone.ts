/*
 * Default-exports the blue-white phone entry, with the phone table after the base.
 */
import "./blue-white.css";
import { basePhoneStyles, baseStyles } from "../baseStyles";
import { themeEntry } from "../themeEntry";

export default class QZBlueWhitePhoneWidgetsThemeEntry extends themeEntry(baseStyles, basePhoneStyles) {}
