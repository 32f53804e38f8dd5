import * as DesignType from "#registry/codes/DesignType";
import type { BaseCmd } from "./BaseCmd";
import { BaseController } from "./BaseController";
import { Facade, type Model } from "./Facade";
import type { MobileDetect } from "./MobileDetect";
import type { RegistrationOptions } from "./ParamsManager";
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

interface QueryParser {
  parseQuery(text: string): Record<string, unknown>;
}

/** What an initializer constructs: registered by its own name, it belongs to the module that brought it. */
interface Registrable {
  getType(): string | undefined;
  moduleName?: string;
}

// biome-ignore lint/suspicious/noExplicitAny: constructed with a scope, with a name, or with both
type ClassOf<Instance> = new (...args: any[]) => Instance;

/** The classes that wait to be constructed, by their scoped names. */
type Classes<Instance> = Map<string, ClassOf<Instance> | undefined>;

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

  initRegisterParamUtil(): void {
    this.registerParamUtil = this.getParam("registerParamUtil");
  }

  setReplaceMode(replaceMode: boolean): void {
    this.replaceMode = replaceMode;
  }

  isReplaceMode(): boolean {
    return this.replaceMode;
  }

  // Parameters

  registerParam(name: string, value: unknown, priority?: number): void {
    this.registerParamUtil.registerParam(name, value, priority, this.getRegistrationOptions());
  }

  registerParamDefault(name: string, value: unknown): void {
    this.registerParamUtil.registerParamDefault(name, value, this.getRegistrationOptions());
  }

  addAliasParam(alias: string, target: string): void {
    this.registerParamUtil.addAliasParam(alias, target);
  }

  registerScopeParam(scope: string, key: string, value: unknown, priority?: number): void {
    this.registerParam(ScopeUtil.getName(scope, key), value, priority);
  }

  registerScopeParamDefault(scope: string, key: string, value: unknown): void {
    this.registerParamDefault(ScopeUtil.getName(scope, key), value);
  }

  addScopeAliasParam(scope: string, key: string, target: string): void {
    this.addAliasParam(ScopeUtil.getName(scope, key), target);
  }

  addScopeAliasScopeParam(scope: string, key: string, target: string): void {
    this.addScopeAliasParam(scope, key, ScopeUtil.getName(scope, target));
  }

  private getRegistrationOptions(): RegistrationOptions {
    return { replaceMode: this.replaceMode };
  }

  /** Copies the settings "<module>[key]" into the scope, where they compete with the module's own defaults. */
  initModuleParams(moduleName: string, scope = moduleName): void {
    const parser = this.getParam<QueryParser>("helperModel");
    for (const [name, { object, priority }] of [...Facade.instance.getParamsManager().getEntries()]) {
      if (!parser || !name.startsWith(`${moduleName}[`)) continue;
      const keys = parser.parseQuery(`${name.slice(moduleName.length)}=1`);
      for (const key of Object.keys(keys).filter((key) => keys[key] === "1")) {
        this.registerScopeParam(scope, key, object, priority);
      }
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

  /**
   * Constructs the classes of a scope and registers them under the target scope. With a source scope its
   * classes are taken, too, and stay for the next target; without one, all classes are forgotten.
   */
  initModels(extra: Model[] = [], scope?: string, sourceScope?: string, moduleName?: string): void {
    const create = (Class: ClassOf<Model>) => (scope ? new Class(scope) : new Class());
    this.registerModels(construct(this.models, create, { extra, scope, sourceScope, moduleName }));
  }

  initControllers(
    extra: BaseController[] = [],
    scope?: string,
    sourceScope?: string,
    moduleName?: string,
  ): void {
    const create = (Class: ClassOf<BaseController>) => (scope ? new Class(scope) : new Class());
    this.registerControllers(construct(this.controllers, create, { extra, scope, sourceScope, moduleName }));
  }

  initCommands(extra: BaseCmd[] = [], scope?: string, sourceScope?: string, moduleName?: string): void {
    const create = createNamed<BaseCmd>(scope);
    this.registerCommands(construct(this.commands, create, { extra, scope, sourceScope, moduleName }));
  }

  initHelpers(extra: Registrable[] = [], scope?: string, sourceScope?: string, moduleName?: string): void {
    const create = createNamed<Registrable>(scope);
    this.registerHelpers(construct(this.helpers, create, { extra, scope, sourceScope, moduleName }));
  }

  // Instances, registered at once

  registerModelInstance(name: string, model: Model): void {
    Facade.instance.registerModel(name, model, this.getRegistrationOptions());
  }

  registerControllerInstance(name: string, controller: BaseController): unknown {
    return Facade.instance.registerController(name, controller, this.getRegistrationOptions());
  }

  registerCommandInstance(name: string, command: BaseCmd): void {
    Facade.instance.registerCommand(name, command, this.getRegistrationOptions());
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

  initHandlers(): void {}
  initDefault(): unknown {
    return undefined;
  }
  initDesktop(): unknown {
    return undefined;
  }
  initPhone(): unknown {
    return undefined;
  }
  initTablet(): unknown {
    return undefined;
  }
  initWebDefault(): unknown {
    return undefined;
  }
  initForDevice(_mobileDetect: MobileDetect): unknown {
    return undefined;
  }
  beforeRegistration(): void {}

  /** Ready-made instances that `asyncInit` registers beside the classes. */
  getModels(): Model[] {
    return [];
  }
  getControllers(): BaseController[] {
    return [];
  }
  getCommands(): BaseCmd[] {
    return [];
  }
  getHelpers(): Registrable[] {
    return [];
  }
}

/** Commands and helpers learn their full name, that of the target scope even when they come from another. */
function createNamed<Instance>(scope?: string) {
  return (Class: ClassOf<Instance>, key: string): Instance =>
    scope ? new Class(scope, ScopeUtil.getName(scope, ScopeUtil.getLeafName(key))) : new Class(key);
}

interface ConstructionTarget<Instance> {
  extra: Instance[];
  scope: string | undefined;
  sourceScope: string | undefined;
  moduleName: string | undefined;
}

function construct<Instance extends Registrable>(
  classes: Classes<Instance>,
  create: (Class: ClassOf<Instance>, key: string) => Instance,
  { extra, scope, sourceScope, moduleName = sourceScope }: ConstructionTarget<Instance>,
): Instance[] {
  const instances: Instance[] = [];
  for (const [key, Class] of classes) {
    const keyScope = ScopeUtil.getScopeName(key);
    if (!Class || (scope && keyScope !== scope && (!sourceScope || keyScope !== sourceScope))) continue;
    instances.push(create(Class, key));
  }
  const names = new Set(instances.map((instance) => instance.getType()));
  instances.push(...extra.filter((instance) => instance && !names.has(instance.getType())));
  for (const instance of instances) instance.moduleName = moduleName ?? "";
  if (!sourceScope) classes.clear();
  return instances;
}
