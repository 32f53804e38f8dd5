/*
 * Registers everything the verification widget consists of: default parameters, three models,
 * three controllers and the screen that ties a view to its model and controller. Three
 * initializers build on one another: the first wires the behaviour, the second adds the page's
 * size and the view component, and the default export narrows the form to one file. A subclass
 * calls super first and then registers its own parts, or overrides a method that the base calls
 * while it registers.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { textFiles } from "#shell/localisation/FetchedTexts";
import { PokerWidgetUserVerificationController } from "./dataController";
import type { FieldKey } from "./fields";
import { getFieldSettings } from "./fields";
import {
  PokerWidgetUserVerificationModel,
  PokerWidgetUserVerificationScreenModel,
  PokerWidgetUserVerificationTimerModel,
} from "./models";
import { PokerWidgetUserVerificationScreenController } from "./screenController";
import en from "./texts/en";
import { PokerWidgetUserVerificationTimerController } from "./timerController";
import { PokerWidgetUserVerificationContainer } from "./View";

/** What the widget does. */
export class PokerWidgetUserVerificationInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.USER_VERIFICATION);
    super(scope, ControllerType.POKER_WIDGET_USER_VERIFICATION_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerWidgetScreen(scope, {
      view: "PokerWidgetUserVerificationContainer",
      model: ModelType.POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_USER_VERIFICATION_SCREEN_CONTROLLER,
    });
    // The field settings are spread last, so a setting of theirs with the same name as a default
    // above would win.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.resendWaitTime]: 60,
        [ParamType.codeLength]: 6,
        [ParamType.verificationFields]: this.getVerificationFields(),
        [ParamType.use2FA]: false,
        ...getFieldSettings(),
      },
      models: {
        [ModelType.POKER_WIDGET_USER_VERIFICATION_MODEL]: PokerWidgetUserVerificationModel,
        [ModelType.POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL]: PokerWidgetUserVerificationScreenModel,
        [ModelType.POKER_WIDGET_USER_VERIFICATION_TIMER_MODEL]: PokerWidgetUserVerificationTimerModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_USER_VERIFICATION_CONTROLLER]: PokerWidgetUserVerificationController,
        [ControllerType.POKER_WIDGET_USER_VERIFICATION_SCREEN_CONTROLLER]:
          PokerWidgetUserVerificationScreenController,
        [ControllerType.POKER_WIDGET_USER_VERIFICATION_TIMER_CONTROLLER]:
          PokerWidgetUserVerificationTimerController,
      },
    });
  }

  /**
   * The form's fields, in the order in which they are checked and their errors are listed. The
   * method is called during registration, so an override changes the default of the parameter, and
   * the screen controller reads that parameter, not this method.
   */
  protected getVerificationFields(): FieldKey[] {
    return ["passportNum", "firstName", "familyName", "birthDate", "passportFile"];
  }

  /**
   * English is imported with the widget. The pattern leaves it out because import.meta.glob gives
   * loaders for the other languages, which fetch a file on demand.
   */
  override getLocales() {
    return textFiles(en, import.meta.glob(["./texts/*.ts", "!./texts/en.ts"]));
  }
}

/** How it looks. */
export class BasePokerWidgetUserVerificationInitializer extends PokerWidgetUserVerificationInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The shorthand makes the component's name the key, which is the same string that
    // registerWidgetScreen got as the view. Rename both together.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: null,
        PokerWidgetUserVerificationContainer,
      },
    });
  }

  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    this.registerScreenTypeByDesign(scope);
  }
}

export default class QZPokerWidgetUserVerificationInitializer extends BasePokerWidgetUserVerificationInitializer {
  protected override getVerificationFields(): FieldKey[] {
    return ["passportFile"];
  }
}
