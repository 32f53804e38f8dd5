// biome-ignore-all lint/suspicious/noExplicitAny: these scripts answer calls of any shape, as outside ones do
// biome-ignore-all lint/suspicious/noDocumentCookie: old web views have no Cookie Store

import type { Routes } from "../api/call";
import { Content, script } from "../api/content";

type Listener = (...values: any[]) => void;

/** A plain chat window that lists what it was told. It gets ready a moment after loading, and keeps early calls. */
function createChat(name: string, frame: { id: string; className?: string }, parent?: Element) {
  // The holder is separate from the window, so a chat can hide the holder without changing whether
  // the window is open.
  const holder = parent ?? document.body.appendChild(document.createElement("div"));
  const element = holder.appendChild(Object.assign(document.createElement("div"), frame));
  element.classList.add("stand-in-chat");
  element.style.cssText =
    "position:fixed;right:0;bottom:0;z-index:99;width:320px;height:460px;margin:8px;box-sizing:border-box;padding:16px;overflow:auto;overflow-wrap:anywhere;font:15px/1.4 system-ui,sans-serif;color:#123;background:#f4f7fb;display:none";
  element.innerHTML = `
    <button style="float:right;min-height:44px;padding:0 14px;border:0;border-radius:10px;font:inherit;color:inherit;background:#dde6f2">Close chat</button>
    <h2 style="margin:0 0 16px;font-size:20px;line-height:44px">${name}</h2>
    <input aria-label="Your question" placeholder="Ask, and press Enter" style="box-sizing:border-box;width:100%;min-height:44px;padding:0 14px;border:1px solid #789;border-radius:10px;font:inherit">
    <p style="width:80%;padding:12px 14px;border-radius:16px 16px 16px 4px;color:#fff;background:#1a5fd0">Hello! I only stand in for the support team. This is what I was told:</p>
    <ul style="margin:16px 0 0;padding:0;list-style:none;font:12px/1.7 ui-monospace,monospace;color:#456"></ul>`;
  const question = element.querySelector("input")!;
  const answer = element.querySelector("p")!;
  // Kept because a question overwrites this paragraph, and `forget` has to restore it.
  const greeting = answer.textContent;
  // Fires on Enter or on leaving the field. Clearing the value from code fires no further change.
  question.onchange = () => {
    answer.textContent = `We have your question: ${question.value}`;
    question.value = "";
  };
  const listeners: Record<string, Listener[]> = {};
  const early: Listener[] = [];
  const chat = {
    holder,
    button: element.querySelector("button")!,
    isReady: false,
    isOpen: false,
    note(what: string, value: unknown) {
      // `lastChild` is the list only because the markup ends right at its closing tag; a space
      // after it would be a text node. `textContent` shows what was told as plain text, and an
      // undefined value, for which `JSON.stringify` returns undefined, leaves just the name.
      element.lastChild!.appendChild(document.createElement("li")).textContent =
        `${what}: ${JSON.stringify(value) ?? ""}`;
    },
    /** What was asked, and what it was told before. */
    forget() {
      answer.textContent = greeting;
      element.lastElementChild!.replaceChildren();
    },
    on(event: string, listener: Listener) {
      // Makes a new array, so a listener added during an `emit` isn't called until the next one.
      listeners[event] = [...(listeners[event] ?? []), listener];
    },
    emit(event: string) {
      for (const listener of listeners[event] ?? []) listener();
    },
    // Runs the action at once when ready, otherwise keeps it for the timer below.
    whenReady: (action: Listener) => void (chat.isReady ? action() : early.push(action)),
    show(isOpen: boolean) {
      // Asking for the present state tells nobody, so listeners hear only real changes, and one
      // that calls `show` again with the same value can't cause a loop.
      if (chat.isOpen === isOpen) return;
      chat.isOpen = isOpen;
      element.style.display = isOpen ? "block" : "none";
      chat.emit(isOpen ? "open" : "close");
    },
  };
  chat.button.onclick = () => chat.show(false);
  // The order matters. The flag comes first, so a call made from an early action runs at once and
  // isn't added to a finished queue. "load" comes last, so a listener registered by an early
  // action still hears it.
  setTimeout(() => {
    chat.isReady = true;
    for (const action of early) action();
    chat.emit("load");
  }, 150);
  return chat;
}

/**
 * The functions below get `createChat` as an argument because they are sent to the page as text,
 * where this module's names don't exist.
 */
type Create = typeof createChat;

/**
 * Puts `zE` on the page, which takes either a command with its action or a function to run when
 * ready. Commands wait for the chat, but unknown ones are refused at once.
 */
