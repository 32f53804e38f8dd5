import * as DesignType from "#registry/codes/DesignType";
import type { BaseCmd } from "./BaseCmd";
import { BaseController } from "./BaseController";
import { Facade, type Model } from "./Facade";
import type { MobileDetect } from "./MobileDetect";
import type { ParamValue, ParamValues, RegistrationOptions } from "./ParamsManager";
import type { Controllers, Models } from "./parts";
import * as ScopeUtil from "./ScopeUtil";

/** Where an initializer registers parameters; the launcher's own one knows the integration modes. */
export interface ParamRegistrar {
  registerParam(name: string, value: unknown, priority?: number, options?: RegistrationOptions): void;
  registerParamDefault(name: string, value: unknown, options?: RegistrationOptions): void;
  addAliasParam(alias: string, target: string): void;
}

declare module "./ParamsManager" {
  interface ParamValues {
    registerParamUtil: ParamRegistrar;
    mobileDetect: MobileDetect;
    designType: string;
  }
}

/** What an initializer constructs: registered by its own name, it belongs to the module that brought it. */
interface Registrable {
  getType(): string | undefined;
  moduleName?: string;
}

// biome-ignore lint/suspicious/noExplicitAny: constructed with a scope, with a name, or with both
type ClassOf<Instance> = new (...args: any[]) => Instance;

/** The classes of one kind that wait to be constructed, by their scoped names. */
type Classes<Instance> = Map<string, ClassOf<Instance>>;

/**
 * Which classes to construct and where to: those of the target scope, or all of them when there is none. With a
 * source scope its classes are taken, too, and stay for the next target; otherwise no class is kept. Ready
 * instances come last, and only under names that are free.
 */
type ConstructionTarget<Instance> = [
  extra?: Instance[],
  scope?: string,
  sourceScope?: string,
  moduleName?: string,
];

/** Declared settings and services, and views, whose names begin with a capital. */
export type Defaults = Partial<ParamValues> & { [view: Capitalize<string>]: unknown };

/** The parts of a module or of an open widget, by their short names. */
export interface ScopeParts {
  /** Settings, services and views that hold until somebody registers others. */
  defaults?: Defaults;
  commands?: Record<string, ClassOf<BaseCmd>>;
  models?: { [Name in keyof Models]?: ClassOf<Models[Name]> };
  controllers?: { [Name in keyof Controllers]?: ClassOf<Controllers[Name]> };
}

/** Builds a module: collects its classes and parameters, constructs them for a scope, and destroys scopes. */
export class BaseInitializer extends BaseController {
  private replaceMode = false;
  protected registerParamUtil!: ParamRegistrar;

  private readonly models: Classes<Model> = new Map();
  private readonly controllers: Classes<BaseController> = new Map();
  private readonly commands: Classes<BaseCmd> = new Map();
  private readonly helpers: Classes<Registrable> = new Map();

  constructor(name?: string) {
    super(name);
    this.initHandlers();
    this.initRegisterParamUtil();
  }

  initHandlers(): void {}

  initRegisterParamUtil(): void {
    this.registerParamUtil = this.getParam("registerParamUtil");
  }

  /** Lets all that is registered from now on take the place of what has the same name. */
  setReplaceMode(replaceMode: boolean): void {
    this.replaceMode = replaceMode;
  }

  isReplaceMode(): boolean {
    return this.replaceMode;
  }

  // Parameters

  registerParam<Name extends string>(name: Name, value: ParamValue<Name>, priority?: number): void {
    this.registerParamUtil.registerParam(name, value, priority, { replaceMode: this.isReplaceMode() });
  }

  registerParamDefault<Name extends string>(name: Name, value: ParamValue<Name>): void {
    this.registerParamUtil.registerParamDefault(name, value, { replaceMode: this.isReplaceMode() });
  }

  addAliasParam(alias: string, target: string): void {
    this.registerParamUtil.addAliasParam(alias, target);
  }

  registerScopeParam<Name extends string>(
    scope: string,
    key: Name,
    value: ParamValue<Name>,
    priority?: number,
  ): void {
    this.registerParam(ScopeUtil.getName(scope, key), value, priority);
  }

  registerScopeParamDefault<Name extends string>(scope: string, key: Name, value: ParamValue<Name>): void {
    this.registerParamDefault(ScopeUtil.getName(scope, key), value);
  }

  addScopeAliasParam(scope: string, key: string, target: string): void {
    this.addAliasParam(ScopeUtil.getName(scope, key), target);
  }

