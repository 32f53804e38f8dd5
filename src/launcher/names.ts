/*
 * Declares, by merging into `ParamValues`, the types of the parameters that are known at launch.
 * Those of settings, code tables and device data are derived from the objects themselves, so an
 * entry added there is typed without an edit here. The imports are types only and load nothing at
 * run time.
 */
import type * as ParamType from "#registry/ParamType";
import type { settings, widgetSettings } from "./defaults";
import type { detectDevice } from "./device";
import type { codeTables } from "./services";

declare module "#framework/ParamsManager" {
  interface ParamValues
    extends Readonly<typeof settings>,
      Readonly<typeof widgetSettings>,
      Readonly<typeof codeTables>,
      ReturnType<typeof detectDevice> {
    [ParamType.skin]: string;
    [ParamType.rootContentClassName]: string;

    // Without a default: they hold only where the page or its host sets them
    [ParamType.isChrome]: boolean | undefined;
    /**
     * `undefined` means that nobody has set the value, which is not the same as `false`; the
     * reader has to choose what applies then.
     */
    [ParamType.endSliderOutsidePage]: boolean | undefined;
    [ParamType.useViewPasswordButton]: boolean | undefined;
    [ParamType.longTapMoveThreshold]: number | undefined;
    [ParamType.showServerTime]: boolean | undefined;
    [ParamType.logAPIErrors]: boolean | undefined;
  }
}
