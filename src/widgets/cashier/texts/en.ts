/*
 * Merges the English texts of all cashier folders into one.
 */
import { joinTexts } from "./joinTexts";

export default joinTexts(import.meta.glob("../*/texts/en.ts", { eager: true, import: "default" }));
