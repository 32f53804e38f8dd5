import { type Attributes, firstAttributesOf, type ReplyDocument, throwFirstError } from "./replyDocument";

/** Parsers turn reply documents into the records that the widgets work with; they keep no state. */
export class BaseDataParser {
  /** The attributes of the reply's only or first resource; an empty record when it has none. */
  parseSuccessData<A = Attributes>(document: ReplyDocument): Partial<A> {
    return firstAttributesOf<A>(document);
  }

  parseErrorsData({ errors }: ReplyDocument) {
    return { errors };
  }

  /** Throws the reply's first error; false when there is none. */
  parseAndThrowErrors(document: ReplyDocument): false {
    throwFirstError(document);
    return false;
  }

  /** The attributes of the first resource of a reply without errors. */
  protected parseCheckedData<A = Attributes>(document: ReplyDocument): Partial<A> {
    this.parseAndThrowErrors(document);
    return this.parseSuccessData<A>(document);
  }
}
