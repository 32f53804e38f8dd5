import "./styles/index.css"; // first, so that every component's own rules win

import { withFocus, wrapContext, wrapTheme } from "#framework/view/contexts";
import type { AnyView, Wrapper } from "#framework/viewUtils";
import * as AnimationType from "#registry/AnimationType";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { Button_deprecated } from "./Button/Button_deprecated";
import { SimpleButton_deprecated } from "./Button/SimpleButton_deprecated";
import { lazyView } from "./base/lazyView";
import { SimpleCheckBox_deprecated } from "./Checkbox/SimpleCheckBox_deprecated";
import { ErrorBoundaryContainer } from "./ErrorBoundaryContainer/ErrorBoundaryContainer";
import { Icon } from "./Icon/Icon";
import { InputField } from "./InputField/InputField";
import { InputMaskComponent } from "./InputField/InputMaskComponent";
import { MenuItem_deprecated } from "./MenuItem/MenuItem_deprecated";
import { NavigationPanel } from "./NavigationPanel/NavigationPanel";
import { Panel } from "./Panel/Panel";
import { PortalComponent } from "./Popup/PortalComponent";
import { Scroll } from "./Scroll/Scroll";
import { ScrollPanel } from "./Scroll/ScrollPanel";
import { SelectBox_deprecated } from "./SelectBox/SelectBox_deprecated";
import { SelectField_deprecated } from "./SelectBox/SelectField_deprecated";
import { SimpleButton } from "./SimpleButton/SimpleButton";
import { TelephoneInput } from "./TelephoneInput/TelephoneInput";
import { LinearTimerAnimation } from "./Timer/LinearTimerAnimation";
import { WidgetProvider } from "./WidgetProvider/WidgetProvider";
import { WrapperComponent } from "./WrapperComponent/WrapperComponent";

type Registration = [key: string, view: AnyView, ...wrappers: Wrapper[]];

const loadFields = () => import("./forms/fields");
const loadSliders = () => import("./Slider/index");
const loadTimers = () => import("./Timer/index");

