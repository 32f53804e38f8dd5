/*
 * Collects errors from notices and from the window's `error` event into the error model, which
 * keeps the latest 200. The same controller toggles whether the log is shown and asks the host to
 * open the developer tools. The window listener lives from `init` to `dispose`.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import type { PokerWidgetErrorModel } from "./PokerWidgetErrorModel";

/** Keeps a log of everything that went wrong on the page. */
export class PokerWidgetErrorController extends PokerWidgetBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_ERROR_CONTROLLER);
    // An Error is logged by its stack, and anything else as text, so a thrown "text" stays "text".
    this.addHandler(NotificationType.INTERNAL_ERROR, ({ error }) =>
      this.model.addError(error instanceof Error ? error.stack : String(error)),
    );
    this.addHandler(NotificationType.LOG_WIDGET_MESSAGE, (message) => this.model.addError(message));
    this.addHandler(NotificationType.SHOW_ALL_ERROR, () => this.model.setShowed(!this.model.getShowed()));
    this.addHandler(NotificationType.PW_SHOW_DEV_TOOLS, () =>
      this.pokerWidgetSend(WidgetMessageType.OPEN_DEV_TOOLS),
    );
  }

  override init(): unknown {
    window.addEventListener("error", this.onUncaughtError);
    return super.init();
  }

  override dispose(): void {
    window.removeEventListener("error", this.onUncaughtError);
    super.dispose();
  }

  /**
   * As an arrow field it keeps `this` and stays one function, which `dispose` needs to remove the
   * listener.
   */
  private onUncaughtError = ({ message }: ErrorEvent): void => this.model.addError(message);

  private get model(): PokerWidgetErrorModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_ERROR_MODEL);
  }
}
