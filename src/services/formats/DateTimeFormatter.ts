/*
 * Turns a date and a kind code into text through the platform's Intl formatters. The kind picks a
 * writer and a set of fields; the caller's options override those fields, and the writer passes
 * them on with the groups, date or time, that it covers. All writers end in one private method,
 * which rejects unusable dates, fills in default fields and takes a formatter from a cache held by
 * the instance. The locale is read anew for each text, so it is part of the cache key.
 */
import { NUMERIC, SHORT, TWO_DIGIT } from "#registry/codes/DateTimeFormatOption";
import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import { getDateLocale } from "../helper/locales";

type DateOptions = Intl.DateTimeFormatOptions;
type FieldGroup = "date" | "time";

type Writer = "toLocaleTimeString" | "toLocaleDateString" | "toLocaleString";
/**
 * Derived from the method names, so a new public method named in this pattern joins the union by
 * itself. The one excluded needs a kind, while the others are called without arguments.
 */
type Fields = Exclude<Extract<keyof DateTimeFormatter, `getFormat${string}Opt`>, "getFormatDateTimeOpt">;

/** For each kind, the operation that writes it and the one that tells its fields. */
const kinds: Record<string, [Writer, Fields]> = {
  [DateTimeFormatType.SHORT_TIME]: ["toLocaleTimeString", "getFormatShortTimeOpt"],
  [DateTimeFormatType.MEDIUM_TIME]: ["toLocaleTimeString", "getFormatMediumTimeOpt"],
  [DateTimeFormatType.FULL_TIME]: ["toLocaleTimeString", "getFormatFullTimeOpt"],
  [DateTimeFormatType.MEDIUM_DATE]: ["toLocaleDateString", "getFormatMediumDateOpt"],
  [DateTimeFormatType.FULL_DATE]: ["toLocaleDateString", "getFormatFullDateOpt"],
  [DateTimeFormatType.MEDIUM_DATE_MEDIUM_TIME]: ["toLocaleString", "getFormatMediumDateMediumTimeOpt"],
  [DateTimeFormatType.FULL_DATE_MEDIUM_TIME]: ["toLocaleString", "getFormatFullDateMediumTimeOpt"],
  [DateTimeFormatType.FULL_DATE_FULL_TIME]: ["toLocaleString", "getFormatFullDateFullTimeOpt"],
};

/** What the platform shows of a date or a time when nothing is asked for. */
const defaultFields: Record<FieldGroup, DateOptions> = {
  date: { year: NUMERIC, month: NUMERIC, day: NUMERIC },
  time: { hour: NUMERIC, minute: NUMERIC, second: NUMERIC },
};

/**
 * Both styles stand in both groups because Intl throws when a style is combined with single fields
 * such as year, so a style has to keep the defaults out.
 */
const fieldsOfGroup: Record<FieldGroup, (keyof DateOptions)[]> = {
  date: ["weekday", "year", "month", "day", "dateStyle", "timeStyle"],
  time: ["dayPeriod", "hour", "minute", "second", "fractionalSecondDigits", "dateStyle", "timeStyle"],
};

/** Browsers know some languages, such as Kazakh, without their names of months: December is "M12" then. */
const hasMonthNames = (locale: string) =>
  !/^M\d/.test(new Intl.DateTimeFormat(locale, { month: SHORT }).format());

/** Dates and times as the player's region writes them. */
export class DateTimeFormatter {
  /** Making a platform formatter costs a hundred times as much as using one. */
  private readonly formats = new Map<string, Intl.DateTimeFormat>();

