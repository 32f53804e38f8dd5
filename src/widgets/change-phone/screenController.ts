import type { RequestResult } from "#framework/requests/GuardedRequests";
import { showFailure } from "#framework/requests/showFailure";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { PokerWidgetClientModel } from "#shell/client/PokerWidgetClientModel";
import type { Codes, PokerWidgetChangePhoneController } from "./dataController";
import { ChangePhoneState, hasCodes, type PokerWidgetChangePhoneScreenModel, toPlainNumber } from "./models";

/** Leads the player from the new number to the codes that confirm it. */
export class PokerWidgetChangePhoneScreenController extends PokerWidgetBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_PHONE_SCREEN_CONTROLLER);

    const screen = () => this.screenModel;
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_OLD_PHONE_NUMBER, (text) =>
      screen().setCurrentNumber(text),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_NUMBER, (text) =>
      screen().setNewNumber(text),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_OLD_PHONE_CODE, (text) =>
      screen().setOldPhoneCode(text),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_CODE, (text) =>
      screen().setNewPhoneCode(text),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CHANGE_COUNTRY_ID, (id) => screen().setCountryId(id));

    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_NEW_PHONE, this.sendNewPhone);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_NEW_PHONE_SUCCESS, () =>
      screen().setState(ChangePhoneState.VALIDATE_CODES),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_NEW_PHONE_FAILED, this.showErrors);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_CODES, this.sendCodes);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_CODES_SUCCESS, this.finish);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_CODES_FAILED, this.showErrors);
    this.addScopeHandler(NotificationType.WA_CH_PH_CANCEL, () =>
      this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_CLOSE),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CLEAR, () => this.resetFields());

    this.addScopeHandler(NotificationType.WA_OK, this.confirm);
    this.addScopeHandler(NotificationType.WA_CLOSE, () =>
      this.sendScopeNotification(NotificationType.WA_CH_PH_CANCEL),
    );
    this.addScopeHandler(NotificationType.PW_ON_SHOW, this.show);
    this.addScopeHandler(NotificationType.PW_ON_HIDE, () => screen().setIsShown(false));

    this.setWidgetsScopeNoteHandler(NotificationType.WA_USER_DETAILS_CHANGED, this.takeUserDetails);
    this.setWidgetsScopeNoteHandler(NotificationType.WA_COUNTRIES_CHANGED, () => this.checkScreenReady());
    this.setWidgetsScopeNoteHandler(NotificationType.WA_GET_USER_DETAILS_FAILED, this.showScreenError);
    this.setWidgetsScopeNoteHandler(NotificationType.WA_GET_COUNTRIES_FAILED, this.showScreenError);
  }

  override init(): unknown {
    this.resetFields();
    return super.init();
  }

  override get screenModel(): PokerWidgetChangePhoneScreenModel {
    return this.getScopeModel<PokerWidgetChangePhoneScreenModel>(
      ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL,
    )!;
  }

  private get clientModel(): PokerWidgetClientModel {
    return this.getWidgetsScopeModel<PokerWidgetClientModel>(ModelType.POKER_WIDGET_CLIENT_MODEL)!;
  }

  // Getting ready

  private show = (): void => {
    this.screenModel.setIsShown(true);
    this.resetWidget();
    this.initWidget();
  };

  initWidget(): void {
    if (!this.clientModel.getGuest())
      this.sendWidgetsScopeNotification(NotificationType.WA_GET_USER_DETAILS_REQUEST);
  }

  resetWidget(): void {
    this.setWidgetScreenReady(false);
    this.resetFields();
    this.getScopeController<PokerWidgetChangePhoneController>(
      ControllerType.POKER_WIDGET_CHANGE_PHONE_CONTROLLER,
    )?.resetData();
  }

  private resetFields(): void {
    const { screenModel } = this;
    screenModel.lock();
    screenModel.setState(ChangePhoneState.PHONE_CHANGE);
    screenModel.setCurrentNumber("");
    screenModel.setNewNumber("");
    screenModel.setOldPhoneCode("");
    screenModel.setNewPhoneCode("");
    screenModel.setCountryId(0);
    screenModel.setErrors(null);
    screenModel.unlock();
  }

  private takeUserDetails = (): void => {
    this.screenModel.setCurrentNumber(this.clientModel.getUserDetails()?.phoneNumber ?? "");
    this.checkScreenReady();
  };

  /** The form needs the player's details and the countries. */
  private checkScreenReady(): void {
    if (this.screenModel.getScreenReady() || !this.clientModel.getUserDetails()) return;
    if (this.clientModel.getCountries()) this.setWidgetScreenReady(true);
    else this.sendWidgetsScopeNotification(NotificationType.WA_GET_COUNTRIES_REQUEST);
  }

  /** The shell offers to refresh; without this the player would look at a spinner for ever. */
  private showScreenError = (): void => {
    const { screenModel } = this;
    if (screenModel.getIsShown() && !screenModel.getScreenReady())
      showFailure(this, { success: false }, "pw-change-phone-request-failed");
  };

  // The two steps

  private sendNewPhone = (): void => {
    const phoneNumber = toPlainNumber(this.screenModel.getNewNumber());
    this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_NEW_PHONE_REQUEST, { phoneNumber });
    this.screenModel.setErrors(null);
  };

  private sendCodes = (): void => {
    const { screenModel } = this;
    const codes: Codes = { newPhoneCode: screenModel.getNewPhoneCode() };
    if (screenModel.getCurrentNumber()) codes.oldPhoneCode = screenModel.getOldPhoneCode();
    this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_CODES_REQUEST, codes);
    screenModel.setErrors(null);
  };

  /** The fresh details bring the number as the operator now has it, and with it the first step. */
  private finish = (): void => {
    const phoneNumber = this.screenModel.getNewNumber();
    this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_PHONE_CHANGED, { phoneNumber });
    this.sendScopeNotification(NotificationType.WA_CH_PH_CLEAR);
    this.setWidgetScreenReady(false);
    this.sendWidgetsScopeNotification(NotificationType.WA_GET_USER_DETAILS_REQUEST);
  };

  /** The host's "ok" does what the step's main button does. */
  private confirm = (): void => {
    if (this.enableSubmitNewPhone()) this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_NEW_PHONE);
    else if (this.enableSubmitCodes()) this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_CODES);
  };

  protected enableSubmitNewPhone(): boolean {
    const { screenModel } = this;
    return screenModel.getState() === ChangePhoneState.PHONE_CHANGE && Boolean(screenModel.getNewNumber());
  }

  protected enableSubmitCodes(): boolean {
    const { screenModel } = this;
    const fields = {
      currentNumber: screenModel.getCurrentNumber(),
      oldPhoneCode: screenModel.getOldPhoneCode(),
      newPhoneCode: screenModel.getNewPhoneCode(),
    };
    return screenModel.getState() === ChangePhoneState.VALIDATE_CODES && hasCodes(fields);
  }

  // Failures

  private showErrors = (result: RequestResult): void => {
    const errors = showFailure(this, result, "pw-change-phone-request-failed");
    if (errors) this.screenModel.setErrors(errors);
  };
}
