/*
 * Merges the Czech texts of all cashier folders into one.
 */
import { joinTexts } from "./joinTexts";

export default joinTexts(import.meta.glob("../*/texts/cs.ts", { eager: true, import: "default" }));
