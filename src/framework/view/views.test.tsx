/*
 * These tests run the view layer in a real browser: mirrored models, repeated rendering, themes,
 * visibility, element sizes, file picking, a widget's root and window messages. Before each test a
 * new facade and an empty element are made, and `show` renders into that element. Showing the same
 * kind of view again updates the instance that is there, so a test plays a change of properties by
 * calling `show` several times. State therefore carries over from one call to the next within a
 * test, but not between tests.
 */
import { type ComponentChildren, render } from "preact";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import * as NotificationType from "#registry/NotificationType";
import { BaseModel } from "../BaseModel";
import type { Facade } from "../Facade";
import { createFacade, drawn, listenTo } from "../testing";
import { wait } from "../timing";
import { elementResizeDetectorMaker, findNode } from "../viewUtils";
import { PokerWidgetBaseContainer } from "../widget/PokerWidgetBaseContainer";
import { WidgetBaseRootContainerFull } from "../widget/WidgetBaseRootContainerFull";
import { BaseContainer } from "./BaseContainer";
import { CommonProvider, ThemeContext, WidgetContext, wrapContext, wrapTheme } from "./contexts";
import { FileInputField, type FileInputFieldProps } from "./FileInputField";
import { type Mirrored, mirror, mirrorParent, mirrorWidgets } from "./mirror";
import { ViewableMonitor } from "./ViewableMonitor";

let facade: Facade;
let page: HTMLElement;

beforeEach(() => {
  // The file test counts on this limit: its file of 10 bytes is read, the one of 11 bytes is
  // refused.
  facade = createFacade({ maxFileSize: 10, showIconInsteadOfNameInFileInput: false });
  page = document.body.appendChild(document.createElement("div"));
});

afterEach(() => {
  // Rendering nothing unmounts the views while their element is still in the document, so that
  // their unmounting hooks run before the next test.
  render(null, page);
  page.remove();
});

/**
 * Preact puts off the renders that state changes ask for, so the wait gives those set off by
 * mounting time to happen before the test looks at the page.
 */
async function show(view: ComponentChildren): Promise<void> {
  render(view, page);
  await wait(0);
}

interface PhoneState {
  /**
   * `hidden` is part of the type though `models` doesn't list it, so that `render` can show that
   * it stays out of the state.
   */
  phone: { number?: string; codes?: string[]; hidden?: string } | null;
}

class Phone extends BaseContainer<{ label?: string; onTap?: () => void }, PhoneState> {
  /**
   * One count for all instances; a test sets it to 0 just before the step it measures.
   */
  static rendered = 0;

  override models() {
    return { phone: { model: "PHONE", scope: true, fields: ["number", "codes"] } };
  }

  /** Besides the mirror, a view may listen to the same event by itself. */
  override onComponentMounted() {
    super.onComponentMounted();
    // A view mounted before the model exists skips this. The one with the key "late" mounts with
    // the model present and subscribes a second time, beside its mirror.
    if (this.hasModel("A--PHONE")) this.subscribeModelChange("A--PHONE", () => {});
  }

  override render() {
    Phone.rendered++;
    const { phone } = this.state;
    return (
      <p>
        {this.context.locale} {phone ? `${phone.number} ${phone.codes} ${phone.hidden}` : "nothing"}
      </p>
    );
  }
}

test("a container mirrors its declared fields while the model comes, changes and goes", async () => {
  await show(<Phone scopeName="A" />);
  // The text starts with a space because the locale in front of it is empty without a provider.
  expect(page.textContent).toBe(" nothing");

  const model = new BaseModel("A--PHONE", { number: "1", codes: ["x"], hidden: "secret" });
  facade.registerModel("A--PHONE", model);
  await wait(0);
  expect(page.textContent).toBe(" 1 x undefined");

  Phone.rendered = 0;
  // The field that isn't mirrored changes first, then the mirrored one; together they may cost a
  // single render.
  model.setParam("hidden", "other");
  model.setParam("number", "2");
  await vi.waitFor(() => expect(page.textContent).toBe(" 2 x undefined"));
  expect(Phone.rendered).toBe(1);

  facade.removeModel("A--PHONE");
  await wait(0);
  expect(page.textContent).toBe(" nothing");
  facade.registerModel("A--PHONE", new BaseModel("A--PHONE", { number: "3", codes: [] }));
  await wait(0);
  // An empty array becomes an empty string in the template, hence the two spaces after the 3.
  expect(page.textContent).toBe(" 3  undefined");

  // Another key makes Preact unmount the first view and mount a new one, which finds the model
  // already registered. After `show(null)` the model must have no listener left, neither from a
  // mirror nor from the view's own subscription.
  await show(<Phone key="late" scopeName="A" />);
  await show(null);
  expect(facade.getModel("A--PHONE")?.eventNames()).toEqual([]);
});

