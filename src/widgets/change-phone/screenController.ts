import type { RequestResult } from "#framework/requests/calls";
import { showFailure } from "#framework/requests/showFailure";
import { isRecorded, lacksCountry, toDialledNumber } from "#kit/logic/telephone";
import * as ControllerType from "#registry/ControllerType";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { textOfFailure } from "#shell/form/textOfFailure";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import type { Codes, PhoneChange } from "./dataController";
import { ChangePhoneState, hasCodes } from "./models";

const REQUEST_FAILED = "pw-change-phone-request-failed";

/** Leads the player from the new number to the codes that confirm it. */
export class PokerWidgetChangePhoneScreenController extends ScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_PHONE_SCREEN_CONTROLLER);

    const screen = () => this.screenModel;
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_OLD_PHONE_NUMBER, (text) =>
      screen().setCurrentNumber(text),
    );
    // What was wrong with it was wrong with the former one.
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_NUMBER, (newNumber) =>
      screen().update({ newNumber, errors: null }),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_OLD_PHONE_CODE, (text) =>
      screen().setOldPhoneCode(text),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_CODE, (text) =>
      screen().setNewPhoneCode(text),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_COUNTRY_ID, (id) => screen().setCountryId(id));

    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_NEW_PHONE, this.sendNewPhone);
    this.addScopeHandler(NotificationType.WA_HAVE_CODE, () => {
      if (this.checkNewNumber()) screen().setState(ChangePhoneState.VALIDATE_CODES);
    });
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_NEW_PHONE_SUCCESS, () =>
      screen().setState(ChangePhoneState.VALIDATE_CODES),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_NEW_PHONE_FAILED, (result) =>
      this.updateErrorsFromResponse(result, REQUEST_FAILED),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_CODES, this.sendCodes);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_CODES_SUCCESS, this.finish);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_CODES_FAILED, (result) =>
      this.updateErrorsFromResponse(result, textOfFailure(result, REQUEST_FAILED)),
    );
    // Who notices a slip in the number now would wait for a code in vain.
    this.addScopeHandler(NotificationType.WA_CH_PH_START_OVER, () =>
      screen().update({
        state: ChangePhoneState.PHONE_CHANGE,
        ...{ oldPhoneCode: "", newPhoneCode: "", errors: null },
      }),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CANCEL, () =>
      this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_CLOSE),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CLEAR, () => this.resetFields());

    this.addScopeHandler(NotificationType.WA_OK, this.confirm);
    this.addScopeHandler(NotificationType.WA_CLOSE, () =>
      this.sendScopeNotification(NotificationType.WA_CH_PH_CANCEL),
    );
    this.setWidgetsScopeNoteHandler(NotificationType.WA_USER_DETAILS_CHANGED, () =>
      screen().setCurrentNumber(this.clientModel.getUserDetails()?.phoneNumber ?? ""),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL);
  }

  // Getting ready

  protected override getPrerequisites() {
    return [SharedData.userDetails, SharedData.countries];
  }

  /** The number may have been changed elsewhere, so the details are always asked for. */
  override initWidget(): void {
    if (!this.clientModel.getGuest()) this.prerequisites.request(SharedData.userDetails);
  }

  override resetWidget(): void {
    super.resetWidget();
    this.resetFields();
    this.getScopeController(ControllerType.POKER_WIDGET_CHANGE_PHONE_CONTROLLER).resetData();
  }

  private resetFields(): void {
    const { isShown, screenReady } = this.screenModel.fields;
    this.screenModel.reset({ isShown, screenReady });
  }

  // The two steps

  protected getSendNewPhoneRequestData(): { phoneNumber: string } {
    return { phoneNumber: toDialledNumber(this.screenModel.getNewNumber()) };
  }

  /** Shows what the number lacks, and tells whether a code can come there. */
  private checkNewNumber(): boolean {
    const { phoneNumber } = this.getSendNewPhoneRequestData();
    const isIncomplete = lacksCountry(phoneNumber, this.screenModel.getCountryId());
    this.screenModel.setErrors(
      isIncomplete ? { phoneNumber: ValidationErrorType.COUNTRY_CODE_MISSING } : null,
    );
    return !isIncomplete;
  }

  private sendNewPhone = (): void => {
    if (!this.checkNewNumber()) return;
    const data = this.getSendNewPhoneRequestData();
    this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_NEW_PHONE_REQUEST, data);
  };

  private sendCodes = (): void => {
    const { currentNumber, oldPhoneCode, newPhoneCode } = this.screenModel.fields;
    const codes: Codes = currentNumber ? { newPhoneCode, oldPhoneCode } : { newPhoneCode };
    this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_CODES_REQUEST, codes);
    this.screenModel.setErrors(null);
  };

  /**
   * The fresh details bring the number as the operator now has it, and with it the first step. It may be there already,
   * after a new token, with another number.
   */
  private finish = ({ phoneNumber, data }: PhoneChange): void => {
    // A code that came before may belong to another number than the one that was typed now.
    const saved = isRecorded(phoneNumber, data.phoneNumber) ? phoneNumber : String(data.phoneNumber);
    this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_PHONE_CHANGED, { phoneNumber: saved });
    if (this.screenModel.getNewNumber() !== phoneNumber) {
      SharedData.userDetails.ask(this);
      return;
    }
    this.sendScopeNotification(NotificationType.WA_CH_PH_CLEAR);
    this.setWidgetScreenReady(false);
    this.initWidget();
  };

  /** The host's "ok" does what the step's main button does. */
  private confirm = (): void => {
    if (this.enableSubmitNewPhone()) this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_NEW_PHONE);
    else if (this.enableSubmitCodes()) this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_CODES);
  };

  protected enableSubmitNewPhone(): boolean {
    const { state, newNumber } = this.screenModel.fields;
    return state === ChangePhoneState.PHONE_CHANGE && Boolean(newNumber);
  }

  protected enableSubmitCodes(): boolean {
    const { fields } = this.screenModel;
    return fields.state === ChangePhoneState.VALIDATE_CODES && hasCodes(fields);
  }

  /** A refused code may find the first step, which a new token has brought back. */
  private updateErrorsFromResponse(result: RequestResult, textKey: string): void {
    const shown = ["currentNumber", "phoneNumber"];
    if (this.screenModel.getState() === ChangePhoneState.VALIDATE_CODES)
      shown.push("oldPhoneCode", "newPhoneCode");
    const errors = showFailure(this, result, textKey, { shown });
    if (errors) this.screenModel.setErrors(errors);
  }
}
