import { CustomError } from "#framework/errors";
import { Facade } from "#framework/Facade";
import { withFacade } from "#framework/FacadeAccess";
import { withScope } from "#framework/ScopeAccess";
import type { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ControllerType from "#registry/ControllerType";
import * as LoaderStatus from "#registry/codes/LoaderStatus";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { fetchModule } from "./widgetModules";

interface Load {
  finished: Promise<void>;
  status: string;
  initializer?: PokerWidgetBaseInitializer;
}

/** Fetches modules and registers their initializers, which bring everything else. */
export class ModuleLoader extends withScope(withFacade(Object)) {
  private readonly loads = new Map<string, Load>();

  getStatus(widgetType: string): string {
    return this.loads.get(widgetType)?.status ?? LoaderStatus.NONE;
  }

  /** What builds the entries of the widget type, once its module is loaded. */
  getInitializer(widgetType: string): PokerWidgetBaseInitializer | undefined {
    return this.loads.get(widgetType)?.initializer;
  }

  /** Whoever asks for a module that is on its way waits for the same load. A failed load may be asked for again. */
  load(widgetType: string, folder?: string): Promise<void> {
    const started = this.loads.get(widgetType);
    if (started) return started.finished;
    const load: Load = { status: LoaderStatus.LOAD, finished: Promise.resolve() };
    this.loads.set(widgetType, load);
    load.finished = this.fill(load, folder).catch(() => {
      this.loads.delete(widgetType);
      throw new CustomError(`Failed to load "${widgetType}" module!`);
    });
    return load.finished;
  }

  private async fill(load: Load, folder?: string): Promise<void> {
    if (folder) load.initializer = await this.register(folder);
    load.status = LoaderStatus.LOADED;
  }

  /** A failure is shown here, once; the rejection only tells that there is no module. */
  async register(folder: string): Promise<PokerWidgetBaseInitializer> {
    try {
      const Initializer = await fetchModule(folder);
      const initializer = new Initializer(this.getWidgetsScopeName());
      const name = initializer.getType();
      if (!this.hasController(name)) await Facade.instance.registerController(name, initializer);
      return this.getController<PokerWidgetBaseInitializer>(name)!;
    } catch (error) {
      console.error(error);
      this.showFailure();
      throw error;
    }
  }

  /** The core module shows errors; while it is missing, the host is told directly. */
  private showFailure(): void {
    const message = { text: "Failed to load widget module!" };
    if (this.getWidgetsScopeController(ControllerType.POKER_WIDGET_CONTROLLER)) {
      this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, message);
    } else {
      this.getParam("pokerWidgets").send(WidgetMessageType.ON_ERROR, message);
    }
  }
}
