import { withFacade } from "#framework/FacadeAccess";
import * as ParamType from "#registry/ParamType";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    storageHelper: StorageHelper;
  }
}

/** What the widgets remember of a player who isn't logged in. */
export interface UserData {
  login?: string;
  password?: string;
  [field: string]: unknown;
}

/** What the widgets remember across page loads, each thing in its place. */
export class StorageHelper extends withFacade(Object) {
  // User data

  /** A password is stored so that only this browser can read it; where it can't do that, it isn't stored. */
  async storeUserData({ password, ...data }: UserData): Promise<void> {
    const kept = password ? { ...data, password: await convert("encipher", password) } : data;
    await this.userDataStore.storeValue(this.userDataKey, kept);
  }

  async getUserData(): Promise<UserData | null> {
    const data = await this.userDataStore.getStoredValue<UserData>(this.userDataKey);
    if (!data?.password) return data;
    return { ...data, password: await convert("decipher", data.password) };
  }

  async removeUserData(): Promise<void> {
    await this.userDataStore.removeStoredValue(this.userDataKey);
  }

  async hasUserData(): Promise<boolean> {
    return this.userDataStore.hasStoredValue(this.userDataKey);
  }

  private get userDataStore() {
    return this.getParam<boolean>(ParamType.useCacheStorage)
      ? this.getParam("cacheStorage")
      : this.getParam("store");
  }

  private get operatorKey(): string {
    return `${this.getParam(ParamType.clientId)}-${this.getParam(ParamType.skin)}`;
  }

  private get userDataKey(): string {
    return `${this.operatorKey}.userData`;
  }

  // The page that a login interrupted

  setOpenPageAfterLogin(key: string, value: unknown): void {
    this.getParam("store").storeValue(getPageKey(key), value);
  }

  getOpenPageAfterLogin<Value = unknown>(key: string): Value | null {
    return this.getParam("store").getStoredValue<Value>(getPageKey(key));
  }

  removeOpenPageAfterLogin(key: string): void {
    this.getParam("store").removeStoredValue(getPageKey(key));
  }

  // Requests that the server still works on

  setTrackedRequests(requests: unknown[], playerId: number | string): void {
    this.getParam("cookie").set(this.getTrackedRequestsKey(playerId), JSON.stringify(requests));
  }

  getTrackedRequests<Request>(playerId: number | string): Request[] {
    return JSON.parse(this.getParam("cookie").get(this.getTrackedRequestsKey(playerId)) || "[]");
  }

  private getTrackedRequestsKey(playerId: number | string): string {
    return `${this.operatorKey}.${playerId}.trackedRequests`;
  }
}

/** Nothing where the browser can't do it, or when another browser enciphered the password. */
async function convert(direction: "encipher" | "decipher", password: string): Promise<string | undefined> {
  try {
    const cipher = await import("./cipher");
    return await cipher[direction](password);
  } catch {
    return undefined;
  }
}

function getPageKey(key: string): string {
  return `openPageAfterLoginKey-${key}`;
}
