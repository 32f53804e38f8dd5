/*
 * Checks, form by form, how a button shows that its call is under way. A table describes what to
 * open, fill and tap; one test runs over it, holds all calls after the tap and looks at the page
 * in that state, then releases them and waits for the notice to go. A separate test covers a
 * button that waits for a payment method instead of a call of its own. All of them share one
 * journey.
 */
import { expect, test } from "vitest";
import { type Opening, typeInto, useJourney } from "./support/journey";

const journey = useJourney();

/**
 * Whatever a row holds beyond the fields named here is passed on to open the widget.
 */
interface Form extends Opening {
  /** Texts by the labels of their fields. */
  texts?: Record<string, string>;
  /**
   * Runs after the texts have been typed and before calls are held, so it may load things itself.
   */
  before?(): Promise<unknown>;
  /** What is tapped, and what can be tapped meanwhile. */
  button: string;
  stays?: string;
  /** Another button shows the call where the tap leads on to the next step. */
  working?: string;
}

const tab = (defaultPage: string) => ({
  widgetType: "cashier",
  config: { "widget-cashier": { defaultPage } },
});

/**
 * Takes whichever option comes first, for forms where the choice itself doesn't matter.
 */
async function chooseFirst(select: string) {
  await journey.page.locator(select).click();
  await journey.page.getByRole("option").first().click();
}

const secret = "ace-of-clubs";

const forms: Form[] = [
  { widgetType: "change-phone", texts: { "New number": "+447700900555" }, button: "Send codes" },
  {
    widgetType: "change-display-name",
    texts: { "Display name": "Mira R" },
    button: "Ok",
    stays: "Cancel",
  },
  {
    widgetType: "change-password",
    texts: { "Current password": "river-card-9", "New password": secret, Repeat: secret },
    button: "Save",
    stays: "Cancel",
  },
  { widgetType: "change-address", setUp: "Filled and editable", button: "Save" },
  {
    widgetType: "forgot-password",
    texts: { "Phone number": "+447700900123" },
    button: "Send",
    stays: "Cancel",
  },
  { widgetType: "user-activation", button: "Send code", stays: "Close" },
  {
    widgetType: "registration-form",
    texts: { Nickname: "new_nora", "E-mail": "n@example.com", Password: secret, "Repeat password": secret },
    button: "Next",
    stays: "Close",
  },
  {
    widgetType: "tfa-operations",
    before: () => journey.page.getByRole("checkbox").first().click(),
    button: "Save",
    working: "Send code",
    stays: "Cancel",
  },
  {
    widgetType: "referral",
    texts: { Name: "Greta", "E-mail": "greta@example.com" },
    before: () => chooseFirst(".promoId .Select"),
    button: "Send invitation",
    stays: "Friends",
  },
  { widgetType: "referral", setUp: "Friends first", button: "Resend", stays: "Invite" },
  { widgetType: "promo", button: "Accept: Welcome chip", working: "Accept", stays: "Details" },
  {
    widgetType: "promo-list",
    before: () => journey.page.getByRole("img", { name: "High roller pass" }).click(),
    button: "Join for €15.00",
  },
  {
    ...tab("deposit"),
    // The method comes first, since the amount is typed into that method's own field.
    before: async () => {
      await journey.tap("Express");
      await journey.page.locator(".method-amount input").fill("20");
    },
    button: "Deposit now",
    stays: "History",
  },
  {
    ...tab("history"),
    before: () => journey.tap(/^Cashout/),
    button: "Cancel cashout",
    stays: "Transfer",
  },
];

test.for(forms)("$widgetType: “$button” shows that it works, and nothing lies on the form", async (form) => {
  // Without a text of its own, the working button is taken to be the tapped one. For the
  // promotion, "Accept: Welcome chip" is tapped but "Accept" is expected.
  const { texts = {}, before, button, stays, working = button, ...opening } = form;
  await journey.open({ frame: "phone", ...opening });
  const { page, api } = journey;
  for (const [label, text] of Object.entries(texts))
    await typeInto(page.getByLabel(label).and(page.locator("input")).first(), text);
  await before?.();
  await journey.settle();

  // Held only after the page has settled, so that loading the form isn't caught. The high count
  // also covers calls that follow the first.
  const held = api.faults.hold({ call: "*", times: 99 });
  await journey.tap(button);
  await held.arrived;
  // Comparing the whole list demands that exactly one button shows work.
  await expect.poll(() => page.locator(".button-working").allInnerTexts()).toEqual([working]);
  expect(await page.locator(".poker-widget-spinner:visible").count()).toBe(0);
  // A trial click makes all checks of a real one, including that nothing covers the button, but
  // doesn't press it.
  if (stays) await page.getByRole("button", { name: stays, disabled: false }).first().click({ trial: true });
  const status = page.getByRole("status").filter({ hasText: "in progress" });
  await expect.poll(() => status.textContent()).toContain(working);
  held.release();
  await status.waitFor({ state: "detached" });
});

test("a button that only waits for its method says nothing, and keeps its look and its place for Tab", async () => {
  await journey.open({ frame: "phone", ...tab("deposit") });
  // Holds the script of the method, not a call that the player has sent.
  const held = journey.api.faults.hold({ call: "outside/provider/tag.js" });
  await journey.tap("Express");
  await held.arrived;
  // Looks busy, yet isn't marked as disabled and can still be reached with Tab.
  await journey.page.locator(".payment-button.button-working:not(.disable)[tabindex='0']").waitFor();
  expect(await journey.page.locator(".status-line").textContent()).toBe("");
  held.release();
  await journey.rest();
});
