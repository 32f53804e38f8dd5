/*
 * Copies the window's inner size into the model on init and on every resize until dispose, and
 * turns two notices of the view into the model's rendered flag and a message to the host.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import type { PokerWidgetWindowModel } from "./PokerWidgetWindowModel";

/** Follows the window's size, and tells the host when there is something to see. */
export class PokerWidgetWindowController extends PokerWidgetBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_WINDOW_CONTROLLER);
    this.addScopeHandler(NotificationType.POKER_WIDGET_RENDER_ROOT_CHILDREN, () =>
      this.model.setRendered(true),
    );
    this.addScopeHandler(NotificationType.POKER_WIDGET_MOUNTED, () =>
      this.pokerWidgetSend(WidgetMessageType.ON_RENDERED),
    );
  }

  override init(): unknown {
    // The resize event comes only with a change, so the first size has to be read here.
    this.measure();
    window.addEventListener("resize", this.measure);
    return super.init();
  }

  override dispose(): void {
    window.removeEventListener("resize", this.measure);
    super.dispose();
  }

  private get model(): PokerWidgetWindowModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_WINDOW_MODEL);
  }

  /**
   * An arrow function in a field, so that adding and removing the listener name the same function.
   */
  private measure = (): void => {
    this.model.update({ width: window.innerWidth, height: window.innerHeight });
  };
}
