/*
 * Registers the parts of the sportsbook list widget in two layers. The first class sets up
 * behaviour: screen, model, controller, texts and the search parameter. The default export extends
 * it with the size, the screen type and the themed views. The two meet only in the registry's
 * container types, so the behaviour layer names its view without importing a component for it to
 * run.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { WidgetSportsbookGameListScreenModel } from "./models";
import { WidgetSportsbookGameListScreenController } from "./screenController";
import { texts } from "./texts";
import { WidgetSportsbookGameListItemContainer, WidgetSportsbookGameListRootContainer } from "./View";

/** What the widget does. */
export class WidgetSportsbookGameListInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.SPORTSBOOK_GAME_LIST);
    super(scope, ControllerType.WIDGET_SPORTSBOOK_GAME_LIST_INITIALIZER);
  }

  override initEntryWidgetDefault(scope: string): void {
    // The base defaults go in first, and this widget's own parts are registered after them.
    super.initEntryWidgetDefault(scope);
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_SPORTSBOOK_GAME_LIST_ROOT_CONTAINER,
      model: ModelType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_MODEL,
      controller: ControllerType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_CONTROLLER,
    });
    // The search parameter is read before this call registers its default. A value that is already
    // there is kept, even an explicit false; just null or undefined turns into false.
    this.registerScopeParts(scope, {
      // A skin may switch it on for the whole type.
      defaults: {
        [ParamType.useSearchFilter]: this.getScopeParam<boolean>(ParamType.useSearchFilter) ?? false,
      },
      models: { [ModelType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_MODEL]: WidgetSportsbookGameListScreenModel },
      controllers: {
        [ControllerType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_CONTROLLER]:
          WidgetSportsbookGameListScreenController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export default class BaseWidgetSportsbookGameListInitializer extends WidgetSportsbookGameListInitializer {
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // These keys are the container types that the screen registration and the root view's
    // renderItem ask for. A view registered under another key would not be found by them.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.baseWidth]: 1024,
        [ParamType.baseHeight]: null,
        [ParamType.screenType]: ScreenType.PAGE,
        [ContainerType.WIDGET_SPORTSBOOK_GAME_LIST_ROOT_CONTAINER]: themed(
          WidgetSportsbookGameListRootContainer,
        ),
        [ContainerType.WIDGET_SPORTSBOOK_GAME_LIST_ITEM_CONTAINER]: themed(
          WidgetSportsbookGameListItemContainer,
        ),
      },
    });
  }
}
