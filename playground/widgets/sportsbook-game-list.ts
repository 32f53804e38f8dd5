/*
 * Describes the sportsbook demo, where the operator's number of games and the frame setting decide
 * the set-ups, from six sports down to none.
 */
import type { Client, WidgetDemo } from "../client/demo";

/**
 * With { id: 2 } the message selects that game. Called without data, it sends undefined, which the
 * "Back to the list" button uses.
 */
const choose = (data?: object) => (client: Client) =>
  client.send("change-sportsbook-game", { widgetType: client.widgetType, widgetKey: "0", data });

export default {
  title: "Sportsbook",
  group: "Games",
  usable: ".PictureTile",
  setUps: {
    "Six sports": {},
    "With search": { skin: { "widget-sportsbook-game-list": { useSearchFilter: true } } },
    "A single game": { operator: { sportsbookGames: 1 } },
    "A single game in a frame": { operator: { sportsbookGames: 1, sportsbookInFrame: true } },
    "No list, in a frame": { operator: { sportsbookGames: 0, sportsbookInFrame: true } },
    "Tennis is closed": { operator: { closedGames: [2] } },
    Guest: { player: null },
  },
  buttons: { Tennis: choose({ id: 2 }), "Back to the list": choose() },
  check: { setUps: { "With search": ".search_input" } },
} satisfies WidgetDemo;