  addScopeAliasScopeParam(scope: string, key: string, target: string): void {
    this.addScopeAliasParam(scope, key, ScopeUtil.getName(scope, target));
  }

  /** Copies the settings "<module>[key]" into the scope, where they compete with the module's own defaults. */
  initModuleParams(moduleName: string, scope = moduleName): void {
    const settings = [...Facade.instance.getParamsManager().getEntries()].filter(([name]) =>
      name.startsWith(`${moduleName}[`),
    );
    for (const [name, { object, priority }] of settings) {
      const [, key] = /^\[(\w+)\]$/.exec(name.slice(moduleName.length)) ?? [];
      if (key) this.registerScopeParam(scope, key, object, priority);
    }
  }

  // Classes, constructed later for a scope

  registerModel(key: string, model: ClassOf<Model>): void {
    this.models.set(key, model);
  }

  registerController(key: string, controller: ClassOf<BaseController>): void {
    this.controllers.set(key, controller);
  }

  registerCommand(key: string, command: ClassOf<BaseCmd>): void {
    this.commands.set(key, command);
  }

  registerHelper(key: string, helper: ClassOf<Registrable>): void {
    this.helpers.set(key, helper);
  }

  registerScopeModel(scope: string, name: string, model: ClassOf<Model>): void {
    this.registerModel(ScopeUtil.getName(scope, name), model);
  }

  registerScopeController(scope: string, name: string, controller: ClassOf<BaseController>): void {
    this.registerController(ScopeUtil.getName(scope, name), controller);
  }

  registerScopeCommand(scope: string, name: string, command: ClassOf<BaseCmd>): void {
    this.registerCommand(ScopeUtil.getName(scope, name), command);
  }

  registerScopeHelper(scope: string, name: string, helper: ClassOf<Registrable>): void {
    this.registerHelper(ScopeUtil.getName(scope, name), helper);
  }

  registerScopeParts(
    scope: string,
    { defaults = {}, commands = {}, models = {}, controllers = {} }: ScopeParts,
  ): void {
    for (const [key, value] of Object.entries(defaults)) this.registerScopeParamDefault(scope, key, value);
    for (const [name, command] of Object.entries(commands)) this.registerScopeCommand(scope, name, command);
    for (const [name, model] of Object.entries(models)) this.registerScopeModel(scope, name, model);
    for (const [name, controller] of Object.entries(controllers)) {
      this.registerScopeController(scope, name, controller);
    }
  }

  // A design or skin takes back a class that the level below it has brought

  unregisterModel(key: string): void {
    this.models.delete(key);
  }

  unregisterController(key: string): void {
    this.controllers.delete(key);
  }

  unregisterCommand(key: string): void {
    this.commands.delete(key);
  }

  unregisterHelper(key: string): void {
    this.helpers.delete(key);
  }

  unregisterScopeModel(scope: string, name: string): void {
    this.unregisterModel(ScopeUtil.getName(scope, name));
  }

  unregisterScopeController(scope: string, name: string): void {
    this.unregisterController(ScopeUtil.getName(scope, name));
  }

  unregisterScopeCommand(scope: string, name: string): void {
    this.unregisterCommand(ScopeUtil.getName(scope, name));
  }

  // Construction

  initCommands(...target: ConstructionTarget<BaseCmd>): void {
    this.registerCommands(construct(this.commands, withFullName, ...target));
  }

  initHelpers(...target: ConstructionTarget<Registrable>): void {
    this.registerHelpers(construct(this.helpers, withFullName, ...target));
  }

  initModels(...target: ConstructionTarget<Model>): void {
    this.registerModels(construct(this.models, withScopeOnly, ...target));
  }

  initControllers(...target: ConstructionTarget<BaseController>): void {
    this.registerControllers(construct(this.controllers, withScopeOnly, ...target));
  }

  // Instances, registered at once

  registerModelInstance(name: string, model: Model): void {
    Facade.instance.registerModel(name, model, { replaceMode: this.isReplaceMode() });
  }

  registerControllerInstance(name: string, controller: BaseController): unknown {
    return Facade.instance.registerController(name, controller, { replaceMode: this.isReplaceMode() });
  }

  registerCommandInstance(name: string, command: BaseCmd): void {
    Facade.instance.registerCommand(name, command, { replaceMode: this.isReplaceMode() });
  }

  registerScopeModelInstance(scope: string, name: string, model: Model): void {
    this.registerModelInstance(ScopeUtil.getName(scope, name), model);
  }

