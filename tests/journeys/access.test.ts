/*
 * Plays a player's way through the widgets for a forgotten password, activation, a change of phone
 * and verification, up to the command that tells the host of the outcome. A journey opens the
 * widget, then taps and fills it; the test reads the texts on the page on one side, and the calls,
 * sent codes and player records in the journey's api on the other. Faults are added to that api
 * before the tap that is to meet them. The two journeys are shared by the tests, so a test starts
 * by opening its widget anew.
 */
import { describe, expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { imitate, sendsPickedFilesEmpty } from "./support/phones";

const journey = useJourney();
const website = useJourney("site");
const picture = "data:image/png;base64,AAAA";
/**
 * Answers the client's file dialog with a picture, which has to be set before the tap that asks
 * for it. Waiting for the preview keeps a following Send from overtaking the picture.
 */
const choosePassport = async () => {
  journey.answers.selectFile = () => ({
    fileName: "a-very-long-name-of-the-picture-of-my-passport.png",
    image: picture,
  });
  await journey.tap("Choose: Picture of your passport or ID");
  await journey.page.getByRole("img", { name: "a-very-long-name" }).waitFor();
};
const player = (nick: string) => journey.api.operator.findPlayer(nick)!;

describe("forgot password", () => {
  const widgetType = "forgot-password";

  test("by e-mail: an empty field and a crashed server are told, then the link is sent once", async () => {
    await journey.open({ widgetType, setUp: "By e-mail" });
    await journey.tap("Send");
    await journey.shows("Please fill in “E-mail address”.");
    // The blanks around the address must not reach the operator: the last check of this test
    // expects it without them.
    await journey.fill("E-mail address", " river_mira@example.com ");
    const call = "POST users/me/password-restore";
    journey.api.faults.add({ call, status: 500, body: { message: "Server Error" } });
    await journey.tap("Send");
    await journey.waitForCommand(/Something went wrong/);
    await journey.sendOkTwice(call);
    await journey.waitForCommand(/check your inbox/);
    await journey.waitForCommand(/on-close/);
    expect(journey.api.operator.sentCodes).toMatchObject([{ to: "river_mira@example.com" }]);
  });

  test("by phone without a country: a number as it is dialled at home gets its code in front", async () => {
    await journey.open({ widgetType, setUp: "By phone", frame: "phone" });
    const number = journey.page.getByLabel("Phone number");
    await number.pressSequentially("912 345 678");
    await journey.tap("Send");
    await journey.shows("Please enter the number with its country code");
    // Home puts the caret before the digits, so the plus lands in front. The caret must then stay
    // behind the plus although the field rewrites its text: 351 typed next has to give
    // +351912345678, not a number with those digits at its end.
    await number.press("Home");
    await number.press("+");
    expect((await number.inputValue()).trim()).toBe("+912345678");
    await number.pressSequentially("351");
    await journey.tap("Send");
    await journey.shows("+351912345678");
    const sent = journey.api.callsOf("POST users/me/password-restore");
    // A single call in the list also shows that the first Send, refused for want of a country
    // code, never went to the server.
    expect(sent.map(({ fields }) => fields.value)).toEqual(["+351912345678"]);
  });

  test("by phone, for a player who must change it: wrong code, new code, refused and accepted password", async () => {
    await journey.open({ widgetType, setUp: "Must change it", frame: "phone" });
    await journey.shows(/^river_mira, for security reasons/);
    // A change of parameters without data must leave the widget working, and the request to close
    // is answered with on-close. The steps below go on in the same form.
    await journey.send("change-params", { widgetType, data: null });
    await journey.send("close", { widgetType });
    await journey.waitForCommand(/on-close/);
    await journey.page.getByLabel("Phone number").pressSequentially("07700900123");
    await journey.tap("Send");
    await journey.shows("Please enter the number with its country code");
    // With the country chosen, the number typed as at home loses its leading zero: 07700900123
    // becomes +447700900123, the address whose code is looked up further down.
    await journey.page.getByLabel("Country").selectOption("United Kingdom");
    const { clock } = journey.page;
    // The page's date stands still while its timers run on, so the short time in which the button
    // is disabled cannot pass before the test has seen it. Setting the system time afterwards lets
    // the date move again.
    await clock.setFixedTime(Date.now());
    await journey.tap("Send");
    // It has come under the finger, which may tap once more.
    await journey.page.getByRole("button", { name: "Start over", disabled: true }).waitFor();
    await clock.setSystemTime(Date.now());
    await journey.tap("Start over");
    await journey.tap("Send");
    await journey.fill("Code from", "000000");
    await journey.tap("Confirm");
    await journey.shows("This code is not valid.");
    await journey.screenshot("forgot-code");
    await journey.tap("Send again");
    // The three codes come from the first Send, the Send after starting over, and Send again. The
    // wrong code that was confirmed in between adds none.
    await expect.poll(() => journey.api.operator.sentCodes).toHaveLength(3);
    // Asking for a new code must also take away the complaint about the old one.
    await expect.poll(() => journey.page.getByText("This code is not valid.").count()).toBe(0);
    // As it comes out of a message.
    await journey.fill("Code from", journey.sentCode("+447700900123").replace(/^(...)/, " $1-"));
    // A code of 123456 was entered as “ 123-456”; the blank and the hyphen must not make it wrong.
    await journey.tap("Confirm");

    await journey.fill(/^New password/, "a-new-secret");
    // The second password field is still empty here, which counts as a difference.
    await journey.tap("Change password");
    await journey.shows("The passwords differ.");
    await journey.screenshot("forgot-password");
    await journey.fill("Repeat the new password", "a-new-secret");

    // The pointer ties the error to the code, not to the password that is being sent, so the
    // widget has to go back to the step where the code is entered. Send again, awaited below,
    // belongs to that step.
    const source = { pointer: "/data/attributes/code" };
    const call = "PUT users/me/password-restore";
    journey.api.faults.add({ call, errors: [{ title: "This code has expired.", detail: "", source }] });
    await journey.tap("Change password");
    await journey.shows("This code has expired.");
    await journey.page.getByRole("button", { name: /^Send again/ }).waitFor();
    await journey.tap("Confirm");
    // Going back for the code must not cost the player the passwords already typed: the next tap
    // sends them without another entry.
    expect(await journey.page.getByLabel("Repeat the new password").inputValue()).toBe("a-new-secret");
    await journey.tap("Change password");
    await journey.waitForCommand(/password has been changed/);
    expect(player("river_mira").password).toBe("a-new-secret");
  });
});

// Each row describes one widget that works with a code: how to fill its first step, the button
// that asks for the code, the address the code goes to, and what shows that it was accepted. The
// test body below is the same for all four.
test.each([
  {
    widgetType: "forgot-password",
    enter: () => journey.fill("Phone number", "+447700900123"),
    button: "Send",
    address: "+447700900123",
    // Here the code is a step on the way and not the end, so the sign of success is the password
    // field instead of a command to the host.
    confirmed: () => journey.page.getByLabel(/^New password/).waitFor(),
  },
  {
    widgetType: "user-activation",
    // This widget needs no entry before the code can be asked for.
    enter: async () => {},
    button: "Send code",
    address: "+420000000077",
    confirmed: () => journey.waitForCommand(/on-user-activated/),
  },
  {
    widgetType: "change-phone",
    enter: () => journey.fill("New number", "+447700900555"),
    button: "Send codes",
    address: "+447700900555",
    confirmed: () => journey.waitForCommand(/on-phone-number-changed/),
  },
  {
    widgetType: "user-verification",
    enter: choosePassport,
    button: "Send",
    address: "+420000000077",
    confirmed: () => journey.waitForCommand(/on-user-verified/),
  },
])(
  "$widgetType: a code that came before serves, while the operator sends no second one so soon",
  async (way) => {
    const { widgetType, enter, button, address, confirmed } = way;
    const askForCode = async () => {
      await journey.open({ widgetType, setUp: "One code a minute", frame: "phone" });
      await enter();
      await journey.tap(button);
    };
    await askForCode();
    await journey.page.getByLabel("Code").waitFor();
    // The widget is opened a second time as if the player had left it, and asks again too soon.
    // The operator's list must still hold one code afterwards, and that first code is the one
    // entered.
    await askForCode();
    await journey.settle();
    // The picture is taken under a name that holds the widget's type, so the four rows do not
    // overwrite each other's.
    await journey.screenshot(`have-code-${widgetType}`);
    await journey.tap("I have a code");
    expect(journey.api.operator.sentCodes).toHaveLength(1);
    await journey.fill("Code", journey.sentCode(address));
    await journey.tap("Confirm");
    await confirmed();
  },
);

describe("activation", () => {
  const widgetType = "user-activation";

  test("by code, for the nick that the host names last", async () => {
    await journey.open({ widgetType, frame: "phone", config: { nick: "river_mira" } });
    await journey.tap("Send code");
    await journey.waitForCommand(/active already/);
    // The widget was opened for river_mira, whose account is active already. From here on the
    // calls must be for newcomer77, without the widget being opened again.
    await journey.send("change-params", { widgetType, data: { nick: "newcomer77" } });
    await journey.sendOkTwice("PUT users/code");
    await journey.fill("Code from", "1");
    journey.api.faults.add({ call: "PUT users", body: { errors: { phoneCode: ["Too short."] } } });
    await journey.tap("Confirm");
    await journey.shows("Too short.");
    await journey.screenshot("activation-code");
    // Neither the request for river_mira nor the code refused as too short has led to another
    // code, so the one sent to newcomer77 is still good.
    expect(journey.api.operator.sentCodes).toHaveLength(1);
    await journey.fill("Code from", journey.sentCode("+420000000077"));
    // When the change is lost, the form has to stay open with its code, since the second Confirm
    // follows without anything being typed.
    await journey.loseNextChange();
    await journey.tap("Confirm");
    await journey.waitForCommand(/couldn't confirm/);
    await journey.tap("Confirm");
    await journey.waitForCommand(/on-close/);
    // The host must hear of the activation before the widget closes, so the order of the last two
    // commands counts.
    expect(journey.commands().slice(-2)).toEqual(["poker://on-user-activated", "poker://on-close"]);
    expect(player("newcomer77").isActive).toBe(true);
  });

  test("by e-mail; without a kind of activation the popup says so and can be closed", async () => {
    await journey.open({ widgetType, setUp: "By e-mail" });
    // The failed attempt must leave the button usable, because the same one is tapped again right
    // after the message.
    journey.api.faults.add({ call: "PUT users/code", failure: "http-error" });
    await journey.tap("Send the e-mail again");
    await journey.waitForCommand(/Something went wrong/);
    await journey.tap("Send the e-mail again");
    await journey.waitForCommand(/sent the e-mail again/);
    await journey.send("close", { widgetType });
    await journey.waitForCommand(/on-close/);

    await journey.openWidget({ widgetType, operator: { lobbyOptions: { userActivationType: "" } } });
    await journey.tap("Cancel");
    await journey.waitForCommand(/on-close/);
  });
});

describe("verification", () => {
  const widgetType = "user-verification";
  // The fields of each verification request so far, in the order sent. It reads the native journey
  // unless another is passed, as the website test does.
  const sent = (of = journey) => of.api.callsOf("POST users/me/verify").map(({ fields }) => fields);

  test("the whole catalogue: what the operator knows is locked, and the chosen country counts", async () => {
    await journey.open({ widgetType, setUp: "All fields", frame: "phone" });
    const { page } = journey;
    expect(await page.getByLabel("First name").isEditable()).toBe(false);
    await page.getByText("My details are correct").click();
    await journey.tap("Send");
    await journey.shows("Please fill in “Passport or ID number”.");
    const readTop = (element: Element) => element.getBoundingClientRect().top;
    const refused = page.getByLabel("Passport or ID number");
    // Showing the message is not enough on a small screen: a negative top would mean that the
    // refused field is still scrolled out above the window.
    await expect.poll(() => refused.evaluate(readTop)).toBeGreaterThanOrEqual(0);
    // The equals sign is not accepted in a city, so this arrives as “Praha 4”.
    await page.getByLabel("City").pressSequentially("Praha= 4");
    // The entries try characters that a strict field might wrongly drop, such as commas,
    // apostrophes, accents and #. The full-width letters ＡＢ must be sent as plain AB, while the
    // hyphen and the slash after them stay.
    const entries = {
      "Passport or ID number": "ＡＢ 12-345/6",
      "State or region": "Kanton 10, Île-de-France",
      Street: "8-10 Nathan Rd. #5",
      "Postal code": "1000-205",
      IFSC: "Abc",
      "Account holder": "Mari-Liis O'Neill Jr.",
    };
    for (const [label, text] of Object.entries(entries)) await page.getByLabel(label).pressSequentially(text);
    await page.getByLabel("Country").selectOption("Italy");
    // The id is read from the list, so the check below needs no fixed number for Italy.
    const countryId = await page.getByLabel("Country").inputValue();
    await choosePassport();
    await journey.screenshot("verification-all");
    await journey.tap("Send");
    await journey.waitForCommand(/on-user-verified/);
    await expect.poll(() => page.locator(".message").evaluate(readTop)).toBeGreaterThanOrEqual(0);
    expect(countryId).not.toBe("3");
    // The array must match in length, so the refused first Send made no request. Fields that are
    // not named here are left unchecked.
    expect(sent()).toMatchObject([
      {
        ...{ firstName: "Otto", birthDate: "1988-03-01", city: "Praha 4", countryId },
        ...{ passportNum: "AB 12-345/6", state: "Kanton 10, Île-de-France", address: "8-10 Nathan Rd. #5" },
        ...{ zipCode: "1000-205", accountHolderName: "Mari-Liis O'Neill Jr." },
      },
    ]);

    await journey.open({ widgetType });
    await journey.shows(/checking your documents/);
    // The same open widget must follow the change of player, from documents under examination to a
    // verified identity, with no upload left to offer.
    await journey.changePlayer("river_mira");
    await journey.shows(/identity is verified/);
    expect(await journey.page.locator(".upload-button, .required").count()).toBe(0);
    await journey.send("close", { widgetType });
    await journey.waitForCommand(/on-close/);
  });

  test("a birth date that the operator lacks is picked; a lost connection and a refusal keep the entries", async () => {
    // The skin cuts the form down to two fields, so the request can be compared as a whole further
    // down.
    const skin = { "widget-user-verification": { verificationFields: ["birthDate", "passportFile"] } };
    await journey.open({ widgetType, player: "newcomer77", frame: "phone", skin });
    const { page } = journey;
    await page.locator(".birthDate-field input").click();
    // The fifteenth is a day that cannot appear twice in a month's view, unlike the first and last
    // days, which neighbouring months may add.
    const day = page.locator(".react-datepicker__day--015");
    await day.waitFor();
    await journey.screenshot("verification-calendar");
    await day.click();
    await choosePassport();
    await journey.loseNextChange();
    await journey.tap("Send");
    await journey.waitForCommand(/couldn't confirm/);
    journey.api.faults.add({
      call: "POST users/me/verify",
      body: { errors: { passportFile: ["Too dark."] } },
    });
    // This Send meets the refusal and the next one succeeds. Neither follows a new entry, so date
    // and picture must have outlived both the lost connection and the refusal.
    await journey.tap("Send");
    await journey.shows("Too dark.");
    await journey.tap("Send");
    await journey.waitForCommand(/on-user-verified/);
    // The calendar opens thirty years back.
    const now = new Date();
    // The Swedish form of a date is year-month-day in local time, so a run in June 2025 expects
    // 1995-06-15. An ISO string would be in UTC and could name the day before.
    const birthDate = new Date(now.getFullYear() - 30, now.getMonth(), 15).toLocaleDateString("sv");
    expect(sent().pop()).toEqual({ birthDate, passportFile: picture });

    // The operator's record may lag behind: the form must not offer to send the documents again.
    await journey.settle();
    const asked = () => journey.api.callsOf("GET users/me").length;
    // The count is taken before the host's message, so that the poll below proves a fresh request
    // for the player's details and not an earlier one. The text is checked after that answer has
    // had time to act.
    const before = asked();
    player("newcomer77").details.verifyRequest = false;
    await journey.send("update-user-details");
    await expect.poll(asked).toBeGreaterThan(before);
    await journey.settle();
    await journey.shows(/checking your documents/);
  });

  test("with a code: it can be given up and sent again, also after a reopening", async () => {
    await journey.open({ widgetType, setUp: "With a code", frame: "phone" });
    await choosePassport();
    await journey.tap("Send");
    await journey.shows("Code from");
    // Opening the widget anew drops the step with the code, so the picture has to be chosen again.
    await journey.open({ widgetType, setUp: "With a code", frame: "phone" });
    await choosePassport();
    await journey.tap("Send");
    await journey.tap("Start over");
    await journey.tap("Send");
    await journey.tap("Send again");
    // One request comes from the first opening and three from the second: Send, Send after
    // starting over, and Send again.
    await expect.poll(sent).toHaveLength(4);
    await journey.fill("Code from", journey.sentCode("+420000000077"));
    await journey.screenshot("verification-code");
    await journey.sendOkTwice("PUT users/me/verify");
    await journey.waitForCommand(/on-user-verified/);
    // Confirming the code must lead to one request, however the button was pressed.
    expect(journey.api.callsOf("PUT users/me/verify")).toHaveLength(1);
  });

  test("on a website a refused file takes the place of a good one, so nothing is sent without a document", async () => {
    // This is set before the website is opened, so that the page already behaves like such a phone
    // when the file is picked.
    website.preparePage = imitate(sendsPickedFilesEmpty);
    await website.openOnWebsite({ widgetType });
    const pick = (name: string, mimeType: string) =>
      website.page.locator("input[type=file]").setInputFiles({ name, mimeType, buffer: Buffer.from("x") });
    await pick("id.png", "image/png");
    await website.page.getByRole("img", { name: "id.png" }).waitFor();
    await website.settle();
    // The text file is refused, yet it must also push out the accepted picture. If id.png were
    // kept silently, the next Send would go through instead of asking for a document.
    await pick("id.txt", "text/plain");
    await website.tap("Send");
    await website.shows(/Please fill in/);
    await pick("id.png", "image/png");
    await website.settle();
    await website.tap("Send");
    await website.shows(/checking your documents/);
    // The single entry shows that the Send without a document made no request, and the name shows
    // which file went out in the end.
    expect(sent(website)).toMatchObject([{ passportFile: "file id.png" }]);
  });
});
