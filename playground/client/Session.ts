import * as WidgetMessageType from "#registry/WidgetMessageType";
import type { PlayerChoice, ServerState } from "../api/control";
import type { Fault } from "../api/faults";
import type { SentCode } from "../api/operator";
import type { LoggedCall, ServerEvent } from "../api/webApi";
import { type Choices, chooseSetUp, readChoices, readLoggedIn, writeChoices } from "./choices";
import type { Buttons, Client, SetUp } from "./demo";
import { disguise } from "./devices";
import { type Command, NativeHost, type SelectedFile } from "./host";
import type { MessageContext } from "./messages";
import {
  answerWidget,
  askOperator,
  fillAddresses,
  hostConfig,
  pageAddress,
  type Start,
  themeKey,
} from "./start";
import { findSetUp, widgets } from "./widgets";

type Logged =
  | { kind: "opening"; widget: string }
  | { kind: "command"; command: Command }
  | { kind: "message"; type: string; data: unknown }
  | { kind: "call"; call: LoggedCall };

export type LogEntry = Logged & { id: number };

/** A question of the widgets that the player answers in the native client's own window. */
export interface Question {
  type: "confirm" | "file";
  request: Record<string, string>;
  answer(value: unknown): void;
}

/** The address may have a query of its own. Only those of this machine are followed: there is no internet here. */
function openLink(command: string) {
  const url = URL.parse(/[?&]url=(.*?)(?:&target=[^&]*)?$/s.exec(command)?.[1] ?? "");
  if (url?.protocol === "http:" && url.port === location.port) window.open(url, "_blank", "noopener");
}

/** Everything the client shows and does; the views draw it anew after each change. */
export class Session {
  choices = readChoices();
  players: PlayerChoice[] = [];
  codes: SentCode[] = [];
  /** Those that no call has met yet. */
  faults: Fault[] = [];
  log: LogEntry[] = [];
  question: Question | null = null;
  alert: Command | null = null;
  isClosed = false;
  /** What the client offers for the open widget. */
  buttons: Buttons = {};
  /** Who has logged in, and so goes along from widget to widget. */
  private loggedIn = readLoggedIn();
  /** What the widget that led to this one has added to the set-up. */
  private changes: SetUp = {};
  /** Rises with each opening, so that the frame is made anew. */
  opening = 0;
  pageAddress = "";
  private lastEntryId = 0;
  private frameWindow: Window | null = null;

  constructor(private readonly onChange: () => void) {}

  /** Follows the server, whose first event brings the players, without whom no page can open; and the browser's Back. */
  connect() {
    new EventSource("/__playground/events").onmessage = ({ data }) => {
      this.onServerEvent(JSON.parse(data));
      this.onChange();
    };
    addEventListener("popstate", () => {
      const { widget, setUp } = readChoices();
      this.show(widget, setUp);
    });
  }

  /** What a page in the frame finds as its native client. */
  hostOf(frameWindow: Window) {
    this.frameWindow = frameWindow;
    frameWindow.playgroundSetUp = this.start.setUp;
    frameWindow.addEventListener("pointerdown", () => this.alert && this.closeAlert(), true);
    disguise(frameWindow, this.choices.frame);
    const host = new NativeHost(
      (type, data) => this.send(type, data),
      {
        confirm: (request) => this.ask("confirm", request) as Promise<boolean>,
        selectFile: (request) => this.ask("file", request) as Promise<SelectedFile | null>,
      },
      (command) => this.onCommand(command),
    );
    return {
      sendPokerCommand: (url: string) => void host.receive(url),
      getConfig: () => JSON.stringify(hostConfig(this.start, location.origin)),
    };
  }

  get player() {
    return this.players.find(({ nick }) => nick === this.choices.player);
  }

  get client(): Client {
    return {
      widgetType: this.choices.widget,
      send: (type, data) => this.send(type, data),
      get: (path) => askOperator(location.origin, path, this.player?.token).catch(() => null),
      logIn: (nick) => {
        this.loggedIn = nick;
      },
      open: (widget, changes) =>
        this.show(widget, "", { player: this.loggedIn ?? this.player?.nick ?? null, ...changes }),
      offer: (buttons) => {
        Object.assign(this.buttons, buttons);
        this.onChange();
      },
    };
  }

  get messageContext(): MessageContext {
    const { widget, locale, theme, frame } = this.choices;
    return {
      locale,
      widgetType: widget,
      themeKey: themeKey(theme, frame),
      playerId: this.player?.id ?? 0,
      token: this.player?.token ?? "",
      webApiUrl: `${location.origin}/api`,
    };
  }

