import * as ControllerType from "#registry/ControllerType";
import * as InternalErrorType from "#registry/codes/InternalErrorType";
import * as NotificationType from "#registry/NotificationType";
import { ModelEventType, type ModelListener } from "./BaseModel";
import { CustomError } from "./errors";
import { Facade, type Model } from "./Facade";
import { withFacade } from "./FacadeAccess";
import type { NoticeBody, NoticeHandler } from "./notices";
import { removeBindCache } from "./utils";
import type { WatcherService } from "./WatcherService";

/**
 * A long-lived object that reacts to notifications. Handlers are declared in the constructor: the hub
 * subscribes them once, when the controller is registered.
 */
export class BaseController extends withFacade(Object) {
  moduleName = "";

  private readonly handlers = new Map<string, NoticeHandler>();
  private readonly modelSubscriptions: (() => void)[] = [];
  private watchers: number[] = [];

  constructor(private readonly type: string = ControllerType.UNKNOWN) {
    super();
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
      const result = handler(body);
      if (result instanceof Promise) this.reportFailure(result);
    });
  }

  private reportFailure(result: Promise<unknown>): void {
    const { isDeliveringInternalError } = Facade.instance;
    result.catch((error) => {
      if (error instanceof CustomError) return;
      if (isDeliveringInternalError) console.error(error);
      else this.showInternalError(error);
    });
  }

  showError(error: unknown, opt: object = {}): void {
    this.sendNotification(NotificationType.SHOW_ERROR, { error, opt });
  }

  showInternalError(error: unknown): void {
    this.sendNotification(NotificationType.INTERNAL_ERROR, { error, errorType: InternalErrorType.UNKNOWN });
  }

  // Models

  /** Listens to an event of a model until the controller is removed. */
  subscribeModel(name: string, event: string, handler: ModelListener): void {
    const model = this.getModel<Model>(name);
    if (!model) throw new Error(`Model ${name} not found`);
    model.on(event, handler);
    this.modelSubscriptions.push(() => model.off(event, handler));
  }

  subscribeModelChange(name: string, handler: ModelListener): void {
    this.subscribeModel(name, ModelEventType.CHANGE, handler);
  }

  // Watches

  private get watcher(): WatcherService {
    const watcher = this.getParam<WatcherService>("watcher");
    if (!watcher) throw new Error("Watcher not found");
    return watcher;
  }

  watch: WatcherService["watch"] = (...args) => this.addWatcherId(this.watcher.watch(...args));

  computedValues: WatcherService["computedValues"] = (...args) =>
    this.addWatcherId(this.watcher.computedValues(...args));

  unwatch(id: number): void {
    const { watcher } = this;
    this.removeWatcherId(id);
    watcher.unwatch(id);
  }

  addWatcherId(id: number): number {
    if (!this.watchers.includes(id)) this.watchers.push(id);
    return id;
  }

  removeWatcherId(id: number): void {
    const index = this.watchers.indexOf(id);
    if (index >= 0) this.watchers.splice(index, 1);
  }

  removeAllWatchers(): void {
    for (const id of [...this.watchers].reverse()) this.unwatch(id);
  }

  // Life

  getType(): string {
    return this.type;
  }

  override toString(): string {
    return this.type;
  }

  getModuleName(): string {
    return this.moduleName;
  }

  remove(): void {
    Facade.instance.removeController(this.type);
  }

  /** Shares the previous controller's watches, which end when that one is disposed right afterwards. */
  onReplace(previous: BaseController): void {
    this.watchers = previous.watchers;
  }

  dispose(): void {
    this.removeAllWatchers();
    for (const unsubscribe of this.modelSubscriptions.splice(0)) unsubscribe();
    removeBindCache(this);
  }
}
