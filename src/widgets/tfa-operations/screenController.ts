/*
 * Turns scope notices into screen updates and further notices, and makes no web call itself. Once
 * the operations and the player's method are there, toggles edit the screen's copy,
 * PW_TA_SET_VERIFY_CODE_STATE moves to the code step, a valid code starts the save, and the save's
 * answer returns to the list. The data model keeps the stored record apart from the edits, so the
 * boxes can be filled from it again.
 */
import type { RequestResult, Success } from "#framework/requests/calls";
import { showFailure } from "#framework/requests/showFailure";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { textOfFailure } from "#shell/form/textOfFailure";
import type { CodeCheck } from "#shell/two-factor/calls";
import { codeEntryFields } from "#shell/two-factor/models";
import { isCodeSent, type TfaOperations } from "#shell/two-factor/operations";
import { ownData, TfaScreenController } from "#shell/two-factor/TfaScreenController";
import { TfaOperationsWidgetState } from "./models";

const REQUEST_FAILED = "pw-ta-request-failed";

/**
 * One list serves all instances, so each `isThere` is handed the widget and looks in that widget's
 * scope.
 */
const prerequisites = [
  ownData(NotificationType.PW_TA_GET_TFA_OPERATIONS_REQUEST, {
    // A save answers with the operator's record just as a load does, so both notices count as its
    // arrival.
    isThere: (widget) =>
      Boolean(widget.getScopeModel(ModelType.POKER_WIDGET_TFA_OPERATIONS_MODEL).getTfaOperations()),
    arrived: [
      NotificationType.PW_TA_GET_TFA_OPERATIONS_SUCCESS,
      NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_SUCCESS,
    ],
    failed: NotificationType.PW_TA_GET_TFA_OPERATIONS_FAILED,
  }),
  ownData(NotificationType.PW_TA_GET_TFA_TYPE_REQUEST, {
    // Tests for truth, so an answer of `{}`, which leaves the type undefined, doesn't meet this
    // prerequisite and ends as a failed load.
    isThere: (widget) =>
      Boolean(widget.getScopeModel(ModelType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL).getTfaType()),
    arrived: [NotificationType.PW_TA_GET_TFA_TYPE_SUCCESS],
    failed: NotificationType.PW_TA_GET_TFA_TYPE_FAILED,
  }),
];

