/*
 * Draws a chooser for a start and an end date, either as one calendar in which both are picked or
 * as a form with an input and a foldable calendar for each. The dates on show live in the state,
 * into which the owner's dates are copied after mounting and when they change. Picks go out
 * through callbacks: the single calendar reports a range by way of componentDidUpdate, while the
 * form reports one date at a time through reportDate. The reset and apply buttons go straight to
 * the owner and leave the state as it is.
 */
import type { VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import * as FieldType from "#registry/codes/FieldType";
import { amounts } from "#services/currencies/amounts";
import { type DateRange, lastDays } from "../logic/dates";
import type { DrawnField } from "../logic/formFields";
import type { ScrollOptions } from "../Scroll/ScrollEngine";
import "./DateRangeSelectComponent.css";

type RangeEnd = keyof DateRange;

interface DateRangeSelectProps extends DateRange {
  minDate?: Date;
  /** The range until the owner has its say. */
  lastNDay?: number;
  /** What differs in the description of a field, by its name. */
  fieldParameters?: Record<string, Partial<DrawnField>>;
  /**
   * Both flags only reach the buttons; whether the chosen range may be applied is for the owner to
   * decide.
   */
  isResetDisabled?: boolean;
  isApplyDisabled?: boolean;
  onReset?: () => void;
  onApply?: () => void;
  /** A range that was picked in one calendar, as soon as it has an end. */
  onChangeDateRange?: (range: DateRange) => void;
  /** One date that was picked or typed by itself. */
  onChangeStartDate?: (date: Date | null) => void;
  onChangeEndDate?: (date: Date | null) => void;
}

interface DateInfo {
  name: string;
  date: DateRange[RangeEnd];
  /** One of `DateTimeFormatType`. */
  kind: string;
}

/**
 * The dates here can be ahead of the owner's: after the first click on a range the end is null,
 * while the owner still has the old one.
 */
interface DateRangeSelectState extends DateRange {
  /** One calendar for the range, or a field for each date. */
  activeCalendar: boolean;
  /** The fields whose calendars are unfolded. */
  openCalendars: Partial<Record<RangeEnd, boolean>>;
}

/**
 * The order is that of the fields in the form. The end is the key of the date in the state, and
 * the name is the key under which the form and fieldParameters know the field.
 */
const FIELDS = [
  { end: "startDate", name: "drs-start-date" },
  { end: "endDate", name: "drs-end-date" },
] as const;

/** Lets the player choose from when to when, for a history or a report. */
export class DateRangeSelectComponent extends BaseContainer<DateRangeSelectProps, DateRangeSelectState> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.DATE_RANGE_SELECT_COMPONENT,
    baseClassName: "DateRangeSelectComponent",
    className: "",
    variant: "default",
    color: "dark",
    lastNDay: 14,
  };

  override createInitialState(): DateRangeSelectState {
    return { activeCalendar: true, openCalendars: {}, ...this.getStartAndEndDateDefaultValue() };
  }

  protected getStartAndEndDateDefaultValue(): DateRange {
    // defaultProps turns a missing lastNDay into 14, so this asks for lastDays(14) then; the
    // fallback to 0 is left for null.
    return lastDays(this.props.lastNDay ?? 0);
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.takeOwnersRange();
  }

  override componentDidUpdate(previous: DateRangeSelectProps, previousState: DateRangeSelectState): void {
    const { startDate, endDate } = this.props;
    if (startDate !== previous.startDate || endDate !== previous.endDate) this.takeOwnersRange();
    this.reportRange(previousState);
  }

  private takeOwnersRange(): void {
    const { startDate, endDate } = this.props;
    this.setState({ startDate, endDate });
  }

  private reportRange({ endDate: previousEnd }: DateRange): void {
    const { activeCalendar, startDate, endDate } = this.state;
    // The end is null between the first and the second click, and half a range isn't reported.
    const isPickingEnd = endDate === null;
    if (activeCalendar && !isPickingEnd && endDate !== previousEnd) {
      this.changeDateRange({ startDate, endDate });
    }
  }

  // What the player does

  protected changeDateRange(range: DateRange): void {
    this.props.onChangeDateRange?.(range);
  }

  protected changeStartDateRange(date: Date | null): void {
    this.props.onChangeStartDate?.(date);
  }

  protected changeEndDateRange(date: Date | null): void {
    this.props.onChangeEndDate?.(date);
  }

  /**
   * Both ways to choose a single date lead here: the input through onHandlerFormFieldChange, and a
   * click through renderDateCalendar.
   */
  private reportDate(end: RangeEnd, date: Date | null): void {
    if (end === "startDate") this.changeStartDateRange(date);
    else this.changeEndDateRange(date);
  }

  protected changeSelectionDateMethod(): void {
    // Only the flag changes, so the dates and the unfolded calendars are still there after
    // switching to the other view and back.
    this.setState({ activeCalendar: !this.state.activeCalendar });
  }

  protected onDatePickerChange([startDate, endDate]: [Date, Date | null]): void {
    // With 3 to 17 chosen, a click on 10 brings [10, null] and a click on 12 then brings [10, 12].
    // Nothing is reported from here, since componentDidUpdate looks at the state once it has
    // changed.
    this.setState({ startDate, endDate });
  }

  protected onHandlerFormFieldChange(end: RangeEnd, date: Date | null): void {
    // Unlike a click in a calendar, a date from the input isn't stored. The dates above and the
    // calendars follow when the owner passes it back as a prop.
    this.reportDate(end, date);
  }

  protected onIconClick(end: RangeEnd): void {
    // The other entry is copied along, so both calendars can be open: { startDate: true } becomes
    // { startDate: true, endDate: true } when the end is tapped, and a second tap turns endDate to
    // false.
    this.setState({ openCalendars: { ...this.state.openCalendars, [end]: !this.isExpandedCalendar(end) } });
  }

  // What is shown

  protected showCalendar(): boolean {
    return this.state.activeCalendar;
  }

  protected showFieldsSelectDate(): boolean {
    // The opposite of showCalendar, but render asks for it separately, so a subclass can override
    // either one to show both views or neither.
    return !this.state.activeCalendar;
  }

  protected isExpandedCalendar(end: RangeEnd): boolean {
    // An end whose button was never tapped has no entry yet and counts as folded.
    return Boolean(this.state.openCalendars[end]);
  }

  protected getFilterStartDate() {
    return this.state.startDate;
  }

  protected getFilterEndDate() {
    return this.state.endDate;
  }

  protected getFilterMinDate(): Date | undefined {
    return this.props.minDate;
  }

  protected getIconSelectionButton() {
    // The icon stands for the view that a tap leads to, not for the one on show; the label in
    // renderInfo is chosen the same way.
    return this.state.activeCalendar ? "pencil" : "calendar_big";
  }

  protected getFieldList(): string[] {
    // The names have to match the keys of fieldParameters and fieldValues in renderFields, which
    // come from FIELDS and not from this list. A subclass that adds a name here must supply those
    // too.
    return FIELDS.map(({ name }) => name);
  }

  protected useLabelFields(): boolean {
    return true;
  }

  protected getLabelKey(end: RangeEnd): string {
    return end === "startDate" ? "date-range-select-start-date" : "date-range-select-end-date";
  }

  /** What the input of a date is told. */
  protected getDatePickerOptions(): DrawnField["componentTypeOptions"] {
    const startDate = this.getFilterStartDate();
    const endDate = this.getFilterEndDate();
    // Both inputs get the same options with both dates, whichever end they belong to.
    return { useNative: false, startDate, endDate, minDate: this.getFilterMinDate() };
  }

  protected getScrollWrapperOptions(): ScrollOptions {
    return {};
  }

  protected formatDate(date: DateRange[RangeEnd], kind: string = DateTimeFormatType.FULL_DATE_MEDIUM_TIME) {
    // A date can be missing, as the end is halfway through a range, and then the formatter isn't
    // called.
    return date ? amounts.dataFormatter.formatLocaleDateTime(date, kind) : "";
  }

  protected renderSection(name: string, ...content: (VNode | null | false)[]): VNode {
    // The name becomes the end of a class name, and further classes can follow it after a space:
    // "info_date active_calendar" gives one class ending in __section__info_date, and
    // active_calendar by itself.
    const section = `${this.props.baseClassName}__section`;
    return <div className={`${section} ${section}__${name}`}>{content}</div>;
  }

  protected renderButton(key: string, props: PropsOf<"SIMPLE_BUTTON">): VNode {
    const { baseClassName } = this.props;
    // Later entries win: the caller's settings replace the first ones, the theme of all buttons
    // replaces those, and the theme under this button's key has the last word. The key thus serves
    // as Preact key, class name and theme name at once.
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      key,
      className: `${baseClassName}__button ${baseClassName}__${key}`,
      tabIndex: 0,
      ...props,
      ...this.getComponentTheme("buttons"),
      ...this.getComponentTheme(key),
    });
  }

  // Chosen dates

  protected getDateProps(): DateInfo {
    return { name: "start_date", date: this.getFilterStartDate(), kind: DateTimeFormatType.MEDIUM_DATE };
  }

  protected getEndDateProps(): DateInfo {
    return { name: "end_date", date: this.getFilterEndDate(), kind: DateTimeFormatType.FULL_DATE };
  }

  protected renderDate({ name, date, kind }: DateInfo): VNode {
    const info = `${this.props.baseClassName}__date_info`;
    return (
      <div className={`${info} ${info}__${name}`}>
        <div className={`${info}__text`}>{this.formatDate(date, kind)}</div>
      </div>
    );
  }

  protected renderInfo(): VNode {
    const { activeCalendar } = this.state;
    return this.renderSection(
      classNames("info_date", activeCalendar && "active_calendar"),
      this.renderDate(this.getDateProps()),
      <div className={`${this.props.baseClassName}__date_info_split`} />,
      this.renderDate(this.getEndDateProps()),
      this.renderButton("selection_button", {
        useText: false,
        useIcon: true,
        icon: this.getIconSelectionButton(),
        label: this.getLocalizedText(activeCalendar ? "date-range-select-type" : "date-range-select-pick"),
        onTouchTap: () => this.changeSelectionDateMethod(),
      }),
    );
  }

  // Calendars

  protected renderCalendar(props: PropsOf<"DatePickerComponent">): VNode {
    const { baseClassName } = this.props;
    // The caller's settings come last, so its className replaces the one given here instead of
    // adding to it. That is why renderRangeCalendar repeats the __date_picker class.
    return this.renderSection(
      "calendar",
      this.createContainerByPrototype(BaseContainerType.DatePickerComponent, {
        className: `${baseClassName}__date_picker`,
        minDate: this.getFilterMinDate(),
        inline: true,
        calendarStartDay: 1,
        showMonthDropdown: false,
        showYearDropdown: false,
        fixedHeight: false,
        ...props,
      }),
    );
  }

  protected renderRangeCalendar(): VNode {
    const startDate = this.getFilterStartDate();
    const endDate = this.getFilterEndDate();
    return this.renderCalendar({
      className: `${this.props.baseClassName}__date_picker active_calendar takes-each-click`,
      selectsRange: true,
      ...{ startDate, endDate },
      selected: startDate,
      // With selectsRange the calendar hands over a pair instead of one date, and the end of the
      // pair is null after the first click.
      onChangeValue: (range: [Date, Date | null]) => this.onDatePickerChange(range),
    });
  }

  protected renderDateCalendar(end: RangeEnd): VNode {
    // The same date serves as start, end and selection, so the calendar marks this one day and not
    // the range between the two fields.
    const date = this.state[end];
    const calendar = this.renderCalendar({
      startDate: date,
      endDate: date,
      selected: date,
      onChangeValue: (chosen: Date) => {
        // Stored at once, so the click shows even if the owner doesn't pass the date back. As
        // activeCalendar is off in the form view, reportRange stays silent and only the single
        // date goes out.
        this.setState({ [end]: chosen });
        this.reportDate(end, chosen);
      },
    });
    return <div className={`${this.props.baseClassName}__calendar_block`}>{calendar}</div>;
  }

  // Fields

  protected renderFoldButton(end: RangeEnd, label: string): VNode {
    const isOpen = this.isExpandedCalendar(end);
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      variant: "transparent",
      iconClassName: `${this.props.baseClassName}__accordion_history_list_item_button__icon`,
      useText: false,
      useIcon: true,
      icon: isOpen ? "arrow_up_2" : "arrow_down_2",
      label,
      tabIndex: 0,
      onTouchTap: () => this.onIconClick(end),
      ...this.getComponentTheme("accordion_button_icon"),
    });
  }

  /** A group: the date's input with the button that unfolds its calendar, and the calendar. */
  private createField({ end, name }: (typeof FIELDS)[number]): Partial<DrawnField> {
    const { baseClassName, fieldParameters } = this.props;
    const dateInput: DrawnField = {
      name,
      type: FieldType.DATE,
      themeKey: "inputs",
      labelKey: this.getLabelKey(end),
      useLabel: this.useLabelFields(),
      usePlaceholder: false,
      componentTypeOptions: this.getDatePickerOptions(),
      handler: (date) => this.onHandlerFormFieldChange(end, date as Date | null),
    };
    const group = { type: FieldType.ARRAY, useLabel: false };
    // The fold button and the calendar enter the form as values of text fields, which
    // getFieldValue fills with finished nodes.
    const text = { type: FieldType.TEXT, useLabel: false };
    const inputBlock = { ...group, name: "input-block", items: [dateInput, { ...text, name: "icon" }] };
    // A folded calendar has no field at all, so the group then holds nothing but the input block.
    const calendar = this.isExpandedCalendar(end) ? [{ ...text, name: "calendar" }] : [];
    // The owner's parameters replace whole entries: if they bring their own items, the input, its
    // button and the calendar are all gone.
    return { ...group, baseClassName, items: [inputBlock, ...calendar], ...fieldParameters?.[name] };
  }

  private getFieldValue({ end, name }: (typeof FIELDS)[number]): object {
    // The button shows no text, so it is given the label of the date it belongs to.
    const icon = this.renderFoldButton(end, this.getLocalizedText(this.getLabelKey(end)));
    const isOpen = this.isExpandedCalendar(end);
    // The nesting has to follow createField, name by name. For the end date that is "input-block"
    // with "drs-end-date" and "icon" in it, and "calendar" beside it.
    return {
      "input-block": { [name]: this.state[end], icon },
      calendar: isOpen && this.renderDateCalendar(end),
    };
  }

  protected renderFields(): VNode {
    // Definitions and values are built anew from the state at each drawing, which is how a tap on
    // a fold button adds or removes a calendar.
    const form = this.createContainerByPrototype(ContainerType.FORM_COMPONENT, {
      className: `${this.props.baseClassName}__fields_select_date`,
      fieldList: this.getFieldList(),
      fieldParameters: Object.fromEntries(FIELDS.map((field) => [field.name, this.createField(field)])),
      fieldValues: Object.fromEntries(FIELDS.map((field) => [field.name, this.getFieldValue(field)])),
      ...this.getComponentTheme("fields_select_date"),
    });
    return this.renderSection("fields_selection", form);
  }

  protected renderActions(): VNode {
    const { isResetDisabled, isApplyDisabled, onReset, onApply } = this.props;
    return this.renderSection(
      "actions",
      this.renderButton("reset", {
        text: this.getLocalizedText("date-range-select-reset-action"),
        disabled: isResetDisabled,
        onTouchTap: onReset,
      }),
      this.renderButton("apply", {
        text: this.getLocalizedText("date-range-select-apply-action"),
        disabled: isApplyDisabled,
        onTouchTap: onApply,
      }),
    );
  }

  override render(): VNode {
    // Both views are asked for in turn, and Preact draws nothing for a false entry. The hidden
    // view isn't even built.
    const content = [
      this.renderInfo(),
      this.showCalendar() && this.renderRangeCalendar(),
      this.showFieldsSelectDate() && this.renderFields(),
    ];
    // The actions lie beside the scroll panel and not in it, so the buttons don't scroll away with
    // the calendars.
    return (
      <div className={rootClassNames(this.props)}>
        <div className={`${this.props.baseClassName}__content`}>
          {this.renderSection(
            "elements",
            this.createContainerByPrototype(
              BaseContainerType.ScrollPanel,
              { options: this.getScrollWrapperOptions() },
              content,
            ),
          )}
          {this.renderActions()}
        </div>
      </div>
    );
  }
}
