import { describe, expect, test } from "vitest";
import * as TfaType from "#registry/codes/TfaType";
import { type Opening, useJourney } from "./support/journey";
import { findBarriers, findRawTexts, findTooWide } from "./support/looks";

const journey = useJourney();
const player = (nick = "river_mira") => journey.api.operator.findPlayer(nick)!;
const count = (call: string) => journey.api.callsOf(call).length;
const heard = (message: string) => journey.commands().filter((url) => url.startsWith(`poker://${message}`));
const onPage = (id: string) => journey.waitUntilUsable(`.tfa-page.${id}`);
/**
 * An exact name, as a looser match would also take a longer label that contains it.
 */
const toggle = (name: string) => journey.page.getByRole("checkbox", { name, exact: true }).click();
const pick = (name: string | RegExp) => journey.page.getByRole("radio", { name }).click();
const codeField = () => journey.page.locator(".code input:not([readonly])");
/**
 * For the app, the player's nick takes the place of the phone number or e-mail address.
 */
const enterCode = async (address: string) => {
  await codeField().waitFor();
  await codeField().fill(journey.sentCode(address));
};

/** Sends a code by the given step, and enters it once it has come. */
async function enterNewCode(address: string, send: () => Promise<unknown>) {
  const { sentCodes } = journey.api.operator;
  // Counted before the step, because the code may come while it is still running. Without the wait
  // for a higher count, enterCode could pick up the former code.
  const before = sentCodes.length;
  await send();
  await expect.poll(() => sentCodes.length).toBeGreaterThan(before);
  await enterCode(address);
}

/**
 * Needs the right code in the field already, and puts it back at the end, so that the caller can
 * confirm without entering it again. The leading zeros must reach the operator: as a number,
 * 000123 would arrive as 123.
 */
async function failWithWrongCode(button: string) {
  const right = await codeField().inputValue();
  await codeField().fill("000123");
  await journey.tap(button);
  await journey.shows("This code is wrong or has expired.");
  expect(journey.api.callsOf("POST tfa/code/check").at(-1)?.fields.code).toBe("000123");
  await codeField().fill(right);
}

async function checkLooks() {
  await journey.settle();
  const { page } = journey;
  // The three lists are joined into one, so a failure names the findings of all three checks at
  // once.
  expect([await findRawTexts(page), await findTooWide(page), await findBarriers(page)].flat()).toEqual([]);
}