test("a mirror finds its model in the own, the parent or the widgets' scope", async () => {
  const name = "WIDGET_ROOT_MODEL";
  // Kept in a constant so that `models` returns it and `Mirrored<typeof mirrors>` derives the
  // state's type from the same object.
  const mirrors = { own: mirror(name), parent: mirrorParent(name), widgets: mirrorWidgets(name) };
  class Keys extends BaseContainer<object, Mirrored<typeof mirrors>> {
    override models() {
      return mirrors;
    }

    override render() {
      const { own, parent, widgets } = this.state;
      return `${own.widgetKey} ${parent.widgetKey} ${widgets.widgetKey}`;
    }
  }
  // Three models share a name and differ by scope. Each holds its scope as `widgetKey`, so the
  // text shows which one a mirror found. They are registered before the view is shown, since its
  // `render` reads them without a check for null.
  for (const scope of ["PokerWidgets", "PokerWidgets--a", "PokerWidgets--a--1"]) {
    facade.registerModel(`${scope}--${name}`, new BaseModel(name, { widgetKey: scope }));
  }

  await show(<Keys scopeName="PokerWidgets--a--1" />);

  expect(page.textContent).toBe("PokerWidgets--a--1 PokerWidgets--a PokerWidgets");
});

test("a container renders again for new content, not for equal properties or another theme", async () => {
  // One function for every call: `isSameView` compares functions by identity, so a new one each
  // time would count as a changed property.
  const onTap = () => {};
  // Reused for the equal cases, because a provider notifies its consumers whenever its value is a
  // different object, even one with the same content.
  const english = { depth: 1, activeFocusTrap: false, locale: "en", forceRenderTime: 0 };
  const showWith = (props: object, context = english) =>
    show(
      <WidgetContext.Provider value={context}>
        <Phone scopeName="A" onTap={onTap} {...props} />
      </WidgetContext.Provider>,
    );
  await showWith({ label: "a", children: <b>1</b> });
  Phone.rendered = 0;

  // The `<b>` is a new element but equal in type, key, ref and properties. `themeObject` does
  // differ, and still must not cause a render.
  await showWith({ label: "a", children: <b>1</b>, themeObject: { X: undefined } });
  expect(Phone.rendered).toBe(0);
  await showWith({ label: "a", children: <b>2</b> });
  expect(Phone.rendered).toBe(1);
  // Here the properties stay equal and only the context changes; the new locale must reach the
  // view all the same.
  await showWith(
    { label: "a", children: <b>2</b> },
    { depth: 1, activeFocusTrap: false, locale: "ru", forceRenderTime: 0 },
  );
  expect(page.textContent).toBe("ru nothing");
});

test("styles come from the theme by type, variant and colour, else tell what was missing", async () => {
  const icon = { color: "white" };
  const theme = { BUTTON: { styles: { v_default_c_dark: { icon } } } };
  const seen: unknown[] = [];
  // The outer wrapper's `commonContext` travels through the theme wrapper, which passes on the
  // properties it was given.
  const Button = wrapContext(
    wrapTheme(
      class extends BaseContainer {
        override render() {
          seen.push(
            this.getComponentTheme("icon"),
            this.getComponentTheme("text"),
            this.props.commonContext?.width,
          );
          return null;
        }
      },
    ),
  );
  await show(
    <CommonProvider value={{ width: 320 }}>
      <ThemeContext.Provider value={{ theme, themeVariant: "default", themeColor: "dark", themeVersion: 1 }}>
        <Button t="BUTTON" variant="" />
      </ThemeContext.Provider>
    </CommonProvider>,
  );

  // The same object, not a copy. The button's variant is empty and it has no colour, so both come
  // from the theme context: "default" and "dark" lead to `v_default_c_dark`.
  expect(seen[0]).toBe(icon);
  expect(seen[1]).toEqual({ themeKey: "BUTTON['v_default_c_dark']['text'] !INVALID keys: v_default_c_dark" });
  expect(seen[2]).toBe(320);
});

