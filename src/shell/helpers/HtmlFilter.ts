declare module "#framework/ParamsManager" {
  interface ParamValues {
    widgetsHtmlXssFilter: HtmlFilter;
  }
}

const common = ["class", "style"];

/** What the server's texts may be made of. */
const allowedAttributes: Record<string, string[] | undefined> = {
  a: [...common, "href", "title", "target"],
  p: common,
  br: common,
  b: common,
  span: common,
};

/** None of them loads anything or moves a text out of its place. */
const allowedStyles = [
  "background-color",
  "color",
  "font-size",
  "font-style",
  "font-weight",
  "letter-spacing",
  "line-height",
  "text-align",
  "text-decoration",
  "text-transform",
];

const allowedProtocols = ["http:", "https:", "mailto:", "tel:"];

/** Cleans texts of the server that widgets show as markup. */
export class HtmlFilter {
  /** The result is built anew from what is allowed; of all other elements only the text stays. */
  process(html: string): string {
    const source = new DOMParser().parseFromString(html, "text/html");
    const result = source.createElement("div");
    result.append(...copyChildren(source.body));
    return result.innerHTML;
  }
}

function copyChildren(parent: Node): (Node | string)[] {
  return [...parent.childNodes].flatMap((node) => {
    if (node instanceof Text) return node.data;
    if (!(node instanceof Element) || node.matches("script, style")) return [];
    const attributes = allowedAttributes[node.localName];
    return attributes ? copyElement(node, attributes) : copyChildren(node);
  });
}

function copyElement(source: Element, attributes: string[]): Element {
  const copy = source.ownerDocument.createElement(source.localName);
  for (const name of attributes) {
    const value = cleanAttribute(source, name);
    if (value) copy.setAttribute(name, value);
  }
  // A page that a link opens could otherwise put another one in the place of this page.
  if (copy.hasAttribute("target")) copy.setAttribute("rel", "noopener noreferrer");
  copy.append(...copyChildren(source));
  return copy;
}

function cleanAttribute(element: Element, name: string): string | null {
  const value = element.getAttribute(name);
  if (name === "href") return value && isAllowedAddress(value) ? value : null;
  if (name !== "style") return value;
  const { style } = element as HTMLElement;
  return allowedStyles
    .filter((property) => style?.getPropertyValue(property))
    .map((property) => `${property}: ${style.getPropertyValue(property)}`)
    .join("; ");
}

/** An address without a protocol leads to this page's own server. */
function isAllowedAddress(address: string): boolean {
  try {
    return allowedProtocols.includes(new URL(address).protocol);
  } catch {
    return true;
  }
}
