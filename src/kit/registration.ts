/*
 * Builds the table of the kit's components and hands it to whoever registers them. Some views are
 * imported at the top and come with this module; the others are given to lazyView as a function
 * that imports their module, with the name of the export to take from it. Wrappers such as
 * wrapTheme, withFocus and themed are put on here, so a view got by its key has them, while one
 * imported straight from its folder has not. The same table also gives the framework its types,
 * and nothing is registered until registerKit is called.
 */
import "./styles/index.css"; // first, so that every component's own rules win

import { themed, withFocus, wrapContext, wrapTheme } from "#framework/view/contexts";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { Button_deprecated } from "./Button/Button_deprecated";
import { SimpleButton_deprecated } from "./Button/SimpleButton_deprecated";
import { FieldPlace } from "./base/FieldPlace";
import { lazyView } from "./base/lazyView";
import { ErrorBoundaryContainer } from "./ErrorBoundaryContainer/ErrorBoundaryContainer";
import { Icon } from "./Icon/Icon";
import { InputField } from "./InputField/InputField";
import { Panel } from "./Panel/Panel";
import { PortalComponent } from "./Popup/PortalComponent";
import { Scroll } from "./Scroll/Scroll";
import { ScrollPanel } from "./Scroll/ScrollPanel";
import { SelectBox_deprecated } from "./SelectBox/SelectBox_deprecated";
import { SelectField_deprecated } from "./SelectBox/SelectField_deprecated";
import { SimpleButton } from "./SimpleButton/SimpleButton";
import { Spinner } from "./Spinner/Spinner";
import { WidgetProvider } from "./WidgetProvider/WidgetProvider";
import { WrapperComponent } from "./WrapperComponent/WrapperComponent";

/**
 * Options for lazyView, shared by the inputs, the select and the date, time and masked fields:
 * they name FieldPlace as the placeholder. FormField and Checkbox come from the same module as
 * Input, but are listed without it.
 */
const field = { placeholder: FieldPlace };
/**
 * Several keys share this loader. However often it is called, import() gives the same module, so
 * TimeInputField, Input, FormField and Checkbox come from one module that is evaluated once. The
 * path has to stay a literal for a bundler to split the module off, and a static import of it in
 * this file would bring it in from the start.
 */
const loadFields = () => import("./forms/fields");
/**
 * InputMaskComponent and TelephoneInput come from here, apart from the plain fields, so asking for
 * one of those doesn't call this loader.
 */
const loadMaskedFields = () => import("./forms/maskedFields");
/**
 * Serves both the older SliderComponent and the themed Slider, each picked by its export name.
 * These names are plain strings, so renaming an export means changing its string in the table,
 * too.
 */
const loadSliders = () => import("./Slider/index");
/**
 * Canvas is loaded from here as well, together with the three views for time, so it has no import
 * of its own in the table.
 */
const loadTimers = () => import("./Timer/index");

