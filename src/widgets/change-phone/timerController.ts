import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { PokerWidgetChangePhoneTimerModel } from "./models";

/** Counts down, by the clock, the seconds until the codes may be sent again. */
export class PokerWidgetChangePhoneTimerController extends PokerWidgetBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_PHONE_TIMER_CONTROLLER);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_NEW_PHONE_SUCCESS, () => {
      this.model.setSendCodesTime(Date.now());
      this.updateTimer();
    });
    this.addScopeHandler(NotificationType.WA_CH_PH_CLEAR, () => this.clearTimer());
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_ON_PERIODIC, () => this.updateTimer());
  }

  private get model(): PokerWidgetChangePhoneTimerModel {
    return this.getScopeModel<PokerWidgetChangePhoneTimerModel>(
      ModelType.POKER_WIDGET_CHANGE_PHONE_TIMER_MODEL,
    )!;
  }

  private updateTimer(): void {
    const sendCodesTime = this.model.getSendCodesTime();
    if (!sendCodesTime) return;
    const waitTime = this.getScopeParam<number>(ParamType.resendWaitTime) ?? 0;
    const secondsLeft = waitTime - (Date.now() - sendCodesTime) / 1000;
    if (secondsLeft > 0) this.model.setResendWaitTime(secondsLeft);
    else this.clearTimer();
  }

  private clearTimer(): void {
    this.model.setSendCodesTime(0);
    this.model.setResendWaitTime(0);
  }
}
