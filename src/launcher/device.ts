/*
 * Gathers, once for each call, what the browser tells about the device into one object keyed by
 * parameter names. `detectDevice` makes a single `MobileDetect` and passes it to `getDesignType`,
 * so the layout and the flags rest on the same reading.
 */
import { MobileDetect } from "#framework/MobileDetect";
import * as DesignType from "#registry/codes/DesignType";
import * as OsType from "#registry/codes/OsType";
import * as ParamType from "#registry/ParamType";

/** What the widgets need to know of the device that shows them. */
export function detectDevice() {
  const mobileDetect = new MobileDetect();
  // Both signs are needed: a browser that reports 10 touch points but has no `ontouchstart` counts
  // as having no touch screen, and so as not multi-touch either.
  const isTouchScreen = navigator.maxTouchPoints > 0 && "ontouchstart" in window;
  return {
    [ParamType.mobileDetect]: mobileDetect,
    [ParamType.designType]: getDesignType(mobileDetect),
    [ParamType.isIOS]: mobileDetect.os() === OsType.I_OS,
    [ParamType.isDesktop]: !mobileDetect.mobile(),
    [ParamType.isWindows]: navigator.userAgent.includes("Windows"),
    [ParamType.isTouchScreen]: isTouchScreen,
    [ParamType.isMultiTouch]: isTouchScreen && navigator.maxTouchPoints > 1,
  };
}

function getDesignType(mobileDetect: MobileDetect): string {
  // Tablets are asked for first, so a device that matches both tests gets the tablet design.
  if (mobileDetect.tablet()) return DesignType.TABLET;
  return mobileDetect.phone() ? DesignType.PHONE : DesignType.DESKTOP;
}
