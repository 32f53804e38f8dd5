/*
 * Mounts the shell's registered views in a real browser page and checks them from outside, by what
 * they draw and which notices they send. createShell builds the page, fills the facade with small
 * models, registers the views and a toy widget, and hands back the embedded root. From there a
 * test starts its listeners, shows something with page.show, then acts through model parameters,
 * keys or clicks and compares the recorded payloads. The page variable is shared by all tests, so
 * createShell has to run before anything touches it, and the hook after each test takes the page
 * away again.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { BaseModel } from "#framework/BaseModel";
import { listenTo } from "#framework/testing";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import { createKitPage, type KitPage } from "#kit/testing";
import * as WidgetType from "#registry/WidgetType";
import { PokerWidgetFileInputModel } from "../files/PokerWidgetFileInputModel";
import { registerEmbeddedRoot, registerShellViews } from "./index";

/**
 * Prefix of the models and views that widgets share; names are joined to it with two dashes.
 */
const SCOPE = "PokerWidgets";
/**
 * Scope of a single widget: shared scope, type and key. PokerWidgets--toy--0 therefore belongs to
 * the root shown with widgetType toy and widgetKey 0, and the two must be changed together.
 */
const ENTRY = `${SCOPE}--toy--0`;
let page: KitPage;

afterEach(() => {
  page.remove();
  // The root font size sits on the document element, outside the kit page, so the 80% that the
  // first test brings about would otherwise carry over into the next one.
  document.documentElement.style.fontSize = "";
});

/** A shell with its models and a toy widget whose page is 500 wide. */
function createShell() {
  // These parameters have to be in place before a view is shown. The qt wrapper matters to the
  // file field test, and the enter hot key to the tests that press Enter.
  page = createKitPage({
    [`${SCOPE}--isEmbedded`]: true,
    [`${SCOPE}--rootRendering`]: true,
    [`${SCOPE}--wrapper`]: "qt",
    [`${SCOPE}--design`]: "phone",
    popupHotKeys: { okPopup: "enter", closePopup: "esc" },
    pokerWidgetTypeEnum: WidgetType,
  });
  const { facade } = page;
  // The model's own name and the name it is registered under are built from the same parts, so a
  // view that looks a model up by its full name finds the object that the test holds.
  const addModel = (name: string, data: Record<string, unknown>, scope = SCOPE) => {
    const model = new BaseModel(`${scope}--${name}`, data, { async: false });
    facade.registerModel(`${scope}--${name}`, model);
    return model;
  };
  const texts = new BaseModel(
    `${SCOPE}--POKER_WIDGET_LOCALIZATION_MODEL`,
    { localeKey: "en" },
    { async: false },
  );
  // The methods are put onto the model itself, so texts stays the registered object and a later
  // change of localeKey reaches the views. Each text comes back as its key, which is why tests
  // expect words such as common-cancel on the page.
  facade.registerModel(
    `${SCOPE}--POKER_WIDGET_LOCALIZATION_MODEL`,
    Object.assign(texts, { getLocalizedText: (key: string) => key, getAwaitedModules: () => 0 }),
  );
  // The width of 400 is chosen against the toy page's 500: 400 / 500 = 0.8, the scale of 80% that
  // the first test looks for.
  const models = {
    texts,
    screens: addModel("POKER_WIDGET_SCREENS_MODEL", { screens: [], activeWidgets: {}, forceRenderTime: 0 }),
    themes: addModel("POKER_WIDGET_THEMES_MODEL", {
      themeKey: "UI_PHONE_BLACK",
      themeVariant: "default",
      themeColor: "dark",
      theme: {},
    }),
    window: addModel("POKER_WIDGET_WINDOW_MODEL", { width: 400, height: 800, rendered: false }),
    errors: addModel("POKER_WIDGET_ERROR_MODEL", { showed: false, listErrors: ["a fault"] }),
  };
  // The setup answers this notice itself: rendered begins as false and turns true once the views
  // ask for the root's children.
  facade.addNotificationListener(`${SCOPE}--POKER_WIDGET_RENDER_ROOT_CHILDREN`, () =>
    models.window.setParam("rendered", true),
  );

  class ToyPage extends PokerWidgetBaseContainer {
    override render() {
      // The page component is looked up by name through the widget, so the test runs the
      // registered view and not an import of its own.
      const Page = this.getWidgetsScopePrototypeComponent("PokerWidgetPageContainer");
      return (
        <Page scopeName={this.getScopeName()} width={500}>
          toy in {this.context.locale}
        </Page>
      );
    }
  }
  // Only the two methods that registration needs here, each passing on to the facade under the
  // scoped name. It is no full registrar, hence the casts to never below.
  const registrar = {
    registerScopeParam: (scope: string, key: string, value: unknown) =>
      facade.registerParam(`${scope}--${key}`, value),
    registerScopeParamDefault: (scope: string, key: string, value: unknown) =>
      facade.registerParamDefault(`${scope}--${key}`, value),
  };
  registerShellViews(registrar as never, SCOPE);
  registerEmbeddedRoot(registrar as never, SCOPE);
  facade.registerParam(`${ENTRY}--contentContainer`, ToyPage);
  // The entry's wrapper is an alias of the shared one, while its content is the toy page
  // registered under the entry's own scope.
  facade.addAliasParam(`${ENTRY}--wrapperContainer`, `${SCOPE}--PokerWidgetWrapperContainer`);
  return { facade, models, Root: page.get(`${SCOPE}--POKER_WIDGET_EMBEDDED_ROOT_CONTAINER`) };
}

