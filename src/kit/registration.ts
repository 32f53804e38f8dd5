import "./styles/index.css"; // first, so that every component's own rules win

import { withFocus, wrapContext, wrapTheme } from "#framework/view/contexts";
import { FileInputField } from "#framework/view/FileInputField";
import type { AnyView, Wrapper } from "#framework/viewUtils";
import * as AnimationType from "#registry/AnimationType";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import { Button_deprecated } from "./Button/Button_deprecated";
import { SimpleButton_deprecated } from "./Button/SimpleButton_deprecated";
import { lazyView } from "./base/lazyView";
import { CalculateLineClampComponent } from "./CalculateLineClampComponent/CalculateLineClampComponent";
import { Checkbox } from "./Checkbox/Checkbox";
import { SimpleCheckBox_deprecated } from "./Checkbox/SimpleCheckBox_deprecated";
import { ErrorBoundaryContainer } from "./ErrorBoundaryContainer/ErrorBoundaryContainer";
import { FormField } from "./FormField/FormField";
import { CreateFormHelper } from "./forms/CreateFormHelper";
import { FormComponent } from "./forms/FormComponent";
import { Icon } from "./Icon/Icon";
import { ImageLoaderComponent } from "./ImageLoaderComponent/ImageLoaderComponent";
import { Input } from "./Input/Input";
import { InputField } from "./InputField/InputField";
import { InputMaskComponent } from "./InputField/InputMaskComponent";
import { LanguageSelectorContainer } from "./LanguageSelectorContainer/LanguageSelectorContainer";
import { FormComponentHelper } from "./logic/FormComponentHelper";
import { MenuItem_deprecated } from "./MenuItem/MenuItem_deprecated";
import { NativeScroll } from "./NativeScroll/NativeScroll";
import { NavigationPanel } from "./NavigationPanel/NavigationPanel";
import { Panel } from "./Panel/Panel";
import { PopupComponent } from "./Popup/PopupComponent";
import { PortalComponent } from "./Popup/PortalComponent";
import { TooltipComponent } from "./Popup/TooltipComponent";
import { ReCaptcha } from "./ReCaptcha/ReCaptcha";
import { Scroll } from "./Scroll/Scroll";
import { ScrollPanel } from "./Scroll/ScrollPanel";
import { SelectBox_deprecated } from "./SelectBox/SelectBox_deprecated";
import { SelectField_deprecated } from "./SelectBox/SelectField_deprecated";
import { SimpleButton } from "./SimpleButton/SimpleButton";
import { SnapScrollPanel_deprecated } from "./SnapScrollPanel/SnapScrollPanel_deprecated";
import { TabButton } from "./TabButtonsRow/TabButton";
import { TabButtonsRow } from "./TabButtonsRow/TabButtonsRow";
import { TelephoneInput } from "./TelephoneInput/TelephoneInput";
import { TextArea } from "./TextArea/TextArea";
import { LinearTimerAnimation } from "./Timer/LinearTimerAnimation";
import { ToggledContent } from "./ToggledContent/ToggledContent";
import { WidgetProvider } from "./WidgetProvider/WidgetProvider";
import { WrapperComponent } from "./WrapperComponent/WrapperComponent";

type Registration = [key: string, view: AnyView, ...wrappers: Wrapper[]];

const loadSliders = () => import("./Slider/index");
const loadTimers = () => import("./Timer/index");

