/*
 * Requests promotions and turns the replies into nested records. The parser hands a reply with
 * errors to parseErrorsData; otherwise readPromotions follows the relationships of each resource
 * down to the innermost, and every record is read by the first entry of `readers` that fits its
 * type. Text values thus become numbers, dates and lists before a widget sees them. Confirmations
 * take a shorter way and keep the attributes as sent.
 */
import { camelCase, camelCaseToDash, parseDate } from "#services/helper/serverValues";
import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withPromise } from "./operations";
import {
  noMemberState,
  noPromotion,
  noReward,
  noRewardMember,
  noRule,
  noTask,
  type Promotion,
} from "./promotionRecords";
import { PromoHelper } from "./promotionStatus";
import {
  type Attributes,
  camelCaseKeys,
  closeGaps,
  pageInfoOf,
  type ReplyDocument,
  type Resource,
  readRecord,
  relationReader,
  resourcesOf,
} from "./replyDocument";

export class PromotionsWebService extends BaseWebService {
  getPromotions = withPromise("GET promotions");
  getPromotion = withPromise("GET promotions/<promotion>");
  getPromotionTasks = withPromise("GET promotions/<promotion>/tasks");
  getPromotionRewards = withPromise("GET promotions/<promotion>/rewards");
  confirmMembership = withPromise("POST promotions/confirm-membership", { fields: ["joinCode"] });
  promotionConfirmMembership = withPromise("POST promotions/<promotion>/confirm-membership");
  taskMembershipParams = withPromise("POST promotions/tasks/<task>/membership-params");
  tasksMembershipParams = withPromise("POST promotions/tasks/membership-params/code");
  promotionRewardAction = withPromise("POST promotions/reward/<reward>/<action>");
}

export class PromotionsDataParser extends BaseDataParser {
  async parsePromotionsData(document: ReplyDocument) {
    if (document.errors) return this.parseErrorsData(document);
    return { list: this.readPromotions(document), pageInfo: pageInfoOf(document) };
  }

  /**
   * Gives an array even for a single promotion, without the `list` and `pageInfo` that
   * parsePromotionsData adds.
   */
  async parsePromotionData(document: ReplyDocument) {
    return document.errors ? this.parseErrorsData(document) : this.readPromotions(document);
  }

  async parseConfirmMembershipData(document: ReplyDocument) {
    return document.errors ? this.parseErrorsData(document) : resourcesOf(document).map(readMembership);
  }

  async parseTasksMembershipParams(document: ReplyDocument) {
    if (document.errors) return this.parseErrorsData(document);
    const [membership] = resourcesOf(document).map(readMembership);
    // A good reply without resources gives an empty object, so the caller can read fields from it.
    return membership ?? {};
  }

  async parsePromotionConfirmMembershipData(document: ReplyDocument) {
    return document.errors ? this.parseErrorsData(document) : this.parseSuccessData(document);
  }

  parsePromotionRewardActionData = this.parsePromotionConfirmMembershipData;

  /**
   * The type is handed on with the record because tasks and rewards may take their kind from it. A
   * type that fits no entry goes to the base class.
   */
  override getParseAttributesFunctionByType(type: string): (record: Attributes) => Attributes {
    const [, read] = readers.find(([typeStart]) => type.startsWith(typeStart)) ?? [];
    return read ? (record) => read(record, type) : super.getParseAttributesFunctionByType(type);
  }

