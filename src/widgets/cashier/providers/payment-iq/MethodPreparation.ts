/*
 * Brings the method that the player has chosen to the point where it can be paid with. choose is
 * the way in: it sets the choice, resets the shared payment model, runs the steps that wait, and
 * ends with ready or an error on that model. Those steps can outlast the choice, so the details
 * are compared by identity before choose or the bank list goes on. PaymentIQ's own cashier has a
 * path of its own, where `opened` outlives the choice and drawCashier acts once script, flag and
 * element are all there.
 */
import { ApiError, CustomError, reasonOf } from "#framework/errors";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as FieldType from "#registry/codes/FieldType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { isSecureAddress } from "#services/page/addressChecks";
import { isPaymentIq } from "../../payment/rules/methods";
import { twinOf } from "../../twins";
import { BamboraCardField, type PaymentType } from "../../vocabulary";
import { loadProviderScript } from "../loadProviderScript";
import { noMethod } from "../models";
import { scripts } from "../scripts";
import type { Bank } from "./BamboraWebService";
import { Choice, findMethod } from "./Choice";
import { type PaymentIqMethod, toKey } from "./parameters";

/**
 * A null id tells that a tab has no method chosen any more.
 */
interface MethodChoice {
  paymentMethodId: string | null;
  paymentType: PaymentType;
}

/** The details of the player that fill a field of this name. */
const prefilled: Record<string, "firstName" | "familyName" | "address" | "phoneNumber" | undefined> = {
  first_name: "firstName",
  last_name: "familyName",
  billing_address: "address",
  contact: "phoneNumber",
};

/**
 * Searches the values by name, because the record's keys are built with the method's id. A method
 * without parameters has none of any name.
 */
const hasParameter = ({ parameters = {} }: PaymentIqMethod, name: string) =>
  Object.values(parameters).some((parameter) => parameter.name === name);

/** Gets a PaymentIQ method ready when the player chooses it: values, banks, scripts, and PaymentIQ's own cashier. */
export class MethodPreparation {
  /**
   * Null while no PaymentIQ method is chosen. Attempts hold on to this object, and isOnScreen
   * compares it by identity.
   */
  choice: Choice | null = null;
  /** What PaymentIQ's own cashier was opened for last. */
  private opened: Choice | null = null;

  constructor(protected readonly owner: PokerWidgetBaseController) {
    // Covers the case where the script was there first; openCashier draws when the element was.
    owner.addScopeHandler(NotificationType.PW_CASHIER_IFRAME_MOUNTED, () => this.drawCashier());
  }

  private get model() {
    return this.owner.getScopeModel(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL);
  }

