/*
 * Drives the web API through real HTTP requests, so that parsing of bodies, headers and broken
 * connections are tested along with the answers. One server on a free local port serves the whole
 * run, while the data behind it starts anew before each test. Tests act as one player, whose token
 * is read at the moment of the call, and look at the operator's state directly where the answer
 * alone would not prove the effect.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { WebApi } from "./webApi";

const webApi = new WebApi();
const server = createServer((request, response) =>
  webApi.middleware(request, response, () => response.writeHead(404).end()),
);
let address = "";
/**
 * Looked up anew each time, because a reset makes a new operator and a kept player would belong to
 * the old one.
 */
const mira = () => webApi.operator.findPlayer("river_mira")!;

beforeAll(async () => {
  // Port 0 lets the system pick a free port, so the address is known only after listening has
  // begun.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/api`;
});
afterAll(() => void server.close());
// Also forgets remembered changes and unused faults, which could otherwise answer a call of the
// next test.
beforeEach(() => webApi.reset());

/**
 * Without fields no body is sent, since fetch refuses a GET that has one. Each form gets a
 * boundary of its own, so two equal calls made here never count as a repeat.
 */
async function call(method: string, path: string, fields?: Record<string, string | Blob>) {
  const body = new FormData();
  for (const [name, value] of Object.entries(fields ?? {})) body.append(name, value);
  const join = path.includes("?") ? "&" : "?";
  const response = await fetch(`${address}/${path}${join}auth=${mira().token}`, {
    method,
    body: fields && body,
  });
  return response.json();
}

test("a phone number changes only with the codes of both numbers", async () => {
  // Finds the first code sent to a number, so it suits only numbers that get one code in the test.
  const codeTo = (number: string) => webApi.operator.sentCodes.find(({ to }) => to === number)!.code;
  await call("POST", "v2/users/me/change/phone", { phoneNumber: "+447700900555" });

  const onlyNewCode = await call("POST", "v2/users/me/change/phone/confirm", {
    newPhoneCode: codeTo("+447700900555"),
  });
  expect(onlyNewCode.errors[0].source.pointer).toBe("data/attributes/old-phone-code");

  const codes = { newPhoneCode: codeTo("+447700900555"), oldPhoneCode: codeTo("+447700900123") };
  await call("POST", "v2/users/me/change/phone/confirm", codes);
  expect((await call("GET", "users/me")).data.attributes.phoneNumber).toBe("+447700900555");
});

test("a picture arrives byte for byte out of a multipart body", async () => {
  // Holds each byte value from 0 to 255 once; reading the body as text anywhere on the way would
  // change those above 127.
  const bytes = Uint8Array.from({ length: 256 }, (_, index) => index);
  await call("POST", "v2/users/me/avatars", { avatar: new Blob([bytes], { type: "image/png" }) });
  const url = (await call("GET", "v2/users/me/avatars")).data[0].attributes.url;
  expect(new Uint8Array(await (await fetch(url)).arrayBuffer())).toEqual(bytes);
});

test("a list comes filtered, sorted and in pages", async () => {
  const filter = JSON.stringify({ type: [68, 87], value: [{ operator: ">=", value: 0 }] });
  // Page 2 with two rows after a full page of three means that five transactions pass the filter,
  // hence a pageCount of 2.
  const path = `v2/money/transactions?per-page=3&page=2&sort=stamp&filter=${encodeURIComponent(filter)}`;
  const { data, meta } = await call("GET", path);
  expect(data.map(({ id }: { id: string }) => id)).toEqual(["69989", "69999"]);
  expect(meta).toMatchObject({ currentPage: 2, pageCount: 2 });
});

test("faults meet the calls they were made for, as often as asked", async () => {
  webApi.faults.add({ call: "GET users/*", errors: [{ title: "Closed for the night" }], times: 2 });
  webApi.faults.add({ call: "levels", failure: "broken-json" });
  webApi.faults.add({ call: "countries", failure: "no-answer" });

  for (const expected of [["Closed for the night"], ["Closed for the night"], undefined]) {
    const { errors } = await call("GET", "users/me");
    expect(errors?.map(({ title }: { title: string }) => title)).toEqual(expected);
  }
  await expect(call("GET", "levels")).rejects.toThrow(SyntaxError);
  await expect(call("GET", "countries")).rejects.toThrow("terminated");
  // A fault without a number of times is used up by one call, so the second call gets the real
  // list.
  expect((await call("GET", "countries")).data).not.toHaveLength(0);
});

test("a fault can refuse in any shape", async () => {
  const body = { errors: { password: ["Too short"] } };
  webApi.faults.add({ call: "levels", body, status: 400 });
  // Needs no token: the fault's body is answered before a route is looked for.
  const reply = await fetch(`${address}/levels`);
  expect([reply.status, await reply.json()]).toEqual([400, body]);
});

test("a replaced token is told apart from a wrong one", async () => {
  // Must be read before the replacement, after which the player holds only the new token.
  const oldToken = mira().token;
  webApi.operator.replaceToken(mira());
  const statusOf = async (token: string) => {
    const reply = await fetch(`${address}/users/me?auth=${token}`);
    return (await reply.json()).errors?.[0].status;
  };
  expect([await statusOf(oldToken), await statusOf("nonsense"), await statusOf(mira().token)]).toEqual([
    498,
    401,
    undefined,
  ]);
});

test("a change that comes again is answered as the first time, but not one there and back, nor a code", async () => {
  const put = async (path: string, fields: Record<string, string>) => {
    // This body has no boundary, so a repeat is known by token, content and time instead, which
    // the test needs.
    const body = new URLSearchParams(fields);
    const reply = await fetch(`${address}/${path}?auth=${mira().token}`, { method: "PUT", body });
    return reply.json();
  };
  const newPassword = "ace-of-clubs";
  const passwords = { currentPassword: "river-card-9", newPassword, confirmPassword: newPassword };
  const saved = await put("users/me/password", passwords);
  expect(saved.errors).toBeUndefined();
  expect(await put("users/me/password", passwords)).toEqual(saved);

  // Only the last change is remembered: the second Leeds is compared with Berlin, differs, and is
  // carried out.
  for (const city of ["Leeds", "Berlin", "Leeds"]) await put("users/me", { city });
  expect(mira().details.city).toBe("Leeds");

  await put("users/code", { identity: "newcomer77" });
  await put("users/code", { identity: "newcomer77" });
  expect(webApi.operator.sentCodes).toHaveLength(2);
});
