import * as ModelType from "#registry/ModelType";
import type { BaseModel } from "./BaseModel";
import { type Controller, Facade, type Model } from "./Facade";
import type { NoticeArguments } from "./notices";
import type { ParamValues } from "./ParamsManager";
import type { NameOf } from "./parts";

// biome-ignore lint/suspicious/noExplicitAny: the only shape that the language takes for a mixin's base
export type Constructor<Instance = object> = abstract new (...args: any[]) => Instance;

export type TextArguments = Record<string, unknown>;

export interface LocalizationModel extends Model {
  getLocalizedText(key: string, args?: TextArguments): string;
}

/** Adds the hub's operations to a class, so that controllers, commands and views reach it in the same words. */
export function withFacade<Base extends Constructor>(base: Base) {
  abstract class FacadeAccess extends base {
    getParam<Value = never>(name: NameOf<Value>): NoInfer<Value> | undefined;
    getParam<Name extends keyof ParamValues>(name: Name): ParamValues[Name];
    getParam(name: string): unknown {
      return Facade.instance.getParam(name);
    }

    getModel<M extends Model = BaseModel>(name: string): M | undefined {
      return Facade.instance.getModel<M>(name);
    }

    hasModel(name: string): boolean {
      return Facade.instance.hasModel(name);
    }

    getController<C extends Controller = Controller>(name: string): C | undefined {
      return Facade.instance.getController<C>(name);
    }

    hasController(name: string): boolean {
      return Facade.instance.hasController(name);
    }

    sendNotification<Name extends string>(name: Name, ...[body]: NoticeArguments<Name>): void {
      Facade.instance.sendNotification<string>(name, body);
    }

    executeCommand<Result = unknown>(name: string, body?: unknown): Promise<Result> {
      return Facade.instance.executeCommand<Result>(name, body);
    }

    hasCommand(name: string): boolean {
      return Facade.instance.hasCommand(name);
    }

    getLocalizationModel(): LocalizationModel | undefined {
      return this.getModel<LocalizationModel>(ModelType.LOCALIZATION_MODEL);
    }

    /** The text of a key in the player's language; empty while there is no localisation. */
    getLocalizedText(key: string, args?: TextArguments): string {
      return this.getLocalizationModel()?.getLocalizedText(key, args) ?? "";
    }
  }
  return FacadeAccess;
}

export type FacadeAccess = InstanceType<ReturnType<typeof withFacade<Constructor>>>;
