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
import { Choice, findMethod } from "./Choice";
import { type PaymentIqMethod, toKey } from "./parameters";

interface MethodChoice {
  paymentMethodId: string | null;
  paymentType: PaymentType;
}

/** The details of the player that fill a field of this name. */
const prefilled = {
  first_name: "firstName",
  last_name: "familyName",
  billing_address: "address",
  contact: "phoneNumber",
};

const hasParameter = ({ parameters = {} }: PaymentIqMethod, name: string) =>
  Object.values(parameters).some((parameter) => parameter.name === name);

/** Gets a PaymentIQ method ready when the player chooses it: values, banks, scripts, and PaymentIQ's own cashier. */
export class MethodPreparation {
  choice: Choice | null = null;
  /** What PaymentIQ's own cashier was opened for last. */
  private opened: Choice | null = null;

  constructor(protected readonly owner: PokerWidgetBaseController) {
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
    const isLeft = currentTab !== name || this.owner.getScopeModel(screenModel).getAwaitedMethodId() !== null;
    return this.choice === choice && !isLeft;
  }

  /** A payment under way keeps its guard. */
  reset(): void {
    this.choice = null;
    this.model.update(noMethod);
  }

  async choose({ paymentMethodId, paymentType }: MethodChoice): Promise<void> {
    // The hidden tab tells of being cleared, too.
    if (!paymentMethodId && this.choice && this.choice.paymentType !== paymentType) return;
    const method = findMethod(this.owner, paymentType, paymentMethodId ?? "");
    if (!method || !isPaymentIq(method)) {
      this.choice = null;
      return this.model.setReady(true);
    }

    this.reset();
    const choice = new Choice(this.owner, paymentType, method);
    this.choice = choice;
    const pspName = this.owner.getScopeParam(ParamType.bamboraUtils).getMethodFromId(method.id);
    this.model.update({ paymentType, method: pspName, endpoint: method.endpoint });
    try {
      await this.prepare(choice);
      if (this.choice === choice) this.model.setReady(true);
    } catch (error) {
      if (this.choice !== choice) return;
      this.model.setError(true);
      if (error instanceof CustomError) this.owner.showError(error);
      throw error;
    }
  }

  private async prepare(choice: Choice): Promise<void> {
    const { method } = choice;
    const hasOwnCashier = this.owner.getScopeParam(ParamType.bamboraUtils).hasOwnCashier(method.id);
    // PaymentIQ's own cashier knows its way without an endpoint.
    if (!isSecureAddress(method.endpoint) && (method.endpoint || !hasOwnCashier))
      throw new CustomError(this.owner.getLocalizedText("pw-cashier-invalid-response"));

    this.prefill(choice);
    if (hasParameter(method, "countryId")) await this.offerBanks(choice);
    const cardSecrets = [BamboraCardField.ENC_CREDIT_CARD_NUMBER, BamboraCardField.ENV_CVV];
    if (this.choice === choice && cardSecrets.some((name) => hasParameter(method, name)))
      await this.loadEncrypter(method);
    if (this.choice === choice && hasOwnCashier) await this.openCashier(choice);
  }

  private prefill(choice: Choice): void {
    const details = this.clientModel.getUserDetails();
    if (!details) return;
    for (const [name, detail] of Object.entries(prefilled)) {
      if (hasParameter(choice.method, name)) choice.changeValue(name, details[detail] ?? "");
    }
  }

  private async offerBanks(choice: Choice): Promise<void> {
    const { method, paymentType } = choice;
    const countryCode = this.clientModel.getUserCountryCode();
    if (!countryCode) return;
    choice.changeValue("countryId", countryCode);
    // As a preset it outlives the emptying of the form: the player has no field to enter it again.
    const country = method.parameters?.[toKey(method.id, "countryId")];
    if (country) country.value = countryCode;

    const service = this.owner.getScopeParam(ParamType.bamboraWebService);
    const banks = await service
      .getBanksByCountry({ merchantId: method.merchantId, countryCode })
      .catch((error) => {
        throw new ApiError(reasonOf(error) ?? error.message);
      });
    if (this.choice !== choice) return;
    if (!Array.isArray(banks))
      throw new ApiError(banks.description || this.owner.getLocalizedText("pw-cashier-invalid-response"));

    const value = banks[0]?.code ?? "";
    const multiOptions = Object.fromEntries(banks.map(({ code, name }) => [code, name]));
    const utils = this.owner.getScopeParam(ParamType.bamboraUtils);
    utils.addMethodParameter(method.parameters ?? {}, method.id, "service", {
      type: FieldType.SELECT,
      multiOptions,
      value,
    });
    // It may have been picked from an earlier list.
    const picked = choice.getValues()[toKey(method.id, "service")];
    if (!banks.some(({ code }) => String(code) === picked)) choice.changeValue("service", value);
    const { details } = twinOf(paymentType).fields;
    const cashierModel = this.owner.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL);
    cashierModel.update({ [details]: { ...cashierModel.fields[details] } });
  }

  private async loadEncrypter({ endpoint, merchantId }: PaymentIqMethod): Promise<void> {
    if (this.model.getEncryptScriptLoaded()) return;
    const address = `${endpoint}/api/viq/jscardencrypter/${encodeURIComponent(merchantId)}`;
    if (!(await loadProviderScript(address, { id: "jscardencrypter" }))) throw this.createScriptError();
    this.model.setEncryptScriptLoaded(true);
  }

  private createScriptError(): CustomError {
    return new CustomError(this.owner.getLocalizedText("common-script-load-failed"));
  }

  // PaymentIQ's own cashier

  /** Also a tab that only starts anew chooses its method: the player may be paying in the open cashier. */
  private async openCashier(choice: Choice): Promise<void> {
    const isSame =
      this.opened?.method.id === choice.method.id && this.opened.paymentType === choice.paymentType;
    if (isSame && this.model.getBamboraCashierIframeOpened()) return;
    this.opened = choice;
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
    this.model.setCashierScriptLoaded(isLoaded);
    return isLoaded;
  }

  /** The script and the place may come in any order. */
  private drawCashier(): void {
    const elementId = this.owner.getScopeParam(ParamType.bamboraCashierIframeElementId);
    const Cashier = scripts._PaymentIQCashier;
    const isOpen = this.model.getBamboraCashierIframeOpened();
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
    scripts._PaymentIQCashierReset?.();
    new Cashier(`#${elementId}`, options, this.getDefaultCashierCallbacks());
  }

  closeCashier(): void {
    this.owner.sendScopeNotification(NotificationType.PW_CASHIER_IFRAME_CLOSE);
    if (!this.model.getCashierScriptLoaded()) return;
    scripts._PaymentIQCashierReset?.();
    const elementId = this.owner.getScopeParam(ParamType.bamboraCashierIframeElementId);
    document.getElementById(elementId)?.replaceChildren();
  }

  protected getDefaultCashierCustomOptions(): object {
    return {};
  }

  protected getDefaultCashierCallbacks(): object {
    return {};
  }
}
