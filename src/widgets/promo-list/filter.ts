/*
 * Decides whether a single promotion gets a card, without changing anything. It must pass three
 * tests in turn: its states aren't excluded, the mode or the search wants it, and it belongs under
 * the current tab. The screen controller runs this over the whole list whenever the list, the tab
 * or the search text changes.
 */
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import type { Id } from "#services/helper/serverValues";
import { containsText } from "#shell/lists/containsText";
import type { Promotion } from "#web-api/promotionRecords";
import { PromoListTabType, PromoListWidgetMode } from "./codes";

export interface Filter {
  mode: string;
  promotionIds: Id[];
  currentTab: string;
  searchText: string;
  guest: boolean;
  promoStateExclude: number[];
  promoRememberStatusExclude: number[];
}

/**
 * This holds in joined mode too, so naming a draft doesn't show it. Without a membership the
 * status is undefined, which matches no number in the list.
 */
function isExcluded({ state, promotionMemberState }: Promotion, filter: Filter): boolean {
  return (
    filter.promoStateExclude.some((excluded) => excluded === state) ||
    filter.promoRememberStatusExclude.some((excluded) => excluded === promotionMemberState?.status)
  );
}

/**
 * The ids [1, 2] become "1,2" and then "1" and "2", so the id 12 isn't taken for one of them.
 */
function isWanted({ id, name, isHidden, isGuestAllowed }: Promotion, filter: Filter): boolean {
  // A host may name the ids as texts, and an address names them all in one.
  if (filter.mode === PromoListWidgetMode.JOINED_PROMOTIONS)
    return String(filter.promotionIds).split(",").includes(String(id));
  if (isHidden || (filter.guest && !isGuestAllowed)) return false;
  return containsText(name, filter.searchText);
}

function isUnderTab(promotion: Promotion, { currentTab, guest }: Filter): boolean {
  if (currentTab === PromoListTabType.ALL) return true;
  // A guest has no membership to sort by, so even an ended promotion shows under the first tab
  // alone.
  if (guest) return false;
  const status = promotion.promotionMemberState?.status;
  const isFinished = status === MemberStatus.FINISHED;
  // A finished membership with an active reward isn't over yet: it stays under the active tab
  // until the reward is done.
  const isOver = promotion.state === PromoStatus.COMPLETED || (isFinished && !promotion.hasActiveReward);
  if (currentTab === PromoListTabType.COMPLETED) return isOver;
  const takesPart = isFinished || status === MemberStatus.ACTIVE || status === MemberStatus.UNCONFIRMED;
  return currentTab === PromoListTabType.ACTIVE && takesPart && !isOver;
}

export function filterPromotions(promotion: Promotion, filter: Filter): boolean {
  return !isExcluded(promotion, filter) && isWanted(promotion, filter) && isUnderTab(promotion, filter);
}
