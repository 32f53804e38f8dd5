import * as CommandType from "#registry/CommandType";
import * as InternalErrorType from "#registry/codes/InternalErrorType";
import * as NotificationType from "#registry/NotificationType";
import { Facade } from "./Facade";
import { withFacade } from "./FacadeAccess";

/** An asynchronous operation that other parts run by its name. */
export class BaseCmd extends withFacade(Object) {
  moduleName = "";

  constructor(private readonly type: string = CommandType.NONE) {
    super();
  }

  async execute(_body?: unknown): Promise<unknown> {
    throw new Error("Need override");
  }

  showError(error: unknown, opt: object = {}): void {
    this.sendNotification(NotificationType.SHOW_ERROR, { error, opt });
  }

  showInternalError(error: unknown): void {
    this.sendNotification(NotificationType.INTERNAL_ERROR, { error, errorType: InternalErrorType.UNKNOWN });
  }

  getType(): string {
    return this.type;
  }

  override toString(): string {
    return this.type;
  }

  remove(): void {
    Facade.instance.removeCommand(this.type);
  }

  onReplace(_previous: BaseCmd): void {}

  dispose(): void {}
}
