/*
 * Gives tests of web services a facade with a player and a localization model, and replaces the
 * global `fetch` by a stub that notes requests and answers them. The returned `player` is the very
 * object that the model's getters read, and `requests` the array that the stub fills, so a test
 * can change the one and look into the other between calls.
 */
import { vi } from "vitest";
import { BaseModel } from "#framework/BaseModel";
import { createFacade } from "#framework/testing";

interface SentRequest {
  method: string;
  address: string;
  headers: Record<string, string> | undefined;
  /** A form's fields, or the text as sent. */
  body: unknown;
}

type Answer = object | Response | Error | ((request: SentRequest) => object);

/** A hub with a player, and a server that gives these answers in turn; the last one stays. */
export function createServer(...answers: Answer[]) {
  const player = {
    id: 7,
    auth: "token",
    webApiUrl: "https://api.test/v1",
    captcha: "",
    lobbyOptions: null as unknown,
  };
  const facade = createFacade({ clientId: "client", skin: "skin", "PokerWidgets--wrapper": "qt" });
  const register = (name: string, operations: object) =>
    facade.registerModel(`PokerWidgets--${name}`, Object.assign(new BaseModel(name), operations));
  register("POKER_WIDGET_CLIENT_MODEL", {
    getAuth: () => player.auth,
    getPlayerId: () => player.id,
    getWebApiUrl: () => player.webApiUrl,
    getCaptcha: () => player.captcha,
    getChannel: () => "channel",
    getLobbyOptions: () => player.lobbyOptions,
  });
  register("POKER_WIDGET_LOCALIZATION_MODEL", {
    getLocale: () => "en",
    getLocalizedText: (key: string) => `text of ${key}`,
  });

  const requests: SentRequest[] = [];
  vi.stubGlobal("fetch", async (address: string, { method, headers, body }: RequestInit) => {
    const request = {
      method: method ?? "",
      address,
      headers: headers as SentRequest["headers"],
      body: body instanceof FormData ? Object.fromEntries(body) : body,
    };
    // Comes before the answer is worked out, so a request that is made to fail is noted too.
    requests.push(request);
    let answer = answers.length > 1 ? answers.shift() : answers[0];
    if (typeof answer === "function") answer = answer(request);
    if (answer instanceof Error) throw answer;
    // A body can be read only once, so a `Response` that serves several calls is handed out as a
    // copy.
    return answer instanceof Response ? answer.clone() : Response.json(answer ?? { data: [] });
  });
  return { facade, player, requests };
}
