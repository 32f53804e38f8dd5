import type { AddressInfo } from "node:net";
import { type Browser, chromium, type Page } from "playwright";
import { preview } from "vite";
import { afterAll, afterEach, beforeAll, expect, vi } from "vitest";
import { WebApi } from "../../../playground/api/webApi";
import { type Command, type HostAnswers, NativeHost } from "../../../playground/client/host";
import { hostConfig, pageAddress, type Start } from "../../../playground/client/start";
import { playground } from "../../../playground/plugin";
import { findChromium } from "../../../scripts/chromium.js";

const PATIENCE = 10_000;

interface Opening extends Omit<Start, "player"> {
  /** A player's nick; "river_mira" when left out, null for a guest. */
  player?: string | null;
  /** False for an ordinary page, which has no native client around it and sets the configuration itself. */
  hasClient?: boolean;
}

const screenSizes = {
  phone: { width: 390, height: 780 },
  tablet: { width: 834, height: 1112 },
  desktop: { width: 1180, height: 760 },
};

/** The built page in a real browser, with a native client around it and the operator's web API behind it. */
export class Journey {
  /** The operator: its players, the calls so far, the codes it sent, and faults for the next calls. */
  readonly api = new WebApi();
  /** How the player answers the native client's questions. */
  answers: HostAnswers = { confirm: () => true, selectFile: () => null };
  /** What went wrong in the page without being caught; a test that provokes it empties the list. */
  pageErrors: string[] = [];
  page!: Page;
  /** What the page is to be configured with. */
  config!: object;
  /** Runs for each new page before it opens. */
  preparePage?: (page: Page) => Promise<unknown>;
  private host!: NativeHost;
  private browser!: Browser;
  private server!: Awaited<ReturnType<typeof preview>>;

  constructor(private readonly build: string) {}

  async start() {
    this.server = await preview({
      configFile: false,
      logLevel: "warn",
      build: { outDir: this.build },
      preview: { port: 0, host: "127.0.0.1" },
      plugins: [playground(this.api)],
    });
    this.browser = await chromium.launch({ executablePath: findChromium() });
  }

  async stop() {
    await this.browser?.close();
    await this.server?.close();
  }

  /** Opens the page as the native client does; what came before is forgotten, except at the operator. */
  async openWidget({ player = "river_mira", hasClient = true, ...opening }: Opening) {
    await this.closePage();
    const start: Start = { ...opening, player: player ? this.api.operator.findPlayer(player) : undefined };
    this.page = await this.browser.newPage({ viewport: screenSizes[start.frame ?? "desktop"] });
    this.page.setDefaultTimeout(PATIENCE);
    this.page.on("pageerror", ({ message }) => this.pageErrors.push(message));

    this.config = hostConfig(start, this.origin);
    await this.preparePage?.(this.page);

    this.host = new NativeHost((type, data) => void this.send(type, data), {
      confirm: (request) => this.answers.confirm(request),
      selectFile: (request) => this.answers.selectFile(request),
    });
    if (hasClient) await this.addClient();
    await this.page.goto(this.origin + pageAddress(start));
  }

  private async addClient() {
    await this.page.exposeFunction("receiveCommand", (url: string) => this.host.receive(url));
    await this.page.addInitScript((config) => {
      const { receiveCommand } = window as unknown as { receiveCommand(url: string): void };
      if (self === top)
        Object.assign(window, {
          PokerInterface: { sendPokerCommand: receiveCommand, getConfig: () => config },
        });
    }, this.config);
  }

  async closePage() {
    await this.page?.close();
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
    return vi.waitFor(find, { timeout: PATIENCE });
  }

  /** A message of the native client. */
  async send(type: string, data?: unknown) {
    await this.page.evaluate(
      ([type, data]) => {
        const { pokerWidgets } = window as unknown as {
          pokerWidgets: { send(type: unknown, data: unknown): void };
        };
        pokerWidgets.send(type, data);
      },
      [type, data],
    );
  }

  /** The newest code that the operator sent to an address. */
  sentCode(to: string): string {
    const sent = this.api.operator.sentCodes.filter((code) => code.to === to).at(-1);
    if (!sent) throw new Error(`No code was sent to ${to}`);
    return sent.code;
  }

  private get origin() {
    const { port } = this.server.httpServer.address() as AddressInfo;
    return `http://127.0.0.1:${port}`;
  }
}

/** One browser and one server for a test file; every test starts with the operator's first day. */
export function useJourney(build = "dist"): Journey {
  const journey = new Journey(build);
  beforeAll(() => journey.start());
  afterAll(() => journey.stop());
  afterEach(async () => {
    await journey.closePage();
    const errors = journey.pageErrors;
    journey.pageErrors = [];
    journey.preparePage = undefined;
    journey.answers = { confirm: () => true, selectFile: () => null };
    journey.api.reset();
    expect(errors).toEqual([]);
  });
  return journey;
}
