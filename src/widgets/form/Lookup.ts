import { once } from "es-toolkit";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { type Timer, wait } from "#framework/timing";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { Dependency, FieldDescriptor, FormContent } from "#registry/codes/formContract";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { setValueToParamUrl } from "#services/helper/addresses";
import { camelCase } from "#services/helper/serverValues";
import { type Attributes, firstAttributesOf } from "#web-api/replyDocument";
import { emptyValueOf, readValue } from "./values";

/** How long the player has to stop typing, in milliseconds. */
const PAUSE = 1000;

/** How long the form's sending waits for answers, in milliseconds. */
const PATIENCE = 5000;

interface Question {
  timer: Timer;
  /** Asks once, however often it is called, and ends with the answer. */
  ask(): Promise<void>;
}

/** Fills fields with what the server knows about the value of another one: the town of a postcode, say. */
export class Lookup {
  private readonly requests;
  /** Those without an answer yet. */
  private readonly questions = new Map<string, Question>();
  /** What the answers have filled in, by field. */
  private readonly found = new Map<string, unknown>();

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
    clearTimeout(this.questions.get(kind)?.timer);
    this.requests.reset(kind);
    const ask = once(async () => {
      await this.fetch(kind, address, take);
      if (this.questions.get(kind) === question) this.questions.delete(kind);
    });
    const question = { ask, timer: setTimeout(ask, PAUSE) };
    this.questions.set(kind, question);
  }

  /** For a player who sends the form without a pause; undefined when there is nothing to wait for. */
  finish(): Promise<unknown> | undefined {
    if (!this.questions.size) return undefined;
    const answers = [...this.questions.values()].map(({ ask }) => ask());
    return Promise.race([Promise.all(answers), wait(PATIENCE)]);
  }

  cancel(): void {
    for (const { timer } of this.questions.values()) clearTimeout(timer);
    this.questions.clear();
    this.found.clear();
    this.requests.reset();
  }

  private fetch(kind: string, address: string, take: (answer: Attributes) => void): Promise<void> {
    const { owner } = this;
    return this.requests.send({
      kind,
      call: () => owner.getWidgetsScopeParam(ParamType.userWebService).getFetchData(address),
      read: (reply) => firstAttributesOf(reply),
      success: ({ data }) => take(data),
      failed: ({ error }) => {
        owner.showError(error);
        take({});
      },
    });
  }

  /**
   * What the player has typed there since `before` counts more. What an earlier answer has filled in goes, also when
   * this one knows nothing: the town of a former postcode must not be sent with the new one.
   */
  private setFetchData(answer: Attributes, targets: Dependency[], before: FormContent["values"]): void {
    const model = this.screenModel;
    for (const { name, place } of targets) {
      const field = model.getItemParameters(name) ?? { name };
      const present = model.getValues()[name];
      const isFound = this.found.has(name) && this.found.get(name) === present;
      const { [camelCase(place ?? "")]: value = isFound ? emptyValueOf(field) : undefined } = answer;
      if (value === undefined || present !== before[name]) continue;
      model.setValue(name, readValue(field, value) ?? value);
      this.found.set(name, model.getValues()[name]);
    }
  }
}
