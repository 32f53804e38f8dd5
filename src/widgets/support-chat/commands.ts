/*
 * Carries out the start, opening and closing of a support chat for whichever provider the request
 * names. The shared base class looks the provider up in one table, which gives the controller to
 * call and the operator's options that hold its keys. The three commands then wait for that
 * controller. Only the start reads the keys, and it refuses to go on without them.
 */
import { CustomError } from "#framework/errors";
import { hasOwn } from "#framework/utils";
import { WidgetsScopeCmd } from "#framework/widget/WidgetsScopeCmd";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import { type Attributes, fillRecord } from "#web-api/replyDocument";
import { SupportChatProviderType } from "./models";
import type { ChatOptions, ChatProviderController } from "./providers/ChatProviderController";

type Keys = Partial<Record<"key" | "token" | "widgetUuid" | "widgetId", string>>;

export interface ChatRequest {
  /**
   * Null is allowed in the type, but the lookup rejects it like an unknown name.
   */
  provider: string | null;
}

/** Each provider's controller, and the operator's options that hold its keys. */
const providers = {
  [SupportChatProviderType.ZENDESK]: {
    controller: ControllerType.WIDGET_SUPPORT_CHAT_ZENDESK_CLASSIC_PROVIDER_CONTROLLER,
    keys: { key: "zendeskWebWidgetKey" },
  },
  [SupportChatProviderType.FRESHDESK]: {
    controller: ControllerType.WIDGET_SUPPORT_CHAT_FRESHDESK_PROVIDER_CONTROLLER,
    keys: {
      key: "freshdeskWebWidgetHost",
      token: "freshdeskWebWidgetToken",
      widgetUuid: "freshdeskWebWidgetWidgetUuid",
    },
  },
  [SupportChatProviderType.FACEBOOK]: {
    controller: ControllerType.WIDGET_SUPPORT_CHAT_FACEBOOK_PROVIDER_CONTROLLER,
    keys: { key: "facebookChatWebWidgetKey" },
  },
  [SupportChatProviderType.LIVECHAT]: {
    controller: ControllerType.WIDGET_SUPPORT_CHAT_LIVECHAT_PROVIDER_CONTROLLER,
    keys: { key: "livechatWebWidgetKey" },
  },
  [SupportChatProviderType.LIVECHAT_168]: {
    controller: ControllerType.WIDGET_SUPPORT_CHAT_LIVECHAT_168_PROVIDER_CONTROLLER,
    keys: { key: "liveChat168WebWidgetKey" },
  },
  [SupportChatProviderType.TAWK]: {
    controller: ControllerType.WIDGET_SUPPORT_CHAT_TAWK_PROVIDER_CONTROLLER,
    keys: { key: "tawkToPropertyId", widgetId: "tawkToWidgetId" },
  },
  [SupportChatProviderType.USEDESK]: {
    controller: ControllerType.WIDGET_SUPPORT_CHAT_USEDESK_PROVIDER_CONTROLLER,
    keys: { key: "usedeskWebWidgetKey" },
  },
} as const;

abstract class SupportChatCmd extends WidgetsScopeCmd {
  private get options(): Attributes {
    const client = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
    // Until the lobby options are there, or if they have no custom ones, the options are empty and
    // the keys come out as empty texts.
    return client.getLobbyOptions()?.customOptions ?? {};
  }

  private getProvider({ provider }: ChatRequest) {
    // Only the table's own entries count. A plain index would also accept inherited names such as
    // "toString".
    if (!provider || !hasOwn(providers, provider)) throw new CustomError("Unknown provider!");
    return providers[provider as keyof typeof providers];
  }

  protected getProviderController(request: ChatRequest): ChatProviderController {
    const { isZendeskWebWidgetClassic } = fillRecord({ isZendeskWebWidgetClassic: true }, this.options);
    // Zendesk is the one provider with two controllers. The option chooses between them, with true
    // given as its default; both use the keys of the same table entry.
    const isMessenger = request.provider === SupportChatProviderType.ZENDESK && !isZendeskWebWidgetClassic;
    const messenger = ControllerType.WIDGET_SUPPORT_CHAT_ZENDESK_PROVIDER_CONTROLLER;
    return this.getScopeController(isMessenger ? messenger : this.getProvider(request).controller);
  }

  protected getKeys(request: ChatRequest): Keys {
    const options = Object.entries(this.getProvider(request).keys);
    // The result has just the names that the provider's entry lists, each as text. For Tawk with a
    // property id "abc" and no widget id it is key "abc" and widgetId "".
    return Object.fromEntries(options.map(([name, option]) => [name, String(this.options[option] ?? "")]));
  }
}

export class InitSupportChatCmd extends SupportChatCmd {
  override async execute(
    request: ChatRequest & Pick<ChatOptions, "user" | "openChatOnLoad">,
  ): Promise<boolean> {
    const { key, ...keys } = this.getKeys(request);
    // The strict comparison matters: a provider without a token in its entry has undefined here
    // and passes, while one that lists a token but lacks the option has an empty text and is
    // refused.
    if (keys.token === "") throw new CustomError("WebWidget token is missing!");
    if (!key) throw new CustomError("WebWidget key is missing!");
    const { user, openChatOnLoad } = request;
    // The remaining keys, such as widgetUuid or widgetId, go along under their own names. A failed
    // start rejects the command, so true is returned only after initChat has finished.
    await this.getProviderController(request).initChat({ user, openChatOnLoad, key, ...keys });
    return true;
  }
}

/**
 * No keys are read here, so a missing key doesn't stop the call; an unknown provider still does,
 * before any controller is reached.
 */
export class OpenSupportChatCmd extends SupportChatCmd {
  override async execute(request: ChatRequest): Promise<void> {
    await this.getProviderController(request).openChat();
  }
}

export class CloseSupportChatCmd extends SupportChatCmd {
  override async execute(request: ChatRequest): Promise<void> {
    await this.getProviderController(request).closeChat();
  }
}
