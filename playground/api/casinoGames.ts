/*
 * Invents the casino's catalogue and describes its games for the lobby. The list joins hand-picked
 * games, generated ones and mini games, and then gives each a provider. A second step turns a game
 * into what is sent, with picture addresses for the caller's host and table data for live games.
 * Everything follows from ids and positions, not chance, so the same count gives the same list.
 */
import { brokenUrl, pictureUrl, usualSizes } from "./pictures/address";
import type { Motif } from "./pictures/motifs";

/**
 * Games refer to these aliases. One is a number rather than a text and one category is inactive,
 * so users of the list must cope with both.
 */
export const categories = [
  { alias: "slots", name: "Slots" },
  { alias: "live_dealer", name: "Live tables" },
  { alias: "roulette", name: "Roulette" },
  { alias: "card", name: "Card games" },
  { alias: "poker", name: "Poker" },
  { alias: "video_poker", name: "Video poker" },
  { alias: "casual", name: "Casual" },
  { alias: "lottery", name: "Lottery" },
  { alias: 777, name: "Sevens" },
  { alias: "winter", name: "Winter specials", isActive: false },
];

export const providers = [
  { code: "lighthouse", name: "Lighthouse Games" },
  { code: "driftwood", name: "Driftwood Studio" },
  { code: "northquay", name: "North Quay Live" },
  { code: "saltmarsh", name: "Saltmarsh Play" },
  { code: "kittiwake", name: "Kittiwake" },
  { code: "tidepool", name: "Tidepool Draws" },
];

/**
 * Providers shared out among ordinary games. The other two are missing because they are given by
 * category.
 */
const studios = ["lighthouse", "driftwood", "saltmarsh", "kittiwake"];

export interface Game {
  /**
   * Counts from 1 for ordinary games and from 5001 for mini games. Provider, table data and the
   * "new" mark are all derived from it, so renumbering changes them too.
   */
  id: number;
  title: string;
  provider: string;
  categories: (string | number)[];
  motif: Motif;
  /**
   * Games without one are launched as "iframe".
   */
  strategy?: string;
  isMiniGame?: boolean;
  hasBrokenPicture?: boolean;
}

/** One game for each way of launching, and those that try a tile's limits. */
const chosen: Omit<Game, "id" | "provider">[] = [
  { title: "Foggy Harbour", categories: ["slots"], motif: "anchor" },
  { title: "Seven Buoys", categories: ["slots", 777], motif: "reels", strategy: "detect" },
  { title: "Salt & Silver", categories: ["slots"], motif: "gems", strategy: "detect_device" },
  { title: "The Night Ferry", categories: ["slots"], motif: "coins", strategy: "redirect" },
  { title: "Anchor Jackpot", categories: ["slots", "casual"], motif: "chest", strategy: "aggregator" },
  { title: "The Lighthouse Keeper’s Very Last Golden Voyage", categories: ["slots"], motif: "crown" },
  { title: "Lost at Sea", categories: ["casual"], motif: "dice", hasBrokenPicture: true },
];

/**
 * Thirteen kinds and the 22 places below share no divisor, so stepping through both at once gives
 * 286 different titles before one repeats. Adding or removing an entry can break that.
 */
const kinds: [name: string, categories: string[], motif: Motif][] = [
  ["Fruits", ["slots"], "fruit"],
  ["Roulette", ["roulette"], "roulette"],
  ["Gems", ["slots"], "gems"],
  ["Draw Poker", ["video_poker"], "poker"],
  ["Reels", ["slots"], "reels"],
  ["Keno", ["lottery"], "lottery"],
  ["Baccarat", ["card"], "cards"],
  ["Treasure", ["slots"], "chest"],
  ["Hold'em", ["poker", "card"], "chips"],
  ["Wheel", ["casual"], "wheel"],
  ["Live Blackjack", ["live_dealer", "card"], "cards"],
  ["Live Roulette", ["live_dealer", "roulette"], "roulette"],
  ["Dice", ["casual"], "dice"],
];

const places =
  "Tide Pier Coral Amber Storm Pearl Polar Lagoon Sunset Cobalt Velvet Marina Breeze Saffron Midnight Regatta Compass Seagrass Moonlit Trawler Horizon Spinnaker".split(
    " ",
  );

