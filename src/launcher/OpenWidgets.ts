import { CustomError } from "#framework/errors";
import { withFacade } from "#framework/FacadeAccess";
import { withScope } from "#framework/ScopeAccess";
import * as ScopeUtil from "#framework/ScopeUtil";
import type { WidgetRootController } from "#framework/widget/WidgetRootController";
import * as ControllerType from "#registry/ControllerType";
import * as LoaderStatus from "#registry/codes/LoaderStatus";
import * as NotificationType from "#registry/NotificationType";
import type { WidgetRequest } from "#registry/notices";
import { reportLoadTime } from "#services/reportTime";
import type { ModuleLoader } from "./ModuleLoader";
import { entryModules, pageModules, reportUnlisted } from "./widgetModules";

type WidgetAddress = Pick<WidgetRequest, "widgetType" | "widgetKey">;

export interface PageRequest extends WidgetRequest {
  /** The type of the page that the widget wants to show. */
  widgetModuleType: string;
}

interface OpenWidget extends WidgetRequest {
  widgetKey: string;
  widgetProps: Record<string, unknown>;
  views: number;
  /** False while the widget waits for its module. */
  isOpen: boolean;
  /** When it opened, until it has reported that it is ready. */
  openedAt?: number;
}

/** The open widgets. All views of one widget share its entry, which comes with the first and goes with the last. */
export class OpenWidgets extends withScope(withFacade(Object)) {
  private readonly widgets = new Map<string, OpenWidget>();
  /** What the host has set for a widget that isn't open yet. */
  private readonly waitingProps = new Map<string, WidgetRequest["widgetProps"]>();

  constructor(private readonly modules: ModuleLoader) {
    super();
  }

  // Views come and go

  async mount(request: WidgetRequest): Promise<void> {
    const { widgetType, permanent } = request;
    const widget = this.addView(request);
    if (permanent || this.modules.getStatus(widgetType) === LoaderStatus.LOADED) {
      this.open(widget);
      return;
    }
    const folder = entryModules.get(widgetType);
    if (!folder) reportUnlisted(widgetType);
    // The player has seen a failure by then; the next widget of the type tries again.
    await this.modules.load(widgetType, folder).then(
      () => this.openWaiting(widgetType),
      () => {},
    );
  }

  /** Fetches a page of its own module into the entry of an open widget. */
  async loadModule({ widgetType, widgetModuleType, widgetKey, widgetProps }: PageRequest): Promise<void> {
    const folder = pageModules.get(widgetType)?.get(widgetModuleType);
    if (!folder) throw new CustomError(`Failed to load "${widgetModuleType}" module!`);
    const page = {
      widgetType: widgetModuleType,
      widgetKey,
      widgetProps: { ...widgetProps, parentWidgetType: widgetType },
    };
    if (!this.find(page)) this.addView(page);
    await this.modules.load(widgetModuleType, folder);
    this.openWaiting(widgetModuleType);
  }

  unmount(address: WidgetAddress): void {
    const widget = this.find(address);
    if (!widget) return;
    widget.views--;
    if (widget.views > 0 || (widget.keep && widget.isOpen)) return;
    this.widgets.delete(getId(widget));
    if (widget.isOpen && !widget.permanent) this.destroyEntry(widget);
    for (const widgetType of pageModules.get(widget.widgetType)?.keys() ?? []) {
      this.closePage({ ...widget, widgetType });
    }
  }

  /** A page closes with its widget, which may have no module of its own to clear the entry. */
  private closePage(address: WidgetAddress): void {
    const page = this.find(address);
    if (!page) return;
    this.widgets.delete(getId(page));
    if (page.isOpen) this.modules.getInitializer(page.widgetType)?.destroyWidgetEntry(page);
  }

  private find(address: WidgetAddress): OpenWidget | undefined {
    return this.widgets.get(getId(address));
  }

  /** A further view changes the properties only while the widget still waits. */
  private addView(request: WidgetRequest): OpenWidget {
    const { widgetKey, widgetProps = {} } = request;
    const widget = this.find(request);
    if (!widget) {
      const added = { ...request, widgetKey: toKey(widgetKey), widgetProps, views: 1, isOpen: false };
      this.widgets.set(getId(added), added);
      return added;
    }
    widget.views++;
    if (!widget.isOpen) widget.widgetProps = widgetProps;
    return widget;
  }

  // Entries

  private openWaiting(widgetType: string): void {
    for (const widget of [...this.widgets.values()]) {
      if (widget.widgetType === widgetType) this.open(widget);
    }
  }

  private open(widget: OpenWidget): void {
    if (widget.isOpen) return;
    widget.isOpen = true;
    widget.openedAt = performance.now();
    if (!widget.permanent) this.createEntry(widget);
  }

  private createEntry(widget: OpenWidget): void {
    const initializer = this.modules.getInitializer(widget.widgetType);
    if (!initializer) return;
    initializer.createWidgetEntry(widget);
    const isPage = !entryModules.has(widget.widgetType);
    if (isPage) return;
    const id = getId(widget);
    this.getRootController(widget)?.onMount({ ...widget.widgetProps, ...this.waitingProps.get(id) });
    this.waitingProps.delete(id);
    this.sendWidgetsScopeNotification(NotificationType.PW_WIDGET_MOUNTED, this.getEntryScope(widget));
  }

  private destroyEntry(widget: OpenWidget): void {
    this.sendWidgetsScopeNotification(NotificationType.PW_WIDGET_UNMOUNTED, this.getEntryScope(widget));
    this.getRootController(widget)?.onUnmount();
    this.modules.getInitializer(widget.widgetType)?.destroyWidgetEntry(widget);
  }

  private getEntryScope(address: WidgetAddress): string {
    return ScopeUtil.getName(this.getWidgetsScopeName(), getId(address));
  }

  private getRootController(address: WidgetAddress): WidgetRootController | undefined {
    return this.getScopeController(ControllerType.WIDGET_ROOT_CONTROLLER, this.getEntryScope(address));
  }

  // Properties

  updateProps({ widgetProps = {}, ...address }: WidgetRequest): void {
    const widget = this.find(address);
    const root = this.getRootController(address);
    if (root) root.updateProps(widgetProps);
    else if (widget) widget.widgetProps = widgetProps;
  }

  setProps({ widgetProps, ...address }: WidgetRequest): void {
    const root = this.getRootController(address);
    const id = getId(address);
    if (root) root.setProps(widgetProps);
    else this.waitingProps.set(id, { ...this.waitingProps.get(id), ...widgetProps });
  }

  /** A kept widget outlives its last view. */
  setKeep(entryScope: string, keep: boolean): void {
    const widget = this.widgets.get(ScopeUtil.removeScopePrefix(this.getWidgetsScopeName(), entryScope));
    if (widget) widget.keep = keep;
  }

  // Analytics

  /** Reports how long the widget took to its first ready screen. */
  reportReady(address: WidgetAddress): void {
    const widget = this.find(address);
    if (widget?.openedAt === undefined) return;
    const { widgetType, widgetKey, openedAt } = widget;
    const label = widgetKey === DEFAULT_KEY ? widgetType : `${widgetType}_${widgetKey}`;
    const time = performance.now() - openedAt;
    widget.openedAt = undefined;
    reportLoadTime(this, label, time);
  }
}

const DEFAULT_KEY = "0";

/** Keys arrive as texts and as numbers. */
const toKey = (widgetKey: unknown) => String(widgetKey || DEFAULT_KEY);

const getId = ({ widgetType, widgetKey }: WidgetAddress) => ScopeUtil.getName(widgetType, toKey(widgetKey));
