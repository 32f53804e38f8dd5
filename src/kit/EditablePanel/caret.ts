/** A picture or a line break counts as one character. */
export function countCharacters(content: Element): number {
  return `${content.textContent}`.length + content.querySelectorAll("img, br").length;
}

export function hasCaret(content: Element): boolean {
  return content.contains(getSelection()!.anchorNode);
}

/** How many characters lie before the caret. */
export function getCaret(content: Element): number {
  const { anchorNode, anchorOffset } = getSelection()!;
  // Without a caret in the content the end is assumed, as setCaret does without a position.
  if (!anchorNode || !hasCaret(content)) return countCharacters(content);
  const range = document.createRange();
  range.setStart(content, 0);
  range.setEnd(anchorNode, anchorOffset);
  const copy = document.createElement("div");
  // Copying what lies before the caret cuts a text in two where needed, so the usual count applies
  // at any depth.
  copy.append(range.cloneContents());
  return countCharacters(copy);
}

/** Without a position, the caret goes to the end. */
export function setCaret(content: Element, position = Infinity): void {
  const range = document.createRange();
  range.selectNodeContents(content);
  // Collapses to the end, which remains the result if the loop finds no place, as with Infinity.
  range.collapse();
  const nodes = document.createTreeWalker(content, NodeFilter.SHOW_ALL);
  let rest = position;
  while (nodes.nextNode()) {
    const node = nodes.currentNode;
    if (node instanceof Text) {
      // For position 3 in a picture followed by "abcd", the picture takes 1 and the caret goes to
      // offset 2. At a boundary it stays at the end of the earlier text.
      if (rest <= node.length) {
        range.setStart(node, rest);
        break;
      }
      rest -= node.length;
    } else if (node instanceof Element && node.matches("img, br")) {
      if (rest <= 0) {
        range.setStartBefore(node);
        break;
      }
      rest -= 1;
    }
  }
  range.collapse(true);
  getSelection()!.removeAllRanges();
  getSelection()!.addRange(range);
}
