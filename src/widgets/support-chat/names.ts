/*
 * Adds the support chat's model, controllers, notice body and settings to the framework's typed
 * maps by declaration merging, so that a lookup by one of these registry constants gets a precise
 * type. It holds declarations only; nothing is created or registered here.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { WidgetSupportChatScreenModel } from "./models";
import type { ChatProviderController } from "./providers/ChatProviderController";
import type { WidgetSupportChatScreenController } from "./screenController";
import type { chatSettings } from "./settings";

declare module "#framework/parts" {
  interface Models {
    /**
     * A computed key in an interface must have a literal type, so these constants can't be widened
     * to plain `string`.
     */
    [ModelType.WIDGET_SUPPORT_CHAT_SCREEN_MODEL]: WidgetSupportChatScreenModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_SUPPORT_CHAT_SCREEN_CONTROLLER]: WidgetSupportChatScreenController;
    /**
     * Typed as the abstract base: a caller that gets a provider by name sees only what
     * `ChatProviderController` makes public.
     */
    [ControllerType.WIDGET_SUPPORT_CHAT_ZENDESK_PROVIDER_CONTROLLER]: ChatProviderController;
    [ControllerType.WIDGET_SUPPORT_CHAT_ZENDESK_CLASSIC_PROVIDER_CONTROLLER]: ChatProviderController;
    [ControllerType.WIDGET_SUPPORT_CHAT_FRESHDESK_PROVIDER_CONTROLLER]: ChatProviderController;
    [ControllerType.WIDGET_SUPPORT_CHAT_FACEBOOK_PROVIDER_CONTROLLER]: ChatProviderController;
    [ControllerType.WIDGET_SUPPORT_CHAT_LIVECHAT_PROVIDER_CONTROLLER]: ChatProviderController;
    [ControllerType.WIDGET_SUPPORT_CHAT_LIVECHAT_168_PROVIDER_CONTROLLER]: ChatProviderController;
    [ControllerType.WIDGET_SUPPORT_CHAT_TAWK_PROVIDER_CONTROLLER]: ChatProviderController;
    [ControllerType.WIDGET_SUPPORT_CHAT_USEDESK_PROVIDER_CONTROLLER]: ChatProviderController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * One of the `ProviderWidgetState` numbers, such as 1 (READY) from a setup that ends after its
     * time limit.
     */
    [NotificationType.SUPPORT_CHAT_CHANGE_PROVIDER_WIDGET_STATE]: number;
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues extends Readonly<typeof chatSettings> {
    [ParamType.openChatOnLoad]: boolean;
  }
}
