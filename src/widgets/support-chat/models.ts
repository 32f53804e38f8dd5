import { modelWith, withFields } from "#framework/modelWith";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as ModelType from "#registry/ModelType";

export const SupportChatProviderType = {
  ZENDESK: "zendesk",
  FRESHDESK: "freshdesk",
  FACEBOOK: "facebook",
  LIVECHAT: "livechat",
  LIVECHAT_168: "livechat-168",
  TAWK: "tawk",
  USEDESK: "usedesk",
} as const;

/** Those that wait for the host to open them. */
export const openedByHost: (string | null)[] = [
  SupportChatProviderType.LIVECHAT_168,
  SupportChatProviderType.USEDESK,
];

/** How far the service's chat is; the host hears these numbers. */
export const ProviderWidgetState = { NONE: 0, READY: 1, LOAD: 2, ERROR: 3 } as const;

export class WidgetSupportChatRootModel extends withFields(WidgetRootModel, {
  provider: null as string | null,
}) {}

export class WidgetSupportChatScreenModel extends modelWith(
  ModelType.WIDGET_SUPPORT_CHAT_SCREEN_MODEL,
  {
    isShown: false,
    screenReady: false,
    screenError: false,
    providerWidgetState: ProviderWidgetState.NONE as number,
    /** The service will open its window by itself, which may take longer than its setup. */
    isOpening: false,
  },
  { async: false },
) {}
