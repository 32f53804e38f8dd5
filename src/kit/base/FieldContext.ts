import { createContext } from "preact";

/** The ids by which a control belongs to the label and to the error that a form field shows beside it. */
export interface FieldLink {
  controlId: string;
  labelId?: string;
  /** Missing while there is no error. */
  errorId?: string;
}

export const FieldContext = createContext<FieldLink | null>(null);
