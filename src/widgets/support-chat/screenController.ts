/*
 * Decides when a support chat may be set up, runs the setup command and reports the outcome and
 * the window's opening and closing to the host. Once the prerequisites are there, checkScreenReady
 * starts the setup, which moves the provider state from LOAD to READY or ERROR. Open and close
 * requests from the parent scope wait on the same setup promise before they become commands. A
 * reset brings the state back to NONE and, where a setup had already been started, puts a new
 * promise in place for the next one.
 */
import { WidgetRootController } from "#framework/widget/WidgetRootController";
import type { WidgetProps } from "#framework/widget/WidgetRootModel";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ClientStateChange } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { MountedScreenController } from "#shell/waiting/MountedScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { openedByHost, ProviderWidgetState, type WidgetSupportChatRootModel } from "./models";

export class WidgetSupportChatRootController extends WidgetRootController {
  override getDefaultProps(): WidgetProps {
    return { ...super.getDefaultProps(), provider: this.getScopeParam(ParamType.provider) };
  }
}

/** Has the chat set up once keys and player are known, and keeps the host informed. */
export class WidgetSupportChatScreenController extends MountedScreenController {
  /** The service's window outlasts a change of player, and a window that is open doesn't open again. */
  private isOpen = false;
  /**
   * Has to stay above setup: where class fields are defined as the standard says, a declaration
   * further down would set it back to undefined after awaitSetup had filled it.
   */
  private startSetup!: (setup: Promise<void>) => void;
  /** Ends when the service's chat can be used, or has failed. */
  private setup = this.awaitSetup();

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SUPPORT_CHAT_SCREEN_CONTROLLER);
    const report = (message: string) => () => {
      // Noted even when the host isn't told, because the next setup needs to know whether the
      // window is still open.
      this.isOpen = message === WidgetMessageType.ON_OPEN;
      this.screenModel.setIsOpening(false);
      // A service may close its window for the next player, and the host would take the widget away.
      const isSettingUp = this.screenModel.getProviderWidgetState() === ProviderWidgetState.LOAD;
      // During LOAD an opening is passed on and a closing is kept back; in the other states both
      // go out.
      if (this.isOpen || !isSettingUp) this.tellHostOfEntry(message);
    };
    this.addScopeHandler(NotificationType.SUPPORT_CHAT_ON_OPEN, report(WidgetMessageType.ON_OPEN));
    this.addScopeHandler(NotificationType.SUPPORT_CHAT_ON_CLOSE, report(WidgetMessageType.ON_CLOSE));
    this.addScopeHandler(NotificationType.SUPPORT_CHAT_CHANGE_PROVIDER_WIDGET_STATE, (state) =>
      this.setProviderWidgetState(state),
    );
    this.addParentScopeHandler(NotificationType.WA_OPEN, () =>
      this.executeOnceSetUp(CommandType.OPEN_SUPPORT_CHAT_CMD),
    );
    this.addParentScopeHandler(NotificationType.WA_CLOSE, () =>
      this.executeOnceSetUp(CommandType.CLOSE_SUPPORT_CHAT_CMD),
    );
  }

  /**
   * The promise's function runs at once, so startSetup is in place when this returns.
   */
  private awaitSetup(): Promise<void> {
    return new Promise((resolve) => {
      this.startSetup = resolve;
    });
  }

  /**
   * A failed setup also ends the wait, since initProviderWidget catches the command's error. The
   * widget may have been removed meanwhile, hence the check after the wait.
   */
  private async executeOnceSetUp(command: string): Promise<void> {
    await this.setup;
    if (!this.isRemoved) this.executeScopeCommand(command, { provider: this.getProvider() });
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_SUPPORT_CHAT_SCREEN_MODEL);
  }

  getProvider(): string | null {
    return this.getScopeModel<WidgetSupportChatRootModel>(ModelType.WIDGET_ROOT_MODEL)!.getProvider();
  }

  /**
   * A guest has no user details, so waiting for them would hold up the chat.
   */
  protected override getPrerequisites() {
    return this.clientModel.getGuest()
      ? [SharedData.lobbyOptions]
      : [SharedData.userDetails, SharedData.lobbyOptions];
  }

  override initWidget(): void {
    this.requestWithFreshDetails();
  }

  override resetWidget(change?: ClientStateChange): void {
    if (change && !change.playerIdChanged && this.isSetUp()) return;
    // A promise whose setup hasn't started is kept. Commands may already wait on it, and a new one
    // would take over startSetup and leave them waiting for good.
    if (this.screenModel.getScreenReady()) this.setup = this.awaitSetup();
    super.resetWidget();
    this.screenModel.setScreenError(false);
    this.setProviderWidgetState(ProviderWidgetState.NONE);
  }

  /** Then a new token is no reason to disturb the player's conversation. */
  private isSetUp(): boolean {
    const { screenReady, providerWidgetState } = this.screenModel.fields;
    return screenReady && providerWidgetState !== ProviderWidgetState.ERROR;
  }

  protected override checkScreenReady(): void {
    // Once the screen is ready further calls do nothing, so a setup starts once until the next
    // reset.
    if (this.screenModel.getScreenReady() || !this.prerequisites.areThere()) return;
    // Resolving with a promise makes setup follow it, so waiting commands go on when the provider
    // is done, not when it starts.
    this.startSetup(this.initProviderWidget());
    super.checkScreenReady();
  }

  protected async initProviderWidget(): Promise<void> {
    const provider = this.getProvider();
    const user = this.clientModel.getUserDetails();
    const openChatOnLoad = this.getScopeParam(ParamType.openChatOnLoad);
    // An opening is announced just when one is asked for at load, the window isn't open yet and
    // the host doesn't open this provider itself.
    this.screenModel.setIsOpening(openChatOnLoad && !this.isOpen && !openedByHost.includes(provider));
    this.setProviderWidgetState(ProviderWidgetState.LOAD);
    try {
      await this.executeScopeCommand(CommandType.INIT_SUPPORT_CHAT_CMD, { provider, user, openChatOnLoad });
      this.setProviderWidgetState(ProviderWidgetState.READY);
    } catch (error) {
      console.log(error);
      this.setProviderWidgetState(ProviderWidgetState.ERROR);
    }
  }

  protected setProviderWidgetState(state: number): void {
    // The awaited command can finish after the widget's removal, and then neither model nor host
    // should hear of it.
    if (this.isRemoved) return;
    this.screenModel.setProviderWidgetState(state);
    this.tellHostOfEntry(WidgetMessageType.WIDGET_STATE_CHANGED, { state, provider: this.getProvider() });
  }
}
