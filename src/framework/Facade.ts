import * as InternalErrorType from "#registry/codes/InternalErrorType";
import * as NotificationType from "#registry/NotificationType";
import { EventEmitter } from "./EventEmitter";
import type { NoticeArguments, NoticeHandler } from "./notices";
import { ParamsManager, type ParamValues, type RegistrationOptions } from "./ParamsManager";

/** What the registry of models asks of one; `BaseModel` and `AbstractModel` are such models. */
export interface Model extends EventEmitter {
  getType(): string | undefined;
  getData(fields?: string[]): Record<string, unknown>;
  getChangedData(fields?: string[]): Record<string, unknown> | undefined;
  init?(): void;
  /** Takes over the fields of the model that this one replaces. */
  adoptData?(data: Record<string, unknown>): void;
  onReplace?(previous: Model): void;
  dispose(): void;
  moduleName?: string;
}

/** What controllers and commands have in common for the hub. */
interface Member {
  moduleName: string;
  onReplace(previous: Member): void;
  dispose(): void;
}

/** What the hub asks of a controller; `BaseController` is one. */
export interface Controller extends Member {
  getHandlerMap(): ReadonlyMap<string, NoticeHandler>;
  init(): unknown;
}

/** What the hub asks of a command; `BaseCmd` is one. */
export interface Command extends Member {
  execute(body?: unknown): Promise<unknown>;
}

interface RemovalOptions {
  /** The names of those that stay. */
  ignore?: string[];
}

export interface MessageSender {
  source: MessageEventSource | null;
  origin: string;
}

/**
 * The one hub of the page: the notification bus, the parameters, and all models, controllers and commands by
 * their full names. Modules know each other only through it.
 */
export class Facade {
  private static current: Facade | undefined;

  private readonly models = new Map<string, Model>();
  private readonly controllers = new Map<string, Controller>();
  private readonly commands = new Map<string, Command>();
  private readonly params = new ParamsManager();
  private readonly notifier = new EventEmitter();
  private internalErrorsInDelivery = 0;
  private sender: MessageSender | undefined;

  static get instance(): Facade {
    return Facade.current ?? new Facade();
  }

  constructor() {
    Facade.current = this;
    this.initHandlers();
  }

  protected initHandlers(): void {
    globalThis.window?.addEventListener("message", this.onWindowMessage);
  }

  // Notifications

  /** Delivers at once to every handler of the name. A handler's failure ends the delivery, never the sender. */
  sendNotification<Name extends string>(name: Name, ...[body]: NoticeArguments<Name>): void {
    const isInternalError = name === NotificationType.INTERNAL_ERROR;
    if (isInternalError) this.internalErrorsInDelivery++;
    try {
      this.notifier.emit(name, body);
    } catch (error) {
      this.reportLater(error);
    } finally {
      if (isInternalError) this.internalErrorsInDelivery--;
    }
  }

  addNotificationListener<Name extends string>(name: Name, handler: NoticeHandler<Name>): void {
    this.notifier.on(name, handler);
  }

  removeNotificationListener<Name extends string>(name: Name, handler: NoticeHandler<Name>): void {
    this.notifier.off(name, handler);
  }

  private reportLater(error: unknown): void {
    if (this.isDeliveringInternalError) {
      console.error(error);
      return;
    }
    setTimeout(() => {
      this.sendNotification(NotificationType.INTERNAL_ERROR, { error, errorType: InternalErrorType.UNKNOWN });
    });
  }

  /** A failure that arises meanwhile is logged, not reported: the reporting itself may be what fails. */
  get isDeliveringInternalError(): boolean {
    return this.internalErrorsInDelivery > 0;
  }

  // Messages of other windows

  /** Who posted the window message that is being delivered; its handlers may check it. */
  get messageSender(): MessageSender | undefined {
    return this.sender;
  }

  private onWindowMessage = (event: MessageEvent): void => {
    if (!isOwnWindow(event.source)) return;
    this.sender = { source: event.source, origin: event.origin };
    this.sendNotification(NotificationType.WINDOW_MESSAGE, event.data);
    this.sender = undefined;
  };

  // Parameters

  registerParam(name: string, value: unknown, priority?: number, options?: RegistrationOptions): void {
    this.params.inject(name, value, priority, options);
  }

  registerParamDefault(name: string, value: unknown, options?: RegistrationOptions): void {
    this.params.injectDefault(name, value, options);
  }

  addAliasParam(alias: string, target: string): void {
    this.params.addAlias(alias, target);
  }

  getParam<Name extends keyof ParamValues>(name: Name): ParamValues[Name];
  getParam<Value = unknown>(name: string): Value | undefined;
  getParam(name: string): unknown {
    return this.params.getValue(name);
  }

  getParamsManager(): ParamsManager {
    return this.params;
  }

  // Models

