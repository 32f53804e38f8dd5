/*
 * Holds the widget's default settings and its three models: the root with the promotion id, the
 * screen with the loaded promotion and tabs, and the rewards list.
 */
import { modelWith, withFields } from "#framework/modelWith";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as ModelType from "#registry/ModelType";
import type { Id } from "#services/helper/serverValues";
import type { Promotion } from "#web-api/promotionRecords";
import { PromoTab } from "./codes";
import type { RewardRow } from "./rewards/rows";

export const promoSettings = {
  promoId: -1 as Id,
  promoTabs: [PromoTab.REWARDS] as string[],
  /** Seconds. */
  checkRewardActionInterval: 5,
};

/**
 * Adds promoId to the shared root model, starting at 0, whereas the setting of the same name
 * defaults to -1.
 */
export class WidgetPromoRootModel extends withFields(WidgetRootModel, { promoId: 0 as Id }) {}

export class WidgetPromoScreenModel extends modelWith(
  ModelType.WIDGET_PROMO_SCREEN_MODEL,
  {
    isShown: false,
    screenReady: false,
    screenError: false,
    tabs: [] as string[],
    currentTab: null as string | null,
    promotionRequested: false,
    promotion: null as Promotion | null,
  },
  { async: false },
) {}

export class WidgetPromoRewardsScreenModel extends modelWith(
  ModelType.WIDGET_PROMO_REWARDS_SCREEN_MODEL,
  {
    rewards: [] as RewardRow[],
    pullDownActive: false,
    /** The reward members that are being accepted or cancelled right now. */
    rewardAcceptanceRequested: [] as Id[],
  },
  { async: false },
) {}
