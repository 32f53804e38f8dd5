import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import { getDateLocale } from "../helper/locales";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    dateTimeFormatter: DateTimeFormatter;
  }
}

type DateOptions = Intl.DateTimeFormatOptions;
type FieldGroup = "date" | "time";

const shortTime: DateOptions = { hour: "2-digit" };
const mediumTime: DateOptions = { ...shortTime, minute: "2-digit" };
const fullTime: DateOptions = { ...mediumTime, second: "2-digit" };
const mediumDate: DateOptions = { day: "2-digit", month: "short" };
const fullDate: DateOptions = { ...mediumDate, year: "numeric" };

const kinds: Record<string, { groups: FieldGroup[]; fields: DateOptions }> = {
  [DateTimeFormatType.SHORT_TIME]: { groups: ["time"], fields: shortTime },
  [DateTimeFormatType.MEDIUM_TIME]: { groups: ["time"], fields: mediumTime },
  [DateTimeFormatType.FULL_TIME]: { groups: ["time"], fields: fullTime },
  [DateTimeFormatType.MEDIUM_DATE]: { groups: ["date"], fields: mediumDate },
  [DateTimeFormatType.FULL_DATE]: { groups: ["date"], fields: fullDate },
  [DateTimeFormatType.MEDIUM_DATE_MEDIUM_TIME]: {
    groups: ["date", "time"],
    fields: { ...mediumDate, ...mediumTime },
  },
  [DateTimeFormatType.FULL_DATE_MEDIUM_TIME]: {
    groups: ["date", "time"],
    fields: { ...fullDate, ...mediumTime },
  },
  [DateTimeFormatType.FULL_DATE_FULL_TIME]: {
    groups: ["date", "time"],
    fields: { ...fullDate, ...fullTime },
  },
};

/** What the platform shows of a date or a time when nothing is asked for. */
const defaultFields: Record<FieldGroup, DateOptions> = {
  date: { year: "numeric", month: "numeric", day: "numeric" },
  time: { hour: "numeric", minute: "numeric", second: "numeric" },
};

const fieldsOfGroup: Record<FieldGroup, (keyof DateOptions)[]> = {
  date: ["weekday", "year", "month", "day", "dateStyle", "timeStyle"],
  time: ["dayPeriod", "hour", "minute", "second", "fractionalSecondDigits", "dateStyle", "timeStyle"],
};

/** Dates and times as the player's region writes them. */
export class DateTimeFormatter {
  /** Making a platform formatter costs a hundred times as much as using one. */
  private readonly formats = new Map<string, Intl.DateTimeFormat>();

  formatLocaleDateTime(
    date: Date | null | undefined,
    kind: string = DateTimeFormatType.MEDIUM_DATE_MEDIUM_TIME,
    options: DateOptions = {},
  ): string {
    const { groups, fields } = kinds[kind] ?? { groups: ["date", "time"], fields: {} };
    return this.format(date, groups, { ...fields, ...options });
  }

  toLocaleTimeString = (date: Date | null | undefined, options: DateOptions = {}) =>
    this.format(date, ["time"], options);

  toLocaleDateString = (date: Date | null | undefined, options: DateOptions = {}) =>
    this.format(date, ["date"], options);

  toLocaleString = (date: Date | null | undefined, options: DateOptions = {}) =>
    this.format(date, ["date", "time"], options);

  private format(date: unknown, groups: FieldGroup[], options: DateOptions): string {
    if (!(date instanceof Date) || Number.isNaN(date.getTime())) return "";
    const isNamed = groups.some((group) =>
      fieldsOfGroup[group].some((field) => options[field] !== undefined),
    );
    const defaults = isNamed ? [] : groups.map((group) => defaultFields[group]);
    return this.getFormat(Object.assign({}, ...defaults, options)).format(date);
  }

  private getFormat(options: DateOptions): Intl.DateTimeFormat {
    const locale = getDateLocale();
    const key = locale + JSON.stringify(options);
    let format = this.formats.get(key);
    if (!format) {
      format = new Intl.DateTimeFormat(locale, options);
      this.formats.set(key, format);
    }
    return format;
  }
}
