/*
 * Russian texts for the cashier's status area, with the formal "вы" forms. The map has the keys of
 * the English table, and the type import that ensures this leaves no trace in the running code.
 */
import type en from "./en";

/**
 * Texts follow the sense and not the English word: the button that uses a ticket says "Играть", to
 * play. The words around {0} and {1} are fixed, so "Обменять билет на {0}?" must read well with
 * whatever amount is put in.
 */
export default {
  "pw-cashier-status-table-money-type": "Валюта",
  "pw-cashier-status-table-available": "Доступно",
  "pw-cashier-status-table-in-game": "В игре",
  "pw-cashier-status-table-rakeback-unpaid": "Рейкбек к выплате",
  "pw-cashier-status-table-rakeback-none": "–",
  "pw-cashier-status-table-affiliate-profit-unpaid": "Партнёрские к выплате",
  "pw-cashier-status-table-affiliate-profit-unpaid-none": "–",
  "pw-cashier-status-table-bonus": "Бонус",
  "pw-cashier-status-table-total": "Всего",
  "pw-cashier-status-money-tooltip-template": "{0}: {1}",
  "pw-cashier-status-get-play-money": "Получить условные фишки",
  "pw-cashier-status-player-points": "Ваши очки",
  "pw-cashier-status-player-points-info-tooltip": "Очки начисляются за игру и повышают ваш уровень.",
  "pw-cashier-status-player-level": "Уровень",
  "pw-cashier-status-points-left": "До следующего уровня",
  "pw-cashier-status-tickets": "Билеты",
  "pw-cashier-status-tickets-info-tooltip":
    "Билетом можно оплатить участие в турнире. Некоторые билеты можно обменять на деньги.",
  "pw-cashier-status-tickets-prev": "Предыдущие билеты",
  "pw-cashier-status-tickets-next": "Следующие билеты",
  "pw-cashier-ticket-exp-template": "До {0}",
  "pw-cashier-ticket-use": "Играть",
  "pw-cashier-ticket-redeem": "Обменять",
  "pw-cashier-redeem-ticket-confirmation": "Обменять билет на {0}? Деньги поступят на счёт в {1}.",
} satisfies typeof en;
