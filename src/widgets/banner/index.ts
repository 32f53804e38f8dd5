/*
 * Registers the banner widget with the framework: its texts, settings, command, models,
 * controllers and view. The settings and the places command go into the scope that an open banner
 * reaches as its parent scope, the other parts into the banner's own. Behaviour and look are two
 * classes: the default export extends the first, calls it before each of its own steps, and adds
 * the component and the page settings.
 */
import { Facade } from "#framework/Facade";
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import * as CommandType from "#registry/CommandType";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { GetBannerPlacesCmd } from "#web-api/banners";
import { bannerSettings, WidgetBannerRootModel, WidgetBannerScreenModel } from "./models";
import { WidgetBannerRootController } from "./rootController";
import { WidgetBannerScreenController } from "./screenController";
import { texts } from "./texts";
import { WidgetBannerRootContainer } from "./View";

/** What the widget does. */
export class WidgetBannerInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    super(ScopeUtil.getName(widgetsScope, WidgetType.BANNER), ControllerType.WIDGET_BANNER_INITIALIZER);
    // Heard here before any open banner hears it, and also while none is open.
    const clearCache = () => {
      // Where there is no such command, or one of another class, nothing is cleared.
      const command = Facade.instance.getCommands().get(this.inScope(CommandType.GET_BANNER_PLACES_CMD));
      if (command instanceof GetBannerPlacesCmd) command.clearCache();
    };
    // An open banner asks for its places again on these same two notices, and would get the old
    // ones back from a cache that is still filled.
    this.addParentScopeHandler(NotificationType.POKER_WIDGET_BANNER_PLACES_CHANGED, clearCache);
    this.addParentScopeHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, clearCache);
  }

  override getLocales() {
    return texts;
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The defaults in bannerSettings are null, which the screen controller takes as "no place
    // named". The root controller reads them from this scope as the widget's default properties.
    this.registerScopeParts(scope, {
      defaults: { ...bannerSettings, [ParamType.useHeightForCalculateResizeBanner]: false },
      commands: { [CommandType.GET_BANNER_PLACES_CMD]: GetBannerPlacesCmd },
    });
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // The view is only named here. The subclass below puts the component itself under the same
    // name, so another look can be given without touching the behaviour.
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_BANNER_ROOT_CONTAINER,
      model: ModelType.WIDGET_BANNER_SCREEN_MODEL,
      controller: ControllerType.WIDGET_BANNER_SCREEN_CONTROLLER,
    });
    this.registerScopeParts(scope, {
      models: {
        [ModelType.WIDGET_ROOT_MODEL]: WidgetBannerRootModel,
        [ModelType.WIDGET_BANNER_SCREEN_MODEL]: WidgetBannerScreenModel,
      },
      controllers: {
        [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetBannerRootController,
        [ControllerType.WIDGET_BANNER_SCREEN_CONTROLLER]: WidgetBannerScreenController,
      },
    });
  }
}

/** How it looks. */
export default class BaseWidgetBannerInitializer extends WidgetBannerInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerScopeParam(scope, ParamType.hideTitle, true);
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // There is no base height because the view derives the height from the width, by the
    // proportions of the place.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: null,
        [ParamType.screenType]: ScreenType.PAGE,
        [ContainerType.WIDGET_BANNER_ROOT_CONTAINER]: themed(WidgetBannerRootContainer),
      },
    });
  }
}
