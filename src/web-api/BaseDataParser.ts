import { createApiError } from "#framework/errors";
import { type Attributes, firstAttributesOf, type ReplyDocument } from "./replyDocument";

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
  parseAndThrowErrors({ errors }: ReplyDocument): false {
    if (errors?.[0]) throw createApiError(errors[0]);
    return false;
  }

  /** The attributes of the first resource of a reply without errors. */
  protected parseCheckedData<A = Attributes>(document: ReplyDocument): Partial<A> {
    this.parseAndThrowErrors(document);
    return this.parseSuccessData<A>(document);
  }
}
