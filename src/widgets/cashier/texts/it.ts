/*
 * Merges the Italian texts of all cashier folders into one.
 */
import { joinTexts } from "./joinTexts";

export default joinTexts(import.meta.glob("../*/texts/it.ts", { eager: true, import: "default" }));
