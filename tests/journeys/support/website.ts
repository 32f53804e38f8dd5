/** The window of an ordinary page that embeds the widgets. */
export interface Website {
  pokerWidgets: {
    setConfig(config: object): void;
    on(message: string, listener: (body: object) => void): void;
    render(widgetType: string, element: Element): void;
    send(message: string, data?: object): void;
    unmount(): void;
  };
}

/**
 * Listens before it sets the config, so that an on-ready sent during setConfig isn't missed.
 */
export function configure(config: object) {
  const { pokerWidgets } = window as unknown as Website;
  return new Promise((ready) => {
    pokerWidgets.on("on-ready", ready);
    pokerWidgets.setConfig(config);
  });
}

/**
 * Tests hand this to page.evaluate, which carries over the function's source alone: nothing
 * imported or declared outside its body can be used here.
 */
export async function renderWidget(widgetType: string) {
  const place = document.body.appendChild(document.createElement("section"));
  place.id = "place";
  place.style.cssText = "position: fixed; inset: 0";
  await (window as unknown as Website).pokerWidgets.render(widgetType, place);
}

/**
 * Needs the element that renderWidget has added, and throws without it.
 */
export function closeWidget() {
  (window as unknown as Website).pokerWidgets.unmount();
  document.getElementById("place")!.remove();
}
