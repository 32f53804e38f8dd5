import { fail } from "node:assert";
import type { AddressInfo } from "node:net";
import { resolve } from "node:path";
import { setTimeout as pause } from "node:timers/promises";
import { type Browser, chromium, type Locator, type Page, type Request } from "playwright";
import { preview } from "vite";
import { afterAll, afterEach, beforeAll, expect, inject } from "vitest";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { WebApi } from "../../../playground/api/webApi";
import type { Buttons, Client, SetUp } from "../../../playground/client/demo";
import { devices, screenSize } from "../../../playground/client/devices";
import { type Command, type HostAnswers, NativeHost } from "../../../playground/client/host";
import {
  answerWidget,
  askOperator,
  fillAddresses,
  hostConfig,
  pageAddress,
  type Start,
  themeKey,
  USUAL_PLAYER,
} from "../../../playground/client/start";
import { findSetUp, widgets } from "../../../playground/client/widgets";
import { playground } from "../../../playground/plugin";
import { launchOptions } from "../../../scripts/chromium.js";
import { PATIENCE } from "../../patience";
import type { Platform } from "./buildPages";
import { findRawTexts } from "./looks";
import type { Website } from "./website";
import { configure } from "./website";

/** What it has of a set-up is laid over the named one. */
export interface Opening extends SetUp, Omit<Start, "player" | "setUp"> {
  /** The widget's first when left out. */
  setUp?: string;
  landscape?: boolean;
  /** False for an ordinary page, which has no native client around it and sets the configuration itself. */
  hasClient?: boolean;
}

/** For an opening's `operator`: no banner turns by itself while a test lasts, though its timer runs. */
export const stillBanners = { bannerPlace: { rotatePeriod: 3600 } };

/** Key by key, as soon as the field takes them. */
export async function typeInto(field: Locator, text: string) {
  await field.fill("");
  await field.pressSequentially(text);
}

export const launchBrowser = () => chromium.launch(launchOptions());

/** The built page in a real browser, with a native client around it and the operator's web API behind it. */
export class Journey {
  /** The operator: its players, the calls so far, the codes it sent, and faults for the next calls. */
  readonly api = new WebApi();
  /** How the player answers the native client's questions. */
  answers: HostAnswers = { confirm: () => true, selectFile: () => null };
  /** What went wrong in the page without being caught; a test that provokes it empties the list. */
  pageErrors: string[] = [];
  /** The widgets that the client would have gone on to; the page stays, so that the test can look at it. */
  nextWidgets: { widgetType: string; setUp?: SetUp }[] = [];
  page!: Page;
  /** What the page is to be configured with. */
  config!: object;
  /** Runs for each new page before it opens. */
  preparePage?: (page: Page) => Promise<unknown>;
  private opened!: Start;
  private buttons: Buttons = {};
  private requests = new Set<Request>();
  private host!: NativeHost;
  private browser!: Browser;
  private server!: Awaited<ReturnType<typeof preview>>;

  constructor(
    private readonly folder: string,
    private readonly sharedBrowser?: Browser,
  ) {}

  async start() {
    this.server = await preview({
      configFile: false,
      logLevel: "warn",
      build: { outDir: this.folder },
      preview: { port: 0, host: "127.0.0.1" },
      plugins: [playground(this.api)],
    });
    this.browser = this.sharedBrowser ?? (await launchBrowser());
  }

  async stop() {
    await (this.sharedBrowser ? this.closePage() : this.browser?.close());
    await this.server?.close();
  }

  get origin() {
    const { port } = this.server.httpServer.address() as AddressInfo;
    return `http://127.0.0.1:${port}`;
  }

  // The page

  /** Opens the page as the native client does; what came before is forgotten, except at the operator. */
  async openWidget(opening: Opening) {
    const { widgetType, frame = "desktop", locale, theme, landscape, hasClient = true, ...rest } = opening;
    const { setUp: name, ...changes } = rest;
    const setUp = fillAddresses(findSetUp(widgetType, name, changes), this.origin);
    await this.closePage();
    this.opened = { widgetType, frame, locale, theme, setUp, player: this.findPlayer(setUp.player) };
    this.config = hostConfig(this.opened, this.origin);
    this.api.operator.choices = setUp.operator ?? {};
    this.buttons = { ...widgets[widgetType]?.buttons };
    this.nextWidgets = [];

    const { userAgent } = devices[frame];
    const viewport = screenSize(frame, landscape);
    this.page = await this.browser.newPage({ viewport, userAgent, hasTouch: Boolean(userAgent) });
    this.watchPage();
    await this.page.addInitScript((playgroundSetUp) => Object.assign(window, { playgroundSetUp }), setUp);
    await this.preparePage?.(this.page);
    this.host = this.createHost();
    if (hasClient) await this.addClient();
    await this.page.goto(this.origin + pageAddress(this.opened));
  }

  /** Opens the page, and waits until the widget can be used. */
  async open(opening: Opening) {
    await this.openWidget(opening);
    await this.waitUntilUsable();
  }

