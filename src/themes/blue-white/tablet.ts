/*
 * Default-exports the blue-white tablet entry, built from the base table alone.
 */
import "./blue-white.css";
import { baseStyles } from "../baseStyles";
import { themeEntry } from "../themeEntry";

export default class QZBlueWhiteTabletWidgetsThemeEntry extends themeEntry(baseStyles) {}
