/*
 * Plays whole registrations in a browser against a simulated API whose calls, faults and players
 * the tests can inspect. The steps that both groups share come from one helper bound to the
 * group's own journey: it fills fields, picks countries, clicks boxes and waits for news of the
 * new account. In the native client the results are read from the commands that the widget gives
 * its host; on a website they are heard as events of the page. Where timing matters, a call is
 * held, something happens meanwhile, and the call is released. Keyboard input is often sent
 * without naming a field, so that a lost focus shows up as a wrong value.
 */
import { describe, expect, test } from "vitest";
import { type Journey, type Opening, typeInto, useJourney } from "./support/journey";
import { findBarriers, findCoveredFields, findRawTexts } from "./support/looks";
import {
  focusesWhatIsSelected,
  imitate,
  selectsOnlyInFocus,
  sendsPickedFilesEmpty,
  tellsOfFilesSetByScripts,
} from "./support/phones";
import { closeWidget, configure, renderWidget, type Website } from "./support/website";

const widgetType = "registration-form";
/**
 * The act's name is left open, so lists found with this pattern run over all acts in the order
 * sent. An index such as [0] or at(-1) therefore picks a submission, not a certain act.
 */
const SEND = "POST v2/registration/acts/*";
/**
 * Handed out as the picked file and expected again, unchanged, among the sent fields.
 */
const PICTURE = "data:image/png;base64,iVBORw0KGgo=";

/** The steps of a new player. */
function newcomer(journey: Journey) {
  // A locator searches anew at each use, so it still works after the form has been redrawn in
  // another language. With two forms on the page, the first match belongs to the first form as
  // long as that one shows the field.
  const field = (name: string) => journey.page.locator(`.${name}-field-wrapper input`).first();
  // Fields are filled one after the other in the order of the object's keys, so a field that
  // depends on another has to come after it.
  const type = async (values: Record<string, string>) => {
    for (const [name, value] of Object.entries(values)) await typeInto(field(name), value);
  };
  // Options are looked up in the whole page, not inside the field's wrapper, so no other list may
  // be open at the same time.
  const chooseCountry = async (name: string) => {
    await journey.waitUntilUsable();
    await journey.page.locator(".countryId-field-wrapper .Select").click();
    await journey.page.getByRole("option", { name }).click();
  };
  // A string matches part of a label, regardless of case; a pattern does so as written.
  const box = (name: string | RegExp) => journey.page.getByRole("checkbox", { name });
  return {
    field,
    type,
    chooseCountry,
    box,
    // The extra settings are spread last, so a test can replace the phone frame, for instance by a
    // tablet.
    open: (setUp?: string, more?: Partial<Opening>) =>
      journey.open({ widgetType, frame: "phone", setUp, ...more }),
    // Just the nickname varies. Expectations further down repeat the address and the password
    // literally, so a change here has to be made there as well.
    fillAccount: (nick = "new_nora") =>
      type({ nick, email: "nora@example.com", password: "ace-of-clubs", password_confirm: "ace-of-clubs" }),
    // The box is clicked rather than set, so it must be unticked beforehand; a second call on the
    // same act would take the consent back.
    async fillPerson() {
      await type({ firstName: "Nora" });
      await chooseCountry("Germany");
      await box(/I accept the terms/).click();
    },
    // Focus on anything inside the wrapper counts. This waits for the focus, and so also covers a
    // form that moves it a little later.
    hasFocus: (name: string) => journey.page.locator(`.${name}-field-wrapper:focus-within`).waitFor(),
    registered: async () => (await journey.waitForCommand(/on-register/)).data,
  };
}

