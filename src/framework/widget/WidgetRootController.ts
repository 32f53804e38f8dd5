import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import * as ScopeUtil from "../ScopeUtil";
import { PokerWidgetBaseController } from "./PokerWidgetBaseController";
import type { WidgetProps, WidgetRootModel } from "./WidgetRootModel";

/** Takes the props of an open widget and tells the widget, the page and the host what changed. */
export class WidgetRootController extends PokerWidgetBaseController {
  private widgetType = "";
  private widgetKey = "";

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_ROOT_CONTROLLER);
  }

  override init(): unknown {
    this.widgetType = ScopeUtil.getLeafName(this.getParentScopeName());
    this.widgetKey = ScopeUtil.getLeafName(this.getScopeName());
    return super.init();
  }

  get model(): WidgetRootModel {
    return this.getScopeModel(ModelType.WIDGET_ROOT_MODEL);
  }

  /** The value of each prop that is not given; subclasses add those of their own props. */
  getDefaultProps(): WidgetProps {
    return { widgetType: this.widgetType, widgetKey: this.widgetKey };
  }

  /** The first props are no change: nobody is told. */
  onMount(props?: WidgetProps): void {
    this.model.updateProps(props, this.getDefaultProps());
    this.sendScopeNotification(NotificationType.WIDGET_ROOT_MOUNTED, props);
  }

  updateProps(props?: WidgetProps): void {
    this.model.updateProps(props, this.getDefaultProps(), this.propsChanged);
  }

  setProps(props?: WidgetProps): void {
    this.model.setProps(props, this.getDefaultProps(), this.propsChanged);
  }

  onUnmount(): void {
    this.sendScopeNotification(NotificationType.WIDGET_ROOT_UNMOUNTED);
  }

  private propsChanged = (changed: WidgetProps): void => {
    const { widgetType, widgetKey } = this;
    this.sendScopeNotification(NotificationType.WIDGET_PROPS_CHANGED, changed);
    this.sendNotification(NotificationType.WIDGET_PROPS_CHANGED, {
      widgetType,
      widgetKey,
      widgetProps: changed,
    });
    this.pokerWidgetSend(WidgetMessageType.PROPS_CHANGED, { widgetType, widgetKey, data: changed });
  };
}
