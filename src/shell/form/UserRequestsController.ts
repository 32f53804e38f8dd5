import type { BaseModel } from "#framework/BaseModel";
import type { Notice } from "#framework/notices";
import type { FlagOf } from "#framework/requests/GuardedRequests";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ParamType from "#registry/ParamType";
import { unlessRefused } from "#web-api/readAttributes";

type FlagModel = BaseModel & { fields: object };

/** The calls of the user service that take a form's data and answer by callbacks. */
type UserOperation =
  | "activationSendCode"
  | "activationValidateCode"
  | "forgotPassword"
  | "forgotPasswordValidateCodes"
  | "verifyUser"
  | "verifyUserValidateCodes";

interface UserRequest<Flag> {
  operation: UserOperation;
  /** The model's field that is true while the call is under way. */
  flag: Flag;
  success: string;
  failed: string;
}

/** The base of a data controller whose web calls each send a notice's body to the user service, one at a time. */
export abstract class UserRequestsController<Model extends FlagModel> extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () => this.model);

  protected abstract get model(): Model;

  /** Any reply without errors is a success. */
  protected addRequest(notice: string, { operation, ...request }: UserRequest<FlagOf<Model>>): void {
    this.addScopeHandler(notice as Notice<object>, (data) =>
      this.requests.send({
        ...request,
        call: () => {
          const users = this.getWidgetsScopeParam(ParamType.userWebService);
          return users[operation](data);
        },
        read: unlessRefused,
      }),
    );
  }

  /** The answers on their way belong to what was entered before, perhaps by another player. */
  resetData(): void {
    this.requests.reset();
  }
}
