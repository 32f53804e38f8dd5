/*
 * Turns replies about a player's account into records: balances, permissions, details, referrals
 * and verification levels. Several methods lay the attributes over a record of defaults and then
 * pass the time fields through parseDate. parseUserDetailsData joins the player with the resources
 * included beside it, where byCurrency files the amounts under their currencies. Login, status and
 * captcha replies need nothing special and go to the base class's parsers.
 */
import { mapValues } from "es-toolkit";
import { type Id, parseDate } from "#services/helper/serverValues";
import { BaseDataParser } from "./BaseDataParser";
import type { Page } from "./replyDocument";
import {
  attributesOf,
  fillRecord,
  firstAttributesOf,
  includedOf,
  pageInfoOf,
  type ReplyDocument,
  type Resource,
  readRecord,
  recordsOf,
  resourcesOf,
} from "./replyDocument";
import {
  type Balance,
  type Invitation,
  noCampaign,
  noDetails,
  noInvitation,
  noMoney,
  noPayout,
  noProfit,
  noRakeback,
  type Payout,
  type ReferralCampaign,
  type UserDetails,
} from "./userRecords";

export class UsersDataParser extends BaseDataParser {
  /**
   * These fields are set once the base constructor has run, and take whichever parser the instance
   * has then.
   */
  parseLoginData = this.parseSuccessData;
  parseStatusData = this.parseSuccessData;
  parseNonceData = this.parseSuccessData;
  parseLoginBlockchainData = this.parseSuccessData;
  parseBindBlockchainData = this.parseSuccessData;
  parseCaptchaVerifyData = this.parseCheckedData;
  parseChangePhoneData = this.parseCheckedData;

  parseBalanceData(document: ReplyDocument): Balance {
    // The total leaves out the bonus: available 70, inPlay 30 and bonus 10 give 100. If a currency
    // comes twice, info keeps the later entry while list names it twice.
    const entries = recordsOf(document, { currency: "", ...noMoney });
    return {
      list: entries.map(({ currency }) => currency),
      info: Object.fromEntries(
        entries.map(({ currency, available, inPlay, bonus }) => [
          currency,
          { available, inPlay, bonus, total: available + inPlay },
        ]),
      ),
    };
  }

  parsePermissionsData(document: ReplyDocument): { permissions: number[] } {
    const entries = recordsOf(document, { permissionId: 0 });
    return { permissions: entries.map(({ permissionId }) => permissionId) };
  }

  parseUserDetailsData(document: ReplyDocument): UserDetails {
    // Only the first resource is read as the player. Trimming comes before readRecord and
    // parseDate, so both see the text without its blanks.
    const [player] = resourcesOf(document);
    // Some operators keep a blank for what they don't know.
    const trimmed = mapValues(attributesOf(player), (value) =>
      typeof value === "string" ? value.trim() : value,
    );
    const details: UserDetails = readRecord(noDetails, trimmed);
    details.registerStamp = parseDate(details.registerStamp);

    // A promotion's id is that of its resource, which is spread last to win over an attribute of
    // the same name. The total of unpaid profit is added up here for each currency.
    const additions = {
      groupActivities: includedOf(document, "group-activity").map(({ attributes = {} }) => attributes),
      promotions: includedOf(document, "promotion").map(({ id, attributes }) =>
        readRecord({ id: 0 as Id }, { ...attributes, id }),
      ),
      rakebackInfo: byCurrency(includedOf(document, "rakeback-info"), noRakeback),
      affiliateProfitUnpaid: mapValues(
        byCurrency(includedOf(document, "affiliate-profit-unpaid"), noProfit),
        (profit) => ({ ...profit, totalUnpaidProfit: profit.unpaidProfit + profit.unpaidCasinoProfit }),
      ),
    };
    // Object.keys counts the entries of the arrays as well as the currencies of the records. Empty
    // additions are left out, so they can't replace a detail of the same name with nothing; those
    // that remain do replace it.
    const present = Object.entries(additions).filter(([, addition]) => Object.keys(addition).length);
    return { ...details, ...Object.fromEntries(present) };
  }

  parseReferralCampaignsData(document: ReplyDocument): ReferralCampaign[] {
    return recordsOf(document, noCampaign);
  }

  parseInviteInfoData(document: ReplyDocument) {
    const noLink = { campaignId: 0, campaignName: "", referralCode: "", url: "" };
    return fillRecord(noLink, firstAttributesOf(document));
  }

  parseInvitationsData(document: ReplyDocument): Page<Invitation> {
    // The parsed dates follow the spread, as they have to replace the sent values under the same
    // keys.
    const list = recordsOf(document, noInvitation).map((invitation) => ({
      ...invitation,
      inviteCreatedDate: parseDate(invitation.inviteCreatedDate),
      referralRegisteredDate: parseDate(invitation.referralRegisteredDate),
    }));
    return { list, pageInfo: pageInfoOf(document) };
  }

  parseReferralData(document: ReplyDocument): Page<Payout> {
    const list = recordsOf(document, noPayout).map((payout) => ({
      ...payout,
      stamp: parseDate(payout.stamp),
    }));
    return { list, pageInfo: pageInfoOf(document) };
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
    // sort works in place, so it gets a copy and the parsed array keeps its order. Without any
    // levels the list is empty.
    return {
      levels: [...allLevels].sort((one, other) => one.order - other.order),
      playerVerificationLevels,
      instruction,
    };
  }

  parseUseRedeemCodeData(document: ReplyDocument) {
    const { code, message, playerId } = firstAttributesOf(document);
    return { code, message, playerId };
  }
}

/** The resources' attributes under their currencies; of two for one currency the later one stays. */
function byCurrency<Fields extends object>(resources: Resource[], usual: Fields): Record<string, Fields> {
  return Object.fromEntries(
    resources.map(({ attributes }) => {
      // The currency moves out of the record and becomes its key: { currency: "EUR", unpaidProfit:
      // 5 } is found under EUR, without a currency field.
      const { currency, ...others } = readRecord({ currency: "", ...usual }, attributes);
      return [currency, others as unknown as Fields];
    }),
  );
}
