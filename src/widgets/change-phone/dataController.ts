import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { findInRecord, hasEntries } from "#shell/profile/playerRecord";
import { readAttributes, unlessRefused } from "#web-api/readAttributes";
import type { Attributes } from "#web-api/replyDocument";

export interface Codes {
  newPhoneCode: string;
  /** Only for an account that has a number. */
  oldPhoneCode?: string;
}

export interface PhoneChange {
  /** The new number as its field showed it when the codes were sent. */
  phoneNumber: string;
  /** The player's record, as far as the operator has answered with it. */
  data: Attributes;
}

/** Sends the new number and the codes to the operator, and tells the host how it ended. */
export class PokerWidgetChangePhoneController extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () => this.model);
  private readonly changes = new GuardedChanges(this, () => this.model);

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_PHONE_CONTROLLER);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_NEW_PHONE_REQUEST, this.sendNewPhone);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_CODES_REQUEST, this.sendCodes);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_PHONE_CHANGED, (data) =>
      this.tellHost(WidgetMessageType.ON_PHONE_NUMBER_CHANGED, data),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_CLOSE, () =>
      this.tellHost(WidgetMessageType.ON_CLOSE),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CLEAR, () => this.resetData());
  }

  private get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CHANGE_PHONE_MODEL);
  }

  /** The codes on their way belong to what was entered before, perhaps by another player. */
  resetData(): void {
    this.requests.reset();
    this.changes.reset();
  }

  private sendNewPhone = (data: { phoneNumber: string }): Promise<void> =>
    this.requests.send({
      flag: "changePhoneRequested",
      call: () => this.getWidgetsScopeParam(ParamType.userWebService).changePhone(data),
      read: unlessRefused,
      success: NotificationType.WA_CH_PH_SEND_NEW_PHONE_SUCCESS,
      failed: NotificationType.WA_CH_PH_SEND_NEW_PHONE_FAILED,
    });

  private sendCodes = (codes: Codes): Promise<void> => {
    const { newNumber: phoneNumber } = this.getScopeModel(
      ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL,
    ).fields;
    return this.changes.send({
      flag: "validateCodesRequested",
      call: () => this.getWidgetsScopeParam(ParamType.userWebService).changePhoneValidateCodes(codes),
      read: readAttributes,
      lookUp: findInRecord(this, (record) => hasEntries(record, { phoneNumber })),
      success: (result) =>
        this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_CODES_SUCCESS, { ...result, phoneNumber }),
      failed: (result) => this.sendScopeNotification(NotificationType.WA_CH_PH_SEND_CODES_FAILED, result),
    });
  };
}
