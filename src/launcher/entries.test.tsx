import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Facade } from "#framework/Facade";
import { withFields } from "#framework/modelWith";
import { listenTo } from "#framework/testing";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import { WidgetBaseRootContainerFull } from "#framework/widget/WidgetBaseRootContainerFull";
import { WidgetRootController } from "#framework/widget/WidgetRootController";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import { QZPokerWidgetLauncher } from "./QZPokerWidgetLauncher";

// Vitest moves this call above the imports, so the factory runs before the classes below exist.
// `NoteInitializer` is therefore read inside `fetchModule`, when a widget is opened, and not in
// the factory itself.
vi.mock(import("./widgetModules"), async (original) => {
  const modules = await original();
  const fetchModule: typeof modules.fetchModule = async (folder) =>
    folder === "widgets/promo" ? NoteInitializer : modules.fetchModule(folder);
  return { ...modules, fetchModule };
});

/**
 * With "2" as the default key, a test embeds the second widget by sending no more than a `second`
 * text.
 */
class NoteModel extends withFields(WidgetRootModel, { text: "", second: "", secondKey: "2" }) {}

const mirrors = { note: mirror<NoteModel>(ModelType.WIDGET_ROOT_MODEL) };

/** Shows its text, and a second widget of its own type with the text for that one. */
class NoteView extends WidgetBaseRootContainerFull<object, Mirrored<typeof mirrors>> {
  override models() {
    return mirrors;
  }

  override getContentBody() {
    const { text, second, secondKey } = this.state.note;
    // The key picks the entry: "2" leads to the scope `PokerWidgets--promo--2`. An empty `second`
    // ends the rendering below, and the embedded widget goes with it.
    const another = { widgetKey: secondKey, widgetProps: { text: second } };
    return (
      <>
        <p>{text}</p>
        {second && window.pokerWidgets?.render("promo", another)}
      </>
    );
  }
}

class NoteInitializer extends PokerWidgetBaseInitializer {
  constructor(scope: string) {
    super(`${scope}--promo`, "NOTE_INITIALIZER");
  }

  override initEntryWidgetDefault(scope: string) {
    super.initEntryWidgetDefault(scope);
    const [model, controller] = [ModelType.WIDGET_ROOT_MODEL, ControllerType.WIDGET_ROOT_CONTROLLER] as const;
    // The view is given by name and found under the same name in `defaults` below, so the string
    // and the class name must change together.
    this.registerWidgetScreen(scope, { view: "NoteView", model, controller });
    // The two base widths differ on purpose. For a window 1024 wide, key "1" gets 512, a scale of
    // 2, while other keys get 256, a scale of 4. An embedded widget that touched the page's scale
    // would thus show.
    this.registerScopeParts(scope, {
      defaults: { NoteView, baseWidth: window.innerWidth / (scope.endsWith("1") ? 2 : 4) },
      models: { [model]: NoteModel },
      controllers: { [controller]: WidgetRootController },
    });
  }
}

const address = window.location.href;
const root = document.createElement("div");
root.id = "rootUI";

/**
 * Paragraphs with the role `status` are left out, so that only the text of the widgets is
 * compared.
 */
const texts = () => [...root.querySelectorAll("p:not([role=status])")].map(({ textContent }) => textContent);
const setProps = (widgetKey: string, widgetProps: object) =>
  window.pokerWidgets?.send("set-props", { widgetType: "promo", widgetKey, widgetProps });
/**
 * Looks for the root model under its full scoped name, which exists as long as the entry does.
 */
const hasEntry = (key: string) =>
  Facade.instance.hasModel(`PokerWidgets--promo--${key}--${ModelType.WIDGET_ROOT_MODEL}`);
let commands: string[];

beforeEach(() => {
  commands = [];
  // The page itself is opened for key "1"; the embedded widgets use other keys.
  window.history.replaceState(null, "", "?widgetType=promo&widgetKey=1&design=phone");
  document.body.append(root);
  window.PokerInterface = {
    sendPokerCommand: (url) => commands.push(url),
    getConfig: () => ({ locale: "en" }),
  };
  new Facade();
  new QZPokerWidgetLauncher();
});

// The address and the body are shared by all tests of the file, so both are put back.
afterEach(() => {
  Facade.instance.removeAllControllers();
  window.history.replaceState(null, "", address);
  root.remove();
});

test("two widgets of one type have their own properties, and the first outlives the second", async () => {
  // One empty paragraph is the default text of `NoteModel`: it shows that the first widget has
  // been drawn and can take properties.
  await vi.waitFor(() => expect(texts()).toEqual([""]));
  setProps("1", { text: "first", second: "second" });
  await vi.waitFor(() => expect(texts()).toEqual(["first", "second"]));
  setProps("2", { text: "changed" });
  await vi.waitFor(() => expect(texts()).toEqual(["first", "changed"]));

  // Only `second` is sent, and the text "first" is expected to stay: new properties are merged
  // into the old ones.
  setProps("1", { second: "" });
  await vi.waitFor(() => expect(texts()).toEqual(["first"]));
  expect([hasEntry("1"), hasEntry("2")]).toEqual([true, false]);
});

test("an embedded widget leaves the page's scale and the host alone", async () => {
  await vi.waitFor(() => expect(texts()).toEqual([""]));
  setProps("1", { second: "second" });
  await vi.waitFor(() => expect(texts()).toEqual(["", "second"]));
  // The window's width divided by half of itself is 2, hence 200%. The embedded widget's quarter
  // would have given 400%.
  expect(document.documentElement.style.fontSize).toBe("200%");
  expect(commands.filter((url) => url.includes("on-rendered"))).toHaveLength(1);
});

test("an embedded widget that gets another key is another entry", async () => {
  await vi.waitFor(() => expect(texts()).toEqual([""]));
  setProps("1", { second: "second" });
  await vi.waitFor(() => expect(texts()).toEqual(["", "second"]));
  setProps("1", { second: "third", secondKey: "3" });
  await vi.waitFor(() => expect(texts()).toEqual(["", "third"]));
  expect([hasEntry("2"), hasEntry("3")]).toEqual([false, true]);
});

test("a widget that fails while it opens is told, and still hears what is said to it", async () => {
  // The launcher has already been made in `beforeEach`, but it opens the widget asynchronously, so
  // the spy is still in time. It fails one call only.
  vi.spyOn(NoteInitializer.prototype, "initEntryWidgetDefault").mockImplementationOnce(() => {
    throw new Error("Broken");
  });
  await vi.waitFor(() => expect(commands.join()).toContain("Something went wrong"));
  const heard = listenTo(Facade.instance, "PokerWidgets--promo--PW_REFRESH");
  window.pokerWidgets?.send("refresh", { widgetType: "promo" });
  // There is no wait here, so the message has to reach its listeners before `send` returns.
  expect(heard).toHaveLength(1);
});
