/*
 * Merges the Portuguese texts of all cashier folders into one.
 */
import { joinTexts } from "./joinTexts";

export default joinTexts(import.meta.glob("../*/texts/pt.ts", { eager: true, import: "default" }));