describe("the settings", () => {
  const widgetType = "tfa-settings";
  const open = (opening?: Partial<Opening>) => journey.open({ widgetType, frame: "phone", ...opening });
  const ok = () => journey.send("ok", { widgetType });
  const switchOff = () => journey.page.getByRole("switch", { checked: true }).click();

  // Looks in three places: the page that is shown, the command to the host and the operator's
  // record of river_mira. UNKNOWN means that no method is on, and then the page that offers the
  // methods is due. The $ keeps one type from matching a longer number that begins with it.
  async function expectMethod(type: number) {
    await onPage(type === TfaType.UNKNOWN ? "tfa-enable-page" : "tfa-disable");
    await journey.waitForCommand(new RegExp(`on-tfa-type-changed/\\?tfaType=${type}$`));
    expect(player().tfaType).toBe(type);
  }

  // Stops with the code entered but not confirmed, so that the caller decides how the switch is
  // sent. The key has to be on show before the second Next.
  async function reachAppCode() {
    await pick("Authenticator app");
    await journey.tap("Continue");
    await journey.tap("Next");
    await journey.shows(/LANT ERNP OKER/);
    await journey.tap("Next");
    await enterCode("river_mira");
  }

  test.each([
    { method: /SMS/, type: TfaType.SMS, address: "+447700900123" },
    { method: /E-mail/, type: TfaType.EMAIL, address: "river_mira@example.com" },
  ])("switch $method on by taps, and off by the host's ok", async ({ method, type, address }) => {
    await open();
    await pick(method);
    await journey.tap("Continue");
    await expect.poll(() => journey.page.locator(".not-editable input").inputValue()).toBe(address);
    await enterNewCode(address, () => journey.tap("Send code"));
    await failWithWrongCode("Confirm");
    await checkLooks();
    await journey.tap("Confirm");
    await journey.shows("The code is right.");
    await journey.sendOkTwice("POST tfa/type");
    await expectMethod(type);
    // The host's ok came twice, yet the method may be switched just once.
    expect(count("POST tfa/type")).toBe(1);
    const cancel = journey.page.getByRole("button", { name: "Cancel" });
    // Cancel is missing while nothing has been changed, and appears with the first toggled
    // operation.
    expect(await cancel.count()).toBe(0);
    await toggle("Cashing out");
    await cancel.waitFor();

    await switchOff();
    await journey.shows("we'll send one more code");
    // Here the host's ok asks for the code; the next ok, after the wrong code, does the switching
    // off.
    await enterNewCode(address, ok);
    await failWithWrongCode("Switch off");
    await ok();
    await expectMethod(TfaType.UNKNOWN);
  });

  test("switch the app on and off in a popup, past a failed setup and a refused switch", async () => {
    await open({ frame: "desktop" });
    const { api, page } = journey;
    await pick("Authenticator app");
    // Takes the place of the tap on Continue. Further on, ok stands in for Next and for "Switch
    // on" in the same way.
    await ok();
    // The wait begins before the tap and is awaited after it, or the popup could open unnoticed.
    const opening = page.context().waitForEvent("page");
    await journey.tap(/App Store/);
    const store = await opening;
    await store.waitForURL(/pages\/app-store/);
    // The store's page gets no handle on the window that opened it.
    expect(await store.evaluate(() => window.opener)).toBeNull();
    await store.close();

    api.faults.add({ call: "GET tfa/google/url", failure: "http-error" });
    await ok();
    await journey.shows("Something went wrong.");
    await journey.tap("Back");
    // One request for the picture fails, and the key must still be offered as text. The visit to
    // "2. Scan" below asks again and gets the picture.
    await page.route("**/pictures/qr/**", (route) => route.abort(), { times: 1 });
    await journey.tap("Next");
    await journey.shows("The QR code couldn't be loaded.");
    await journey.shows(/LANT ERNP OKER/);
    await ok();
    await enterCode("river_mira");
    await journey.tap("2. Scan");
    await page.getByRole("img", { name: /QR code/ }).waitFor();
    const key = await page.getByText(/LANT/).innerText();
    await checkLooks();
    await ok();

    // The code was entered before the look back at the scan step, so this relies on the field
    // having kept it.
    await failWithWrongCode("Switch on");
    // The operator's own words have to reach the host, not a general failure text. The code is
    // entered anew afterwards.
    api.faults.add({ call: "POST tfa/type", errors: [{ detail: "Your account is locked." }] });
    await journey.tap("Switch on");
    await journey.waitForCommand(/Your account is locked/);
    await enterCode("river_mira");
    await ok();
    await expectMethod(TfaType.GOOGLE_AUTHENTICATOR);

    await switchOff();
    await enterCode("river_mira");
    await failWithWrongCode("Switch off");
    await journey.tap("Switch off");
    await expectMethod(TfaType.UNKNOWN);

    // Whoever has the old phone must not get codes any more.
    await pick("Authenticator app");
    await ok();
    await ok();
    await journey.shows(/LANT/);
    // Both keys match /LANT/, so the whole text is compared.
    expect(await page.getByText(/LANT/).innerText()).not.toBe(key);
    await journey.tap("Close");
    await journey.send("close", { widgetType });
    // One on-close comes from the tap on Close, the other from the host's close message.
    await expect.poll(() => heard("on-close")).toHaveLength(2);
  });

  test("a code is sent again after its wait and survives a step back; default operations go first", async () => {
    await open({ setUp: "Default operations, short wait" });
    const { api, page } = journey;
    const address = "+447700900123";
    await pick(/SMS/);
    await journey.tap("Continue");
    await journey.tap("Send code");
    // The button is disabled while it counts down. The tap on "Send again" below gets through once
    // the wait is over.
    await page.getByRole("button", { name: /Send again in/, disabled: true }).waitFor();
    await enterNewCode(address, () => journey.tap("Send again"));
    await journey.send("update-user-details");
    await journey.settle();
    await journey.tap("1. Number");
    await journey.tap("Send code");
    // Going back to the number and on again keeps the six digits; an emptied field would give "".
    expect(await codeField().inputValue()).toMatch(/^\d{6}$/);
    await page.getByRole("button", { name: /Send again in/ }).waitFor();
    await journey.settle();
    await enterCode(address);
    await journey.tap("Confirm");

    api.faults.add({ call: "POST tfa/operations", errors: [{ title: "Not now" }] });
    await journey.tap("Switch on");
    await journey.waitForCommand(/Something went wrong/);
    // The operations are saved before the method is switched on. As they were refused, the switch
    // must not have been sent.
    expect(count("POST tfa/type")).toBe(0);
    await journey.tap("Switch on");
    await expectMethod(TfaType.SMS);
    await page.getByRole("checkbox", { name: "Cashing out", checked: true }).waitFor();
  });

  test("a code that came before a new start serves, while the operator sends no second one so soon", async () => {
    const askForCode = async () => {
      await pick(/SMS/);
      await journey.tap("Continue");
      await journey.tap("Send code");
    };
    await open();
    await askForCode();
    await journey.page.getByRole("button", { name: /Send again in/ }).waitFor();
    await journey.tap("Cancel");
    await askForCode();
    // The operator refuses a second code so soon after the first, but the code field comes up all
    // the same and the first code is accepted.
    await journey.waitForCommand(/Please wait a little/);
    await enterCode("+447700900123");
    await journey.tap("Confirm");
    await journey.shows("The code is right.");
  });

  test("Cancel during a check changes nothing; during a switch it leaves host and screen right", async () => {
    await open();
    const { api, page } = journey;
    await reachAppCode();
    const checking = api.faults.hold({ call: "POST tfa/code/check" });
    await journey.clickTwice(page.getByRole("button", { name: "Switch on", disabled: false }));
    await journey.tap("Cancel");
    checking.release();
    await journey.settle();
    // Two clicks make one check, and its answer, which comes after Cancel, must not set off the
    // switch.
    expect([count("POST tfa/code/check"), count("POST tfa/type")]).toEqual([1, 0]);

    await reachAppCode();
    const switching = api.faults.hold({ call: "POST tfa/type" });
    await journey.tap("Switch on");
    // Cancel has to come once the operator has the request. It can't stop the switch any more, so
    // page and host must follow what the operator did.
    await switching.arrived;
    await journey.tap("Cancel");
    switching.release();
    await expectMethod(TfaType.GOOGLE_AUTHENTICATOR);
  });

  test("a switch that worked is never told as failed: its answer is lost after a new token, or late", async () => {
    const { api } = journey;
    journey.preparePage = (page) => page.clock.install();
    await open();
    await reachAppCode();
    // What is held back is the answer: the page finds the protection on before the release, and
    // the release then brings a failure.
    const lost = api.faults.hold({ call: "POST tfa/type", failure: "no-answer" });
    await journey.tap("Switch on");
    await lost.arrived;
    // The new token makes the page load the settings again while the old request is still open.
    await journey.send("change-auth", { auth: api.operator.replaceToken(player()) });
    await journey.shows("Two-factor protection by app");
    lost.release();
    await expectMethod(TfaType.GOOGLE_AUTHENTICATOR);

    await switchOff();
    await enterCode("river_mira");
    const late = api.faults.hold({ call: "POST tfa/type" });
    await journey.tap("Switch off");
    await late.arrived;
    // 61 seconds go by without an answer. The page must find out that the switch worked, and not
    // report a failure.
    await journey.page.clock.fastForward("01:01");
    await expectMethod(TfaType.UNKNOWN);
    await reachAppCode();
    await journey.tap("Switch on");
    await onPage("tfa-disable");
    // The answer to the switching off comes after the app is on again. It is out of date and must
    // not bring back the page for a player without protection, hence the same check before and
    // after.
    late.release();
    await journey.settle();
    await onPage("tfa-disable");
    const { GOOGLE_AUTHENTICATOR: app, UNKNOWN: off } = TfaType;
    // Three switches, three reports: neither the lost nor the late answer may add one or leave one
    // out.
    expect(heard("on-tfa-type-changed").map((url) => Number(url.split("=")[1]))).toEqual([app, off, app]);
    expect(heard("alert")).toEqual([]);
  });

  test("recover from missing details; without the operations, ok begins to switch off", async () => {
    journey.api.faults.add({ call: "GET *users/me", failure: "http-error", times: 9 });
    await journey.openWidget({ widgetType, setUp: "Switch only", frame: "phone" });
    await journey.shows("Refresh");
    await journey.settle();
    journey.api.faults.clear();
    await journey.tap("Refresh");
    await journey.waitUntilUsable();
    expect(await journey.page.getByRole("checkbox").count()).toBe(0);
    // With no operations to save, ok starts the switching off. In the next test, after a toggle,
    // it leads to the saving instead.
    await ok();
    await onPage("tfa-disable-sms-enter-phone-page");
    await journey.send("close", { widgetType });
    await journey.waitForCommand(/on-close/);
  });

  test("operations are saved with a sent code and, by the next player, with the app's", async () => {
    await open({ setUp: "By SMS, all operations" });
    await toggle("Cashing out");
    await ok();
    await onPage("poker-widget-tfa-operations-verify-code-page");
    // In the settings, ok just leads to this page; the code is sent by the tap.
    expect(count("POST tfa/code/send")).toBe(0);
    await enterNewCode("+12025550147", () => journey.tap("Send code"));
    await checkLooks();
    await journey.loseNextChange();
    await journey.tap("Confirm");
    await journey.waitForCommand(/Something went wrong/);
    // Saved, though the answer is lost.
    journey.api.faults.add({ call: "POST tfa/operations", failure: "no-answer" });
    // The first Confirm ended in an alert. This one gets no answer either, but the operator has
    // the choice now, so the host must hear of the change.
    await journey.tap("Confirm");
    await journey.waitForCommand(/on-tfa-operations-changed.*withdrawal=true&change-email=false/);
    await journey.waitForCommand(/Your choice is saved/);
    await journey.page.getByRole("button", { name: "Save", disabled: true }).waitFor();
    expect(player("lena.queen").tfaOperations.withdrawal).toBe(true);

    await journey.changePlayer("TightTomas");
    await journey.shows("Two-factor protection by app");
    await journey.settle();
    await toggle("Logging in");
    await journey.tap("Save");
    // This player uses the app, so a code can be entered right after Save, with none to be sent
    // first.
    await enterCode("TightTomas");
    await ok();
    // The withdrawal=true that lena.queen has just saved must not slip into the next player's
    // choice.
    await journey.waitForCommand(/on-tfa-operations-changed.*login=false&withdrawal=false/);
  });
});

