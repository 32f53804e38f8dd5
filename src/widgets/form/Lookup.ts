import { GuardedRequests } from "#framework/requests/GuardedRequests";
import type { Timer } from "#framework/timing";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { Dependency, FormContent } from "#registry/codes/formContract";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { setValueToParamUrl } from "#services/helper/addresses";
import { camelCase } from "#services/helper/serverValues";
import { type Attributes, firstAttributesOf } from "#web-api/replyDocument";

/** How long the player has to stop typing, in milliseconds. */
const PAUSE = 1000;

/** Fills fields with what the server knows about the value of another one: the town of a postcode, say. */
export class Lookup {
  private readonly requests;
  private timer: Timer | undefined;
  /** The form's values when the lookup was asked for. */
  private before: FormContent["values"] = {};

  constructor(private readonly owner: PokerWidgetBaseController) {
    this.requests = new GuardedRequests(owner, () => owner.getScopeModel(ModelType.WIDGET_FORM_MODEL));
  }

  private get screenModel() {
    return this.owner.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL);
  }

  /** Each of `targets` names a field, and as its `place` the attribute of the answer that fills it. */
  checkFetchData(template: string, value: unknown, targets: Dependency[]): void {
    this.cancel();
    this.before = this.screenModel.getValues();
    this.timer = setTimeout(
      () => this.fetch(setValueToParamUrl(template, String(value ?? "").trim()), targets),
      PAUSE,
    );
  }

  cancel(): void {
    clearTimeout(this.timer);
    this.requests.reset();
  }

  private fetch(address: string, targets: Dependency[]): Promise<void> {
    const { owner } = this;
    return this.requests.send({
      kind: "lookup",
      call: () => owner.getWidgetsScopeParam(ParamType.userWebService).getFetchData(address),
      read: (reply) => firstAttributesOf(reply),
      success: ({ data }) => this.setFetchData(data, targets),
      failed: ({ error }) => owner.showError(error),
    });
  }

  private setFetchData(attributes: Attributes, targets: Dependency[]): void {
    const model = this.screenModel;
    for (const { name, place } of targets) {
      const value = attributes[camelCase(place ?? "")];
      // What the player has typed there since counts more.
      const isUntouched = model.getValues()[name] === this.before[name];
      if (value !== undefined && isUntouched) model.setValue(name, value, { allowUpdateDepends: false });
    }
  }
}
