import "./codeField.css";

/** The class of a field for a code that was sent; all of them look alike. No name of a server's field makes it. */
export const CODE_FIELD = "sent-code";