describe("in the native client", () => {
  const journey = useJourney();
  const { field, type, chooseCountry, box, open, fillAccount, fillPerson, hasFocus, registered } =
    newcomer(journey);
  // The API is looked up when a test asks for calls, not while the tests are being collected.
  const callsOf = (call: string) => journey.api.callsOf(call);

  test("a guest changes the language, goes back and on again, and becomes a player", async () => {
    // Starts in German, so that choosing English further down is a real change and loads the
    // scheme again.
    await open("Referred by a friend", { locale: "de" });
    const slowScheme = journey.api.faults.hold({ call: "GET v2/registration" });
    await journey.page.locator(".LanguageSelectorContainer").click();
    await journey.page.getByRole("option", { name: "English" }).click();
    await slowScheme.arrived;
    // Typed while the English scheme is still held, into the fields of the old language. The
    // repeated password goes in without its counterpart, to show that even such a half-finished
    // state survives the redraw.
    await type({ nick: "new_nora", password_confirm: "ace-of-clubs" });
    slowScheme.release();
    await journey.shows("Your account");
    expect(await field("nick").inputValue()).toBe("new_nora");
    expect(await field("password_confirm").inputValue()).toBe("ace-of-clubs");
    expect(await field("email").inputValue()).toBe("friend@example.com");
    expect(await field("nick").getAttribute("autocapitalize")).toBe("none");

    await fillAccount();
    await journey.tap("Next");
    await journey.shows("About you");
    await journey.page.locator(".LanguageSelectorContainer").waitFor({ state: "detached" });
    await journey.tap("Back");
    await journey.shows("Your account");
    await journey.tap("Next");
    // The United Kingdom brings the currency into view, Switzerland the canton. The canton can be
    // typed only after the second choice.
    await chooseCountry("United Kingdom");
    await journey.shows("Pound sterling");
    await chooseCountry("Switzerland");
    await type({ canton: "Bern" });
    // One click leads to an unticked box below, so it starts out ticked. The later check shows
    // that going back and on again doesn't restore that initial state.
    await box("Send me the magazine").click();
    await journey.tap("Back");
    await journey.tap("Next");
    await journey.shows("Canton");
    expect(await field("countryId").inputValue()).toBe("Switzerland");
    expect(await field("canton").inputValue()).toBe("Bern");
    expect(await box("Send me the magazine").isChecked()).toBe(false);
    await fillPerson();
    // Typed without a country code: with Germany chosen just before, 15112345678 is stored as
    // +4915112345678. The order of these two steps matters.
    await field("phoneNumber").pressSequentially("15112345678");
    await journey.page.getByRole("link", { name: "I accept the terms of use" }).click();
    await journey.waitForCommand(/open-link.*pages\/terms/);

    // Going back asks the server for the former act. When that call fails, the player is told and
    // stays on the present act, whose button is tapped next.
    journey.api.faults.add({ call: "GET v2/registration/acts/*", failure: "no-answer" });
    await journey.tap("Back");
    await journey.waitForCommand(/alert.*Something went wrong/);
    await journey.tap("Create account");

    // The client gets the promotions as one text, "1,2", whereas the website group below expects a
    // list of numbers.
    expect(await registered()).toMatchObject({
      nick: "new_nora",
      password: "ace-of-clubs",
      promotions: "1,2",
    });
    // Waiting for the closing command first makes sure that both kinds are in the list. The last
    // of them must then be the closing, so the host hears of the account before the form goes
    // away.
    await journey.waitForCommand(/on-close/);
    expect(
      journey
        .commands()
        .filter((url) => /on-(register|close)/.test(url))
        .at(-1),
    ).toMatch(/on-close/);
    expect(journey.api.operator.findPlayer("new_nora")).toMatchObject({
      password: "ace-of-clubs",
      details: { countryId: 3, phoneNumber: "+4915112345678" },
    });
    // The first submission is that of the account act. No test step typed a referral code, so it
    // comes with the set-up.
    expect(callsOf(SEND)[0]!.fields).toMatchObject({ referralCode: "MIRA-1001", news: "true" });
    expect(callsOf("outside/*")).toEqual([]);
    // Evaluated in the page, because the storage belongs to the page. The token differs from run
    // to run, so just its alphabet and a length of at least 30 characters are checked.
    const stored = () => journey.page.evaluate(() => JSON.parse(localStorage.formTokenData));
    expect(await stored()).toEqual({ login: "new_nora", token: expect.stringMatching(/^[\w+/=]{30,}$/) });
  });

  test("who is typing stays in their field when the fields come in another language", async () => {
    await open("Every kind of field");
    // The form sets its first focus by itself. Waiting for that keeps it from taking the focus
    // away from the password later.
    await hasFocus("zipCode");
    await field("password").focus();
    const { keyboard } = journey.page;
    // The word is typed in three pieces: "ace-" before the change, "of-" while the new scheme is
    // held, "clubs" after the redraw. A focus lost at either point would leave a gap in
    // "ace-of-clubs".
    await keyboard.type("ace-");
    const scheme = journey.api.faults.hold({ call: "GET v2/registration" });
    await journey.send("change-locale", { locale: "de" });
    await scheme.arrived;
    await keyboard.type("of-");
    scheme.release();
    await journey.shows("Deine Angaben");
    await keyboard.type("clubs");
    expect(await field("password").inputValue()).toBe("ace-of-clubs");
  });

  test("who has gone on to another field by the time that a list comes stays there", async () => {
    // Held before the widget opens, so that all steps up to the release happen without the list.
    const options = journey.api.faults.hold({ call: "GET lobby/options" });
    await journey.openWidget({ widgetType, frame: "phone", landscape: true });
    await field("password").fill("ace-of-clubs");
    await journey.send("change-locale", { locale: "de" });
    await journey.shows("Dein Konto");
    await field("referralCode").focus();
    await journey.page.keyboard.type("MIRA-");
    // Measured before the list arrives and compared afterwards: its arrival may neither move the
    // field under the player's fingers nor take the focus, as the rest of the code is typed
    // blindly.
    const place = await field("referralCode").boundingBox();
    options.release();
    await journey.waitUntilUsable();
    await journey.settle();
    expect(await field("referralCode").boundingBox()).toEqual(place);
    await journey.page.keyboard.type("1001");
    expect(await field("referralCode").inputValue()).toBe("MIRA-1001");
  });

  test("a tap beside the calendar closes it, and presses nothing that it covers", async () => {
    await open("Every kind of field");
    // Measured while the button is still uncovered. The tap goes to bare coordinates and hits
    // whatever lies on top there; with x 300 and width 40 it lands at 320. Tapping the button
    // itself would wait until nothing covered it.
    const close = (await journey.page.getByRole("button", { name: "Close" }).boundingBox())!;
    await field("birthDate").tap();
    const calendar = journey.page.getByRole("dialog");
    await calendar.waitFor();
    await journey.page.touchscreen.tap(close.x + close.width / 2, close.y + close.height / 2);
    await calendar.waitFor({ state: "detached" });
    // A command that must not come can be ruled out only after the page has come to rest.
    await journey.settle();
    expect(journey.commands().join()).not.toContain("on-close");
  });

  test("an address that the browser fills in doesn't become the nickname", async () => {
    await open();
    await field("email").click();
    // Filling by script would not act like the browser's own autofill, so the DevTools protocol
    // triggers the real one. It wants the node's backend id, reached in two steps: the focused
    // element gives an object id, and that describes the node. The click before makes the address
    // the focused element.
    const session = await journey.page.context().newCDPSession(journey.page);
    const { result } = await session.send("Runtime.evaluate", { expression: "document.activeElement" });
    const { node } = await session.send("DOM.describeNode", { objectId: result.objectId });
    const fields = [{ name: "EMAIL_ADDRESS", value: "nora@example.com" }];
    await session.send("Autofill.trigger", { fieldId: node.backendNodeId, address: { fields } });
    await expect.poll(() => field("email").inputValue()).toBe("nora@example.com");
    expect(await field("nick").inputValue()).toBe("");
  });

  test("failures are told, and nothing is lost or sent twice", async () => {
    // The very first call fails. Cancel then yields a closing command while the offer to refresh
    // remains, and Refresh brings the form.
    journey.api.faults.add({ call: "GET v2/registration", failure: "no-answer" });
    await journey.openWidget({ widgetType, frame: "phone", landscape: true });
    await journey.tap("Cancel");
    await journey.waitForCommand(/on-close/);
    await journey.tap("Refresh");

    await fillAccount("river_mira");
    // Moves the focus away from the nickname, so that finding it there after the refusal proves
    // that the form has put it back.
    await field("bonusCode").click();
    // The first attempt ends in doubt, not in a refusal. Tapping again has to bring the server's
    // real answer about the nickname.
    await journey.loseNextChange();
    await journey.tap("Next");
    await journey.waitForCommand(/alert.*couldn't confirm this step/);
    await journey.tap("Next");
    await journey.shows("This nickname is taken.");
    await hasFocus("nick");
    // Focus alone isn't enough: on the low, turned screen the field also has to be scrolled to
    // more than 40 pixels below the upper edge.
    expect((await field("nick").boundingBox())!.y).toBeGreaterThan(40);

    await type({ nick: "new_nora" });
    // Aimed at the next act, whose countries then fail to load; Refresh gets them.
    journey.api.faults.add({ call: "GET countries", failure: "no-answer" });
    await journey.page.getByRole("button", { name: "Next", disabled: false }).waitFor();
    await journey.sendOkTwice(SEND);
    await journey.tap("Refresh");
    await journey.tap("Create account");
    await journey.shows("Please accept the terms.");
    await fillPerson();
    // Next was tapped twice, the confirmation was doubled and Create account was tapped without
    // consent. Two recorded calls leave no room for a repeated submission or for an incomplete
    // one.
    expect(callsOf(SEND)).toHaveLength(2);

    journey.api.faults.add({ call: SEND, failure: "no-answer" });
    await journey.tap("Create account");
    await expect
      .poll(() => journey.commands().filter((url) => url.includes("your account exists already")))
      .toHaveLength(2);
    await journey.tap("Create account");
    await journey.waitForCommand(/alert.*This nickname is taken/);

    // Cancel at the start has already caused one closing command, so this request has to add
    // exactly one.
    await journey.send("close", { widgetType });
    await expect.poll(() => journey.commands().filter((url) => url.includes("on-close"))).toHaveLength(2);
  });

  test("an unfinished registration goes on, and its token is renewed under the open form", async () => {
    await open("Continued, short-lived token");
    await fillPerson();
    // Counted after filling, then at least two further logins are awaited: with 1 so far, the wait
    // ends at 3. The token is thus renewed repeatedly while the entries stand.
    const logins = callsOf("v2/login").length;
    await expect.poll(() => callsOf("v2/login").length).toBeGreaterThan(logins + 1);
    await journey.tap("Create account");
    expect(await registered()).toMatchObject({ nick: "halfway_hanna", password: "river-card-9" });
    // Renewing the token must not load the form again, which would show as a second call for the
    // scheme.
    expect(callsOf("GET v2/registration")).toHaveLength(1);
  });

  test("an unfinished registration that the client names before the form is there goes on, too", async () => {
    // Keeps the form for a new player from appearing before the client has named the unfinished
    // registration.
    const firstAct = journey.api.faults.hold({ call: "GET v2/registration" });
    await journey.openWidget({ widgetType, player: null });
    await firstAct.arrived;
    const data = { nick: "halfway_hanna", password: "river-card-9" };
    await journey.send("change-params", { widgetType, data });
    // The first answer is still held here, so these fields belong to the continued registration.
    // Released afterwards, the late answer must not replace them.
    await fillPerson();
    firstAct.release();
    await journey.tap("Create account");
    expect(await registered()).toMatchObject(data);
  });

  test("without an address of the rules their box has a plain label, in the server's markup", async () => {
    // Lets the real answer pass and changes its text on the way, keeping status and headers. With
    // a string to look for, just the first occurrence is replaced.
    const change = (path: string, from: string | RegExp, to: string) =>
      journey.page.route(`**/${path}*`, async (route) => {
        const response = await route.fetch();
        await route.fulfill({ response, body: (await response.text()).replace(from, to) });
      });
    // Set before opening, since the changed calls are among those that the form makes while it
    // loads.
    journey.preparePage = async () => {
      // The pattern takes the comma after the value along: "termsUseUrl":"x","a":1 becomes "a":1,
      // which is still valid JSON.
      await change("lobby/options", /"termsUseUrl":"[^"]*",?/, "");
      await change("v2/registration", "I accept the", "I <b>accept</b> the");
    };
    await open("Continued");
    // The exact text "accept" exists as an element of its own only if the server's markup is
    // rendered rather than shown as text. The click on it must still tick the box.
    await journey.page.getByText("accept", { exact: true }).click();
    expect(await journey.page.getByRole("checkbox", { name: /I accept the terms/ }).isChecked()).toBe(true);
  });

  // The last column is both the expected token and the switch: "fresh" has to pass the account act
  // first, "known" starts with the person.
  test.each([
    ["Provider, known", "google", "known"],
    ["Provider, new", "facebook", "fresh"],
  ])("%s", async (setUp, identityProvider, accessToken) => {
    await open(setUp);
    if (accessToken === "fresh") {
      await type({ nick: "new_nora", email: "nora@example.com" });
      await journey.tap("Next");
    }
    await fillPerson();
    await journey.tap("Create account");
    expect(await registered()).toMatchObject({ identityProvider, accessToken });
    // A fresh token goes along with the first submission. A known one is not sent there at all,
    // though it is still reported to the host.
    expect(callsOf(SEND)[0]!.fields.accessToken).toBe(accessToken === "fresh" ? "fresh" : undefined);
  });

  test("the activation code goes out by itself", async () => {
    await open("Continued, activation code");
    await journey.shows(/Send again in/);
    await journey.settle();
    // The code is typed next with a dash before its last three characters and a blank at the end:
    // 123456 would become "123-456 ". The form has to cope with both.
    await hasFocus("code");
    // As it comes out of a message.
    await type({ code: journey.sentCode("hanna@example.com").replace(/(...)$/, "-$1 ") });
    await field("pin").click();
    await journey.page.keyboard.type("4711");
    await journey.screenshot("registration-activation");
    await journey.tap("Create account");
    await registered();
    expect(callsOf(SEND)[0]!.fields.pin).toBe("4711");
    // No step asked for a code, so this one request is the form's own, and neither typing nor
    // submitting may cause another.
    expect(callsOf("users/code")).toHaveLength(1);
  });

  test("a corrected address gets a code of its own, and so does the next act", async () => {
    await open("Continued, two codes");
    await journey.shows(/Send again in/);
    await journey.tap("Back");
    const password = "another-river-9";
    await type({ email: "hanna@example.org", password, password_confirm: password });
    // One code was requested before going back. The corrected address makes it 2 on the first
    // pass, the next act 3 on the second. Each time the field has to be empty, since the former
    // code no longer fits.
    for (const codes of [2, 3]) {
      await journey.tap("Next");
      await expect.poll(() => callsOf("users/code").length).toBe(codes);
      await journey.shows(/Send again in/);
      expect(await field("code").inputValue()).toBe("");
      await type({ code: journey.sentCode("hanna@example.org") });
    }
    await journey.tap("Create account");
    expect(await registered()).toMatchObject({ nick: "halfway_hanna", password });
  });

  test("what an unfinished registration knows stays, whatever its later acts ask for", async () => {
    // Answers in place of the host's file dialogue, so it has to be set before the button is
    // tapped.
    journey.answers.selectFile = () => ({ fileName: "card.png", image: PICTURE });
    await open("Continued, payout");
    expect(await field("holder").inputValue()).toBe("Hanna Keller-Novak");
    expect(await field("bankNumber").inputValue()).toMatch(/^\+41/);
    await type({ taxNumber: "756.1", taxPin: "6789" });
    await journey.page.getByText("ID card", { exact: true }).click();
    await journey.tap(/Choose a file/);
    // The picked file arrives after the tap. Going on before its picture shows could submit the
    // act without it.
    await journey.page.getByRole("img", { name: "card.png" }).waitFor();
    await box(/I accept the terms/).click();
    await journey.tap("Create account");
    // The password was never typed in this test; it comes from the unfinished registration and has
    // to reach the host all the same.
    expect(await registered()).toMatchObject({ password: "river-card-9" });
    expect(callsOf(SEND)[0]!.fields).toMatchObject({ holder: "Hanna Keller-Novak", taxPin: "6789" });
  });

  test("above the keyboard of a turned phone the fields have the room", async () => {
    await open();
    // Leaves about the height that remains above an open keyboard.
    await journey.page.setViewportSize({ width: 640, height: 200 });
    await journey.settle();
    expect(await findCoveredFields(journey.page)).toEqual([]);
    await fillAccount();
    await journey.tap("Next");
    const title = journey.page.getByRole("heading", { name: "About you" });
    // Each act has to begin with its heading in view, even if the former one was scrolled down.
    // Until the heading is there its box is null, the comparison with undefined fails, and the
    // poll tries again.
    await expect.poll(async () => (await title.boundingBox())?.y).toBeGreaterThan(0);
  });

  test("a long agreement has to be read to its end, a short one is read at once", async () => {
    await open("Long agreement");
    await fillAccount();
    await journey.tap("Next");
    await fillPerson();
    await journey.tap("Next");
    await journey.shows("House rules");
    await journey.settle();
    const [rules, research] = [box(/I accept the terms/), box("My hands may be studied")];
    expect([await rules.isDisabled(), await research.isDisabled()]).toEqual([true, true]);
    // The boxes have to be in sight before the text is read: in a view 640 high, the top edge must
    // lie above 580.
    expect((await rules.boundingBox())!.y).toBeLessThan(journey.page.viewportSize()!.height - 60);
    expect(await findBarriers(journey.page)).toEqual([]);
    await journey.screenshot("registration-agreement");
    // The distance exceeds the text's height and the browser stops at the end, which is what
    // unlocks the boxes.
    await journey.page
      .getByText("14. You play")
      .evaluate((text) => text.closest(".scroll-area")!.scrollTo(0, 99_999));
    await rules.click();
    // Two clicks leave this box unticked, so the account has to be created without that consent.
    await research.click();
    await research.click();
    await journey.tap("Create account");
    await registered();

    await open("Short agreement, hidden act");
    await fillAccount("new_nils");
    await journey.tap("Next");
    await journey.shows("House rules");
    // One tap on Next led from the account to the rules, yet the last submission holds nothing but
    // the risk check: the hidden act was sent without being shown. Back has to skip it likewise.
    expect(callsOf(SEND).at(-1)!.fields).toEqual({ riskCheck: "passed" });
    await journey.tap("Back");
    await journey.shows("Your account");
    await type({ email: "nils@example.com", password_confirm: "ace-of-clubs" });
    await journey.tap("Next");
    await journey.shows("House rules");
    // No scrolling or ticking comes before this tap, unlike with the long agreement.
    await journey.tap("Create account");
    expect(await registered()).toMatchObject({ email: "nils@example.com" });
  });

  test("who goes back and changes an answer sends nothing that was entered for the former one", async () => {
    journey.answers.selectFile = () => ({ fileName: "page.png", image: PICTURE });
    await open("Three acts that follow each other");
    await journey.page.getByText("Phone", { exact: true }).click();
    await type({ mobile: "+41791234567", password: "ace-of-clubs", password_confirm: "ace-of-clubs" });
    await journey.tap("Next");
    await type({ firstName: "Nora" });
    await chooseCountry("Switzerland");
    await type({ canton: "Bern" });
    // The country is chosen first, because the number is typed without its code. The bank number
    // below starts with +41 for the same reason.
    await field("phoneNumber").pressSequentially("791234567");
    await box(/I accept the terms/).click();
    await journey.tap("Next");
    await journey.shows("Your winnings");
    expect(await field("holder").inputValue()).toBe("Nora");
    expect(await field("bankNumber").inputValue()).toMatch(/^\+41/);
    // Overwrites the suggested holder. As the player's own entry it has to outlast the change of
    // country, unlike the tax number, which belongs to the Swiss form.
    await type({ holder: "Nora Keller", taxNumber: "756.1" });
    await journey.page.getByText("Passport", { exact: true }).click();
    await journey.tap(/Choose a file/);
    await journey.page.getByRole("img", { name: "page.png" }).waitFor();
    await journey.screenshot("registration-payout");

    await journey.tap("Back");
    await chooseCountry("Germany");
    await journey.tap("Next");
    await journey.shows("Your winnings");
    await journey.page.getByText("ID card", { exact: true }).click();
    await journey.tap(/Choose a file/);
    await journey.page.getByRole("img", { name: "page.png" }).waitFor();
    await box(/I accept the terms/).click();
    await journey.tap("Create account");
    expect(await registered()).toMatchObject({ nick: "+41791234567" });
    // Answers to questions that no longer apply go out as empty texts. The bank number follows the
    // phone number of the submission just before, at(-2), which was made after Germany had been
    // chosen.
    expect(callsOf(SEND).at(-1)!.fields).toMatchObject({
      holder: "Nora Keller",
      taxNumber: "",
      bankNumber: callsOf(SEND).at(-2)!.fields.phoneNumber,
      passportPicture: "",
      cardPicture: PICTURE,
    });
  });

  test("a lookup, a button's request, a dependency, the host's file and the captcha", async () => {
    journey.answers.selectFile = () => ({ fileName: "id.png", image: PICTURE });
    await open("Every kind of field", { frame: "tablet" });
    const { page } = journey;
    await hasFocus("zipCode");
    // Shows that the list of games has arrived, so that it can't disturb the typing that follows.
    await journey.shows("Hold'em");
    // Left too short on purpose: together with the date, it makes the first attempt fail.
    await page.keyboard.type("101");
    await type({ nick: "river_mira", password: "ace-of-clubs", password_confirm: "ace-of-clubs" });
    await journey.tap("Check");
    await journey.shows("This nickname is taken.");
    await type({ nick: "new_nora" });
    await journey.tap("Check");
    await journey.shows(/Check in/);

    await field("birthDate").pressSequentially("3/16/90");
    await journey.tap("Create account");
    // Of several faulty fields the first gets the focus, not the one filled last.
    await hasFocus("zipCode");
    await journey.shows("Please enter a valid date, such as 12/31/1990.");
    expect(await findRawTexts(page)).toEqual([]);
    await journey.screenshot("registration-errors");
    await type({ zipCode: "10115" });
    await expect.poll(() => field("city").inputValue()).toBe("Berlin");
    await field("birthDate").click();
    // The calendar's month isn't fixed here, so the expectation further down checks just the day,
    // as "-15" at the end.
    await page.getByRole("dialog").getByText("15", { exact: true }).click();
    // The currency is chosen and then taken back with None, which has to be sent as an empty text
    // rather than as the former choice.
    for (const [name, choice] of [
      ["preferredCurrencyIso", /Euro/],
      ["game", "Omaha"],
      ["preferredCurrencyIso", "None"],
    ] as const) {
      await page.locator(`.${name}-field-wrapper .Select`).click();
      await page.getByRole("option", { name: choice }).click();
    }
    // The call's fields are filled and then dropped by choosing mail; the repeated number that was
    // never typed must not block the form.
    await page.getByText("By a call").click();
    await type({ callTime: "18:30", callNumber: "+4915112345678" });
    await page.getByText("By mail").click();
    await page.getByText("No", { exact: true }).click();
    await journey.tap(/Choose a file/);
    await page.getByRole("img", { name: "id.png" }).waitFor();
    await page.getByRole("link", { name: "privacy notice" }).click();
    await journey.waitForCommand(/open-link.*pages\/privacy/);
    await journey.tap("I am no robot");
    // A solution that has run out counts as none, so the next attempt has to stop at the captcha.
    await journey.tap("Solved. Let it expire");
    await journey.tap("Create account");
    await page.locator(".captcha-field.FormField_showError").waitFor();
    await journey.screenshot("registration-choices");
    await journey.tap("I am no robot");
    const refusal = { errors: [{ detail: "Solve it once more.", source: { pointer: "data/captcha" } }] };
    // Answered in the browser, this submission never reaches the API and is missing from its
    // calls. After one use the route steps aside. The pointer ties the message to the captcha,
    // which then has to be solved anew.
    await page.route("**/acts/*", (route) => route.fulfill({ json: refusal }), { times: 1 });
    await journey.tap("Create account");
    await journey.shows("Solve it once more.");
    await journey.tap("I am no robot");
    await journey.tap("Create account");

    await registered();
    // Comparing lists also compares their lengths: of all the attempts, exactly one may have
    // reached the API.
    expect(callsOf(SEND).map(({ fields }) => fields)).toMatchObject([
      {
        birthDate: expect.stringMatching(/^\d{4}-\d\d-15$/),
        zipCode: "10115",
        city: "Berlin",
        preferredCurrencyIso: "",
        game: "omaha",
        callNumber_confirm: "",
        hasOffice: "0",
        offers: "false",
        passport: PICTURE,
        captcha: "solved-harbour",
      },
    ]);
  });

  test("two forms live and die apart", async () => {
    await open("A second form", { frame: "tablet" });
    const nicks = journey.page.locator(".nick-field-wrapper input");
    await nicks.nth(1).fill("second");
    await fillAccount();
    await journey.tap("Next");
    await journey.shows("About you");
    // Reading a value demands exactly one match. It thus also proves that the first form has left
    // the account act while the second still stands there with its entry.
    expect(await nicks.inputValue()).toBe("second");

    await type({ firstName: "Nora" });
    await journey.page.locator(".close-form").last().click();
    await nicks.waitFor({ state: "detached" });
    expect(await field("firstName").inputValue()).toBe("Nora");
    // Closing one form must not tell the host that the widget is done while the other is in use.
    expect(journey.commands().filter((url) => url.includes("on-close"))).toEqual([]);
    await fillPerson();
    await journey.tap("Create account");
    await registered();
  });
});

describe("on a website", () => {
  const journey = useJourney("site");
  const { field, type, chooseCountry, box, hasFocus, fillAccount } = newcomer(journey);

  /** A page that draws the widget only when the player asks for it. */
  async function openPage(
    ...registrationActs: NonNullable<Opening["operator"]>["registrationActs"] & object
  ) {
    // The page opened here is left at once for a bare one, which is merely configured. Drawing the
    // widget is up to the test, so it can prepare the page first.
    await journey.openWidget({ widgetType, hasClient: false, operator: { registrationActs } });
    await journey.page.goto(`${journey.origin}/index.html`);
    await journey.page.evaluate(configure, journey.config);
  }

  test("the page hears once of each account, also when the player has left before the answer", async () => {
    await openPage("account");
    const { page } = journey;
    // Both listeners are in place before the widget is drawn, so nothing can be missed. Each gives
    // a function that reads what has been heard so far.
    const [registered, closed] = [await journey.listen("on-register"), await journey.listen("on-close")];
    const register = async (nick: string, meanwhile: () => Promise<unknown>) => {
      await page.evaluate(renderWidget, widgetType);
      await fillAccount(nick);
      const answer = journey.api.faults.hold({ call: SEND });
      await page.locator(".main-action").click();
      // Without this wait the player might leave before the submission is under way, and there
      // would be no answer to miss.
      await answer.arrived;
      await meanwhile();
      answer.release();
      // Events that must not come can be judged only once the account exists and the page has come
      // to rest.
      await expect.poll(() => journey.api.operator.findPlayer(nick)).toBeTruthy();
      await journey.settle();
    };
    const accounts = async () => (await registered()).map((body) => JSON.parse(body));
    const account = (nick: string) => ({
      widgetType: "registration",
      data: { nick, password: "ace-of-clubs", email: "nora@example.com", phone: null, promotions: [1, 2] },
    });
    const leave = () => page.evaluate(closeWidget);

    await register("new_nora", leave);
    expect(await accounts()).toEqual([account("new_nora")]);
    expect(await closed()).toEqual([]);

    // Here another player has taken over by the time the answer comes. The final list has no entry
    // for this nickname, so the page isn't told of an account that isn't the present player's.
    await register("new_nils", async () => {
      await leave();
      await journey.changePlayer("river_mira");
    });
    await journey.changePlayer(null);
    // The page removes the widget from within the event. The account must still be heard of once,
    // without an error or a repeat.
    await page.evaluate(() => {
      const { pokerWidgets } = window as unknown as Website;
      pokerWidgets.on("on-register", () => pokerWidgets.unmount());
    });
    await register("new_nele", async () => {});
    expect(await accounts()).toEqual([account("new_nora"), account("new_nele")]);
  });

  test("an act's field gets the focus, but not out of one of the page's own", async () => {
    await openPage("details");
    // Focused before the widget is drawn. The word typed afterwards must land here in full, so the
    // form may not take the focus at any moment.
    const search = await journey.page.evaluateHandle(() => {
      const field = document.createElement("input");
      document.body.prepend(field);
      field.focus();
      return field;
    });
    await journey.page.evaluate(renderWidget, widgetType);
    await journey.waitUntilUsable();
    await journey.settle();
    await journey.page.keyboard.type("roulette");
    expect(await search.evaluate(({ value }) => value)).toBe("roulette");

    await openPage("provider", "details");
    await journey.page.evaluate(renderWidget, widgetType);
    await field("nick").fill("new_nora");
    await field("email").fill("nora@example.com");
    // The page may have a button of its own that goes on.
    await journey.page.evaluate((widgetType) => {
      // A focused button, unlike the text field above, doesn't keep the new act from taking the
      // focus.
      const button = document.createElement("button");
      document.body.prepend(button);
      button.focus();
      (window as unknown as Website).pokerWidgets.send("ok", { widgetType });
    }, widgetType);
    await hasFocus("zipCode");
  });

  test.each([
    ["Safari 14.1", imitate(tellsOfFilesSetByScripts, focusesWhatIsSelected)],
    ["iOS 26.5", imitate(sendsPickedFilesEmpty, selectsOnlyInFocus)],
  ])("%s: the country lets go, a lost captcha comes, and no refused file is sent", async (_, preparePage) => {
    // Adds to the imitated phone a captcha script that fails on its first request; a repeated
    // request gets through, so the captcha can still be solved.
    journey.preparePage = async (page) => {
      await preparePage(page);
      await page.route("**/recaptcha/*", (route) => route.abort(), { times: 1 });
    };
    const operator = { registrationActs: ["person", "details"] } satisfies Opening["operator"];
    await journey.openOnWebsite({ widgetType, setUp: "Every kind of field", frame: "phone", operator });
    await chooseCountry("Switzerland");
    await type({ canton: "Bern" });
    // Leaving the country for the first name must last. The name is typed blindly after the phone
    // number has changed, so a focus that springs back would put it into the wrong field.
    await field("countryId").focus();
    await field("firstName").focus();
    // Sets the value as a script does, without moving the focus, and in the national form with a
    // leading zero and blanks.
    await field("phoneNumber").evaluate((input: HTMLInputElement) => {
      input.value = "079 123 45 67";
      input.dispatchEvent(new InputEvent("input", { bubbles: true }));
    });
    await journey.page.keyboard.type("Nora");
    await box(/I accept the terms/).click();
    await journey.tap("Next");
    await hasFocus("zipCode");
    const pick = (name: string, mimeType: string) =>
      field("passport").setInputFiles({ name, mimeType, buffer: Buffer.from("content") });
    await type({
      nick: "new_nora",
      password: "ace-of-clubs",
      password_confirm: "ace-of-clubs",
      zipCode: "10115",
    });
    await journey.page.getByText("By mail").click();
    await journey.page.getByText("No", { exact: true }).click();
    await journey.tap("I am no robot");
    // The text file replaces a picture that was accepted before. The form has to show an error
    // then, and must fall back neither on the old file nor on the refused one.
    await pick("id.png", "image/png");
    await pick("id.txt", "text/plain");
    await journey.tap("Create account");
    await journey.page.locator(".passport-field.FormField_showError").waitFor();

    await pick("id.png", "image/png");
    await journey.tap("Create account");
    // The first entry is the person act, which has no such field. The attempt with the text file
    // adds none, so the second entry already carries the picture.
    await expect
      .poll(() => journey.api.callsOf(SEND).map(({ fields }) => fields.passport))
      .toEqual([undefined, "file id.png"]);
  });
});
