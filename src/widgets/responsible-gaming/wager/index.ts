/*
 * Sets up the wager limit page, where an amount goes together with a period. The controller
 * answers the questions its base class leaves open, reading what the player has entered from the
 * shared custom limits, and the initializer registers it with the page's model and the periods on
 * offer.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { AmountLimitController } from "../amountController";
import { WidgetRGPlayerLimitKey, WidgetRGPlayerLimitType, WidgetRGTabType } from "../codes";
import type { LimitValues } from "../models";
import * as Period from "../Period";
import { pageInitializer } from "../pageInitializer";

/** One amount for a period of the player's choice. The inputs always start empty. */
export class WidgetResponsibleGamingWagerController extends AmountLimitController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_RESPONSIBLE_GAMING_WAGER_CONTROLLER);
  }

  protected getPageName() {
    return WidgetRGTabType.WAGER;
  }

  protected getTypeLimit() {
    return WidgetRGPlayerLimitType.WAGER_LIMIT;
  }

  protected override getPeriod() {
    // A period that was never set becomes null, while Period.NONE is passed on as it is.
    return this.getCustomLimits().WAGER_PERIOD ?? null;
  }

  protected override getAllowedLimitValues(key: keyof LimitValues) {
    // Only the period has a list of allowed values. For the amount, null says that there is no
    // such list.
    return key === WidgetRGPlayerLimitKey.WAGER_PERIOD ? this.getScopeParam(ParamType.wagerPeriods) : null;
  }

  protected getNewCustomLimits(): LimitValues {
    return { WAGER_AMOUNT: 0, WAGER_PERIOD: Period.NONE };
  }

  /**
   * The limit counts as active by its amount alone: 0 or a missing amount means inactive, whatever
   * the period is.
   */
  protected override getCustomLimitsActive(): boolean {
    return (this.getCustomLimits().WAGER_AMOUNT ?? 0) > 0;
  }

  protected override getCustomLimitsValue(): number {
    // The edited amount is in the units that are shown, so it is converted before it leaves the
    // page.
    return this.toCash(this.getCustomLimits().WAGER_AMOUNT);
  }
}

/**
 * The periods are a default under a parameter name, and the controller reads them back by that
 * name. Period.NONE has to be among them, as it is the value a new limit starts with.
 */
export default class WidgetResponsibleGamingWagerInitializer extends pageInitializer({
  initializer: ControllerType.WIDGET_RESPONSIBLE_GAMING_WAGER_INITIALIZER,
  model: ModelType.WIDGET_RESPONSIBLE_GAMING_WAGER_MODEL,
  controller: [
    ControllerType.WIDGET_RESPONSIBLE_GAMING_WAGER_CONTROLLER,
    WidgetResponsibleGamingWagerController,
  ],
  defaults: { [ParamType.wagerPeriods]: [Period.NONE, Period.DAY, Period.WEEK, Period.MONTH] },
}) {}
