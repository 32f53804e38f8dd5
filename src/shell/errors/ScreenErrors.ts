/*
 * Puts an error screen over a widget and takes it away again, by sending screen notices through
 * the shell. `show` first calls `hide` for the same widget, which keeps the screens to one per
 * widget. `hide` finds them in the screens model by their widget scope.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ErrorMessage, ScreenError } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";

/** Above everything that a widget may show. */
const ERROR_LEVEL = 100_000_000;

/** The error screens that stand in place of widgets, one for each at most. */
export class ScreenErrors {
  constructor(private readonly shell: PokerWidgetBaseController) {}

  show(error: ErrorMessage, { widgetScope, onRefresh, onClose }: ScreenError): void {
    const { shell } = this;
    // The second part of the scope is the widget type: "PokerWidgets--casino-game--0", split at
    // "--", gives "casino-game".
    const [, widgetType = ""] = widgetScope.split(ScopeUtil.getSeparator());
    const typeScope = shell.inScope(widgetType);
    // A screen type set for this very widget wins over the one set for its type.
    const screenType =
      shell.getScopeParam(ParamType.screenType, widgetScope) ??
      shell.getScopeParam(ParamType.screenType, typeScope);
    // This must come before the new screen is added, or it would remove that one too.
    this.hide(widgetScope);
    shell.sendScopeNotification(NotificationType.POKER_WIDGET_ADD_SCREEN, {
      scopeName: widgetScope,
      containerScopeName: shell.getScopeName(),
      widgetScope,
      prototype: BaseContainerType.PokerWidgetScreenErrorContainer,
      type: ScreenType.POPUP,
      zIndex: ERROR_LEVEL,
      data: { ...error },
      // The screen goes before the callback runs, so an error that `onRefresh` shows at once is
      // not hidden again.
      onRefresh: () => {
        this.hide(widgetScope);
        onRefresh();
      },
      // The screen covers a popup's own button, and the host draws none around it.
      allowCloseButton: Boolean(onClose) || screenType === ScreenType.POPUP,
      onClose:
        onClose ?? (() => shell.sendScopeNotification(NotificationType.WA_CLOSE, { widgetType }, typeScope)),
    });
  }

  hide(widgetScope: string): void {
    const { shell } = this;
    const screens = shell.getScopeModel(ModelType.POKER_WIDGET_SCREENS_MODEL);
    // Other screens can carry the same widget scope, so the prototype decides which ones are error
    // screens.
    for (const { id, prototype } of screens.getScreensByProperty("widgetScope", widgetScope)) {
      if (prototype === BaseContainerType.PokerWidgetScreenErrorContainer)
        shell.sendScopeNotification(NotificationType.POKER_WIDGET_REMOVE_SCREEN, { id });
    }
  }
}