function zendesk(create: Create, page: any) {
  let isClassic = false;
  const chat = create("Zendesk", { id: "webWidget", className: "zEWidget-webWidget" });
  chat.holder.append(Object.assign(document.createElement("span"), { id: "launcher" }));
  const commands =
    /^(webWidget (clear|logout|prefill|setLocale|show|hide|open|close)|messenger (logoutUser|show|hide|open|close)|messenger:set locale|\w+:on (open|close))$/;
  // Target and action are checked as one text, such as "messenger open". The error is thrown
  // before any waiting, so the caller itself gets it; a function skips the check.
  page.zE = (target: any, action: string, value: any) => {
    if (typeof target === "string" && !commands.test(`${target} ${action}`))
      throw new Error(`Method ${target}.${action} does not exist`);
    // One classic command settles it for good, and this has to happen before `isLate` is worked
    // out.
    isClassic ||= target === "webWidget";
    // The classic one first does all that it was told, and only then says that it is ready.
    const isLate = isClassic && !chat.isReady;
    // Both kinds forget the conversation, but only the classic one closes its window as well.
    const logOut = () => {
      chat.forget();
      if (isClassic) chat.show(false);
    };
    chat.whenReady(() => {
      // A logout is treated like a function given to `zE`, so an early classic one runs from a
      // timer, after the rest of the queue. If "logout" and then "prefill" come early, the prefill
      // is noted first and the logout then wipes it. A call with a function has no action, hence
      // the `?.`.
      const later = action?.startsWith("logout") ? logOut : target;
      if (typeof later === "function") isLate ? setTimeout(later) : later();
      else if (target.endsWith(":on")) chat.on(action, value);
      else if (action === "hide" || action === "show")
        chat.holder.toggleAttribute("hidden", action === "hide");
      else if (action === "open" || action === "close") chat.show(action === "open");
      else chat.note(`${target} ${action}`, value);
    });
  };
}

function freshdesk(create: Create, page: any) {
  const chat = create("Freshdesk", { id: "fc_frame" });
  // Translates the outside names to those that `createChat` emits. A name not listed here is
  // accepted, but its listener is never called.
  const events: any = { "widget:loaded": "load", "widget:opened": "open", "widget:closed": "close" };
  page.fcWidget = {
    init: (settings: object) => chat.note("init", settings),
    on: (event: string, listener: Listener) => chat.on(events[event], listener),
    isLoaded: () => chat.isReady,
    open: () => chat.show(true),
    close: () => chat.show(false),
    user: {
      // Resolves only after the chat has been emptied, 100 ms later. Whatever is noted in between
      // is wiped too, so callers should wait before they set a new user.
      clear: () =>
        new Promise<void>((resolve) => {
          setTimeout(() => {
            chat.forget();
            resolve();
          }, 100);
        }),
      setProperties: (user: object) => chat.note("user", user),
    },
  };
}

function facebook(create: Create, page: any) {
  // This chat lives inside `fb-root` and makes no holder of its own.
  const root = document.body.appendChild(Object.assign(document.createElement("div"), { id: "fb-root" }));
  const chat = create("Facebook", { id: "fb-dialog" }, root);
  const events: any = {
    "iframeplugin:onload": "load",
    "customerchat.dialogShow": "open",
    "customerchat.dialogHide": "close",
  };
  page.FB = {
    // Reads the page's id from the document at the time of the call, so the element must be there
    // by then.
    init: () => chat.note("page", document.querySelector(".fb-customerchat")?.getAttribute("page_id")),
    Event: { subscribe: (event: string, listener: Listener) => chat.on(events[event], listener) },
    CustomerChat: { showDialog: () => chat.show(true), hideDialog: () => chat.show(false) },
  };
}

function livechat(create: Create, page: any) {
  const chat = create("LiveChat", { id: "chat-widget-container" });
  // "ready" is tested first: under "on" it would otherwise be taken for a change of visibility.
  // Any other listener under "on" is told of both opening and closing, whatever its name.
  const handle = (operation: string, [name, value]: any[]) => {
    if (name === "ready") chat.on("load", value);
    else if (operation === "on") {
      chat.on("open", () => value({ visibility: "maximized" }));
      chat.on("close", () => value({ visibility: "hidden" }));
    } else if (name === "maximize" || name === "hide") chat.show(name === "maximize");
    else if (value) chat.note(name, value);
  };
  // Takes over the calls that the page queued before the script came. This runs before "load" is
  // emitted, so a queued "ready" listener is still called.
  chat.whenReady(() => {
    chat.note("licence", page.__lc.license);
    if (!page.LiveChatWidget) return;
    // New calls go straight to `handle` from here on, and the queued ones are then replayed in
    // their order.
    page.LiveChatWidget._h = handle;
    for (const [operation, values] of page.LiveChatWidget._q) handle(operation, values);
  });
}

