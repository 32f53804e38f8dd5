/*
 * Registers the support chat widget in two layers, behaviour first and then size and view. The
 * settings go in with the defaults of the poker widget, while commands, models and controllers
 * belong to the entry widget. The commands find a provider's controller by its type in the scope,
 * so the controllers for all supported providers are registered, whichever one is configured. A
 * change of player is passed on to the chat services from here, apart from any one screen.
 */
import { whenPlayerComes } from "#framework/requests/playerChanges";
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import * as CommandType from "#registry/CommandType";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { CloseSupportChatCmd, InitSupportChatCmd, OpenSupportChatCmd } from "./commands";
import { WidgetSupportChatRootModel, WidgetSupportChatScreenModel } from "./models";
import { ChatService } from "./providers/ChatService";
import { WidgetSupportChatFacebookProviderController } from "./providers/facebook";
import { WidgetSupportChatFreshdeskProviderController } from "./providers/freshdesk";
import { WidgetSupportChatLivechatProviderController } from "./providers/livechat";
import { WidgetSupportChatLivechat168ProviderController } from "./providers/livechat168";
import { WidgetSupportChatTawkProviderController } from "./providers/tawk";
import { WidgetSupportChatUsedeskProviderController } from "./providers/usedesk";
import {
  WidgetSupportChatZendeskClassicProviderController,
  WidgetSupportChatZendeskProviderController,
} from "./providers/zendesk";
import { WidgetSupportChatRootController, WidgetSupportChatScreenController } from "./screenController";
import { chatSettings } from "./settings";
import { WidgetSupportChatRootContainer } from "./View";

/** What the widget does. */
export class WidgetSupportChatInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    super(
      ScopeUtil.getName(widgetsScope, WidgetType.SUPPORT_CHAT),
      ControllerType.WIDGET_SUPPORT_CHAT_INITIALIZER,
    );
    // Each service in the shared list hears of the player, not just the one of the configured
    // provider. The list is read when the player comes, not when the initializer is built.
    whenPlayerComes(this, (playerId) => {
      for (const service of ChatService.all) service.passOnWhenClosed(playerId);
    });
  }

  override initPokerWidgetDefault(scope: string): void {
    // The base settings are registered before the chat's own, the same order as in the methods
    // below.
    super.initPokerWidgetDefault(scope);
    this.registerScopeParts(scope, { defaults: chatSettings });
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // The screen is named by its types alone; the model and controller classes behind them follow
    // in the next call, and the view in the subclass.
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_SUPPORT_CHAT_ROOT_CONTAINER,
      model: ModelType.WIDGET_SUPPORT_CHAT_SCREEN_MODEL,
      controller: ControllerType.WIDGET_SUPPORT_CHAT_SCREEN_CONTROLLER,
    });
    // The provider is read from the scope's parameters at this moment and registered as this
    // scope's default. The chat opens on load by default just where the build's platform is QT.
    // Each type used in the provider table of the commands needs its controller here, and Zendesk
    // needs two, since an option decides between the classic widget and the other one. A new
    // provider therefore has to be added in both places.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.provider]: this.getScopeParam(ParamType.provider),
        [ParamType.openChatOnLoad]: __PLATFORM__ === PlatformType.QT,
      },
      commands: {
        [CommandType.INIT_SUPPORT_CHAT_CMD]: InitSupportChatCmd,
        [CommandType.OPEN_SUPPORT_CHAT_CMD]: OpenSupportChatCmd,
        [CommandType.CLOSE_SUPPORT_CHAT_CMD]: CloseSupportChatCmd,
      },
      models: {
        [ModelType.WIDGET_ROOT_MODEL]: WidgetSupportChatRootModel,
        [ModelType.WIDGET_SUPPORT_CHAT_SCREEN_MODEL]: WidgetSupportChatScreenModel,
      },
      controllers: {
        [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetSupportChatRootController,
        [ControllerType.WIDGET_SUPPORT_CHAT_SCREEN_CONTROLLER]: WidgetSupportChatScreenController,
        [ControllerType.WIDGET_SUPPORT_CHAT_ZENDESK_PROVIDER_CONTROLLER]:
          WidgetSupportChatZendeskProviderController,
        [ControllerType.WIDGET_SUPPORT_CHAT_ZENDESK_CLASSIC_PROVIDER_CONTROLLER]:
          WidgetSupportChatZendeskClassicProviderController,
        [ControllerType.WIDGET_SUPPORT_CHAT_FRESHDESK_PROVIDER_CONTROLLER]:
          WidgetSupportChatFreshdeskProviderController,
        [ControllerType.WIDGET_SUPPORT_CHAT_FACEBOOK_PROVIDER_CONTROLLER]:
          WidgetSupportChatFacebookProviderController,
        [ControllerType.WIDGET_SUPPORT_CHAT_LIVECHAT_PROVIDER_CONTROLLER]:
          WidgetSupportChatLivechatProviderController,
        [ControllerType.WIDGET_SUPPORT_CHAT_LIVECHAT_168_PROVIDER_CONTROLLER]:
          WidgetSupportChatLivechat168ProviderController,
        [ControllerType.WIDGET_SUPPORT_CHAT_TAWK_PROVIDER_CONTROLLER]:
          WidgetSupportChatTawkProviderController,
        [ControllerType.WIDGET_SUPPORT_CHAT_USEDESK_PROVIDER_CONTROLLER]:
          WidgetSupportChatUsedeskProviderController,
      },
    });
  }
}

/** How it looks. */
export default class BaseWidgetSupportChatInitializer extends WidgetSupportChatInitializer {
  override initEntryWidgetDefault(scope: string): void {
    // The behaviour has to be registered as well, so this call must stay: without it the scope
    // would have a view but no commands, models or controllers.
    super.initEntryWidgetDefault(scope);
    // The view goes under the container type that the screen registration names, wrapped by themed
    // as the other widgets' views are. A skin with a different look can extend the behaviour class
    // and register its own view under the same type.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: null,
        [ParamType.screenType]: ScreenType.PAGE,
        [ContainerType.WIDGET_SUPPORT_CHAT_ROOT_CONTAINER]: themed(WidgetSupportChatRootContainer),
      },
    });
  }
}
