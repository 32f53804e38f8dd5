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

  /** As every web view does that the page is built for. Trying it out would hold up the start. */
  canUseWebP(): boolean {
    return true;
  }
}
