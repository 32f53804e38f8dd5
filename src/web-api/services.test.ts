/*
 * Checks what the web services really send: method, full address and body, against a stubbed
 * `fetch`. The table covers one request per row, and the tests after it cover what callbacks
 * receive and the two kinds of address that don't begin with the usual base. Each test calls
 * `createServer` first, since that sets up both the player whom the services ask about and the
 * list in which requests are noted.
 */
import { afterEach, expect, test, vi } from "vitest";
import { AvatarsWebService } from "./avatars";
import { CasinoWebService } from "./casino";
import { MoneyWebService } from "./money";
import { SymfonyWebService } from "./monitoring";
import { PaymentsWebService } from "./payments";
import { PromotionsWebService } from "./promotions";
import { CommonWebService } from "./schemes";
import { InternalStoreWebService } from "./store";
import { createServer } from "./testing";
import { UserWebService } from "./users";

// Puts the real `fetch` back, so a test that forgets `createServer` doesn't quietly lean on the
// stub of the one before it.
afterEach(() => {
  vi.unstubAllGlobals();
});

/**
 * The values are those that `createServer` gives its facade, player and localization model.
 * Addresses are compared as whole strings, so the order of these parameters counts too.
 */
const identity = "clientId=client&auth=token&skinKey=skin&locale=en";
/**
 * What a request carries when it goes out without the token: the same parameters in the same
 * order, less `auth`.
 */
const guestIdentity = identity.replace("&auth=token", "");
/**
 * The services are built once, before any server exists. They must therefore look up the player
 * and the base address at each call, not in their constructors.
 */
const users = new UserWebService();
const money = new MoneyWebService();
const payments = new PaymentsWebService();
const casino = new CasinoWebService();
const promotions = new PromotionsWebService();
/**
 * More than a game needs, on purpose: `auth` must show up in the address at most, never in the
 * expected bodies.
 */
const session = { locale: "en", deviceType: 1, auth: "token" };

// A row holds its title, the call, the request as "METHOD path" below the base address, and the
// expected body. Leaving the body out of a row claims that none was sent. Numbers are expected as
// text, as in `{ amount: "5" }`, because form fields hold strings; a row with a plain string such
// as "city=Brno" expects a body that was sent as text.
test.each<[name: string, call: () => unknown, request: string, body?: unknown]>([
  [
    "path segments are encoded",
    () => promotions.promotionRewardAction("7/8", "accept", { a: 1 }),
    `POST promotions/reward/7%2F8/accept?${identity}`,
    { a: "1" },
  ],
  [
    "the caller's options are laid over the operation's own",
    () => promotions.confirmMembership({ joinCode: "X", other: 1 }, { urlData: { include: "promotion" } }),
    `POST promotions/confirm-membership?${identity}&include=promotion`,
    { joinCode: "X" },
  ],
  [
    "data that an operation doesn't take stays behind",
    () => users.getUserPermissions({ a: 1 }),
    `GET v2/users/permissions?${identity}`,
  ],
  [
    "an id and the callbacks",
    () => users.getResendInviteCode(5),
    `POST users/me/referral-programs/invitations/5/send-notification?${identity}`,
  ],
  [
    "a form's own action, for a guest",
    () => users.getForm("forms/a?step=1"),
    `GET forms/a?step=1&${guestIdentity}`,
  ],
  [
    "a form with an action ignores its address, and sends its data as asked",
    () =>
      users.sendForm("forms/a", { city: "Brno" }, undefined, undefined, {
        url: "https://elsewhere.test",
        method: "PUT",
        useAuth: true,
        auth: "form's",
        urlData: { formToken: null },
      }),
    `PUT forms/a?${identity.replace("token", "form's")}&formToken=null`,
    "city=Brno",
  ],
  [
    "a form sent by GET carries the address's fields only",
    () => users.sendForm("forms/a", { city: "Brno" }, undefined, undefined, { method: "GET" }),
    `GET forms/a?${guestIdentity}`,
  ],
  [
    "cancelling a transaction",
    () => money.cancelTransaction(42),
    `POST v2/money/transactions/42/cancel?${identity}&include=money-transaction`,
  ],
  [
    "the list of deposits",
    () => payments.getDeposits({ a: 1 }, undefined, undefined, { urlData: { include: "payment-strings" } }),
    `GET payments/deposits?${identity}&channel=clients&include=payment-strings`,
  ],
  [
    "a payment method",
    () => payments.getWithdrawal("card", { extraUrlParams: { kind: "b" } }),
    `GET payments/withdrawals/card?${identity}&channel=clients&kind=b`,
  ],
  [
    "a payment from inside the native client",
    () => payments.doDeposit("card", { amount: 5 }),
    `POST payments/deposits/card?${identity}&channel=clients&webview=true`,
    { amount: "5" },
  ],
  [
    "a real game takes only what belongs to its session",
    () => casino.openRealGame(3, { ...session, currency: null }),
    `POST v2/casino/games/3/session?${identity}`,
    { locale: "en", deviceType: "1" },
  ],
  [
    "a demo game knows no player",
    () => casino.openDemoGame(3, { ...session, currency: "EUR" }),
    `POST v2/casino/games/3/session-demo?${guestIdentity}`,
    { locale: "en", deviceType: "1" },
  ],
  [
    "a sportsbook game goes by its id in the body",
    () => casino.openSportsbookGame(9, { ...session, currency: "EUR" }),
    `POST v2/casino/games/sportsbook/session?${identity}`,
    { locale: "en", deviceType: "1", currency: "EUR", gameId: "9" },
  ],
  [
    "a form's scheme is asked for without the token",
    () => new CommonWebService().scheme("registration"),
    `GET scheme/registration?${guestIdentity}`,
  ],
  [
    "a purchase sends its data, not the store's product",
    () => new InternalStoreWebService().purchase({ id: 3 }, { priceId: 8 }),
    `POST in-app-purchases/store/internal/purchase?${identity}`,
    { priceId: "8" },
  ],
  [
    "removing an avatar",
    () => new AvatarsWebService().removeAvatar({ avatarId: 12 }),
    `DELETE v2/users/me/avatars/12?${identity}`,
  ],
])("%s", (_, call, expected, body) => {
  const { requests } = createServer();
  // The reply isn't awaited. The request is there on the next line only because the operation
  // reaches `fetch` before it first waits for anything, and the stub notes the request at once.
  call();
  const [request] = requests;
  expect(`${request?.method} ${request?.address}`).toBe(expected.replace(" ", " https://api.test/v1/"));
  // A body of null and a missing one count as the same.
  expect(request?.body ?? undefined).toEqual(body);
});

