/*
 * Merges the German texts of all cashier folders into one.
 */
import { joinTexts } from "./joinTexts";

export default joinTexts(import.meta.glob("../*/texts/de.ts", { eager: true, import: "default" }));
