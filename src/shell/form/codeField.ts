import "./codeField.css";

/** The class of a field for a code that was sent; all of them look alike. */
export const CODE_FIELD = "code-field";
