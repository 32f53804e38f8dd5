import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as AnalyticsTimingCategory from "#registry/codes/AnalyticsTimingCategory";
import * as AnalyticsTimingVar from "#registry/codes/AnalyticsTimingVar";
import * as NotificationType from "#registry/NotificationType";

/** Tells the host how many milliseconds the player waited for a page, in the form of older hosts and of newer ones. */
export function reportLoadTime(widget: PokerWidgetBaseController, label: string, time: number): void {
  widget.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_TIMING_deprecated, {
    timingVar: AnalyticsTimingVar.LOAD,
    timingCategory: AnalyticsTimingCategory.WIDGETS_deprecated,
    timingLabel: label,
    timingValue: time,
  });
  widget.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_TIMING, {
    timing_name: AnalyticsTimingCategory.WIDGETS,
    timing_description: label,
    time,
  });
}