test("a widget's page appears with its entry, at the window's scale, in the player's language", async () => {
  const { facade, models, Root } = createShell();
  // Listening starts before the first show, or the notice of mounting would be missed.
  const notices = ["WIDGET_MOUNTED", "WIDGET_UPDATE_PROPS", "WIDGET_UNMOUNTED"].map((name) =>
    listenTo(facade, name),
  );
  const contentMounted = listenTo(facade, `${SCOPE}--POKER_WIDGET_MOUNTED`);
  await page.show(<Root scopeName={SCOPE} widgetType="toy" widgetKey="0" />);
  // No widget is active yet, so the frame is there with nothing in it.
  expect(page.find(".poker-widget .poker-widget-content").textContent).toBe("");

  // The entry becomes active and the language changes right after it; the page has to end up with
  // the later language.
  models.screens.setParam("activeWidgets", { [ENTRY]: 1 });
  models.texts.setParam("localeKey", "de");
  await vi.waitFor(() => expect(page.find(".poker-widget-page").textContent).toBe("toy in de"));
  expect(document.documentElement.style.fontSize).toBe("80%");
  // The change of language must not mount the content a second time.
  expect(contentMounted).toHaveLength(1);
  expect(page.find(".poker-widget .poker-widget").className).toContain("PokerWidgets_old_widgets_c_black");

  // The same type and key with new properties is an update of the mounted widget, and showing null
  // then unmounts it.
  await page.show(<Root scopeName={SCOPE} widgetType="toy" widgetKey="0" widgetProps={{ a: 1 }} />);
  await page.show(null);
  const request = { widgetType: "toy", widgetKey: "0", keep: false };
  const changed = { ...request, widgetProps: { a: 1 } };
  // Mounting tells of no properties, since none were given; the update and the unmounting both
  // carry the latest ones, a = 1.
  expect(notices).toEqual([[request], [changed], [changed]]);
});

test("a widget shows the screens of all widgets and its own, but not those of others", async () => {
  const { facade, models, Root } = createShell();
  const hidden = listenTo(facade, `${ENTRY}--W_ERROR_HIDE_SCREEN`);
  const base = { prototype: "WIDGET_ERROR_POPUP_CONTAINER", scopeName: ENTRY, containerScopeName: SCOPE };
  // The two screens differ in widgetScope, while their prototype and scopeName are the same, so it
  // must be widgetScope that keeps the first one out of this widget.
  models.screens.setParam("screens", [
    { ...base, id: 1, widgetScope: `${SCOPE}--other--0`, data: { text: "of another" } },
    { ...base, id: 2, widgetScope: ENTRY, data: { text: "of this one", parentScopeName: SCOPE } },
  ]);
  await page.show(<Root scopeName={SCOPE} widgetType="toy" widgetKey="0" />);

  expect(page.element.querySelectorAll(".WidgetErrorContainer")).toHaveLength(1);
  expect(page.find(".WidgetErrorContainer__title").textContent).toBe("pw-error");
  await userEvent.click(page.find(".ok_button"));
  // The notice goes out in the entry's scope, but the scopeName it carries is the shared one.
  expect(hidden).toEqual([{ id: 2, scopeName: SCOPE }]);
});

