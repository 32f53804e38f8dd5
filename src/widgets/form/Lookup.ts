import { GuardedRequests } from "#framework/requests/GuardedRequests";
import type { Timer } from "#framework/timing";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { Dependency, FormContent } from "#registry/codes/formContract";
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

  /** Each of `targets` names a field, and as its `place` the attribute of the answer that fills it. */
  checkFetchData(template: string, value: unknown, targets: Dependency[]): void {
    const before = this.screenModel.getValues();
    const address = setValueToParamUrl(template, String(value ?? "").trim());
    clearTimeout(this.timers.get(template));
    this.requests.reset(template);
    this.timers.set(
      template,
      setTimeout(
        () => this.fetch(template, address, (answer) => this.setFetchData(answer, targets, before)),
        PAUSE,
      ),
    );
  }

  cancel(): void {
    for (const timer of this.timers.values()) clearTimeout(timer);
    this.requests.reset();
  }

  private fetch(template: string, address: string, take: (answer: Attributes) => void): Promise<void> {
    const { owner } = this;
    return this.requests.send({
      kind: template,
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
