import type { Notice } from "#framework/notices";
import type { FlagModel, FlagOf } from "#framework/requests/calls";
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ParamType from "#registry/ParamType";
import { unlessRefused } from "#web-api/readAttributes";

/** The calls of the user service that take a form's data. */
type UserOperation =
  | "activationSendCode"
  | "activationValidateCode"
  | "forgotPassword"
  | "forgotPasswordValidateCodes"
  | "verifyUserValidateCodes";

interface UserRequest<Flag> {
  operation: UserOperation;
  /** The model's field that is true while the call is under way. */
  flag: Flag;
  success: string;
  failed: string;
  /** Whether a call with this data changes something of the player's, or sends a link, which they must hear of. */
  isChange?(data: object): boolean;
}

/** The base of a data controller whose web calls each send a notice's body to the user service, one at a time. */
export abstract class UserRequestsController<Model extends FlagModel> extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () => this.model);
  protected readonly changes = new GuardedChanges(
    this,
    () => this.model,
    () => this.getAccount(),
  );

  protected abstract get model(): Model;

  /** Whose account a guest is about. A late answer for another one is no concern of the screen. */
  protected getAccount(): unknown {
    return undefined;
  }

  /** Any reply without a refusal is a success. */
  protected addRequest(
    notice: string,
    { operation, isChange, success, ...request }: UserRequest<FlagOf<Model>>,
  ): void {
    this.addScopeHandler(notice as Notice<object>, (data) => {
      const calls = isChange?.(data) ? this.changes : this.requests;
      return calls.send({
        ...request,
        success: (result) => this.sendScopeNotification(success, { ...result, sent: data }),
        call: () => this.getWidgetsScopeParam(ParamType.userWebService)[operation](data),
        read: unlessRefused,
      });
    });
  }

  /** Drops the answers on their way, which belong to what was entered before, unless they tell of a change. */
  resetData(): void {
    this.requests.reset();
    this.changes.reset();
  }
}
