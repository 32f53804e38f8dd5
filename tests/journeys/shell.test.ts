/*
 * Checks, in a real browser against a simulated native client, how widgets load and how they
 * follow what the host tells them. A test opens a widget through the shared journey, then sends
 * host messages, and reads back the page, the commands that the page sent, or the calls that
 * reached the operator. Whatever is to spoil or hold back a widget's first calls has to be set up
 * before the opening, since these go out at once.
 */
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();
const number = "+447700900123";
const loadingFailed = "This page couldn't be loaded.";

const openPhone = (options: object = {}) => journey.openWidget({ widgetType: "change-phone", ...options });
/**
 * The text becomes part of a regular expression as it stands, so signs with a meaning there would
 * have to be escaped by the caller.
 */
const hostShows = (text: string) => journey.waitForCommand(new RegExp(`^poker://alert/${text}//error$`, "i"));
const widgetShows = (text: string) => journey.page.getByText(text, { exact: true }).waitFor();
/**
 * Polls, because the field can be there before the player's data have filled it.
 */
const currentNumberIs = (value: string, label = "Current number") =>
  expect.poll(() => journey.page.getByLabel(label).inputValue()).toBe(value);

test("a widget type that nobody knows is told to the host", async () => {
  await journey.openWidget({ widgetType: "nonsense" });
  await hostShows('Unknown widget type "nonsense"!');
});

test.each(["shell", "change-phone"])("the host hears when the module %s can't be fetched", async (module) => {
  // Without an end to the pattern, a further attempt at an address with something after ".js" is
  // aborted, too.
  const file = new RegExp(`/${module}-[^/]*\\.js`);
  journey.preparePage = (page) => page.route(file, (route) => route.abort());
  await openPhone();
  await hostShows("Failed to load widget module!");
});

test.each(["shell", "change-phone"])(
  "the module %s is fetched anew when its first fetch fails",
  async (module) => {
    // The pattern ends at ".js": the plain address fails, while one with anything behind it gets
    // through. The number appears only if the second attempt uses such an address.
    const firstAddress = new RegExp(`/${module}-[^/]*\\.js$`);
    journey.preparePage = (page) => page.route(firstAddress, (route) => route.abort());
    await openPhone();
    await currentNumberIs(number);
  },
);

test("a start takes only the scripts that its widget needs, and the widget's styles come with its own", async () => {
  await openPhone();
  await currentNumberIs(number);
  const { page } = journey;
  const addresses = await page.evaluate(() =>
    performance.getEntriesByType("resource").map(({ name }) => name),
  );
  // Cuts the folder and the eight characters of the hash, so "assets/shell-Ab12Cd34.js" becomes
  // "shell.js". Addresses that don't fit, such as those of API calls, give an empty list and drop
  // out.
  const files = addresses.flatMap(
    (address) => /assets\/(.*)-[\w-]{8}(\.\w+)$/.exec(address)?.slice(1).join("") ?? [],
  );
  const ofEveryStart = ["index.css", "index.js", "rolldown-runtime.js", "shell.js", "theme.js"];
  const ofTheWidget = ["change-phone.js", "changes.js", "form-page.js", "maskedFields.js"];
  // Compares the whole list, so a script too many fails the test just as a missing one does. The
  // order of loading may vary, hence the sorting.
  expect(files.sort()).toEqual([...ofEveryStart, ...ofTheWidget].sort());
  expect(await page.locator(".buttons-holder").evaluate((row) => getComputedStyle(row).display)).toBe(
    "contents",
  );
});

test.each(["GET users/me", "GET countries"])("a widget offers to refresh when %s fails", async (call) => {
  // So many times that repeated attempts fail as well, until the faults are cleared.
  journey.api.faults.add({ call, times: 99, failure: "no-answer" });
  await openPhone();
  await widgetShows(loadingFailed);

  journey.api.faults.clear();
  await journey.page.getByText("Refresh").click();
  await currentNumberIs(number);
});

