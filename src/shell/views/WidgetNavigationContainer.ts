/*
 * Turns a handful of flags and callbacks into the props of a navigation panel, which does the
 * drawing. Back stands in the first group, refresh and close in the last, and the caller's own
 * actions follow the built-in ones in each. Back and close only call the owner's callbacks, while
 * refresh has a way of its own when the owner gives none.
 */
import type { ComponentChildren, VNode } from "preact";
import { rootClassNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import type { PanelAction, PanelItem } from "#kit/NavigationPanel/ActionsBar";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";

interface NavigationProps {
  title?: ComponentChildren;
  textBack?: string;
  useTextBack?: boolean;
  showBackButton?: boolean;
  showRefreshButton?: boolean;
  showCloseButton?: boolean;
  showFirstEmptyBlock?: boolean;
  showLastEmptyBlock?: boolean;
  /** Further actions of each group, behind the built-in ones. */
  firstActions?: PanelItem[];
  lastActions?: PanelItem[];
  firstChildren?: ComponentChildren;
  lastChildren?: ComponentChildren;
  onBack?: () => void;
  /** Without it, the widget is asked to refresh. */
  onRefresh?: () => void;
  onClose?: () => void;
}

/**
 * Kept outside the class so that its type can describe the mirrored props in the class header, and
 * so that models() returns the same object on each call.
 */
const mirrors = {
  pwScreensModel: mirror(ModelType.POKER_WIDGET_SCREENS_MODEL, ["currentWidgetsPage"]),
};

/** The title bar of a widget's page: back, the title, refresh and close. */
export class WidgetNavigationContainer extends PokerWidgetBaseContainer<
  NavigationProps,
  Mirrored<typeof mirrors>
> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    t: ContainerType.WIDGET_NAVIGATION_CONTAINER,
    baseClassName: "WidgetNavigationContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  override models() {
    return mirrors;
  }

  /**
   * The owner's callback replaces the notification; the two are never both used. The notification
   * goes to the parent scope, not to the bar's own.
   */
  private refresh = (): void => {
    const { onRefresh } = this.props;
    if (onRefresh) onRefresh();
    else this.sendParentScopeNotification(NotificationType.PW_REFRESH);
  };

  private getBackAction(): PanelAction {
    const { baseClassName, textBack, useTextBack } = this.props;
    return {
      type: "button",
      key: "back",
      className: `${baseClassName}__action_back`,
      icon: "navigation_back",
      text: textBack || this.getLocalizedText("common-back"),
      useText: useTextBack,
      // Reads the props at the press, not when the action is built, so a callback exchanged in
      // between is the one that runs.
      handler: () => this.props.onBack?.(),
    };
  }

  override render(): VNode {
    const { title, firstChildren, lastChildren, firstActions = [], lastActions = [] } = this.props;
    const { showBackButton, showRefreshButton, showCloseButton } = this.props;
    const { showFirstEmptyBlock, showLastEmptyBlock } = this.props;
    const refresh: PanelAction = {
      type: "button",
      key: "refresh",
      icon: "refresh",
      label: this.getLocalizedText("common-refresh"),
      handler: this.refresh,
    };
    const close: PanelAction = {
      type: "button",
      key: "close",
      icon: "close_popup",
      label: this.getLocalizedText("common-close"),
      handler: () => this.props.onClose?.(),
    };
    // A flag that is off leaves false or undefined in its place in the list: with showCloseButton
    // alone, lastActions starts with such a gap, then close. The panel has to skip these entries.
    // The "component" theme comes last and can replace whole lists.
    return this.createContainerByPrototype(ContainerType.NAVIGATION_PANEL, {
      className: rootClassNames(this.props),
      ...{ title, firstChildren, lastChildren, showFirstEmptyBlock, showLastEmptyBlock },
      firstActions: [showBackButton && this.getBackAction(), ...firstActions],
      lastActions: [showRefreshButton && refresh, showCloseButton && close, ...lastActions],
      ...this.getComponentTheme("component"),
    });
  }
}