  /** A day of another year than the present one is written with its year. */
  formatLocaleDateTime(
    date: Date | null | undefined,
    kind: string = DateTimeFormatType.MEDIUM_DATE_MEDIUM_TIME,
    options: DateOptions = {},
  ): string {
    const fields = { ...this.getFormatDateTimeOpt(kind), ...options };
    // Not every region's year begins in January.
    const yearOf = (day: typeof date) => this.toLocaleDateString(day, { year: NUMERIC });
    // With a present year of 2025, a day in 2024 gains its year and one in 2025 doesn't. Kinds
    // with only a time have no day and skip this; a year the caller set stays.
    if (fields.day && yearOf(date) !== yearOf(new Date())) fields.year ??= NUMERIC;
    return this.getFormatDateTimeFunc(kind)(date, fields);
  }

  getFormatDateTimeFunc(kind: string): DateTimeFormatter[Writer] {
    return this[kinds[kind]?.[0] ?? "toLocaleString"];
  }

  /**
   * An unknown kind gives no fields, so the writer falls back to the numeric defaults of date and
   * time.
   */
  getFormatDateTimeOpt(kind: string): DateOptions {
    const fields = kinds[kind]?.[1];
    return fields ? this[fields]() : {};
  }

  getFormatShortTimeOpt(): DateOptions {
    return { hour: TWO_DIGIT };
  }

  getFormatMediumTimeOpt(): DateOptions {
    return { hour: TWO_DIGIT, minute: TWO_DIGIT };
  }

  getFormatFullTimeOpt(): DateOptions {
    return { hour: TWO_DIGIT, minute: TWO_DIGIT, second: TWO_DIGIT };
  }

  getFormatMediumDateOpt(): DateOptions {
    return { day: TWO_DIGIT, month: SHORT };
  }

  getFormatFullDateOpt(): DateOptions {
    return { day: TWO_DIGIT, month: SHORT, year: NUMERIC };
  }

  getFormatMediumDateMediumTimeOpt(): DateOptions {
    return { ...this.getFormatMediumDateOpt(), ...this.getFormatMediumTimeOpt() };
  }

  getFormatFullDateMediumTimeOpt(): DateOptions {
    return { ...this.getFormatFullDateOpt(), ...this.getFormatMediumTimeOpt() };
  }

  getFormatFullDateFullTimeOpt(): DateOptions {
    return { ...this.getFormatFullDateOpt(), ...this.getFormatFullTimeOpt() };
  }

  getLocale(): string {
    return getDateLocale();
  }

  /**
   * The writers are arrow functions because formatLocaleDateTime calls them detached from the
   * instance; as plain methods they would lose `this`.
   */
  toLocaleTimeString = (date: Date | null | undefined, options: DateOptions = {}) =>
    this.format(date, ["time"], options);

  toLocaleDateString = (date: Date | null | undefined, options: DateOptions = {}) =>
    this.format(date, ["date"], options);

  toLocaleString = (date: Date | null | undefined, options: DateOptions = {}) =>
    this.format(date, ["date", "time"], options);

  private format(date: unknown, groups: FieldGroup[], options: DateOptions): string {
    // Intl would write the present moment for undefined and throw for an invalid date.
    if (!(date instanceof Date) || Number.isNaN(date.getTime())) return "";
    // One named field drops the defaults of all groups: toLocaleString with only an hour shows
    // just the hour. A field of another group doesn't count, so toLocaleDateString with an hour
    // still shows year, month and day.
    const isNamed = groups.some((group) =>
      fieldsOfGroup[group].some((field) => options[field] !== undefined),
    );
    const defaults = isNamed ? [] : groups.map((group) => defaultFields[group]);
    return this.getFormat(Object.assign({}, ...defaults, options)).format(date);
  }

  private getFormat(options: DateOptions): Intl.DateTimeFormat {
    const locale = this.getLocale();
    const key = locale + JSON.stringify(options);
    let format = this.formats.get(key);
    if (!format) {
      // Runs only on a cache miss, as the check for month names builds a formatter of its own.
      const month = options.month && !hasMonthNames(locale) ? TWO_DIGIT : options.month;
      format = new Intl.DateTimeFormat(locale, { ...options, month });
      this.formats.set(key, format);
    }
    return format;
  }
}
