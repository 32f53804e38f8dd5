import type { NoticeBodies } from "#registry/notices";

/** What travels with a notification; those without a declared body may carry anything. */
export type NoticeBody<Name extends string> = Name extends keyof NoticeBodies
  ? NoticeBodies[Name]
  : // biome-ignore lint/suspicious/noExplicitAny: the sender and the handlers of such a notice agree on their own
    any;

export type NoticeHandler<Name extends string = string> = (body: NoticeBody<Name>) => unknown;
