/*
 * Holds the values that the launcher registers as defaults at start-up, keyed by parameter name.
 * The first table is registered on each platform, the second only where the widgets don't run as
 * part of an HTML5 page. Both go in with default priority, so a later step can register a stronger
 * value: useNativeDatePicker starts as false here, and the touch design registers true. The scroll
 * options come in two variants, of which the mouse one is the default and the touch one takes over
 * on tablets and phones.
 */
import * as LocaleType from "#registry/codes/LocaleType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ParamType from "#registry/ParamType";
import * as WidgetType from "#registry/WidgetType";

/** Settings that the widgets need wherever they run, also inside a page that brings the others itself. */
export const widgetSettings = {
  [ParamType.pokerWidgetScopeName]: "PokerWidgets",
  [ParamType.isOldWidgetsDesign]: true,
  [ParamType.loadCasinoWebPImages]: false,
  [ParamType.allowSendNotificationLanguageForRegistration]: true,
  [ParamType.widgetsWithoutEntry]: WidgetType.widgetsWithoutEntry,
};

/** Settings that hold until the page's address, the skin, the operator or the host says otherwise. */
export const settings = {
  // Who shows what
  [ParamType.clientId]: "marlowin",
  [ParamType.widgetType]: "",
  [ParamType.widgetKey]: "0",
  [ParamType.appVersion]: __APP_VERSION__,
  [ParamType.revision]: __REVISION__,
  [ParamType.revisionExt]: __REVISION__,
  [ParamType.buildTime]: __BUILD_TIME__,
  [ParamType.mainClassName]: "",
  [ParamType.allowedLocales]: [
    LocaleType.EN,
    LocaleType.RU,
    LocaleType.ES,
    LocaleType.TR,
    LocaleType.KA,
    LocaleType.FA,
    LocaleType.ZH,
    LocaleType.JA,
    LocaleType.HE,
    LocaleType.IT,
    LocaleType.MN,
    LocaleType.AR,
    LocaleType.HI,
    LocaleType.HR,
    LocaleType.PT,
    LocaleType.MS,
    LocaleType.KU,
    LocaleType.FR,
    LocaleType.KO,
    LocaleType.EL,
    LocaleType.TH,
    LocaleType.VI,
    LocaleType.SQ,
    LocaleType.BN,
    LocaleType.AZ,
    LocaleType.UZ,
    LocaleType.DE,
    LocaleType.PT_BR,
    LocaleType.ZH_HANT,
    LocaleType.SK,
    LocaleType.HT,
    LocaleType.SR,
    LocaleType.UK,
    LocaleType.NL,
    LocaleType.CS,
    LocaleType.ID,
  ],

  // Input
  [ParamType.longTapDelay]: 0.5, // seconds
  [ParamType.useNativeDatePicker]: false,
  [ParamType.supportHotKeys]: true,
  [ParamType.buttonHotKeys]: { clickButton: "enter" },
  [ParamType.checkBoxHotKeys]: { toggleCheckBox: "space" },
  [ParamType.sliderHotKeys]: { lessSlider: ["left", "down", "-"], moreSlider: ["right", "up", "+"] },
  [ParamType.popupHotKeys]: { okPopup: "enter", closePopup: "esc" },
  [ParamType.selectBoxHotKeys]: {
    prev: ["left", "top"],
    next: ["right", "bottom"],
    select: "enter",
    close: "esc",
  },

  // Widgets
  [ParamType.throttleModelChangesDelay]: 50, // milliseconds
  [ParamType.maxDigitsForPhoneMask]: 15, // the longest international number
  [ParamType.useOnlyDigitsInPhone]: false,
  [ParamType.useDialCodeNotPhoneFormat]: false,
  [ParamType.web3ExternalSystemCode]: "web3",
  [ParamType.showOtherCurrencies]: true,
  [ParamType.maxFileSize]: 10_000_000, // bytes
  [ParamType.maxSizeAvatarImage]: 500, // pixels
  [ParamType.showIconInsteadOfNameInFileInput]: true,
  [ParamType.countDaysSpinTopWinners]: 1,
  [ParamType.backHash]: "back",
  [ParamType.minAgeToPlay]: 18,
  [ParamType.twitterShareLink]: "https://twitter.com/share?text={title}&url={url}",
  [ParamType.facebookShareLink]: "https://www.facebook.com/sharer/sharer.php?u={url}&p[title]={title}",
  [ParamType.telegramShareLink]: "https://t.me/share/url?url={url}&text={title}",
  [ParamType.whatsAppShareLink]: "whatsapp://send?text={url}",
  [ParamType.corsProxyURL]: "/cors-proxy/",
};

/**
 * The touch variant is a shallow copy of this object, so a change here reaches both unless it
 * concerns disableTouch or click, and the nested objects are shared between the two. The class
 * pattern wants a whole class name: it matches "box scroll-prevent-default" but not
 * "scroll-prevent-default-box". The tag pattern is anchored at both ends and ignores case, so
 * "input" matches as well as "INPUT". Outside the Qt build keyBindings is false instead of a table
 * of key codes.
 */
const withMouse = {
  preventDefaultException: {
    className: /(^|\s)scroll-prevent-default(\s|$)/,
    tagName: /^(INPUT|TEXTAREA|BUTTON|SELECT)$/i,
  },
  preventDefault: false,
  disableMouse: false,
  disableTouch: true,
  click: true,
  tap: false,
  scrollbars: true,
  fadeScrollbars: true,
  resizeScrollbars: true,
  shrinkScrollbars: "scale",
  firstShow: true,
  keyBindings: __PLATFORM__ === PlatformType.QT && {
    pageUp: 33,
    pageDown: 34,
    end: 35,
    home: 36,
    left: 37,
    up: 38,
    right: 39,
    down: 40,
  },
};

/** How the scroll engine behaves on a desktop, and where fingers scroll. */
export const scrollOptions = { withMouse, withTouch: { ...withMouse, disableTouch: false, click: false } };
