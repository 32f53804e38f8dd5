import type { RequestResult, Success } from "#framework/requests/calls";
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as FieldType from "#registry/codes/FieldType";
import type { FormContent, FormReport } from "#registry/codes/formContract";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { HttpMethod } from "#web-api/BaseWebService";
import { isRefused, unlessRefused } from "#web-api/readAttributes";
import { type ReplyDocument, resourcesOf } from "#web-api/replyDocument";
import { actOf, fieldsOf, isUnseen, type WidgetFormRootModel } from "./models";
import { isByPlayer } from "./valueChange";
import { FormButtonKeyType } from "./vocabulary";

/** Where a request goes: to the action below the web API's address, else to the whole address `url`. */
export interface Target {
  action: string | null;
  url: string | null;
  method: string | null;
}

/** What is left out is as the scheme says; `key` names the button. */
export type SendOptions = Partial<Target & { key: string }>;

export interface FormRequest {
  sendData: object;
  opt?: SendOptions;
}

export interface ButtonRequest extends Target {
  name: string;
  sendData: object;
  urlData: object;
  mapNameToPlace: Record<string, string>;
}

export interface FormFailure extends RequestResult {
  /** Only for a button's own request. */
  mapNameToPlace?: Record<string, string>;
  /** Nothing was to change, so a lost call did no harm. */
  isQuery?: boolean;
}

const ifAccepted = (reply: ReplyDocument) =>
  !isRefused(reply) && resourcesOf(reply)[0]?.attributes ? reply : undefined;

