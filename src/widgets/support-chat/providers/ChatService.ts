import type { Id } from "#services/helper/serverValues";
import type { ChatProviderController } from "./ChatProviderController";

/**
 * A chat service as the page has it. Its script and its subscriptions can't be taken back, so they are made once;
 * the controllers of the entries that use it come and go.
 */
export class ChatService<Controller extends ChatProviderController = ChatProviderController> {
  readonly controllers = new Set<Controller>();
  /** Whose conversation it has; a guest's goes on after logging in. */
  playerId?: Id;
  private hasSubscribed = false;
  private hasLoaded = false;
  private endLoading!: () => void;
  /** Ends when the service says that its chat can be used. */
  readonly loaded = new Promise<void>((resolve) => {
    this.endLoading = resolve;
  });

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
    this.endLoading();
  };

  /** The service says only once that it has loaded; who comes later acts at once. */
  attach(controller: Controller): Promise<void> {
    if (!controller.isRemoved) {
      this.controllers.add(controller);
      if (this.hasLoaded) controller.onLoad();
    }
    return this.loaded;
  }
}
