/*
 * Turns request notifications from the widget's scope into web calls and their results into model
 * changes and further notifications. Other parts of the widget thus never call the server through
 * this class directly; they send a request notice and listen for its success or failure. Loaded
 * and saved operations both pass through changeTfaOperations, which also decides whether the host
 * is told. A reset clears the model and both request guards together.
 */
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import * as calls from "#shell/two-factor/calls";
import type { SaveBody, TfaOperations } from "#shell/two-factor/operations";

/** Makes the widget's web calls, and speaks to the host. */
export class PokerWidgetTfaOperationsController extends PokerWidgetBaseController {
  /**
   * The model is handed over as a function, so it is looked up when needed and not while the
   * controller is being built. Saving has a guard of its own, so dropping a load doesn't touch it.
   */
  private readonly requests = new GuardedRequests(this, () => this.model);
  private readonly changes = new GuardedChanges(this, () => this.model);

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_TFA_OPERATIONS_CONTROLLER);
    // The handlers are arrow functions held in fields. They are set as soon as super returns, so
    // they exist here and keep their this when passed on bare.
    this.addScopeHandler(NotificationType.PW_TA_GET_TFA_OPERATIONS_REQUEST, this.loadOperations);
    this.addScopeHandler(NotificationType.PW_TA_GET_TFA_TYPE_REQUEST, this.loadType);
    this.addScopeHandler(NotificationType.PW_TA_SEND_CODE_REQUEST, this.sendCode);
    this.addScopeHandler(NotificationType.PW_TA_CHECK_CODE_REQUEST, this.checkCode);
    this.addScopeHandler(NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_REQUEST, this.saveOperations);
    this.addScopeHandler(NotificationType.PW_TA_RESET, () => {
      this.model.reset();
      this.requests.reset();
      this.changes.reset();
    });

    // Raised by changeTfaOperations when it is asked to notify, so a plain load stays unheard by
    // the host.
    this.addScopeHandler(NotificationType.PW_TA_TFA_OPERATIONS_CHANGED, ({ operations }) =>
      this.tellHost(WidgetMessageType.ON_TFA_OPERATIONS_CHANGED, operations),
    );
    this.addScopeHandler(NotificationType.PW_TA_SEND_ENABLE_TFA, () =>
      this.tellHost(WidgetMessageType.SHOW_ENABLE_TFA),
    );
    this.addScopeHandler(NotificationType.PW_TA_SEND_CLOSE, () => this.tellHost(WidgetMessageType.ON_CLOSE));
  }

  private get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_TFA_OPERATIONS_MODEL);
  }

  /** With `notify` the host hears of it. */
  changeTfaOperations(operations: TfaOperations, notify = false): void {
    // The model comes first, so whoever hears the notice already finds the new operations there.
    this.model.setTfaOperations(operations);
    if (notify) this.sendScopeNotification(NotificationType.PW_TA_TFA_OPERATIONS_CHANGED, { operations });
  }

  private loadOperations = (): Promise<void> =>
    this.requests.send({
      ...calls.getOperations(),
      flag: "tfaOperationsRequested",
      // The operations are stored and the error flag is lowered before success is announced, so
      // listeners can read the model at once.
      success: (result) => {
        this.changeTfaOperations(result.data);
        this.model.setTfaOperationsRequestError(false);
        this.sendScopeNotification(NotificationType.PW_TA_GET_TFA_OPERATIONS_SUCCESS, result);
      },
      // The operations stay as they were; the flag marks that they couldn't be fetched.
      failed: (result) => {
        this.model.setTfaOperationsRequestError(true);
        this.sendScopeNotification(NotificationType.PW_TA_GET_TFA_OPERATIONS_FAILED, result);
      },
    });

  /**
   * The type isn't kept in the model here. It travels in the result of the success notice.
   */
  private loadType = (): Promise<void> =>
    this.requests.send({
      ...calls.getType(),
      flag: "tfaTypeRequested",
      success: NotificationType.PW_TA_GET_TFA_TYPE_SUCCESS,
      failed: NotificationType.PW_TA_GET_TFA_TYPE_FAILED,
    });

  /**
   * The view reads the flag of this name to show the send button at work.
   */
  private sendCode = ({ type }: { type: number }): Promise<void> =>
    this.requests.send({
      ...calls.sendCode(type),
      flag: "sendCodeRequested",
      success: NotificationType.PW_TA_SEND_CODE_SUCCESS,
      failed: NotificationType.PW_TA_SEND_CODE_FAILED,
    });

  private checkCode = ({ code, type }: { code: string; type: number }): Promise<void> =>
    this.requests.send({
      ...calls.checkCode(code, type),
      flag: "checkCodeRequested",
      success: NotificationType.PW_TA_CHECK_CODE_SUCCESS,
      failed: NotificationType.PW_TA_CHECK_CODE_FAILED,
    });

  /**
   * The body carries whatever the server needs to accept the change; nothing is added here.
   */
  private saveOperations = (body: SaveBody): Promise<void> =>
    this.changes.send({
      ...calls.saveOperations(body),
      success: (result) => {
        // A load that Cancel has begun meanwhile may still bring the former choice.
        this.requests.reset("tfaOperationsRequested");
        // The host hears of the change before the widget's own success notice goes out.
        this.changeTfaOperations(result.data, true);
        this.sendScopeNotification(NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_SUCCESS, result);
      },
      failed: NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_FAILED,
    });
}
