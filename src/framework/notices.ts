import type { NoticeBodies } from "#registry/notices";

/**
 * A name under which widgets send different bodies; each says once what its own is:
 * `const CHANGE_TAB = NotificationType.CHANGE_TAB as Notice<Tab>`
 */
export type Notice<Body> = string & { readonly carries: Body };

/** What travels with a notification. */
export type NoticeBody<Name extends string> =
  Name extends Notice<infer Body> ? Body : Name extends keyof NoticeBodies ? NoticeBodies[Name] : unknown;

export type NoticeHandler<Name extends string = string> = (body: NoticeBody<Name>) => unknown;

/**
 * The arguments behind a notification's name: a declared body must be given, unless nothing travels. Other arguments
 * may follow it.
 */
export type NoticeArguments<Name extends string, Rest extends unknown[] = []> =
  undefined extends NoticeBody<Name> ? [body?: NoticeBody<Name>, ...Rest] : [body: NoticeBody<Name>, ...Rest];
