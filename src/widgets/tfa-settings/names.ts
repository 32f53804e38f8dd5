/*
 * Tells the type checker which model, controller, notice body and param value belongs to each
 * registry constant of this widget. It does so by merging into interfaces that the framework and
 * the registry declare, so lookups by constant come back with the exact type. All imports are type
 * imports, so nothing here runs or adds a dependency at run time. They also make the file a
 * module, without which the declarations below would define new modules instead of extending the
 * existing ones.
 */
import type { RequestResult, Success } from "#framework/requests/calls";
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { CodeCheck, SentCode } from "#shell/two-factor/calls";
import type { TfaOperation, TfaOperations } from "#shell/two-factor/operations";
import type { PokerWidgetTfaSettingsController, SaveListeners, SaveRequest } from "./dataController";
import type {
  PokerWidgetEmailTfaSettingsScreenModel,
  PokerWidgetGoogleTfaSettingsScreenModel,
  PokerWidgetSmsTfaSettingsScreenModel,
} from "./methods/models";
import type { TfaMethodScreenController } from "./methods/screenControllers";
import type { Delivery, TfaMethod } from "./methods/table";
import type {
  PokerWidgetTfaSettingsModel,
  PokerWidgetTfaSettingsScreenModel,
  PokerWidgetTfaSettingsTimerModel,
  TypeChange,
} from "./models";
import type { PokerWidgetTfaSettingsScreenController } from "./screenController";
import type { PokerWidgetTfaSettingsTimerController } from "./timerController";

/**
 * The keys are the literal types of the constants. Two constants with the same value would collide
 * here, and the compiler rejects a repeated key with a different type.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL]: PokerWidgetTfaSettingsModel;
    [ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL]: PokerWidgetTfaSettingsScreenModel;
    [ModelType.POKER_WIDGET_GOOGLE_TFA_SETTINGS_SCREEN_MODEL]: PokerWidgetGoogleTfaSettingsScreenModel;
    [ModelType.POKER_WIDGET_EMAIL_TFA_SETTINGS_SCREEN_MODEL]: PokerWidgetEmailTfaSettingsScreenModel;
    [ModelType.POKER_WIDGET_SMS_TFA_SETTINGS_SCREEN_MODEL]: PokerWidgetSmsTfaSettingsScreenModel;
    [ModelType.POKER_WIDGET_TFA_SETTINGS_TIMER_MODEL]: PokerWidgetTfaSettingsTimerModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_TFA_SETTINGS_CONTROLLER]: PokerWidgetTfaSettingsController;
    [ControllerType.POKER_WIDGET_TFA_SETTINGS_SCREEN_CONTROLLER]: PokerWidgetTfaSettingsScreenController;
    /**
     * The three method controllers are typed as their common base class, since the subclasses add
     * only a constructor.
     */
    [ControllerType.POKER_WIDGET_GOOGLE_TFA_SETTINGS_SCREEN_CONTROLLER]: TfaMethodScreenController;
    [ControllerType.POKER_WIDGET_EMAIL_TFA_SETTINGS_SCREEN_CONTROLLER]: TfaMethodScreenController;
    [ControllerType.POKER_WIDGET_SMS_TFA_SETTINGS_SCREEN_CONTROLLER]: TfaMethodScreenController;
    [ControllerType.POKER_WIDGET_TFA_SETTINGS_TIMER_CONTROLLER]: PokerWidgetTfaSettingsTimerController;
  }
}

/** The notices that each method has under a name of its own. */
type MethodNotices = Record<TfaMethod["codeChange"], string> &
  Record<TfaMethod["check"]["request"], { code: string }> &
  Record<TfaMethod["check"]["success"], Success<CodeCheck>> &
  Record<TfaMethod["change"]["request"], { type: number }> &
  Record<TfaMethod["change"]["success"], Success<TypeChange>> &
  Record<Delivery["send"]["success"], Success<SentCode>> &
  Record<Delivery["changeType"], boolean> &
  Record<(TfaMethod["check" | "change"] | Delivery["send"])["failed"], RequestResult>;

declare module "#registry/notices" {
  // Takes in the notices named in the method table, so a new row brings its bodies along. The
  // entries below are those shared by the whole widget. A notice sent without a body, such as
  // PW_TS_CHANGE_TFA_OPERATIONS, has no entry.
  interface NoticeBodies extends MethodNotices {
    [NotificationType.PW_TS_CHANGE_PAGE]: string;
    [NotificationType.PW_TS_INIT_PAGE]: string;
    [NotificationType.PW_TS_CHANGE_TFA_TYPE]: number;
    [NotificationType.PW_TS_TFA_TYPE_CHANGED]: { tfaType: number };
    [NotificationType.PW_TS_TOGGLE_OPERATION]: TfaOperation;
    [NotificationType.PW_TS_UPDATE_TFA_OPERATIONS]: TfaOperations;
    /**
     * The body carries callbacks, not data: the sender passes a `success` listener and gets the
     * answer to its own save there, as saveDefaultsAndSwitchOn does.
     */
    [NotificationType.PW_TS_SET_DEFAULT_TFA_OPERATIONS]: SaveListeners;
    [NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_REQUEST]: SaveRequest;
    /**
     * The answer to a request comes wrapped in Success, with the operations under `data`, while
     * the update and changed notices carry the operations bare.
     */
    [NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_SUCCESS]: Success<TfaOperations>;
    [NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_FAILED]: RequestResult;
    [NotificationType.PW_TS_TFA_OPERATIONS_CHANGED]: TfaOperations;
  }
}

declare module "#framework/ParamsManager" {
  // These types have to agree with the defaults that the initializer registers, for example
  // number[] with what getTfaTypes returns.
  interface ParamValues {
    [ParamType.gaGooglePlayUrl]: string;
    [ParamType.gaAppStoreUrl]: string;
    [ParamType.tfaTypes]: number[];
    [ParamType.defaultEnableTfaPage]: string;
    [ParamType.defaultDisableTfaPage]: string;
    /**
     * Read by switchOn as a plain yes or no, to decide whether a save of the default operations
     * comes before the change of type.
     */
    [ParamType.setDefaultTfaOperations]: boolean;
    [ParamType.displayTfaOperations]: boolean;
    [ParamType.defaultTfaOperations]: TfaOperations;
    [ParamType.allowCloseButtonTfaPage]: boolean;
  }
}
