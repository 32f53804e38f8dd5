/*
 * Runs the life of the card fields that PaymentIQ draws into the page: set-up, reveal, reading at
 * submit and removal. setUp loads the script and hands the client a description of the fields and
 * their styles; the client's callbacks then end the loading or deliver values. All steps share one
 * current field set and one timer, and a step that resumes after a wait compares its own set with
 * the current one before it acts. For a submit, getHostedFieldsData fetches the values, and
 * withCard lends them to the tab's values while a synchronous function reads them.
 */
import type { Timer } from "#framework/timing";
import { wait } from "#framework/timing";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as DesignType from "#registry/codes/DesignType";
import * as FieldType from "#registry/codes/FieldType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { isSecureAddress } from "#services/page/addressChecks";
import { BamboraCardField, isCardField, type PaymentType } from "../../vocabulary";
import { LOAD_TIME_LIMIT, loadProviderScript } from "../loadProviderScript";
import { type Choice, findMethod } from "../payment-iq/Choice";
import { type Parameter, type PaymentIqMethod, toKey } from "../payment-iq/parameters";
import { type HostedFieldsClient, type HostedValues, scripts } from "../scripts";
import { createFrameStyles, type FieldLook, readFieldLook } from "./frameStyles";
import { getScaledFontSize, HostedFieldName, hostedFieldTypes } from "./rules";

/**
 * A minimum, not an addition: it runs beside the loading of the script, so a script that takes
 * three seconds is not delayed any further.
 */
const SET_UP_DELAY = 1000;
/**
 * Waited out in full at each submit, even if the values come at once.
 */
const VALUES_DELAY = 1000;
/** The frame gets its styles a moment after it has loaded. */
const REVEAL_DELAY = 100;
/**
 * Serves as the size of the inputs in em and as the divisor for the size around them, so the two
 * cancel out.
 */
const PHONE_INPUT_SCALE = 0.875;

/**
 * Marks what the client has drawn. Finding it means that a place is already filled, and remove()
 * takes out exactly these elements.
 */
const FIELDS_SELECTOR = ".hosted-field-container";

/**
 * Also the content of PW_CREDIT_CARD_MOUNTED, as the card's view sends it.
 */
export interface CardPlace {
  paymentType: PaymentType;
  paymentMethodId: string;
  wrapperId: string;
}

/** One set of card fields. The client holds only the newest, and the callbacks of an older one count for nothing. */
interface FieldSet extends CardPlace {
  /** Listens only while a submit waits for the card. */
  onValues?(values: HostedValues): void;
}

/** Has PaymentIQ draw the card's fields in a frame of its own, and asks it for their values. */
export class CardFields {
  /**
   * Null when no fields are set up or being set up. Compared by reference, never by content.
   */
  private fields: FieldSet | null = null;
  /**
   * One timer with two uses: first the limit for loading, then the short wait before the loader
   * goes.
   */
  private loadTimer: Timer | undefined;

  constructor(protected readonly owner: PokerWidgetBaseController) {}

  private get model() {
    return this.owner.getScopeModel(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL);
  }

  // Setting up

  async setUp(place: CardPlace): Promise<void> {
    // A repeated call for a place that is already drawn must not wipe what the player has typed.
    if (document.getElementById(place.wrapperId)?.querySelector(FIELDS_SELECTOR)) return;
    // The copy gives each set-up an identity of its own, even when the same place is passed twice.
    const fields = { ...place };
    this.fields = fields;
    this.model.setCreditCardShowLoader(true);
    this.owner.sendScopeNotification(NotificationType.PW_CASHIER_SET_HOSTED_FIELDS_ERRORS, {});
    clearTimeout(this.loadTimer);
    // The limit covers the script and the frame together, because only the frame's load callback
    // replaces this timer.
    this.loadTimer = setTimeout(() => this.giveUp(fields), LOAD_TIME_LIMIT);

    const address = this.owner.getScopeParam(ParamType.hostedFieldsScriptUrl);
    await Promise.all([
      loadProviderScript(address, { isPresent: () => scripts.HostedFields }),
      wait(SET_UP_DELAY),
    ]);
    // During the wait another set-up may have begun or remove() may have run; this one then ends
    // silently.
    if (this.fields === fields) this.createHostField(fields);
  }

