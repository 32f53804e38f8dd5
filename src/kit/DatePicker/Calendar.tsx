import type { Locale } from "date-fns";
import type { VNode } from "preact";
import { DatePicker } from "react-datepicker";
import type { AnyView } from "#framework/viewUtils";

export type DateChoice = Date | null | [start: Date | null, end: Date | null];

export interface CalendarProps {
  selected?: Date | null;
  /** A list of two dates while a range is chosen. */
  onChange: (date: DateChoice) => void;
  locale?: Locale;
  minDate?: Date | null;
  maxDate?: Date | null;
  /** The ends of a range that the calendar marks. */
  startDate?: Date | null;
  endDate?: Date | null;
  selectsStart?: boolean;
  selectsEnd?: boolean;
  selectsRange?: boolean;
  monthsShown?: number;
  /** Months of years in place of days. */
  showMonthYearPicker?: boolean;
  showMonthDropdown?: boolean;
  showYearDropdown?: boolean;
  calendarClassName?: string;
  /** 0 is Sunday. */
  calendarStartDay?: number;
  fixedHeight?: boolean;
  /** What the buttons at the sides of the header are called. */
  backLabel?: string;
  forwardLabel?: string;
}

const View: AnyView = DatePicker;

export function Calendar({
  backLabel,
  forwardLabel,
  calendarClassName = "",
  ...props
}: CalendarProps): VNode {
  return (
    <View
      {...props}
      inline
      dropdownMode="select"
      calendarClassName={`date-picker-component-calendar-custom ${calendarClassName}`}
      previousMonthAriaLabel={backLabel}
      previousYearAriaLabel={backLabel}
      nextMonthAriaLabel={forwardLabel}
      nextYearAriaLabel={forwardLabel}
      // Otherwise English words stand in front of each day's name.
      chooseDayAriaLabelPrefix=""
      disabledDayAriaLabelPrefix=""
      monthAriaLabelPrefix=""
    />
  );
}
