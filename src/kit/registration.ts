import { withFocus, wrapContext, wrapTheme } from "#framework/view/contexts";
import { FileInputField } from "#framework/view/FileInputField";
import type { AnyView, Wrapper } from "#framework/viewUtils";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { Button_deprecated } from "./Button/Button_deprecated";
import { ErrorBoundaryContainer } from "./ErrorBoundaryContainer/ErrorBoundaryContainer";
import { Icon } from "./Icon/Icon";
import { NavigationPanel } from "./NavigationPanel/NavigationPanel";
import { Panel } from "./Panel/Panel";
import { SimpleButton } from "./SimpleButton/SimpleButton";
import { WidgetProvider } from "./WidgetProvider/WidgetProvider";
import { WrapperComponent } from "./WrapperComponent/WrapperComponent";
import "./styles/index.css";

type Registration = [key: string, view: AnyView, ...wrappers: Wrapper[]];

/** Widgets ask for components by these keys only; another class under a key takes a component's place. */
const components: Registration[] = [
  [BaseContainerType.Panel, Panel],
  [BaseContainerType.Button_deprecated, Button_deprecated],
  [BaseContainerType.FileInputField, FileInputField],
  [ContainerType.ICON, Icon, wrapTheme],
  [ContainerType.SIMPLE_BUTTON, SimpleButton, withFocus, wrapTheme],
  [ContainerType.WRAPPER_COMPONENT, WrapperComponent],
  [ContainerType.ERROR_BOUNDARY_CONTAINER, ErrorBoundaryContainer, wrapContext, wrapTheme],
  [ContainerType.NAVIGATION_PANEL, NavigationPanel, wrapContext, wrapTheme],
  [ContainerType.WIDGET_PROVIDER, WidgetProvider, wrapContext, wrapTheme],
];

export function registerKit(register: (key: string, view: AnyView) => void): void {
  for (const [key, view, ...wrappers] of components) {
    register(
      key,
      wrappers.reduce<AnyView>((wrapped, wrap) => wrap(wrapped), view),
    );
  }
}