  protected createHostField(fields: FieldSet): void {
    const wrapper = document.getElementById(fields.wrapperId);
    const method = findMethod(this.owner, fields.paymentType, fields.paymentMethodId);
    const client = scripts.HostedFields;
    if (method && !method.hostedfieldsurl) console.warn("hostedfieldsurl not defined");
    // Without a wrapper, a client or a secure address nothing can be drawn, so it gives up at once
    // instead of waiting for the limit.
    if (!wrapper || !client || !isSecureAddress(method?.hostedfieldsurl)) {
      this.giveUp(fields);
      return;
    }

    client.reset();
    client.setup({
      merchantId: method.merchantId,
      renderMode: "single",
      hostedfieldsurl: method.hostedfieldsurl,
      fields: this.getHostedFields(client, method),
      styles: this.getHostedFieldsStyles(readFieldLook(wrapper)),
      service: "",
      // Returns a handler and does not yet handle anything; the values go to the returned
      // function.
      callback: () => this.formCallbackHandler(fields),
      // Here the outer call does the work, and the function that it returns is empty.
      onLoadCallback: () => this.hostFieldOnLoadCallback(fields),
      autoFocusNext: this.allowAutoFocusNext(),
      el: `#${fields.wrapperId}`,
    });
  }

  /** A form that has left the page meanwhile needs no error. */
  private giveUp(fields: FieldSet): void {
    this.remove();
    if (document.getElementById(fields.wrapperId)) this.model.setError(true);
  }

  /**
   * Clearing the current set also stops a set-up that is still waiting, as its comparison then
   * fails. A second call finds null and does nothing.
   */
  remove(): void {
    if (!this.fields) return;
    clearTimeout(this.loadTimer);
    scripts.HostedFields?.reset();
    const wrapper = document.getElementById(this.fields.wrapperId);
    for (const element of wrapper?.querySelectorAll(FIELDS_SELECTOR) ?? []) element.remove();
    this.fields = null;
    this.model.setCreditCardShowLoader(false);
  }

  /**
   * Keeps both uses of the timer from touching the model afterwards; the fields themselves stay.
   */
  dispose(): void {
    clearTimeout(this.loadTimer);
  }

  /**
   * Each handler is tied to its own set. Values that come while no submit waits find no onValues
   * and are dropped.
   */
  protected formCallbackHandler(fields: FieldSet): (values: HostedValues) => void {
    return (values) => fields.onValues?.({ ...values });
  }

  protected hostFieldOnLoadCallback(fields: FieldSet): () => void {
    // A late load of an older set must not stop the timer of the newer one.
    if (this.fields === fields) {
      clearTimeout(this.loadTimer);
      this.loadTimer = setTimeout(() => this.model.setCreditCardShowLoader(false), REVEAL_DELAY);
    }
    return () => {};
  }

  /**
   * Only parameters with a card field's name become hosted fields, in the order of the method's
   * parameters. An unlisted name gets the type TEXT, and the card holder goes out as CC_NAME,
   * which getKeyField turns back. The label's text is used either as placeholder or as label, not
   * as both.
   */
  protected getHostedFields(client: HostedFieldsClient, { parameters = {} }: PaymentIqMethod): object[] {
    const describe = ([key, parameter]: [string, Parameter]) => {
      const { name, label, type, required = false } = parameter;
      const text = this.getLabelText(parameter);
      const isPlaceholder = this.useLabelAsPlaceholder(parameter, key);
      return new client.Field(
        client.FieldTypes[hostedFieldTypes[name] ?? "TEXT"],
        name,
        name === BamboraCardField.CARD_HOLDER ? HostedFieldName.CC_NAME : name,
        isPlaceholder ? text : "",
        isPlaceholder ? "" : text,
        this.owner.getLocalizedText("pw-hosted-fields-field-error-key", { 0: label }),
        type !== FieldType.HIDDEN,
        required,
        true,
        name,
      );
    };
    return Object.entries<Parameter>(parameters)
      .filter(([, { name }]) => isCardField(name))
      .map(describe);
  }

  private getLabelText({ label = "", required }: Parameter): string {
    const isMarked = required && this.owner.getScopeParam(ParamType.addRequiredMarkToPlaceholder);
    return isMarked ? `${label} ${this.owner.getLocalizedText("pw-cashier-deposit-required")}` : label;
  }

  protected useLabelAsPlaceholder(_parameter: Parameter, _key: string): boolean {
    return false;
  }

  protected allowAutoFocusNext(): boolean {
    return true;
  }

  // The look

  protected getHostedFieldsStyles(look: FieldLook): string {
    // The native wrapper sizes its text in percent, the web in pixels unless a fixed percentage is
    // set.
    const isNative = this.owner.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT;
    const fontSize = isNative ? this.getNativeFontSize() : this.getWebFontSize(look);
    const sheet = isNative ? this.getHostedFieldsQtStyles(look) : this.getHostedFieldsHtml5Styles(look);
    return `.hosted-input-container {font-size: ${fontSize}} ${sheet}`;
  }

