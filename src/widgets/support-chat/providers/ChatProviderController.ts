import { CustomError } from "#framework/errors";
import { classNames } from "#framework/view/classNames";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { loadScriptPromise } from "#services/helper/loading";
import { isSecureAddress } from "#services/page/addressChecks";
import type { UserDetails } from "#web-api/users";

export interface ChatOptions {
  /** Null for a guest. */
  user: UserDetails | null;
  openChatOnLoad: boolean;
  key: string;
  token?: string;
  widgetUuid?: string;
  widgetId?: string;
}

/**
 * A chat service as the page has it. Its script and its subscriptions can't be taken back, so they are made once;
 * the controllers of the entries that use it come and go.
 */
export class ChatService<Controller extends ChatProviderController = ChatProviderController> {
  readonly controllers = new Set<Controller>();
  private hasSubscribed = false;
  private hasLoaded = false;

  subscribeOnce(subscribe: () => void): void {
    if (this.hasSubscribed) return;
    subscribe();
    this.hasSubscribed = true;
  }

  /** A listener that hands an event of the service to every entry that uses it. */
  toAll(tell: (controller: Controller) => void): () => void {
    return () => {
      for (const controller of [...this.controllers]) tell(controller);
    };
  }

  readonly onOpen = this.toAll((controller) => controller.onOpen());
  readonly onClose = this.toAll((controller) => controller.onClose());

  readonly onLoad = (): void => {
    if (this.hasLoaded) return;
    this.hasLoaded = true;
    this.toAll((controller) => controller.onLoad())();
  };

  /** The service says only once that it has loaded; who comes later acts at once. */
  attach(controller: Controller): void {
    if (controller.isRemoved) return;
    this.controllers.add(controller);
    if (this.hasLoaded) controller.onLoad();
  }
}

/** What the controllers of all chat services do alike. */
export abstract class ChatProviderController extends PokerWidgetBaseController {
  protected abstract readonly service: { controllers: Set<unknown> };
  protected openChatOnLoad = false;

  /** Ends when the service's script is on the page and the chat is configured. */
  async initChat(options: ChatOptions): Promise<void> {
    this.openChatOnLoad = options.openChatOnLoad;
    await this.loadScript(options);
    if (!this.isRemoved) await this.createWidget(options);
  }

  protected abstract loadScript(options: ChatOptions): Promise<unknown>;

  protected abstract createWidget(options: ChatOptions): unknown;

  /** These two do nothing while the service is not on the page. */
  abstract openChat(): void;

  abstract closeChat(): void;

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
