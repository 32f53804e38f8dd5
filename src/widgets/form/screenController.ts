/*
 * Runs a form through its acts, from the first scheme to the report of its completion. Each scheme
 * is laid over the fields of the acts before it, and the screen waits for the lists that it needs.
 * Sending waits for open lookups, writes the entries in their final form, checks them and only
 * then requests; a refusal comes back as errors at the fields or as messages. `codeAct`, `codes`
 * and `valuesOfCode` outlive a single act, so that a corrected login can undo a code asked for
 * earlier. `wayBack` remembers the direction in which the player goes.
 */
import { mapValues } from "es-toolkit";
import { errorsOf, reasonOf } from "#framework/errors";
import type { RequestResult } from "#framework/requests/calls";
import { type Refusal, readFirstError } from "#framework/requests/readFieldErrors";
import { enteredValue, errorArguments, isIncomplete, isRepeated } from "#kit/logic/formRules";
import { isNoDate } from "#kit/logic/noDate";
import { toCode } from "#kit/logic/toCode";
import * as ControllerType from "#registry/ControllerType";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldAttrType from "#registry/codes/FieldAttrType";
import * as FieldType from "#registry/codes/FieldType";
import * as FormState from "#registry/codes/FormState";
import type {
  FieldDescriptor,
  ForcedParameters,
  FormContent,
  FormReport,
} from "#registry/codes/formContract";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ErrorMessage, RestartReason } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import { readId } from "#services/helper/serverValues";
import { UNCONFIRMED } from "#shell/form/textOfFailure";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { showScreenError } from "#shell/waiting/screenError";
import { isRefused } from "#web-api/readAttributes";
import { type ReplyDocument, resourcesOf } from "#web-api/replyDocument";
import { Buttons } from "./Buttons";
import { isLocked, isSentCode } from "./controls";
import type { FormFailure, SendOptions } from "./dataController";
import { Embedder } from "./Embedder";
import { Lookup } from "./Lookup";
import { actOf, fieldsOf, isAgreement, isUnseen, type WidgetFormRootModel } from "./models";
import { readAddresses, readButtons, readFields, readFormAttributes, readList } from "./scheme";
import {
  awaitsCode,
  canShowError,
  findErrors,
  getFormData,
  isAddressee,
  sortErrors,
  toFormField,
} from "./sending";
import { isByPlayer, readMaskReport, type ValueChange } from "./valueChange";
import { isSame, readValue } from "./values";
import {
  FormButtonKeyType,
  FormScreenStateType,
  ResourceType,
  type Scheme,
  type SchemeRecord,
  TimerStartModeType,
} from "./vocabulary";

const REQUEST_FAILED = "pw-reg-request-failed";

/** What was to change something may have arrived: an account may exist already. */
function textOfLoss({ isQuery, mapNameToPlace }: FormFailure): string {
  // A query changes nothing, so it has simply failed. In the other cases the text leaves the
  // outcome open, with one wording for a button's own request, which brings `mapNameToPlace`, and
  // one for the whole form.
  if (isQuery) return REQUEST_FAILED;
  return mapNameToPlace ? UNCONFIRMED : "w-form-send-unconfirmed";
}

const resources: Record<string, Prerequisite> = {
  [ResourceType.COUNTRY]: SharedData.countries,
  [ResourceType.CURRENCY]: SharedData.currencies,
  [ResourceType.AFFILIATE_BONUS_CODE]: SharedData.affiliateBonusCodes,
  [ResourceType.LOBBY_OPTIONS]: SharedData.lobbyOptions,
};

/** What an agreement's scheme locks opens with the reading. */
const openedByReading: ForcedParameters = {
  parameter: FieldAttrType.SUB_TYPE,
  parameterValue: AttrSubTypeType.RULES_CONFIRMATION,
  parameters: { disabled: false },
};

/** Brings each act on the screen, takes and checks what the player enters, sends it, and tells what was refused. */
export class WidgetFormScreenController extends ScreenController {
  protected readonly lookup = new Lookup(this);
  private readonly buttons = new Buttons(this);
  private readonly embedder = new Embedder(this);
  /** What a scheme has the form do by itself is done once, however often its readiness is checked. */
  private isSchemeNew = false;
  /** The act that asked for the last activation code; null once that would go elsewhere. */
  private codeAct: unknown = null;
  /** Whether the code of each act is good. */
  private readonly codes = new Map<unknown, boolean>();
  /** What was filled in when the last one was asked for. */
  private valuesOfCode: FormContent["values"] = {};
  /** The act that "back" has led to. */
  private wayBack: string | null = null;