test("an expired token is told to the host, whose new one fills the widget", async () => {
  await openPhone({ config: { auth: "expired" } });
  await journey.waitForCommand(/unauthorized-error/);
  await widgetShows(loadingFailed);
  // One message is all the host gets, even if the token was refused for more than one call.
  expect(journey.commands().filter((url) => url.includes("unauthorized-error"))).toHaveLength(1);
  // Nobody taps "Refresh" here: the new token alone has to make the widget load again.
  await journey.send("change-auth", { auth: journey.api.operator.findPlayer("river_mira")!.token });
  await currentNumberIs(number);
  await journey.page.getByText(loadingFailed).waitFor({ state: "detached" });
});

test("language, theme and the host's own texts change around what the player has typed", async () => {
  await openPhone();
  const { page } = journey;
  await page.getByLabel("New number").fill("+49170");
  await journey.send("change-locale", { locale: "de" });
  await widgetShows("Neue Nummer");
  await journey.waitForCommand(/change-locale-key\/\?localeKey=de/);

  const pageColor = () =>
    page.locator(".poker-widget").evaluate((root) => getComputedStyle(root).backgroundColor);
  const former = await pageColor();
  await journey.send("change-theme", { data: { themeKey: "UI_TABLET_BLUE_WHITE" } });
  await expect.poll(pageColor).not.toBe(former);
  // The field is looked up by its German label by now, and still holds what was typed under the
  // English one.
  await currentNumberIs("+49170", "Neue Nummer");
});

test("another player sees nothing of the former one, whose data may still be on their way", async () => {
  const { api } = journey;
  // Sends the token before the id; the last test of this group has them the other way round.
  const changePlayer = async (nick: string) => {
    const { id, token } = api.operator.findPlayer(nick)!;
    await journey.send("change-auth", { auth: token });
    await journey.send("change-player-id", { playerId: id });
  };

  const formerDetails = api.faults.hold({ call: "GET users/me" });
  await openPhone();
  // The held call must have gone out for the first player before the change, or there would be no
  // late answer to ignore.
  await expect.poll(() => api.callsOf("GET users/me")).toHaveLength(1);
  await changePlayer("OttoFolds");
  formerDetails.release();
  // Gives the late answer time to reach the page, where it could overwrite the new player's data.
  await journey.settle();
  await currentNumberIs("No number yet");

  await changePlayer("river_mira");
  await currentNumberIs(number);
  api.faults.hold({ call: "GET users/me", times: 3 });
  await changePlayer("OttoFolds");
  await currentNumberIs("");
  // The last call is still unanswered, so the empty field above was seen while loading and doesn't
  // come from the new player's data.
  await expect.poll(() => api.callsOf("GET users/me").at(-1)?.answer).toBeUndefined();
});

test("what the host says reaches the widget, and the calls that it sends", async () => {
  const newNumber = "+4930901234";
  const toWidget = (type: string) => journey.send(type, { widgetType: "change-phone" });
  await openPhone();
  await currentNumberIs(number);
  // The clipboard's text goes to where the selection is, so the field has to be selected first.
  await journey.page.getByLabel("New number").selectText();
  await journey.send("clipboard-text", { text: newNumber });
  await journey.send("change-captcha", "solved");
  await toWidget("ok");
  await widgetShows("Code sent to your new number");
  expect(journey.api.callsOf("POST v2/users/me/change/phone")).toMatchObject([
    { query: { captcha: "solved" }, fields: { phoneNumber: newNumber } },
  ]);

  await journey.send("update-user-details", {});
  await expect.poll(() => journey.api.callsOf("GET users/me")).toHaveLength(2);
  await toWidget("close");
  await journey.waitForCommand(/on-close/);
});

test("what was loaded between a new player's id and their token gives way to their own", async () => {
  const { id, token } = journey.api.operator.findPlayer("OttoFolds")!;
  const login = () => journey.page.getByLabel("Nickname").inputValue();
  await journey.openWidget({ widgetType: "change-password" });
  await expect.poll(login).toBe("river_mira");

  // With the new id but the old token, the widget can load only the former player's data; settling
  // lets that happen before the token comes.
  await journey.send("change-player-id", { playerId: id });
  await journey.settle();
  await journey.send("change-auth", { auth: token });
  await expect.poll(login).toBe("OttoFolds");
});
