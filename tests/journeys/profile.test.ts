/*
 * Takes the forms for name, address, password and avatar through saving, refusal and lost answers.
 * A test drives the form, steers the server through faults that fail or hold a call, and then
 * compares three places: the fields, the operator's record of the player and the commands sent to
 * the host. Holding a call is what makes the races repeatable, as the test acts between the
 * arrival of a request and its answer. Tests with website use a page that embeds the widget and
 * hears events instead of commands.
 */
import { describe, expect, test } from "vitest";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import { useJourney } from "./support/journey";
import { closeWidget, configure, renderWidget } from "./support/website";

const journey = useJourney();
const website = useJourney("site");
/**
 * Gives the operator's own record, which tests change before opening a form and read after saving.
 * The nick must exist, since the result isn't checked.
 */
const player = (nick = "river_mira") => journey.api.operator.findPlayer(nick)!;

async function closes(widgetType: string) {
  await journey.send("close", { widgetType });
  await journey.waitForCommand(/on-close/);
}

describe("display name", () => {
  const widgetType = "change-display-name";

  test("the popup tells a taken name and a lost connection within its small window, then the host hears the new one", async () => {
    await journey.open({ widgetType, setUp: "Only one change" });
    await journey.page.setViewportSize({ width: 400, height: 210 });
    await journey.fill("Display name", "OttoFolds");
    await journey.page.keyboard.press("Enter");
    await journey.shows("This name is taken.");
    await journey.rest();
    // Typed without a click, so the text arrives only if the field has the focus after the
    // refusal, with the caret at its end.
    await journey.page.keyboard.type("!");
    expect(await journey.page.getByLabel("Display name").inputValue()).toBe("OttoFolds!");
    await journey.screenshot("name-popup");
    const overflow = (area: Element) => area.scrollHeight - area.clientHeight;
    // 0 means that the content, message included, fits the small window without scrolling.
    expect(await journey.page.locator(".scroll-area").evaluate(overflow)).toBe(0);
    await journey.fill("Display name", "Queen of Rivers ");
    await journey.loseNextChange();
    await journey.tap("Ok");
    await journey.waitForCommand(/couldn't confirm/);
    // Saved, though the answer is lost.
    journey.api.faults.add({ call: "PUT users/me/display-name", failure: "no-answer" });
    // The host must hear of the name although this attempt gets no answer, and without the space
    // typed at its end.
    await journey.tap("Ok");
    await journey.waitForCommand(/on-complete\/\?displayName=Queen of Rivers$/);
    await journey.page.getByRole("alert").waitFor({ state: "detached" });
    await journey.changeLocale("he");
    await journey.screenshot("name-hebrew");
    await closes(widgetType);
  });

  test("two forms keep their own texts, and the host hears the name that was sent", async () => {
    await journey.open({ widgetType, setUp: "Form design, twice", frame: "phone" });
    const [first, second] = [0, 1].map((index) => journey.page.locator(".one-form").nth(index));
    await first!.getByRole("textbox").fill("OttoFolds");
    // The space at the end must be gone from the name that the host hears.
    await second!.getByRole("textbox").fill("Second ");
    const call = "PUT users/me/display-name";
    const refusal = journey.api.faults.hold({ call });
    await first!.getByRole("button", { name: "Ok" }).click();
    await refusal.arrived;
    // Set only after the first request has arrived, so that this hold catches the second form's
    // request and not the first's.
    const saving = journey.api.faults.hold({ call });
    await second!.getByRole("button", { name: "Ok" }).click();
    await second!.getByRole("textbox").fill("Typed meanwhile");
    // Answered in reverse order: the later request succeeds while the earlier one still waits, so
    // each answer has to find its own form.
    saving.release();
    await journey.waitForCommand(/on-complete\/\?displayName=Second$/);
    refusal.release();
    await first!.getByText("This name is taken.").waitFor();
    await journey.screenshot("name-forms");
    await journey.settle();
    expect(await first!.getByRole("textbox").inputValue()).toBe("OttoFolds");
    // The save was of "Second"; what was typed while it ran must not be overwritten by the answer.
    expect(await second!.getByRole("textbox").inputValue()).toBe("Typed meanwhile");
  });
});

describe("address", () => {
  const widgetType = "change-address";

  test("an empty record is filled in, in German", async () => {
    await journey.open({ widgetType, frame: "phone", locale: "de" });
    // Ten digits, where the format has room for eleven.
    await journey.fill("Telefonnummer", "01512345678");
    await journey.tap("Speichern");
    await expect.poll(() => journey.page.getByRole("alert").count()).toBe(5);
    await journey.screenshot("address-empty");
    await journey.page.getByLabel("Land").first().selectOption("3");
    // A blank counts as empty, so of the five refusals the city's remains, while "1 " is accepted
    // in the other two fields.
    await journey.fill("Ort", " ");
    for (const label of ["Straße", "Postleitzahl"]) await journey.fill(label, "1 ");
    await journey.tap("Speichern");
    await expect.poll(() => journey.page.getByRole("alert").count()).toBe(1);
    await journey.fill("Ort", "Leeds ");
    // The operator's own words must reach the host as they are.
    journey.api.faults.add({ call: "PUT users/me", body: { errors: "We can't deliver there." } });
    await journey.tap("Speichern");
    await journey.waitForCommand(/We can't deliver there/);
    await journey.loseNextChange();
    await journey.tap("Speichern");
    await journey.waitForCommand(/nicht bestätigen/);
    await journey.tap("Speichern");
    await journey.waitForCommand(/on-complete.*city=Leeds/);
    // The number is stored with +49 in place of its leading 0: 01512345678 becomes +491512345678.
    // The city has lost its trailing space.
    expect(player("ana_nuts").details).toMatchObject({
      countryId: 3,
      city: "Leeds",
      phoneNumber: "+491512345678",
    });
    await journey.settle();
    expect(await journey.page.getByLabel("Land").first().inputValue()).toBe("3");
    await closes(widgetType);
  });

  test("a number that the browser fills in as the form opens follows the country", async () => {
    // Has to be set before the form is opened, because an init script only affects pages that load
    // after it was added.
    journey.preparePage = (page) =>
      page.addInitScript(() => {
        const fillIn = new MutationObserver(() => {
          const field = document.querySelector<HTMLInputElement>("[autocomplete=tel]:not([readonly])");
          if (!field) return;
          // Stops watching before it types, so that the number is filled in just once.
          fillIn.disconnect();
          field.focus();
          // Inserts the text as typing would, with an input event; setting the value from a script
          // would fire none.
          document.execCommand("insertText", false, "01512345678");
        });
        // Attributes are watched too, since a field can become editable by losing readonly without
        // being added anew.
        fillIn.observe(document, { subtree: true, childList: true, attributes: true });
      });
    await journey.open({ widgetType });
    await journey.settle();
    await journey.page.getByLabel("Country").first().selectOption({ label: "Germany" });
    const number = journey.page.getByLabel("Phone");
    // Choosing Germany afterwards turns the leading 0 into the country code: 0151 becomes +49 151.
    await expect.poll(() => number.inputValue()).toMatch(/^\+49 ?151/);
  });

  // Numbers that don't fit the address's country or any regular format. The test edits only the
  // postal code, so each must be sent back character for character.
  test.each([
    ["of another one", "+4917012345678"],
    ["without a country code", "+07700 900555"],
    ["with a 0 between brackets", "+44 (0)7700 900123"],
    ["that the operator hides", "+44 77** ***123"],
  ])(
    "a country that is closed for registration shows, and a number %s survives a save",
    async (_, number) => {
      const details = { countryId: 13, country: "United States", phoneNumber: number };
      Object.assign(player("expat_finn").details, details);
      // Held before the widget opens, to see the form while the details are missing: until they
      // arrive, Save must be disabled.
      const reply = journey.api.faults.hold({ call: "GET users/me" });
      await journey.openWidget({ widgetType, setUp: "Foreign number" });
      await journey.page.getByRole("button", { name: "Save", disabled: true }).waitFor();
      reply.release();
      await journey.waitUntilUsable();
      const country = journey.page.getByLabel("Country").locator("option:checked");
      await expect.poll(() => country.textContent()).toBe("United States");
      await journey.fill("Postal code", "BS1 4QD");
      await journey.sendOkTwice("PUT users/me");
      await journey.waitForCommand(/on-complete/);
      // A list of one: sending twice may lead to only one request.
      expect(journey.api.callsOf("PUT users/me").map(({ fields }) => fields.phoneNumber)).toEqual([number]);
    },
  );

  test("a number typed over one without a country code is that of the address's country, and stays once it is saved", async () => {
    // A plus sign followed by a national number, so the stored value names no country.
    player("expat_finn").details.phoneNumber = "+07700900555";
    const skin = { "widget-change-address": { allowEditingOfFilledFields: true } };
    await journey.open({ widgetType, player: "expat_finn", skin });
    const country = journey.page.getByLabel("Country");
    await expect.poll(() => country.locator("option:checked").textContent()).toBe("United Kingdom");
    const number = journey.page.getByLabel("Phone number");
    expect(await number.inputValue()).toBe("+07700900555");
    await number.fill("7700 900111");
    // The new number takes the code of the United Kingdom, the country in the address; it is
    // stored without the spaces.
    await expect.poll(() => number.inputValue()).toBe("+44 7700 900111");
    // A handle stays with this one element, whereas the locator would find its successor. That is
    // how the test can tell when the field has been replaced.
    const typed = await number.elementHandle();
    await journey.fill("Postal code", "BS1 4QD");
    await journey.tap("Save");
    await journey.waitForCommand(/on-complete/);
    expect(player("expat_finn").details.phoneNumber).toBe("+447700900111");

    // The saved record brings a new field.
    await typed!.waitForElementState("hidden");
    // Once saved, the number is no longer tied to the address: a change to Germany must leave its
    // +44 alone.
    await country.selectOption("Germany");
    await journey.settle();
    expect(await number.inputValue()).toBe("+447700900111");
  });
});

// Each row gives the widget, its set-up, the element that holds the form, and the label of the
// field to watch.
test.each([
  ["change-display-name", "Only one change", ".poker-widget-change-display-name", "Display name"],
  ["change-display-name", "Form design", ".one-form", "Display name"],
  ["change-address", "Foreign number", ".poker-widget-change-address", "Postal code"],
])(
  "%s, %s: what support takes out goes, and what is saved stays where the details lack it",
  async (widgetType, setUp, form, label) => {
    const { details } = player("expat_finn");
    details.zipCode = "BS1 1AA";
    await journey.openWidget({ widgetType, setUp, player: "expat_finn" });
    const part = journey.page.locator(form);
    const entry = part.getByLabel(label);
    // Waits for the details to fill the form; otherwise the empty field expected later would prove
    // nothing.
    await expect.poll(() => entry.inputValue()).not.toBe("");
    // What support has taken out goes, though the former details still fill the form at first.
    Object.assign(details, { displayName: null, zipCode: "" });
    // Set before the player logs in again, so that the new details are held back until the test
    // lets them go.
    const fresh = journey.api.faults.hold({ call: "GET users/me" });
    // An empty token logs the player out; the same player then returns, and the emptied details
    // have to be fetched.
    await journey.send("change-auth", { auth: "" });
    await journey.changePlayer("expat_finn");
    await fresh.arrived;
    fresh.release();
    await expect.poll(() => entry.inputValue()).toBe("");
    // The same text serves as a postal code and as a display name.
    await entry.fill("BS1 4QD");
    const entries = () =>
      part
        .locator("input, select")
        .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));
    const saved = await entries();
    const body = { data: { attributes: { id: player("expat_finn").id } } };
    // The following reads return nothing but the id, so what was saved can stay in the fields only
    // if the form keeps it by itself.
    journey.api.faults.add({ call: "GET users/me", status: 200, times: 9, body });
    await part.getByRole("button", { name: /Ok|Save/ }).click();
    await journey.waitForCommand(/on-complete/);
    await journey.settle();
    expect(await entries()).toEqual(saved);
  },
);

