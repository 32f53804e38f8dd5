import * as ControllerType from "#registry/ControllerType";
import { ModelEventType, type ModelListener } from "./BaseModel";
import { removeBindCache } from "./bindCache";
import { CustomError } from "./errors";
import { Facade, type Model } from "./Facade";
import { FacadeMember } from "./FacadeMember";
import type { NoticeBody, NoticeHandler } from "./notices";
import type { WatcherService } from "./WatcherService";

/**
 * A long-lived object that reacts to notifications. Handlers are declared in the constructor: the hub
 * subscribes them once, when the controller is registered.
 */
export class BaseController extends FacadeMember {
  private readonly handlers = new Map<string, NoticeHandler>();
  private readonly watches = new Set<number>();
  private readonly subscriptions: (() => void)[] = [];

  /** What was under way when the controller was removed must come to nothing. */
  isRemoved = false;

  constructor(type: string = ControllerType.UNKNOWN) {
    super(type);
    this.showError = this.showError.bind(this);
  }

  /** Runs once at registration, with the handlers subscribed already. */
  init(): unknown {
    return undefined;
  }

  // Notifications

  getHandlerMap(): ReadonlyMap<string, NoticeHandler> {
    return this.handlers;
  }

  /** One handler per name; a later one takes the place of an earlier one. */
  addHandler<Name extends string>(name: Name, handler: (body: NoticeBody<NoInfer<Name>>) => unknown): void {
    this.handlers.set(name, (body) => {
      const result = handler(body as NoticeBody<Name>);
      if (result instanceof Promise) this.reportFailure(result);
    });
  }

  /** Listens from now until the controller is removed, beside its handler for the same name. */
  listen<Name extends string>(name: Name, listener: NoticeHandler<Name>): void {
    Facade.instance.addNotificationListener(name, listener);
    this.subscriptions.push(() => Facade.instance.removeNotificationListener(name, listener));
  }

  /** The player hears nothing of a widget that is closed already: what it worked with is gone. */
  private reportFailure(result: Promise<unknown>): void {
    const { isDeliveringInternalError } = Facade.instance;
    result.catch((error) => {
      if (error instanceof CustomError) return;
      if (isDeliveringInternalError || this.isRemoved) console.error(error);
      else this.showInternalError(error);
    });
  }

  // Models

  /** Listens to an event of a model until the controller is removed. */
  subscribeModel(name: string, event: string, handler: ModelListener): void {
    const model = this.getModel<Model>(name);
    if (!model) throw new Error(`Model ${name} not found`);
    model.on(event, handler);
    this.subscriptions.push(() => model.off(event, handler));
  }

  subscribeModelChange(name: string, handler: ModelListener): void {
    this.subscribeModel(name, ModelEventType.CHANGE, handler);
  }

  // Watches, which end with the controller

  private get watcher(): WatcherService {
    const watcher = this.getParam<WatcherService>("watcher");
    if (!watcher) throw new Error("Watcher not found");
    return watcher;
  }

  watch: WatcherService["watch"] = (...args) => this.addWatcherId(this.watcher.watch(...args));

  computedValues: WatcherService["computedValues"] = (...args) =>
    this.addWatcherId(this.watcher.computedValues(...args));

  unwatch(id: number): void {
    this.watcher.unwatch(id);
    this.removeWatcherId(id);
  }

  addWatcherId(id: number): number {
    this.watches.add(id);
    return id;
  }

  /** The watch goes on, also after the controller. */
  removeWatcherId(id: number): void {
    this.watches.delete(id);
  }

  removeAllWatchers(): void {
    for (const id of [...this.watches].reverse()) this.unwatch(id);
  }

  // Removal

  remove(): void {
    Facade.instance.removeController(this.getType());
  }

  override dispose(): void {
    this.isRemoved = true;
    this.removeAllWatchers();
    for (const unsubscribe of this.subscriptions.splice(0)) unsubscribe();
    removeBindCache(this);
  }
}
