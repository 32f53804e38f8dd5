/*
 * Completes PaymentIQ method records with the countries and fields of their PSPs. decorateMethods
 * picks the records of the Bambora gateway out of a map, and the psps table tells what to add: a
 * field there either names a source, which builds its select or value, or is taken as written. The
 * additions all end in addMethodParameter, which finds the label and stores the parameter under
 * its pointer. Lists of services come from scope params, labels from localized texts and the email
 * from the client model, so these have to be in place before decoration runs.
 */
import { range } from "es-toolkit";
import type { LocalizationModel } from "#framework/FacadeAccess";
import { withFacade } from "#framework/FacadeAccess";
import { withScope } from "#framework/ScopeAccess";
import * as FieldType from "#registry/codes/FieldType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { MethodsById } from "../../data/models";
import { PaymentMethodKey, type PaymentType } from "../../vocabulary";
import {
  createParameter,
  type MethodParameters,
  onlyDigit,
  type ParameterOptions,
  type PaymentIqMethod,
  phoneNumberWithPay4FunGoMask,
  phoneNumberWithPlus,
  toKey,
} from "./parameters";
import { BamboraMethodType, type FieldSource, psps, toLabelKey } from "./psps";

/**
 * Service codes taken out of the configured list for each direction. With NEOSURF and IDEAL
 * configured, a deposit offers IDEAL and a withdrawal NEOSURF. The comparison is exact, so the
 * case of a code counts.
 */
const apcoLacks: Record<PaymentType, string[]> = {
  deposit: ["NEOSURF"],
  withdrawal: ["PAYKASA", "ECOPAYZ", "SOFORT", "GIROPAY", "IDEAL"],
};

/** A record of its own has the operator's word on its PSP; a preset only has the countries of the whole gateway. */
function chooseCountries({ isPreset, allowedCountries = [] }: PaymentIqMethod, served: string[]): string[] {
  // An empty or absent list sets no limit of its own, so the countries of the PSP stand.
  if (!allowedCountries.length) return served;
  if (!isPreset) return allowedCountries;
  // Only the operator's codes are lowered, so the served ones must be written in lower case. DE
  // and FR against a served "de" leave DE, in the case it came in.
  const common = allowedCountries.filter((code) => served.includes(String(code).toLowerCase()));
  // An empty list would mean everywhere.
  return common.length ? common : ["none"];
}

/** The operator describes only half of a PaymentIQ method; this adds the fields that its PSP asks for. */
export class BamboraUtils extends withScope(withFacade(Object)) {
  onlyDigit = onlyDigit;
  phoneNumberWithPlus = phoneNumberWithPlus;
  phoneNumberWithPay4FunGoMask = phoneNumberWithPay4FunGoMask;

  constructor(private readonly scopeName: string) {
    super();
  }

  override getScopeName(): string {
    return this.scopeName;
  }

  override getLocalizationModel(): LocalizationModel | undefined {
    return this.getWidgetsScopeModel<LocalizationModel>(ModelType.POKER_WIDGET_LOCALIZATION_MODEL);
  }

