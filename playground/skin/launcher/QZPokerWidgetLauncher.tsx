import type { VNode } from "preact";
import { useEffect, useState } from "preact/hooks";
import { ParamPriority } from "#framework/ParamsManager";
import * as ScopeUtil from "#framework/ScopeUtil";
import type { BasePokerWidgets } from "#host/BasePokerWidgets";
import { QZPokerWidgetLauncher as OperatorsLauncher } from "#launcher/QZPokerWidgetLauncher";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetType from "#registry/WidgetType";
import type { FurtherEntry, Settings, SetUp } from "../../client/demo";
import { leadOutside } from "../leadOutside";

declare global {
  interface Window {
    /** Put there by the stand-in client, before the page's scripts run. */
    playgroundSetUp?: SetUp;
    /** No widget asks for the device's label; this is the way to it for journeys and the console. */
    describeDevice?(): Promise<{ deviceLabel: string }>;
  }
}

/** Over what the widgets register themselves, under what the host says. */
const PRIORITY = ParamPriority.EMBEDDED_CONFIG;

/** One more skin over the operator's, for the playground and the journeys: it makes what no host may set. */
export class QZPokerWidgetLauncher extends OperatorsLauncher {
  override init(): void {
    const { skin = {}, entries } = window.playgroundSetUp ?? {};
    leadOutside();
    super.init();
    this.registerParam(ParamType.formatMoneyTrailingZeros, true, PRIORITY);
    this.registerParam(ParamType.fpScriptUrl, "https://devices.example/agent.js", PRIORITY);
    window.describeDevice = this.getParam("helperModel").generateDeviceLabel;
    for (const [key, value] of Object.entries(skin)) this.registerSetting(key, value);
    if (entries) this.showBelowPage(entries);
    if (skin.supportResponsibleGaming) this.bringLimitsRoot();
  }

  /** The product has the limit pages, but no widget around them. */
  private bringLimitsRoot(): void {
    this.listen(NotificationType.WIDGET_MOUNTED, async ({ widgetType, widgetKey = "0" }) => {
      if (widgetType !== WidgetType.RESPONSIBLE_GAMING) return;
      const { openLimits } = await import("../limits/root");
      await openLimits(this, widgetKey);
    });
  }

  private registerSetting(key: string, value: unknown): void {
    const [, widgetType] = /^widget-(.*)$/.exec(key) ?? [];
    if (!widgetType) {
      this.registerParam(key, value, PRIORITY);
      this.registerScopeParam(this.getScopeName(), key, value, PRIORITY);
      return;
    }
    const scope = ScopeUtil.getName(this.getScopeName(), widgetType);
    for (const [name, setting] of Object.entries(value as Settings)) {
      this.registerScopeParam(scope, name, setting, PRIORITY);
    }
  }

  /** A form leaves its closing to whoever embeds it. */
  private readonly UntilClosed = ({ scope, children }: { scope: string; children: VNode }) => {
    const [isClosed, setClosed] = useState(false);
    useEffect(() => {
      this.listen(ScopeUtil.getName(scope, NotificationType.W_FORM_CALLBACK_CLOSE), () => setClosed(true));
    }, [scope]);
    return isClosed ? null : children;
  };

  private showBelowPage(entries: FurtherEntry[]): void {
    const bridge = this.getParam(ParamType.pokerWidgets) as BasePokerWidgets;
    const renderPage = bridge.renderPage.bind(bridge);
    bridge.renderPage = (pageType) => {
      const further = entries.map(({ widgetType = pageType, ...props }) => {
        const typeScope = ScopeUtil.getName(this.getScopeName(), widgetType);
        return (
          <this.UntilClosed key={props.widgetKey} scope={ScopeUtil.getName(typeScope, props.widgetKey)}>
            {bridge.render(widgetType, props)}
          </this.UntilClosed>
        );
      });
      return (
        <div style={{ display: "grid", gridAutoRows: "1fr", gap: "4px", height: "100vh" }}>
          {[renderPage(pageType), ...further].map((root, index) => (
            <div key={index} style={{ contain: "strict" }}>
              {root}
            </div>
          ))}
        </div>
      );
    };
  }
}
