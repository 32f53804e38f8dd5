/*
 * Answers the widget's request notices with web calls, stores what they bring and sends the
 * outcome on as notices. Loads, code checks and code sending go through `requests`, while
 * switching the method and saving operations go through `changes`, whose answers may also come
 * late. A change that succeeds first drops the matching load still under way, then stores its own
 * result, so older data can't overwrite it. The host hears of changes through separate notices
 * that are turned into widget messages here.
 */
import type { RequestResult, Success } from "#framework/requests/calls";
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as TfaType from "#registry/codes/TfaType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { textOfFailure } from "#shell/form/textOfFailure";
import * as calls from "#shell/two-factor/calls";
import { type SaveBody, type TfaOperations, toSaveBody } from "#shell/two-factor/operations";
import { app, methods, type TfaMethod } from "./methods/table";
import { type PokerWidgetTfaSettingsModel, REQUEST_FAILED, type TypeChange } from "./models";

/** Each one that is given hears the outcome of a save in place of the notice. */
export interface SaveListeners {
  success?(result: Success<TfaOperations>): void;
  failed?(result: RequestResult): void;
}

export interface SaveRequest extends SaveListeners {
  requestData: SaveBody;
}

/** Makes the widget's web calls, and speaks to the host. */
export class PokerWidgetTfaSettingsController extends PokerWidgetBaseController {
  /**
   * The model is passed as a function to look it up when needed. The two guards are separate, so
   * entering a page can drop a check without touching a change under way.
   */
  private readonly requests = new GuardedRequests(this, () => this.model);
  private readonly changes = new GuardedChanges(this, () => this.model);

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_TFA_SETTINGS_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_TS_INIT, this.clear);
    this.addScopeHandler(NotificationType.PW_TS_RESET, this.clear);
    this.addScopeHandler(NotificationType.PW_TS_INIT_PAGE, this.enterPage);

    this.addScopeHandler(NotificationType.PW_TS_GET_TFA_TYPE_REQUEST, this.loadType);
    this.addScopeHandler(NotificationType.PW_TS_GET_TFA_OPERATIONS_REQUEST, this.loadOperations);
    this.addScopeHandler(NotificationType.PW_TS_GET_TFA_GOOGLE_INFO_REQUEST, this.loadAppSetup);
    this.addScopeHandler(NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_REQUEST, this.saveOperations);
    this.addScopeHandler(NotificationType.PW_TS_SET_DEFAULT_TFA_OPERATIONS, this.saveDefaultOperations);
    // Handlers come from the method table, so a method added there gets its check, change and
    // sending without further code here.
    for (const method of methods) this.addMethodHandlers(method);

    this.addScopeHandler(NotificationType.PW_TS_TFA_TYPE_CHANGED, (data) =>
      this.tellHost(WidgetMessageType.ON_TFA_TYPE_CHANGED, data),
    );
    this.addScopeHandler(NotificationType.PW_TS_TFA_OPERATIONS_CHANGED, (operations) =>
      this.tellHost(WidgetMessageType.ON_TFA_OPERATIONS_CHANGED, operations),
    );
    this.addScopeHandler(NotificationType.PW_TS_SEND_CLOSE, () => this.tellHost(WidgetMessageType.ON_CLOSE));
  }

  /**
   * `check` and `delivery.send` are spread into the call as they are, so each brings its own flag
   * and outcome notices. The type is fixed per method, which is why a request for a check needs to
   * carry only the code.
   */
  private addMethodHandlers(method: TfaMethod): void {
    const { type, check, change, delivery } = method;
    this.addScopeHandler(check.request, ({ code }) =>
      this.requests.send({ ...calls.checkCode(code, type), ...check }),
    );
    this.addScopeHandler(change.request, (body) => this.changeType(method, body.type));
    // A method without delivery, for which no code has to be sent, gets no handler for sending.
    if (!delivery) return;
    this.addScopeHandler(delivery.send.request, () =>
      this.requests.send({ ...calls.sendCode(type), ...delivery.send }),
    );
  }

  private get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL);
  }

  /**
   * Besides emptying the model it resets both guards, or an answer still on its way could fill the
   * new session with old data.
   */
  private clear = (): void => {
    this.model.reset();
    this.requests.reset();
    this.changes.reset();
  };

  /**
   * A valid code means something else on every page, so it counts only on the one that asked. The app's key serves as long
   * as the player sets it up: the next time, the operator may have a new one.
   */
  private enterPage = (page: string): void => {
    // Drops just the checks. Loads that the new page may be waiting for go on.
    for (const { check } of methods) this.requests.reset(check.flag);
    if (!app.isEnablePage(page)) this.model.setTfaGoogleInfo(null);
  };

  // Loading

  private settle(
    notice: string,
    result: RequestResult,
    fields: Partial<PokerWidgetTfaSettingsModel["fields"]>,
  ) {
    // The model is filled before the notice goes out, so a handler of the notice already finds the
    // new data in it.
    this.model.update(fields);
    this.sendScopeNotification(notice, result);
  }

  private loadType = (): Promise<void> =>
    this.requests.send({
      ...calls.getType(),
      flag: "tfaTypeRequested",
      success: (result) =>
        this.settle(NotificationType.PW_TS_GET_TFA_TYPE_SUCCESS, result, { tfaType: result.data.type }),
      failed: (result) =>
        this.settle(NotificationType.PW_TS_GET_TFA_TYPE_FAILED, result, { tfaTypeRequestError: true }),
    });

  private loadOperations = (): Promise<void> =>
    this.requests.send({
      ...calls.getOperations(),
      flag: "tfaOperationsRequested",
      success: (result) =>
        this.settle(NotificationType.PW_TS_GET_TFA_OPERATIONS_SUCCESS, result, {
          tfaOperations: result.data,
        }),
      failed: (result) =>
        this.settle(NotificationType.PW_TS_GET_TFA_OPERATIONS_FAILED, result, {
          tfaOperationsRequestError: true,
        }),
    });

  private loadAppSetup = (): Promise<void> => {
    // Clears the error of an earlier try first, so a repeated load doesn't still look failed while
    // it runs.
    this.model.setTfaGoogleInfoRequestError(false);
    return this.requests.send({
      ...calls.getAppSetup(),
      flag: "tfaGoogleInfoRequested",
      success: (result) =>
        this.settle(NotificationType.PW_TS_GET_TFA_GOOGLE_INFO_SUCCESS, result, {
          tfaGoogleInfo: result.data,
        }),
      failed: (result) =>
        this.settle(NotificationType.PW_TS_GET_TFA_GOOGLE_INFO_FAILED, result, {
          tfaGoogleInfoRequestError: true,
        }),
    });
  };

  // Changing. A load that Cancel has begun meanwhile may still bring the former state, so it is dropped.

  private changeType(method: TfaMethod, askedType: number): Promise<void> {
    // Only the failure goes straight out as a notice. Success takes the way through
    // `finishChange`, which must store the type first.
    const { flag, failed } = method.change;
    return this.changes.send({
      ...calls.setType(askedType),
      flag,
      success: (result) => this.finishChange(method, result),
      failed,
    });
  }

  /** A late answer turns no page but those of the same switch. */
  private finishChange(method: TfaMethod, result: Success<TypeChange>): void {
    // `askedType` is what the player wanted and `type` what the operator reports. Asking for
    // UNKNOWN means switching off, so the page to look for is then a disable page of the method,
    // and otherwise an enable page.
    const { type, askedType } = result.data;
    const page = this.getScopeModel(ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL).getPage() ?? "";
    const isStillThere =
      askedType === TfaType.UNKNOWN ? method.isDisablePage(page) : method.isEnablePage(page);
    // A type that is there is stored and told to the host even when the answer is late and the
    // player has left, since the switch did take place.
    if (type) this.storeChangedType(type);
    // An answer in time sends the notice wherever the player is. A late one does so only on a page
    // of the same switch: if the player has gone to another method's page, that page stays.
    if (!result.isPast || isStillThere) this.sendScopeNotification(method.change.success, result);
  }

  private storeChangedType(tfaType: number): void {
    // Must come before the type is stored: a load begun earlier could otherwise answer afterwards
    // and put the former type back.
    this.requests.reset("tfaTypeRequested");
    this.model.setTfaType(tfaType);
    this.sendScopeNotification(NotificationType.PW_TS_TFA_TYPE_CHANGED, { tfaType });
  }

  private saveOperations = ({ requestData, success, failed }: SaveRequest): Promise<void> =>
    this.changes.send({
      ...calls.saveOperations(requestData),
      success: (result) => {
        // The same guard as for the type: an older load of the operations is dropped before the
        // saved record is stored.
        this.requests.reset("tfaOperationsRequested");
        this.model.setTfaOperations(result.data);
        // A listener replaces the notice and doesn't add to it, so whoever passes `success` must
        // do what the notice's handlers would have done. The model is already up to date by then.
        if (success) success(result);
        else this.sendScopeNotification(NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_SUCCESS, result);
      },
      failed: (result) => {
        if (failed) failed(result);
        else this.sendScopeNotification(NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_FAILED, result);
      },
    });

  /**
   * Goes through the ordinary save request, so the defaults get the same guards and storing as a
   * choice by the player. Unless told otherwise, a failure is shown as a message and success sends
   * the usual notice.
   */
  private saveDefaultOperations = (listeners: SaveListeners): void =>
    this.sendScopeNotification(NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_REQUEST, {
      requestData: toSaveBody(this.getScopeParam(ParamType.defaultTfaOperations)),
      // Stands before the spread, so a caller's own `failed` takes its place. A caller that passes
      // only `success` keeps this message.
      failed: (result) => this.showOutcome(this.getLocalizedText(textOfFailure(result, REQUEST_FAILED))),
      ...listeners,
    });
}