test("the host's keys reach the widget, and three long touches open the list of errors", async () => {
  const { facade, models, Root } = createShell();
  // The host's keys arrive in the scope of the widget's type, without the key 0 at its end.
  const ok = listenTo(facade, `${SCOPE}--toy--WA_OK`);
  const toggled = listenTo(facade, "SHOW_ALL_ERROR");
  await page.show(<Root scopeName={SCOPE} widgetType="toy" widgetKey="0" />);
  const content = page.find(".poker-widget-content");
  // Keys go to whatever has the focus, so the content needs it before the first stroke.
  content.focus();
  await userEvent.keyboard("{Enter}{Control>}{Alt>}{PageUp}{/Alt}{/Control}");
  expect(ok).toEqual([{ widgetType: "toy" }]);
  expect(toggled).toHaveLength(1);

  // dispatchEvent gives false when a handler prevented the default. False thus means that the
  // widget took the key, true that it left it to the element. Without cancelable the answer would
  // be true in any case, and without bubbles a handler further up would hear nothing.
  const press = (target: Element, key: string, repeat = false) =>
    target.dispatchEvent(new KeyboardEvent("keydown", { key, repeat, bubbles: true, cancelable: true }));
  // A held Enter is still taken from the browser, but it sends no second WA_OK, as the count after
  // the loop shows.
  expect(press(content, "Enter", true)).toBe(false);
  // Elements with a use of their own for Enter: the stroke has to stay with them and must not
  // reach the host as an OK. The markup doubles as the message, so a failure names its element.
  for (const markup of ["<a href='#'>", "<button>", "<select>", "<i role=checkbox>", "<textarea>"]) {
    content.insertAdjacentHTML("beforeend", markup);
    expect(press(content.lastElementChild!, "Enter"), markup).toBe(true);
    content.lastElementChild!.remove();
  }
  expect(ok).toHaveLength(1);

  models.errors.setParam("showed", true);
  await vi.waitFor(() => expect(page.find(".widgetErrors").textContent).toContain("a fault"));
});

test("a prompt passes on what was typed, closes by itself, and keeps its keys from the widget below", async () => {
  const { facade, models, Root } = createShell();
  const ok = listenTo(facade, `${SCOPE}--toy--WA_OK`);
  const removed = listenTo(facade, `${SCOPE}--POKER_WIDGET_REMOVE_SCREEN`);
  const confirm = vi.fn();
  // It has no widgetScope, unlike the screens in the test above, and is shown in the toy's root
  // all the same.
  const prompt = {
    id: 5,
    prototype: "POKER_WIDGET_PROMPT_CONTAINER",
    scopeName: SCOPE,
    containerScopeName: SCOPE,
  };
  models.screens.setParam("screens", [{ ...prompt, data: { title: "Join code", confirm } }]);
  await page.show(<Root scopeName={SCOPE} widgetType="toy" widgetKey="0" />);
  // The prompt takes the focus a moment after it appears; keys sent earlier would land elsewhere.
  await vi.waitFor(() => expect(document.activeElement?.tagName).toBe("INPUT"));
  expect(page.find(".PokerWidgetPromptContainer__title").textContent).toBe("Join code");
  await userEvent.keyboard("{Enter}");
  // Nothing was typed, so there is no value for main, not even an empty string.
  expect(confirm).toHaveBeenCalledWith({ values: {} });
  // The prompt only asks to be removed. The list of screens stays as the test set it, so the
  // prompt is still there for the second round of typing.
  expect(removed).toEqual([{ id: 5 }]);

  await userEvent.keyboard("AB12{Enter}");
  expect(confirm).toHaveBeenLastCalledWith({ values: { main: "AB12" } });
  expect(ok).toEqual([]);
});

