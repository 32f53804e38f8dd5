import createPurifier, { type DOMPurify } from "dompurify";
import { withScheme } from "./addressChecks";

/** By the names of the elements. */
type AllowedAttributes = Record<string, string[]>;

/** Without its direction, an account number among Arabic words would be read from its end. */
const common = ["class", "style", "dir"];

/** What the server's texts may be made of. */
const allowedAttributes: AllowedAttributes = {
  a: [...common, "href", "title", "target"],
  p: common,
  br: common,
  b: common,
  span: common,
  bdi: common,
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
  "text-decoration-line",
  "text-transform",
];

/** What texts would lose with their elements, by the class that gives it back to them. */
const looks = Object.entries({
  "markup-row": "tr",
  "markup-cell": "td th",
  "markup-line": "address article blockquote caption dd div dt h1 h2 h3 h4 h5 h6 li pre section",
  "markup-item": "li",
  "markup-bold": "h1 h2 h3 h4 h5 h6 strong th",
  "markup-struck": "del s strike",
  "markup-raised": "sup",
}).map(([className, names]) => [className, names.split(" ")] as const);

/** Those of the web, of mail and of the telephone, and those without a scheme: they lead to this page's server. */
const allowedAddresses = /^(?:(?:https?|mailto|tel):|[^:]*(?:[/?#]|$))/i;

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
    if (!(tagName in allowed)) keepLooks(element as Element, tagName);
  });
  purifier.addHook("uponSanitizeAttribute", ({ localName }, attribute) => {
    if (attribute.attrName === "href") attribute.attrValue = withScheme(attribute.attrValue);
    attribute.keepAttr = allowed[localName]?.includes(attribute.attrName) ?? false;
  });
  purifier.addHook("afterSanitizeAttributes", (element) => {
    keepAllowedStyles(element as HTMLElement);
    // Mail programs mark texts of any language so, often once for all lines.
    if (element.matches("p, .markup-line") && element.closest("[dir]")?.matches("[dir=ltr], [dir=auto]"))
      element.setAttribute("dir", "auto");
    // A page that a link opens could otherwise put another one in the place of this page.
    if (element.hasAttribute("target")) element.setAttribute("rel", "noopener noreferrer");
  });
  return purifier.sanitize(keepComparisons(markup), {
    ALLOWED_TAGS: Object.keys(allowed),
    ALLOWED_ATTR: Object.values(allowed).flat(),
    ALLOWED_URI_REGEXP: allowedAddresses,
  });
}

/**
 * The parser takes "<Rs 1,000 don't count" for an element, and drops the text up to the next ">". No attribute begins
 * with a digit, so "<Br 500" is an amount, too.
 */
function keepComparisons(markup: string): string {
  return markup.replace(/<([a-z][^\s<>]*(?:\s+\d)?)/gi, (start, name: string) =>
    isElement(name) || markup.includes(`</${name}`) ? start : `&lt;${name}`,
  );
}

/** Word processors write names of their own, such as "o:p". */
function isElement(written: string): boolean {
  const [name] = /^(?:\w+:)?[\w-]+(?=\/?$)/.exec(written) ?? [];
  if (!name) return false;
  return name.includes(":") || !(document.createElement(name) instanceof HTMLUnknownElement);
}

/** Else "100" and "50 free spins" in two lines would become "10050 free spins", and a price struck out one to pay. */
function keepLooks(element: Element, tagName: string): void {
  // The purifier drops the head of a table with all that is in it.
  if (tagName === "thead") element.after(...element.childNodes);
  const classNames = looks.filter(([, names]) => names.includes(tagName)).map(([className]) => className);
  if (!classNames.length) return;
  const content = element.ownerDocument.createElement("span");
  content.className = classNames.join(" ");
  if (element.hasAttribute("dir")) content.dir = element.getAttribute("dir")!;
  content.style.cssText = element.getAttribute("style") ?? "";
  // Mail programs set whole texts in their own small letters.
  content.style.fontSize = "";
  content.append(...element.childNodes);
  element.appendChild(content);
}

function keepAllowedStyles(element: HTMLElement): void {
  if (!element.hasAttribute("style")) return;
  const { style } = element;
  // A Content-Security-Policy may have kept the browser from reading them. From a script they pass.
  style.cssText = element.getAttribute("style")!;
  const kept = allowedStyles
    .filter((property) => style.getPropertyValue(property))
    .map((property) => `${property}: ${style.getPropertyValue(property)}`);
  if (kept.length) element.setAttribute("style", kept.join("; "));
  else element.removeAttribute("style");
}
