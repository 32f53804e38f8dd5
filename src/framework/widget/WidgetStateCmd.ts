import type { ClientStateChange } from "#registry/notices";
import type { BaseModel } from "../BaseModel";
import type { PokerWidgetBaseController } from "./PokerWidgetBaseController";
import { WidgetsScopeCmd } from "./WidgetsScopeCmd";

/** A widget's screen controller, as far as the change of the client's state concerns it. */
export interface WidgetScreenController extends PokerWidgetBaseController {
  initWidget?(change?: ClientStateChange): unknown;
  resetWidget?(change?: ClientStateChange): unknown;
  hasBegun?(): boolean;
}

export interface WidgetScreenModel extends BaseModel {
  getIsShown(): boolean;
  getScreenReady(): boolean;
}

/** Finds the screen model and controller that the widget's parameters name. */
abstract class WidgetStateCmd extends WidgetsScopeCmd {
  getScreenModel(): WidgetScreenModel | undefined {
    return this.getScopeModel<WidgetScreenModel>(this.getScopeParam("widgetScreenModel") ?? "");
  }

  getScreenController(): WidgetScreenController | undefined {
    return this.getScopeController<WidgetScreenController>(
      this.getScopeParam("widgetScreenController") ?? "",
    );
  }
}

/** Fills a widget that is on the screen and not ready yet, unless it fills already because it was shown meanwhile. */
export class WidgetInitCmd extends WidgetStateCmd {
  override async execute(change?: ClientStateChange): Promise<void> {
    const model = this.getScreenModel();
    const controller = this.getScreenController();
    if (model?.getIsShown() && !model.getScreenReady() && !controller?.hasBegun?.())
      await controller?.initWidget?.(change);
  }
}

/** Empties a widget whose data belong to a former player. */
export class WidgetResetCmd extends WidgetStateCmd {
  override async execute(change?: ClientStateChange): Promise<void> {
    await this.getScreenController()?.resetWidget?.(change);
  }
}
