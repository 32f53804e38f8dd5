/*
 * Merges the Russian texts of all cashier folders into one.
 */
import { joinTexts } from "./joinTexts";

export default joinTexts(import.meta.glob("../*/texts/ru.ts", { eager: true, import: "default" }));