/** Widgets ask for components by these keys only; another class under a key takes a component's place. */
const components = {
  [BaseContainerType.Panel]: Panel,
  [BaseContainerType.Button_deprecated]: Button_deprecated,
  [BaseContainerType.SimpleButton_deprecated]: SimpleButton_deprecated,
  [BaseContainerType.SimpleCheckBox_deprecated]: lazyView(
    () => import("./Checkbox/SimpleCheckBox_deprecated"),
    "SimpleCheckBox_deprecated",
  ),
  [BaseContainerType.MenuItem_deprecated]: lazyView(
    () => import("./MenuItem/MenuItem_deprecated"),
    "MenuItem_deprecated",
  ),
  [BaseContainerType.TextArea]: lazyView(() => import("./TextArea/TextArea"), "TextArea"),
  [BaseContainerType.SelectBox_deprecated]: SelectBox_deprecated,
  [BaseContainerType.SelectField_deprecated]: SelectField_deprecated,
  [BaseContainerType.FileInputField]: lazyView(
    () => import("#framework/view/FileInputField"),
    "FileInputField",
  ),
  [BaseContainerType.InputField]: wrapTheme(InputField),
  [BaseContainerType.InputMaskComponent]: wrapTheme(lazyView(loadMaskedFields, "InputMaskComponent", field)),
  [BaseContainerType.TimeInputField]: lazyView(loadFields, "TimeInputField", field),
  [BaseContainerType.TelephoneInput]: wrapTheme(lazyView(loadMaskedFields, "TelephoneInput", field)),
  [BaseContainerType.DatePickerComponent]: lazyView(
    () => import("./DatePicker/DatePickerComponent"),
    "DatePickerComponent",
    field,
  ),
  [ContainerType.INPUT]: wrapTheme(withFocus(lazyView(loadFields, "Input", field))),
  [ContainerType.SPLIT_INPUTS]: wrapTheme(
    withFocus(lazyView(() => import("./SplitInputs/SplitInputs"), "SplitInputs")),
  ),
  [ContainerType.FORM_FIELD]: wrapTheme(lazyView(loadFields, "FormField")),
  [ContainerType.FORM_COMPONENT]: wrapTheme(lazyView(() => import("./forms/FormComponent"), "FormComponent")),
  [ContainerType.RECAPTCHA]: lazyView(() => import("./ReCaptcha/ReCaptcha"), "ReCaptcha"),
  [BaseContainerType.Scroll]: Scroll,
  [BaseContainerType.ScrollPanel]: wrapTheme(ScrollPanel),
  [BaseContainerType.PortalComponent]: PortalComponent,
  [BaseContainerType.PopupComponent]: wrapContext(
    lazyView(() => import("./Popup/PopupComponent"), "PopupComponent"),
  ),
  [BaseContainerType.TooltipComponent]: wrapContext(
    lazyView(() => import("./Popup/TooltipComponent"), "TooltipComponent"),
  ),
  [BaseContainerType.SnapScrollPanel_deprecated]: lazyView(
    () => import("./SnapScrollPanel/SnapScrollPanel_deprecated"),
    "SnapScrollPanel_deprecated",
  ),
  [ContainerType.IMAGE_LOADER_COMPONENT]: lazyView(
    () => import("./ImageLoaderComponent/ImageLoaderComponent"),
    "ImageLoaderComponent",
  ),
  [ContainerType.CALCULATE_LINE_CLAMP_COMPONENT]: wrapTheme(
    lazyView(
      () => import("./CalculateLineClampComponent/CalculateLineClampComponent"),
      "CalculateLineClampComponent",
    ),
  ),
  [ContainerType.NATIVE_SCROLL]: themed(
    lazyView(() => import("./NativeScroll/NativeScroll"), "NativeScroll"),
  ),
  [ContainerType.TAB_BUTTON]: wrapTheme(
    withFocus(lazyView(() => import("./TabButtonsRow/TabButton"), "TabButton")),
  ),
  [ContainerType.TAB_BUTTONS_ROW]: wrapTheme(
    lazyView(() => import("./TabButtonsRow/TabButtonsRow"), "TabButtonsRow"),
  ),
  [ContainerType.LANGUAGE_SELECTOR_CONTAINER]: themed(
    lazyView(
      () => import("./LanguageSelectorContainer/LanguageSelectorContainer"),
      "LanguageSelectorContainer",
    ),
  ),
  [ContainerType.ICON]: wrapTheme(Icon),
  [ContainerType.SIMPLE_BUTTON]: wrapTheme(withFocus(SimpleButton)),
  [ContainerType.CHECKBOX]: withFocus(wrapTheme(lazyView(loadFields, "Checkbox"))),
  [ContainerType.TOGGLED_CONTENT]: wrapTheme(
    lazyView(() => import("./ToggledContent/ToggledContent"), "ToggledContent"),
  ),
  [ContainerType.PAGINATOR]: wrapTheme(lazyView(() => import("./Paginator/Paginator"), "Paginator")),
  [BaseContainerType.PaginatorComponent]: lazyView(
    () => import("./Paginator/PaginatorComponent"),
    "PaginatorComponent",
  ),
  [ContainerType.TABLE]: wrapTheme(lazyView(() => import("./Table/Table"), "Table")),
  [ContainerType.SELECT]: wrapTheme(withFocus(lazyView(() => import("./Select/Select"), "Select", field))),
  [BaseContainerType.CropImageComponent]: lazyView(
    () => import("./CropImageComponent/CropImageComponent"),
    "CropImageComponent",
  ),
  [BaseContainerType.EditablePanel]: lazyView(() => import("./EditablePanel/EditablePanel"), "EditablePanel"),
  [BaseContainerType.SliderComponent]: lazyView(loadSliders, "SliderComponent"),
  [ContainerType.SLIDER]: withFocus(wrapTheme(lazyView(loadSliders, "Slider"))),
  [BaseContainerType.TimeComponent]: lazyView(loadTimers, "TimeComponent"),
  [ContainerType.CANVAS]: lazyView(loadTimers, "Canvas"),
  [ContainerType.TIMER]: wrapTheme(lazyView(loadTimers, "Timer")),
  [ContainerType.TIMER_CONTAINER]: wrapTheme(lazyView(loadTimers, "TimerContainer")),
  [ContainerType.SPINNER]: Spinner,
  [ContainerType.SKELETON]: lazyView(() => import("./Skeleton/Skeleton"), "Skeleton"),
  [ContainerType.EMPTY_PAGE]: wrapTheme(lazyView(() => import("./EmptyPage/EmptyPage"), "EmptyPage")),
  [ContainerType.SEARCH_PANEL]: lazyView(() => import("./SearchPanel/SearchPanel"), "SearchPanel"),
  [ContainerType.VIDEO]: lazyView(() => import("./Video/Video"), "Video"),
  [ContainerType.WRAPPER_COMPONENT]: WrapperComponent,
  [ContainerType.ERROR_BOUNDARY_CONTAINER]: themed(ErrorBoundaryContainer),
  [ContainerType.NAVIGATION_PANEL]: themed(
    lazyView(() => import("./NavigationPanel/NavigationPanel"), "NavigationPanel"),
  ),
  [ContainerType.PHONE_TOP_FILTERS_PANEL]: themed(
    lazyView(() => import("./PhoneTopFiltersPanel/PhoneTopFiltersPanel"), "PhoneTopFiltersPanel"),
  ),
  [ContainerType.FILTERS_TOGGLED_CONTAINER]: themed(
    lazyView(() => import("./FiltersToggledContainer/FiltersToggledContainer"), "FiltersToggledContainer"),
  ),
  [ContainerType.DATE_RANGE_SELECT_COMPONENT]: wrapTheme(
    withFocus(
      lazyView(
        () => import("./DateRangeSelectComponent/DateRangeSelectComponent"),
        "DateRangeSelectComponent",
      ),
    ),
  ),
  [ContainerType.WIDGET_PROVIDER]: themed(WidgetProvider),
};

/**
 * Merges the table's types into the framework's Components, so an entry that is added, removed or
 * wrapped differently changes them with no second list to keep. An interface can extend only a
 * type whose members are known, which is why the keys have to be constants with literal types and
 * not strings computed at run time. The body stays empty because all members come from the table.
 */
declare module "#framework/view/components" {
  interface Components extends Readonly<typeof components> {}
}

/**
 * The callback gets each key with its finished view, typed as unknown: what a key stands for is
 * known to the compiler only through the declaration above. The table is built once, when this
 * module is loaded, so a second call hands over the very same views.
 */
export function registerKit(register: (key: string, value: unknown) => void): void {
  // Runs through the table in one go. If register throws, the entries behind that one are not
  // registered. Should two key constants ever hold the same string, the table has only the later
  // view under it, and register never sees the earlier one.
  for (const [key, view] of Object.entries(components)) register(key, view);
}
