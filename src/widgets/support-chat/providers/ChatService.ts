/** What the service asks of a controller; `ChatProviderController` is one. */
interface ChatController {
  isRemoved: boolean;
  onLoad(): void;
  onOpen(): void;
  onClose(): void;
}

/**
 * A chat service as the page has it. Its script and its subscriptions can't be taken back, so they are made once;
 * the controllers of the entries that use it come and go.
 */
export class ChatService<Controller extends ChatController = ChatController> {
  static readonly all: ChatService[] = [];
  readonly controllers = new Set<Controller>();
  /** Whose conversation it has, once it is set up. A guest's (0) goes on after logging in. */
  playerId?: number;
  private hasSubscribed = false;
  private hasLoaded = false;
  private endLoading!: () => void;
  /** Ends when the service says that its chat can be used. */
  readonly loaded = new Promise<void>((resolve) => {
    this.endLoading = resolve;
  });

  /** `endSession` keeps a player's conversation and name from the next one, as far as the service has a way to. */
  constructor(private readonly endSession = () => {}) {
    ChatService.all.push(this);
  }

  /** A player's conversation ends for a guest, too: phones are handed on after logging out. */
  passTo(playerId: number): void {
    if (this.playerId === undefined) return;
    if (this.playerId && this.playerId !== playerId) this.endSession();
    this.playerId = playerId;
  }

  /**
   * An open widget sets the chat up anew for the next player. Without one, the service's own button is still there; but
   * who has only logged out may come back to it.
   */
  passOnWhenClosed(playerId: number): void {
    if (playerId && !this.controllers.size) this.passTo(playerId);
  }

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
