/*
 * Ties filling and emptying the screen to the mounting and unmounting of the widget's root instead
 * of to its showing. Mounting resets and then asks for the prerequisites, whose arrivals and
 * failures come back through checkScreenReady and showScreenError.
 */
import * as NotificationType from "#registry/NotificationType";
import { ScreenController } from "./ScreenController";

/** The screen controller of a widget that begins as soon as its entry has its properties. Its model has `screenError`. */
export abstract class MountedScreenController extends ScreenController {
  constructor(scopeName: string, name: string) {
    super(scopeName, name);
    this.addScopeHandler(NotificationType.WIDGET_ROOT_MOUNTED, () => this.handleWidgetMounded());
    this.addScopeHandler(NotificationType.WIDGET_ROOT_UNMOUNTED, () => this.handleWidgetUnmounded());
  }

  protected handleWidgetMounded(): void {
    // Emptying comes first because it also stops the waiting that initWidget starts.
    this.resetWidget();
    this.initWidget();
  }

  protected handleWidgetUnmounded(): void {
    this.resetWidget();
  }

  protected override onShow(): void {
    // The base class would also reset and refill here; mounting has done that already.
    this.screenModel.setParam("isShown", true);
  }

  protected override showScreenError(): void {
    this.screenModel.setParam("screenError", true);
    super.showScreenError();
  }

  protected override checkScreenReady(): void {
    // While something is missing, screenError stays as it is, so an unrelated arrival can't clear
    // it.
    if (!this.prerequisites.areThere()) return;
    this.screenModel.setParam("screenError", false);
    super.checkScreenReady();
  }
}
