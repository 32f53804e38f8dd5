import { Facade } from "#framework/Facade";
import * as ScopeUtil from "#framework/ScopeUtil";
import { wait } from "#framework/timing";
import { WidgetsScopeCmd } from "#framework/widget/WidgetsScopeCmd";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import type { ClientStateChange } from "#registry/notices";

interface ClientState {
  auth: string;
  playerId: number;
}

interface StateChange {
  /** Unknown at first: then everything counts as changed. */
  prevState?: ClientState;
  currentState: ClientState;
  /** When it is known who the player is now; at once when left out. */
  settled?: Promise<void>;
}

/** Every open widget drops what belongs to the former player, and fills itself for the new one. */
export class WidgetChangeStateCmd extends WidgetsScopeCmd {
  /** All that has changed since the widgets were filled last. */
  private changes: ClientStateChange | null = null;

  override async execute({ prevState, currentState, settled }: StateChange): Promise<void> {
    const change = {
      authChanged: prevState?.auth !== currentState.auth,
      playerIdChanged: prevState?.playerId !== currentState.playerId,
    };
    if (change.authChanged || change.playerIdChanged) {
      // The first change comes from that controller itself, before it is registered.
      this.getWidgetsScopeController(ControllerType.POKER_WIDGET_CLIENT_CONTROLLER)?.reset();
      await this.executeAll(CommandType.WIDGET_RESET_CMD, change);
    }
    this.changes = {
      authChanged: change.authChanged || Boolean(this.changes?.authChanged),
      playerIdChanged: change.playerIdChanged || Boolean(this.changes?.playerIdChanged),
    };
    await settled;
    // What the reset has changed is told first; only then anything is loaded again.
    await wait(0);
    await this.fill();
  }

  /** Once for changes that came together. */
  private async fill(): Promise<void> {
    const { changes } = this;
    this.changes = null;
    if (changes) await this.executeAll(CommandType.WIDGET_INIT_CMD, changes);
  }

  /** Every open widget has a command of this name. */
  private async executeAll(name: string, change: ClientStateChange): Promise<void> {
    const commands = [...Facade.instance.getCommands()].filter(
      ([key]) => ScopeUtil.getLeafName(key) === name,
    );
    await Promise.all(commands.map(([, command]) => command.execute(change)));
  }
}
