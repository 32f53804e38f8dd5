/*
 * Lists casino games, categories, providers and sports, and opens the sessions to play them. Both
 * kinds of session check for closed ids before anything else. Casino games then go through
 * gameSession, which packs name, currency, language and player into the address of a page on the
 * outside server. The sportsbook takes that way only for what runs in a frame, and otherwise hands
 * over the settings for the renderer. Real and demo sessions share this code and differ by the
 * isDemo flag.
 */
import type { Call, Routes } from "../call";
import { categories, describeGame, listGames, providers } from "../casinoGames";
import { page } from "../content";
import { refuse, resource } from "../documents";
import { pictureUrl } from "../pictures/address";
import { preferredCurrency } from "./money";

declare module "../operator" {
  interface OperatorChoices {
    /**
     * Passed to listGames for the list and for sessions alike, so both work on the same set of
     * games.
     */
    casinoGames?: number;
    /**
     * How many sports are listed, from the top: 2 gives football and tennis. Unset lists all six.
     */
    sportsbookGames?: number;
    /** No sport needs the outside renderer. */
    sportsbookInFrame?: boolean;
    /** The ids of games, or of sports, that can't be started. */
    closedGames?: number[];
  }
}

/** The first runs in the outside renderer, and so does the sportsbook without a game; the others in a frame. */
const sports = [
  ["1", "Football", "football"],
  ["2", "Tennis", "tennis"],
  ["3", "Ice hockey", "hockey"],
  ["4", "Basketball", "basketball"],
  ["5", "Motor racing", "racing"],
  ["outrights--season", "Outrights", "trophy"],
] as const;

/** The session's keys travel with hyphens and reach the caller so. */
const session = (options: object) => ({
  data: [resource("casino-session", 1, { "launch-options": options })],
});

/**
 * Games and sports share one list of closed ids, so closing 1 stops casino game 1 and football. An
 * id that is no number, such as outrights--season, becomes NaN and matches no number in the list.
 */
function refuseClosed({ operator }: Call, id: string) {
  if (operator.choices.closedGames?.includes(Number(id))) refuse("This game is closed for maintenance.");
}

function gameSession(call: Call, name: string, strategy: string, isDemo: boolean) {
  const asked = call.text("currency");
  // A real session takes the asked currency only if it consists of capital letters; anything else,
  // such as "eur", falls back to the player's preferred one. A demo passes it on as it came and
  // leaves the player's name empty.
  const query = new URLSearchParams({
    name,
    currency: isDemo || /^[A-Z]+$/.test(asked) ? asked : preferredCurrency(call.player),
    locale: call.text("locale"),
    player: isDemo ? "" : call.player.details.nick,
    back: `${call.origin}/api/v2/casino/return#back`,
  });
  return session({ strategy, "game-url": `${call.outside}/games/play?${query}`, allow: "fullscreen" });
}

function casinoSession(call: Call, id: string, isDemo: boolean) {
  refuseClosed(call, id);
  const games = listGames(call.operator.choices.casinoGames);
  // Ids are compared as text, since the path brings text.
  const game =
    games.find((candidate) => String(candidate.id) === id) ?? refuse("This game is not available.");
  // Holds for demos, too, as it stands before the two kinds part.
  if (call.text("currency") === "GBP") refuse("This game can't be played in pounds.");
  return gameSession(call, game.title, game.strategy ?? "iframe", isDemo);
}

function sportsbookSession(call: Call, isDemo: boolean) {
  refuseClosed(call, call.text("gameId"));
  const sport = sports.find(([id]) => id === call.text("gameId"));
  const title = sport?.[1] ?? "Sportsbook";
  // Without the operator's choice of frames, football and a missing or unknown sport use the
  // renderer. Tennis, "2", goes into a frame.
  const isRendered = !call.operator.choices.sportsbookInFrame && (!sport || sport === sports[0]);
  if (!isRendered) return gameSession(call, title, "iframe", isDemo);
  return session({
    strategy: "betby",
    "js-url": "https://sports.example/renderer.js",
    "brand-id": title,
    "jwt-token": isDemo ? "" : `bets-of-${call.player.details.nick}`,
    theme: "default",
  });
}

export const casinoRoutes: Routes = {
  "GET v2/casino/games": ({ query, operator, origin }) => {
    // The filter arrives as JSON in one query parameter; without it no restriction applies.
    const { isMiniGame } = JSON.parse(query.filter || "{}");
    // Mini games also stay in the full list. The filter narrows to them, but there is none that
    // leaves them out.
    const games = listGames(operator.choices.casinoGames).filter((game) => !isMiniGame || game.isMiniGame);
    const picture = isMiniGame ? "mini-game" : "game";
    return {
      data: games.map((game) => resource("casino-game", game.id, describeGame(game, origin, picture))),
    };
  },

  "GET v2/casino/categories": () => ({
    data: categories.map((category, index) =>
      resource("casino-category", index + 1, {
        isActive: true,
        isSystem: false,
        isHidden: 0,
        openFirstGame: 0,
        ...category,
      }),
    ),
  }),

  "GET v2/casino/providers": (call) => ({
    data: providers.map((provider, index) =>
      resource("casino-provider", index + 1, {
        ...provider,
        isHidden: 0,
        image: pictureUrl(call.origin, "provider", provider.name),
      }),
    ),
  }),

  "GET v2/casino/sportsbook-games": ({ operator, origin }) => ({
    data: sports.slice(0, operator.choices.sportsbookGames).map(([id, title, motif]) =>
      resource("sportsbook-game", id, {
        title,
        image: pictureUrl(origin, "sport", title, { motif }),
      }),
    ),
  }),

  // The sportsbook is a game by name; its routes stand before those with an id.
  "POST v2/casino/games/sportsbook/session": (call) => sportsbookSession(call, false),
  "POST v2/casino/games/sportsbook/session-demo": (call) => sportsbookSession(call, true),
  "POST v2/casino/games/:id/session": (call, id) => casinoSession(call, id, false),
  "POST v2/casino/games/:id/session-demo": (call, id) => casinoSession(call, id, true),

  /** Where a game sends the player who leaves it. */
  "GET v2/casino/return": () => page("Thank you for playing", ""),
};
