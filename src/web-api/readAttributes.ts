import type { Attributes, ReplyDocument } from "./replyDocument";

/** The attributes of the one resource that a good reply brings; undefined when the reply says no or has none. */
export function readAttributes({ errors, data }: ReplyDocument): Attributes | undefined {
  return errors || Array.isArray(data) ? undefined : data?.attributes;
}

/** The reply itself, for operations whose good answer needs no data; undefined when it says no. */
export const unlessRefused = (reply: ReplyDocument) => (reply.errors ? undefined : reply);

/** Reads only a reply that has data and no errors. */
export function whenGood<Result>(read: (reply: ReplyDocument) => Result) {
  return (reply: ReplyDocument): Result | undefined =>
    reply.data && !reply.errors ? read(reply) : undefined;
}
