/*
 * Serves a playable game page, the rounds it asks for, and two scripts that define `BTRenderer`
 * and `sg.launch` in the browser. The page hands its own query string on to each round, which is
 * how the server learns the player, the currency and the game's name. A round with a known player
 * and enough money makes two bookings, and its text goes into the page's `output`. The browser
 * functions are sent as scripts, so they depend on their arguments and browser globals alone.
 */
import * as TransactionType from "#registry/codes/MoneyTransactionType";
import { book } from "../api/areas/money";
import type { Routes } from "../api/call";
import { callText, escapeHtml, json, page, script } from "../api/content";

/** In minor units. Every round is won, so that one knows what the balance has to say afterwards. */
const [STAKE, PRIZE] = [200, 500];

function addGameButtons(back: string) {
  const post = (message: object) => window.parent.postMessage(JSON.stringify(message), "*");
  const playRound = async () => {
    // Relative to `games/play` this is `games/round`. The query string must go along, since the
    // round reads everything from it.
    const answer = await fetch(`round${window.location.search}`, { method: "POST" });
    document.querySelector("output")!.textContent = (await answer.json()).text;
  };
  // Outside a frame `window.parent` is the window itself. Spreading the resulting `false` adds
  // nothing, so two buttons remain instead of four.
  const actions = {
    "Play a round": playRound,
    "Back to the lobby": () => window.location.assign(`${back}&from=game`),
    // In a window of its own nobody would hear these.
    ...(window.parent !== window && {
      "Add money": () => post({ casinoGame: true, type: "onRecharge" }),
      "Leave the table": () => post({ msg: "close_game", msg_type: "request" }),
    }),
  };
  for (const [textContent, onclick] of Object.entries(actions)) {
    document.body.append(Object.assign(document.createElement("button"), { textContent, onclick }));
  }
}

type RendererOptions = Record<"brand_id" | "token" | "lang", string> & { target: HTMLElement } & Record<
    `on${string}`,
    () => void
  >;

/** Each callback is a button, the offsets are written out, and a bet slip has its quick bet. */
function defineRenderer() {
  function initialize(options: RendererOptions) {
    const view = options.target.appendChild(document.createElement("div"));
    view.className = "stand-in-renderer";
    view.style.cssText = "display:grid;gap:8px;padding:24px;justify-items:center";
    const add = (tag: string, textContent: string) =>
      view.appendChild(Object.assign(document.createElement(tag), { textContent }));
    // An empty token counts as not logged in and shows as "guest".
    add("h1", `${options.brand_id} · ${options.lang} · ${options.token || "guest"}`);
    const offsets = add("output", "");
    const stake = add("output", "Stake: 0");
    let amount = 0;
    const addToStake = () => {
      amount += 5;
      stake.textContent = `Stake: ${amount}`;
    };
    for (const [name, callback] of Object.entries({ ...options, "+5": addToStake })) {
      // The options mix plain values with callbacks. Skipping what is no function leaves out the
      // brand, token, language and target, and keeps the `on…` callbacks and "+5".
      if (typeof callback !== "function") continue;
      const button = add("button", name);
      button.style.cssText =
        "width:240px;min-height:44px;border:0;border-radius:8px;background:#f0b54a;color:#000";
      button.onclick = callback;
    }
    return {
      kill: () => view.remove(),
      // Shows just the options of the latest call; they are neither merged with earlier ones nor
      // applied to the view.
      updateOptions: (changed: object) => offsets.replaceChildren(JSON.stringify(changed)),
    };
  }
  Object.assign(window, {
    BTRenderer: class {
      /**
       * The right-hand side is the function above, as a field's initializer looks names up in the
       * enclosing scope.
       */
      initialize = initialize;
    },
  });
}

interface Launch {
  target_element: string;
  launch_options: { game_url: string };
}

function defineAggregator(fails: boolean) {
  function launch({ target_element, launch_options }: Launch, onSuccess: () => void, onFailure: () => void) {
    // Failure is reported before a frame exists, so the target element stays as it was.
    if (fails) return onFailure();
    const frame = Object.assign(document.createElement("iframe"), { src: launch_options.game_url });
    document.getElementById(target_element)?.append(frame);
    // Called right after the frame is added, without waiting for the game to load.
    onSuccess();
  }
  Object.assign(window, { sg: { launch } });
}

export default {
  "GET games/play": ({ query: { name = "Game", currency, locale, player, back = "" } }) => {
    // An empty player becomes "demo" and missing facts drop out: no player and no locale with EUR
    // gives "demo · EUR".
    const facts = [player || "demo", currency, locale].filter(Boolean).join(" · ");
    return page(
      name,
      `<p>${escapeHtml(facts)}</p><output></output><script>${callText(addGameButtons, back)}</script>`,
    );
  },
  "POST games/round": (call) => {
    const { name: paramNotes, currency = "", player: nick = "" } = call.query;
    const player = call.operator.findPlayer(nick);
    if (!player) return json({ text: "You win, but only for fun." });
    // A currency the player doesn't hold counts as 0. The stake of 200 must be there beforehand;
    // the prize can't cover it.
    if ((player.balance[currency]?.available ?? 0) < STAKE) return json({ text: "Please add money first." });
    // Stake and prize are separate bookings, -200 and then +500, so a round adds 300 in all.
    book(call, player, currency, -STAKE, TransactionType.TO_TABLE, { paramNotes });
    book(call, player, currency, PRIZE, TransactionType.FROM_TABLE, { paramNotes });
    return json({ text: `You bet ${STAKE / 100} and win ${PRIZE / 100} ${currency}.` });
  },
  "GET sports.example/renderer.js": () => script(defineRenderer),
  "GET aggregator.example/launcher.js": ({ query }) => script(defineAggregator, "fails" in query),
} satisfies Routes;