// No entries leave the address empty; the password form gets a wrong current password and two
// matching new ones, so each form is refused.
test.each([
  { widgetType: "change-address", player: "ana_nuts", entries: [] },
  { widgetType: "change-password", player: "river_mira", entries: ["wrong-secret", "secret", "secret"] },
])(
  "$widgetType: a refused field comes into sight above a phone's keyboard, also when it is refused again",
  async ({ widgetType, player, entries }) => {
    await journey.open({ widgetType, player, frame: "phone", landscape: true });
    const { page } = journey;
    // The height of 180 stands for what a keyboard leaves of a phone held sideways.
    await page.setViewportSize({ width: 640, height: 180 });
    const passwords = page.locator("input[type=password]");
    for (const [index, text] of entries.entries()) await passwords.nth(index).fill(text);
    const error = page.getByRole("alert").first();
    const isInSight = () =>
      error.evaluate((element) => {
        const { top, bottom } = element.getBoundingClientRect();
        // The whole message must lie within the window: at a height of 180, one from 150 to 170 is
        // in sight, one from 170 to 190 isn't.
        return top >= 0 && bottom <= innerHeight;
      });
    for (const _ of ["refused", "refused again"]) {
      await journey.tap("Save");
      await journey.rest();
      await expect.poll(isInSight).toBe(true);
      // Scrolls the message away again, so that the second refusal has to bring it back and the
      // change of language below starts with it out of sight.
      await page.getByRole("button", { name: "Save" }).scrollIntoViewIfNeeded();
      expect(await isInSight()).toBe(false);
    }
    await journey.changeLocale("de");
    await journey.rest();
    expect(await isInSight(), "Only a refusal scrolls").toBe(false);
  },
);

