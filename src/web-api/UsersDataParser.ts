import { parseDate } from "#services/helper/serverValues";
import { BaseDataParser } from "./BaseDataParser";
import type { Page } from "./replyDocument";
import {
  type Attributes,
  attributesOfAll,
  includedOf,
  type ReplyDocument,
  type Resource,
  wholeNumber,
} from "./replyDocument";
import type {
  AffiliateProfit,
  Balance,
  Invitation,
  Payout,
  RakebackInfo,
  ReferralCampaign,
  UserDetails,
} from "./userRecords";

export class UsersDataParser extends BaseDataParser {
  parseLoginData = this.parseSuccessData;
  parseStatusData = this.parseSuccessData;
  parseNonceData = this.parseSuccessData;
  parseLoginBlockchainData = this.parseSuccessData;
  parseBindBlockchainData = this.parseSuccessData;
  parseCaptchaVerifyData = this.parseCheckedData;
  parseChangePhoneData = this.parseCheckedData;

  parseBalanceData(document: ReplyDocument): Balance {
    const entries = attributesOfAll<{ currency: string; available: number; inPlay: number; bonus?: number }>(
      document,
    );
    return {
      list: entries.map(({ currency }) => currency),
      info: Object.fromEntries(
        entries.map(({ currency, available, inPlay, bonus = 0 }) => [
          currency,
          { available, inPlay, bonus, total: available + inPlay },
        ]),
      ),
    };
  }

  parsePermissionsData(document: ReplyDocument): { permissions: number[] } {
    const entries = attributesOfAll<{ permissionId: number }>(document);
    return { permissions: entries.map(({ permissionId }) => permissionId) };
  }

  parseUserDetailsData(document: ReplyDocument): UserDetails {
    const details = known(this.parseSuccessData(document)) as UserDetails;
    if (details.registerStamp) details.registerStamp = parseDate(details.registerStamp);

    const additions = {
      groupActivities: includedOf(document, "group-activity").map(({ attributes = {} }) => attributes),
      promotions: includedOf(document, "promotion").map(({ attributes, id }) => ({ ...attributes, id })),
      rakebackInfo: byCurrency<RakebackInfo>(includedOf(document, "rakeback-info")),
      affiliateProfitUnpaid: byCurrency(
        includedOf<AffiliateProfit>(document, "affiliate-profit-unpaid"),
        (profit) => ({ ...profit, totalUnpaidProfit: profit.unpaidProfit + profit.unpaidCasinoProfit }),
      ),
    };
    const present = Object.entries(additions).filter(([, addition]) => Object.keys(addition).length);
    return { ...details, ...Object.fromEntries(present) };
  }

  parseReferralCampaignsData(document: ReplyDocument): ReferralCampaign[] {
    return attributesOfAll<Omit<ReferralCampaign, "id">>(document).map(({ id, name, url, referralCode }) => ({
      id: wholeNumber(id),
      name,
      url,
      referralCode,
    }));
  }

  parseInviteInfoData(document: ReplyDocument) {
    const [invite] = attributesOfAll<{
      campaignId: string;
      campaignName: string;
      referralCode: string;
      url: string;
    }>(document);
    if (!invite) return {};
    const { campaignId, campaignName, referralCode, url } = invite;
    return { campaignId: wholeNumber(campaignId), campaignName, referralCode, url };
  }

  parseInvitationsData(document: ReplyDocument): Page<Invitation> {
    const list = attributesOfAll<Omit<Invitation, "id">>(document).map((invitation) => ({
      ...invitation,
      id: wholeNumber(invitation.id),
      status: wholeNumber(invitation.status),
      inviteCreatedDate: parseDate(invitation.inviteCreatedDate),
      referralRegisteredDate: parseDate(invitation.referralRegisteredDate),
    }));
    return { list, pageInfo: document.meta };
  }

  parseReferralData(document: ReplyDocument): Page<Payout> {
    const list = attributesOfAll<Payout>(document).map((payout) => ({
      ...payout,
      stamp: parseDate(payout.stamp),
    }));
    return { list, pageInfo: document.meta };
  }

  parseVerificationInfo(document: ReplyDocument) {
    const {
      allLevels = [],
      playerVerificationLevels,
      instruction,
    } = this.parseCheckedData<{
      allLevels: { order: number }[];
      playerVerificationLevels: unknown;
      instruction: unknown;
    }>(document);
    return {
      levels: [...allLevels].sort((one, other) => one.order - other.order),
      playerVerificationLevels,
      instruction,
    };
  }

  parseUseRedeemCodeData(document: ReplyDocument) {
    const [result] = attributesOfAll(document);
    return result ? { code: result.code, message: result.message, playerId: result.playerId } : {};
  }
}

/** What the operator doesn't know of the player may come as null, or as a blank. */
function known(attributes: Attributes): Attributes {
  const trimmed = Object.entries(attributes).map(([name, value]) => [
    name,
    typeof value === "string" ? value.trim() : value,
  ]);
  return Object.fromEntries(trimmed.filter(([, value]) => value !== null));
}

/** The resources' attributes under their currencies; of two for one currency the later one stays. */
function byCurrency<A extends Attributes>(
  resources: Resource<A>[],
  convert = (attributes: A) => attributes,
): Record<string, A> {
  return Object.fromEntries(
    resources.map(({ attributes = {} as A }) => {
      const { currency, ...others } = attributes;
      return [currency, convert(others as unknown as A)];
    }),
  );
}
