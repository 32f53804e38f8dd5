/*
 * Lets a class address the hub by short names, by turning each one into a full scoped name before
 * it calls the unscoped operation. The forms for the parent and the widgets scope only work out a
 * scope and hand it to the own-scope forms, which join the name through inScope and call the base
 * class. A class that uses this has to override getScopeName, since the other scopes and the
 * default one depend on it. A second mixin builds on the first and adds listening under the same
 * full names, so senders and handlers meet when scope and short name agree.
 */
import type { BaseController } from "./BaseController";
import type { Model } from "./Facade";
import type { Constructor, FacadeAccess } from "./FacadeAccess";
import type { NoticeArguments, NoticeHandler } from "./notices";
import type { ParamValues } from "./ParamsManager";
import type { Controllers, Models, NameOf } from "./parts";
import * as ScopeUtil from "./ScopeUtil";

/**
 * Adds the scoped forms of the hub's operations: in the own scope (or a given one), in the parent scope and in
 * the scope that all widgets share. Names are short ones; the scope is put in front here.
 */
export function withScope<Base extends Constructor<FacadeAccess>>(base: Base) {
  abstract class ScopeAccess extends base {
    /** The own scope. */
    getScopeName(): string {
      // Reached when a subclass gives no scope of its own; calls that are given a non-empty scope
      // do not come here.
      throw new Error("Need override!");
    }

    getParentScopeName(scope?: string): string {
      // Cuts the last part off the scope: "PokerWidgets--cashier--0" gives
      // "PokerWidgets--cashier", and a scope without a separator gives the empty text.
      return ScopeUtil.getParentScope(scope || this.getScopeName());
    }

    getWidgetsScopeName(): string {
      // Read from the parameters at each call, not kept, so a changed parameter counts from the
      // next call on.
      return this.getParam("pokerWidgetScopeName");
    }

    /** The full name of what stands in the own scope, or in a given one. */
    inScope(name: string, scope?: string): string {
      // An empty scope counts as not given, so the own scope is used for it as well.
      return ScopeUtil.getName(scope || this.getScopeName(), name);
    }

    // Own scope

    getScopeParam<Value = never>(name: NameOf<Value>, scope?: string): NoInfer<Value> | undefined;
    getScopeParam<Name extends keyof ParamValues>(name: Name, scope?: string): ParamValues[Name];
    getScopeParam(name: string, scope?: string): unknown {
      // The explicit unknown selects the overload for freely typed names, because a name joined at
      // run time is not a known key of ParamValues.
      return this.getParam<unknown>(this.inScope(name, scope));
    }

    getScopeModel<M extends Model = never>(name: NameOf<M>, scope?: string): NoInfer<M> | undefined;
    getScopeModel<Name extends keyof Models>(name: Name, scope?: string): Models[Name];
    getScopeModel(name: string, scope?: string): unknown {
      // Gives undefined when no model is registered under the full name; there is no search in
      // outer scopes.
      return this.getModel(this.inScope(name, scope));
    }

    getScopeController<C extends BaseController = never>(
      name: NameOf<C>,
      scope?: string,
    ): NoInfer<C> | undefined;
    getScopeController<Name extends keyof Controllers>(name: Name, scope?: string): Controllers[Name];
    getScopeController(name: string, scope?: string): unknown {
      return this.getController(this.inScope(name, scope));
    }

    /**
     * Body and scope come out of one rest tuple, so that the notice's name decides which arguments
     * the caller has to pass.
     */
    sendScopeNotification<Name extends string>(
      name: Name,
      ...[body, scope]: NoticeArguments<Name, [scope?: string]>
    ): void {
      this.sendNotification(this.inScope(name, scope), body);
    }

    executeScopeCommand<Result = unknown>(name: string, body?: unknown, scope?: string): Promise<Result> {
      return this.executeCommand<Result>(this.inScope(name, scope), body);
    }

    // Parent scope

    getParentScopeParam<Value = never>(name: NameOf<Value>): NoInfer<Value> | undefined;
    getParentScopeParam<Name extends keyof ParamValues>(name: Name): ParamValues[Name];
    getParentScopeParam(name: string): unknown {
      // In the scope "PokerWidgets--cashier", the name "x" is looked up as "PokerWidgets--x".
      return this.getScopeParam<unknown>(name, this.getParentScopeName());
    }

    getParentScopeModel<M extends Model = never>(name: NameOf<M>): NoInfer<M> | undefined;
    getParentScopeModel<Name extends keyof Models>(name: Name): Models[Name];
    getParentScopeModel(name: string): unknown {
      return this.getScopeModel<Model>(name, this.getParentScopeName());
    }

    sendParentScopeNotification<Name extends string>(name: Name, ...[body]: NoticeArguments<Name>): void {
      // Typed as a plain string here, since the signature above has already checked the body
      // against the name. The scope has to stay the last argument, after the body.
      this.sendScopeNotification<string>(name, body, this.getParentScopeName());
    }

    executeParentScopeCommand<Result = unknown>(name: string, body?: unknown): Promise<Result> {
      return this.executeScopeCommand<Result>(name, body, this.getParentScopeName());
    }

    // Widgets scope

    getWidgetsScopeParam<Value = never>(name: NameOf<Value>): NoInfer<Value> | undefined;
    getWidgetsScopeParam<Name extends keyof ParamValues>(name: Name): ParamValues[Name];
    getWidgetsScopeParam(name: string): unknown {
      return this.getScopeParam<unknown>(name, this.getWidgetsScopeName());
    }

    getWidgetsScopeModel<M extends Model = never>(name: NameOf<M>): NoInfer<M> | undefined;
    getWidgetsScopeModel<Name extends keyof Models>(name: Name): Models[Name];
    getWidgetsScopeModel(name: string): unknown {
      return this.getScopeModel<Model>(name, this.getWidgetsScopeName());
    }

    getWidgetsScopeController<C extends BaseController = never>(name: NameOf<C>): NoInfer<C> | undefined;
    getWidgetsScopeController<Name extends keyof Controllers>(name: Name): Controllers[Name];
    getWidgetsScopeController(name: string): unknown {
      return this.getScopeController<BaseController>(name, this.getWidgetsScopeName());
    }

    sendWidgetsScopeNotification<Name extends string>(name: Name, ...[body]: NoticeArguments<Name>): void {
      this.sendScopeNotification<string>(name, body, this.getWidgetsScopeName());
    }

    executeWidgetsScopeCommand<Result = unknown>(name: string, body?: unknown): Promise<Result> {
      return this.executeScopeCommand<Result>(name, body, this.getWidgetsScopeName());
    }
  }
  return ScopeAccess;
}

/** Scoped access for controllers, which also listen in scopes. */
export function withScopeHandlers<Base extends Constructor<BaseController>>(base: Base) {
  // Applies withScope itself, so the base needs only the hub's operations and addHandler, not the
  // scoped forms.
  abstract class ScopeHandlers extends withScope(base) {
    addScopeHandler<Name extends string>(name: Name, handler: NoticeHandler<Name>, scope?: string): void {
      // The cast drops the link between name and body type, which the joined name can no longer
      // express; nothing checks the body at run time.
      this.addHandler(this.inScope(name, scope), handler as NoticeHandler);
    }

    addParentScopeHandler<Name extends string>(name: Name, handler: NoticeHandler<Name>): void {
      // The parent scope is worked out once, at registration, so a handler stays with that full
      // name even if the own scope changes later.
      this.addScopeHandler(name, handler, this.getParentScopeName());
    }
  }
  return ScopeHandlers;
}

/**
 * The instance type for use in signatures; the class itself exists only inside the function, once
 * for each call of it.
 */
export type ScopeAccess = InstanceType<ReturnType<typeof withScope<Constructor<FacadeAccess>>>>;
