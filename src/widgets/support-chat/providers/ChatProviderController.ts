import { CustomError } from "#framework/errors";
import { getPlayerId } from "#framework/requests/playerChanges";
import { limitTime } from "#framework/timing";
import { classNames } from "#framework/view/classNames";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { loadScriptPromise } from "#services/helper/loading";
import { isSecureAddress } from "#services/page/addressChecks";
import type { UserDetails } from "#web-api/userRecords";
import { ProviderWidgetState } from "../models";
import type { ChatService } from "./ChatService";

export interface ChatOptions {
  /** Null for a guest. */
  user: UserDetails | null;
  openChatOnLoad: boolean;
  key: string;
  token?: string;
  widgetUuid?: string;
  widgetId?: string;
}

/** A service that takes longer to answer counts as failed. */
export const SETUP_TIME = 60_000;

/** What the controllers of all chat services do alike. */
export abstract class ChatProviderController extends PokerWidgetBaseController {
  protected abstract readonly service: ChatService;
  protected openChatOnLoad = false;

  /** Ends when the chat can be used. One that already counts as failed may still come. */
  initChat(options: ChatOptions): Promise<void> {
    const setup = this.setUp(options);
    return limitTime(setup, SETUP_TIME).catch((error) => {
      setup.then(this.onLateSetup, () => {});
      throw error;
    });
  }

  private onLateSetup = () => {
    if (this.isRemoved) return;
    this.sendScopeNotification(
      NotificationType.SUPPORT_CHAT_CHANGE_PROVIDER_WIDGET_STATE,
      ProviderWidgetState.READY,
    );
  };

  private async setUp(options: ChatOptions): Promise<void> {
    const { service, playerId } = this;
    this.openChatOnLoad = options.openChatOnLoad;
    service.passTo(playerId);
    await this.loadScript(options);
    if (this.isRemoved) return;
    await this.createWidget(options);
    service.playerId = playerId;
    service.passOnWhenClosed(this.playerId);
  }

  /** Of a host that gives only the token, the player's details tell it. */
  private get playerId(): number {
    const client = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
    return getPlayerId(this) || Number(client.getUserDetails()?.id ?? 0);
  }

  protected abstract loadScript(options: ChatOptions): Promise<unknown>;

  /** Gives a promise where the service takes a while until its chat can be used. */
  protected abstract createWidget(options: ChatOptions): unknown;

  /** These two do nothing while the service is not on the page. */
  abstract openChat(): void | Promise<void>;

  abstract closeChat(): void | Promise<void>;

  abstract isReady(): boolean;

  // What the service reports

  onLoad(): void {
    if (this.openChatOnLoad) this.openChat();
  }

  onOpen(): void {
    this.sendScopeNotification(NotificationType.SUPPORT_CHAT_ON_OPEN);
  }

  onClose(): void {
    this.sendScopeNotification(NotificationType.SUPPORT_CHAT_ON_CLOSE);
  }

  override dispose(): void {
    this.service.controllers.delete(this);
    this.service.passOnWhenClosed(this.playerId);
    super.dispose();
  }

  protected async addScript(url: string, id: string, attributes?: Record<string, string>) {
    if (!isSecureAddress(url)) throw new CustomError(`Error loading "${url}"`);
    return loadScriptPromise(url, { id, attributes });
  }

  /** The stylesheet shows a service's frame only inside an element with these classes. */
  protected addRootClassName(element: Element | null | undefined, ...further: string[]): void {
    const embedded = this.getWidgetsScopeParam(ParamType.isEmbedded) && "embedded";
    const design = this.getWidgetsScopeParam(ParamType.design);
    element?.classList.add(
      ...classNames("support-chat-root", ...further, embedded, design, "qt-wrapper").split(" "),
    );
  }
}
