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
  purifier.addHook("uponSanitizeAttribute", ({ localName }, attribute) => {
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

function keepAllowedStyles(element: HTMLElement): void {
  if (!element.hasAttribute("style")) return;
  const { style } = element;
  const kept = allowedStyles
    .filter((property) => style.getPropertyValue(property))
    .map((property) => `${property}: ${style.getPropertyValue(property)}`);
  if (kept.length) element.setAttribute("style", kept.join("; "));
  else element.removeAttribute("style");
}
