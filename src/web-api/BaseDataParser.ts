import { withFacade } from "#framework/FacadeAccess";
import { withScope } from "#framework/ScopeAccess";
import {
  type Attributes,
  firstAttributesOf,
  type ReplyDocument,
  type ResourceIdentity,
  throwFirstError,
} from "./replyDocument";

/** Parsers turn reply documents into the records that the widgets work with; they keep no state. */
export class BaseDataParser extends withScope(withFacade(Object)) {
  parseData<A = Attributes>(document: ReplyDocument): Partial<A> {
    return this.parseSuccessData<A>(document);
  }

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

  // Related resources

  /** What stands in a record for a resource that it refers to. */
  valueForRelationship = ({ type }: Pick<ResourceIdentity, "type">, record?: Attributes) =>
    this.parseAttributesByType(type, record);

  parseAttributesByType(type: string, record?: Attributes): Attributes | undefined {
    return record && this.getParseAttributesFunctionByType(type, record)(record);
  }

  /** A parser that knows types of resources tells here how each is read. */
  getParseAttributesFunctionByType(_type: string, _record?: Attributes): (record: Attributes) => Attributes {
    return this.defaultParseAttributesFunction;
  }

  defaultParseAttributesFunction = (record: Attributes): Attributes => record;
}