test("callbacks learn what a call was about", async () => {
  createServer();
  // Resolves with the second argument of the success callback. No failure callback is passed, so a
  // call that fails leaves the promise open and the test ends by its time limit.
  const told = (call: (onSuccess: (reply: object, data: object) => void) => void) =>
    new Promise((resolve) => call((_, data) => resolve(data)));

  // The id went into the path and not into a body, yet the callback gets it back under a name of
  // its own.
  expect(await told((onSuccess) => money.cancelTransaction(42, onSuccess))).toEqual({ transactionId: 42 });
  // Callbacks see the data as the caller gave it, so the amount is the number 5 here, though the
  // body carries "5".
  expect(await told((onSuccess) => payments.doDeposit("card", { amount: 5 }, onSuccess))).toEqual({
    amount: 5,
    method: "card",
  });
});

test("the browser step of a payment lives at the root of the server", async () => {
  const { requests } = createServer();
  await payments.assignTransaction(8, { hash: "x" });
  // The `/v1` of the player's base address is gone, while the identity and the channel are still
  // added.
  expect(requests[0]?.address).toBe(`https://api.test/payments/8/web3/assign?${identity}&channel=clients`);
});

test("monitoring has an address of its own, and sends nothing without one", async () => {
  const { player, requests } = createServer();
  const monitoring = new SymfonyWebService();
  // Until `lobbyOptions` is filled there is no address to send to, and the promise is rejected
  // before `fetch` is called.
  await expect(monitoring.monitoringStatus("/7")).rejects.toThrow("Symfony API URL is not defined");
  expect(requests).toEqual([]);

  // The model's getters read this object at every call, so the change reaches a service that
  // already exists. The captcha is set as well, and the expected address shows no trace of it.
  player.captcha = "picture";
  player.lobbyOptions = { customOptions: { symfonyApiUrl: "https://tracking.test" } };
  await monitoring.monitoringStatus("/7");
  expect(requests[0]?.address).toBe(`https://tracking.test/7?${identity}`);
});
