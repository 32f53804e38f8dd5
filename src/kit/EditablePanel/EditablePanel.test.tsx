/*
 * Writes and pastes into the editable panel in a browser and checks its markup, its reports and
 * the place of the caret. The owner keeps each reported markup and passes it back as the value, so
 * every change makes the full round trip. show mounts that owner and returns the editable element;
 * write sends key presses to it, while paste sends a made-up clipboard event. The panel ref gives
 * the tests access to pasteHtml.
 */
import { Component, createRef } from "preact";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";
import type { EditablePanel } from "./EditablePanel";

let page: KitPage;
/**
 * One spy serves all tests, so its calls have to be cleared before each.
 */
const onChange = vi.fn();
const panel = createRef<EditablePanel>();

beforeEach(() => {
  page = createKitPage();
  onChange.mockClear();
});

afterEach(() => {
  page.remove();
});

/**
 * Spelled as innerHTML gives it back, with double quotes and no closing slash, because the tests
 * compare markup as strings.
 */
const smile = '<img src="data:," alt=":)">';

/** Turns ":)" into a picture, and takes no other. */
const smilesHelper = {
  isValidNode: (node: Node) => node instanceof HTMLImageElement && node.alt === ":)",
  // Pictures have no textContent, so any that are already in the element are lost here.
  parseHTML: (element: Element) => element.textContent!.replace(/:\)/g, smile),
  convertUnicodeSymbols: (text: string) => text.replace(/:\)/g, smile),
};

/** Gives back what it is told, as owners do. */
class Owner extends Component<{ value?: string; [setting: string]: unknown }, { value?: string }> {
  /**
   * Read only when the owner is created; a later show with another value doesn't change it while
   * the owner stays mounted.
   */
  override state = { value: this.props.value };

  override render() {
    const Panel = page.get("EditablePanel");
    const change = (value: string, text: string) => {
      onChange(value, text);
      this.setState({ value });
    };
    return (
      <Panel
        ref={panel}
        disabled={false}
        placeholder="Message"
        {...this.props}
        {...this.state}
        onChange={change}
      />
    );
  }
}

async function show(props: object = {}): Promise<HTMLElement> {
  await page.show(<Owner {...props} />);
  return vi.waitFor(() => page.find("[role=textbox]"));
}

/** Writes at the end of the content, or after so many characters of its first text. */
async function write(content: HTMLElement, text: string, position?: number): Promise<void> {
  content.focus();
  if (position === undefined) getSelection()!.selectAllChildren(content);
  if (position === undefined) getSelection()!.collapseToEnd();
  else getSelection()!.collapse(content.firstChild, position);
  await userEvent.keyboard(text);
}

function paste(content: HTMLElement, text: string): void {
  content.focus();
  getSelection()!.selectAllChildren(content);
  getSelection()!.collapseToEnd();
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/plain", text);
  // The clipboard also offers markup, so a panel that read more than the plain text would be
  // noticed.
  clipboardData.setData("text/html", `<i>${text}</i>`);
  content.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
}

test("the owner hears what is written, as markup and as text, and the caret stays", async () => {
  const content = await show({ value: `${smile}ac` });
  const placeholder = page.find(".editable-panel-placeholder");
  expect(getComputedStyle(placeholder).visibility).toBe("hidden");
  await write(content, "!");
  expect(onChange).toHaveBeenLastCalledWith(`${smile}ac!`, ":)ac!");
  // Two letters are needed: if the round trip after the first "b" moved the caret, the second
  // would land elsewhere.
  getSelection()!.collapse(content.lastChild, 1);
  await userEvent.keyboard("bb");
  expect(content.textContent).toBe("abbc!");

  await userEvent.keyboard("{Control>}a{/Control}{Backspace}");
  expect(onChange).toHaveBeenLastCalledWith("", "");
  expect(getComputedStyle(placeholder).visibility).toBe("visible");
});

test("no more is taken than fits, and the caret stays where the rest was refused", async () => {
  const content = await show({ value: `${smile}ab`, maxLength: 5 });
  // The picture and "ab" take 3 of 5 characters, so only "cd" still fits.
  paste(content, "cdef");
  expect(content.textContent).toBe("abcd");
  onChange.mockClear();
  await write(content, "x");
  panel.current!.pasteHtml("y");
  expect(onChange).not.toHaveBeenCalled();

  // Joins neighbouring text nodes, so that offset 2 in the last one surely lies between "b" and
  // "c".
  content.normalize();
  getSelection()!.collapse(content.lastChild, 2);
  document.execCommand("insertText", false, "zz"); // as a keyboard on the screen does, without key presses
  expect(content.textContent).toBe("abcd");
  // The refused "zz" made 7 characters with the caret after 5. Undoing takes 2 off both, which
  // leaves the caret after the picture and "ab", so Backspace removes the "b".
  await userEvent.keyboard("{Backspace}x");
  expect(content.textContent).toBe("axcd");
});

test("markup from outside is only shown as far as it is harmless, pasted text never", async () => {
  const content = await show({
    value: "<b onclick='a()'>b</b><img src='x' onerror='a()'><script>s</script>",
  });
  expect(content.innerHTML).toBe('<b>b</b><img src="x">');
  panel.current!.pasteHtml("<i onclick='a()'>i</i>");
  expect(content.innerHTML).toBe('<b>b</b><img src="x">i');
  paste(content, "<u>u</u>");
  expect(content.textContent).toContain("<u>u</u>");
});

test("pictures need a service that knows them; without it, or where only text is allowed, text remains", async () => {
  let content = await show({ smiles: true });
  paste(content, "hi :)");
  expect(content.innerHTML).toBe("hi :)");
  // No service can vouch for the picture, so the content is reduced to its text and the picture
  // disappears.
  panel.current!.pasteHtml(`<b>!</b>${smile}`);
  expect(content.innerHTML).toBe("hi :)!");

  page.facade.registerParam("smilesHelper", smilesHelper);
  paste(content, " :)");
  expect(onChange).toHaveBeenLastCalledWith(expect.stringContaining(smile), expect.stringContaining(":)"));

  // Unmounts the owner, as the next one must start with its own value.
  await page.show(null);
  content = await show({ disableHTML: true, value: "ab" });
  await write(content, "{Enter}c", 1);
  expect(content.innerHTML).toBe("acb");
});

test("only a panel that isn't disabled can be written into", async () => {
  // Null forbids writing just as true does, but doesn't add the class.
  for (const disabled of [true, null]) {
    const content = await show({ disabled, value: "a" });
    expect(content.isContentEditable).toBe(false);
    expect(page.find(".editable-panel").classList.contains("disabled")).toBe(Boolean(disabled));
  }
});