  private readPromotions(document: ReplyDocument): Promotion[] {
    const readRelated = relationReader(document);

    /** Records refer to each other in both directions; the way back is cut where it would close a circle. */
    const read = (resource: Resource, ancestors: Resource[] = []): Attributes => {
      // The id is set last, so the resource's own id wins over an attribute of that name.
      const record: Attributes = { ...camelCaseKeys(resource.attributes), id: resource.id };
      // A new array for each call: siblings don't block each other, and a resource may appear
      // under two parents. Only its own ancestors are left out, compared by reference.
      const path = [...ancestors, resource];
      for (const [name, relationship] of Object.entries(resource.relationships ?? {})) {
        const field = camelCase(name);
        // The filter has to run before `read` is called on what was found; otherwise a reward and
        // its promotion would call each other without end.
        const related = readRelated(resource, field)
          .filter((found) => !path.includes(found))
          .map((found) => this.valueForRelationship(found, read(found, path)));
        // The shape that was sent decides: a list stays a list, even when nothing in it was found,
        // while a single reference gives the record or null.
        record[field] = Array.isArray(closeGaps(relationship?.data)) ? related : (related[0] ?? null);
      }
      return record;
    };

    return resourcesOf(document).map(
      (resource) => this.parseAttributesByType(resource.type, read(resource)) as Promotion,
    );
  }
}

/**
 * Neither the id nor any relationship is passed on, and the keys stay as the server wrote them.
 */
const readMembership = ({ type, attributes }: Resource) => ({ resourceType: type, ...attributes });

/**
 * Must stand above `readers`, which calls it while the table is being built.
 */
const readAs = (usual: object) => (record: Attributes) => readRecord(usual, record);

/** How records of a type are read, by the beginning of the type; the first that fits holds. */
const readers: [typeStart: string, read: (record: Attributes, type: string) => Attributes][] = [
  ["promotion-task-member-state", readAs({ state: 0 })],
  ["promotion-task-", readTask],
  ["promotion-reward-delivery-rule", readAs(noRule)],
  ["promotion-reward-member-", readAs(noRewardMember)],
  ["promotion-reward-", readReward],
  ["promotion-member-state", readAs(noMemberState)],
  ["promotion", readPromotion],
];

/**
 * The dates and the member state are set after the spread, so they replace the raw values that
 * readRecord leaves in place.
 */
function readPromotion(promotion: Attributes): Attributes {
  return {
    ...readRecord(noPromotion, promotion),
    startStamp: parseDate(promotion.startStamp),
    endStamp: parseDate(promotion.endStamp),
    scheduleStartStamp: parseDate(promotion.scheduleStartStamp),
    scheduleEndStamp: parseDate(promotion.scheduleEndStamp),
    promotionMemberState: firstOf(promotion.promotionMemberState),
  };
}

function readTask(task: Attributes, resourceType: string): Attributes {
  return {
    ...readRecord(noTask, task),
    type: kindOf(task, resourceType, "promotion-task-"),
    promotionTaskMemberState: firstOf(task.promotionTaskMemberState),
  };
}

/**
 * Keeps a missing member apart from an empty list: null or undefined gives undefined, a single
 * record becomes a list of one, and [] is truthy and so stays [].
 */
function readReward(reward: Attributes, resourceType: string): Attributes {
  return {
    ...readRecord(noReward, reward),
    type: kindOf(reward, resourceType, "promotion-reward-"),
    promotionRewardDeliveryRule: firstOf(reward.promotionRewardDeliveryRule),
    promotionRewardMember: reward.promotionRewardMember ? [reward.promotionRewardMember].flat() : undefined,
  };
}

/** The kind of a task or reward stands in its `type`, or at the end of the resource's. */
function kindOf({ type }: Attributes, resourceType: string, typeStart: string): string {
  // For "promotion-task-games" without a `type` attribute, cutting off "promotion-task-" leaves
  // "games".
  return camelCaseToDash(typeof type === "string" ? type : resourceType.slice(typeStart.length));
}

/**
 * An empty list and null both give undefined, so callers have one case for "none".
 */
const firstOf = (related: unknown) => (Array.isArray(related) ? related[0] : (related ?? undefined));

export const promotions = serviceGroup({
  promotionsWebService: PromotionsWebService,
  promotionsDataParser: PromotionsDataParser,
  promoHelper: PromoHelper,
});