  /** Player, language and theme change while the widget is open, as in the native client. */
  choose(change: Partial<Choices>) {
    this.choices = { ...this.choices, ...change };
    writeChoices(this.choices);
    const { locale, themeKey, playerId, token } = this.messageContext;
    if ("locale" in change) this.send(WidgetMessageType.CHANGE_LOCALE, { locale });
    if ("theme" in change) this.send(WidgetMessageType.CHANGE_THEME, { data: { themeKey } });
    if ("player" in change) {
      this.loggedIn = this.player?.nick;
      this.send(WidgetMessageType.CHANGE_AUTH, { auth: token });
      this.send(WidgetMessageType.CHANGE_PLAYER_ID, { playerId });
      void widgets[this.choices.widget]?.onPlayerChange?.(this.client);
    }
    if ("frame" in change) void this.open();
    this.onChange();
  }

  show(widget: string, setUp?: string, changes: SetUp = {}) {
    this.changes = changes;
    this.choices = { ...this.choices, ...chooseSetUp(widget, setUp, changes, this.loggedIn) };
    writeChoices(this.choices);
    void this.open();
  }

  async open() {
    await this.control("choices", this.start.setUp.operator);
    this.opening++;
    this.pageAddress = pageAddress(this.start);
    this.buttons = { ...widgets[this.choices.widget]?.buttons };
    this.isClosed = false;
    this.question = null;
    this.alert = null;
    this.frameWindow = null;
    this.note({ kind: "opening", widget: this.choices.widget });
  }

  /** The data becomes an object of the frame's own window, as if a native client had put it there. */
  send(type: string, data: unknown = null) {
    const frame = this.frameWindow as (Window & typeof globalThis) | null;
    frame?.pokerWidgets?.send(type, frame.JSON.parse(JSON.stringify(data)));
    this.note({ kind: "message", type, data });
  }

  clearLog() {
    this.log = [];
    this.onChange();
  }

  closeAlert() {
    this.alert = null;
    this.onChange();
  }

  async verifyPlayer() {
    await this.control("verify", { player: this.choices.player });
    this.send(WidgetMessageType.UPDATE_USER_DETAILS, {});
  }

  /** Whoever has registered is gone then, so nobody stays logged in. */
  async reset() {
    await this.control("reset");
    this.loggedIn = undefined;
    this.show(this.choices.widget, this.choices.setUp);
  }

  async control(action: string, fields: object = {}) {
    const headers = { "Content-Type": "application/json" };
    await fetch(`/__playground/${action}`, { method: "POST", headers, body: JSON.stringify(fields) });
  }

  private get start(): Start {
    const { widget, setUp: name, locale, frame, theme } = this.choices;
    const setUp = fillAddresses(findSetUp(widget, name || undefined, this.changes), location.origin);
    return {
      widgetType: widget,
      setUp,
      player: this.player,
      locale,
      frame,
      theme: theme === "black" ? undefined : theme,
    };
  }

  private ask(type: Question["type"], request: Record<string, string>) {
    return new Promise((resolve) => {
      const answer = (value: unknown) => {
        this.question = null;
        this.onChange();
        resolve(value);
      };
      this.question = { type, request, answer };
      this.onChange();
    });
  }

  private onCommand(command: Command) {
    this.note({ kind: "command", command });
    if (command.type === "alert") this.alert = command;
    if (command.type === WidgetMessageType.ON_CLOSE) this.isClosed = true;
    if (command.type === WidgetMessageType.ON_OPEN) this.isClosed = false;
    if (command.type === WidgetMessageType.OPEN_LINK) openLink(command.url);
    void answerWidget(this.client, this.start, command);
    this.onChange();
  }

  private onServerEvent(event: ServerState | ServerEvent) {
    if (event.type === "state") {
      const isFirst = !this.players.length;
      this.players = event.players;
      this.codes = event.codes;
      this.faults = event.faults;
      if (isFirst) void this.open();
    }
    if (event.type === "code") this.codes = [...this.codes, event.code];
    if (event.type === "call") this.noteCall(event.call);
  }

  private noteCall(call: LoggedCall) {
    const known = this.log.find((entry) => entry.kind === "call" && entry.call.id === call.id);
    if (known?.kind === "call") known.call = call;
    else this.note({ kind: "call", call });
  }

  private note(entry: Logged) {
    this.log = [{ ...entry, id: ++this.lastEntryId }, ...this.log].slice(0, 300);
    this.onChange();
  }
}