/** Leads the player from a changed choice through the code to the save. */
export class PokerWidgetTfaOperationsScreenController extends TfaScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_CONTROLLER, {
      init: NotificationType.PW_TA_INIT,
      reset: NotificationType.PW_TA_RESET,
      refresh: NotificationType.PW_TA_REFRESH,
      close: NotificationType.PW_TA_SEND_CLOSE,
    });

    // A function, so that each notice looks the model up when it comes and not once at
    // construction.
    const screen = () => this.screenModel;
    this.addScopeHandler(NotificationType.PW_TA_GET_TFA_TYPE_SUCCESS, ({ data }) =>
      screen().setTfaType(data.type),
    );
    this.addScopeHandler(NotificationType.PW_TA_TOGGLE_OPERATION, this.toggleOperation);
    this.addScopeHandler(NotificationType.PW_TA_SET_VERIFY_CODE_STATE, this.askForCode);
    this.addScopeHandler(NotificationType.PW_TA_CHANGE_WIDGET_STATE, (step) => screen().setWidgetState(step));

    this.addScopeHandler(NotificationType.PW_TA_SEND_CODE, this.sendCode);
    // Only records that a code went out. The wait before the next one is started by the timer
    // controller, which listens to the same notice.
    this.addScopeHandler(NotificationType.PW_TA_SEND_CODE_SUCCESS, () => screen().setCodeWasSent(true));
    this.addScopeHandler(NotificationType.PW_TA_SEND_CODE_FAILED, (result) =>
      showFailure(this, result, REQUEST_FAILED, { prefer: "title" }),
    );
    // Typing hides the error of the previous attempt together with storing the new code.
    this.addScopeHandler(NotificationType.PW_TA_CODE_CHANGE, (code) =>
      screen().update({ code, showError: false }),
    );
    this.addScopeHandler(NotificationType.PW_TA_CHECK_CODE, this.checkCode);
    this.addScopeHandler(NotificationType.PW_TA_CHECK_CODE_SUCCESS, this.onCodeChecked);
    this.addScopeHandler(NotificationType.PW_TA_CHECK_CODE_FAILED, this.onCheckFailed);

    this.addScopeHandler(NotificationType.PW_TA_CHANGE_TFA_OPERATIONS, this.save);
    this.addScopeHandler(NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_SUCCESS, this.onSaved);
    this.addScopeHandler(NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_FAILED, (result) =>
      showFailure(this, result, textOfFailure(result, REQUEST_FAILED), { prefer: "title" }),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL);
  }

  private get dataModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_TFA_OPERATIONS_MODEL);
  }

  protected override getPrerequisites() {
    return prerequisites;
  }

  /**
   * With no stored record the update gets an empty one in place of a null.
   */
  protected fillScreen(): void {
    this.updateOperations(this.dataModel.getTfaOperations() ?? {});
  }

  /**
   * An authenticator app makes its own codes, so for it nothing is sent. The step changes in
   * either case and doesn't wait for the sending to succeed.
   */
  private askForCode = (): void => {
    if (isCodeSent(this.screenModel.getTfaType()))
      this.sendScopeNotification(NotificationType.PW_TA_SEND_CODE);
    this.sendScopeNotification(
      NotificationType.PW_TA_CHANGE_WIDGET_STATE,
      TfaOperationsWidgetState.VERIFY_CODE,
    );
  };

  private sendCode = (): void => {
    const type = this.screenModel.getTfaType();
    if (type) this.sendScopeNotification(NotificationType.PW_TA_SEND_CODE_REQUEST, { type });
  };

  private checkCode = (): void => {
    // While a save is running a further check is ignored, since its valid answer would start a
    // second save of the same choice.
    const { code, tfaType: type } = this.screenModel.fields;
    if (type && !this.dataModel.getChangeTfaOperationsRequested())
      this.sendScopeNotification(NotificationType.PW_TA_CHECK_CODE_REQUEST, { code, type });
  };

  /**
   * The request can succeed and the code still be wrong: that case stays at the code step and
   * shows an error at the field.
   */
  private onCodeChecked = ({ data }: Success<CodeCheck>): void => {
    if (data.isValid) this.sendScopeNotification(NotificationType.PW_TA_CHANGE_TFA_OPERATIONS);
    else this.showErrors({ code: this.getLocalizedText("pw-ta-code-invalid-error") });
  };

  private onCheckFailed = (result: RequestResult): void => {
    // Splits the failure by what this step can show. With "Too short" for `code` and a general
    // "Locked", the first comes back for the field and the second is shown as a message. Without
    // field errors there is nothing to store.
    const errors = showFailure(this, result, REQUEST_FAILED, { shown: ["code"] });
    if (errors) this.showErrors(errors);
  };

  private save = (): void => {
    const body = this.createChangeTfaOperationsData();
    this.sendScopeNotification(NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_REQUEST, body);
  };

  private onSaved = ({ data, isPast }: Success<TfaOperations>): void => {
    // An answer past its time must not undo newer edits. If {withdrawal: true, login: true} was
    // saved and the player has since unticked withdrawal, the screen keeps {withdrawal: false,
    // login: true}. An answer in time is applied without this test.
    if (isPast && this.screenModel.isEditedSince(data)) return;
    // Puts the code entry back to its defaults, so the used code is gone and the next change asks
    // for a new one.
    this.screenModel.update({ ...codeEntryFields, widgetState: TfaOperationsWidgetState.NONE });
    this.updateOperations(data);
  };

  private showErrors(errors: Record<string, string>): void {
    this.screenModel.update({ errors, showError: true });
  }
}
