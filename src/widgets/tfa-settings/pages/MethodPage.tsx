/*
 * Ties a page to a method and to its place in that method's flow, both worked out from the page id
 * alone. Titles, state, buttons and steps all follow from that, so subclasses can serve several
 * methods without naming them. Moving on or back looks up the neighbouring id in the flow and asks
 * for it with changePage; the page itself keeps no position.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import type { FormButton } from "#shell/form/FieldsContainer";
import { app, type Delivery, methodOfPage, type TfaMethod } from "../methods/table";
import type { PokerWidgetTfaStepsComponent, StepItem } from "../Steps";
import { PokerWidgetBaseTfaPageContainer } from "./BasePage";

/** A step on the way to switch a method on or off. Its id tells which method, and which of the two. */
export class TfaMethodPage extends PokerWidgetBaseTfaPageContainer {
  /**
   * An id that belongs to no method falls back to app, so the callers never have to deal with a
   * missing method.
   */
  protected get method(): TfaMethod {
    return methodOfPage(this.props.page) ?? app;
  }

  /** What the player has entered for the method. */
  protected get entry() {
    return this.state[this.method.stateKey];
  }

  protected isEnabling(): boolean {
    return this.method.isEnablePage(this.props.page);
  }

  private get flowPages(): readonly string[] {
    return this.isEnabling() ? this.method.enablePages : this.method.disablePages;
  }

  private turnPage(by: 1 | -1): void {
    // Past either end the lookup gives undefined and the page stays: from index 0 a step back
    // reads index -1. An id outside the flow has index -1, so a step forward from it leads to the
    // first page.
    const page = this.flowPages[this.flowPages.indexOf(this.props.page) + by];
    if (page) this.changePage(page);
  }

  /**
   * Only methods with a delivery have a title of their own for switching off; the others take the
   * general one.
   */
  protected override getTitleText(): string {
    const { name, delivery } = this.method;
    if (this.isEnabling()) return this.getLocalizedText(`pw-ts-enable-${name}-title`);
    return delivery ? this.getLocalizedText(`pw-ts-disable-${name}-title`) : super.getTitleText();
  }

  /**
   * Does nothing for a method without a delivery, so callers needn't test for one first.
   */
  protected onSendCodeHandler(): void {
    const { delivery } = this.method;
    if (delivery) this.sendScopeNotification(delivery.sendCode);
  }

  /**
   * The values in more are spread last and can override even isMain.
   */
  protected renderMainButton(
    name: string,
    textKey: string,
    onTap: () => void,
    more?: Partial<FormButton>,
  ): VNode {
    const className = classNames(this.method.classNames.main, name);
    return this.renderTextButton(className, textKey, onTap, { isMain: true, ...more });
  }

  /**
   * Shows the contact without letting it be edited, and therefore passes no change handler.
   * CodePage's version replaces this input.
   */
  protected renderContactField({ contact }: Delivery): VNode {
    return this.renderInputField(
      { className: contact.className, label: this.getLabel(contact.labelKey), isReadOnly: true },
      { value: this.entry[contact.field], autoFocus: true },
    );
  }

  // Steps

  protected onPrevTfaHandler(): void {
    this.turnPage(-1);
  }

  protected onNextTfaHandler(): void {
    this.turnPage(1);
  }

  protected onStepClick(page: string): void {
    this.changePage(page);
  }

  protected renderIcon(icon: string): VNode {
    const Icon = this.getPrototypeComponent(ContainerType.ICON);
    return <Icon value={icon} {...this.getComponentTheme("icons")} />;
  }

  /**
   * The direction picks the class, the text key and the icon: "next" gives next-step,
   * pw-ts-next-step and tfa_next_step. Only next is a main button.
   */
  private renderStepButton(direction: "prev" | "next", onTap: () => void): VNode {
    const textKey = `pw-ts-${direction}-step`;
    return this.renderTextButton(`${direction}-step`, textKey, onTap, {
      isMain: direction === "next",
      text: [
        <span className="text">{this.getLocalizedText(textKey)}</span>,
        this.renderIcon(`tfa_${direction}_step`),
      ],
    });
  }

  protected renderPrevStepButton(): VNode {
    return this.renderStepButton("prev", () => this.onPrevTfaHandler());
  }

  protected renderNextStepButton(): VNode {
    return this.renderStepButton("next", () => this.onNextTfaHandler());
  }

  protected getStepText(page: string): string {
    return this.getLocalizedText(`${page}-step`);
  }

  protected getStepsItems(): StepItem[] {
    const current = this.flowPages.indexOf(this.props.page);
    // On the second of three pages the first step is completed, the second selected and the third
    // disabled, so the player can go back by a step but not skip ahead.
    return this.flowPages.map((id, index) => ({
      id,
      text: this.getStepText(id),
      selected: index === current,
      completedStage: index < current,
      disabled: index > current,
    }));
  }

  /** Switching off is too short for steps. */
  protected renderSteps(): ComponentChildren {
    if (!this.isEnabling()) return null;
    const Steps = this.getScopePrototypeComponent<typeof PokerWidgetTfaStepsComponent>(
      BaseContainerType.PokerWidgetTfaStepsComponent,
    );
    return (
      <Steps className="steps" items={this.getStepsItems()} onItemClick={(page) => this.onStepClick(page)} />
    );
  }
}
