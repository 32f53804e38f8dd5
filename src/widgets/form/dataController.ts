import { GuardedRequests, type RequestResult } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { HttpMethod } from "#web-api/BaseWebService";
import { unlessRefused } from "#web-api/readAttributes";
import { type ReplyDocument, resourcesOf } from "#web-api/replyDocument";
import type { WidgetFormRootModel } from "./models";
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
}

const isAccepted = (reply: ReplyDocument) => !reply.errors && Boolean(resourcesOf(reply)[0]?.attributes);

/** Fetches schemes, and sends the form, the requests of its buttons and the wish for an activation code. */
export class WidgetFormController extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () => this.model);

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_FORM_CONTROLLER);
    this.addScopeHandler(NotificationType.W_FORM_GET_SCHEME_REQUEST, this.getScheme);
    this.addScopeHandler(NotificationType.W_FORM_FORM_REQUEST, this.sendForm);
    this.addScopeHandler(NotificationType.W_FORM_SEND_BUTTON_REQUEST, this.sendButtonRequest);
    this.addScopeHandler(NotificationType.W_FORM_SEND_CODE_REQUEST, this.sendCode);
  }

  /** The answers on their way belong to a form that is gone. */
  resetData(): void {
    this.requests.reset();
    this.model.setFormSendButtonRequested([]);
  }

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

  private sendCode = (data: { identity: unknown }): Promise<void> =>
    this.requests.send({
      flag: "sendCodeRequested",
      call: () => this.service.formActivationSendCode(data, undefined, undefined, this.getAuthOptions()),
      read: unlessRefused,
      success: NotificationType.W_FORM_SEND_CODE_SUCCESS,
      failed: NotificationType.W_FORM_SEND_CODE_FAILED,
    });

  /** One at a time, whichever button sends it: each answer replaces the act. */
  private sendForm = ({ sendData, opt = {} }: FormRequest): Promise<void> => {
    const { formAction, formUrl, formMethod, formToken } = this.getScopeModel(
      ModelType.WIDGET_FORM_SCREEN_MODEL,
    ).fields;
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
    return this.requests.send({
      kind: "form",
      call: () => this.callFor(key, { action, url, method }, sendData, options),
      read: (reply) => reply,
      success: ({ data }) => this.onFormSendSuccess(key, data),
      failed: (result) => this.onFailed(key, result),
    });
  };

  private sendButtonRequest = ({
    name,
    sendData,
    urlData,
    mapNameToPlace,
    ...target
  }: ButtonRequest): Promise<void> =>
    this.requests.send({
      kind: "button",
      key: name,
      call: () => this.callFor(name, target, sendData, { urlData }),
      read: (reply) => (isAccepted(reply) ? reply : undefined),
      success: () => {
        this.release(name);
        this.sendScopeNotification(NotificationType.W_FORM_START_RESEND_TIMER, name);
      },
      failed: (result) => this.onFailed(name, { ...result, mapNameToPlace }),
    });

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

  private release(button: string): void {
    this.model.setFormSendButtonRequested(
      this.model.getFormSendButtonRequested().filter((name) => name !== button),
    );
  }

  private onFormSendSuccess(button: string, reply: ReplyDocument): void {
    this.release(button);
    const [record] = resourcesOf(reply);
    if (record?.type === "multi-step-form") {
      // A scheme still on its way, in another language perhaps, would bring back an act that is done.
      this.requests.reset("getSchemeRequested");
      this.sendScopeNotification(NotificationType.W_FORM_GET_SCHEME_SUCCESS, { success: true, data: reply });
    } else if (record?.type === "player") {
      const data = this.getParam(ParamType.usersDataParser).parseUserDetailsData({ ...reply, data: record });
      this.sendScopeNotification(NotificationType.W_FORM_COMPLETE, { success: true, data });
      // The account exists, however little the record tells of it.
      if (!reply.errors) return;
    }
    if (isAccepted(reply)) this.sendScopeNotification(NotificationType.W_FORM_START_RESEND_TIMER, button);
    else this.sendScopeNotification(NotificationType.W_FORM_FORM_FAILED, { success: true, data: reply });
  }

  private onFailed(button: string, failure: FormFailure): void {
    this.release(button);
    this.sendScopeNotification(NotificationType.W_FORM_FORM_FAILED, failure);
  }
}
