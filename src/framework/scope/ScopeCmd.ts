import { BaseCmd } from "../BaseCmd";
import { withScope } from "../ScopeAccess";

/** A command that lives in a scope. It is constructed with its full name, as its initializer registers it. */
export class ScopeCmd extends withScope(BaseCmd) {
  constructor(
    private readonly scopeName: string,
    name?: string,
  ) {
    super(name);
  }

  override getScopeName(): string {
    return this.scopeName;
  }
}
