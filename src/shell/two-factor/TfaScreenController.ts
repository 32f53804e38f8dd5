import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Prerequisite } from "../waiting/Prerequisites";
import { ScreenController } from "../waiting/ScreenController";
import { showScreenError } from "../waiting/screenError";
import type { TfaScreenModel } from "./models";
import { type SaveBody, type TfaOperation, type TfaOperations, toSaveBody } from "./operations";

/** What each widget calls the notices of its life. */
interface LifeNotices {
  init: string;
  reset: string;
  refresh: string;
  close: string;
}

/** Something that the widget's own data controller loads. */
export function ownData(request: string, rest: Omit<Prerequisite, "ask" | "getScope">): Prerequisite {
  return {
    ...rest,
    ask: (widget) => widget.sendScopeNotification(request),
    getScope: (widget) => widget.getScopeName(),
  };
}

/** What the screens of both two-factor widgets do alike: load, start over, and edit the protected operations. */
export abstract class TfaScreenController extends ScreenController {
  constructor(
    scopeName: string,
    name: string,
    private readonly notices: LifeNotices,
  ) {
    super(scopeName, name);
    this.addScopeHandler(notices.refresh, this.refresh);
    this.addScopeHandler(NotificationType.WA_OK, () => this.screenModel.sendForm());
    this.addScopeHandler(NotificationType.WA_CLOSE, () => this.sendScopeNotification(notices.close));
  }

  abstract override get screenModel(): TfaScreenModel;

  /** Runs once after each reset, when all is there. */
  protected abstract fillScreen(): void;

  /** All is asked for anew: it may have been changed elsewhere. */
  override initWidget(): void {
    this.sendScopeNotification(this.notices.init);
    if (!this.clientModel.getGuest()) this.prerequisites.request(...this.getPrerequisites());
  }

  override resetWidget(): void {
    super.resetWidget();
    this.screenModel.reset({ isShown: this.screenModel.getIsShown() });
    this.sendScopeNotification(this.notices.reset);
  }

  private refresh = (): void => {
    this.resetWidget();
    this.initWidget();
  };

  protected override showScreenError(): void {
    this.screenModel.setScreenError(true);
    showScreenError(this, () => this.sendScopeNotification(this.notices.refresh));
  }

  /** What arrives later leaves the player where they are, with their edits. */
  protected override checkScreenReady(): void {
    if (this.screenModel.getScreenReady() || !this.prerequisites.areThere()) return;
    this.screenModel.batch(() => {
      this.screenModel.setScreenError(false);
      this.fillScreen();
      this.setWidgetScreenReady(true);
    });
  }

  protected updateOperations(stored: TfaOperations): void {
    this.screenModel.editOperations(stored, this.getScopeParam(ParamType.allowedOperations));
  }

  protected createChangeTfaOperationsData(): SaveBody {
    return toSaveBody(this.screenModel.getOperations());
  }

  protected toggleOperation = (operation: TfaOperation): void =>
    this.screenModel.changeOperation(operation, !this.screenModel.getOperations()[operation]);
}
