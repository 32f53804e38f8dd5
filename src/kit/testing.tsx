/*
 * Builds a page on which kit components can be rendered and measured without a launcher.
 * `createKitPage` makes a facade, registers the kit on it and attaches an element shaped like a
 * widget to the document. `show` then renders into that element and waits for lazy views, so
 * `find` should be used after its promise has resolved. `remove` ends the page; without it the
 * element stays in the document for the next test.
 */
import { type ComponentChildren, render } from "preact";
import type { Facade } from "#framework/Facade";
import { createFacade } from "#framework/testing";
import type { AnyView } from "#framework/view/components";
import {
  CommonProvider,
  FocusContext,
  ThemeContext,
  type ThemeContextValue,
  WidgetContext,
} from "#framework/view/contexts";
import { lazyViewsLoaded } from "./base/lazyView";
import { registerKit } from "./registration";

/** Taken before a test can stop the clock. */
const setRealTimeout = setTimeout;

const FOCUS = { activeFocusTrap: true };
const WIDGET = { ...FOCUS, locale: "", forceRenderTime: 0, depth: 0 };

/** What the launcher registers for the kit on a desktop with a mouse. */
const DESKTOP = {
  isTouchScreen: false,
  isDesktop: true,
  supportHotKeys: true,
  longTapDelay: 0.5,
  buttonHotKeys: { clickButton: "enter" },
  checkBoxHotKeys: { toggleCheckBox: "space" },
};

export interface KitPage {
  facade: Facade;
  element: HTMLElement;
  /** The registered component, with its wrappers. */
  get(key: string): AnyView;
  show(view: ComponentChildren): Promise<void>;
  find<E extends HTMLElement = HTMLElement>(selector: string): E;
  remove(): void;
}

/** A page as a widget's root makes it: the kit registered, the contexts supplied, layers for popups and tooltips. */
export function createKitPage(params: object = {}, theme: Partial<ThemeContextValue> = {}): KitPage {
  // `params` are spread last, so a test can replace a single desktop default, for example with `{
  // isTouchScreen: true }`.
  const facade = createFacade({ ...DESKTOP, ...params });
  registerKit((key, view) => facade.registerParamDefault(key, view));
  const element = document.createElement("div");
  element.style.height = "100vh";
  const layer = "position: fixed; top: 0; left: 0; width: 100%; height: 100%; pointer-events: none";
  element.innerHTML = `<style>.portals > * { pointer-events: auto }</style>
  <div class="poker-widget" style="height: 100%">
    <div style="height: 100%"></div>
    <div class="portals" style="${layer}"></div>
    <div class="tooltip-portals" style="${layer}"></div>
  </div>`;
  document.body.append(element);
  // The first match is the plain div. The two portal layers are its siblings, so rendering into
  // `root` leaves them alone.
  const root = element.querySelector(".poker-widget > div")!;
  const themeContext = { theme: {}, themeVariant: "default", themeColor: "dark", themeVersion: 1, ...theme };
  const size = { width: window.innerWidth, height: window.innerHeight };

  return {
    facade,
    element,
    get: (key) => facade.getParam<AnyView>(key)!,
    async show(view) {
      render(
        <WidgetContext.Provider value={WIDGET}>
          <CommonProvider value={size}>
            <ThemeContext.Provider value={themeContext}>
              <FocusContext.Provider value={FOCUS}>{view}</FocusContext.Provider>
            </ThemeContext.Provider>
          </CommonProvider>
        </WidgetContext.Provider>,
        root,
      );
      // One turn of the real clock lets updates that Preact has queued be rendered; after that the
      // lazy views are awaited.
      await new Promise((next) => setRealTimeout(next));
      await lazyViewsLoaded();
    },
    find(selector) {
      const found = element.querySelector(selector);
      if (!found) throw new Error(`Nothing on the page matches "${selector}"`);
      return found as never;
    },
    remove() {
      // Rendering null unmounts the tree, so the cleanups of components run while their elements
      // are still in the document.
      render(null, root);
      element.remove();
    },
  };
}