function livechat168(create: Create, page: any) {
  // When the script runs again, the former chat goes, together with its holder, so that the id
  // stays unique.
  document.getElementById("lifechat-iframe-168chat")?.parentElement?.remove();
  const chat = create("LiveChat 168", { id: "lifechat-iframe-168chat" });
  chat.button.id = "button-168chat";
  page.Live168API = {
    idBtn: chat.button.id,
    // A getter, because the page may keep asking: a plain value would stay at what it was when the
    // script started.
    get isLoading() {
      return !chat.isReady;
    },
    init: (settings: object) => chat.note("init", settings),
    // The event's name is ignored and each listener is tied to "load", so one added after loading
    // isn't called.
    on: (_event: string, listener: Listener) => chat.on("load", listener),
    hideAll: () => chat.show(false),
    showWidget: () => chat.show(true),
    hideWidget: () => chat.show(false),
  };
}

/**
 * Works on the `Tawk_API` object that the page made beforehand: reads the visitor from it, calls
 * its handlers and, on loading, adds the methods to it.
 */
function tawk(create: Create, { Tawk_API: api }: any) {
  const chat = create("Tawk.to", { id: "tawk-chat" });
  let visitor = api.visitor ?? null;
  chat.on("open", () => chat.note("visitor", visitor));
  // The handler is looked up when the chat opens, so the page may set or replace it after this
  // script has run.
  chat.on("open", () => api.onChatMaximized());
  chat.on("close", () => api.onChatMinimized());
  chat.on("load", () => {
    Object.assign(api, {
      maximize: () => chat.show(true),
      minimize: () => chat.show(false),
      endChat: () => chat.forget(),
      setAttributes(attributes: object, callback: Listener) {
        // One refused value refuses the whole set: the callback gets the error, and the visitor
        // stays as it was.
        if (Object.values(attributes).includes("")) return callback("CONTAINS_INVALID_VALUE");
        // Merged, so attributes set earlier remain unless they are given again.
        visitor = { ...visitor, ...attributes };
        chat.note("visitor", visitor);
        callback();
      },
    });
    // Called after the methods have been added, so the page can use them right inside its handler.
    api.onLoad();
  });
}

function usedesk(create: Create, page: any) {
  const chat = create("Usedesk", { id: "usedesk-messenger" });
  const key = "usedesk_messenger_token";
  let token: string;
  // Keeps the token in two places. The cookie lasts 86,400 seconds, a day, while local storage
  // doesn't expire, so the same chat is found again later. On starting, the cookie is tried first,
  // then the storage, and only then is a new token made up.
  const enter = (chatToken: string) => {
    token = chatToken;
    document.cookie = `${key}=${token}; max-age=86400; path=/`;
    localStorage.setItem(key, JSON.stringify({ data: token }));
  };
  // Without a token, whoever is identified goes on with the chat that was kept.
  enter(
    document.cookie.match(`${key}=([^;]+)`)?.[1] ??
      JSON.parse(localStorage.getItem(key) ?? "{}").data ??
      `chat-${Math.random().toString(36).slice(2)}`,
  );
  page.usedeskMessenger = {
    userIdentify(user: { token: string }) {
      chat.note("user", user);
      // A given token switches to that chat and replaces the kept one.
      if (user.token) enter(user.token);
    },
    getChatToken: () => token,
    openChat: () => chat.show(true),
    close: () => chat.show(false),
    setAdditionalFields: (fields: unknown) => chat.note("fields", fields),
    sendMessage({ message }: { message: string }) {
      // Noted whether the chat is open or not; the page's callback is called only while it is
      // closed.
      chat.note("message", message);
      // Support answers at once.
      if (!chat.isOpen) page.__usedeskWidgetMessageInClosedWidgetCallback();
    },
  };
  // Looked up on loading, so the page has until then to define it.
  chat.on("load", () => page.__usedeskWidgetInitedCallback());
}

/**
 * Joins the source text of both functions into one script that calls the first with the second and
 * the window. Neither may use a name from this module, or the script fails in the page.
 */
const chatScript = (start: (create: Create, page: any) => void) => () =>
  new Content("text/javascript; charset=utf-8", `(${start})(${createChat}, window);`);

/** The script comes, and then nothing more: the service doesn't know the operator. */
const silence = () => script(() => Object.assign(window, { zE() {} }));

/**
 * The key "unknown" gets a `zE` that does nothing, so no chat appears and no listener is called.
 * Other keys get the working chat.
 */
export default {
  "GET static.zdassets.com/*": ({ query }) => (query.key === "unknown" ? silence() : chatScript(zendesk)()),
  "GET chat.freshdesk.example/*": chatScript(freshdesk),
  "GET connect.facebook.net/*": chatScript(facebook),
  "GET cdn.livechatinc.com/*": chatScript(livechat),
  "GET app.chat168.example/*": chatScript(livechat168),
  "GET embed.tawk.to/*": chatScript(tawk),
  "GET lib.usedesk.ru/*": chatScript(usedesk),
} satisfies Routes;
