/*
 * Runs the Facebook customer chat through the global `FB` object. Once the base class has the SDK
 * script loaded, `createWidget` puts the plugin's elements on the page, subscribes to its events
 * and starts the SDK. The setup ends when the plugin's load event reaches the shared `service`,
 * which also hands show and hide events to the attached controllers.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ParamType from "#registry/ParamType";
import { type ChatOptions, ChatProviderController } from "./ChatProviderController";
import { ChatService } from "./ChatService";

declare global {
  interface Window {
    FB?: {
      init(settings: { xfbml: boolean; version: string }): void;
      Event: { subscribe(event: string, listener: () => void): void };
      CustomerChat: { showDialog(): void; hideDialog(): void };
    };
  }
}

const ROOT_ID = "fb-root";

const service = new ChatService();

const addBlock = (id: string) =>
  document.body.appendChild(Object.assign(document.createElement("div"), { id }));

export class WidgetSupportChatFacebookProviderController extends ChatProviderController {
  protected readonly service = service;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SUPPORT_CHAT_FACEBOOK_PROVIDER_CONTROLLER);
  }

  protected loadScript() {
    return this.addScript(this.getParentScopeParam(ParamType.facebookScriptUrl), "facebook-jssdk");
  }

  protected createWidget({ key }: ChatOptions): Promise<void> {
    const sdk = window.FB!;
    this.addRootClassName(document.getElementById(ROOT_ID) ?? addBlock(ROOT_ID));
    const plugin = addBlock("fb-customer-chat");
    plugin.setAttribute("page_id", key);
    plugin.setAttribute("attribution", "biz_inbox");
    plugin.className = "fb-customerchat";
    // The listeners belong to the shared `service`, not to this controller. A second entry that
    // subscribed again would make each event arrive twice.
    service.subscribeOnce(() => {
      sdk.Event.subscribe("customerchat.dialogShow", service.onOpen);
      sdk.Event.subscribe("customerchat.dialogHide", service.onClose);
      sdk.Event.subscribe("iframeplugin:onload", service.onLoad);
    });
    // With `xfbml` the SDK searches the page for plugin elements as it starts, so the block and
    // its `page_id` must be there before.
    sdk.init({ xfbml: true, version: "v12.0" });
    return service.attach(this);
  }

  isReady(): boolean {
    return Boolean(window.FB);
  }

  openChat(): void {
    window.FB?.CustomerChat.showDialog();
  }

  closeChat(): void {
    window.FB?.CustomerChat.hideDialog();
  }

  override onOpen(): void {
    document.getElementById(ROOT_ID)?.classList.add("show");
    super.onOpen();
  }
}
