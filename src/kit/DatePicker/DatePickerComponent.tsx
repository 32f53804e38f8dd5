import type { Locale } from "date-fns";
import { format, startOfDay, subYears } from "date-fns";
import type { ComponentChildren, VNode } from "preact";
import { deepEqual } from "#framework/utils";
import { Component } from "#framework/view/Component";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import type { Labelled } from "../base/FieldContext";
import { lazyView } from "../base/lazyView";
import { type FieldEvent, NativeField } from "../base/NativeField";
import { datePattern } from "../logic/datePattern";
import { readDate } from "../logic/dates";
import { dateToSend } from "../logic/formRules";
import { isNoDate, type NoDate } from "../logic/noDate";
import { FIRST_YEAR, readTypedDate } from "../logic/typedDate";
import type { CalendarProps, DateChoice } from "./Calendar";
import { type CalendarPlacement, placeCalendar } from "./calendarPlacement";
import "./DatePicker.css";

/** On a narrower screen the calendar is a sheet at the bottom. */
const SHEET_BELOW = 480;

/** Where a calendar for a date of birth opens: nobody wants to turn back all the months. */
const USUAL_AGE = 30;

const Calendar = lazyView(() => import("./Calendar"), "Calendar");

type DateValue = Date | string | null;

export interface DatePickerProps
  extends Omit<CalendarProps, "selected" | "minDate" | "maxDate" | "onChange">,
    CalendarPlacement,
    Labelled {
  value?: DateValue | NoDate;
  /** Counts while `value` is empty. */
  selected?: DateValue | NoDate;
  minDate?: DateValue;
  maxDate?: DateValue;
  /** Reports a date, or with `selectsRange` its two ends. */
  onChangeValue?(date: DateChoice): void;
  /** Reports with each key what the field says: for forms, which must send that or nothing. */
  onType?(value: Date | NoDate | null): void;
  disabled?: boolean;
  /** The device's own date input in place of the calendar. */
  useNative?: boolean;
  /** Without the block and the arrow around the input. */
  onlyInput?: boolean;
  showArrow?: boolean;
  /** Dates are picked, not typed. */
  readOnly?: boolean;
  tabIndex?: number;
  autoFocus?: boolean;
  placeholder?: string;
  name?: string;
  autocomplete?: string;
  required?: boolean;
  inputClassName?: string;
  /** How the input shows the date; the usual order of the player's region when there is none. */
  dateFormat?: string;
  /** The calendar is shown at once, in place. */
  inline?: boolean;
  /** The calendar opens in the middle of the screen, over a cover. */
  withPortal?: boolean;
  shouldCloseOnSelect?: boolean;
  componentRef?: (picker: DatePickerComponent | null) => void;
}

interface DatePickerState {
  isOpen: boolean;
  /** What the player is typing, as long as it isn't the chosen date. */
  typedText: string | null;
  /** Null while the calendar is being fetched. */
  calendar: { locale?: Locale } | null;
}

/** Lets the player choose a date. The calendar is fetched with the first one that opens. */
export class DatePickerComponent extends Component<DatePickerProps, DatePickerState> {
  static override defaultProps = {
    ...Component.defaultProps,
    showArrow: true,
    tabIndex: 0,
    showMonthDropdown: true,
    showYearDropdown: true,
    fixedHeight: true,
    shouldCloseOnSelect: true,
  };

  override state: DatePickerState = { isOpen: false, typedText: null, calendar: null };

  input: HTMLInputElement | null = null;
  private popup: HTMLElement | null = null;

  private setInput = (element: HTMLInputElement | null): void => {
    this.input = element;
  };

  /** At the page's end, a phone's screen reader would hardly find it. */
  private setPopup = (element: HTMLElement | null): void => {
    this.popup = element;
    const isWaitedFor = document.activeElement === this.input && this.state.typedText === null;
    if (isWaitedFor && this.getParam(ParamType.isTouchScreen)) element?.focus({ preventScroll: true });
  };

  // Life

  override onComponentMounted(): void {
    this.props.componentRef?.(this);
    if (this.props.inline) this.loadCalendar();
  }

  override onComponentUnmounting(): void {
    this.props.componentRef?.(null);
  }

  /** Some phones let the player pick a day beyond the limits, and its owner takes another one for it. */
  override componentDidUpdate(previous: DatePickerProps): void {
    const { typedText } = this.state;
    const date = readDate(this.getValue());
    if (!typedText || !date || deepEqual(date, readDate(this.getValue(previous)))) return;
    if (!deepEqual(date, this.readTyped(typedText))) this.setState({ typedText: null });
  }

  /** A calendar in English is better than none. */
  private async loadCalendar(): Promise<void> {
    const [locale] = await Promise.allSettled([this.getParam("loadCalendarLocale")?.(), Calendar.preload()]);
    this.setState({ calendar: { locale: locale.status === "fulfilled" ? locale.value : undefined } });
  }

