import { GuardedRequests } from "#framework/requests/GuardedRequests";
import type { Timer } from "#framework/timing";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { Dependency, FieldDescriptor, FormContent } from "#registry/codes/formContract";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { setValueToParamUrl } from "#services/helper/addresses";
import { camelCase } from "#services/helper/serverValues";
import { type Attributes, firstAttributesOf } from "#web-api/replyDocument";
import { readValue } from "./values";

/** How long the player has to stop typing, in milliseconds. */
const PAUSE = 1000;

/** Fills fields with what the server knows about the value of another one: the town of a postcode, say. */
export class Lookup {
  private readonly requests;
  private readonly timers = new Map<string, Timer>();

  constructor(private readonly owner: PokerWidgetBaseController) {
    this.requests = new GuardedRequests(owner, () => owner.getScopeModel(ModelType.WIDGET_FORM_MODEL));
  }

  private get screenModel() {
    return this.owner.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL);
  }

  /** Each dependency of `field` names a field to fill, and as its `place` the attribute of the answer for it. */
  checkFetchData({ name, depends }: FieldDescriptor, template: string, value: unknown): void {
    const before = this.screenModel.getValues();
    const address = setValueToParamUrl(template, String(value ?? "").trim());
    // Two postcodes, say, may be looked up at one address.
    const kind = `${name} ${template}`;
    const take = (answer: Attributes) => this.setFetchData(answer, depends ?? [], before);
    clearTimeout(this.timers.get(kind));
    this.requests.reset(kind);
    this.timers.set(
      kind,
      setTimeout(() => this.fetch(kind, address, take), PAUSE),
    );
  }

  cancel(): void {
    for (const timer of this.timers.values()) clearTimeout(timer);
    this.requests.reset();
  }

  private fetch(kind: string, address: string, take: (answer: Attributes) => void): Promise<void> {
    const { owner } = this;
    return this.requests.send({
      kind,
      call: () => owner.getWidgetsScopeParam(ParamType.userWebService).getFetchData(address),
      read: (reply) => firstAttributesOf(reply),
      success: ({ data }) => take(data),
      failed: ({ error }) => owner.showError(error),
    });
  }

  /** What the player has typed there since `before` counts more. */
  private setFetchData(answer: Attributes, targets: Dependency[], before: FormContent["values"]): void {
    const model = this.screenModel;
    for (const { name, place } of targets) {
      const value = answer[camelCase(place ?? "")];
      if (value === undefined || model.getValues()[name] !== before[name]) continue;
      model.setValue(name, readValue(model.getItemParameters(name) ?? { name }, value) ?? value);
    }
  }
}
