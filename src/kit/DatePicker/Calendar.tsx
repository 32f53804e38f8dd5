import { type Locale, startOfDay } from "date-fns";
import { type ComponentChildren, createContext, type VNode } from "preact";
import { useContext, useLayoutEffect, useRef } from "preact/hooks";
import { DatePicker } from "react-datepicker";
import type { AnyView } from "#framework/view/components";

export type DateChoice = Date | null | [start: Date | null, end: Date | null];

export interface CalendarProps {
  selected?: Date | null;
  /** A list of two dates while a range is chosen. */
  onChange: (date: DateChoice) => void;
  locale?: Locale;
  minDate?: Date | null;
  maxDate?: Date | null;
  /** The month that is shown first while no date is chosen. */
  openToDate?: Date;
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
  /** The arrow keys don't move from day to day. */
  disabledKeyboardNavigation?: boolean;
  /** What the buttons at the sides of the header are called. */
  backLabel?: string;
  forwardLabel?: string;
  /** What the selects between them are called. */
  monthLabel?: string;
  yearLabel?: string;
}

const View: AnyView = DatePicker;

const SelectLabels = createContext({ month: "", year: "" });

/** The library leaves its selects without names and puts the cells of a grid into a table; no option changes that. */
function Frame({ className, children }: { className?: string; children?: ComponentChildren }): VNode {
  const frame = useRef<HTMLDivElement>(null);
  const labels = useContext(SelectLabels);
  useLayoutEffect(() => {
    const set = (selector: string, attribute: string, value: string) => {
      for (const element of frame.current!.querySelectorAll(selector)) element.setAttribute(attribute, value);
    };
    set("[role=table]", "role", "grid");
    set(".react-datepicker__month-select", "aria-label", labels.month);
    set(".react-datepicker__year-select", "aria-label", labels.year);
    for (const arrow of frame.current!.querySelectorAll(".react-datepicker__navigation"))
      arrow.classList.add("takes-each-click");
    // Who steers by voice says what is written: "23", not "23rd".
    for (const day of frame.current!.querySelectorAll(".react-datepicker__day[aria-label]")) {
      day.setAttribute("aria-label", day.getAttribute("aria-label")!.replace(/(\d)(st|nd|rd|th)/, "$1"));
    }
  });
  return (
    <div ref={frame} className={className} translate={false}>
      {children}
    </div>
  );
}

export function Calendar({
  backLabel,
  forwardLabel,
  monthLabel = "",
  yearLabel = "",
  calendarClassName = "",
  onChange,
  ...props
}: CalendarProps): VNode {
  const begin = (date: Date | null) => date && startOfDay(date);
  return (
    <SelectLabels.Provider value={{ month: monthLabel, year: yearLabel }}>
      <View
        {...props}
        // The library takes over the hour of the day that was chosen before.
        onChange={(date: DateChoice) =>
          onChange(Array.isArray(date) ? [begin(date[0]), begin(date[1])] : begin(date))
        }
        inline
        calendarContainer={Frame}
        dropdownMode="select"
        calendarClassName={`date-picker-component-calendar-custom ${calendarClassName}`}
        showFullMonthYearPicker
        previousMonthButtonLabel={backLabel}
        previousYearButtonLabel={backLabel}
        nextMonthButtonLabel={forwardLabel}
        nextYearButtonLabel={forwardLabel}
        previousMonthAriaLabel={backLabel}
        previousYearAriaLabel={backLabel}
        nextMonthAriaLabel={forwardLabel}
        nextYearAriaLabel={forwardLabel}
        // Otherwise English words stand in front of each day's name.
        chooseDayAriaLabelPrefix=""
        disabledDayAriaLabelPrefix=""
        monthAriaLabelPrefix=""
      />
    </SelectLabels.Provider>
  );
}