test("a form shows its elements, tells what the player changes, and says when it couldn't copy", async () => {
  const { facade } = createShell();
  // A copy that reports false is what leads to the error notice further down.
  const helper = { selectAllText: vi.fn(), copyToClipboard: () => false };
  facade.registerParam("helperModel", helper);
  const errors = listenTo(facade, `${SCOPE}--POKER_WIDGET_SHOW_ERROR`);
  const [onChange, onSubmit, onCancel] = [vi.fn(), vi.fn(), vi.fn()];
  const Form = page.get(`${SCOPE}--WIDGETS_FORM_COMPONENT`);
  // The account leaves read_only out and the number sets it to false, which makes the difference
  // when both are typed into. The signature is a type that the form draws nothing for, so four
  // elements give three fields.
  const elements = [
    { type: "text", name: "account", label: "Account", value: "DE89", copy_button: true },
    { type: "text", name: "number", label: "Number", value: "", read_only: false, errors: ["Missing", "?"] },
    { type: "select", name: "bank", label: "Bank", value: "a", multiOptions: { a: "First", b: "Second" } },
    { type: "signature", name: "later" },
  ];
  const handlers = { onElementValueChange: onChange, onCancel };
  await page.show(<Form elements={elements} {...handlers} onSubmit={onSubmit} />);
  await vi.waitFor(() => page.find(".cancel"));
  expect(page.element.querySelectorAll(".FormField")).toHaveLength(3);
  expect(page.find(".FormField__error").textContent).toBe("Missing");

  await userEvent.type(page.find("input.account"), "1");
  await userEvent.type(page.find("input.number"), "7");
  await userEvent.click(page.find(".Select.bank"));
  await userEvent.click(await vi.waitFor(() => page.find("[role=option]:last-child")));
  // The digit typed into the account is missing here: without read_only: false a field reports no
  // change. The select reports the option's key, b, and not its label.
  expect(onChange.mock.calls).toEqual([
    ["number", "7"],
    ["bank", "b"],
  ]);
  await userEvent.click(page.find(".WidgetsFormComponent__copy_button"));
  expect(helper.selectAllText).toHaveBeenCalledWith(page.find("input.account"));
  expect(errors).toEqual([{ text: "common-copy-failed" }]);

  expect(page.find(".cancel").textContent).toBe("common-cancel");
  // Without onSubmit there is nothing to cancel, and the same button reads as an OK.
  await page.show(<Form elements={elements} {...handlers} />);
  expect(page.find(".cancel").textContent).toBe("common-ok");
});

test("inside the native client a file field leaves the choice of the file to it", async () => {
  const { facade } = createShell();
  const files = new PokerWidgetFileInputModel(SCOPE);
  facade.registerModel(files.getType()!, files);
  const requests = listenTo(facade, `${SCOPE}--PW_SELECT_FILE`);
  const [onCompleteReadFile, onChange] = [vi.fn(), vi.fn()];
  const FileField = page.get(`${SCOPE}--PokerWidgetFileInputFieldContainer`);
  const props = { scopeName: SCOPE, acceptFormats: ["image/png"], maxFileSize: 5 };
  await page.show([
    <FileField key="front" {...props} className="front" {...{ onCompleteReadFile, onChange }} />,
    <FileField key="back" {...props} className="back" disabled />,
  ]);
  expect(page.element.querySelector("input")).toBeNull();
  // The button is disabled; force skips the wait for it to become clickable. That it asked for
  // nothing shows in the single request below.
  await userEvent.click(page.find(".back .upload-button"), { force: true });
  await userEvent.click(page.find(".front .upload-button"));
  expect(requests).toEqual([{ fileInputKey: expect.any(String), acceptFormats: ["image/png"], maxSize: 5 }]);

  const [{ fileInputKey }] = requests as [{ fileInputKey: string }];
  // Plays the client's answer. The key from the request leads it to the front field: the contents
  // go to onCompleteReadFile, the name to onChange, and the back field keeps its own text.
  files.sendFileInputChangeImage(fileInputKey, { file: "data:,", fileName: "id.png" });
  expect(onCompleteReadFile).toHaveBeenCalledWith("data:,");
  expect(onChange).toHaveBeenCalledWith({ fileName: "id.png" });
  await vi.waitFor(() => expect(page.find(".front .file-name").textContent).toBe("id.png"));
  expect(page.find(".back .file-name").textContent).not.toBe("id.png");
});

test("a title bar's refresh is for the whole widget, unless somebody takes it", async () => {
  const { facade } = createShell();
  // The title bar belongs to the entry, but its refresh is sent in the scope of the widget's type.
  const refreshed = listenTo(facade, `${SCOPE}--toy--PW_REFRESH`);
  const Navigation = page.get(`${SCOPE}--WIDGET_NAVIGATION_CONTAINER`);
  await page.show(<Navigation scopeName={ENTRY} title="Toys" showRefreshButton />);
  await userEvent.click(page.find(".SimpleButton"));
  expect(refreshed).toHaveLength(1);

  const onRefresh = vi.fn();
  await page.show(<Navigation scopeName={ENTRY} title="Toys" showRefreshButton onRefresh={onRefresh} />);
  await userEvent.click(page.find(".SimpleButton"));
  expect(onRefresh).toHaveBeenCalledOnce();
  // Still the one from the first click: a handler of its own replaces the notice.
  expect(refreshed).toHaveLength(1);
});
