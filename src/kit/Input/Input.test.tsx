import { Component } from "preact";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { wait } from "#framework/utils";
import type { AnyView } from "#framework/viewUtils";
import { unknownCountry } from "#services/records";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

beforeEach(() => {
  page = createKitPage();
});

afterEach(() => {
  page.remove();
});

/** Keeps the value as widgets do. */
class Owner extends Component<{ of: AnyView; value?: string; [prop: string]: unknown }, { value: string }> {
  override state = { value: this.props.value ?? "" };

  override render({ of: Field, ...props }: Owner["props"]) {
    const onChange = (change: string | { target: HTMLInputElement }) =>
      this.setState({ value: typeof change === "string" ? change : change.target.value });
    return <Field {...props} value={this.state.value} onChange={onChange} />;
  }
}

const input = () => page.find<HTMLInputElement>("input");
const caret = () => input().selectionStart;

test("a masked field keeps the caret while the player types, deletes and pastes", async () => {
  const props = { componentType: "mask", mask: "__/__ __", formatChars: { _: "[0-9]" } };
  await page.show(<Owner of={page.get("INPUT")} {...props} />);
  await userEvent.click(input());
  await vi.waitFor(() => expect(caret()).toBe(0));
  await userEvent.keyboard("12x3");
  expect(input().value).toBe("12/3_ __");
  expect(caret()).toBe(4);

  await userEvent.keyboard("{ArrowLeft}{ArrowLeft}{Backspace}");
  expect(input().value).toBe("13/__ __");
  expect(caret()).toBe(1);
  await userEvent.keyboard("9");
  expect(input().value).toBe("19/3_ __");
  expect(caret()).toBe(3);

  input().setSelectionRange(0, 5);
  document.execCommand("insertText", false, "45 67 8");
  expect(input().value).toBe("45/67 8_");
  expect(caret()).toBe(7);
});

test.each([
  ["number", "12a3", "123"],
  ["input", "12a3", "12a3"],
])("a field of the kind %s reports its text first", async (componentType, typed, reported) => {
  const Input = page.get("INPUT");
  const onChange = vi.fn();
  await page.show(<Input componentType={componentType} onChange={onChange} />);
  input().focus();
  document.execCommand("insertText", false, typed);
  expect(onChange).toHaveBeenCalledWith(reported, expect.any(Event));
  await wait(0);
  expect(input().value).toBe("");
});
