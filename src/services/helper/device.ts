import { Facade } from "#framework/Facade";
import * as ScopeUtil from "#framework/ScopeUtil";
import * as ParamType from "#registry/ParamType";
import { decipher, encipher } from "../storage/cipher";
import { getVersionText } from "./application";
import { type Detector, detect } from "./detector";
import { loadScriptPromise } from "./loading";

const COOKIE = "_fpId";
const PREFIX_LENGTH = 5;

export interface DeviceIdentity {
  device_id: string;
  /** How sure the identification service is; empty when nobody told. */
  confidence_score: number | "";
}

/** A paid service that recognises a device better than the page can. */
interface DeviceIdentificationService {
  load(options: { apiKey: string; region?: string }): Promise<{
    get(): Promise<{ visitorId: string; confidence: { score: number } }>;
  }>;
}

declare global {
  interface Window {
    /** Put there by the service's script. */
    FingerprintJS?: DeviceIdentificationService;
  }
}

/** What stays the same whenever this device opens the page. */
export async function generateDeviceId(): Promise<DeviceIdentity> {
  const given = getHostSetting(ParamType.deviceId);
  if (Facade.instance.getParam(ParamType.useExternalDeviceId) && given) {
    return { device_id: given, confidence_score: 1 };
  }
  const localId = (await attempt(getLocalId)) ?? "";
  const apiKey = getHostSetting(ParamType.fpToken);
  const identity = localId && apiKey ? await identify(localId, apiKey) : null;
  return identity ?? { device_id: localId, confidence_score: "" };
}

/** The host's configuration stands in the scope of all widgets; it holds over what a skin has set for the page. */
function getHostSetting(name: string): string | undefined {
  const { instance } = Facade;
  const scope = instance.getParam("pokerWidgetScopeName");
  return instance.getParam<string>(ScopeUtil.getName(scope, name)) ?? instance.getParam<string>(name);
}

/** Whatever fails, the caller gets what is known by then. */
async function attempt<Result>(step: () => Promise<Result>): Promise<Result | null> {
  try {
    return await step();
  } catch (error) {
    console.error("FP:", error);
    return null;
  }
}

async function getLocalId(): Promise<string> {
  const { load } = await import("@fingerprintjs/fingerprintjs");
  // Its maker would hear of some of these calls.
  const agent = await load({ monitoring: false });
  return (await agent.get()).visitorId;
}

/** Asks the service once per browser session; its answer stays in a cookie that only this browser can read. */
async function identify(localId: string, apiKey: string): Promise<DeviceIdentity | null> {
  const prefix = localId.slice(0, PREFIX_LENGTH);
  const kept = await attempt(() => readCookie(prefix));
  if (kept) return kept;
  const identity = await attempt(() => askService(apiKey));
  if (identity) await attempt(() => writeCookie(prefix, identity));
  return identity;
}

async function readCookie(prefix: string): Promise<DeviceIdentity | null> {
  const text = Facade.instance.getParam("cookie").get(COOKIE);
  return text?.startsWith(prefix) ? JSON.parse(await decipher(text.slice(PREFIX_LENGTH))) : null;
}

async function writeCookie(prefix: string, identity: DeviceIdentity): Promise<void> {
  const text = await encipher(JSON.stringify(identity));
  Facade.instance.getParam("cookie").set(COOKIE, prefix + text);
}

/** A skin registers the service or the address of its script. No host can: the script runs beside the token. */
async function getService(): Promise<DeviceIdentificationService> {
  const { instance } = Facade;
  const registered = instance.getParam<DeviceIdentificationService>(ParamType.fpService);
  if (registered) return registered;
  const address = instance.getParam<string>(ParamType.fpScriptUrl);
  if (!address) throw new Error("fpToken is set, but the skin has no fpScriptUrl");
  await loadScriptPromise(address);
  if (!window.FingerprintJS) throw new Error(`"${address}" is not the service's script`);
  return window.FingerprintJS;
}

async function askService(apiKey: string): Promise<DeviceIdentity> {
  const service = await getService();
  const region = getHostSetting(ParamType.fpRegion);
  const agent = await service.load({ apiKey, ...(region && { region }) });
  const { visitorId, confidence } = await agent.get();
  return { device_id: visitorId, confidence_score: confidence.score };
}

const osLetters: Record<string, string> = { windows: "W", android: "A", ios: "I", macosx: "M", linux: "L" };
const windowsNames: Record<string, string> = { "6.1": "7", "6.2": "8", "6.3": "8.1" };
const browserLetters: Record<string, string> = {
  ie: "I",
  edge: "E",
  chrome: "C",
  firefox: "F",
  opera: "O",
  safari: "S",
  uc: "U",
};

/** Everything that support staff want to know about a device, in one line. */
export async function generateDeviceLabel() {
  const { os = {}, browser = {} } =
    Facade.instance.getParam<Detector>(ParamType.detector) ?? detect(navigator);
  const { name: osName = "", fullVersion: osVersion = "" } = os;
  const sides = [screen.width, screen.height].map((side) => Math.round(side * devicePixelRatio));
  const identity = await generateDeviceId();
  const data = {
    platform: "H",
    os: osLetters[osName] ?? "",
    os_ver: (osName === "windows" && windowsNames[osVersion]) || osVersion,
    device_id: identity.device_id,
    mac: "",
    res: sides.sort((a, b) => b - a).join("x"),
    browser: browserLetters[browser.name ?? ""] ?? "",
    browser_ver: browser.fullVersion ?? "",
    confidence_score: identity.confidence_score,
    app_ver: getVersionText(),
  };
  const deviceLabel = Object.entries(data)
    .filter(([, value]) => value)
    .map(([key, value]) => `${key}=${value}`)
    .join(";");
  return { deviceLabel, data };
}
