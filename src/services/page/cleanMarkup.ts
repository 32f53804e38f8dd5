import { hasOwn } from "#framework/utils";

/** By the names of the elements. */
type AllowedAttributes = Record<string, string[]>;

const common = ["class", "style"];

/** What the server's texts may be made of. */
const allowedAttributes: AllowedAttributes = {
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

const linkProtocols = ["http:", "https:", "mailto:", "tel:"];
const pictureProtocols = ["http:", "https:", "data:"];

/**
 * Markup with nothing in it but what is allowed; of all other elements only the text stays. A caller may allow
 * further elements, each with its attributes.
 */
export function cleanMarkup(markup: string, allowed: AllowedAttributes = {}): string {
  // Nothing in such a document runs or loads, and the result is built anew.
  const source = new DOMParser().parseFromString(markup, "text/html");
  const result = source.createElement("div");
  result.append(...copyChildren(source.body, { ...allowedAttributes, ...allowed }));
  return result.innerHTML;
}

function copyChildren(parent: Node, allowed: AllowedAttributes): (Node | string)[] {
  return [...parent.childNodes].flatMap((node) => {
    if (node instanceof Text) return node.data;
    if (!(node instanceof Element) || node.matches("script, style")) return [];
    const children = copyChildren(node, allowed);
    const name = node.localName;
    return hasOwn(allowed, name) ? copyElement(node, allowed[name]!, children) : children;
  });
}

function copyElement(source: Element, attributes: string[], children: (Node | string)[]): Element {
  const copy = source.ownerDocument.createElement(source.localName);
  for (const name of attributes) {
    const value = cleanAttribute(source, name);
    if (value) copy.setAttribute(name, value);
  }
  // A page that a link opens could otherwise put another one in the place of this page.
  if (copy.hasAttribute("target")) copy.setAttribute("rel", "noopener noreferrer");
  copy.append(...children);
  return copy;
}

function cleanAttribute(element: Element, name: string): string | null {
  const value = element.getAttribute(name);
  if (name === "href") return value && isAllowedAddress(value, linkProtocols) ? value : null;
  if (name === "src") return value && isAllowedAddress(value, pictureProtocols) ? value : null;
  if (name !== "style") return value;
  const { style } = element as HTMLElement;
  return allowedStyles
    .filter((property) => style?.getPropertyValue(property))
    .map((property) => `${property}: ${style.getPropertyValue(property)}`)
    .join("; ");
}

/** An address without a protocol leads to this page's own server. */
function isAllowedAddress(address: string, protocols: string[]): boolean {
  try {
    return protocols.includes(new URL(address).protocol);
  } catch {
    return true;
  }
}