/** Fetches schemes, and sends the form, the requests of its buttons and the wish for an activation code. */
export class WidgetFormController extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () => this.model);
  private readonly changes = new GuardedChanges(
    this,
    () => this.model,
    () => this.step,
  );
  /** Another one whenever the player goes on. */
  private step = {};
  private sentActs = 0;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_FORM_CONTROLLER);
    this.addScopeHandler(NotificationType.W_FORM_GET_SCHEME_SUCCESS, this.beginStep);
    this.addScopeHandler(NotificationType.W_FORM_CHANGE_VALUE, (change) => {
      if (isByPlayer(change)) this.beginStep();
    });
    this.addScopeHandler(NotificationType.W_FORM_GET_SCHEME_REQUEST, this.getScheme);
    this.addScopeHandler(NotificationType.W_FORM_FORM_REQUEST, this.sendForm);
    this.addScopeHandler(NotificationType.W_FORM_SEND_BUTTON_REQUEST, this.sendButtonRequest);
    this.addScopeHandler(NotificationType.W_FORM_SEND_CODE_REQUEST, this.sendCode);
  }

  /** What has been sent is still told, unless another player comes. */
  resetData(): void {
    this.beginStep();
    this.requests.reset();
    this.changes.reset();
    this.model.setFormSendButtonRequested([]);
  }

  private beginStep = (): void => {
    this.step = {};
  };

  private get model() {
    return this.getScopeModel(ModelType.WIDGET_FORM_MODEL);
  }

  private get props() {
    return this.getScopeModel<WidgetFormRootModel>(ModelType.WIDGET_ROOT_MODEL)!.fields;
  }

  private get service() {
    return this.getWidgetsScopeParam(ParamType.userWebService);
  }

  private getAuthOptions() {
    const { auth } = this.props;
    return { useAuth: Boolean(auth), auth };
  }

  private getScheme = (): Promise<void> =>
    this.requests.send({
      flag: "getSchemeRequested",
      whenBusy: "replace",
      call: () =>
        this.service.getForm(this.props.baseAction ?? "", null, undefined, undefined, this.getAuthOptions()),
      read: unlessRefused,
      success: NotificationType.W_FORM_GET_SCHEME_SUCCESS,
      failed: NotificationType.W_FORM_GET_SCHEME_FAILED,
    });

  private sendCode = (data: { identity: unknown }): Promise<void> => {
    const act = actOf(this.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL).fields);
    return this.changes.send({
      flag: "sendCodeRequested",
      // One to a former address, or for a former act, is no reason to wait.
      key: `${act} ${data.identity}`,
      call: () => this.service.formActivationSendCode(data, undefined, undefined, this.getAuthOptions()),
      read: unlessRefused,
      success: NotificationType.W_FORM_SEND_CODE_SUCCESS,
      failed: NotificationType.W_FORM_SEND_CODE_FAILED,
    });
  };

  /** One at a time, whichever button sends it: each answer replaces the act. */
  private sendForm = async ({ sendData, opt = {} }: FormRequest): Promise<void> => {
    const { fields } = this.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL);
    const { formAction, formUrl, formMethod, formToken, parameters, values } = fields;
    const {
      action = formAction,
      url = formUrl,
      method = formMethod,
      key = FormButtonKeyType.DEFAULT_SEND_BUTTON,
    } = opt;
    const { auth, alwaysSendAuth, include } = this.props;
    const options = {
      auth,
      useAuth: formToken ? alwaysSendAuth : Boolean(auth),
      urlData: { formToken, include: include || undefined },
    };
    if (this.changes.isRunning("formRequested")) return;
    this.beginStep();
    const take = (result: RequestResult) => {
      this.release(key, result);
      if (result.success) this.takeAnswer(key, result as Success<ReplyDocument>, { parameters, values });
      else this.fail({ ...result, isQuery: method === "GET" });
    };
    await this.changes.send({
      flag: "formRequested",
      // Each act is a step of its own, and the buttons see to second taps; but two taps on "Back" are one.
      key: method === "GET" && !isUnseen(fields) ? "back" : ++this.sentActs,
      isSlow: fieldsOf(fields).some(({ type }) => type === FieldType.FILE),
      call: () => {
        const answer = this.callFor(key, { action, url, method }, sendData, options);
        const player = answer.then(this.readPlayer).catch(() => null);
        this.sendScopeNotification(NotificationType.W_FORM_CALLBACK_SENT, { parameters, values, player });
        return answer;
      },
      read: ifAccepted,
      success: take,
      failed: take,
    });
  };

  private sendButtonRequest = ({
    name,
    sendData,
    urlData,
    mapNameToPlace,
    ...target
  }: ButtonRequest): Promise<void> => {
    this.beginStep();
    return this.changes.send({
      kind: "button",
      key: name,
      call: () => this.callFor(name, target, sendData, { urlData }),
      read: ifAccepted,
      success: (result) => {
        this.release(name, result);
        this.sendScopeNotification(NotificationType.W_FORM_START_RESEND_TIMER, name);
      },
      failed: (result) => {
        this.release(name, result);
        this.fail({ ...result, mapNameToPlace });
      },
    });
  };

  /** The button counts as busy until it is released. */
  private callFor(
    button: string,
    { action, url, method }: Target,
    data: object,
    options: object,
  ): Promise<ReplyDocument> {
    this.model.setFormSendButtonRequested([...this.model.getFormSendButtonRequested(), button]);
    const request = { ...options, url, method: (method || "POST") as HttpMethod };
    return this.service.sendForm(action, data, undefined, undefined, request);
  }

  /** Since a past call was sent, its button has been released, and may be busy anew. */
  private release(button: string, { isPast }: RequestResult): void {
    if (isPast) return;
    const busy = this.model.getFormSendButtonRequested();
    this.model.setFormSendButtonRequested(busy.filter((name) => name !== button));
  }

  private readPlayer = (reply: ReplyDocument): FormReport["player"] => {
    const [record] = resourcesOf(reply);
    if (record?.type !== "player") return null;
    return this.getParam(ParamType.usersDataParser).parseUserDetailsData({ ...reply, data: record });
  };

  private takeAnswer(
    button: string,
    { data: reply, isPast }: Success<ReplyDocument>,
    sent: FormContent,
  ): void {
    const player = this.readPlayer(reply);
    if (resourcesOf(reply)[0]?.type === "multi-step-form" && !isPast) {
      // A scheme still on its way, in another language perhaps, would bring back an act that is done.
      this.requests.reset("getSchemeRequested");
      this.sendScopeNotification(NotificationType.W_FORM_GET_SCHEME_SUCCESS, { success: true, data: reply });
    } else if (player) {
      this.sendScopeNotification(NotificationType.W_FORM_COMPLETE, { success: true, data: player, sent });
      // The account exists, however little the record tells of it.
      if (!reply.errors) return;
    }
    if (ifAccepted(reply)) this.sendScopeNotification(NotificationType.W_FORM_START_RESEND_TIMER, button);
    else this.fail({ success: true, data: reply, isPast });
  }

  private fail(failure: FormFailure): void {
    this.sendScopeNotification(NotificationType.W_FORM_FORM_FAILED, failure);
  }
}