  private get clientModel() {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  /** "bambora-creditcard" → "creditcard" */
  getMethodFromId(methodId: string): string {
    // Only the first segment goes: "bambora-a-b" gives "a-b", and an id without a hyphen gives an
    // empty name.
    return methodId.split("-").slice(1).join("-");
  }

  /** PaymentIQ's own cashier opens for the method, and asks for all that it needs. */
  hasOwnCashier(methodId: string): boolean {
    // Typed as plain strings so that includes accepts any method id. The id alone isn't enough:
    // the scope param has to allow the iframe, too.
    const entries: string[] = [BamboraMethodType.BAMBORA, BamboraMethodType.BAMBORA_WALLET];
    return entries.includes(methodId) && this.getScopeParam(ParamType.allowBamboraCashierIframe);
  }

  getEmail(): string | undefined {
    return this.clientModel.getUserDetails()?.email;
  }

  /** Changes the records in place. */
  decorateMethods(paymentType: PaymentType, methods: MethodsById): MethodsById {
    for (const method of Object.values(methods)) {
      if (method.gateway === PaymentMethodKey.BAMBORA)
        this.decorateMethod(paymentType, method as PaymentIqMethod);
    }
    return methods;
  }

  private decorateMethod(paymentType: PaymentType, method: PaymentIqMethod): void {
    const { id } = method;
    // A method that the table doesn't know keeps its countries and gets no field but the amount.
    const psp = psps[this.getMethodFromId(id)];
    // Stands before the check for parameters, so a record without any still has its countries
    // narrowed.
    if (psp?.allowedCountries) method.allowedCountries = chooseCountries(method, psp.allowedCountries);
    if (!method.parameters) return;
    const hasOwnCashier = this.hasOwnCashier(id);
    // A copy is filled, so the object that came with the record stays as it was. With PaymentIQ's
    // own cashier the method is left without fields, since the player is asked for them there.
    const parameters = hasOwnCashier ? {} : { ...method.parameters };
    method.parameters = parameters;
    if (hasOwnCashier) return;

    // Made anew for each method, because the functions close over its parameters, id and payment
    // type. The Apco and Skrill selects ignore the name from the table, as their parameter is
    // called "service" in any case.
    const adders: Record<FieldSource, (name: string, options: ParameterOptions) => void> = {
      help2Pay: (name, options) => this.addHelp2PayServiceParameter(parameters, id, name, options),
      pay4FunGo: (name, options) => this.addPay4FunGoServiceParameter(parameters, id, name, options),
      apco: (_name, options) => this.addApcoServiceParameter(parameters, id, paymentType, options),
      skrillQCO: (_name, options) => this.addSkrillQCOServiceParameter(parameters, id, options),
      accountTypes: (name) => {
        // createSelect would start on "C"; the empty value leaves both types unchosen.
        const select = this.createSelect(["C", "S"], (code) => `pw-cashier-${id}-${name}-${code}`);
        this.addMethodParameter(parameters, id, name, { ...select, value: "" });
      },
      email: (name) => this.addMethodParameter(parameters, id, name, { value: this.getEmail() ?? null }),
    };
    // The amount gets no method id, so its key and label don't depend on the method.
    this.addMethodParameter(parameters, "", "amount");
    // Taking `source` out here keeps it from ending up among the options of the parameter.
    for (const [name, { source, ...options }] of Object.entries(psp?.[paymentType] ?? {})) {
      if (source) adders[source](name, options);
      else this.addMethodParameter(parameters, id, name, options);
    }
  }

  /** Takes the place of a parameter with the same key. */
  addMethodParameter(
    parameters: MethodParameters,
    methodId: string,
    name: string,
    options: ParameterOptions = {},
  ): void {
    // An empty label counts as none and is looked up as well.
    const label = options.label || this.getLocalizedText(toLabelKey(methodId, name));
    const parameter = createParameter(methodId, name, { ...options, label });
    parameters[parameter.pointer] = parameter;
  }

  // Selects of services

  private createSelect(codes: string[], toTextKey: (code: string) => string): ParameterOptions {
    const multiOptions = Object.fromEntries(
      codes.map((code) => [code, this.getLocalizedText(toTextKey(code))]),
    );
    // The first code is chosen in advance; an empty list gives null. Callers that want nothing
    // chosen set their own value after spreading this.
    return { type: FieldType.SELECT, multiOptions, value: codes[0] ?? null };
  }

  /** One select for each currency; only that of the bill's currency is shown, and it is sent under the base name. */
  addHelp2PayServiceParameter(
    parameters: MethodParameters,
    methodId: string,
    baseName = "service",
    options: ParameterOptions = {},
  ): void {
    for (const [currency, banks] of Object.entries(this.getScopeParam(ParamType.help2PayServices))) {
      // For THB and the base name "service" this makes "service_THB", shown while billCurrency is
      // THB. The label is looked up under the base name, as addMethodParameter would otherwise ask
      // for a text for "service_THB". The options come last and can replace any of these.
      this.addMethodParameter(parameters, methodId, `${baseName}_${currency}`, {
        ...this.createSelect(banks, (code) => `pw-cashier-h2p-service-${code}`),
        label: this.getLocalizedText(toLabelKey(methodId, baseName)),
        postfix: currency,
        dependencies: { depends_on: "billCurrency", show_on_value: currency },
        ...options,
      });
    }
  }

  /** PaymentIQ takes it under one name only. */
  addPay4FunGoServiceParameter(
    parameters: MethodParameters,
    methodId: string,
    _name = "service",
    options: ParameterOptions = {},
  ): void {
    const codes = this.getScopeParam(ParamType.pay4FunGoServices);
    // The code is lowered for the key of its text only; the option itself keeps the code as
    // configured.
    const select = this.createSelect(codes, (code) => toLabelKey("bambora-pay4fungo", code.toLowerCase()));
    this.addMethodParameter(parameters, methodId, "service", { ...select, value: null, ...options });
  }

  addApcoServiceParameter(
    parameters: MethodParameters,
    methodId: string,
    paymentType: PaymentType,
    options: ParameterOptions = {},
  ): void {
    const codes = this.getScopeParam(ParamType.apcoServices).filter(
      (code) => !apcoLacks[paymentType].includes(code),
    );
    const select = this.createSelect(codes, (code) => `pw-cashier-apco-service-${code}`);
    this.addMethodParameter(parameters, methodId, "service", { ...select, ...options });
  }

  addSkrillQCOServiceParameter(
    parameters: MethodParameters,
    methodId: string,
    options: ParameterOptions = {},
  ): void {
    const codes = this.getScopeParam(ParamType.skrillQCOServices);
    const select = this.createSelect(codes, (code) => `pw-cashier-skrillqco-service-${code}`);
    this.addMethodParameter(parameters, methodId, "service", { ...select, ...options });
  }

  // For the decoration of a skin

  addExpiryMonthParameter(
    parameters: MethodParameters,
    methodId: string,
    name = "expiryMonth",
    options: ParameterOptions = {},
  ): void {
    // The end of range is exclusive, so this gives 1 to 12. Objects list such whole-number keys in
    // rising order, which keeps the months sorted.
    const multiOptions = Object.fromEntries(range(1, 13).map((month) => [month, month]));
    this.addMethodParameter(parameters, methodId, name, {
      type: FieldType.SELECT,
      multiOptions,
      value: "",
      ...options,
    });
  }

  /** The number takes its mask from a select of countries, which isn't sent. */
  addPhoneNumberParameter(parameters: MethodParameters, methodId: string, name = "phoneNumber"): void {
    const { countries, userDetails } = this.clientModel.fields;
    // The number's dependency below is built from this same name, so the two have to change
    // together.
    this.addMethodParameter(parameters, methodId, "country", {
      type: FieldType.SELECT,
      notSend: true,
      multiOptions: Object.fromEntries((countries ?? []).map(({ id, name }) => [id, name])),
      value: userDetails?.countryId ?? null,
    });
    this.addMethodParameter(parameters, methodId, name, {
      type: FieldType.TEL,
      processBeforeSent: phoneNumberWithPlus,
      dependencies: { depends_on: toKey(methodId, "country") },
    });
  }
}
