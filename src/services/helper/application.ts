import type { BaseController } from "#framework/BaseController";
import { Facade } from "#framework/Facade";
import * as ControllerType from "#registry/ControllerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ParamType from "#registry/ParamType";

/** The version that support staff ask for, such as "23.12.1.3". */
export function getVersionText({
  showRevision = true,
  showAppVersion = true,
  useShortRevision = false,
} = {}): string {
  const read = (name: string) => Facade.instance.getParam<string | number>(name);
  const revision = (!useShortRevision && read(ParamType.revisionExt)) || read(ParamType.revision);
  return [...(showAppVersion ? [read(ParamType.appVersion)] : []), ...(showRevision ? [revision] : [])].join(
    ".",
  );
}

/** Whether the widgets run inside the native client. */
export function isQT(): boolean {
  return __PLATFORM__ === PlatformType.QT;
}

interface Launcher extends BaseController {
  getLoaderStatus(widgetType: string): unknown;
}

/** How far the module of a widget has been loaded. */
export function getWidgetModuleStatus(widgetType: string): unknown {
  return Facade.instance
    .getController<Launcher>(ControllerType.POKER_WIDGET_LAUNCHER)
    ?.getLoaderStatus(widgetType);
}