  registerScopeControllerInstance(scope: string, name: string, controller: BaseController): unknown {
    return this.registerControllerInstance(ScopeUtil.getName(scope, name), controller);
  }

  registerScopeCommandInstance(scope: string, name: string, command: BaseCmd): void {
    this.registerCommandInstance(ScopeUtil.getName(scope, name), command);
  }

  registerModels(models: Model[]): void {
    for (const model of models) this.registerModelInstance(model.getType()!, model);
  }

  registerControllers(controllers: BaseController[]): void {
    for (const controller of controllers) this.registerControllerInstance(controller.getType(), controller);
  }

  registerCommands(commands: BaseCmd[]): void {
    for (const command of commands) this.registerCommandInstance(command.getType(), command);
  }

  /** Helpers are services: others find them as parameters. */
  registerHelpers(helpers: Registrable[]): void {
    for (const helper of helpers) this.registerParam(helper.getType()!, helper);
  }

  // Removal

  removeModel(name: string): void {
    Facade.instance.removeModel(name);
  }

  removeController(name: string): void {
    Facade.instance.removeController(name);
  }

  removeCommand(name: string): void {
    Facade.instance.removeCommand(name);
  }

  /** Removes all that is registered in a scope. Controllers go first, so none hears its own models go. */
  destroyScope(scope: string): void {
    const { instance } = Facade;
    const params = instance.getParamsManager();
    const namesOf = (registry: Map<string, unknown>) =>
      [...registry.keys()].filter((name) => ScopeUtil.isInScope(name, scope));
    for (const name of namesOf(instance.getControllers())) this.removeController(name);
    for (const name of namesOf(instance.getModels())) this.removeModel(name);
    for (const name of namesOf(instance.getCommands())) this.removeCommand(name);
    for (const name of namesOf(params.getEntries())) params.reject(name);
  }

  // A complete start-up, with hooks for the device and its design

  async asyncInit(): Promise<void> {
    await this.initDefault();
    if (this.isDesktopDesign()) await this.initDesktop();
    else if (this.isPhoneDesign()) await this.initPhone();
    else if (this.isTabletDesign()) await this.initTablet();
    await this.initWebDefault();
    await this.initForDevice(this.getParam("mobileDetect"));
    this.beforeRegistration();
    this.initCommands(this.getCommands());
    this.initHelpers(this.getHelpers());
    this.initModels(this.getModels());
    this.initControllers(this.getControllers());
  }

  isDesktopDesign(): boolean {
    return this.getParam("designType") === DesignType.DESKTOP;
  }

  isTabletDesign(): boolean {
    return this.getParam("designType") === DesignType.TABLET;
  }

  isPhoneDesign(): boolean {
    return this.getParam("designType") === DesignType.PHONE;
  }

  async initDefault(): Promise<void> {}
  async initDesktop(): Promise<void> {}
  async initPhone(): Promise<void> {}
  async initTablet(): Promise<void> {}
  async initWebDefault(): Promise<void> {}
  async initForDevice(_mobileDetect: MobileDetect): Promise<void> {}
  beforeRegistration(): void {}

  /** Ready instances that `asyncInit` registers beside the classes. */
  getCommands(): BaseCmd[] {
    return [];
  }
  getHelpers(): Registrable[] {
    return [];
  }
  getModels(): Model[] {
    return [];
  }
  getControllers(): BaseController[] {
    return [];
  }
}

type GetArguments = (key: string, scope?: string) => string[];

/** Models and controllers know their own short names. */
const withScopeOnly: GetArguments = (_key, scope) => (scope ? [scope] : []);

/** Commands and helpers learn their full name, that of the target scope even when they come from another. */
const withFullName: GetArguments = (key, scope) =>
  scope ? [scope, ScopeUtil.getName(scope, ScopeUtil.getLeafName(key))] : [key];

function construct<Instance extends Registrable>(
  classes: Classes<Instance>,
  getArguments: GetArguments,
  ...[extra = [], scope, sourceScope, moduleName = sourceScope ?? ""]: ConstructionTarget<Instance>
): Instance[] {
  const instances = [...classes]
    .filter(([key]) => !scope || [scope, sourceScope].includes(ScopeUtil.getParentScope(key)))
    .map(([key, Class]) => new Class(...getArguments(key, scope)));
  const names = new Set(instances.map((instance) => instance.getType()));
  instances.push(...extra.filter((instance) => !names.has(instance.getType())));
  for (const instance of instances) instance.moduleName = moduleName;
  if (!sourceScope) classes.clear();
  return instances;
}