  private get clientModel() {
    return this.owner.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  /**
   * The window knows of another tab before the one that is left has been cleared, and the tab of another method before
   * that can be chosen.
   */
  isOnScreen(choice: Choice): boolean {
    const { name, screenModel } = twinOf(choice.paymentType);
    const currentTab = this.owner.getScopeModel(ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL).getCurrentTab();
    const awaitedId = this.owner.getScopeModel(screenModel).getAwaitedMethodId();
    // No awaited id means that no other method is on its way. If "bambora-b" is awaited while
    // "bambora-a" is still the choice, "bambora-a" already counts as left.
    const isLeft = currentTab !== name || (awaitedId !== null && awaitedId !== choice.method.id);
    return this.choice === choice && !isLeft;
  }

  /** A payment under way keeps its guard. */
  reset(): void {
    // `opened` is kept, so that openCashier can tell whether the open cashier belongs to the same
    // method.
    this.choice = null;
    this.model.update(noMethod);
  }

  async choose({ paymentMethodId, paymentType }: MethodChoice): Promise<void> {
    // The hidden tab tells of being cleared, too.
    if (!paymentMethodId && this.choice && this.choice.paymentType !== paymentType) return;
    // A null id becomes an empty one, which finds no method and ends in the branch below.
    const method = findMethod(this.owner, paymentType, paymentMethodId ?? "");
    if (!method || !isPaymentIq(method)) {
      // No method, or one of another provider, has nothing to prepare here, so the tab is ready at
      // once.
      this.choice = null;
      return this.model.setReady(true);
    }

    const former = this.choice;
    // Choosing the same method again keeps its Choice, and with it the loaded banks and the link
    // to a payment under way. Fresh details for the same id are another object: isSame and
    // isRenewed are both true then, and PaymentIQ's own cashier isn't opened again.
    const isSame = former?.paymentType === paymentType && former.method.id === method.id;
    const isRenewed = isSame && former.method !== method;
    const choice = isSame ? former : new Choice(this.owner, paymentType, method);
    this.reset();
    this.choice = choice;
    // Must be set before prepare starts. An earlier run that still waits compares with its older
    // details, finds these instead, and gives up.
    choice.method = method;
    // The name is stored without the gateway's prefix, and isPrepared in the controller compares
    // the order's method with it.
    const pspName = this.owner.getScopeParam(ParamType.bamboraUtils).getMethodFromId(method.id);
    this.model.update({ paymentType, method: pspName, endpoint: method.endpoint });
    try {
      await this.prepare(choice);
      // Nobody but the player opens it again.
      if (this.isChosen(method) && this.hasOwnCashier(method) && !isRenewed) await this.openCashier(choice);
      if (this.isChosen(method)) this.model.setReady(true);
    } catch (error) {
      // A failure for details that were replaced meanwhile is dropped, as the newer run reports
      // for itself.
      if (!this.isChosen(method)) return;
      this.model.setError(true);
      if (error instanceof CustomError) this.owner.showError(error);
      // Thrown on after the error flag is set, so the caller learns of the failure as well.
      throw error;
    }
  }

  /** With these very details: newer ones are prepared anew. */
  private isChosen(method: PaymentIqMethod): boolean {
    return this.choice?.method === method;
  }

  /**
   * The endpoint is checked first, because the encrypter's address is built from it. One that is
   * given but insecure is refused even with PaymentIQ's own cashier.
   */
  private async prepare(choice: Choice): Promise<void> {
    const { method } = choice;
    // PaymentIQ's own cashier knows its way without an endpoint.
    if (!isSecureAddress(method.endpoint) && (method.endpoint || !this.hasOwnCashier(method)))
      throw new CustomError(this.owner.getLocalizedText("pw-cashier-invalid-response"));

    this.prefill(method);
    if (hasParameter(method, "countryId")) await this.offerBanks(choice);
    const cardSecrets = [BamboraCardField.ENC_CREDIT_CARD_NUMBER, BamboraCardField.ENV_CVV];
    // The banks may have taken a while, so the choice is checked again before a script is loaded
    // for it.
    if (this.isChosen(method) && cardSecrets.some((name) => hasParameter(method, name)))
      await this.loadEncrypter(method);
  }

  private prefill({ parameters = {} }: PaymentIqMethod): void {
    const details = this.clientModel.getUserDetails();
    for (const parameter of Object.values(parameters)) {
      const detail = prefilled[parameter.name];
      if (detail && details) parameter.value = details[detail];
    }
  }

  private async offerBanks(choice: Choice): Promise<void> {
    const { method, paymentType } = choice;
    const { id, parameters = {} } = method;
    const countryCode = this.clientModel.getUserCountryCode();
    // Without a known country there is nothing to ask banks for, and the method goes on without
    // the select.
    if (!countryCode) return;
    const country = parameters[toKey(id, "countryId")];
    if (country) country.value = countryCode;

    // Renewed details come without the bank select, so it is built again, but from the banks that
    // the Choice already holds.
    const banks = choice.banks ?? (await this.loadBanks(method, countryCode));
    if (!this.isChosen(method)) return;
    choice.banks = banks;
    this.owner.getScopeParam(ParamType.bamboraUtils).addMethodParameter(parameters, id, "service", {
      type: FieldType.SELECT,
      multiOptions: Object.fromEntries(banks.map(({ code, name }) => [code, name])),
      value: banks[0]?.code ?? "",
    });
    // The select was added in place, so the map around the records is copied to give the model a
    // new object. The record itself must stay the same one, or isChosen would take it for newer
    // details.
    const { details } = twinOf(paymentType).fields;
    const cashierModel = this.owner.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL);
    cashierModel.update({ [details]: { ...cashierModel.fields[details] } });
  }

  private async loadBanks({ merchantId }: PaymentIqMethod, countryCode: string): Promise<Bank[]> {
    const service = this.owner.getScopeParam(ParamType.bamboraWebService);
    const banks = await service.getBanksByCountry({ merchantId, countryCode }).catch((error) => {
      throw new ApiError(reasonOf(error) ?? error.message);
    });
    // An answered request can still be a refusal: anything but a list is read as an object with a
    // description.
    if (Array.isArray(banks)) return banks;
    throw new ApiError(banks.description || this.owner.getLocalizedText("pw-cashier-invalid-response"));
  }

