import type { ScopeAccess } from "#framework/ScopeAccess";
import * as AnalyticsTimingCategory from "#registry/codes/AnalyticsTimingCategory";
import * as AnalyticsTimingVar from "#registry/codes/AnalyticsTimingVar";
import * as NotificationType from "#registry/NotificationType";

/** Each time goes to the host twice: in the form of older hosts and in that of newer ones. */
function reporter(timingVar: string, timingCategory: string, name: string) {
  return (sender: ScopeAccess, label: string, time: number): void => {
    sender.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_TIMING_deprecated, {
      timingVar,
      timingCategory,
      timingLabel: label,
      timingValue: time,
    });
    sender.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_TIMING, {
      timing_name: name,
      timing_description: label,
      time,
    });
  };
}

/** How many milliseconds the player waited for a page. */
export const reportLoadTime = reporter(
  AnalyticsTimingVar.LOAD,
  AnalyticsTimingCategory.WIDGETS_deprecated,
  AnalyticsTimingCategory.WIDGETS,
);

/** How many milliseconds a web call took. */
export const reportRequestTime = reporter(
  AnalyticsTimingVar.REQUEST,
  AnalyticsTimingCategory.API_deprecated,
  AnalyticsTimingCategory.API,
);
