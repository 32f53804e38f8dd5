/*
 * Opens the limits widget in a launcher and wires its view, models, controller and web service
 * into one scope. openLimits creates the entry, mounts its root controller, waits until the screen
 * controller reports the screen ready, and then asks the launcher for the three page modules. The
 * controller becomes ready once the currencies are there, and it requests the limits at that point
 * and again on each change of tab.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import type { PokerWidgetLauncher } from "#launcher/PokerWidgetLauncher";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetType from "#registry/WidgetType";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { BaseWebService } from "#web-api/BaseWebService";
import { WidgetResponsibleGamingContentModel } from "#widgets/responsible-gaming/models";
import type { LimitsOptions } from "#widgets/responsible-gaming/names";
import { LimitsScreenModel } from "./models";
import { LimitsView } from "./View";

/**
 * The same key registers the controller, types it in Controllers and finds it again in openLimits.
 */
const CONTROLLER = "LIMITS_STAND_IN_CONTROLLER";
const pages = [
  WidgetType.RESPONSIBLE_GAMING_DEPOSIT,
  WidgetType.RESPONSIBLE_GAMING_EXCLUDE,
  WidgetType.RESPONSIBLE_GAMING_WAGER,
];

declare module "#framework/parts" {
  interface Controllers {
    [CONTROLLER]: LimitsScreenController;
  }
}

/**
 * Both methods take limitType out of the options, since it belongs in the path, and hand the rest
 * to send.
 */
class LimitsWebService extends BaseWebService {
  getServerPlayerLimits(data: object, { limitType, ...options }: LimitsOptions) {
    // The method comes after the spread, so it wins over one given in the options.
    return this.send(`users/me/limits/${limitType}`, data, { ...options, method: "GET" });
  }

  changeServerPlayerLimits(data: object, { limitType, ...options }: LimitsOptions) {
    return this.send(`users/me/limits/${limitType}`, data, options);
  }
}

class LimitsScreenController extends ScreenController {
  constructor(scopeName: string) {
    super(scopeName, CONTROLLER);
    this.addScopeHandler(NotificationType.PW_CHANGE_PAGE, ({ page }) => {
      // The tab is set before the request goes out, so a handler that reads the model finds the
      // new page.
      this.screenModel.setCurrentTab(page);
      this.sendScopeNotification(NotificationType.RESPONSIBLE_GAMING_UPDATE_LIMITS);
    });
    // Drops the former player's values. The empty object still counts as values in the view, where
    // undefined would bring back the spinner.
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, () =>
      this.getScopeModel(ModelType.WIDGET_RESPONSIBLE_GAMING_CONTENT_MODEL).reset({ customLimits: {} }),
    );
  }

  override dispose(): void {
    // Answers the PW_WIDGET_MOUNTED that openLimits sends, and goes out before the base class
    // disposes of the controller.
    this.sendWidgetsScopeNotification(NotificationType.PW_WIDGET_UNMOUNTED, this.getScopeName());
    super.dispose();
  }

  override get screenModel() {
    return this.getScopeModel<LimitsScreenModel>(ModelType.WIDGET_RESPONSIBLE_GAMING_SCREEN_MODEL)!;
  }

  /** The widget is hidden only when it goes, and its models have gone by then. */
  protected override onHide(): void {}

  protected override getPrerequisites() {
    return [SharedData.currencies];
  }

  protected override checkScreenReady(): void {
    // Once the screen is ready, later calls do nothing, so the limits are not requested again from
    // here.
    if (this.screenModel.getScreenReady() || !this.prerequisites.areThere()) return;
    const currencies = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL);
    // Set before the screen is marked ready, because the view formats the limits in force with
    // this money type. An unknown currency gives 0.
    this.screenModel.setMoneyType(currencies.getMoneyTypeByIsoCode("USD") ?? 0);
    this.sendScopeNotification(NotificationType.RESPONSIBLE_GAMING_UPDATE_LIMITS);
    this.setWidgetScreenReady(true);
  }
}

class LimitsInitializer extends EntryWidgetInitializer {
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    const model = ModelType.WIDGET_RESPONSIBLE_GAMING_SCREEN_MODEL;
    this.registerWidgetScreen(scope, { view: "LimitsView", model, controller: CONTROLLER });
    // Registers the parts that registerWidgetScreen names by key: the view, the screen model and
    // the controller.
    this.registerScopeParts(scope, {
      defaults: { LimitsView, baseWidth: 564, responsibleGamingWebService: new LimitsWebService() },
      models: {
        [model]: LimitsScreenModel,
        [ModelType.WIDGET_RESPONSIBLE_GAMING_CONTENT_MODEL]: WidgetResponsibleGamingContentModel,
      },
      controllers: { [CONTROLLER]: LimitsScreenController },
    });
  }
}

/** Does what an operator's own root would: makes the entry, announces it, and fetches the pages into it. */
export async function openLimits(launcher: PokerWidgetLauncher, widgetKey: string): Promise<void> {
  const widgetType = WidgetType.RESPONSIBLE_GAMING;
  const typeScope = ScopeUtil.getName(launcher.getScopeName(), widgetType);
  const scope = ScopeUtil.getName(typeScope, widgetKey);
  const root = new LimitsInitializer(typeScope, ControllerType.WIDGET_RESPONSIBLE_GAMING_INITIALIZER);
  // A second call with the same widget key ends here, leaving the open widget as it is.
  if (root.hasController(root.inScope(CONTROLLER, scope))) return;
  root.createWidgetEntry({ widgetType, widgetKey });
  root.getScopeController(ControllerType.WIDGET_ROOT_CONTROLLER, scope).onMount();
  root.sendWidgetsScopeNotification(NotificationType.PW_WIDGET_MOUNTED, scope);
  // Amounts need the currencies, so the pages come once the root is ready.
  const screen = root.getScopeController(CONTROLLER, scope).screenModel;
  // Any change of the model ends one wait, so readiness is tested again each time. No wait happens
  // if the screen is ready already.
  while (!screen.getScreenReady()) await new Promise((changed) => screen.once("change", changed));
  // The modules are requested but not awaited, so the promise may resolve before they have loaded.
  for (const widgetModuleType of pages) launcher.loadModule({ widgetType, widgetKey, widgetModuleType });
}
