import * as ModelType from "#registry/ModelType";
import type { PaymentStep } from "../data/PaymentRequests";
import type { PaymentTabOwner } from "./models";
import { type Method, methodsOf } from "./records";
import { getAllowedMethods } from "./rules/methods";

/** Finds a tab's methods and loads the one that the player wants, who may tap another before it is there. */
export class PaymentMethods {
  /** The method that was tapped last, and the one whose details were asked for last. */
  private wantedId: string | null = null;
  private askedId: string | null = null;
  /** Those whose details have served: each payment may need a reference of its own. */
  private readonly usedIds = new Set<string>();

  /** `onChosen` is told of each method that can be shown, and of null when the wanted one can't. */
  constructor(
    private readonly tab: PaymentTabOwner,
    private readonly onChosen: (id: string | null) => void,
  ) {
    const { notices } = tab.twin;
    const isWanted = () => this.wantedId !== null && this.askedId === this.wantedId;
    tab.addScopeHandler(notices.methodChanged, (method) => isWanted() && this.show(method?.id ?? null));
    tab.addScopeHandler(notices.methodSuccess, () => {
      this.usedIds.delete(this.askedId ?? "");
      if (isWanted()) tab.screenModel.update({ requestMethodError: false, paymentStep: 0 });
    });
    tab.addScopeHandler(notices.methodFailed, () => {
      if (!isWanted() || !tab.screenModel.getAwaitedMethodId()) return;
      tab.screenModel.update({ requestMethodError: true, paymentStep: 0 });
      this.show(null);
    });
  }

  private get cashier() {
    return this.tab.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL).fields;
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

  choose(id: string): void {
    this.tab.screenModel.update({ paymentStep: 0, requestMethodError: false });
    this.wantedId = id;
    if (this.find(id) && !this.usedIds.has(id)) this.show(id);
    else this.awaitDetails();
  }

  /** Until the wanted method's own form is there, nothing can be sent. */
  awaitDetails(): void {
    this.tab.screenModel.setAwaitedMethodId(this.wantedId);
    this.requestDetails();
  }

  private show(id: string | null): void {
    this.tab.screenModel.setAwaitedMethodId(null);
    this.onChosen(id);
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

  private requestDetails(): void {
    const id = this.wantedId;
    if (id === null) return;
    this.askedId = id;
    const listed = this.listed[id];
    const request = listed?.isPreset
      ? { paymentMethodId: listed.originalId, payload: { isPreset: true, fromPreset: listed.presets[id] } }
      : { paymentMethodId: id };
    this.tab.sendScopeNotification(this.tab.twin.notices.methodRequest, request);
  }

  /** For a payment that goes out from the chosen method's form. */
  useDetails(): void {
    this.usedIds.add(this.wantedId ?? "");
  }

  /** Before the next payment, if there was one. */
  renewDetails(): void {
    if (this.usedIds.has(this.wantedId ?? "")) this.awaitDetails();
  }

  /**
   * After a refusal that names no field: a reference may be used up, or too old. Nobody waits for a new one, as it may
   * have been something else.
   */
  refreshDetails(): void {
    if (!this.tab.screenModel.getPaymentStep()) this.requestDetails();
  }

  /** The gateway's first method takes the place of the chosen one. */
  startGatewayStep(step: PaymentStep): void {
    this.tab.screenModel.update({ values: {}, paymentStep: 1 });
    this.askedId = this.wantedId;
    for (const id of step.paymentGateway.paymentMethodsList) this.usedIds.add(id);
    this.tab.sendScopeNotification(this.tab.twin.notices.changeStep, step);
  }

  reset(): void {
    this.wantedId = null;
  }
}