  /**
   * Field initialisers run once `super` has returned and before the rest of this body. That is why
   * `this.send`, `this.goBack` and `this.buttons.confirm` can be handed over here as they are, and
   * why the superclass's constructor can't use them.
   */
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_FORM_SCREEN_CONTROLLER);
    const force = { force: true };
    // Emptied first, because `requestLists` asks for a scheme only while the form has no fields.
    this.addScopeHandler(NotificationType.WIDGET_ROOT_MOUNTED, () => {
      this.resetWidget(force);
      this.initWidget(force);
    });
    this.addScopeHandler(NotificationType.WIDGET_ROOT_UNMOUNTED, () => this.resetWidget(force));
    this.addScopeHandler(NotificationType.PW_REFRESH, () => {
      this.resetWidget(force);
      if (this.screenModel.getIsShown()) this.initWidget(force);
    });
    // Goes through `requestLists`, so a form without fields asks for its scheme again, while one
    // that has them only asks for its lists.
    this.addScopeHandler(NotificationType.WIDGET_PROPS_CHANGED, (changed) => {
      if ("auth" in changed && !this.screenModel.getScreenReady()) this.requestLists();
    });
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () =>
      this.sendScopeNotification(NotificationType.W_FORM_GET_SCHEME_REQUEST),
    );

    this.addScopeHandler(NotificationType.W_FORM_GET_SCHEME_SUCCESS, ({ data }) =>
      this.handleWaFormGetSchemeSuccess(data),
    );
    this.addScopeHandler(NotificationType.W_FORM_GET_SCHEME_FAILED, () => {
      if (!this.hasFields()) this.showScreenError();
    });
    this.addScopeHandler(NotificationType.W_FORM_COMPLETE, ({ data, sent }) => this.complete(data, sent));

    this.addScopeHandler(NotificationType.W_FORM_CHANGE_VALUE, (change) =>
      this.handleWaFormChangeValue(change),
    );
    this.addScopeHandler(NotificationType.W_FORM_AGREEMENT_READ, () => this.screenModel.setAgreement("read"));
    // The state of a file lies beside the field's own value. For the key `photo`, the start sets
    // `photoRead` to true and fills `photoData`; the end sets `photoRead` to false and fills
    // `photoImage`.
    this.addScopeHandler(NotificationType.W_FORM_START_READ_FILE, ({ key, value }) =>
      this.mergeValues({ [`${key}Read`]: true, [`${key}Data`]: value }),
    );
    this.addScopeHandler(NotificationType.W_FORM_COMPLETE_READ_FILE, ({ key, value }) =>
      this.mergeValues({ [`${key}Read`]: false, [`${key}Image`]: value }),
    );
    this.addScopeHandler(NotificationType.W_FORM_READ_FILE_ERROR, ({ key, value }) => {
      this.mergeValues({ [key]: "", [`${key}Read`]: true, [`${key}Data`]: null, [`${key}Image`]: null });
      this.showOutcome(value.text);
    });

    this.addScopeHandler(NotificationType.W_FORM_SEND, this.send);
    this.addScopeHandler(NotificationType.W_FORM_PREV, this.goBack);
    // The entries are written first, so that the button works with them in the form in which they
    // are sent.
    this.addScopeHandler(NotificationType.W_FORM_CLICK_BUTTON, (name) => {
      this.writeEntries();
      this.buttons.click(name);
    });
    this.addScopeHandler(NotificationType.W_FORM_FORM_FAILED, this.showRefusal);
    this.addScopeHandler(NotificationType.WA_OK, this.buttons.confirm);
    this.addScopeHandler(NotificationType.WA_CLOSE, () => this.embedder.askToClose());

    this.addScopeHandler(NotificationType.W_FORM_SEND_CODE, () => {
      const act = actOf(this.screenModel.fields);
      // The first one, or one that goes elsewhere, undoes what was typed. "Send again" may fail, and leaves it.
      if (this.codeAct === null) this.codes.set(act, false);
      // An act marked false has its code field emptied here and is marked good again. One that is
      // still good is left alone, which keeps the typed code on "send again".
      this.beginCode();
      this.codeAct = act;
      this.writeEntries();
      // `getIdentity` reads the model, so it has to come after `writeEntries`: the code then goes
      // to the login as it is now written in the field.
      this.sendScopeNotification(NotificationType.W_FORM_SEND_CODE_REQUEST, { identity: this.getIdentity() });
    });
    // A message takes the place of the step to entering the code. An answer marked as past may
    // still show its message but doesn't move the screen.
    this.addScopeHandler(NotificationType.W_FORM_SEND_CODE_SUCCESS, ({ data: { message }, isPast }) => {
      if (message) this.showOutcome(message);
      else if (!isPast) this.screenModel.setScreenState(FormScreenStateType.VALIDATE_CODE);
    });
    this.addScopeHandler(NotificationType.W_FORM_SEND_CODE_FAILED, this.showCodeFailure);
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL);
  }

  protected get props() {
    return this.getScopeModel<WidgetFormRootModel>(ModelType.WIDGET_ROOT_MODEL)!.fields;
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
   * Nothing is reset without a changed player or `force`, neither here nor in the superclass.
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
   * Readiness goes before the fields do, so that the screen isn't ready while its model is being
   * emptied.
   */
  clearModel(): void {
    this.setWidgetScreenReady(false);
    this.screenModel.clear();
  }

  /** The player may have typed on since, so what was sent comes along. */
  private complete(player: FormReport["player"], sent: FormContent): void {
    const model = this.screenModel;
    // Written before the report, so that the model already says "completed" when the embedder is
    // told.
    model.setFormAttributes({ ...model.getFormAttributes(), state: FormState.COMPLETED });
    this.embedder.report(true, player, sent);
    // Who embeds the form may have taken it off the page on hearing this.
    if (!this.isRemoved) this.clearModel();
  }

  // A new act

  protected handleWaFormGetSchemeSuccess(reply: ReplyDocument): void {
    const [record]: SchemeRecord[] = resourcesOf<Scheme>(reply);
    // Without a record both are undefined: the form doesn't count as completed, and the report at
    // the end carries false.
    const { state, currentAct } = record?.attributes ?? {};
    const isCompleted = state === FormState.COMPLETED;
    if (record) this.takeScheme(record);
    // The model is asked and not the reply, so an empty reply over an act that is there goes on
    // with that act. No fields at all is an error unless the form is completed.
    if (this.hasFields()) this.prerequisites.request();
    else if (!isCompleted) this.showScreenError();

    for (const { name, timerStartMode } of Object.values(this.screenModel.getButtons())) {
      if (timerStartMode === TimerStartModeType.ON_PAGE_LOAD)
        this.sendScopeNotification(NotificationType.W_FORM_START_RESEND_TIMER, name);
    }
    this.embedder.report(isCompleted && currentAct === 0);
  }

  private takeScheme(record: SchemeRecord): void {
    const model = this.screenModel;
    const scheme = record.attributes ?? {};
    // Judged by the scheme itself, as the model still holds the former act here. `readList` copes
    // with a list that is missing or has entries that are no objects.
    const mustBeRead =
      this.getScopeParam(ParamType.disableElementsForAgreementScreenInRegistration) &&
      isAgreement(readList(scheme.parameters) ?? []);
    // Set aside before `clearModel` and put back in the update below, so that `model.change`
    // starts from what the player had and not from an empty model.
    const { parameters, values, held } = model.fields;
    // Worked out ahead of `readFields`, which has to know the act. A scheme that names no address
    // yields none here, so `actOf` then sees those of the act before.
    const attributes = { ...readAddresses(record), ...readFormAttributes(scheme) };
    // `readFields` takes the first entry that matches a field. As `openedByReading` comes last, an
    // entry of the embedder's own that fits the same field wins over it.
    const { formFields, needResources, ...page } = readFields(scheme, model.fields, {
      ...this.props,
      forceParameters: [...(this.props.forceParameters ?? []), ...(mustBeRead ? [openedByReading] : [])],
      getSpecialDefaultValue: (field) => this.getSpecialDefaultValue(field),
      act: actOf({ ...model.fields, ...attributes }),
      isWayBack: Boolean(this.wayBack),
    });
    this.clearModel();
    this.isSchemeNew = true;
    model.batch(() => {
      model.update({
        formFields,
        needResources,
        ...{ parameters, values, held },
        ...attributes,
        ...readButtons(scheme, this.getLocalizedText("w-form-send")),
        agreement: mustBeRead ? "unread" : null,
      });
      // `page` is what `readFields` returned without `formFields` and `needResources`: the new
      // parameters, values and held values.
      model.change(page);
    });
  }

  /** Only the web client has an address and cookies that the player came with. */
  protected getSpecialDefaultValue({ subtype, origin }: FieldDescriptor): unknown {
    // `readFields` asks this source first, so a value found here beats even a default marked
    // important; undefined leaves the choice to the others. `origin` is the name under which the
    // cookie or the query parameter is looked up.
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
    // A type that `resources` doesn't know adds nothing, so the form doesn't wait for it.
    return this.screenModel.getNeedResources().flatMap((resource) => resources[resource] ?? []);
  }

  protected override showScreenError(): void {
    showScreenError(
      this,
      () => this.requestLists(),
      () => this.embedder.askToClose(),
    );
  }

  protected override checkScreenReady(): void {
    const isReady = this.customCheckScreenReady(this.hasFields() && this.prerequisites.areThere());
    if (isReady && this.isSchemeNew) {
      // Lowered before the checks: what they send may set off another look at readiness, which
      // must not send again.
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

  /** The player passes an act that they can't see, in the direction in which they go. */
  protected checkAutoSend(): void {
    const { formPrevUrl } = this.screenModel.fields;
    if (!isUnseen(this.screenModel.fields)) return;
    // Say "back" has led to A, and A can't be seen. If A names B as the one before, the player
    // goes on to B. If it names none, or A itself, there is nowhere further back, and the act is
    // sent forward instead of asking for A over and over.
    const canGoBack = this.wayBack && formPrevUrl && formPrevUrl !== this.wayBack;
    this.sendScopeNotification(canGoBack ? NotificationType.W_FORM_PREV : NotificationType.W_FORM_SEND);
  }

  protected checkActivationCodeSend(): void {
    const { fields } = this.screenModel;
    const codes = fieldsOf(fields).filter(isSentCode);
    const isMissing = ({ name }: FieldDescriptor) => !this.screenModel.getValue(name);
    // `every` also holds for an act without code fields, so that one ends here too. Locked and
    // filled means that the code is only repeated, and no new one is needed.
    if (codes.every((field) => isLocked(field) && !isMissing(field))) return;
    // A countdown begun by another act is no reason to withhold this act's code, so it is ended
    // before `isWaitingForCode` is asked below.
    if (this.codeAct !== actOf(fields)) this.endCodeWait();
    this.beginCode();
    // A newer code may undo the one that stands there.
    if (!this.isWaitingForCode() && this.props.auth && codes.some(isMissing))
      this.sendScopeNotification(NotificationType.W_FORM_SEND_CODE);
  }

  private isWaitingForCode(): boolean {
    return this.buttons.isCountingDown(FormButtonKeyType.SEND_CODE_TIMER_KEY);
  }

  /** The next code goes elsewhere. */
  private endCodeWait(): void {
    // Null makes the next request count as a first one: its handler marks the act's code as no
    // longer good, and `beginCode` then empties the field.
    this.codeAct = null;
    if (this.isWaitingForCode())
      this.getScopeController(ControllerType.WIDGET_FORM_TIMER_CONTROLLER).endCodeWait();
  }

  /** A code is good until a login or an address is corrected that stood there before it was asked for. */
  private checkAddressees({ values }: FormContent): void {
    // `values` are those from before the change, while `fields` is read after it. Without that
    // difference no correction would be found.
    const { fields } = this.screenModel;
    const isToCome = awaitsCode(fields);
    // Goes through the parameters of all acts so far and not just the fields on the screen,
    // because a login from an earlier act may be the one that was corrected.
    const changed = Object.values(fields.parameters)
      .filter((field) => isAddressee(field, isToCome))
      .filter(({ name }) => fields.values[name] !== values[name]);
    if (changed.length) this.endCodeWait();
    // If the login was `anna` when the code was asked for and is now `anne`, the code is undone.
    // If the field was empty then, the code stays good, except that while a code is still to come,
    // a first held value counts as having stood there.
    const stoodThere = ({ name }: FieldDescriptor) =>
      this.valuesOfCode[name] || (isToCome && fields.held[name]?.[0]);
    if (changed.some(stoodThere)) for (const act of this.codes.keys()) this.codes.set(act, false);
  }

  /** A code that is no good any more makes room for the next one. */
  private beginCode(): void {
    // `codes` gives three answers. True leaves all as it is; false first empties the code fields
    // that aren't locked; undefined, for an act that has had no code yet, keeps what the scheme
    // brought and only makes the notes below.
    const { fields } = this.screenModel;
    const isGood = this.codes.get(actOf(fields));
    if (isGood) return;
    if (isGood === false)
      for (const field of fieldsOf(fields))
        if (isSentCode(field) && !isLocked(field)) this.screenModel.setValue(field.name, null);
    // "Good" is noted when the code is begun, and not once it has been checked. Only a later
    // correction, or a new first request, turns it to false.
    this.codes.set(actOf(fields), true);
    this.valuesOfCode = fields.values;
  }

  // Input

  protected handleWaFormChangeValue(change: ValueChange): void {
    const { key } = change;
    const model = this.screenModel;
    // A key without a descriptor gets a bare one, so the steps below needn't tell the two apart.
    const field = model.getItemParameters(key) ?? { name: key };
    // A report of the mask is no input: at most the mask character is stored, and neither the
    // value, the errors nor the codes are touched.
    const report = readMaskReport(change);
    if (report) {
      if (report.maskChar !== field.maskChar)
        model.setItemParameters(key, { ...field, maskChar: report.maskChar });
      return;
    }
    // Taken before the value is set, as both the check of the addressees and the lookup compare
    // with it.
    const before = model.fields;
    model.batch(() => {
      // Where `readValue` makes nothing of the input, the raw input is kept, so it still stands in
      // the field and can be checked.
      model.setValue(key, readValue(field, change.value) ?? change.value);
      this.checkRegistrationSupport(isByPlayer(change));
    });
    // A value that the player didn't enter ends no code and starts no lookup.
    if (!isByPlayer(change)) return;
    this.checkAddressees(before);
    this.lookup.checkChanges(before.values, [key]);
  }

  private mergeValues(changes: Record<string, unknown>): void {
    // The whole record is handed over again with the changes laid on top, so values that aren't
    // named stay.
    this.screenModel.setValues({ ...this.screenModel.getValues(), ...changes });
  }

  /** Tells whether the act may be sent. Only the player's doing takes the errors out of sight. */
  protected checkRegistrationSupport(isByPlayer = true): boolean {
    const model = this.screenModel;
    const getText = (key: string, label: string) => this.getLocalizedText(key, errorArguments(label));
    // Otherwise the errors stay as they are, and the validity below is counted from them: one
    // entry is enough to make the form invalid.
    if (isByPlayer) model.update({ errors: findErrors(model.fields, getText), showError: false });
    model.setFormValid(Object.keys(model.getErrors()).length === 0);
    return model.getFormValid();
  }

  // Sending

  /** From here on the fields show, and the reports tell, what is sent. */
  private writeEntries(): void {
    // Every value is read from this one snapshot. No field sees another's rewritten value, so
    // their order makes no difference.
    const { fields } = this.screenModel;
    const { parameters, values } = fields;
    const written = mapValues(values, (value, name) => {
      // An error tells of what is no date.
      if (!value || isNoDate(value)) return value;
      // Values include keys such as `photoRead` that have no parameters, hence the empty fallback.
      const { type, depends, confirmField } = parameters[name] ?? {};
      const read = (key: string) => toFormField(fields, key);
      // What repeats the login, say, is written as that.
      const repeated =
        type === FieldType.HIDDEN
          ? depends?.find((source) => values[source.name] === value)?.name
          : confirmField && isRepeated(read(name), read(confirmField)) && confirmField;
      // A hidden `login` that depends on `email` and holds the same value is read as `email`, so
      // both are written alike. A confirmation that doesn't match is read as itself, which leaves
      // the difference for the check to find.
      const field = read(repeated || name);
      if (isSentCode(field) && typeof value === "string") return toCode(value);
      // What is incomplete stays as typed instead of being turned into a value that the player
      // never finished.
      return isIncomplete(field) ? value : enteredValue(field, this);
    });
    this.screenModel.store({ ...fields, values: written });
  }

  private send = (opt: SendOptions = {}): void => {
    // Going forward ends the way back, so `checkAutoSend` won't turn around at the next unseen
    // act.
    this.wayBack = null;
    const { formFields } = this.screenModel.fields;
    // The list of fields stands for the act. It is compared by identity, because `readFields`
    // builds a new one for each scheme and two acts may well have the same names.
    const isSameAct = () => !this.isRemoved && formFields === this.screenModel.fields.formFields;
    const answers = this.lookup.finish();
    // While lookups are open, the sending waits for them, and is dropped if the act has changed or
    // the form was removed in the meantime. With nothing to wait for, it happens at once.
    if (answers) answers.then(() => isSameAct() && this.sendNow(opt));
    else this.sendNow(opt);
  };

  private sendNow(opt: SendOptions): void {
    // Written before the check, so that what is checked is what goes out.
    this.writeEntries();
    if (this.checkRegistrationSupport()) {
      this.sendScopeNotification(NotificationType.W_FORM_FORM_REQUEST, { sendData: this.getFormData(), opt });
      return;
    }
    // Has to follow the check, which has just set `showError` to false.
    this.screenModel.setShowError(true);
  }

  /**
   * Neither writes nor checks the entries, so an act can be left half filled. `wayBack` is noted
   * for the scheme that answers: `takeScheme` and `checkAutoSend` both go by it.
   */
  private goBack = (): void => {
    this.wayBack = this.screenModel.getFormPrevUrl();
    const opt = { url: this.wayBack, method: "GET" };
    this.sendScopeNotification(NotificationType.W_FORM_FORM_REQUEST, { sendData: this.getFormData(), opt });
  };

  /**
   * An arrow function, because `getFormData` passes it on by itself and it would lose `this` as a
   * method.
   */
  getCountry = (id: unknown) =>
    this.getParam(ParamType.countriesHelper).getCountryById(this.clientModel.getCountries(), readId(id));

  protected getFormData(): Record<string, unknown> {
    // The imported function of the same name builds the data; this method adds what only the scope
    // knows, such as the locale and the settings for notifications.
    return getFormData(this.screenModel.fields, {
      getCountry: this.getCountry,
      locale: this.getWidgetsScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL).getLocale(),
      skinKey: this.getParam(ParamType.skin) ?? "",
      sendSystemNotifications: this.getScopeParam(ParamType.defaultSendSystemNotifications),
      sendInfoNotifications: this.getScopeParam(ParamType.defaultSendInfoNotifications),
      allowSendNotificationLanguage: this.getParam(ParamType.allowSendNotificationLanguageForRegistration),
    });
  }

  /** Whom an activation code is for. */
  protected getIdentity(): unknown {
    const { login, defaultValues } = this.props;
    const { parameters, values, held } = this.screenModel.fields;
    // Taken from the parameters of all acts, since the login may have been entered before the act
    // that asks for the code.
    const logins = Object.values(parameters).filter(({ subtype }) => subtype === AttrSubTypeType.USER_LOGIN);
    const email = defaultValues?.find(
      ({ parameter, parameterValue }) =>
        parameter === FieldAttrType.TYPE && parameterValue === FieldType.EMAIL,
    );
    // Who embeds the form hears of a corrected login only once the next act is there.
    const known = logins.find(({ name }) => login && held[name]?.some((past) => isSame(past, login)));
    // The field known to have held the embedder's login is tried first, then the others in order;
    // the first value that isn't empty is taken. Without a known field its place yields undefined
    // and is skipped.
    const entered = [known, ...logins].map((field) => values[field?.name ?? ""]).find(Boolean);
    // If the embedder says `anna`, and a field that once held `anna` now holds `anne`, the answer
    // is `anne`. If no field has held `anna`, the embedder's login wins over what was entered. The
    // default for an email comes last, and null means that there is nobody.
    return (known && entered) || login || entered || email?.value || null;
  }

  // Failures

  private showRefusal = (failure: FormFailure): void => {
    const { success, data, mapNameToPlace, isQuery, isPast } = failure;
    if (!isPast && !isQuery) this.dropCaptchaAnswers(mapNameToPlace);
    // `success` only says that an answer came, and that answer may still be a refusal. Without one
    // there is nothing to read, so the reply is empty.
    const reply = success ? (data as ReplyDocument) : {};
    const hasReason = errorsOf(reply).length > 0;
    // The cases are tried in order. A refusal of a past request is shown as messages only, since
    // marking fields could hit those of another act.
    if (!success) this.showOutcome(this.getLocalizedText(textOfLoss(failure)));
    else if (hasReason && isPast) this.showMessages(sortErrors(reply).messages);
    else if (hasReason) this.updateErrorsFromResponse(reply, mapNameToPlace);
    // A button's own request may well be answered with nothing.
    else if (!mapNameToPlace || isRefused(reply)) this.showFailure();
  };

  /** The answer to a captcha serves once, whatever the refusal was about. A button's request sends only some fields. */
  private dropCaptchaAnswers(mapNameToPlace?: Record<string, string>): void {
    const model = this.screenModel;
    // Without a map the whole form was sent, so every captcha is spent. With `{ code: "captcha" }`
    // only the field `captcha` is.
    const isSpent = (name: string) => !mapNameToPlace || Object.values(mapNameToPlace).includes(name);
    for (const { name, type } of fieldsOf(model.fields))
      if (type === FieldType.CAPTCHA && isSpent(name)) model.setValue(name, "");
  }

  protected updateErrorsFromResponse(reply: Refusal, mapNameToPlace?: Record<string, string>): void {
    const model = this.screenModel;
    const { byField, messages } = sortErrors(reply, model.fields, mapNameToPlace);
    // Messages that belong to no field don't make the form invalid, so the player can send it
    // again as it is.
    const formValid = Object.keys(byField).length === 0;
    this.showMessages(messages);
    if (!formValid) this.embedder.reportErrors(byField);
    model.update({ formValid, errors: mapValues(byField, ({ detail }) => detail), showError: true });
    // An error may belong to a field that isn't on this act or can't show it. If there was no
    // message either, the player would learn nothing, so the general text steps in.
    if (!messages.length && !this.showsFieldError()) this.showFailure();
  }

  private showsFieldError(): boolean {
    const { formFields, parameters, errors } = this.screenModel.fields;
    // The `!` holds because `readFields` enters a name in `formFields` and in `parameters`
    // together.
    return formFields.some((name) => errors[name] && canShowError(parameters[name]!));
  }

  private showCodeFailure = ({ success, data, error }: RequestResult): void => {
    // An answer without a readable reason falls back to the general text of `showFailure`. With no
    // answer at all the code may still be on its way, so the text says only that this is
    // unconfirmed.
    if (success) this.showFailure(readFirstError(data, ["message", "detail", "title"])?.text);
    else this.showOutcome(reasonOf(error) ?? this.getLocalizedText(UNCONFIRMED));
  };

  private showMessages(messages: ErrorMessage[]): void {
    for (const message of messages) this.showOutcome(message);
  }

  private showFailure(reason?: string | null): void {
    // `||` lets an empty reason fall back to the general text as well.
    this.showOutcome(reason || this.getLocalizedText(REQUEST_FAILED));
  }
}

/**
 * Lets the form wait for the lobby options even when no field asks for them. A subclass that can
 * do without them overrides `needLobbyOptions`; the lists that the fields need are kept in either
 * case.
 */
export class BaseWidgetFormScreenController extends WidgetFormScreenController {
  /** They hold the address that the link to the rules opens. */
  protected needLobbyOptions(): boolean {
    return true;
  }

  protected override getPrerequisites(): Prerequisite[] {
    const lists = super.getPrerequisites();
    // If a field needs the lobby options too, they stand in the list twice, as one and the same
    // object.
    return this.needLobbyOptions() ? [SharedData.lobbyOptions, ...lists] : lists;
  }
}
