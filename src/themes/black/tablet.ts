/*
 * Makes the black tablet entry the default export, without any phone tables.
 */
import "./black.css";
import { baseStyles } from "../baseStyles";
import { themeEntry } from "../themeEntry";
import { blackStyles } from "./styles";

export default class BlackTabletWidgetsThemeEntry extends themeEntry(baseStyles, blackStyles) {}
