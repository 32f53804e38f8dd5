import { modelWith, withFields } from "#framework/modelWith";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import * as ModelType from "#registry/ModelType";
import type { Id } from "#services/helper/serverValues";
import type { Promotion } from "#web-api/promotionRecords";
import { PromoListTabType, PromoListWidgetMode } from "./codes";

export const listSettings = {
  promoItemsPerPage: 100_000,
  promoListTabs: [PromoListTabType.ALL, PromoListTabType.ACTIVE, PromoListTabType.COMPLETED],
  promoStateExclude: [PromoStatus.NONE, PromoStatus.DRAFT, PromoStatus.DELETED],
  promoRememberStatusExclude: [MemberStatus.IDLE, MemberStatus.BLOCKED],
  needConfirmForJoin: false,
  widgetMode: PromoListWidgetMode.NONE as string,
  promotionIds: [] as Id[],
  displayPromoFilterBlock: true,
};

export class WidgetPromoListRootModel extends withFields(WidgetRootModel, {
  mode: listSettings.widgetMode,
  promotionIds: listSettings.promotionIds,
  /** The tab that the host asks for. */
  page: null as string | null,
}) {}

export class WidgetPromoListScreenModel extends modelWith(
  ModelType.WIDGET_PROMO_LIST_SCREEN_MODEL,
  {
    isShown: false,
    screenReady: false,
    screenError: false,
    tabs: [] as string[],
    currentTab: "",
    promotionsRequested: false,
    promotions: null as Promotion[] | null,
    filteredPromotions: [] as Promotion[],
    pullDownActive: false,
    searchText: "",
    /** The promotions that the player is joining right now. */
    promotionsConfirmMembershipRequested: [] as Id[],
    /** By promotion, the code that was last sent: after a refusal the player needn't type it all again. */
    joinCodes: {} as Record<Id, string | undefined>,
  },
  { async: false },
) {}
