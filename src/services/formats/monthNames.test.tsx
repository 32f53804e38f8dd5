/*
 * Writes one December day in Kazakh and in German with a DateTimeFormatter of its own, without the
 * other services.
 */
import { expect, test } from "vitest";
import { createFacade } from "#framework/testing";
import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import { DateTimeFormatter } from "./DateTimeFormatter";

// Only browsers lack them: Node.js knows the names of every language.
test("months are numbers in languages for which the browser has no names", () => {
  const write = (dateTimeLocale: string) => {
    // Comes first, as the formatter gets no arguments and has to find its locale here.
    createFacade({ dateTimeLocale });
    return new DateTimeFormatter().formatLocaleDateTime(new Date(2026, 11, 27), DateTimeFormatType.FULL_DATE);
  };
  expect(write("kk")).not.toContain("M12");
  expect(write("de")).toBe("27. Dez. 2026");
});
