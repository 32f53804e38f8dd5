import { type Attributes, type ReplyDocument, readsFalse, resourcesOf } from "./replyDocument";

/** The answer to a call that changes something is no when it has errors, or a result whose `success` reads false. */
export const isRefused = (reply: ReplyDocument): boolean =>
  Boolean(reply.errors) || resourcesOf(reply).some(({ attributes }) => readsFalse(attributes?.success));

/** The reply itself, for operations whose good answer needs no data; undefined when it says no. */
export const unlessRefused = (reply: ReplyDocument) => (isRefused(reply) ? undefined : reply);

/** The attributes of the one resource that a good reply brings; undefined when the reply says no or has none. */
export function readAttributes(reply: ReplyDocument): Attributes | undefined {
  return isRefused(reply) || Array.isArray(reply.data) ? undefined : reply.data?.attributes;
}

/** Reads only a reply that has data and no errors. */
export function whenGood<Result>(read: (reply: ReplyDocument) => Result) {
  return (reply: ReplyDocument): Result | undefined =>
    reply.data && !reply.errors ? read(reply) : undefined;
}
