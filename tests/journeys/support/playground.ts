import { cp, mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import type { Browser, Page } from "playwright";
import { build, type PreviewServer, preview } from "vite";
import { afterAll, afterEach, beforeAll, expect, inject } from "vitest";
import { WebApi } from "../../../playground/api/webApi";
import { CLIENT_PATH, hostScript, playground } from "../../../playground/plugin";
import pageConfig from "../../../vite.config";
import { PATIENCE } from "../../patience";
import { launchBrowser, typeInto } from "./journey";

const FRAME = "iframe[title='Widget page']";

/** The playground as people use it: the stand-in client with its sidebar, and the built page in its frame. */
class Playground {
  readonly api = new WebApi();
  readonly pageErrors: string[] = [];
  page!: Page;
  private folder!: string;
  private server!: PreviewServer;
  private browser!: Browser;

  async start() {
    this.folder = await mkdtemp(join(tmpdir(), "widgets-playground-"));
    await cp(inject("pages").qt, this.folder, { recursive: true });
    const config = { configFile: false, logLevel: "error" } as const;
    const outDir = this.folder;
    const rolldownOptions = { input: `.${CLIENT_PATH}index.html` };
    await build({ ...config, oxc: pageConfig.oxc, build: { outDir, emptyOutDir: false, rolldownOptions } });
    this.server = await preview({
      ...config,
      build: { outDir },
      preview: { port: 0, host: "127.0.0.1" },
      plugins: [playground(this.api)],
    });

    this.browser = await launchBrowser();
    const context = await this.browser.newContext({ viewport: { width: 1280, height: 860 } });
    context.setDefaultTimeout(PATIENCE);
    context.on("weberror", (thrown) => this.pageErrors.push(thrown.error().message));
    await context.addInitScript(`if (location.pathname === "/index.html") ${hostScript}`);
    this.page = await context.newPage();
    await this.page.goto(new URL(CLIENT_PATH, this.server.resolvedUrls!.local[0]).href);
  }

  async stop() {
    await this.browser?.close();
    await this.server?.close();
    await rm(this.folder, { recursive: true });
  }

  /** What the device shows. */
  get widget() {
    return this.page.frameLocator(FRAME);
  }

  /** By the sidebar; the widget before it is gone afterwards. */
  async open(title: string) {
    const former = await this.page.locator(FRAME).elementHandle();
    await this.page.locator(".widgets section > button").getByText(title, { exact: true }).click();
    await former!.waitForElementState("hidden");
  }

  async tap(name: string | RegExp) {
    await this.widget.getByRole("button", { name, exact: true, disabled: false }).first().click();
  }

  async fill(label: string | RegExp, text: string) {
    await typeInto(this.widget.getByLabel(label).and(this.widget.locator("input")), text);
  }

  async shows(text: string | RegExp) {
    await this.widget.getByText(text).filter({ visible: true }).first().waitFor();
  }

  /** Until the client shows an alert of the widgets. */
  async alerts(text: string | RegExp) {
    await this.page.getByRole("alert").getByText(text).waitFor();
  }

  /** Taps the button, and reads the code that this has sent to the address off the client's panel. */
  async askForCode(button: string, address: string): Promise<string> {
    const { sentCodes } = this.api.operator;
    const next = sentCodes.length;
    await this.tap(button);
    await expect.poll(() => sentCodes[next]?.to).toBe(address);
    const { code } = sentCodes[next]!;
    await this.page.locator(".panel").getByText(code, { exact: true }).waitFor();
    return code;
  }

  /** Writes `.cache/screenshots/<name>.png`, and gives its path. */
  async screenshot(name: string): Promise<string> {
    const path = resolve(".cache/screenshots", `${name}.png`);
    await this.page.screenshot({ path });
    return path;
  }
}

/** One playground for a test file; an uncaught error of any page fails the test. */
export function usePlayground(): Playground {
  const playground = new Playground();
  beforeAll(() => playground.start());
  afterAll(() => playground.stop());
  afterEach(async ({ task }) => {
    if (task.result?.state === "fail") console.log(await playground.screenshot("failed-in-playground"));
    expect(playground.pageErrors).toEqual([]);
  });
  return playground;
}
