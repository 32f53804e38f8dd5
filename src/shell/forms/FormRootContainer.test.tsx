/*
 * Renders the form page in a browser with a real screen model and no controller, so the test
 * itself sets the fields, values and flags. It judges the page by the notices it sends: change and
 * save in the entry's scope, close in the type's.
 */
import { expect, test } from "vitest";
import { page as browserPage, userEvent } from "vitest/browser";
import { listenTo } from "#framework/testing";
import { createKitPage } from "#kit/testing";
import { FormRootContainer } from "./FormRootContainer";
import { type FormNames, formScreenModel } from "./formScreen";

const TYPE = "PokerWidgets--nick";
const ENTRY = `${TYPE}--1`;

const names: FormNames = {
  screenModel: "NICK_MODEL",
  notices: { change: "CHANGE", save: "SAVE", sent: "SENT", refused: "REFUSED" },
  texts: { title: "Your nick", save: "Save", cancel: "Cancel", requestFailed: "failed" },
};

test("a form appears when it is ready, and tells what the player does with it", async () => {
  const texts = { getLocalizedText: (key: string) => key };
  const Page = ({ children }: { children?: unknown }) => children;
  // `closable` lies in the type's scope; without it there would be no Cancel button to press
  // below.
  const { facade, show, element, remove } = createKitPage({
    [`${TYPE}--closable`]: true,
    "PokerWidgets--PokerWidgetPageContainer": Page,
  });
  facade.registerModel("PokerWidgets--POKER_WIDGET_LOCALIZATION_MODEL", texts as never);
  const screen = new (formScreenModel(names.screenModel))(ENTRY);
  facade.registerModel(`${ENTRY}--${names.screenModel}`, screen);
  const changes = listenTo(facade, `${ENTRY}--CHANGE`);
  const saves = listenTo(facade, `${ENTRY}--SAVE`);
  const closes = listenTo(facade, `${TYPE}--WA_CLOSE`);
  const press = (name: string) => userEvent.click(browserPage.getByRole("button", { name }));

  await show(<FormRootContainer scopeName={ENTRY} names={names} />);
  expect(element.querySelector("form")).toBeNull();
  screen.setFields({ nick: { label: "Nick" } });
  screen.setValues({ nick: "Ac" });
  screen.setScreenReady(true);
  // The field already holds "Ac" from the model, so one typed letter must report the whole text
  // "Ace".
  await userEvent.type(browserPage.getByLabelText("Nick"), "e");
  expect(changes).toEqual([{ key: "nick", value: "Ace" }]);

  await press("Save");
  await press("Cancel");
  // No controller answers the tap on Save, so the flag of a request under way is set by hand.
  screen.setRequested(true);
  await expect.element(browserPage.getByRole("button", { name: "Save" })).toBeDisabled();
  expect([saves.length, closes.length]).toEqual([1, 1]);
  remove();
});
