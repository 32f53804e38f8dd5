import * as OsType from "#registry/codes/OsType";

const SYSTEMS: [pattern: RegExp, os: string][] = [
  [/Windows Phone/i, OsType.WINDOWS_PHONE_OS],
  [/Windows CE|Windows Mobile|\bIEMobile\b/i, OsType.WINDOWS_MOBILE_OS],
  [/Android/i, OsType.ANDROID_OS],
  [/\b(iPhone|iPod|iPad)\b/i, OsType.I_OS],
  [/BlackBerry|\bBB10\b|RIM Tablet/i, OsType.BLACK_BERRY_OS],
  [/webOS|hpwOS/i, OsType.WEB_OS],
  [/MeeGo/i, OsType.MEE_GO_OS],
  [/Maemo/i, OsType.MAEMO_OS],
  [/SymbianOS|Symbian|Series60/i, OsType.SYMBIAN_OS],
  [/PalmOS|Palm\b/i, OsType.PALM_OS],
  [/\bBada\b/i, OsType.BADA_OS],
  [/BREW/i, OsType.BREW_OS],
  [/J2ME|\bMIDP\b|\bCLDC\b/i, OsType.JAVA_OS],
];

const ANDROID_TABLET = /Android(?!.*\bMobile\b)/i;
const TABLETS = /\b(iPad|PlayBook|Kindle|Silk|Tablet)\b/i;
const PHONES = /\b(iPhone|iPod|Windows Phone|IEMobile|BlackBerry|BB10)\b|Android(?=.*\bMobile\b)|\bMobile\b/i;

/** What kind of device shows the page. Results are used as conditions; a name tells which device it is. */
export class MobileDetect {
  private readonly tabletName: string | null;
  private readonly phoneName: string | null;

  constructor(private readonly userAgent: string = navigator.userAgent) {
    this.tabletName = this.find(TABLETS) ?? this.find(ANDROID_TABLET);
    this.phoneName = this.tabletName ? null : this.find(PHONES);
  }

  os(): string | null {
    if (this.isMacIntel()) return OsType.I_OS;
    return SYSTEMS.find(([pattern]) => pattern.test(this.userAgent))?.[1] ?? null;
  }

  phone(): string | null {
    return this.phoneName;
  }

  tablet(): string | boolean {
    return this.tabletName || this.isMacTablet();
  }

  mobile(): string | boolean {
    return this.phone() || this.tablet();
  }

  isMobileOrTablet(): string | boolean {
    return this.mobile() || this.tablet();
  }

  /** The number behind an item's name: the version of "Chrome" or "Version", say. */
  version(item: string): number | null {
    const start = this.userAgent.toLowerCase().indexOf(`${item.toLowerCase()}/`);
    const version = start < 0 ? Number.NaN : Number.parseFloat(this.userAgent.slice(start + item.length + 1));
    return Number.isNaN(version) ? null : version;
  }

  /** Tablets of that maker introduce themselves as a desktop, but a desktop has no touch screen. */
  isMacTablet(): boolean {
    return this.isMacIntel() && navigator.maxTouchPoints > 1;
  }

  isMacIntel(): boolean {
    return globalThis.navigator?.platform === "MacIntel";
  }

  private find(pattern: RegExp): string | null {
    return this.userAgent.match(pattern)?.[0] ?? null;
  }
}