  focus(): void {
    this.input?.focus();
  }

  setOpen(isOpen: boolean): void {
    const { useNative, inline, disabled } = this.props;
    if (isOpen === this.state.isOpen || useNative || inline || (isOpen && disabled)) return;
    this.setState({ isOpen });
    if (isOpen && innerWidth < SHEET_BELOW) this.makeRoomForSheet();
    if (isOpen) this.loadCalendar();
    else globalThis.removeFromFocusHistory?.(this.input);
  }

  /** The field goes up, and then all of the widget into sight: on a website, the page around it scrolls, too. */
  private makeRoomForSheet(): void {
    this.input?.scrollIntoView({ block: "start", behavior: "instant" });
    document.querySelector(".portals")?.scrollIntoView({ block: "nearest", behavior: "instant" });
  }

  // The date

  private getValue({ value, selected } = this.props): Date | NoDate | null {
    const date = value || selected;
    return isNoDate(date) ? date : readDate(date);
  }

  /** What is being typed shows in the calendar, too. */
  private getDate(): Date | null {
    const { typedText } = this.state;
    return readDate(typedText && this.readTyped(typedText)) ?? readDate(this.getValue());
  }

  private report(date: DateChoice): void {
    if (!this.props.disabled) this.props.onChangeValue?.(date);
  }

  private getPattern(): string {
    return this.props.useNative ? "yyyy-MM-dd" : (this.props.dateFormat ?? datePattern());
  }

  private readTyped(text: string): Date | NoDate | null {
    const date = readTypedDate(text, this.getPattern());
    // The device's own input has the limits itself.
    if (date && (this.props.useNative || this.isOffered(date))) return date;
    return text.trim() ? { typed: text } : null;
  }

  private handleTyping = ({ currentTarget: { value: typedText } }: FieldEvent): void => {
    this.setState({ typedText });
    this.reportTyped(typedText);
  };

  /** "1.2.2015" may be on its way to "11.2.2015", so it counts when the player goes on; "01.02.2015" does at once. */
  private reportTyped(text: string, isDone = false): void {
    const value = this.readTyped(text);
    if (this.props.onType) this.props.onType(value);
    else if (!value) this.report(null);
    else if (value instanceof Date && (isDone || this.write(value) === text)) this.report(value);
  }

  private finishTyping = (): void => {
    const { typedText } = this.state;
    if (typedText && !deepEqual(this.readTyped(typedText), this.getValue()))
      this.reportTyped(typedText, true);
    this.setState({ typedText: null });
  };

  private write(date: Date): string {
    return format(date, this.getPattern());
  }

  /** By the name that forms give the field. */
  private isBirthDate(): boolean {
    return /birth/i.test(this.props.name ?? "");
  }

  private getLatest(): Date | null {
    return readDate(this.props.maxDate) ?? (this.isBirthDate() ? new Date() : null);
  }

  private isOffered(date: Date): boolean {
    const earliest = readDate(this.props.minDate);
    const latest = this.getLatest();
    return (!earliest || date >= startOfDay(earliest)) && (!latest || date <= latest);
  }

  private handleChoice = (date: DateChoice): void => {
    this.setState({ typedText: null });
    this.report(date);
    if (this.props.shouldCloseOnSelect) this.closeWithFocus();
  };

  // Opening and closing

  private open = (): void => {
    this.hideKeyboard();
    this.setOpen(true);
  };

  /** It would cover the calendar. Android's screen reader opens none: its tap only gives the field the focus. */
  private hideKeyboard = (): void => {
    if (this.input) this.input.inputMode = "none";
  };

  private closeWithFocus(): void {
    if (!this.state.isOpen) return;
    this.setOpen(false);
    this.input?.focus();
  }

  private handlePressOutside = (event: Event): void => {
    if (this.popup?.contains(document.activeElement)) this.focus();
    if (event.target !== this.input) this.setOpen(false);
  };

  private handleInputKey = (event: KeyboardEvent): void => {
    const { isOpen, typedText } = this.state;
    const { key, repeat } = event;
    if (key === "ArrowDown" || (key === "Enter" && !isOpen && typedText === null && !repeat)) {
      event.preventDefault();
      event.stopPropagation();
      if (isOpen) this.focusCalendar();
      else this.open();
      return;
    }
    if (key === "Escape" && isOpen) event.stopPropagation();
    if (key === "Enter") this.finishTyping();
    if (key === "Enter" || key === "Escape" || key === "Tab") this.setOpen(false);
  };

  private focusCalendar(): void {
    this.popup
      ?.querySelector<HTMLElement>("[role=gridcell][tabindex='0'], [role=option][tabindex='0']")
      ?.focus();
  }

