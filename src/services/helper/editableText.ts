/** Replaces the selection by markup, which is inserted as it is: whoever builds it escapes foreign text. */
export function pasteHtmlAtCaret(markup: string): void {
  const selection = getSelection();
  if (!selection?.rangeCount) return;
  const range = selection.getRangeAt(0);
  range.deleteContents();
  const content = range.createContextualFragment(markup);
  const last = content.lastChild;
  if (!last) return;
  range.insertNode(content);
  range.setStartAfter(last);
  range.collapse(true);
  selection.removeAllRanges();
  selection.addRange(range);
}

/** Characters of the element's own texts; anything else inside counts as one. */
export function getHTMLLength(element: Element): number {
  return [...element.childNodes].reduce((length, node) => length + lengthOf(node), 0);
}

function lengthOf(node: ChildNode): number {
  return node instanceof Text ? node.length : 1;
}

/** Cuts the element's content to the length, from its end; pictures stay. Tells whether anything went. */
export function trimHTML(element: Element, maxLength: number): boolean {
  for (const node of [...element.childNodes]) {
    if (node instanceof Text && !node.length) node.remove();
  }
  const length = getHTMLLength(element);
  let excess = length - maxLength;
  for (const node of [...element.childNodes].reverse()) {
    if (excess <= 0 || !node.textContent) continue;
    if (node instanceof Text && node.length > excess) {
      node.deleteData(node.length - excess, excess);
      excess = 0;
    } else {
      excess -= lengthOf(node);
      node.remove();
    }
  }
  return getHTMLLength(element) < length;
}
