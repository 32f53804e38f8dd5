import "./codeField.css";

/** The class of a field for a code that was sent; all of them look alike. */
export const CODE_FIELD = "code-field";

/** Blanks that are pasted with a code don't count for its length. */
export const toCode = (text: string, maxLength?: number): string =>
  text.replace(/\s/g, "").slice(0, maxLength);
