import type { Routes } from "../api/call";
import { callText, escapeHtml, page, script } from "../api/content";

function addGameButtons(back: string) {
  const post = (message: object) => window.parent.postMessage(JSON.stringify(message), "*");
  const actions = {
    "Add money": () => post({ casinoGame: true, type: "onRecharge" }),
    "Back to the lobby": () => window.location.assign(back),
    "Leave the table": () => post({ msg: "close_game", msg_type: "request" }),
  };
  for (const [textContent, onclick] of Object.entries(actions)) {
    document.body.append(Object.assign(document.createElement("button"), { textContent, onclick }));
  }
}

type RendererOptions = Record<"brand_id" | "token" | "lang", string> & { target: HTMLElement } & Record<
    `on${string}`,
    () => void
  >;

/** Each callback is a button, and the offsets are written out. */
function defineRenderer() {
  function initialize(options: RendererOptions) {
    const view = options.target.appendChild(document.createElement("div"));
    view.className = "stand-in-renderer";
    view.style.cssText = "display:grid;gap:8px;padding:24px;justify-items:center";
    const add = (tag: string, textContent: string) =>
      view.appendChild(Object.assign(document.createElement(tag), { textContent }));
    add("h1", `${options.brand_id} · ${options.lang} · ${options.token || "guest"}`);
    const offsets = add("output", "");
    for (const [name, callback] of Object.entries(options)) {
      if (typeof callback !== "function") continue;
      const button = add("button", name);
      button.style.cssText =
        "width:240px;min-height:44px;border:0;border-radius:8px;background:#f0b54a;color:#000";
      button.onclick = callback;
    }
    return {
      kill: () => view.remove(),
      updateOptions: (changed: object) => offsets.replaceChildren(JSON.stringify(changed)),
    };
  }
  Object.assign(window, {
    BTRenderer: class {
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
    if (fails) return onFailure();
    const frame = Object.assign(document.createElement("iframe"), { src: launch_options.game_url });
    document.getElementById(target_element)?.append(frame);
    onSuccess();
  }
  Object.assign(window, { sg: { launch } });
}

export default {
  "GET games/play": ({ query: { name = "Game", currency, locale, player, back = "" } }) => {
    const facts = [player || "demo", currency, locale].filter(Boolean).join(" · ");
    return page(name, `<p>${escapeHtml(facts)}</p><script>${callText(addGameButtons, back)}</script>`);
  },
  "GET sports.example/renderer.js": () => script(defineRenderer),
  "GET aggregator.example/launcher.js": ({ query }) => script(defineAggregator, "fails" in query),
} satisfies Routes;