const miniGames: [title: string, motif: Motif, more?: Partial<Game>][] = [
  ["Quick Dice", "dice"],
  ["Higher or Lower", "cards"],
  ["Gull Race", "racing"],
  ["Pocket Wheel", "wheel"],
  ["Flare", "rocket"],
  ["Coin Toss", "coins"],
  ["Ten Balls", "lottery"],
  ["Tiny Reels", "reels"],
  ["Gem Dig", "gems", { strategy: "redirect" }],
  ["The Postmaster's Very Last Lucky Parcel", "gift", { hasBrokenPicture: true }],
];

/**
 * Ordinary ids must stay below this, or two games would share one.
 */
const FIRST_MINI_GAME = 5001;

/** The lottery and the live tables have one provider each. */
function findProvider(id: number, keys: Game["categories"]) {
  // Live tables are tested first, so a live game goes to this provider whatever its other
  // categories are.
  if (keys.includes("live_dealer")) return "northquay";
  return keys.includes("lottery") ? "tidepool" : studios[(id - 1) % studios.length]!;
}

function inventGame(index: number) {
  const [name, categories, motif] = kinds[index % kinds.length]!;
  // Starts at 0 and grows after each full round of titles: index 13 is "Saffron Fruits", and index
  // 286 is "Tide Fruits 2".
  const edition = Math.floor(index / (kinds.length * places.length));
  return {
    title: `${places[index % places.length]} ${name}${edition ? ` ${edition + 1}` : ""}`,
    categories,
    motif,
  };
}

export function listGames(count = 300): Game[] {
  // The count covers all three groups: 300 leaves 283 to invent after 7 chosen and 10 mini games.
  // A count below 17 invents none, but still returns those 17.
  const invented = Array.from({ length: count - chosen.length - miniGames.length }, (_, index) =>
    inventGame(index),
  );
  const games = [
    ...[...chosen, ...invented].map((game, index) => ({ ...game, id: index + 1 })),
    ...miniGames.map(([title, motif, more], index) => ({
      id: FIRST_MINI_GAME + index,
      title,
      motif,
      categories: ["casual"],
      isMiniGame: true,
      ...more,
    })),
  ];
  // Comes last because the choice needs the final id.
  return games.map((game) => ({ ...game, provider: findProvider(game.id, game.categories) }));
}

const dealers = [
  ["Clara", "female"],
  ["Marek", "male"],
  ["Ines", "female"],
  ["Tomas", "male"],
  ["Nino", "female"],
] as const;
const languages = [["en"], ["en", "de"], ["es"], ["ru", "ge"], ["tr", "en"]];

/** Every third table takes no dollars, every fifth has no highest bet, and a wheel has no seats. */
function describeTable({ id, motif }: Game, origin: string) {
  // The first live game, "Velvet Live Blackjack", has id 18: its dealer is Tomas, bets run from 10
  // to 1000, and only euros are taken, as 18 divides by 3.
  const [dealerName, gender] = dealers[id % dealers.length]!;
  const bets = {
    minBet: [1, 5, 10, 25][id % 4]!,
    maxBet: id % 5 ? [100, 500, 1000, 2500][id % 4]! : undefined,
  };
  // Each id that divides by 11 gets a broken dealer picture, so that a page's handling of one can
  // be seen.
  return {
    dealerName,
    dealerImage: id % 11 ? pictureUrl(origin, "dealer", dealerName, { gender }) : brokenUrl(origin),
    languages: languages[id % languages.length],
    availableSeats: motif === "cards" ? 7 : 0,
    takenSeats: id % 8,
    limits: id % 3 ? { EUR: bets, USD: bets } : { EUR: bets },
  };
}

/** A game as the operator lists it. */
export function describeGame(game: Game, origin: string, picture: "game" | "mini-game") {
  const { id, title, provider, categories, motif, strategy = "iframe" } = game;
  // Decides three things at once: the kind of picture, whether there is a demo, and whether table
  // data is added.
  const isLive = categories.includes("live_dealer");
  // A table's strip would cover the letters.
  const drawn = pictureUrl(origin, isLive ? "header" : picture, title, { motif, size: usualSizes[picture] });
  // Ids 2, 11, 20 and so on are marked new.
  return {
    title,
    provider,
    categories,
    image: game.hasBrokenPicture ? brokenUrl(origin) : drawn,
    isNew: id % 9 === 2,
    hasDemo: !isLive,
    isMiniGame: game.isMiniGame ? 1 : 0,
    launchOptions: { strategy },
    table: isLive ? describeTable(game, origin) : undefined,
  };
}
