import { createContext as createViewContext } from "preact";
import * as OrientationType from "#registry/codes/OrientationType";
import { createContext, wrapWith } from "../viewUtils";
import type { AnyView } from "./components";
import type { ThemeData } from "./findStyle";

/** The look of the moment, for every themed view. */
export interface ThemeContextValue {
  theme: ThemeData | null;
  themeVariant: string;
  themeColor: string;
  /** Rises with each theme applied, so that every themed view renders again. */
  themeVersion: number;
}

export const ThemeContext = createViewContext<ThemeContextValue | null>(null);

export const ThemeProvider = ThemeContext.Provider;

export const wrapTheme = wrapWith(ThemeContext, (themeContext) => ({
  themeContext,
  themeObject: themeContext?.theme ?? null,
}));

/** The size of the window, by which popups and tooltips place themselves, and the modes of the page. */
export interface CommonContextValue {
  orientation: string;
  forceRenderTime: number;
  locale: string;
  width: number;
  height: number;
  windowWidth: number;
  windowHeight: number;
  isTableMode: boolean;
  isAlternateTableMode: boolean;
  isSingleExternalTable: boolean;
  isMultiExternalTable: boolean;
}

const common = createContext<Partial<CommonContextValue>>("commonContext", {
  orientation: OrientationType.UNKNOWN,
  forceRenderTime: 0,
  locale: "",
  width: 0,
  height: 0,
  windowWidth: 0,
  windowHeight: 0,
  isTableMode: false,
  isAlternateTableMode: false,
  isSingleExternalTable: false,
  isMultiExternalTable: false,
});

export const CommonProvider = common.Context.Provider;
export const wrapContext = common.wrapContext;

/** For a widget's root view and others that the theme styles and that place themselves by the window's size. */
export const themed = <View extends AnyView>(view: View) => wrapTheme(wrapContext(view));

/** Whether the widget handles the keyboard's focus itself, as it does inside the native client. */
export const FocusContext = createViewContext({ activeFocusTrap: false });

export const FocusProvider = FocusContext.Provider;

export const withFocus = wrapWith(FocusContext, ({ activeFocusTrap }) => ({ activeFocusTrap }));

/** What every view below a widget's root renders again for. */
export interface WidgetContextValue {
  activeFocusTrap: boolean;
  locale: string;
  forceRenderTime: number;
  /** How many widgets stand around the view: more than one in a widget that another embeds. */
  depth: number;
}

export const WidgetContext = createViewContext<WidgetContextValue>({
  activeFocusTrap: false,
  locale: "",
  forceRenderTime: 0,
  depth: 0,
});
