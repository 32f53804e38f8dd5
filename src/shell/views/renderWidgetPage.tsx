/*
 * Wraps a view's content in the page component that the widgets' scope provides, passing the
 * view's scope name and its base width and height.
 */
import type { ComponentChildren, VNode } from "preact";
import type { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";

/**
 * Only the three methods used here, so that any object with them will do, whatever its props are.
 */
type WidgetView = Pick<
  PokerWidgetBaseContainer,
  "getScopeName" | "getScopeParam" | "getWidgetsScopePrototypeComponent"
>;

/** The page around a view's content, in the design size that the view's scope sets. */
export function renderWidgetPage(view: WidgetView, className: string, content: ComponentChildren): VNode {
  const Page = view.getWidgetsScopePrototypeComponent(BaseContainerType.PokerWidgetPageContainer);
  return (
    <Page
      className={className}
      scopeName={view.getScopeName()}
      width={view.getScopeParam(ParamType.baseWidth)}
      height={view.getScopeParam(ParamType.baseHeight)}
    >
      {content}
    </Page>
  );
}
