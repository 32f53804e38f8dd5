import * as ParamType from "#registry/ParamType";
import { BaseWidgetScopeHelper } from "./BaseWidgetScopeHelper";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    widgetCommonHelper: WidgetCommonHelper;
  }
}

/** What widgets ask about addresses and pictures. */
export class WidgetCommonHelper extends BaseWidgetScopeHelper {
  /** The address with further fields; only the operator's own servers learn who the player is. */
  buildURL(url: string, query: Record<string, unknown> = {}): string {
    return this.getParam(ParamType.helperModel).buildURL(url, query);
  }

  canUseWebP(): boolean {
    const canvas = document.createElement("canvas");
    canvas.width = 1;
    canvas.height = 1;
    return canvas.toDataURL("image/webp").startsWith("data:image/webp");
  }
}
