/*
 * Turns a scheme reply into the act that a form shows, and decides when that act is ready. Scope
 * notifications drive it: mounting empties the form and asks for a scheme, and `readFields` lays
 * the reply over the fields still in the screen model, which is then cleared and filled again. The
 * lists that the new fields need are requested next, and `checkScreenReady` holds the screen back
 * until fields and lists are there. The former fields must be read before the clearing, and
 * `isSchemeNew` must be set before readiness is checked, since it lets the automatic requests go
 * out once.
 */
import * as ControllerType from "#registry/ControllerType";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FormState from "#registry/codes/FormState";
import type { FieldDescriptor, FormReport } from "#registry/codes/formContract";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { RestartReason } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { showScreenError } from "#shell/waiting/screenError";
import { type ReplyDocument, resourcesOf } from "#web-api/replyDocument";
import { lockAgreement } from "./agreement";
import { Lookup } from "./Lookup";
import { fieldsOf, type WidgetFormRootModel } from "./models";
import { readAddresses, readButtons, readFields, readFormAttributes } from "./scheme";
import {
  FormButtonKeyType,
  ResourceType,
  type Scheme,
  type SchemeRecord,
  TimerStartModeType,
} from "./vocabulary";

/**
 * A field can wait for a shared list only if the list has an entry here. A resource type without
 * one is passed over in `getPrerequisites` and holds nothing back.
 */
const resources: Record<string, Prerequisite> = {
  [ResourceType.COUNTRY]: SharedData.countries,
  [ResourceType.CURRENCY]: SharedData.currencies,
  [ResourceType.AFFILIATE_BONUS_CODE]: SharedData.affiliateBonusCodes,
  [ResourceType.LOBBY_OPTIONS]: SharedData.lobbyOptions,
};

