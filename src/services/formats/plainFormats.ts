import { serviceGroup } from "../serviceGroup";
import { DataFormatter } from "./DataFormatter";

/** These need further code: they are offered by `amounts.dataFormatter` alone. */
type AmountOperation = Extract<
  keyof DataFormatter,
  | `${string}${"Money" | "Cash" | "Funds" | "Currency" | "Number" | "Rounding" | "LocaleDateTime"}${string}`
  | "formatConvertUTCDate"
  | "getBB"
  | "getBBFromRaw"
  | "strip"
>;

/** The page's formatter, for widgets that write no amounts. */
export const plainFormats: { readonly dataFormatter: Omit<DataFormatter, AmountOperation> } = serviceGroup({
  dataFormatter: DataFormatter,
});

/** The date as the server reads it; empty for anything but a date. */
export function stringifyDate(date: unknown): string {
  return date instanceof Date ? plainFormats.dataFormatter.convertToServerTemplate(date) : "";
}