  protected getHostedFieldsQtStyles(look: FieldLook): string {
    return createFrameStyles(look, this.isPhone() ? `${PHONE_INPUT_SCALE}em` : "94.5%");
  }

  protected getHostedFieldsHtml5Styles(look: FieldLook): string {
    return createFrameStyles(look, this.isPhone() ? `${PHONE_INPUT_SCALE}em` : "1em");
  }

  private isPhone(): boolean {
    return Boolean(this.owner.getParam("mobileDetect").phone());
  }

  /**
   * Without root rendering the size is 100, and the phone design doubles it to 200%.
   */
  private getNativeFontSize(): string {
    const base = {
      width: this.owner.getScopeParam(ParamType.baseWidth) ?? 0,
      height: this.owner.getScopeParam(ParamType.baseHeight) ?? 0,
    };
    const size = this.owner.getWidgetsScopeParam(ParamType.rootRendering)
      ? getScaledFontSize(this.owner.getWidgetsScopeModel(ModelType.POKER_WIDGET_WINDOW_MODEL).fields, base)
      : 100;
    return `${this.owner.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE ? 2 * size : size}%`;
  }

  /**
   * On a phone a look of 14px gives 14 / 0.875 = 16px around the inputs, of which their 0.875em is
   * 14px again, before createFrameStyles applies its minimum of 16px.
   */
  private getWebFontSize({ fontSize }: FieldLook): string {
    const fixed = this.owner.getParam<number>(ParamType.fixBaseFontSize) ?? 0;
    if (fixed > 0) return `${fixed}%`;
    return `${Number.parseFloat(fontSize) / (this.isPhone() ? PHONE_INPUT_SCALE : 1)}px`;
  }

  // The values

  /** What the fields deliver for this very submit. */
  async getHostedFieldsData(choice: Choice): Promise<HostedValues | undefined> {
    const { fields } = this;
    // Fields of another method, or fields still behind the loader, are not asked, and the caller
    // gets undefined.
    const isDrawn = fields?.paymentMethodId === choice.method.id && !this.model.getCreditCardShowLoader();
    return isDrawn ? this.askFields(fields) : undefined;
  }

  private async askFields(fields: FieldSet): Promise<HostedValues | undefined> {
    let values: HostedValues | undefined;
    // Set before get(), so that an answer given at once is not lost. If several come, the last one
    // counts.
    fields.onValues = (delivered) => {
      values = delivered;
    };
    scripts.HostedFields?.get();
    await wait(VALUES_DELAY);
    fields.onValues = undefined;
    // Their answer may still come, and the next submit would take it for its own: so these fields must go.
    if (!values && this.fields === fields) this.empty();
    return values;
  }

  /** Nobody but PaymentIQ can reach into the fields, so new ones take their place. */
  empty(): void {
    // Taken before remove() sets it to null, since the notice needs the place to have it filled
    // anew.
    const { fields } = this;
    this.remove();
    if (fields) this.owner.sendScopeNotification(NotificationType.PW_CREDIT_CARD_MOUNTED, fields);
  }

  /** The card stands among the tab's values only while `read` runs. */
  withCard<Result>(choice: Choice, card: HostedValues, read: () => Result): Result {
    // The client's error entry is no field and must not be stored as one.
    const entries = Object.entries(card).filter(([name]) => name !== HostedFieldName.ERRORS);
    // The values are blanked even if read throws. It must finish synchronously: a promise that it
    // returns would go on after they are gone.
    try {
      this.setHostedFieldsParameters(choice, entries);
      return read();
    } finally {
      // Writes empty strings under the same keys; what stood there before the card is not
      // restored.
      this.setHostedFieldsParameters(
        choice,
        entries.map(([name]) => [name, ""]),
      );
    }
  }

  protected setHostedFieldsParameters(choice: Choice, entries: [name: string, value: unknown][]): void {
    for (const [name, value] of entries) choice.storeValue(this.getKeyField(name, choice.method.id), value);
  }

  /**
   * The expiry month and year are stored under their bare names, all others under a key that
   * includes the method's id.
   */
  protected getKeyField(name: string, methodId: string): string {
    if (name === HostedFieldName.EXPIRY_MONTH || name === HostedFieldName.EXPIRY_YEAR) return name;
    return toKey(methodId, name === HostedFieldName.CC_NAME ? BamboraCardField.CARD_HOLDER : name);
  }
}