test("the password is changed, and reaches only the operator and the host", async () => {
  const widgetType = "change-password";
  const printed: string[] = [];
  // Listens from the start, so that whatever the page prints, failed calls included, is searched
  // for passwords at the end.
  journey.preparePage = async (page) => page.on("console", (message) => printed.push(message.text()));
  await journey.open({ widgetType, frame: "phone", config: { logAPIErrors: true } });
  await journey.fill("Current password", "wrong-secret");
  await journey.fill(/^\W*New password/, "brand-new-secret");
  await journey.fill("Repeat", "other-secret");
  await journey.tap("Save");
  await journey.shows("The two entries do not match.");
  await journey.screenshot("password");
  await journey.changeLocale("de");
  // The message on screen is translated in place, without another save.
  await journey.shows("Die beiden Eingaben stimmen nicht überein.");
  await journey.changeLocale("en");
  await journey.fill("Repeat", "brand-new-secret");
  await journey.tap("Save");
  await journey.shows("This is not your password.");
  await journey.fill("Current password", "river-card-9");
  await journey.loseNextChange();
  await journey.tap("Save");
  await journey.waitForCommand(/couldn't confirm your new password/);
  await journey.sendOkTwice("PUT users/me/password");
  // The only command that may carry the passwords; it holds both the old and the new one.
  await journey.waitForCommand(/on-complete\/\?currentPassword=river-card-9&newPassword=brand-new-secret$/);
  expect(player().password).toBe("brand-new-secret");
  const stored = await journey.page.evaluate(() =>
    JSON.stringify([localStorage, sessionStorage, document.cookie]),
  );
  const others = journey.commands().filter((url) => !url.includes("on-complete"));
  // Each password typed in this test contains "secret" or "river-card", so a single pattern finds
  // them all.
  expect([stored, ...printed, ...others].join()).not.toMatch(/secret|river-card/);
  await closes(widgetType);
});

test.each([
  ["change-display-name", { "Display name": "Queen of Rivers" }, /displayName=Queen of Rivers/],
  ["change-address", { "Postal code": "BS1 4QD" }, /zipCode=BS1 4QD/],
  [
    "change-password",
    { "Current password": "river-card-9", "New password": "new-secret", Repeat: "new-secret" },
    /newPassword=new-secret/,
  ],
])(
  "%s: a change is told though the operator renews the token before the answer",
  async (widgetType, entries, told) => {
    await journey.open({ widgetType, player: "expat_finn" });
    // Anchored, so that "New password" can't match in the middle of another label, and limited to
    // inputs, as other elements may bear the same label.
    const fieldOf = (label: string) =>
      journey.page.getByLabel(new RegExp(`^\\W*${label}`)).and(journey.page.locator("input"));
    for (const [label, text] of Object.entries(entries)) await fieldOf(label).fill(text);
    // The star lets one pattern cover the addresses of all three forms.
    const saving = journey.api.faults.hold({ call: "PUT users/me*" });
    await journey.page.keyboard.press("Enter");
    await saving.arrived;
    // The token is replaced while the change is still waiting for its answer.
    await journey.send("change-auth", { auth: journey.api.operator.replaceToken(player("expat_finn")) });
    const [[label, text]] = Object.entries(entries) as [[string, string]];
    // Shows that the form has taken up the new token and dropped the typed text. Only then is the
    // answer released, so what the host hears can't come from the fields.
    await expect.poll(() => fieldOf(label).inputValue()).not.toBe(text);
    saving.release();
    await journey.waitForCommand(told);
  },
);

test.each([
  { who: "the player", nick: null, told: 1 },
  { who: "another player", nick: "OttoFolds", told: 0 },
])(
  "a website that takes the form away tells $who of the new password $told times",
  async ({ nick, told }) => {
    const widgetType = "change-password";
    await website.openWidget({ widgetType, hasClient: false });
    // Removes the element the page came with; the widget is then configured and rendered by the
    // website's own calls, in that order.
    await website.page.evaluate(() => document.getElementById("rootUI")!.remove());
    await website.page.evaluate(configure, website.config);
    await website.page.evaluate(renderWidget, widgetType);
    const heard = await website.listen("on-complete");
    await website.fill("Current password", "river-card-9");
    await website.fill(/^\W*New password/, "new-secret");
    await website.fill("Repeat", "new-secret");
    const saving = website.api.faults.hold({ call: "PUT users/me/password" });
    await website.tap("Save");
    await saving.arrived;
    // The form goes while the request is under way, so the answer arrives when no form is left to
    // tell of it.
    await website.page.evaluate(closeWidget);
    // With another player logged in, the passwords of the former one must not be told.
    if (nick) await website.changePlayer(nick);
    saving.release();
    // Needed for the case of 0: an empty list matches at once, so a late event would go unnoticed
    // without this wait.
    await website.settle();
    const data = { currentPassword: "river-card-9", newPassword: "new-secret" };
    // Array(1) gives one message and Array(0) an empty list, so the same line checks both cases.
    await expect.poll(heard).toEqual(Array(told).fill(JSON.stringify({ widgetType, data })));
  },
);

describe("avatar", () => {
  const widgetType = "change-avatar";
  // Wide, so that the first frame holds only its middle: red above, blue below.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="300" height="100"><rect width="300" height="100" fill="lime"/><rect x="100" width="100" height="50" fill="red"/><rect x="100" y="50" width="100" height="50" fill="blue"/></svg>`;
  const image = `data:image/svg+xml;base64,${btoa(svg)}`;

  function readCorners(src: string) {
    return journey.page.evaluate(async (src) => {
      const picture = Object.assign(new Image(), { src });
      await picture.decode();
      const canvas = document.createElement("canvas").getContext("2d")!;
      canvas.drawImage(picture, 0, 0, 100, 100);
      // Reads one point near the upper left and one near the lower right of the picture scaled to
      // 100 by 100, each as "red,green,blue" without the alpha value.
      return [10, 90].map((at) => canvas.getImageData(at, at, 1, 1).data.slice(0, 3).join());
    }, src);
  }

  test("a picture from the host is framed, turned and uploaded; then others are chosen and removed", async () => {
    await journey.open({ widgetType, frame: "phone" });
    const { page } = journey;
    const finn = player("expat_finn");
    await journey.screenshot("avatar-1");
    journey.answers.selectFile = () => ({ fileName: "me.svg", image });
    await journey.tap("Choose a file");
    await page.locator(".crop-image-component:not(.empty)").waitFor();
    // This file can't be opened, and the picture chosen before must stay in the frame, since it is
    // the one turned and uploaded below.
    journey.answers.selectFile = () => ({ fileName: "IMG_1.HEIC", image: "data:image/heic;base64,AAAA" });
    await journey.tap("Choose a file");
    await journey.waitForCommand(/can't be opened/);
    await journey.tap("Rotate right");
    await journey.tap("Rotate right");
    await journey.settle();
    await journey.screenshot("avatar-2");
    await journey.loseNextChange();
    await journey.tap("Apply");
    await journey.waitForCommand(/couldn't confirm/);
    await journey.sendOkTwice("POST v2/users/me/avatars");
    await expect.poll(() => finn.ownAvatars).toHaveLength(3);
    // Two quarter turns put blue above red; unturned, the order would be the reverse. Lime at
    // either point would mean that the frame took in more than the middle.
    expect(await readCorners(finn.ownAvatars[0]!.url)).toEqual(["0,0,255", "255,0,0"]);
    // The picture just uploaded can't be applied a second time.
    await page.getByRole("button", { name: "Apply", disabled: true }).waitFor();

    await journey.tap("Mine");
    await journey.tap("Picture 2");
    await page.getByRole("button", { name: "Picture 2", pressed: true }).waitFor();
    await journey.screenshot("avatar-3");
    expect(await page.locator(".remove-button").count()).toBe(2);
    journey.api.faults.add({ call: "DELETE *", errors: [{ title: "Not now" }] });
    await journey.tap("Remove: Picture 1");
    await journey.waitForCommand(/Not now/);
    await expect.poll(() => page.locator(".remove-button").count()).toBe(2);
    const removal = journey.api.faults.hold({ call: "DELETE *" });
    // Keeps the host's answers open, so the test decides when the player says yes.
    const questions: ((isYes: boolean) => void)[] = [];
    journey.answers.confirm = () => new Promise((resolve) => questions.push(resolve));
    await journey.clickTwice(page.getByRole("button", { name: "Remove: Picture 2" }));
    // Two quick clicks may raise only one question.
    await expect.poll(() => questions).toHaveLength(1);
    questions[0]!(true);
    await removal.arrived;
    expect(questions).toHaveLength(1);
    journey.answers.confirm = () => true;
    // The same picture again, but not by a second tap of the same finger.
    await page.waitForTimeout(TAP_TIME);
    await journey.tap("Remove: Picture 1");
    removal.release();
    // Two removals take the three pictures down to one; the refused attempt took none.
    await expect.poll(() => finn.ownAvatars).toHaveLength(1);

    await journey.tap("Gallery");
    await journey.tap("Picture 5");
    await journey.settle();
    await page.getByRole("button", { name: "Picture 5", pressed: true }).waitFor();
    expect(finn.details.avatarId).toBe("5");
    await journey.screenshot("avatar-4");

    await journey.tap("Upload");
    // Apply works again now that another avatar has been chosen, and the picture is still in its
    // frame: 1 + 1 = 2 pictures.
    await journey.tap("Apply");
    await expect.poll(() => finn.ownAvatars).toHaveLength(2);
    await journey.tap("Mine");
    await journey.tap("Upload");
    await page.getByRole("button", { name: "Apply", disabled: true }).waitFor();
    await journey.screenshot("avatar-6");
    await closes(widgetType);
  });

  test("a picture is generated, shared and saved", async () => {
    await journey.openWidget({ widgetType, setUp: "With generated ones", theme: "blue_white" });
    await journey.page.getByRole("textbox").fill("A fox at the poker table");
    await journey.page.keyboard.press("Enter");
    await journey.tap("Share");
    await journey.page.getByRole("button", { name: "Copy link" }).press("Escape");
    await journey.page.getByText("Copy link").waitFor({ state: "detached" });
    // Nothing is clicked in between, so Enter opens the menu again only if Escape gave the focus
    // back to "Share".
    await journey.page.keyboard.press("Enter");
    await journey.shows("Copy link");
    // Escape may close the menu alone, not the whole widget.
    expect(journey.commands()).not.toContain("poker://on-close");
    await journey.screenshot("avatar-5");
    await journey.tap("Copy link");
    await journey.waitForCommand(/copy-to-clipboard.*generated/);
    // The first save is refused; the second must work with the same picture, without generating it
    // again.
    journey.api.faults.add({ call: "POST v2/users/me/avatars", errors: [{ title: "Too many pictures" }] });
    await journey.tap("Save");
    await journey.waitForCommand(/Too many pictures/);
    await journey.tap("Save");
    await expect.poll(() => player("ana_nuts").ownAvatars[0]?.url).toMatch(/^data:image\/png/);
  });

  test("a club gets its logo from the browser's picker, which takes only pictures", async () => {
    await website.openOnWebsite({ widgetType, setUp: "Club logo" });
    // The bytes are the same each time; only the stated type decides whether the file is accepted.
    const pick = (mimeType: string) =>
      website.page
        .locator("input[type=file]")
        .setInputFiles({ name: "logo", mimeType, buffer: Buffer.from(svg) });
    // Listening starts before the first file, as the refusal may come at once.
    const heard = await website.listen("on-error", "on-alert");
    await pick("text/plain");
    await pick("image/svg+xml");
    await website.page.locator(".crop-image-component:not(.empty)").waitFor();
    await website.tap("Apply");
    await expect
      .poll(heard)
      .toEqual([expect.stringMatching(/isn't accepted/), expect.stringMatching(/once we've approved/)]);
    // The logo was chosen as SVG but arrives as PNG, so the framed picture is sent and not the
    // file itself.
    expect(website.api.operator.clubLogos.get("31")).toMatch(/^data:image\/png/);
  });
});
