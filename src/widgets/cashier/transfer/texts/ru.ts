/*
 * Russian texts of the transfer form, with the keys of the English table. The word for no fee is
 * lower case and reads on from the colon of the fee line: "Комиссия: нет".
 */
import type en from "./en";

export default {
  "pw-transfer-header": "Перевод другому игроку",
  "pw-cashier-transfer-text": "Внимательно проверьте ник: перевод нельзя отменить.",
  "pw-transfer-nick": "Ник получателя",
  "pw-transfer-money-type": "Валюта",
  "pw-transfer-amount": "Сумма",
  "pw-transfer-notes": "Примечание (необязательно)",
  "pw-transfer-min-amount": "Минимум: {0}",
  "pw-transfer-max-amount": "Можно перевести ещё: {0}",
  "pw-transfer-processing-fee": "Комиссия: {0}",
  "pw-transfer-no-fee": "нет",
  "pw-transfer-button": "Перевести",
  "pw-transfer-success": "Перевод отправлен.",
  "pw-transfer-not-allowed": "Ни одну из ваших валют нельзя перевести другим игрокам.",
} satisfies typeof en;