/** The half of the screen controller that brings an act on the screen: its scheme, and the lists that it needs. */
export abstract class SchemeController extends ScreenController {
  protected readonly lookup = new Lookup(this);
  /** What a scheme has the form do by itself is done once, however often its readiness is checked. */
  private isSchemeNew = false;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_FORM_SCREEN_CONTROLLER);
    const force = { force: true };
    // The reset has to come first: `requestLists` asks for a scheme only while there are no
    // fields, so those of an earlier mounting would keep the new form from starting. Both methods
    // do nothing without `force` or a changed player.
    this.addScopeHandler(NotificationType.WIDGET_ROOT_MOUNTED, () => {
      this.resetWidget(force);
      this.initWidget(force);
    });
    this.addScopeHandler(NotificationType.WIDGET_ROOT_UNMOUNTED, () => this.resetWidget(force));
    // A form that is not shown is emptied but asks for nothing.
    this.addScopeHandler(NotificationType.PW_REFRESH, () => {
      this.resetWidget(force);
      if (this.screenModel.getIsShown()) this.initWidget(force);
    });
    // Looks for the key and not at its value, so losing `auth` counts as much as gaining it. A
    // screen that is ready is left as it is.
    this.addScopeHandler(NotificationType.WIDGET_PROPS_CHANGED, (changed) => {
      if ("auth" in changed && !this.screenModel.getScreenReady()) this.checkScreenReady();
    });
    // Unlike `requestLists`, this asks even when there are fields. The act on the screen stays
    // until the answer replaces it.
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () =>
      this.sendScopeNotification(NotificationType.W_FORM_GET_SCHEME_REQUEST),
    );

    this.addScopeHandler(NotificationType.W_FORM_GET_SCHEME_SUCCESS, ({ data }) =>
      this.handleWaFormGetSchemeSuccess(data),
    );
    // With an act on the screen, a failed request leaves that act to the player; only an empty
    // form gives way to the error.
    this.addScopeHandler(NotificationType.W_FORM_GET_SCHEME_FAILED, () => {
      if (!this.hasFields()) this.showScreenError();
    });
    this.addScopeHandler(NotificationType.W_FORM_COMPLETE, ({ data }) => this.complete(data));
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL);
  }

  protected get props() {
    return this.getScopeModel<WidgetFormRootModel>(ModelType.WIDGET_ROOT_MODEL)!.fields;
  }

  protected get requestModel() {
    return this.getScopeModel(ModelType.WIDGET_FORM_MODEL);
  }

  protected isCountingDown(key: string): boolean {
    return Boolean(this.getScopeModel(ModelType.WIDGET_FORM_TIMER_MODEL).getItemButtonsResendTimers(key));
  }

  // Life

  /** A form begins when it is mounted, which is before it is shown. */
  protected override onShow(): void {
    this.screenModel.setIsShown(true);
  }

  protected override onHide(): void {
    this.screenModel.setIsShown(false);
  }

  override initWidget({ playerIdChanged, force }: RestartReason = {}): void {
    if (playerIdChanged || force) this.requestLists();
  }

  /**
   * The guard stands before `super.resetWidget` as well, so a restart for any other reason leaves
   * the act and its entries alone.
   */
  override resetWidget({ playerIdChanged, force }: RestartReason = {}): void {
    if (!playerIdChanged && !force) return;
    super.resetWidget();
    this.lookup.cancel();
    this.getScopeController(ControllerType.WIDGET_FORM_CONTROLLER).resetData();
    this.clearModel();
  }

  /** An act that only lacks a list is kept: asking anew would bring the first one. */
  requestLists(): void {
    if (!this.hasFields()) this.sendScopeNotification(NotificationType.W_FORM_GET_SCHEME_REQUEST);
    this.prerequisites.request();
  }

  /**
   * Readiness is withdrawn before the fields go, so the screen never counts as ready over a model
   * that this has emptied.
   */
  clearModel(): void {
    this.setWidgetScreenReady(false);
    this.screenModel.clear();
  }

  private complete(player: FormReport["player"]): void {
    const model = this.screenModel;
    // `report` reads the state from the model, so it has to be written first. The clearing comes
    // last, because it would take away the parameters and values that are reported.
    model.setFormAttributes({ ...model.getFormAttributes(), state: FormState.COMPLETED });
    this.report(true, player);
    // Who embeds the form may have taken it off the page on hearing this.
    if (!this.isRemoved) this.clearModel();
  }

  /**
   * The two records are copied one level deep: a listener may add or drop a key without touching
   * the model, but the descriptors inside are shared with it.
   */
  private report(allowedLogin: boolean, player: FormReport["player"] = null): void {
    const { parameters, values, formAttributes, formToken } = this.screenModel.fields;
    this.sendScopeNotification(NotificationType.W_FORM_CALLBACK_RESPONSE_FORM, {
      parameters: { ...parameters },
      values: { ...values },
      formState: formAttributes.state,
      formName: formAttributes.name,
      formToken,
      allowedLogin,
      player,
    });
  }

  // A new act

  protected handleWaFormGetSchemeSuccess(reply: ReplyDocument): void {
    // Only the first record counts. An empty reply leaves `record` undefined, and an act that is
    // already there stays.
    const [record]: SchemeRecord[] = resourcesOf<Scheme>(reply);
    const { state, currentAct } = record?.attributes ?? {};
    const isCompleted = state === FormState.COMPLETED;
    if (record) this.takeScheme(record);
    // Asked of the model after the scheme was taken, so this covers both a new act and one that an
    // empty reply has left in place. A completed form may come without fields, which is no error.
    if (this.hasFields()) this.prerequisites.request();
    else if (!isCompleted) this.showScreenError();

    for (const { name, timerStartMode } of Object.values(this.screenModel.getButtons())) {
      if (timerStartMode === TimerStartModeType.ON_PAGE_LOAD)
        this.sendScopeNotification(NotificationType.W_FORM_START_RESEND_TIMER, name);
    }
    // Login is allowed only for a completed form whose `currentAct` is exactly 0. Completed with
    // 2, or with no `currentAct` at all, reports false.
    this.report(isCompleted && currentAct === 0);
  }

  private takeScheme(record: SchemeRecord): void {
    const model = this.screenModel;
    const scheme = record.attributes ?? {};
    // Has to run before `clearModel`, as the values of the former act are among the sources for
    // the new one.
    const { parameters, values, ...fields } = readFields(scheme, model.fields, {
      ...this.props,
      getSpecialDefaultValue: (field) => this.getSpecialDefaultValue(field),
    });
    this.clearModel();
    this.isSchemeNew = true;
    model.batch(() => {
      model.update({
        ...fields,
        ...readAddresses(record),
        ...readFormAttributes(scheme),
        ...readButtons(scheme, this.getLocalizedText("w-form-send")),
      });
      model.setParameters(parameters);
      model.setChangedValues(values, "values", { allowResetDepends: false });
      if (this.getScopeParam(ParamType.disableElementsForAgreementScreenInRegistration)) lockAgreement(model);
    });
  }

  /** Only the web client has an address and cookies that the player came with. */
  protected getSpecialDefaultValue({ subtype, origin }: FieldDescriptor): unknown {
    // What is found here outranks the other sources in `readFields`, even a default marked
    // important; undefined passes the choice on to them. With the subtype for query strings and
    // the origin `ref`, an address that ends in `?ref=42` yields what `parseQuery` has under
    // `ref`.
    if (!origin || this.getWidgetsScopeParam(ParamType.wrapper) !== PlatformType.HTML5) return undefined;
    if (subtype === AttrSubTypeType.COOKIE_DATA) return this.getParam(ParamType.cookie).get(origin);
    if (subtype !== AttrSubTypeType.QUERY_STRING_DATA) return undefined;
    return this.getParam(ParamType.helperModel).parseQuery(window.location.search)[origin];
  }

  // Getting ready

  private hasFields(): boolean {
    return this.screenModel.getFormFields().length > 0;
  }

  protected override getPrerequisites(): Prerequisite[] {
    return this.screenModel.getNeedResources().flatMap((resource) => resources[resource] ?? []);
  }

  protected override showScreenError(): void {
    showScreenError(
      this,
      () => this.requestLists(),
      () => this.sendScopeNotification(NotificationType.W_FORM_CALLBACK_CLOSE),
    );
  }

  protected override checkScreenReady(): void {
    const isReady = this.customCheckScreenReady(this.hasFields() && this.prerequisites.areThere());
    if (isReady && this.isSchemeNew) {
      // Lowered before the two checks, so that a look at readiness set off by what they send can't
      // send it a second time.
      this.isSchemeNew = false;
      this.checkAutoSend();
      this.checkActivationCodeSend();
    }
    this.setWidgetScreenReady(isReady);
  }

  /** A skin's last word on it. A shared list that it needs belongs in `getPrerequisites`, which also fetches it. */
  protected customCheckScreenReady(isReady: boolean): boolean {
    return isReady;
  }

  protected checkAutoSend(): void {
    // `every` also holds for an empty list. By default that can't send an empty form, because
    // readiness needs fields; a skin that overrides `customCheckScreenReady` has to keep to this.
    if (fieldsOf(this.screenModel.fields).every(({ hidden }) => hidden))
      this.sendScopeNotification(NotificationType.W_FORM_SEND);
  }

  protected checkActivationCodeSend(): void {
    const asksForCode = fieldsOf(this.screenModel.fields).some(
      ({ subtype }) => subtype === AttrSubTypeType.ACTIVATION_CODE,
    );
    // A running countdown or a missing `auth` holds the request back. As the scheme no longer
    // counts as new, nothing here tries again later.
    if (asksForCode && !this.isCountingDown(FormButtonKeyType.SEND_CODE_TIMER_KEY) && this.props.auth)
      this.sendScopeNotification(NotificationType.W_FORM_SEND_CODE);
  }
}
