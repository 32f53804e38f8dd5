/*
 * Sets up the two-factor settings widget in three layers of classes. The first registers what
 * works without a look: the screen, models, controllers and default params. The second adds sizes,
 * views and the page table, and the default export adds nothing to it. The layers meet in
 * initPokerWidgetDefault, where each override calls super first, and in the protected get methods,
 * which the first layer calls on `this` so that a subclass can change a default without repeating
 * the registration.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as DesignType from "#registry/codes/DesignType";
import * as TfaOperationType from "#registry/codes/TfaOperationType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as TfaPageType from "#registry/TfaPageType";
import * as WidgetType from "#registry/WidgetType";
import { textFiles } from "#shell/localisation/FetchedTexts";
import type { TfaOperation, TfaOperations } from "#shell/two-factor/operations";
import { PokerWidgetTfaSettingsController } from "./dataController";
import {
  PokerWidgetEmailTfaSettingsScreenModel,
  PokerWidgetGoogleTfaSettingsScreenModel,
  PokerWidgetSmsTfaSettingsScreenModel,
} from "./methods/models";
import {
  PokerWidgetEmailTfaSettingsScreenController,
  PokerWidgetGoogleTfaSettingsScreenController,
  PokerWidgetSmsTfaSettingsScreenController,
} from "./methods/screenControllers";
import { methods } from "./methods/table";
import {
  PokerWidgetTfaSettingsModel,
  PokerWidgetTfaSettingsScreenModel,
  PokerWidgetTfaSettingsTimerModel,
} from "./models";
import { PokerWidgetTfaOperationsContainer } from "./Operations";
import { pages, pageViews } from "./pages/table";
import { PokerWidgetTfaStepsComponent } from "./Steps";
import { PokerWidgetTfaSettingsScreenController } from "./screenController";
import en from "./texts/en";
import { PokerWidgetTfaSettingsTimerController } from "./timerController";
import { type Pages, PokerWidgetTfaSettingsContainer } from "./View";

/** What the widget does. */
export class PokerWidgetTfaSettingsInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    // The scope name is worked out before super because the base constructor needs it, and `this`
    // cannot be used until super returns.
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.TFA_SETTINGS);
    super(scope, ControllerType.POKER_WIDGET_TFA_SETTINGS_INITIALIZER);
  }

  /**
   * Registers everything that does not depend on a look. The classes registered here are keyed by
   * the same registry constants under which names.ts declares their types, so a new model or
   * controller needs an entry in both places.
   */
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The screen is described by names only; the model and controller classes behind two of these
    // names are registered further down in this method, and the view by the subclass.
    this.registerWidgetScreen(scope, {
      view: ContainerType.PokerWidgetTfaSettingsContainer,
      model: ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_TFA_SETTINGS_SCREEN_CONTROLLER,
    });
    // Runs the getPages of the actual class, so for the subclass the whole page table is already
    // in place here, before its own part of initPokerWidgetDefault has begun. An override must
    // therefore not rely on anything set up after its super call.
    this.registerScopeParamDefault(scope, ParamType.pages, this.getPages());
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.gaGooglePlayUrl]:
          "https://play.google.com/store/apps/details?id=com.google.android.apps.authenticator2",
        [ParamType.gaAppStoreUrl]: "https://apps.apple.com/app/id388497605",
        [ParamType.tfaTypes]: this.getTfaTypes(),
        [ParamType.allowedOperations]: this.getAllowedOperations(),
        [ParamType.defaultEnableTfaPage]: TfaPageType.TFA_ENABLE_PAGE,
        [ParamType.defaultDisableTfaPage]: TfaPageType.TFA_DISABLE,
        [ParamType.setDefaultTfaOperations]: false,
        [ParamType.displayTfaOperations]: true,
        [ParamType.defaultTfaOperations]: this.getDefaultTfaOperations(),
        [ParamType.allowCloseButtonTfaPage]: true,
      },
      models: {
        [ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL]: PokerWidgetTfaSettingsModel,
        [ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL]: PokerWidgetTfaSettingsScreenModel,
        [ModelType.POKER_WIDGET_GOOGLE_TFA_SETTINGS_SCREEN_MODEL]: PokerWidgetGoogleTfaSettingsScreenModel,
        [ModelType.POKER_WIDGET_EMAIL_TFA_SETTINGS_SCREEN_MODEL]: PokerWidgetEmailTfaSettingsScreenModel,
        [ModelType.POKER_WIDGET_SMS_TFA_SETTINGS_SCREEN_MODEL]: PokerWidgetSmsTfaSettingsScreenModel,
        [ModelType.POKER_WIDGET_TFA_SETTINGS_TIMER_MODEL]: PokerWidgetTfaSettingsTimerModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_TFA_SETTINGS_CONTROLLER]: PokerWidgetTfaSettingsController,
        [ControllerType.POKER_WIDGET_TFA_SETTINGS_SCREEN_CONTROLLER]: PokerWidgetTfaSettingsScreenController,
        [ControllerType.POKER_WIDGET_GOOGLE_TFA_SETTINGS_SCREEN_CONTROLLER]:
          PokerWidgetGoogleTfaSettingsScreenController,
        [ControllerType.POKER_WIDGET_EMAIL_TFA_SETTINGS_SCREEN_CONTROLLER]:
          PokerWidgetEmailTfaSettingsScreenController,
        [ControllerType.POKER_WIDGET_SMS_TFA_SETTINGS_SCREEN_CONTROLLER]:
          PokerWidgetSmsTfaSettingsScreenController,
        [ControllerType.POKER_WIDGET_TFA_SETTINGS_TIMER_CONTROLLER]: PokerWidgetTfaSettingsTimerController,
      },
    });
  }

  /**
   * Offers the methods in table order: SMS, email, then the authenticator app. A row added to the
   * table is offered by default without a change here.
   */
  protected getTfaTypes(): number[] {
    return methods.map(({ type }) => type);
  }

  /**
   * Empty at this level, since pages belong to the look; a subclass supplies them.
   */
  protected getPages(): Pages {
    return {};
  }

  /**
   * Only the login can be protected by default. A subclass that allows more operations overrides
   * this list.
   */
  protected getAllowedOperations(): TfaOperation[] {
    return [TfaOperationType.USER_LOGIN];
  }

  protected getDefaultTfaOperations(): TfaOperations {
    // Turns each value that the TfaOperationType module exports into a key set to false, so
    // USER_LOGIN gives one entry that is off. Whatever else is exported from that module becomes a
    // key as well.
    return Object.fromEntries(Object.values(TfaOperationType).map((operation) => [operation, false]));
  }

  /**
   * English is imported statically and left out of the glob, so it is not offered a second time as
   * a lazily loaded file. Vite resolves the glob at build time, which is why the patterns have to
   * be literals.
   */
  override getLocales() {
    return textFiles(en, import.meta.glob(["./texts/*.ts", "!./texts/en.ts"]));
  }
}