  /** The same on an ordinary page, in the build for websites. */
  async openOnWebsite(opening: Opening) {
    await this.openWidget({ ...opening, hasClient: false });
    await this.page.evaluate(configure, this.config);
    await this.introduce();
    await this.waitUntilUsable();
  }

  /** On a website: gives a way to read the bodies of these messages so far, as JSON texts. */
  async listen(...types: string[]): Promise<() => Promise<string[]>> {
    const heard = await this.page.evaluateHandle((types) => {
      const bodies: string[] = [];
      for (const type of types)
        (window as unknown as Website).pokerWidgets.on(type, (body) => bodies.push(JSON.stringify(body)));
      return bodies;
    }, types);
    return () => heard.jsonValue();
  }

  private watchPage() {
    const requests = new Set<Request>();
    this.requests = requests;
    this.page.setDefaultTimeout(PATIENCE);
    this.page.on("pageerror", ({ message }) => this.pageErrors.push(message));
    this.page.on("request", (request) => request.resourceType() !== "media" && requests.add(request));
    this.page.on("requestfinished", (request) => requests.delete(request));
    this.page.on("requestfailed", (request) => requests.delete(request));
  }

  async closePage() {
    await this.page?.close();
  }

  async waitUntilUsable(selector = widgets[this.opened.widgetType]!.usable) {
    await this.page.locator(selector).first().waitFor({ state: "attached" });
  }

  /** Until nothing is being fetched and all movements that have an end are over. */
  async settle() {
    await retry(async () => {
      await this.page.evaluate(finishDrawing);
      const [request] = this.requests;
      if (request) throw new Error(`Still waiting for ${request.url()}`);
    });
  }

  /** Until nothing is being sent or awaited: a tap that follows the last one too soon counts as its second. */
  async rest() {
    const isBusy = "[aria-busy=true], .form-busy, .button-working";
    await expect.poll(() => this.page.locator(isBusy).count()).toBe(0);
  }

  /** Writes `.cache/screenshots/<name>.png`, and gives its path. */
  async screenshot(name: string): Promise<string> {
    const path = resolve(".cache/screenshots", `${name}.png`);
    await this.page.screenshot({ path, animations: "disabled" });
    return path;
  }

  // The player

  /** Waits until the button of this name is there and enabled. */
  async tap(name: string | RegExp) {
    await this.page.getByRole("button", { name, exact: true, disabled: false }).first().click();
  }

  /** Each counts as a first one, as every tap on an iPhone does. */
  async clickTwice(button: Locator) {
    await button.click();
    await this.page.mouse.down();
    await this.page.mouse.up();
  }

  async fill(label: string | RegExp, text: string) {
    await typeInto(this.page.getByLabel(label).and(this.page.locator("input")), text);
  }

  async shows(text: string | RegExp) {
    await this.page.getByText(text).filter({ visible: true }).first().waitFor();
  }

  // The native client

  /** The second "ok" comes while the call of the first is under way. */
  async sendOkTwice(call: string) {
    await this.rest();
    const { widgetType } = this.opened;
    const held = this.api.faults.hold({ call });
    await Promise.all([this.send("ok", { widgetType }), this.send("ok", { widgetType })]);
    held.release();
  }

  private createHost() {
    const { page, opened, client } = this;
    // An answer may come when the test is over and its page closed.
    const report = (error: Error) =>
      page.isClosed() || /closed/.test(error.message) || this.pageErrors.push(error.message);
    return new NativeHost(
      (type, data) => void this.send(type, data).catch(report),
      {
        confirm: (request) => this.answers.confirm(request),
        selectFile: (request) => this.answers.selectFile(request),
      },
      (command) => void answerWidget(client, opened, command).catch(report),
    );
  }

  private get client(): Client {
    const { page } = this;
    return {
      widgetType: this.opened.widgetType,
      send: (type, data) => sendTo(page, type, data),
      // The client's own calls meet the faults, too; it then has nothing to tell.
      get: (path) => askOperator(this.origin, path, this.opened.player?.token).catch(() => null),
      logIn: () => {},
      open: (widgetType, setUp) => void this.nextWidgets.push({ widgetType, setUp }),
      offer: (buttons) => void Object.assign(this.buttons, buttons),
    };
  }

  private async addClient() {
    await this.page.exposeFunction("receiveCommand", (url: string) => this.host.receive(url));
    await this.page.addInitScript(installClient, { config: this.config, widgetsOrigin: this.origin });
  }

  /** Tells a widget on an ordinary page what the native client tells it after "on-ready". */
  introduce() {
    return answerWidget(this.client, this.opened, { type: WidgetMessageType.ON_READY, data: {} });
  }

  /** The command URLs of the widgets so far. */
  commands(): string[] {
    return this.host.commands.map(({ url }) => url);
  }

  /** The first command that matches, whether it came already or is still to come. */
  async waitForCommand(pattern: RegExp): Promise<Command> {
    const find = () => {
      const command = this.host.commands.find(({ url }) => pattern.test(url));
      if (!command)
        throw new Error(`No command matches ${pattern}; so far: ${this.commands().join(", ") || "none"}`);
      return command;
    };
    return retry(find);
  }

  /** A message of the native client. */
  send(type: string, data?: unknown) {
    return sendTo(this.page, type, data);
  }

