/*
 * Folds a stored text and a typed one and expects the first to contain the second, whatever their
 * case, marks, apostrophes or character width.
 */
import { expect, test } from "vitest";
import { foldText } from "./foldText";

test.each([
  ["Dragon’s Lair", "dragon's"],
  ["Dragon's Lair", "DRAGON’S "],
  ["Dragon's Lair", "dragons lair"],
  ["Книга мёртвых", "мертвых"],
  ["İSTANBUL", "istanbul"],
  ["İspanya", "ispanya"],
  ["Isparta", "ısparta"],
  ["Île-de-France", "ile"],
  ["Große Straße", "strasse"],
  ["أفغانستان", "افغانستان"],
  ["ポーカー 7", "ﾎﾟｰｶｰ　７"],
])("%s is found by %s", (text, typed) => {
  expect(foldText(text)).toContain(foldText(typed));
});

test("letters that only look like others with a mark stay apart", () => {
  // "й" splits into "И" and a breve that stays, so a plain "И" lacks it.
  expect(foldText("Индия")).not.toContain(foldText("й"));
  expect(foldText("カジノ")).not.toContain(foldText("ガ"));
});
