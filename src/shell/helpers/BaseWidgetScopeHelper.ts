import { withFacade } from "#framework/FacadeAccess";
import { withScope } from "#framework/ScopeAccess";

/** The base of services that belong to a scope. */
export class BaseWidgetScopeHelper extends withScope(withFacade(Object)) {
  constructor(private scopeName: string) {
    super();
  }

  override getScopeName(): string {
    return this.scopeName;
  }

  /** The service takes the place of another one, in the same scope. */
  onReplace(previous: BaseWidgetScopeHelper): void {
    this.scopeName = previous.scopeName;
  }
}
