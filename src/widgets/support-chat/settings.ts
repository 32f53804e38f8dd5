import * as ParamType from "#registry/ParamType";
import { SupportChatProviderType } from "./models";

const noOffset = { horizontal: "0px", vertical: "0px" };

/** Of the widget type. A host chooses the provider; where the scripts come from is for a skin alone to say. */
export const chatSettings = {
  [ParamType.provider]: SupportChatProviderType.ZENDESK as string,
  [ParamType.zenDeskScriptUrl]: "https://static.zdassets.com/ekr/snippet.js",
  [ParamType.zendeskSettings]: {
    webWidget: { color: { theme: "#2b2b2b" }, cookies: false, offset: { ...noOffset, mobile: noOffset } },
  } as object,
  [ParamType.freshDeskScriptUrl]: "{key}/js/widget.js",
  [ParamType.usedeskScriptUrl]: "https://lib.usedesk.ru/secure.usedesk.ru/widget_{key}.js",
  [ParamType.facebookScriptUrl]: "https://connect.facebook.net/en_US/sdk/xfbml.customerchat.js",
  [ParamType.livechatScriptUrl]: "https://cdn.livechatinc.com/tracking.js",
  [ParamType.livechat168AppUrl]: "",
  [ParamType.livechat168EmbedUrl]: "",
  [ParamType.tawkScriptUrl]: "https://embed.tawk.to",
};
