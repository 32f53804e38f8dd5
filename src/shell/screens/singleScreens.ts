/*
 * Translates a pair of show and hide notices into requests to add or remove a screen, which the
 * screens controller then carries out on its model. The abstract class does all of this in its
 * constructor; the two classes built on it only supply a controller name, a container and the two
 * notice names.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as NotificationType from "#registry/NotificationType";
import * as ScreenType from "#registry/ScreenType";

/**
 * The prototype serves twice: it says what to draw when showing and is the default selector when
 * hiding.
 */
interface SingleScreen {
  prototype: string;
  show: typeof NotificationType.PW_SHOW_PROMPT_SCREEN | typeof NotificationType.POKER_WIDGET_SHOW_CSS_TESTS;
  hide: typeof NotificationType.PW_HIDE_PROMPT_SCREEN | typeof NotificationType.POKER_WIDGET_HIDE_CSS_TESTS;
}

/** Shows one screen above the widgets, at most once, and hides it again. */
abstract class SingleScreenController extends PokerWidgetBaseController {
  /**
   * The caller's data is copied into the request, and its widgetScope is also set on the request
   * itself, so that removing a widget's screens by scope finds this one too. A show notice without
   * data gives an empty data object and no widgetScope.
   */
  constructor(scopeName: string, name: string, { prototype, show, hide }: SingleScreen) {
    super(scopeName, name);
    this.addScopeHandler(show, (data) =>
      this.sendScopeNotification(NotificationType.POKER_WIDGET_ADD_SCREEN, {
        prototype,
        scopeName,
        containerScopeName: scopeName,
        widgetScope: data?.widgetScope,
        type: ScreenType.POPUP,
        unique: true,
        modal: false,
        data: { ...data },
      }),
    );
    // The default applies only when no selector is sent; one such as { id: 2 } is passed on
    // unchanged.
    this.addScopeHandler(hide, (selector = { prototype }) =>
      this.sendScopeNotification(NotificationType.POKER_WIDGET_REMOVE_SCREEN, selector),
    );
  }
}

/** Asks the player for a text on behalf of a widget. */
export class PokerWidgetPromptScreenController extends SingleScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_PROMPT_SCREEN_CONTROLLER, {
      prototype: ContainerType.POKER_WIDGET_PROMPT_CONTAINER,
      show: NotificationType.PW_SHOW_PROMPT_SCREEN,
      hide: NotificationType.PW_HIDE_PROMPT_SCREEN,
    });
  }
}

/** Shows those who look after the widgets what the web view's style engine can do. */
export class PokerWidgetCSSTestsController extends SingleScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CSS_TESTS_CONTROLLER, {
      prototype: BaseContainerType.PokerWidgetCSSTestContainer,
      show: NotificationType.POKER_WIDGET_SHOW_CSS_TESTS,
      hide: NotificationType.POKER_WIDGET_HIDE_CSS_TESTS,
    });
  }
}
