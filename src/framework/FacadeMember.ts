import * as InternalErrorType from "#registry/codes/InternalErrorType";
import * as NotificationType from "#registry/NotificationType";
import { withFacade } from "./FacadeAccess";

/** What controllers and commands have in common: the hub keeps them by name, and they report failures to it. */
export class FacadeMember extends withFacade(Object) {
  /** The module whose initializer brought the member. */
  moduleName = "";

  constructor(private readonly type: string) {
    super();
  }

  getType(): string {
    return this.type;
  }

  override toString(): string {
    return this.type;
  }

  getModuleName(): string {
    return this.moduleName;
  }

  showError(error: unknown, opt: object = {}): void {
    this.sendNotification(NotificationType.SHOW_ERROR, { error, opt });
  }

  showInternalError(error: unknown): void {
    this.sendNotification(NotificationType.INTERNAL_ERROR, { error, errorType: InternalErrorType.UNKNOWN });
  }

  /** Runs when the member takes the place of another one of its name. */
  onReplace(_previous: FacadeMember): void {}

  /** Runs when the hub lets the member go. */
  dispose(): void {}
}