test("content learns whether it is on the screen, and keeps what it saw while frozen", async () => {
  const content = (isVisible: boolean) => <i>{isVisible ? "visible" : "hidden"}</i>;
  await show(<ViewableMonitor>{content}</ViewableMonitor>);
  await vi.waitFor(() => expect(page.textContent).toBe("visible"));

  // Freezing stores the visibility of this moment, here true, as what the content goes on seeing.
  await show(<ViewableMonitor freeze>{content}</ViewableMonitor>);
  page.style.marginTop = "5000px";
  // The height is set when the observer reports that the element has left the screen. Without
  // waiting for it, the next check could pass merely because no report had come yet.
  await vi.waitFor(() =>
    expect(page.querySelector<HTMLElement>(".viewable-monitor")!.style.height).not.toBe(""),
  );
  expect(page.textContent).toBe("visible");
  // Once thawed, the content gets the current visibility again, which had been followed all along.
  await show(<ViewableMonitor>{content}</ViewableMonitor>);
  await vi.waitFor(() => expect(page.textContent).toBe("hidden"));
});

test("a resize detector tells of a component's element until it is told to stop", async () => {
  let phone: Phone | null = null;
  await show(
    <Phone
      ref={(instance) => {
        phone = instance;
      }}
    />,
  );
  const element = findNode(phone)!;
  expect(element.tagName).toBe("P");
  const listener = vi.fn();
  const detector = elementResizeDetectorMaker();
  detector.listenTo(element, listener);
  // A ResizeObserver reports once when it starts to observe, so the first call comes without any
  // change of size.
  await vi.waitFor(() => expect(listener).toHaveBeenCalledTimes(1));
  element.style.width = "33px";
  await vi.waitFor(() => expect(listener).toHaveBeenCalledTimes(2));
  detector.removeAllListeners(element);
  element.style.width = "44px";
  // Size changes are reported while a frame is being rendered; a check right after the change
  // would pass even with the listener still attached.
  await drawn();
  expect(listener).toHaveBeenCalledTimes(2);
});

/**
 * Shows the field with handlers that log their calls, picks the files one after another without a
 * pause, and returns the log once all reading has ended. With two files, the second arrives before
 * the first one's result can be delivered.
 */
async function pick(props: FileInputFieldProps, ...files: File[]): Promise<string[]> {
  const events: string[] = [];
  // Values are logged as JSON. A File would give just `{}`, so the start handler passes its name
  // instead.
  const note = (name: string) => (value: unknown) => events.push(`${name} ${JSON.stringify(value)}`);
  await show(
    <FileInputField
      onStartReadFile={(file) => note("start")(file.name)}
      onChange={note("change")}
      onCompleteReadFile={note("complete")}
      onReadFileError={note("error")}
      {...props}
    />,
  );
  const input = page.querySelector<HTMLInputElement>("input[type=file]")!;
  // The spy still calls the real method; it is there to collect the readers, which are the `this`
  // of each call.
  const read = vi.spyOn(FileReader.prototype, "readAsDataURL");
  for (const file of files) {
    // An input accepts only a FileList, and a DataTransfer is how a script can build one.
    // Assigning it fires no event, so the change event is dispatched by hand.
    const list = new DataTransfer();
    list.items.add(file);
    input.files = list.files;
    input.dispatchEvent(new Event("change", { bubbles: true }));
  }
  const readers = read.mock.contexts as FileReader[];
  // For a refused file there is no reader, and `every` on an empty list is true at once.
  await vi.waitFor(() =>
    expect(readers.every(({ readyState }) => readyState === FileReader.DONE)).toBe(true),
  );
  read.mockRestore();
  return events;
}

test("a picked file is checked, announced and read; only the newest of two is handed over", async () => {
  // Browsers report a file input's value as a made-up folder and the name, separated by
  // backslashes; the last piece is the name.
  const spokenFile = () => page.querySelector<HTMLInputElement>("input[type=file]")!.value.split("\\").pop();
  const png = new File(["1234567890"], "a.png", { type: "image/png" });
  const content = JSON.stringify(`data:image/png;base64,${btoa("1234567890")}`);
  const announced = ['start "a.png"', 'change {"fileName":"a.png"}'];

  expect(await pick({}, png)).toEqual([...announced, `complete ${content}`]);
  expect(page.textContent).toContain("a.png");
  expect(spokenFile()).toBe("a.png");
  // Both files have the same name, so the announcements are alike, but the first holds "0". The
  // single `complete` with the content of `png` shows that the earlier result was dropped.
  expect(await pick({}, new File(["0"], "a.png", { type: "image/png" }), png)).toEqual([
    ...announced,
    ...announced,
    `complete ${content}`,
  ]);
  const big = new File(["12345678901"], "big.png", { type: "image/png" });
  // The refused second file also cancels the first: it was announced, yet its content is never
  // handed over.
  expect(await pick({}, png, big)).toEqual([...announced, 'error {"text":""}']);
  expect(page.textContent).toContain("No file selected");
  expect(spokenFile()).toBe("");
  expect(await pick({}, new File([""], "a.pdf", { type: "application/pdf" }))).toEqual(['error {"text":""}']);
  // A format that isn't accepted gives an error without any announcement, while a disabled field
  // reports nothing at all.
  expect(await pick({ acceptFormats: ["image/jpeg"] }, png)).toEqual(['error {"text":""}']);
  expect(await pick({ disabled: true }, png)).toEqual([]);
  // No file is picked here; the name comes from the property alone, and the input must carry it
  // too.
  await pick({ fileName: "former.png" });
  expect(spokenFile()).toBe("former.png");
});

