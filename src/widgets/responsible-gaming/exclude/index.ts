/*
 * Lets the player exclude themselves for one of the offered periods. The period travels as a
 * duration in minutes both ways, and is turned back into a code for the screen and the question. A
 * save asks first, then records the exclusion locally, and only then loads the limits again.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { WidgetRGPlayerLimitKey, WidgetRGPlayerLimitType, WidgetRGTabType } from "../codes";
import type { LimitRecord } from "../contentController";
import { WidgetResponsibleGamingContentController } from "../contentController";
import type { LimitValues, NewLimit } from "../models";
import * as Period from "../Period";
import { pageInitializer } from "../pageInitializer";
import { texts } from "./texts";

/** The player shuts themselves out for a while, after one more question. */
export class WidgetResponsibleGamingExcludeController extends WidgetResponsibleGamingContentController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_RESPONSIBLE_GAMING_EXCLUDE_CONTROLLER);
  }

  protected getPageName() {
    return WidgetRGTabType.EXCLUDE;
  }

  protected getTypeLimit() {
    return WidgetRGPlayerLimitType.SELF_EXCLUDE;
  }

  protected override getPeriod() {
    return this.getCustomLimits().SELF_EXCLUDE_PERIOD ?? Period.NONE;
  }

  protected override getAllowedLimitValues(key: keyof LimitValues) {
    const isPeriod = key === WidgetRGPlayerLimitKey.SELF_EXCLUDE_PERIOD;
    // Only the period is tied to the offered list; null lets the other keys take any value.
    return isPeriod ? this.getScopeParam(ParamType.selfExclusionPeriods) : null;
  }

  protected getNewCustomLimits(): LimitValues {
    const limit = this.getCurrentLimit();
    // Any current limit turns the switch on, whatever its period.
    return { SELF_EXCLUDE_ACTIVE: Boolean(limit), SELF_EXCLUDE_PERIOD: limit?.period ?? Period.NONE };
  }

  protected override getCustomLimitsActive(): boolean {
    return Boolean(this.getCustomLimits().SELF_EXCLUDE_ACTIVE);
  }

  protected override getCustomLimitsValue(): number {
    // NONE gives 0 minutes, which isConfirmed turns down. A month is as long as the calendar makes
    // it, such as 44640 minutes for 31 days.
    return this.getPeriodEnum().getPeriodInMinutes(this.getPeriod());
  }

  protected override getRequestDataChangeLimits(limit: NewLimit): object {
    return { ...limit, duration: limit.value };
  }

  protected override getConvertedPeriod(record: LimitRecord): string {
    // Minutes here, where the base would take days: 1440 is a day, but as a number of days it
    // would match nothing. Without a duration the base decides by period or dates.
    return record.duration
      ? this.getPeriodEnum().getPeriodByMinutes(record.duration)
      : super.getConvertedPeriod(record);
  }

  /** A switch that was turned on and not saved goes back first, so it never shows an exclusion that doesn't hold. */
  protected override updateLimitsFromServer(): Promise<void> {
    // The base can't be relied on for this, since an empty reply never reaches storeLimits and
    // would leave the switch on.
    this.updateLimitsOnScreen();
    return super.updateLimitsFromServer();
  }

  /** It holds at once, and must show so even when the limits can't be loaded now. */
  protected override handleSaved({ value }: NewLimit): void {
    // The record goes into the stored limits, not just onto the switch, because the reload that
    // follows first redraws the screen from them.
    this.storeLimits([{ duration: value ?? undefined }]);
  }

  protected override async isConfirmed({ value }: NewLimit): Promise<boolean> {
    // The switch is on but no period is chosen: no question, and the reload turns the switch off
    // again.
    if (!value) return false;
    const period = this.getPeriodEnum().getPeriodByMinutes(value);
    // The code found from the minutes ends the text's key: 10080 gives
    // `w-rg-exclude-confirmation-item.WEEK`.
    const length = this.getLocalizedText(`w-rg-exclude-confirmation-item.${period}`);
    return this.confirm(this.getLocalizedText("w-rg-exclude-popup-confirmation", { 0: length }));
  }
}

export default class WidgetResponsibleGamingExcludeInitializer extends pageInitializer({
  initializer: ControllerType.WIDGET_RESPONSIBLE_GAMING_EXCLUDE_INITIALIZER,
  model: ModelType.WIDGET_RESPONSIBLE_GAMING_EXCLUDE_MODEL,
  controller: [
    ControllerType.WIDGET_RESPONSIBLE_GAMING_EXCLUDE_CONTROLLER,
    WidgetResponsibleGamingExcludeController,
  ],
  defaults: {
    [ParamType.selfExclusionPeriods]: [
      Period.NONE,
      Period.DAY,
      Period.WEEK,
      Period.WEEKS_2,
      Period.MONTH,
      Period.THREE_MONTHS,
    ],
  },
  texts,
}) {}
