import { withFacade } from "#framework/FacadeAccess";
import { withScope } from "#framework/ScopeAccess";
import { deepEqual } from "#framework/utils";
import * as CasinoGameEventType from "#registry/codes/CasinoGameEventType";
import * as CasinoLaunchStrategy from "#registry/codes/CasinoLaunchStrategy";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { isWebAddress } from "#services/page/addressChecks";
import { openFromTimer } from "#shell/host/Questions";
import { permitPlaying } from "./gameFrame";
import { type LaunchOptions, type LaunchParams, usesRenderer } from "./launchOptions";
import { loadGameScript, type Renderer, type RendererOffsets } from "./outsideScripts";

const RENDERER_CLASS = "with_betBy";

interface Sportsbook {
  /** A refreshed session adds one to those that run; the last is the one in use. */
  renderers: Renderer[];
  /** As they were last given to it. */
  offsets?: RendererOffsets;
}

const getPageRoot = () => document.querySelector(".poker-root");

function checkAddress(address: string | undefined): string {
  if (!isWebAddress(address)) throw new Error("The session names no web address for its game");
  return address;
}

/** Puts games on the page, or sends the player to them. One serves all open games. */
export class CasinoLauncher extends withScope(withFacade(Object)) {
  /** By the ids of their host elements. */
  private readonly sportsbooks = new Map<string, Sportsbook>();

  /** Tells whether the game has left the widget. One that the aggregator has launched counts as such. */
  async startGame({ target_element: id, launch_options: options }: LaunchParams): Promise<boolean> {
    const element = document.getElementById(id);
    if (!element) throw new Error(`No element with id '${id}' found`);
    const { strategy, game_url: address, allow } = options;
    switch (strategy) {
      case CasinoLaunchStrategy.IFRAME:
        return this.createIframe(element, address, allow);
      case CasinoLaunchStrategy.REDIRECT:
        return this.canOpenWindows() ? this.open(address) : this.createIframe(element, address);
      case CasinoLaunchStrategy.DETECT:
      case CasinoLaunchStrategy.DETECT_DEVICE:
        return this.canOpenWindows()
          ? this.detectLaunch(element, options)
          : this.createIframe(element, address);
      case CasinoLaunchStrategy.BETBY:
        await this.openBetBy(element, options);
        return false;
      default:
        return true;
    }
  }

  /** Whatever runs in the element ends at once, and a renderer that is still on its way never starts. */
  stopGame({ target_element: id }: LaunchParams): void {
    this.stopBetBy(id);
    document.getElementById(id)?.replaceChildren();
  }

  resize({ target_element: id, launch_options: options }: LaunchParams): void {
    if (usesRenderer(options)) this.resizeBetBy(id);
  }

  // Frames and windows

  /** The host's settings are those of the widgets' scope; a page that embeds the widgets has its own. */
  private canOpenWindows(): boolean {
    const isInMessenger = this.getWidgetsScopeParam(ParamType.telegram) ?? this.getParam(ParamType.telegram);
    return !(isInMessenger && this.getParam(ParamType.isIOS));
  }

  /** Ends once the host has heard of it, as that may take the widget away when it hears of the closing. */
  open(address: string | undefined, extra: { target?: string; features?: string } = {}): Promise<true> {
    const link = { url: checkAddress(address), target: "_blank", ...extra };
    return new Promise((resolve) =>
      openFromTimer(this, () => {
        this.sendWidgetsScopeNotification(NotificationType.OPEN_LINK, link);
        resolve(true);
      }),
    );
  }

  createIframe(element: HTMLElement, address: string | undefined, allow?: string): false {
    const frame = document.createElement("iframe");
    frame.src = checkAddress(address);
    frame.setAttribute("allowfullscreen", "true");
    frame.allow = allow ?? "";
    permitPlaying(frame);
    element.replaceChildren(frame);
    return false;
  }

  detectLaunch(element: HTMLElement, options: LaunchOptions): Promise<true> | false {
    const { game_url: address, allow, name, features } = options;
    if (this.getParam(ParamType.mobileDetect).isMobileOrTablet())
      return this.open(address, { target: name, features });
    return this.createIframe(element, address, allow);
  }

  // The sportsbook's renderer

  async openBetBy(element: HTMLElement, options: LaunchOptions): Promise<void> {
    const sportsbook = this.sportsbooks.get(element.id) ?? { renderers: [] };
    this.sportsbooks.set(element.id, sportsbook);
    await loadGameScript(options["js-url"]);
    if (this.sportsbooks.get(element.id) !== sportsbook) return;

    sportsbook.offsets = this.getBetBySize(element);
    const callbacks = Object.values(CasinoGameEventType).map((event) => [
      event,
      () => options.onGameCallback?.(event),
    ]);
    const renderer = new BTRenderer().initialize({
      brand_id: options["brand-id"] ?? "",
      token: options["jwt-token"] ?? "",
      themeName: options.theme ?? "",
      lang: options.lang ?? "",
      target: element,
      cssUrls: [],
      fontFamilies: ["Roboto, sans-serif"],
      ...Object.fromEntries(callbacks),
      ...sportsbook.offsets,
    });
    sportsbook.renderers.push(renderer);
    getPageRoot()?.classList.add(RENDERER_CLASS);
  }

  stopBetBy(id: string): void {
    const renderers = this.sportsbooks.get(id)?.renderers ?? [];
    this.sportsbooks.delete(id);
    if (renderers.length) getPageRoot()?.classList.remove(RENDERER_CLASS);
    for (const renderer of renderers) renderer.kill();
  }

  resizeBetBy(id: string): void {
    const sportsbook = this.sportsbooks.get(id);
    const element = document.getElementById(id);
    if (!sportsbook || !element) return;
    const offsets = this.getBetBySize(element);
    if (deepEqual(offsets, sportsbook.offsets)) return;
    sportsbook.offsets = offsets;
    sportsbook.renderers[sportsbook.renderers.length - 1]?.updateOptions(offsets);
  }

  getBetBySize(element: HTMLElement): RendererOffsets {
    const { top, bottom } = element.getBoundingClientRect();
    return {
      betSlipOffsetTop: Math.round(top),
      betSlipOffsetBottom: Math.round(window.innerHeight - bottom),
      stickyTop: 0,
    };
  }
}