  private async loadEncrypter({ endpoint, merchantId }: PaymentIqMethod): Promise<void> {
    if (this.model.getEncryptScriptLoaded()) return;
    const address = `${endpoint}/api/viq/jscardencrypter/${encodeURIComponent(merchantId)}`;
    // A script that didn't load is told by a false result. The flag is set only after success, so
    // the next choice tries again.
    if (!(await loadProviderScript(address, { id: "jscardencrypter" }))) throw this.createScriptError();
    this.model.setEncryptScriptLoaded(true);
  }

  private createScriptError(): CustomError {
    return new CustomError(this.owner.getLocalizedText("common-script-load-failed"));
  }

  // PaymentIQ's own cashier

  private hasOwnCashier({ id }: PaymentIqMethod): boolean {
    return this.owner.getScopeParam(ParamType.bamboraUtils).hasOwnCashier(id);
  }

  /** Also a tab that only starts anew chooses its method: the player may be paying in the open cashier. */
  private async openCashier(choice: Choice): Promise<void> {
    // Compared by id and payment type, since a method chosen anew can have a new Choice while its
    // cashier is still open.
    const isSame =
      this.opened?.method.id === choice.method.id && this.opened.paymentType === choice.paymentType;
    if (isSame && this.model.getBamboraCashierIframeOpened()) return;
    // Set before the wait, so that a later opening replaces it and this one stops after loading.
    this.opened = choice;
    // The controller sets the iframe flag on this notice, and drawCashier does nothing without
    // that flag.
    this.owner.sendScopeNotification(NotificationType.PW_CASHIER_IFRAME_OPEN);
    const isLoaded = await this.loadCashier();
    if (this.opened !== choice) return;
    if (isLoaded) return this.drawCashier();
    // An empty overlay would hide the tab.
    this.owner.sendScopeNotification(NotificationType.PW_CASHIER_IFRAME_CLOSE);
    throw this.createScriptError();
  }

  private async loadCashier(): Promise<boolean> {
    if (this.model.getCashierScriptLoaded()) return true;
    const isLoaded = await loadProviderScript(this.owner.getScopeParam(ParamType.bamboraCashierScriptUrl), {
      id: "jscashier",
      isPresent: () => scripts._PaymentIQCashier,
    });
    // A false result is stored too, which lets the next opening load again.
    this.model.setCashierScriptLoaded(isLoaded);
    return isLoaded;
  }

  /** The script and the place may come in any order. */
  private drawCashier(): void {
    const elementId = this.owner.getScopeParam(ParamType.bamboraCashierIframeElementId);
    const Cashier = scripts._PaymentIQCashier;
    const isOpen = this.model.getBamboraCashierIframeOpened();
    // Returns quietly while something is lacking, because the other caller comes once it is there.
    if (!this.opened || !isOpen || !Cashier || !document.getElementById(elementId)) return;
    const { paymentType, method } = this.opened;
    const { merchantId, userId, sessionId } = method;
    const options = {
      merchantId,
      userId,
      sessionId,
      locale: this.owner.getWidgetsScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL).getLocale(),
      environment:
        this.clientModel.getLobbyOptions()?.customOptions?.bamboraCashierEnvironment || "production",
      method: paymentType,
      showAmountLimits: true,
      ...this.getDefaultCashierCustomOptions(),
    };
    // Clears away a former cashier before a new one is started in the same element.
    scripts._PaymentIQCashierReset?.();
    new Cashier(`#${elementId}`, options, (api) => api.on(this.getDefaultCashierCallbacks()));
  }

  closeCashier(): void {
    // Sent even if the script never loaded, because the overlay is opened before loading begins.
    this.owner.sendScopeNotification(NotificationType.PW_CASHIER_IFRAME_CLOSE);
    if (!this.model.getCashierScriptLoaded()) return;
    scripts._PaymentIQCashierReset?.();
    const elementId = this.owner.getScopeParam(ParamType.bamboraCashierIframeElementId);
    document.getElementById(elementId)?.replaceChildren();
  }

  /**
   * Spread last in drawCashier, so a subclass can replace any of the options there.
   */
  protected getDefaultCashierCustomOptions(): object {
    return {};
  }

  /**
   * Handed to api.on as soon as the new cashier gives its api.
   */
  protected getDefaultCashierCallbacks(): object {
    return {};
  }
}
