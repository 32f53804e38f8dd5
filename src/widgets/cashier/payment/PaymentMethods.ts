import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import type { PaymentStep } from "../data/PaymentRequests";
import { loadProviderScript } from "../providers/loadProviderScript";
import type { PaymentTabOwner } from "./models";
import { type Method, methodsOf } from "./records";
import { getAllowedMethods } from "./rules/methods";

/**
 * Finds a tab's methods, and keeps the details of the one that the player wants up to date: quietly, but for the first
 * ones and those after a payment, without which nothing can be paid.
 */
export class PaymentMethods {
  /** The method that was tapped last, and the one whose details were asked for last. */
  private wantedId: string | null = null;
  private askedId: string | null = null;
  /** Of each method with details, whether these can serve: each payment may need a reference of its own. */
  private readonly canServe = new Map<string, boolean>();

  /** `onShown` is told of each method that is shown, also of its newer details, and of null when the wanted one can't. */
  constructor(
    private readonly tab: PaymentTabOwner,
    private readonly onShown: (id: string | null) => void,
  ) {
    const { notices } = tab.twin;
    tab.addScopeHandler(notices.methodChanged, (method) => {
      if (this.askedId === null) return;
      this.canServe.set(this.askedId, true);
      this.model.noteAnswer(this.getQuestion(this.askedId));
      if (this.askedId === this.wantedId) this.show(method?.id ?? null);
    });
    tab.addScopeHandler(notices.methodFailed, () => {
      if (this.wantedId !== null && this.askedId === this.wantedId && !this.isUsable()) this.fail();
    });
  }

  private get model() {
    return this.tab.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL);
  }

  private get cashier() {
    return this.model.fields;
  }

  private getQuestion(id: string): string {
    return `${this.tab.twin.name}/${id}`;
  }

  private get listed() {
    return methodsOf(this.cashier[this.tab.twin.fields.methods]);
  }

  /** With its details; undefined until they are there. */
  find(id: string | null): Method | undefined {
    return methodsOf(this.cashier[this.tab.twin.fields.details])[id ?? ""];
  }

  get chosen(): Method | undefined {
    return this.find(this.tab.screenModel.getPaymentMethodId());
  }

  /** Unless the player has been quicker. */
  chooseFirst(): void {
    const first = this.wantedId === null && this.findFirst();
    if (first && !first.redirectUrl) this.choose(first.id);
  }

  private findFirst(): Method | undefined {
    const { tab, listed } = this;
    const list = this.cashier[tab.twin.fields.list];
    const country = tab.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL).getUserCountryCode();
    const [firstAllowed] = getAllowedMethods(list, listed, country);
    const defaultId = list?.find((id) => id === tab.getScopeParam(tab.twin.settings.defaultMethod));
    return firstAllowed && listed[defaultId ?? firstAllowed.id];
  }

  choose(id: string): void {
    this.wantedId = id;
    // Another player has come since.
    if (!this.find(id)) this.canServe.delete(id);
    if (this.canServe.has(id)) this.show(id);
    if (!this.canServe.get(id) || !this.model.hasNewAnswer(this.getQuestion(id))) this.request();
  }

  /** Goes back to the method's own form after a payment, or without one. */
  beginAnew(): void {
    this.useUp();
    if (this.wantedId !== null) this.request();
  }

  /** What was asked for before a payment is old when it comes. */
  private useUp(): void {
    for (const id of this.canServe.keys()) this.canServe.set(id, false);
    const { requests } = this.tab.getScopeController(ControllerType.POKER_WIDGET_CASHIER_CONTROLLER);
    requests.reset(this.tab.twin.fields.detailsRequested);
  }

  /** For what may have changed since. A gateway's form stays. */
  renew(): void {
    if (this.wantedId !== null && !this.tab.screenModel.getPaymentStep()) this.request();
  }

  private isUsable(): boolean {
    return Boolean(this.canServe.get(this.wantedId ?? ""));
  }

  private request(): void {
    const id = this.wantedId!;
    this.askedId = id;
    if (!this.isUsable()) this.tab.screenModel.update({ awaitedMethodId: id, requestMethodError: false });
    const listed = this.listed[id];
    const request = listed?.isPreset
      ? { paymentMethodId: listed.originalId, payload: { isPreset: true, fromPreset: listed.presets[id] } }
      : { paymentMethodId: id };
    this.tab.sendScopeNotification(this.tab.twin.notices.methodRequest, request);
  }

  /** The form can be filled in while the method's script is on its way. */
  private async show(id: string | null, paymentStep = 0): Promise<void> {
    const { screenModel } = this.tab;
    const method = this.find(id);
    const awaitedMethodId = method?.jsTag ? this.wantedId : null;
    screenModel.update({ paymentStep, requestMethodError: false, awaitedMethodId });
    // The player has gone back, or on to another payment.
    if (!paymentStep) screenModel.takeEntriesBack();
    this.onShown(id);
    if (!method?.jsTag) return;
    const isLoaded = await loadProviderScript(method.jsTag, {});
    if (this.chosen !== method) return;
    const isComplete = this.isUsable() || !this.cashier[this.tab.twin.fields.detailsRequested];
    if (!isLoaded) this.fail();
    else if (isComplete) screenModel.setAwaitedMethodId(null);
  }

  private fail(): void {
    this.tab.screenModel.update({
      paymentStep: 0,
      requestMethodError: true,
      awaitedMethodId: this.wantedId,
    });
    this.onShown(null);
  }

  /** The gateway's first form takes the place of the chosen method's, or of a preset's, that of the same preset. */
  startGatewayStep(step: PaymentStep): void {
    const { paymentMethods, paymentMethodsList: ids } = step.paymentGateway;
    const [firstId = null] = ids;
    const paidId = this.tab.screenModel.getPaymentMethodId();
    const isListed = paidId !== null && paidId in (paymentMethods[firstId ?? ""]?.presets ?? {});
    this.useUp();
    for (const id of ids) this.canServe.delete(id);
    // These details were not asked for, so they aren't shown as the method's own.
    this.askedId = null;
    this.tab.sendScopeNotification(this.tab.twin.notices.changeStep, step);
    this.show(isListed ? paidId : firstId, 1);
  }

  reset(): void {
    this.wantedId = null;
  }
}
