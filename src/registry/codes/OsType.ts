/**
 * Names mobile operating systems and tests for three of them; the comparison is exact, so "ios" is
 * not taken for "iOS".
 */
export const ANDROID_OS = "AndroidOS";
export const BLACK_BERRY_OS = "BlackBerryOS";
export const PALM_OS = "PalmOS";
export const SYMBIAN_OS = "SymbianOS";
export const WINDOWS_MOBILE_OS = "WindowsMobileOS";
export const WINDOWS_PHONE_OS = "WindowsPhoneOS";
export const I_OS = "iOS";
export const MEE_GO_OS = "MeeGoOS";
export const MAEMO_OS = "MaemoOS";
export const JAVA_OS = "JavaOS";
export const WEB_OS = "webOS";
export const BADA_OS = "badaOS";
export const BREW_OS = "BREWOS";

export const isAndroid = (os: string) => os === ANDROID_OS;
export const isIOS = (os: string) => os === I_OS;
/**
 * Does not cover WINDOWS_MOBILE_OS, which is a separate value.
 */
export const isWindowsPhone = (os: string) => os === WINDOWS_PHONE_OS;