  private handleCalendarKey = (event: KeyboardEvent): void => {
    // Who has a keyboard on a phone goes on in the field.
    if (event.target === this.popup) {
      this.focus();
      this.handleInputKey(event);
    }
    if (event.key !== "Escape") return;
    event.stopPropagation();
    this.closeWithFocus();
  };

  // Drawing

  private getText(): string {
    const value = this.getValue();
    return this.state.typedText ?? (isNoDate(value) ? value.typed : value ? this.write(value) : "");
  }

  private renderInput(): VNode {
    const { name, required, placeholder, disabled, autoFocus, useNative, readOnly } = this.props;
    const kind = useNative
      ? {
          type: "date",
          min: dateToSend(this.props.minDate) || `${FIRST_YEAR}-01-01`,
          max: dateToSend(this.getLatest()),
        }
      : {
          type: "text",
          inputMode: "text",
          readOnly,
          onPointerDown: this.hideKeyboard,
          onClick: this.open,
          onKeyDown: this.handleInputKey,
        };
    return (
      <NativeField
        tag="input"
        {...{ name, required, placeholder, disabled, autoFocus }}
        {...kind}
        label={this.props.label}
        autocomplete={this.props.autocomplete ?? "off"}
        fieldRef={this.setInput}
        className={classNames(
          "date-picker-input input-field",
          this.props.inputClassName,
          !this.getDate() && "no-date",
        )}
        tabIndex={this.context.activeFocusTrap ? this.props.tabIndex : -1}
        value={this.getText()}
        onInput={this.handleTyping}
        onBlur={this.finishTyping}
      />
    );
  }

  private renderCalendar(): VNode | null {
    const { calendar } = this.state;
    if (!calendar) return null;
    const { calendarClassName, showMonthYearPicker, minDate } = this.props;
    const { startDate, endDate, selectsStart, selectsEnd, selectsRange, monthsShown, calendarStartDay } =
      this.props;
    const { showMonthDropdown, showYearDropdown, fixedHeight, disabledKeyboardNavigation } = this.props;
    return (
      <Calendar
        {...{ startDate, endDate, selectsStart, selectsEnd, selectsRange, monthsShown, calendarStartDay }}
        {...{
          showMonthDropdown,
          showYearDropdown,
          showMonthYearPicker,
          fixedHeight,
          disabledKeyboardNavigation,
        }}
        locale={calendar.locale}
        backLabel={this.getLocalizedText("calendar-back")}
        forwardLabel={this.getLocalizedText("calendar-forward")}
        monthLabel={this.getLocalizedText("calendar-month")}
        yearLabel={this.getLocalizedText("calendar-year")}
        selected={this.getDate()}
        minDate={readDate(minDate)}
        maxDate={this.getLatest()}
        openToDate={this.isBirthDate() && !this.getDate() ? subYears(new Date(), USUAL_AGE) : undefined}
        calendarClassName={classNames(calendarClassName, showMonthYearPicker && "month-year")}
        onChange={this.handleChoice}
      />
    );
  }

  private getPlacement() {
    const { input } = this;
    if (this.props.withPortal || !input) return { target: "screen", place: "center" } as const;
    if (innerWidth < SHEET_BELOW)
      return { target: "screen", place: "bottom", className: "date-picker-popup sheet" } as const;
    return { target: input, ...placeCalendar(this.props, getComputedStyle(input).direction === "rtl") };
  }

  private renderPopup(): VNode | null {
    const calendar = this.state.isOpen && this.renderCalendar();
    if (!calendar) return null;
    const panel = this.createContainerByPrototype(
      BaseContainerType.Panel,
      { onClickOutside: this.handlePressOutside },
      <div
        ref={this.setPopup}
        role="dialog"
        tabIndex={-1}
        aria-label={this.props.label || this.getLocalizedText("calendar")}
        onKeyDown={this.handleCalendarKey}
      >
        {calendar}
      </div>,
    );
    const popup = this.createContainerByPrototype(
      BaseContainerType.PopupComponent,
      { className: "date-picker-popup", ...this.getPlacement() },
      panel,
    );
    return this.createContainerByPrototype(
      BaseContainerType.PortalComponent,
      { target: document.querySelector(".portals") },
      popup,
    );
  }

  override renderView(): ComponentChildren {
    const { inline, onlyInput, useNative, className, disabled, showArrow } = this.props;
    const picker = inline ? this.renderCalendar() : [this.renderInput(), this.renderPopup()];
    if (onlyInput) return picker;
    return (
      <div className={classNames("date-picker-component", className, disabled && "disabled")}>
        {useNative ? <div className="date-picker-native">{picker}</div> : picker}
        {showArrow && !inline && <div className="arrow" />}
      </div>
    );
  }
}
