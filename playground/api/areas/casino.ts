import type { Call, Routes } from "../call";
import { refuse, resource } from "../documents";
import { type Gender, pictureUrl } from "../pictures/address";

const categories = [
  { alias: "slots", name: "Slots" },
  { alias: "live", name: "Live tables" },
  { alias: "mini", name: "Mini games", isSystem: true },
];

const providers = [
  { code: "lighthouse", name: "Lighthouse Games" },
  { code: "driftwood", name: "Driftwood Studio" },
  { code: "northquay", name: "North Quay Live" },
];

const game = (id: number, title: string, provider: string, category: string, more: object = {}) => ({
  id,
  title,
  provider,
  categories: [category],
  isNew: id % 5 === 0,
  hasDemo: category !== "live",
  isMiniGame: category === "mini" ? 1 : 0,
  launchOptions: { strategy: "iframe" },
  ...more,
});

const table = (dealerName: string, gender: Gender, takenSeats: number) => ({
  table: {
    dealerName,
    dealerImage: pictureUrl("", "dealer", dealerName, { gender }),
    languages: ["en", "de"],
    availableSeats: 7,
    takenSeats,
    limits: { EUR: { minBet: 100, maxBet: 50_000 }, USD: { minBet: 100, maxBet: 50_000 } },
  },
});

const games = [
  game(1, "Foggy Harbour", "lighthouse", "slots"),
  game(2, "Seven Buoys", "lighthouse", "slots"),
  game(3, "Salt & Silver", "driftwood", "slots"),
  game(4, "The Night Ferry", "driftwood", "slots", { launchOptions: { strategy: "redirect" } }),
  game(5, "Tide Roulette", "northquay", "live", table("Clara", "female", 3)),
  game(6, "Pier Blackjack", "northquay", "live", table("Marek", "male", 7)),
  game(7, "Quick Dice", "driftwood", "mini"),
  game(8, "Higher or Lower", "driftwood", "mini"),
  game(9, "Gull Race", "lighthouse", "mini"),
  game(10, "Anchor Jackpot", "lighthouse", "slots"),
];

const sportsbookGames = [
  { id: 1, title: "Football" },
  { id: 2, title: "Tennis" },
  { id: 3, title: "Ice hockey" },
];

/** The session's keys travel with hyphens and reach the caller so. */
const session = (call: Call, name: string) => ({
  data: [
    resource("casino-session", 1, {
      "launch-options": {
        strategy: "iframe",
        "game-url": `${call.outside}/pages/game?name=${encodeURIComponent(name)}`,
        allow: "autoplay; fullscreen",
      },
    }),
  ],
});

function findGame(id: string) {
  return games.find((candidate) => String(candidate.id) === id) ?? refuse("This game is not available.");
}

const sportsbookTitle = ({ fields }: Call) =>
  sportsbookGames.find(({ id }) => String(id) === fields.gameId)?.title ?? "Sportsbook";

export const casinoRoutes: Routes = {
  "GET v2/casino/games": (call) => {
    const filter: Record<string, unknown> = JSON.parse(call.query.filter || "{}");
    const offered = games.filter(
      ({ isMiniGame }) => !("isMiniGame" in filter) || filter.isMiniGame === isMiniGame,
    );
    return {
      data: offered.map((entry) =>
        resource("casino-game", entry.id, {
          ...entry,
          image: pictureUrl(call.origin, entry.isMiniGame ? "mini-game" : "game", entry.title),
        }),
      ),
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

  "GET v2/casino/sportsbook-games": (call) => ({
    data: sportsbookGames.map(({ id, title }) =>
      resource("sportsbook-game", id, { title, image: pictureUrl(call.origin, "sport", title) }),
    ),
  }),

  // The sportsbook is a game by name; its routes stand before those with an id.
  "POST v2/casino/games/sportsbook/session": (call) => {
    call.player; // refuses guests
    return session(call, sportsbookTitle(call));
  },
  "POST v2/casino/games/sportsbook/session-demo": (call) => session(call, sportsbookTitle(call)),
  "POST v2/casino/games/:id/session": (call, id) => {
    if (!Object.keys(call.player.balance).length) refuse("Please open an account in a currency first.");
    return session(call, findGame(id).title);
  },
  "POST v2/casino/games/:id/session-demo": (call, id) => session(call, `${findGame(id).title} (demo)`),
};
