/*
 * Describes the mini games demo, covering skin settings, currency modes, a closed game and a
 * guest.
 */
import type { WidgetDemo } from "../client/demo";

/** The first of the operator's mini games. */
const QUICK_DICE = 5001;

/**
 * One game number links two parts: the operator starts with that game closed in "A closed game",
 * while the button sends a message to close it during play. The guest check expects the empty page
 * instead of the list items that usable looks for.
 */
export default {
  title: "Mini games",
  group: "Games",
  usable: ".pw-mini-game-list-item",
  setUps: {
    Plain: {},
    "Balance, titles and buttons": {
      skin: {
        "widget-mini-games": {
          showBalance: true,
          showGameHeader: true,
          closeGames: true,
          showCloseButton: true,
        },
      },
    },
    "Preferred currency": {
      player: "lena.queen",
      config: { "widget-mini-games": { casinoCurrencyMode: "preferred-or-default" } },
    },
    "Default currency": { config: { "widget-mini-games": { casinoCurrencyMode: "default" } } },
    "No start by itself": { skin: { "widget-mini-games": { autoRun: false } } },
    "A closed game": { operator: { closedGames: [QUICK_DICE] } },
    Guest: { player: null },
  },
  buttons: { "Close Quick Dice": (client) => client.send("close-active-mini-game", QUICK_DICE) },
  check: {
    setUps: { "Balance, titles and buttons": ".pw-mini-games .amount", Guest: ".EmptyPage" },
    foreign: ".game",
  },
} satisfies WidgetDemo;
