/*
 * Supplies the kit's texts in English and, through `KitTexts`, the list of keys that the other
 * languages must have. The type is derived from the table, so the keys are written down once, and
 * a key added or removed here shows up as a type error in the tables annotated with it.
 */
import * as SortOrder from "#registry/codes/SortOrder";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";

/**
 * This table has no `KitTexts` annotation, since the type is inferred from it and would otherwise
 * refer to itself. The computed keys stay distinct in that type only while the code constants have
 * literal types. `NO_DATE` uses `{1}` and not `{0}`; the number picks the argument, so it must not
 * be renumbered for being the only one in its text.
 */
const texts = {
  "common-required": "*",
  "common-in-progress": "{0}: in progress",
  "common-part-of": "{0} of {1}",
  "common-list-cell-head": "{0}:",
  "common-show-password": "Show the password",
  "common-close": "Close",
  "common-refresh": "Refresh",
  "common-clear": "Clear",
  "common-language": "Language",
  "common-previous": "Previous",
  "common-next": "Next",
  "common-first-page": "First page",
  "common-prev-page": "Previous page",
  "common-next-page": "Next page",
  "common-last-page": "Last page",
  "submit-bug": "Report a problem",

  [ValidationErrorType.FIELD_REQUIRED]: "Please fill in “{0}”.",
  [ValidationErrorType.COUNTRY_CODE_MISSING]: "Please enter the number with its country code, such as +44.",
  [ValidationErrorType.NO_DATE]: "Please enter a valid date, such as {1}.",
  [ValidationErrorType.CONFIRM_MISMATCH]: "The two entries do not match.",
  [ValidationErrorType.CAPTCHA_NOT_PASSED]: "Please confirm that you are not a robot.",
  [ValidationErrorType.BANK_ACCOUNT_MISMATCH]: "The bank account numbers do not match.",
  [ValidationErrorType.RULES_NOT_CONFIRMED]: "Please accept the terms.",

  [SortOrder.NONE]: "Not sorted",
  [SortOrder.ASCENDING]: "Ascending",
  [SortOrder.DESCENDING]: "Descending",

  calendar: "Calendar",
  "calendar-month": "Month",
  "calendar-year": "Year",
  "calendar-back": "Back",
  "calendar-forward": "Forward",

  "crop-frame": "Visible part of the picture",

  "timer-time-left": "Time left",
  "timer-progress": "Progress",

  "slider-minimum": "Minimum",
  "slider-maximum": "Maximum",

  "filter-remove": "Remove {0}",

  "date-range-select-start-date": "From",
  "date-range-select-end-date": "To",
  "date-range-select-type": "Type the dates",
  "date-range-select-pick": "Choose the dates in a calendar",
  "date-range-select-reset-action": "Reset",
  "date-range-select-apply-action": "Apply",
};

/** Every language has a text for each key of the kit. */
export type KitTexts = Record<keyof typeof texts, string>;

export default texts;