/** Widgets ask for components by these keys only; another class under a key takes a component's place. */
const components: Registration[] = [
  [BaseContainerType.Panel, Panel],
  [BaseContainerType.Button_deprecated, Button_deprecated],
  [BaseContainerType.SimpleButton_deprecated, SimpleButton_deprecated],
  [BaseContainerType.SimpleCheckBox_deprecated, SimpleCheckBox_deprecated],
  [BaseContainerType.MenuItem_deprecated, MenuItem_deprecated],
  [BaseContainerType.TextArea, lazyView(() => import("./TextArea/TextArea"), "TextArea")],
  [BaseContainerType.SelectBox_deprecated, SelectBox_deprecated],
  [BaseContainerType.SelectField_deprecated, SelectField_deprecated],
  [BaseContainerType.FileInputField, lazyView(loadFields, "FileInputField")],
  [BaseContainerType.InputField, InputField, wrapTheme],
  [BaseContainerType.InputMaskComponent, InputMaskComponent, wrapTheme],
  [BaseContainerType.TelephoneInput, TelephoneInput, wrapTheme],
  [
    BaseContainerType.DatePickerComponent,
    lazyView(() => import("./DatePicker/DatePickerComponent"), "DatePickerComponent"),
  ],
  [ContainerType.INPUT, lazyView(loadFields, "Input"), withFocus, wrapTheme],
  [
    ContainerType.SPLIT_INPUTS,
    lazyView(() => import("./SplitInputs/SplitInputs"), "SplitInputs"),
    withFocus,
    wrapTheme,
  ],
  [ContainerType.FORM_FIELD, lazyView(loadFields, "FormField"), wrapTheme],
  [ContainerType.FORM_COMPONENT, lazyView(() => import("./forms/FormComponent"), "FormComponent"), wrapTheme],
  [ContainerType.RECAPTCHA, lazyView(() => import("./ReCaptcha/ReCaptcha"), "ReCaptcha")],
  [BaseContainerType.Scroll, Scroll],
  [BaseContainerType.ScrollPanel, ScrollPanel, wrapTheme],
  [BaseContainerType.PortalComponent, PortalComponent],
  [
    BaseContainerType.PopupComponent,
    lazyView(() => import("./Popup/PopupComponent"), "PopupComponent"),
    wrapContext,
  ],
  [
    BaseContainerType.TooltipComponent,
    lazyView(() => import("./Popup/TooltipComponent"), "TooltipComponent"),
    wrapContext,
  ],
  [
    BaseContainerType.SnapScrollPanel_deprecated,
    lazyView(() => import("./SnapScrollPanel/SnapScrollPanel_deprecated"), "SnapScrollPanel_deprecated"),
  ],
  [
    ContainerType.IMAGE_LOADER_COMPONENT,
    lazyView(() => import("./ImageLoaderComponent/ImageLoaderComponent"), "ImageLoaderComponent"),
  ],
  [
    ContainerType.CALCULATE_LINE_CLAMP_COMPONENT,
    lazyView(
      () => import("./CalculateLineClampComponent/CalculateLineClampComponent"),
      "CalculateLineClampComponent",
    ),
    wrapTheme,
  ],
  [
    ContainerType.NATIVE_SCROLL,
    lazyView(() => import("./NativeScroll/NativeScroll"), "NativeScroll"),
    wrapContext,
    wrapTheme,
  ],
  [
    ContainerType.TAB_BUTTON,
    lazyView(() => import("./TabButtonsRow/TabButton"), "TabButton"),
    withFocus,
    wrapTheme,
  ],
  [
    ContainerType.TAB_BUTTONS_ROW,
    lazyView(() => import("./TabButtonsRow/TabButtonsRow"), "TabButtonsRow"),
    wrapTheme,
  ],
  [
    ContainerType.LANGUAGE_SELECTOR_CONTAINER,
    lazyView(
      () => import("./LanguageSelectorContainer/LanguageSelectorContainer"),
      "LanguageSelectorContainer",
    ),
    wrapContext,
    wrapTheme,
  ],
  [ContainerType.ICON, Icon, wrapTheme],
  [ContainerType.SIMPLE_BUTTON, SimpleButton, withFocus, wrapTheme],
  [ContainerType.CHECKBOX, lazyView(loadFields, "Checkbox"), wrapTheme, withFocus],
  [
    ContainerType.TOGGLED_CONTENT,
    lazyView(() => import("./ToggledContent/ToggledContent"), "ToggledContent"),
    wrapTheme,
  ],
  [ContainerType.PAGINATOR, lazyView(() => import("./Paginator/Paginator"), "Paginator"), wrapTheme],
  [
    BaseContainerType.PaginatorComponent,
    lazyView(() => import("./Paginator/PaginatorComponent"), "PaginatorComponent"),
  ],
  [ContainerType.TABLE, lazyView(() => import("./Table/Table"), "Table"), wrapTheme],
  [ContainerType.SELECT, lazyView(() => import("./Select/Select"), "Select"), withFocus, wrapTheme],
  [
    BaseContainerType.CropImageComponent,
    lazyView(() => import("./CropImageComponent/CropImageComponent"), "CropImageComponent"),
  ],
  [BaseContainerType.EditablePanel, lazyView(() => import("./EditablePanel/EditablePanel"), "EditablePanel")],
  [BaseContainerType.SliderComponent, lazyView(loadSliders, "SliderComponent")],
  [ContainerType.SLIDER, lazyView(loadSliders, "Slider"), wrapTheme, withFocus],
  [BaseContainerType.TimeComponent, lazyView(loadTimers, "TimeComponent")],
  [ContainerType.CANVAS, lazyView(loadTimers, "Canvas")],
  [ContainerType.TIMER, lazyView(loadTimers, "Timer"), wrapTheme],
  [ContainerType.TIMER_CONTAINER, lazyView(loadTimers, "TimerContainer"), wrapTheme],
  [ContainerType.SKELETON, lazyView(() => import("./Skeleton/Skeleton"), "Skeleton")],
  [ContainerType.EMPTY_PAGE, lazyView(() => import("./EmptyPage/EmptyPage"), "EmptyPage"), wrapTheme],
  [ContainerType.WRAPPER_COMPONENT, WrapperComponent],
  [ContainerType.ERROR_BOUNDARY_CONTAINER, ErrorBoundaryContainer, wrapContext, wrapTheme],
  [ContainerType.NAVIGATION_PANEL, NavigationPanel, wrapContext, wrapTheme],
  [
    ContainerType.PHONE_TOP_FILTERS_PANEL,
    lazyView(() => import("./PhoneTopFiltersPanel/PhoneTopFiltersPanel"), "PhoneTopFiltersPanel"),
    wrapContext,
    wrapTheme,
  ],
  [
    ContainerType.FILTERS_TOGGLED_CONTAINER,
    lazyView(() => import("./FiltersToggledContainer/FiltersToggledContainer"), "FiltersToggledContainer"),
    wrapContext,
    wrapTheme,
  ],
  [
    ContainerType.DATE_RANGE_SELECT_COMPONENT,
    lazyView(() => import("./DateRangeSelectComponent/DateRangeSelectComponent"), "DateRangeSelectComponent"),
    withFocus,
    wrapTheme,
  ],
  [ContainerType.WIDGET_PROVIDER, WidgetProvider, wrapContext, wrapTheme],
];

export function registerKit(register: (key: string, value: unknown) => void): void {
  for (const [key, view, ...wrappers] of components) {
    register(
      key,
      wrappers.reduce<AnyView>((wrapped, wrap) => wrap(wrapped), view),
    );
  }
  register(AnimationType.LINEAR_TIMER, LinearTimerAnimation);
}
