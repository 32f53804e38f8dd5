import createPurifier, { type DOMPurify } from "dompurify";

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

/** Elements whose texts keep a place of their own, and the class by which they do. */
const places = new Map([
  ["tr", "markup-row"],
  ["td", "markup-cell"],
  ["th", "markup-cell"],
  ..."address article blockquote caption dd div dt h1 h2 h3 h4 h5 h6 li pre section"
    .split(" ")
    .map((name) => [name, "markup-line"] as const),
]);

/** Those of the web, of mail and of the telephone, and those without a scheme: they lead to this page's server. */
const allowedAddresses = /^(?:(?:https?|mailto|tel):|[^:]*(?:[/?#]|$))/i;

/** An address that begins with a host, as people write it: it would lead to this page's server. */
const bareHost = /^[^\s/?#:@]+\.(?!(?:html?|php|aspx?|pdf)\b)\p{L}{2,}(?:[/?#]|$)/iu;

let purifier: DOMPurify | undefined;

/**
 * Markup with nothing in it but what is allowed; of other elements at most the text stays. A caller may allow
 * further elements, each with its attributes.
 */
export function cleanMarkup(markup: string, further: AllowedAttributes = {}): string {
  const allowed = { ...allowedAttributes, ...further };
  purifier ??= createPurifier(window);
  purifier.removeAllHooks();
  purifier.addHook("uponSanitizeElement", (element, { tagName }) => {
    const className = places.get(tagName);
    if (className && !(tagName in allowed)) keepApart(element, className);
  });
  purifier.addHook("uponSanitizeAttribute", ({ localName }, attribute) => {
    if (attribute.attrName === "href" && bareHost.test(attribute.attrValue))
      attribute.attrValue = `https://${attribute.attrValue}`;
    attribute.keepAttr = allowed[localName]?.includes(attribute.attrName) ?? false;
  });
  purifier.addHook("afterSanitizeAttributes", (element) => {
    keepAllowedStyles(element as HTMLElement);
    // A page that a link opens could otherwise put another one in the place of this page.
    if (element.hasAttribute("target")) element.setAttribute("rel", "noopener noreferrer");
  });
  return purifier.sanitize(markup, {
    ALLOWED_TAGS: Object.keys(allowed),
    ALLOWED_ATTR: Object.values(allowed).flat(),
    ALLOWED_URI_REGEXP: allowedAddresses,
  });
}

/** The element goes, and its text would run into the next one: "100" and "50 free spins" into "10050 free spins". */
function keepApart(element: Node, className: string): void {
  const content = document.createElement("span");
  content.className = className;
  content.append(...element.childNodes);
  element.appendChild(content);
}

function keepAllowedStyles(element: HTMLElement): void {
  if (!element.hasAttribute("style")) return;
  const { style } = element;
  const kept = allowedStyles
    .filter((property) => style.getPropertyValue(property))
    .map((property) => `${property}: ${style.getPropertyValue(property)}`);
  if (kept.length) element.setAttribute("style", kept.join("; "));
  else element.removeAttribute("style");
}
