import { promotions } from "#web-api/promotions";
import { isRefused } from "#web-api/readAttributes";
import { type Attributes, attributesOf, type ReplyDocument, resourcesOf } from "#web-api/replyDocument";

/** What a code has let the player into. */
export interface Membership extends Attributes {
  resourceType?: string;
}

interface CodeReply extends ReplyDocument {
  isJoinCode?: boolean;
}

/** Nothing tells a task's code from a promotion's, so it is tried as the one and then as the other. */
export async function redeemCode(code: string, isSamePlayer: () => boolean): Promise<CodeReply> {
  const service = promotions.promotionsWebService;
  const reply = await service.tasksMembershipParams({ code });
  if (!isRefused(reply) || !isSamePlayer()) return reply;
  const joined = await service.confirmMembership({ joinCode: code }, { urlData: { include: "promotion" } });
  return { ...joined, isJoinCode: true };
}

export function readMemberships(reply: CodeReply): Membership | Membership[] | undefined {
  if (isRefused(reply) || !reply.data) return undefined;
  const memberships = resourcesOf(reply).map((resource) => ({
    resourceType: resource.type,
    ...attributesOf(resource),
  }));
  return reply.isJoinCode ? memberships : (memberships[0] ?? {});
}
