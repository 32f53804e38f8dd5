/*
 * Runs the search panel in a browser, with `Games` as the list that owns it. `Games` keeps the
 * text and prints it into an output, where the tests read what `onChange` has reported.
 */
import { useState } from "preact/hooks";
import { afterEach, beforeEach, expect, test } from "vitest";
import { page as screen, userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

beforeEach(() => {
  page = createKitPage();
});

afterEach(() => {
  page.remove();
});

/**
 * The given props come last, so a test can replace those set here.
 */
function Games(props: Record<string, unknown>) {
  const Panel = page.get("SEARCH_PANEL");
  const [text, setText] = useState("");
  return (
    <Panel ownerClassName="games" label="Search" value={text} onChange={setText} {...props}>
      <output>{text}</output>
    </Panel>
  );
}

test("the list hears what is typed, and a text can be cleared after the field has lost the focus", async () => {
  await page.show(<Games />);
  await userEvent.tab();
  await expect.element(screen.getByRole("textbox", { name: "Search" })).toHaveFocus();
  await userEvent.keyboard("reef");
  expect(page.find("output").textContent).toBe("reef");

  // Without the focus in the field, the clear button must still be there and work.
  page.find("input").blur();
  await userEvent.click(page.find(".clear_input"));
  expect(page.find("output").textContent).toBe("");
});

test("it wears the list's class names and styles, and can hold other filters alone", async () => {
  const styles: Record<string, object> = {
    inputs: { variant: "rounded", color: "light" },
    search_input: { color: "blue" },
  };
  await page.show(<Games getOwnerTheme={(part: string) => styles[part]} />);
  const input = page.find(".games__bottom_panel .games__form_field.search_form_field .games__input");
  // The style of `search_input` is laid over that of `inputs`: blue replaces light, while rounded
  // stays because nothing overrides it.
  expect(input).toHaveClass("search_input", "Input_v_rounded", "Input_c_blue");

  await page.show(<Games useSearch={false} />);
  expect(page.find(".games__bottom_panel").innerHTML).toBe("<output></output>");
});