/** How it looks. */
export class BasePokerWidgetTfaSettingsInitializer extends PokerWidgetTfaSettingsInitializer {
  /**
   * Adds the look on top of the registrations made by super.
   */
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // Read once, while the widget is being set up: a phone gets a base height of null, any other
    // design 500.
    const isPhone = this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE;
    // The containers and the step component use shorthand keys, so each is registered under its
    // identifier. Renaming an import here would change the name under which the view is looked up.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 560,
        [ParamType.baseHeight]: isPhone ? null : 500,
        PokerWidgetTfaSettingsContainer,
        PokerWidgetTfaStepsComponent,
        PokerWidgetTfaOperationsContainer,
        ...pageViews,
      },
    });
  }

  override initPokerWidgetEmbedded(scope: string): void {
    super.initPokerWidgetEmbedded(scope);
    // Sets a param of the scope itself, not a default as for the 560 above.
    this.registerScopeParam(scope, ParamType.baseWidth, 640);
  }

  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    this.registerScreenTypeByDesign(scope);
  }

  protected override getPages(): Pages {
    // Later spreads win, so an entry of `pages` replaces an inherited one with the same key. The
    // result is a new object, which leaves the imported table as it was.
    return { ...super.getPages(), ...pages };
  }
}

export default class QZPokerWidgetTfaSettingsInitializer extends BasePokerWidgetTfaSettingsInitializer {}
