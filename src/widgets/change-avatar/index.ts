/*
 * Registers the widget in its own scope: the screen, the default parameters, the models, the
 * controllers and the views. The work is layered by inheritance: the first class sets up
 * behaviour, the next adds looks and sizes, and the exported one takes both as they are. The
 * overrides that register something call super first, so what the parent registers is in place
 * before they add their own.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ControllerType from "#registry/ControllerType";
import * as DesignType from "#registry/codes/DesignType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { PokerWidgetChangeAvatarController } from "./dataController";
import type { AvatarPage } from "./models";
import {
  ChangeAvatarPageType,
  PokerWidgetChangeAvatarModel,
  PokerWidgetChangeAvatarScreenModel,
} from "./models";
import { pageViews } from "./pages/index";
import { PokerWidgetChangeAvatarScreenController } from "./screenController";
import { texts } from "./texts";
import { PokerWidgetChangeAvatarContainer } from "./View";

/** What the widget does. */
export class PokerWidgetChangeAvatarInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    // Worked out in a local variable, because super needs the name and "this" cannot be used
    // before super returns.
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.CHANGE_AVATAR);
    super(scope, ControllerType.POKER_WIDGET_CHANGE_AVATAR_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // Lets this scope read the club id of the surrounding widgets scope. It comes before the
    // defaults below, since getClubId reads that parameter to choose the tabs and the first page.
    this.addScopeAliasParam(
      scope,
      ParamType.clubId,
      this.inScope(ParamType.clubId, this.getWidgetsScopeName()),
    );
    this.registerWidgetScreen(scope, {
      view: "PokerWidgetChangeAvatarContainer",
      model: ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_CONTROLLER,
    });
    // The tabs and the default page are chosen once, when this runs. A club id that is set later
    // does not change these defaults.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.hideCloseButton]: false,
        [ParamType.aiDescriptionMaxLength]: 512,
        [ParamType.aiAvatars]: false,
        [ParamType.changeAvatarDisplayIconWithTab]: false,
        [ParamType.tabs]: this.getClubId() ? this.getClubTabs() : this.getTabs(),
        [ParamType.defaultPage]: this.getClubId() ? this.getClubDefaultPage() : this.getDefaultPage(),
      },
      models: {
        [ModelType.POKER_WIDGET_CHANGE_AVATAR_MODEL]: PokerWidgetChangeAvatarModel,
        [ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL]: PokerWidgetChangeAvatarScreenModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_CHANGE_AVATAR_CONTROLLER]: PokerWidgetChangeAvatarController,
        [ControllerType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_CONTROLLER]:
          PokerWidgetChangeAvatarScreenController,
      },
    });
  }

  /**
   * Zero and a missing value both become null, which means the player's own avatar.
   */
  protected getClubId(): number | null {
    return this.getScopeParam(ParamType.clubId) || null;
  }

  /**
   * Gives the pages in the order of their declaration: predefined, customize, ai-avatars,
   * my-avatars. The aiAvatars parameter plays no part here.
   */
  protected getTabs(): AvatarPage[] {
    return Object.values(ChangeAvatarPageType);
  }

  /**
   * A club's logo can only be uploaded, so the other pages are left out.
   */
  protected getClubTabs(): AvatarPage[] {
    return [ChangeAvatarPageType.CUSTOMIZE];
  }

  protected getDefaultPage(): AvatarPage {
    return ChangeAvatarPageType.CUSTOMIZE;
  }

  protected getClubDefaultPage(): AvatarPage {
    return ChangeAvatarPageType.CUSTOMIZE;
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BasePokerWidgetChangeAvatarInitializer extends PokerWidgetChangeAvatarInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The container is registered under its own name, which must equal the "view" string given to
    // registerWidgetScreen. The height is 550, or null in the phone design.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE ? null : 550,
        ...pageViews,
        PokerWidgetChangeAvatarContainer,
      },
    });
  }

  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    this.registerScreenTypeByDesign(scope);
  }

  override initPokerWidgetHtml5Default(scope: string): void {
    super.initPokerWidgetHtml5Default(scope);
    // With a popup and hideCloseButton set to true, allowCloseButton in the pages gives false, so
    // they draw no close button.
    this.registerScopeParam(scope, ParamType.screenType, ScreenType.POPUP);
    this.registerScopeParam(scope, ParamType.hideCloseButton, true);
  }
}

export default class QZPokerWidgetChangeAvatarInitializer extends BasePokerWidgetChangeAvatarInitializer {}