  /** In replace mode the new model takes over the old one's data, unnoticed by its observers. */
  registerModel(name: string, model: Model, { replaceMode = false }: RegistrationOptions = {}): void {
    const previous = this.models.get(name);
    if (previous && !replaceMode) throw new Error(`Model ${name} exist!`);
    if (previous) this.replaceModel(name, model, previous);
    if (!replaceMode) model.init?.();
    this.models.set(name, model);
    if (!replaceMode) this.sendNotification(NotificationType.MODEL_REGISTERED, name);
  }

  private replaceModel(name: string, model: Model, previous: Model): void {
    model.adoptData?.(previous.getData());
    if (previous.moduleName) model.moduleName = previous.moduleName;
    model.onReplace?.(previous);
    this.removeModel(name, { replaceMode: true });
  }

  getModel<M extends Model = Model>(name: string): M | undefined {
    return this.models.get(name) as M | undefined;
  }

  hasModel(name: string): boolean {
    return this.models.has(name);
  }

  getModels(): Map<string, Model> {
    return this.models;
  }

  removeModel(name: string, { replaceMode = false }: RegistrationOptions = {}): void {
    const model = this.models.get(name);
    if (!model) return;
    model.dispose();
    this.models.delete(name);
    if (!replaceMode) this.sendNotification(NotificationType.MODEL_UNREGISTERED, name);
  }

  removeAllModels(options?: RemovalOptions): void {
    for (const name of namesToRemove(this.models, options)) this.removeModel(name);
  }

  // Controllers

  /**
   * Subscribes the controller's handlers, runs its `init` and stores it, in this order; gives what `init`
   * gave. A controller whose `init` fails leaves nothing behind.
   */
  registerController(
    name: string,
    controller: Controller,
    { replaceMode = false }: RegistrationOptions = {},
  ): unknown {
    const previous = this.controllers.get(name);
    if (previous && !replaceMode) throw new Error(`Controller ${name} exist!`);
    if (previous) {
      controller.moduleName = previous.moduleName;
      controller.onReplace(previous);
      this.removeController(name);
    }
    for (const [notification, handler] of controller.getHandlerMap()) {
      this.addNotificationListener(notification, handler);
    }
    let result: unknown;
    try {
      if (!replaceMode) result = controller.init();
    } catch (error) {
      this.retire(controller);
      throw error;
    }
    this.controllers.set(name, controller);
    return result;
  }

  getController<C extends Controller = Controller>(name: string): C | undefined {
    return this.controllers.get(name) as C | undefined;
  }

  hasController(name: string): boolean {
    return this.controllers.has(name);
  }

  getControllers(): Map<string, Controller> {
    return this.controllers;
  }

  removeController(name: string): void {
    const controller = this.controllers.get(name);
    if (!controller) return;
    this.retire(controller);
    this.controllers.delete(name);
  }

  private retire(controller: Controller): void {
    for (const [notification, handler] of controller.getHandlerMap()) {
      this.removeNotificationListener(notification, handler);
    }
    controller.dispose();
  }

  removeAllControllers(options?: RemovalOptions): void {
    for (const name of namesToRemove(this.controllers, options)) this.removeController(name);
  }

  // Commands

  registerCommand(name: string, command: Command, { replaceMode = false }: RegistrationOptions = {}): void {
    const previous = this.commands.get(name);
    if (previous && !replaceMode) throw new Error(`Command ${name} exist!`);
    if (previous) {
      command.moduleName = previous.moduleName;
      command.onReplace(previous);
      this.removeCommand(name);
    }
    this.commands.set(name, command);
  }

  getCommand<C extends Command = Command>(name: string): C | undefined {
    return this.commands.get(name) as C | undefined;
  }

  hasCommand(name: string): boolean {
    return this.commands.has(name);
  }

  getCommands(): Map<string, Command> {
    return this.commands;
  }

  removeCommand(name: string): void {
    this.commands.get(name)?.dispose();
    this.commands.delete(name);
  }

  removeAllCommands(): void {
    for (const name of namesToRemove(this.commands)) this.removeCommand(name);
  }

  executeCommand<Result = unknown>(name: string, body?: unknown): Promise<Result> {
    const command = this.commands.get(name);
    if (!command) throw new Error(`Command "${name}" not registered.`);
    return command.execute(body) as Promise<Result>;
  }
}

function namesToRemove(registry: Map<string, unknown>, { ignore = [] }: RemovalOptions = {}): string[] {
  return [...registry.keys()].filter((name) => !ignore.includes(name));
}

/** Whether a message comes from this page, from a frame inside it at any depth, or from a window it opened. */
function isOwnWindow(source: MessageEventSource | null): boolean {
  let sender = source as Window | null;
  while (sender && sender !== window) {
    if (sender.opener === window) return true;
    if (sender.parent === sender) return false;
    sender = sender.parent;
  }
  return sender === window;
}