test("the same file can be picked twice in a row", async () => {
  const onChange = vi.fn();
  // The field's own limit is needed because the facade's 10 bytes are too few for this file.
  await show(
    <FileInputField onChange={onChange} acceptFormats={["application/json"]} maxFileSize={10_000} />,
  );
  // Browsers don't fire a change event when the chosen file is the one an input already holds, so
  // a second pick is a case of its own.
  for (const count of [1, 2]) {
    await userEvent.upload(page.querySelector("input")!, "package.json");
    await vi.waitFor(() => expect(onChange).toHaveBeenCalledTimes(count));
  }
});

test("a widget's root shows a spinner until it is ready, inside the page and with its mount announced", async () => {
  // Stands for the page around a widget. The root finds it through the parameter registered below
  // and gives it a class name, a width and the content.
  class Page extends PokerWidgetBaseContainer<{ width?: number }> {
    override render() {
      return (
        <main className={this.props.className} data-width={this.props.width}>
          {this.props.children}
        </main>
      );
    }
  }
  class Root extends WidgetBaseRootContainerFull<{ isReady?: boolean }> {
    override allowSpinner() {
      return !this.props.isReady;
    }
    override getContentBody() {
      return "body";
    }
  }
  facade.registerParam("PokerWidgets--PokerWidgetPageContainer", Page);
  // The width is registered for the type `toy`, while the widget shown is its entry `0`.
  facade.registerParam("PokerWidgets--toy--baseWidth", 400);
  // Has to listen before the view is shown, since the notification goes out on mounting. It is
  // sent in the type's scope and carries the entry's.
  const mounted = listenTo(facade, `PokerWidgets--toy--${NotificationType.PW_WIDGET_MOUNTED}`);

  await show(<Root scopeName="PokerWidgets--toy--0" />);
  const main = page.querySelector("main")!;
  expect(main.className).toBe(
    "WidgetBaseRootContainerFull WidgetBaseRootContainerFull_v_default WidgetBaseRootContainerFull_c_dark spinner-showed",
  );
  expect(main.dataset.width).toBe("400");
  expect(main.querySelector(".poker-widget-spinner")).not.toBeNull();
  expect(main.textContent).toBe("");
  expect(mounted).toEqual(["PokerWidgets--toy--0"]);

  await show(<Root scopeName="PokerWidgets--toy--0" isReady />);
  // `main` was looked up before this second `show`, so the check also proves that the page element
  // was updated and not replaced.
  expect(main.textContent).toBe("body");
  expect(main.querySelector(".poker-widget-spinner")).toBeNull();
});

test("window messages arrive from this page and its frames, with their sender, and from nowhere else", async () => {
  const messages: unknown[] = [];
  facade.addNotificationListener(NotificationType.WINDOW_MESSAGE, (data) => {
    // The sender is read inside the listener because it is known only during the notification; the
    // last line of the test expects it to be gone.
    messages.push([data, facade.messageSender?.source]);
  });
  await show(<iframe title="game" srcdoc="<script>parent.postMessage('from a frame', '*')</script>" />);
  window.postMessage("own", "*");
  // Dispatched events are handled at once, posted messages later. Had either of these two been let
  // through, it would already stand in the list before the wanted ones. Vitest runs browser tests
  // in a frame, so `window.parent` is a different window.
  window.dispatchEvent(new MessageEvent("message", { data: "from nowhere" }));
  window.dispatchEvent(new MessageEvent("message", { data: "from above", source: window.parent }));

  const frame = page.querySelector("iframe")!.contentWindow;
  await vi.waitFor(() => expect(messages).toHaveLength(2));
  // The frame posts when it has loaded, so the order of the two messages is left open.
  expect(messages).toEqual(
    expect.arrayContaining([
      ["own", window],
      ["from a frame", frame],
    ]),
  );
  expect(facade.messageSender).toBeUndefined();
});
