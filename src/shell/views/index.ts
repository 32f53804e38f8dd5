/*
 * Lists the shell's views by registry key and registers them as defaults of a scope. The same list
 * feeds the component types, so a lookup by key and its props are checked against the class that
 * stands here. Some views are imported at once, others are loaded through lazyView. The root for
 * embedding stays out of the list and has a function of its own, to be called only where it is
 * wanted.
 */
import type { BaseInitializer } from "#framework/BaseInitializer";
import { themed } from "#framework/view/contexts";
import { fetchWith, lazyView } from "#kit/base/lazyView";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { PokerWidgetContextMenuContainer } from "./PokerWidgetContextMenuContainer";
import {
  PokerWidgetEmbeddedRootContainer,
  PokerWidgetWrapperContainer,
} from "./PokerWidgetEmbeddedRootContainer";
import { PokerWidgetPageContainer } from "./PokerWidgetPageContainer";
import { PokerWidgetRootContainer } from "./PokerWidgetRootContainer";
import { PokerWidgetScreenErrorContainer } from "./PokerWidgetScreenErrorContainer";
import { PokerWidgetsPopupComponent } from "./PokerWidgetsPopupComponent";
import { WidgetErrorContainer, WidgetErrorPopupContainer } from "./WidgetErrorContainer";
import "./screens.css";

/**
 * A lazy entry names the module and the export to take from it, and the two must match. The error
 * views are imported directly, so showing an error does not depend on loading another module. The
 * navigation bar draws through the navigation panel, which is why that is named along with its
 * import.
 */
const views = {
  [BaseContainerType.PokerWidgetsPopupComponent]: PokerWidgetsPopupComponent,
  [ContainerType.WIDGETS_FORM_COMPONENT]: themed(
    lazyView(() => import("./WidgetsFormComponent"), "WidgetsFormComponent"),
  ),
  [BaseContainerType.PokerWidgetFileInputFieldContainer]: lazyView(
    () => import("./PokerWidgetFileInputFieldContainer"),
    "PokerWidgetFileInputFieldContainer",
  ),
  [BaseContainerType.PokerWidgetContextMenuContainer]: PokerWidgetContextMenuContainer,
  [BaseContainerType.PokerWidgetCSSTestContainer]: lazyView(
    () => import("./PokerWidgetCSSTestContainer"),
    "PokerWidgetCSSTestContainer",
  ),
  [ContainerType.POKER_WIDGET_PROMPT_CONTAINER]: themed(
    lazyView(() => import("./PokerWidgetPromptContainer"), "PokerWidgetPromptContainer"),
  ),
  [ContainerType.WIDGET_NAVIGATION_CONTAINER]: themed(
    lazyView(
      () => fetchWith(import("./WidgetNavigationContainer"), ["NavigationPanel"]),
      "WidgetNavigationContainer",
    ),
  ),
  [BaseContainerType.PokerWidgetPageContainer]: PokerWidgetPageContainer,
  [ContainerType.POKER_WIDGET_ROOT_CONTAINER]: PokerWidgetRootContainer,
  [BaseContainerType.PokerWidgetWrapperContainer]: PokerWidgetWrapperContainer,
  [BaseContainerType.PokerWidgetScreenErrorContainer]: PokerWidgetScreenErrorContainer,
  [ContainerType.WIDGET_ERROR_POPUP_CONTAINER]: themed(WidgetErrorPopupContainer),
  [ContainerType.WIDGET_ERROR_CONTAINER]: themed(WidgetErrorContainer),
};

/**
 * Merges the keys into the framework's own interface. A view added to the list is known to the
 * typed lookups without a further step, and a key removed there becomes a type error where it is
 * used.
 */
declare module "#framework/view/components" {
  interface Components extends Readonly<typeof views> {}
}

/** The shell's own views; another class under one of the keys takes a view's place. */
export function registerShellViews(initializer: BaseInitializer, scope: string): void {
  for (const [key, view] of Object.entries(views)) initializer.registerScopeParamDefault(scope, key, view);
}

/** The root that is drawn where the widgets are embedded in a page. */
export function registerEmbeddedRoot(initializer: BaseInitializer, scope: string): void {
  // Set as the parameter itself, not as a default like the views above.
  initializer.registerScopeParam(
    scope,
    ContainerType.POKER_WIDGET_EMBEDDED_ROOT_CONTAINER,
    PokerWidgetEmbeddedRootContainer,
  );
}