/** Widgets ask for components by these keys only; another class under a key takes a component's place. */
const components: Registration[] = [
  [BaseContainerType.Panel, Panel],
  [BaseContainerType.Button_deprecated, Button_deprecated],
  [BaseContainerType.SimpleButton_deprecated, SimpleButton_deprecated],
  [BaseContainerType.SimpleCheckBox_deprecated, SimpleCheckBox_deprecated],
  [BaseContainerType.MenuItem_deprecated, MenuItem_deprecated],
  [BaseContainerType.TextArea, TextArea],
  [BaseContainerType.SelectBox_deprecated, SelectBox_deprecated],
  [BaseContainerType.SelectField_deprecated, SelectField_deprecated],
  [BaseContainerType.FileInputField, FileInputField],
  [BaseContainerType.InputField, InputField, wrapTheme],
  [BaseContainerType.InputMaskComponent, InputMaskComponent, wrapTheme],
  [BaseContainerType.TelephoneInput, TelephoneInput, wrapTheme],
  [
    BaseContainerType.DatePickerComponent,
    lazyView(async () => (await import("./DatePicker/DatePickerComponent")).DatePickerComponent),
  ],
  [ContainerType.INPUT, Input, withFocus, wrapTheme],
  [
    ContainerType.SPLIT_INPUTS,
    lazyView(async () => (await import("./SplitInputs/SplitInputs")).SplitInputs),
    withFocus,
    wrapTheme,
  ],
  [ContainerType.FORM_FIELD, FormField, wrapTheme],
  [ContainerType.FORM_COMPONENT, FormComponent, wrapTheme],
  [ContainerType.RECAPTCHA, ReCaptcha],
  [BaseContainerType.Scroll, Scroll],
  [BaseContainerType.ScrollPanel, ScrollPanel, wrapTheme],
  [BaseContainerType.PortalComponent, PortalComponent],
  [BaseContainerType.PopupComponent, PopupComponent, wrapContext],
  [BaseContainerType.TooltipComponent, TooltipComponent, wrapContext],
  [BaseContainerType.SnapScrollPanel_deprecated, SnapScrollPanel_deprecated],
  [ContainerType.IMAGE_LOADER_COMPONENT, ImageLoaderComponent],
  [ContainerType.CALCULATE_LINE_CLAMP_COMPONENT, CalculateLineClampComponent, wrapTheme],
  [ContainerType.NATIVE_SCROLL, NativeScroll, wrapContext, wrapTheme],
  [ContainerType.TAB_BUTTON, TabButton, withFocus, wrapTheme],
  [ContainerType.TAB_BUTTONS_ROW, TabButtonsRow, wrapTheme],
  [ContainerType.LANGUAGE_SELECTOR_CONTAINER, LanguageSelectorContainer, wrapContext, wrapTheme],
  [ContainerType.ICON, Icon, wrapTheme],
  [ContainerType.SIMPLE_BUTTON, SimpleButton, withFocus, wrapTheme],
  [ContainerType.CHECKBOX, Checkbox, wrapTheme, withFocus],
  [ContainerType.TOGGLED_CONTENT, ToggledContent, wrapTheme],
  [ContainerType.TABLE, lazyView(async () => (await import("./Table/Table")).Table), wrapTheme],
  [
    ContainerType.SELECT,
    lazyView(async () => (await import("./Select/Select")).Select),
    withFocus,
    wrapTheme,
  ],
  [
    BaseContainerType.CropImageComponent,
    lazyView(async () => (await import("./CropImageComponent/CropImageComponent")).CropImageComponent),
  ],
  [
    BaseContainerType.EditablePanel,
    lazyView(async () => (await import("./EditablePanel/EditablePanel")).EditablePanel),
  ],
  [BaseContainerType.SliderComponent, lazyView(async () => (await loadSliders()).SliderComponent)],
  [ContainerType.SLIDER, lazyView(async () => (await loadSliders()).Slider), wrapTheme, withFocus],
  [BaseContainerType.TimeComponent, lazyView(async () => (await loadTimers()).TimeComponent)],
  [ContainerType.CANVAS, lazyView(async () => (await loadTimers()).Canvas)],
  [ContainerType.TIMER, lazyView(async () => (await loadTimers()).Timer), wrapTheme],
  [ContainerType.TIMER_CONTAINER, lazyView(async () => (await loadTimers()).TimerContainer), wrapTheme],
  [ContainerType.SKELETON, lazyView(async () => (await import("./Skeleton/Skeleton")).Skeleton)],
  [
    ContainerType.EMPTY_PAGE,
    lazyView(async () => (await import("./EmptyPage/EmptyPage")).EmptyPage),
    wrapTheme,
  ],
  [ContainerType.WRAPPER_COMPONENT, WrapperComponent],
  [ContainerType.ERROR_BOUNDARY_CONTAINER, ErrorBoundaryContainer, wrapContext, wrapTheme],
  [ContainerType.NAVIGATION_PANEL, NavigationPanel, wrapContext, wrapTheme],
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
  register(ParamType.formComponentHelper, new FormComponentHelper());
  register(ParamType.createFormHelper, new CreateFormHelper());
}
