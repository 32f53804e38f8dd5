/*
 * Passes analytics notices from the widgets' scope on to the host, each as the message type that
 * the table pairs it with. The constructor adds one handler for each row, so a further kind of
 * notice needs only a further row.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";

const messages = {
  [NotificationType.PW_ANALYTIC_SEND]: WidgetMessageType.ANALYTIC_SEND,
  [NotificationType.PW_ANALYTIC_SEND_EVENT]: WidgetMessageType.ANALYTIC_SEND_EVENT,
  [NotificationType.PW_ANALYTIC_SEND_EVENT_deprecated]: WidgetMessageType.ANALYTIC_SEND_EVENT_deprecated,
  [NotificationType.PW_ANALYTIC_SEND_TIMING]: WidgetMessageType.ANALYTIC_SEND_TIMING,
  [NotificationType.PW_ANALYTIC_SEND_TIMING_deprecated]: WidgetMessageType.ANALYTIC_SEND_TIMING_deprecated,
};

/** The host owns the analytics; the widgets only tell it what happened. */
export class PokerWidgetAnalyticsController extends PokerWidgetBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_ANALYTICS_CONTROLLER);
    for (const [notice, message] of Object.entries(messages)) {
      // The notice's body travels unchanged under `data`; nothing is checked or kept here.
      this.addScopeHandler(notice, (data) => this.pokerWidgetSend(message, { data }));
    }
  }
}