describe("the operations widget", () => {
  const widgetType = "tfa-operations";

  test.each([
    { setUp: "By SMS, all operations", nick: "lena.queen", address: "+12025550147", sent: 1 },
    { setUp: "By app", nick: "TightTomas", address: "TightTomas", sent: 0 },
  ])("saves a change after its code: $setUp", async ({ setUp, nick, address, sent }) => {
    await journey.open({ widgetType, setUp, frame: "phone" });
    await toggle("Logging in");
    await journey.sendOkTwice("POST tfa/code/send");
    await journey.shows("To save your choice");
    await checkLooks();
    await enterCode(address);
    await failWithWrongCode("Confirm");
    await journey.rest();
    await journey.send("ok", { widgetType });
    await journey.waitForCommand(/on-tfa-operations-changed\/\?login=false&/);
    await journey.page.getByRole("button", { name: "Save", disabled: true }).waitFor();
    expect(player(nick).tfaOperations.login).toBe(false);
    // Two oks send one code by SMS, and none to a player whose codes come from the app.
    expect(count("POST tfa/code/send")).toBe(sent);
  });

  test("Cancel during a check saves nothing; during a save it leaves host and list right", async () => {
    await journey.open({ widgetType, setUp: "By app", frame: "phone" });
    const { api, page } = journey;
    const login = (checked: boolean) => page.getByRole("checkbox", { name: "Logging in", checked });
    // Begins with a ticked "Logging in", so the second run also proves that the first Cancel has
    // put the tick back.
    async function cancelDuring(path: string) {
      await login(true).click();
      await journey.tap("Save");
      await enterCode("TightTomas");
      const asking = api.faults.hold({ call: `POST ${path}` });
      await journey.tap("Confirm");
      // Makes sure that Cancel comes while the operator has the request, and not before it was
      // sent.
      await asking.arrived;
      await journey.tap("Cancel");
      asking.release();
      await journey.settle();
    }

    await cancelDuring("tfa/code/check");
    expect(count("POST tfa/operations")).toBe(0);
    await cancelDuring("tfa/operations");
    // The save was under way when Cancel came. It counts, so the host is told and the tick stays
    // off.
    await journey.waitForCommand(/on-tfa-operations-changed\/\?login=false&/);
    await login(false).waitFor();
  });

  test("recovers from a failed load, and leads a player without a method to the settings", async () => {
    journey.api.faults.add({ call: "GET tfa/type", failure: "http-error" });
    await journey.openWidget({ widgetType, setUp: "No method yet" });
    await journey.tap("Refresh");
    await journey.tap("Set up protection");
    // The list must hold exactly one widget, though that may have further properties.
    await expect.poll(() => journey.nextWidgets).toMatchObject([{ widgetType: "tfa-settings" }]);
    await journey.send("close", { widgetType });
    await journey.waitForCommand(/on-close/);
  });
});
