/*
 * Default-exports the blue tablet entry from the base table alone.
 */
import { baseStyles } from "../baseStyles";
import { themeEntry } from "../themeEntry";

export default class QZBlueTabletWidgetsThemeEntry extends themeEntry(baseStyles) {}
