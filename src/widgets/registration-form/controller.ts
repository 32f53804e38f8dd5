import { mapValues } from "es-toolkit";
import type { Notice } from "#framework/notices";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { getPlayerId } from "#framework/requests/playerChanges";
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldType from "#registry/codes/FieldType";
import * as FormState from "#registry/codes/FormState";
import type { FormContent, FormReport, SentForm } from "#registry/codes/formContract";
import { getApiIdentityProvider } from "#registry/codes/IdentityProviderType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { RestartReason } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import * as WidgetType from "#registry/WidgetType";
import { type Resource, resourcesOf } from "#web-api/replyDocument";
import { findValue } from "./form";
import { type StartValues, startValues } from "./models";

interface Token {
  token?: string;
  auth?: string;
  /** In seconds. */
  lifeTime?: number;
}

/** What a login for registration brings. */
export type Grant = Resource<Token>;

interface Credentials {
  nick?: string | null;
  password?: string | null;
  identityProvider?: string | null;
  accessToken?: string | null;
  allowedLogin?: boolean;
}

const force = { force: true };

/** Decides which registration the form shows, follows its reports, and tells the host of the new account. */
export class WidgetRegistrationController extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () => this.screenModel);

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_REGISTRATION_CONTROLLER);
    this.addScopeHandler(NotificationType.WIDGET_ROOT_MOUNTED, () => this.handleWidgetMounded());
    this.addScopeHandler(NotificationType.WIDGET_ROOT_UNMOUNTED, () => this.handleWidgetUnmounded());
    this.addScopeHandler(NotificationType.PW_ON_SHOW, () => this.screenModel.setIsShown(true));
    this.addScopeHandler(NotificationType.PW_ON_HIDE, () => this.screenModel.setIsShown(false));
    this.addScopeHandler(NotificationType.PW_REFRESH, () => this.initWidget(force));
    this.addScopeHandler(NotificationType.WA_REGISTRATION_GET_AUTH_REQUEST, () =>
      this.handleWaRegistrationGetAuthRequest(),
    );
    this.addScopeHandler(NotificationType.WA_REGISTRATION_CLOSE, () => this.handleWaRegistrationClose());

    this.addParentScopeHandler(NotificationType.PW_REFRESH, () => this.initWidget(force));
    this.addParentScopeHandler(
      NotificationType.WA_CHANGE_PARAMS as Notice<Credentials | null | undefined>,
      (data) => this.changeLoginAndPassword(data ?? {}),
    );
    const form = this.getFormScopeName();
    this.addParentScopeHandler(NotificationType.WA_OK, () =>
      this.sendScopeNotification(NotificationType.WA_OK, {}, form),
    );
    this.addParentScopeHandler(NotificationType.WA_CLOSE, () => {
      // Before the form is there, while a login hangs for example, nobody else would answer.
      const hasForm = this.hasController(this.inScope(ControllerType.WIDGET_FORM_SCREEN_CONTROLLER, form));
      if (hasForm) this.sendScopeNotification(NotificationType.WA_CLOSE, {}, form);
      else this.sendScopeNotification(NotificationType.WA_REGISTRATION_CLOSE);
    });
    this.addScopeHandler(NotificationType.W_FORM_CALLBACK_SENT, this.tellIfLeft, form);
    this.addScopeHandler(
      NotificationType.W_FORM_CALLBACK_RESPONSE_FORM,
      (report) => this.handleWaFormCallbackResponseForm(report),
      form,
    );
    this.addScopeHandler(
      NotificationType.W_FORM_CALLBACK_CLOSE,
      () => this.sendScopeNotification(NotificationType.WA_REGISTRATION_CLOSE),
      form,
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_REGISTRATION_MODEL);
  }

  getFormScopeName(): string {
    const forms = ScopeUtil.getName(this.getWidgetsScopeName(), WidgetType.FORM);
    return ScopeUtil.getName(forms, this.getScopeParam(ParamType.formWidgetKey));
  }

  // Life

  protected handleWidgetMounded(): void {
    this.resetWidget(force);
    this.initWidget(force);
  }

  protected handleWidgetUnmounded(): void {
    this.resetWidget(force);
  }

  /** A setting goes before the prop of the same name. */
  protected getStartValues(): StartValues {
    const props = this.getScopeModel(ModelType.WIDGET_ROOT_MODEL);
    return mapValues(
      startValues,
      (_, name) => this.getParentScopeParam<unknown>(name) || props.getParam(name),
    ) as StartValues;
  }

  initWidget({ playerIdChanged, force }: RestartReason = {}): void {
    if (!playerIdChanged && !force) return;
    const { login, password, ...start } = this.getStartValues();
    const { identityProvider, accessToken } = start;
    this.screenModel.batch(() => {
      this.screenModel.update({
        ...start,
        referralCode: this.getParentScopeParam(ParamType.referralCode),
        affiliate: this.getParentScopeParam(ParamType.affiliate),
      });
      this.setWidgetScreenReady(true);
    });
    const mayBeKnown = (login && password) || (getApiIdentityProvider(identityProvider ?? "") && accessToken);
    if (mayBeKnown) this.changeLoginAndPassword({ nick: login, password, identityProvider, accessToken });
    else this.startAfresh();
  }

  resetWidget({ playerIdChanged, force }: RestartReason = {}): void {
    if (!playerIdChanged && !force) return;
    this.setWidgetScreenReady(false);
    this.requests.reset();
    this.getScopeController(ControllerType.WIDGET_REGISTRATION_TIMER_CONTROLLER).resetData();
    this.clearModel();
  }

  clearModel(): void {
    this.screenModel.update({
      login: null,
      password: null,
      auth: null,
      identityProvider: null,
      readyForRegistration: false,
      continueRegistration: false,
    });
  }

  private startAfresh(): void {
    this.screenModel.update({ readyForRegistration: true, continueRegistration: false });
  }

  // The login that continues a registration

  protected changeLoginAndPassword({
    nick,
    password,
    identityProvider,
    accessToken,
    allowedLogin = true,
  }: Credentials): void {
    const hasProvider = identityProvider && accessToken;
    this.screenModel.update({ login: nick, password, ...(hasProvider && { identityProvider, accessToken }) });
    if (this.getParentScopeParam(ParamType.storeUserDate)) this.saveUserData(nick ?? "", password ?? "");
    if (!allowedLogin || !((nick && password) || hasProvider) || this.screenModel.getAuth()) return;
    // An act that came before the login has ended would begin another account.
    if (!this.screenModel.getRegistrationState()) this.screenModel.setReadyForRegistration(false);
    this.sendScopeNotification(NotificationType.WA_REGISTRATION_GET_AUTH_REQUEST);
  }

  protected handleWaRegistrationGetAuthRequest(): Promise<void> {
    const { login, password, identityProvider, accessToken } = this.screenModel.fields;
    const provider = identityProvider && {
      identityProvider: getApiIdentityProvider(identityProvider),
      accessToken: accessToken ?? "",
    };
    const service = this.getWidgetsScopeParam(ParamType.userWebService);
    return this.requests.send({
      flag: "authRequested",
      call: () => service.loginForRegistration({ login, password, ...provider }),
      read: (reply) => (reply.errors ? undefined : resourcesOf<Token>(reply)[0]),
      success: ({ data }) => this.onGetAuthSuccess(data),
      failed: () => this.onGetAuthFailed(),
    });
  }

  protected onGetAuthSuccess(grant: Grant): void {
    const auth = grant.attributes?.token || grant.attributes?.auth || null;
    this.screenModel.update({ auth, readyForRegistration: true, continueRegistration: true });
    this.sendScopeNotification(NotificationType.WA_REGISTRATION_GET_AUTH_SUCCESS, {
      success: true,
      data: grant,
    });
  }

  /** To somebody who has nothing to continue, that is no error. */
  protected onGetAuthFailed(): void {
    this.startAfresh();
  }

  // What the device remembers

  protected saveUserData(login: string, password: string): Promise<void> {
    const keepsPassword = this.getParentScopeParam(ParamType.storePassword);
    return this.getParam(ParamType.storageHelper).storeUserData(
      keepsPassword ? { login, password } : { login },
    );
  }

  /** The token opens the unfinished account, so it is kept only where the browser can encipher it. */
  protected async saveRegistrationFormToken(login: string, formToken: string): Promise<void> {
    const store = this.getParam(ParamType.store);
    const token = await import("#services/storage/cipher")
      .then(({ encipher }) => encipher(formToken))
      .catch(() => "");
    store.storeValue("formTokenData", { login, token });
  }

  // The form's reports

  /** Where the player chooses between a number and an address, one of the two stays empty. */
  protected getLoginFieldValue(form: FormContent): string | null {
    const typed = findValue(form, ({ subtype }, value) => subtype === AttrSubTypeType.USER_LOGIN && value);
    return typed || this.screenModel.getLogin() || null;
  }

  /** Who has a way in already may choose another password, but a later act may ask for other secrets. */
  protected getPasswordFieldValue(form: FormContent): string | null {
    const { auth, identityProvider, accessToken, password } = this.screenModel.fields;
    const hasWayIn = auth || (getApiIdentityProvider(identityProvider ?? "") && accessToken);
    const typed = findValue(
      form,
      ({ name, type, confirmField }) =>
        type === FieldType.PASSWORD && !confirmField && (!hasWayIn || name === "password"),
    );
    return typed || password || null;
  }

  protected getEmailFieldValue(form: FormContent): string | null {
    return findValue(form, ({ type }) => type === FieldType.EMAIL);
  }

  protected getPhoneFieldValue(form: FormContent): string | null {
    return findValue(form, ({ type }) => type === FieldType.TEL);
  }

  protected handleWaFormCallbackResponseForm(report: FormReport): void {
    const { formState, formToken, allowedLogin } = report;
    const nick = this.getLoginFieldValue(report);
    const password = this.getPasswordFieldValue(report);
    this.screenModel.setRegistrationState(formState ?? null);
    if (formState === FormState.COMPLETED) this.complete(report);
    if (formState !== FormState.PROGRESS || !nick) return;
    if (password) this.changeLoginAndPassword({ nick, password, allowedLogin });
    if (formToken) this.saveRegistrationFormToken(nick, formToken);
  }

  private complete(report: FormReport): void {
    this.tellAccount(this.getWayIn(report), report.player);
    this.closeWidgetAfterRegistration();
  }

  /** Nothing of a closed widget hears the answer any more, but the host has to know the new account. */
  private tellIfLeft = async ({ player, ...form }: SentForm): Promise<void> => {
    const wayIn = this.getWayIn(form);
    const playerId = getPlayerId(this);
    const created = await player;
    if (created && this.isRemoved && getPlayerId(this) === playerId) this.tellAccount(wayIn, created);
  };

  /** What the host can log in with. */
  private getWayIn(form: FormContent): object | null {
    const { identityProvider, accessToken } = this.screenModel.fields;
    const account = {
      nick: this.getLoginFieldValue(form),
      password: this.getPasswordFieldValue(form),
      email: this.getEmailFieldValue(form),
      phone: this.getPhoneFieldValue(form),
    };
    if (account.password && (account.nick || account.email || account.phone)) return account;
    return identityProvider ? { identityProvider, accessToken } : null;
  }

  private tellAccount(wayIn: object | null, player: FormReport["player"]): void {
    const promotions = player?.promotions?.map(({ id }) => id) ?? [];
    if (wayIn) this.handleWaRegUserCreated({ ...wayIn, promotions });
  }

  protected handleWaRegUserCreated(data: object): void {
    this.pokerWidgetSend(WidgetMessageType.ON_REGISTER, { widgetType: WidgetType.REGISTRATION, data });
  }

  protected closeWidgetAfterRegistration(): void {
    this.sendScopeNotification(NotificationType.WA_REGISTRATION_CLOSE);
  }

  /** A token that came after this would set the renewals going again. */
  protected handleWaRegistrationClose(): void {
    this.requests.reset();
    this.pokerWidgetSend(WidgetMessageType.ON_CLOSE, { widgetType: WidgetType.REGISTRATION });
  }
}
