import { errorsOf, reasonOf } from "#framework/errors";
import type { RequestResult } from "#framework/requests/calls";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import type { Refusal } from "#framework/requests/readFieldErrors";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { isWebAddress } from "#services/page/addressChecks";
import { readSession, requestSession } from "#shell/games/sessions";
import { openFromTimer, Questions } from "#shell/host/Questions";
import type { CasinoGame } from "#web-api/casino";
import type { ReplyDocument } from "#web-api/replyDocument";

export interface GameStart extends Pick<CasinoGame, "id" | "title" | "launchOptions"> {
  isDemo: boolean;
  openInNewWindow?: boolean;
  changeLocation?: boolean;
  noConfirm?: boolean;
}

export const isNativeHost = (widget: PokerWidgetBaseController) =>
  widget.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT;

function readGameAddress(reply: ReplyDocument & Refusal): string | undefined {
  if (reply.message || errorsOf(reply).length) return undefined;
  const address = readSession(reply)["launch-options"]?.["game-url"];
  return isWebAddress(address) ? address : undefined;
}

function readReason({ success, data, error: loss }: RequestResult) {
  if (!success) return reasonOf(loss) ?? String(data);
  const reply = data as Refusal;
  const [error] = errorsOf(reply);
  return reply.message ? String(reply.message) : error?.detail || error?.title;
}

/** Tells whether the browser let it. With "noopener" it wouldn't say. */
function openWindow(address: string): boolean {
  const opened = window.open(address, "_blank");
  if (opened) opened.opener = null;
  return Boolean(opened);
}

/** Opens the games that don't go to the host: in a new window, or in place of the page. */
export class GameOpener {
  private readonly requests: GuardedRequests<GameOpener["model"]>;
  private readonly questions: Questions;

  constructor(private readonly widget: PokerWidgetBaseController) {
    this.requests = new GuardedRequests(widget, () => this.model);
    this.questions = new Questions(widget);
  }

  get model() {
    return this.widget.getScopeModel(ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL);
  }

  async start(game: GameStart): Promise<void> {
    const { id, isDemo } = game;
    const { createSessionGamesRequested: busy, selectedCurrency: currency, isShown } = this.model.fields;
    if (busy.includes(id)) return;
    this.model.setCreateSessionGamesRequested([...busy, id]);
    await this.requests.send({
      kind: "session",
      key: id,
      call: () => requestSession(this.widget, { id, isDemo, currency }),
      read: readGameAddress,
      success: ({ data: address }) => {
        this.endRequest(id);
        // The list lives on when a website shows another widget.
        if (this.model.getIsShown() === isShown) this.open(game, address);
      },
      failed: (result) => {
        this.endRequest(id);
        const text = readReason(result) || this.widget.getLocalizedText("pw-casino-game-list-request-failed");
        this.widget.showOutcome(text);
      },
    });
  }

  /** The sessions on their way are perhaps another player's. */
  reset(): void {
    this.requests.reset();
    this.model.setCreateSessionGamesRequested([]);
  }

  private endRequest(id: string): void {
    const busy = this.model.getCreateSessionGamesRequested();
    this.model.setCreateSessionGamesRequested(busy.filter((other) => other !== id));
  }

  private open(
    { id, title = "", changeLocation, openInNewWindow, noConfirm }: GameStart,
    address: string,
  ): void {
    const isNative = isNativeHost(this.widget);
    const ask = () => this.confirm(id, title, () => openWindow(address));
    if (changeLocation) this.leavePage(id, address);
    else if (!openInNewWindow) return;
    else if (noConfirm || isNative)
      openFromTimer(this.widget, () => {
        // The native client may open it elsewhere, and then there is no window here.
        if (!openWindow(address) && !isNative) ask();
      });
    else ask();
  }

  /** The browser may bring the page back as it was left, and then the tile must not spin on. */
  private leavePage(id: string, address: string): void {
    const { model } = this;
    model.setChangeLocationGamesRequested([...model.getChangeLocationGamesRequested(), id]);
    window.addEventListener("pageshow", () => model.setChangeLocationGamesRequested([]), { once: true });
    window.location.href = address;
  }

  /** A browser lets a window open upon a tap, not upon a reply. Who presses again has lost sight of the question. */
  private confirm(id: string, title: string, openWindow: () => void): void {
    const { widget } = this;
    this.questions.stopWaiting();
    this.questions.ask(id, {
      content: widget.getLocalizedText("pw-casino-game-list-open-game", { 0: title }),
      confirmText: widget.getLocalizedText("pw-confirm-ok"),
      cancelText: widget.getLocalizedText("pw-confirm-cancel"),
      confirm: openWindow,
    });
  }
}