  /** Presses one of the buttons that the client has for this widget, as soon as it is there. */
  async press(label: string) {
    const find = () => this.buttons[label] ?? fail(`The client has no button "${label}"`);
    await (await retry(find))(this.client);
  }

  async changeLocale(locale: string) {
    await this.send(WidgetMessageType.CHANGE_LOCALE, { locale });
    await this.waitUntilUsable(`.poker-widget[lang="${locale}"]`);
  }

  async changeTheme(theme: string) {
    await this.send(WidgetMessageType.CHANGE_THEME, {
      data: { themeKey: themeKey(theme, this.opened.frame) },
    });
    await this.waitUntilUsable(`.PokerWidgets_old_widgets_c_${theme}`);
  }

  /** Null for a guest. */
  async changePlayer(nick: string | null) {
    const player = this.findPlayer(nick);
    this.opened.player = player;
    await this.send(WidgetMessageType.CHANGE_AUTH, { auth: player?.token ?? "" });
    await this.send(WidgetMessageType.CHANGE_PLAYER_ID, { playerId: player?.id ?? 0 });
    await widgets[this.opened.widgetType]?.onPlayerChange?.(this.client);
  }

  // The operator

  private findPlayer(nick: string | null = USUAL_PLAYER) {
    if (nick === null) return undefined;
    const player = this.api.operator.findPlayer(nick);
    if (!player) throw new Error(`The operator has no player "${nick}"`);
    return player;
  }

  /** The next call that is no GET never arrives. */
  async loseNextChange() {
    let isLost = false;
    await this.page.route("**/api/**", (route) => {
      if (isLost || route.request().method() === "GET") return route.fallback();
      isLost = true;
      return route.abort();
    });
  }

  /** The newest code that the operator sent to an address. */
  sentCode(to: string): string {
    const sent = this.api.operator.sentCodes.filter((code) => code.to === to).at(-1);
    if (!sent) throw new Error(`No code was sent to ${to}`);
    return sent.code;
  }
}

/** The runner's own waiting works only inside a test, and screenshots are taken without one. */
async function retry<Result>(attempt: () => Result): Promise<Awaited<Result>> {
  const end = performance.now() + PATIENCE;
  while (true) {
    try {
      return await attempt();
    } catch (error) {
      if (performance.now() > end) throw error;
      await pause(25);
    }
  }
}

/** The half of the native client that runs in the page: a frame or a foreign page would get the player's token. */
function installClient({ config, widgetsOrigin }: { config: object; widgetsOrigin: string }) {
  if (self !== top || origin !== widgetsOrigin) return;
  const { receiveCommand } = window as unknown as { receiveCommand(url: string): void };
  // The page waits one second for a stored text, and on a busy machine the way through the test takes longer. So a
  // copy is kept in the window's name, which outlasts a reload.
  const stored: Record<string, string> = JSON.parse(window.name || "{}");
  function sendPokerCommand(url: string) {
    receiveCommand(url);
    const [, key, value] =
      /^poker:\/\/storage-[gs]et\/\?key=(.*?)(?:&value=(.*)&protect=\w+)?$/s.exec(url) ?? [];
    if (key === undefined) return;
    if (value !== undefined) window.name = JSON.stringify(Object.assign(stored, { [key]: value }));
    else if (key in stored)
      setTimeout(() => window.pokerWidgets!.send("storage-item", { key, value: stored[key] }));
  }
  Object.assign(window, { PokerInterface: { sendPokerCommand, getConfig: () => config } });
}

async function sendTo(page: Page, type: string, data: unknown) {
  await page.evaluate(({ type, data }) => window.pokerWidgets!.send(type, data), { type, data });
}

async function finishDrawing() {
  // Models tell their changes up to 50 ms late.
  await new Promise((resolve) => setTimeout(resolve, 60));
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  for (const animation of document.getAnimations()) {
    const duration = Number(animation.effect?.getComputedTiming().endTime);
    if (animation.playState === "running" && duration <= 1000) animation.finish();
  }
}

/** One browser and one server for a test file; every test starts with the operator's first day. */
export function useJourney(platform: Platform = "qt"): Journey {
  const journey = new Journey(inject("pages")[platform]);
  beforeAll(() => journey.start());
  afterAll(() => journey.stop());
  afterEach(async ({ task }) => {
    if (task.result?.state === "fail" && journey.page?.isClosed() === false) {
      const picture = await journey.screenshot(`failed-${task.name.slice(0, 30).replace(/\W+/g, "-")}`);
      console.log(
        picture,
        journey
          .commands()
          .filter((url) => !url.includes("analytics"))
          .slice(-6),
      );
    }
    // A wrong key of a text compiles.
    const rawTexts = journey.page?.isClosed() === false ? await findRawTexts(journey.page) : [];
    await journey.closePage();
    const errors = journey.pageErrors;
    journey.pageErrors = [];
    journey.preparePage = undefined;
    journey.answers = { confirm: () => true, selectFile: () => null };
    journey.api.reset();
    expect(errors).toEqual([]);
    expect(rawTexts).toEqual([]);
  });
  return journey;
}
