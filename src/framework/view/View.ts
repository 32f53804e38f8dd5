import { type ComponentChildren, h, Component as NativeComponent, type VNode } from "preact";
import { Facade } from "../Facade";
import { type Constructor, type FacadeAccess, withFacade } from "../FacadeAccess";
import type { NoticeHandler } from "../notices";
import type { AnyView, ElementPropsOf, KeyOf, ViewId, ViewOf } from "./components";
import type { CommonContextValue, ThemeContextValue, WidgetContextValue } from "./contexts";
import { WidgetContext } from "./contexts";
import { findStyle, type PartStyle, type ThemeData } from "./findStyle";

/** What every view of the system takes. */
export interface ViewProps {
  /** The component type under which the theme holds this view's styles. */
  t?: string;
  variant?: string | null;
  color?: string | null;
  baseClassName?: string;
  className?: string;
  themeContext?: ThemeContextValue | null;
  themeObject?: ThemeData | null;
  commonContext?: Partial<CommonContextValue> | null;
  activeFocusTrap?: boolean;
  children?: ComponentChildren;
}

export interface StyleOptions {
  type?: string;
  variant?: string | null;
  color?: string | null;
  theme?: ThemeData | null;
}

/** Knows the pictures and films of a skin that brings some. */
export interface ResourceHelper {
  getAssetImage(key: string): { src: string } | undefined;
  getGameImage(scope: string, name: string, option?: unknown): unknown;
  getGameVideo(scope: string, name: string): unknown;
}

/** The native class with the hub's operations; its properties and state keep their types. */
const FacadeView = withFacade(NativeComponent as unknown as Constructor) as unknown as new <Props, State>(
  props: Props,
  context?: unknown,
) => NativeComponent<Props, State> & FacadeAccess;

/** What all bases of views share: the hub, texts, the theme's styles, and components by their registered keys. */
export class View<Props = object, State = object> extends FacadeView<Props & ViewProps, State> {
  static defaultProps: ViewProps = {
    t: "NONE",
    variant: "",
    color: "",
    themeContext: null,
    themeObject: null,
  };
  static contextType = WidgetContext;

  declare context: WidgetContextValue;

  // The hooks of a view's life, in the words that all views use

  override componentDidMount(): void {
    this.onComponentMounted();
  }

  /**
   * A fault in here would reach the boundary around all that is taken down, and cost the player that page, too. It is no
   * news to who has just left the view: "Please try again" after a payment would be a second one.
   */
  override componentWillUnmount(): void {
    try {
      this.onComponentUnmounting();
    } catch (error) {
      console.error(error);
    }
  }

  onComponentMounted(): void {}

  onComponentUnmounting(): void {}

  addNotificationListener<Name extends string>(name: Name, handler: NoticeHandler<Name>): void {
    Facade.instance.addNotificationListener(name, handler);
  }

  removeNotificationListener<Name extends string>(name: Name, handler: NoticeHandler<Name>): void {
    Facade.instance.removeNotificationListener(name, handler);
  }

  // Components, styles and pictures

  /** The class registered under the key; one that nobody registered renders nothing. */
  getPrototypeComponent<Id extends ViewId>(key: KeyOf<Id>): ViewOf<Id> {
    return this.getParam<AnyView>(key) ?? View;
  }

  createContainerByPrototype<Id extends ViewId>(
    key: KeyOf<Id>,
    props: ElementPropsOf<NoInfer<Id>>,
    children?: ComponentChildren,
  ): VNode {
    const component: AnyView = this.getPrototypeComponent<Id>(key);
    return children === undefined ? h(component, props) : h(component, props, children);
  }

  /** The theme's style of a part of this view, to be spread over the part's properties. */
  getComponentTheme(part: string, options: StyleOptions = {}): PartStyle {
    const { t, variant, color, themeContext, themeObject } = this.props;
    const key = {
      type: options.type || t,
      variant: options.variant || variant || themeContext?.themeVariant,
      color: options.color || color || themeContext?.themeColor,
    };
    return findStyle(options.theme ?? themeObject, key, part);
  }

  /** The address of an asset's picture, where the page has a service for them. */
  getImage(key: string): string | undefined {
    return this.getParam<ResourceHelper>("resourceHelper")?.getAssetImage(key)?.src;
  }

  override render(): ComponentChildren {
    return null;
  }
}
