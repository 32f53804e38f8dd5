import { once } from "es-toolkit";
import { type ApiError, reasonOf } from "#framework/errors";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { type Timer, wait } from "#framework/timing";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import { enteredValue, type SendingOptions } from "#kit/logic/formRules";
import type { Dependency, FormContent } from "#registry/codes/formContract";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { setValueToParamUrl } from "#services/helper/addresses";
import { camelCase } from "#services/helper/serverValues";
import { type Attributes, firstAttributesOf } from "#web-api/replyDocument";
import { isLocked } from "./controls";
import { findLookups } from "./dependencies";
import { toFormField } from "./sending";
import { emptyValueOf, readValue } from "./values";

/** How long the player has to stop typing, in milliseconds. */
const PAUSE = 1000;

/** How long the form's sending waits for answers, in milliseconds. */
const PATIENCE = 5000;

type Values = FormContent["values"];

interface Question {
  timer: Timer;
  targets: Dependency[];
  /** Empties what the answer before has filled in. */
  forget(): void;
  /** Asks once, however often it is called, and ends with the answer. */
  ask(): Promise<void>;
}

/** Fills fields with what the server knows about the value of another one: the town of a postcode, say. */
export class Lookup {
  private readonly requests;
  /** Those that the form waits for. */
  private readonly questions = new Map<string, Question>();
  /** Those whose answer has come, though it may have known nothing, and those that were made again. */
  private readonly settled = new Set<string>();
  /** What the answers have filled in, by field. */
  private readonly found = new Map<string, unknown>();

  constructor(private readonly owner: PokerWidgetBaseController & Pick<SendingOptions, "getCountry">) {
    this.requests = new GuardedRequests(owner, () => owner.getScopeModel(ModelType.WIDGET_FORM_MODEL));
  }

  private get screenModel() {
    return this.owner.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL);
  }

  /**
   * Looks up each value that is another one than `before`, whether the player has changed it, it has followed, or an
   * answer has. The fields `passed` have led to it, and stay: the postcode of a town must not undo the typed one.
   */
  checkChanges(before: Values, passed: string[]): void {
    const { fields } = this.screenModel;
    const changed = Object.keys(fields.values).filter((name) => fields.values[name] !== before[name]);
    for (const name of changed)
      for (const template of findLookups(fields, name)) {
        this.settled.delete(`${name} ${template}`);
        this.askLater(name, template, passed);
      }
  }

  /** Only an answer can fill in a locked field. Any other stays as the player has left it, empty perhaps. */
  private isMissing(name: string): boolean {
    const { parameters, values } = this.screenModel.fields;
    return !values[name] && isLocked(parameters[name] ?? { name });
  }

  private isNeeded = ({ name }: Dependency): boolean =>
    this.isMissing(name) && Boolean(this.screenModel.getItemParameters(name)?.required);

  /**
   * For a field that is missing: the answer was lost, or the field was hidden since. A lost one is made again once, or with
   * each try where it is required.
   */
  private askAgain(): void {
    const { fields } = this.screenModel;
    const { formFields, parameters, values } = fields;
    const others = Object.keys(values).filter((name) => !this.isMissing(name));
    for (const name of formFields.filter((source) => values[source]))
      for (const template of findLookups(fields, name)) {
        const kind = `${name} ${template}`;
        const isOpen = (target: Dependency) =>
          this.isNeeded(target) ||
          (this.isMissing(target.name) && (!this.settled.has(kind) || this.found.get(target.name)));
        const isUnderWay = this.questions.has(kind) || this.requests.isRunning(kind);
        if (isUnderWay || !parameters[name]?.depends?.some(isOpen)) continue;
        this.settled.add(kind);
        this.askLater(name, template, others);
      }
  }

  /** Each dependency of the field names one to fill, and as its `place` the attribute of the answer for it. */
  private askLater(name: string, template: string, passed: string[]): void {
    const { fields } = this.screenModel;
    const value = String(enteredValue(toFormField(fields, name), this.owner) ?? "").trim();
    const isOpen = (target: Dependency) => target.name === name || !passed.includes(target.name);
    const targets = fields.parameters[name]?.depends?.filter(isOpen) ?? [];
    const before = { ...fields.values };
    const take = (answer: Attributes) => {
      const start = this.screenModel.getValues();
      this.setFetchData(answer, targets, before);
      this.checkChanges(start, [...passed, name]);
    };
    // Two postcodes, say, may be looked up at one address.
    const kind = `${name} ${template}`;
    clearTimeout(this.questions.get(kind)?.timer);
    this.requests.reset(kind);
    const ask = once(async () => {
      if (value) await this.fetch(kind, setValueToParamUrl(template, value), take);
      else take({});
      if (this.questions.get(kind) === question) this.questions.delete(kind);
    });
    const question = { ask, targets, forget: () => take({}), timer: setTimeout(ask, PAUSE) };
    this.questions.set(kind, question);
  }

  /** For a player who sends the form without a pause; undefined when there is nothing to wait for. */
  finish(): Promise<unknown> | undefined {
    this.askAgain();
    if (!this.questions.size) return undefined;
    return Promise.race([this.askAll(), wait(PATIENCE)]).then(() => this.forgetFormer());
  }

  /**
   * What is emptied may have been looked up, too, which adds a question. A late answer still counts, but holds up the form
   * again only where it is required.
   */
  private forgetFormer(): void {
    for (const [kind, { ask, forget, targets }] of this.questions) {
      forget();
      if (targets.some(this.isNeeded)) continue;
      this.questions.delete(kind);
      ask();
    }
  }

  /** An answer may lead to the next question. */
  private async askAll(): Promise<void> {
    while (this.questions.size) await Promise.all([...this.questions.values()].map(({ ask }) => ask()));
  }

  cancel(): void {
    for (const { timer } of this.questions.values()) clearTimeout(timer);
    this.questions.clear();
    this.settled.clear();
    this.found.clear();
    this.requests.reset();
  }

  private fetch(kind: string, address: string, take: (answer: Attributes) => void): Promise<void> {
    const { owner } = this;
    return this.requests.send({
      kind,
      call: () => owner.getWidgetsScopeParam(ParamType.userWebService).getFetchData(address),
      read: (reply) => firstAttributesOf(reply),
      success: ({ data }) => {
        this.settled.add(kind);
        take(data);
      },
      failed: ({ error }) => {
        // Of a value that it refuses, the server knows nothing.
        if (reasonOf(error)) this.settled.add(kind);
        else if (!(error as ApiError).payload && !this.settled.has(kind)) owner.showError(error);
        take({});
      },
    });
  }

  /**
   * What the player has typed there since `before` counts more. What an earlier answer has filled in goes, also when
   * this one knows nothing or is late: the town of a former postcode must not be sent with the new one.
   */
  private setFetchData(answer: Attributes, targets: Dependency[], before: Values): void {
    const model = this.screenModel;
    for (const { name, place } of targets) {
      const field = model.getItemParameters(name) ?? { name };
      const present = model.getValues()[name];
      const isFound = this.found.has(name) && this.found.get(name) === present;
      const { [camelCase(place ?? "")]: value = isFound ? emptyValueOf(field) : undefined } = answer;
      if (value === undefined || present !== before[name]) continue;
      model.setValue(name, readValue(field, value) ?? value);
      before[name] = model.getValues()[name];
      this.found.set(name, before[name]);
    }
  }
}
