import { ModelEventType } from "#framework/BaseModel";
import { lazyViewsLoaded } from "#kit/base/lazyView";
import type { ScrollEngine } from "#kit/Scroll/ScrollEngine";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { FormView } from "./mirrors";
import { canShowError } from "./sending";

/** So many pixels before its end an agreement counts as read. */
const END_OF_TEXT = 30;

const CONTROL = "input:enabled, [tabindex='0']:not([role='link'])";

/** Brings into sight where the player goes on: a new act's start, or its first error. Tells when an agreement is read. */
export class ActScroll {
  /** Each scheme gets controls of its own: those of the one before hold cells, masks and files that aren't its. */
  schemeNumber = 0;
  private readonly wrappers = new Map<string, HTMLElement | null>();
  private engine: ScrollEngine | undefined;
  /** Until then the fields can't be measured. */
  private isDrawn = false;
  /** Whether the player has gone on to the act, or it came by itself. */
  private isSentFor = false;
  /** Where the player is typing when the fields come anew by themselves. */
  typedField: string | undefined;

  constructor(
    private readonly view: FormView,
    private readonly scrollToField: (key: string) => void,
  ) {}

  follow(): void {
    this.view.subscribeScopeModel(
      ModelType.WIDGET_FORM_SCREEN_MODEL,
      ModelEventType.FIELD_CHANGED,
      this.onScreenField,
    );
  }

  stop(): void {
    this.engine = undefined;
  }

  setEngine = (engine: ScrollEngine): void => {
    this.engine = engine;
  };

  setWrapper(key: string, element: HTMLElement | null): void {
    if (element) this.wrappers.set(key, element);
    else this.wrappers.delete(key);
  }

  /** The flags go off and on again between two drawings, so the state alone wouldn't tell. */
  private onScreenField = ({ name, value }: { name: string; value: unknown }): void => {
    if (name === "formFields") {
      this.schemeNumber++;
      this.isDrawn = false;
      this.isSentFor = this.view.getScopeModel(ModelType.WIDGET_FORM_MODEL).getFormRequested();
      this.typedField = this.isSentFor ? undefined : this.findTypedField(value as string[]);
      this.engine?.scrollTo(0, 0);
      // In a low window the page around the form scrolls, too.
      document.querySelector(".widget-registration")?.scrollTo(0, 0);
      this.view.forceUpdate(() => this.typedField && this.scrollToField(this.typedField));
    }
    // To stay below an agreement would count as reading it.
    if (name === "agreement" && value === "unread") this.typedField = undefined;
    if (name === "screenReady" && value) this.showAct();
    if (name === "showError" && value) this.showFirstError();
  };

  /** What has no name begins anew: a list's search would open, and a code's cells would be typed over. */
  private findTypedField(keys: string[]): string | undefined {
    const { activeElement } = document;
    const name = activeElement?.getAttribute("name");
    return keys.find((key) => key === name && this.wrappers.get(key)?.contains(activeElement));
  }

  /** The code of a control may still be on its way when its field is there. */
  private async untilDrawn(): Promise<void> {
    await new Promise<void>((resolve) => this.view.forceUpdate(resolve));
    await lazyViewsLoaded();
  }

  async showAct(): Promise<void> {
    const { schemeNumber } = this;
    const model = this.view.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL);
    const { formFieldFocus, values } = model.fields;
    await this.untilDrawn();
    if (schemeNumber !== this.schemeNumber) return;
    this.isDrawn = true;
    // On a slow line the player may be typing by now.
    if (formFieldFocus && !this.typedField && values === model.getValues() && this.isPlayerHere())
      this.scrollToField(formFieldFocus);
    this.checkAgreementRead();
  }

  /** On a website, the first act may come while they are typing beside the form. */
  private isPlayerHere(): boolean {
    if (__PLATFORM__ !== PlatformType.SITE || this.isSentFor) return true;
    return Boolean(document.activeElement?.closest(".poker-widget"));
  }

  private async showFirstError(): Promise<void> {
    await this.untilDrawn();
    const { errors, parameters } = this.view.state.widgetFormScreenModel;
    const key = Object.keys(errors).find(
      (name) => this.wrappers.get(name) && canShowError(parameters[name] ?? { name }),
    );
    if (key) this.scrollToField(key);
  }

  scrollTo(key: string): void {
    const wrapper = this.wrappers.get(key);
    if (!wrapper) return;
    this.engine?.scrollTo(0, -wrapper.offsetTop);
    wrapper.querySelector<HTMLElement>(CONTROL)?.focus();
  }

  /** A text that needs no scrolling is at its end from the start. */
  checkAgreementRead = (): void => {
    const { engine } = this;
    const { agreement } = this.view.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL).fields;
    if (!this.isDrawn || agreement !== "unread" || !engine?.wrapperHeight) return;
    if (engine.y <= engine.maxScrollY + END_OF_TEXT)
      this.view.sendScopeNotification(NotificationType.W_FORM_AGREEMENT_READ);
  };
}
