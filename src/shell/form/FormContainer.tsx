import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { announceMounted, announceUnmounted } from "#framework/widget/PermanentWidgetContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import { renderWidgetPage } from "../views/renderWidgetPage";
import { FieldsContainer, type FormButton } from "./FieldsContainer";

/** The view of a widget that is one form and lives as long as the page: it scrolls, under a spinner while it is busy. */
export abstract class FormContainer<State = object> extends FieldsContainer<object, State> {
  /** The class of the page; that of its content is the same with "-content". */
  protected abstract readonly pageClassName: string;

  /** Title, fields and buttons. */
  protected abstract renderForm(): ComponentChildren;

  override onComponentMounted(): void {
    super.onComponentMounted();
    announceMounted(this);
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    announceUnmounted(this);
  }

  protected isPopup(): boolean {
    return this.getScopeParam(ParamType.screenType) === ScreenType.POPUP;
  }

  /** Around a page the host draws the title and a way back itself. */
  protected allowTitle(): boolean {
    return this.isPopup();
  }

  protected allowCancelButton(): boolean {
    return this.isPopup();
  }

  /** Whether the player is to enter a code that was sent. What it was sent to then stands as plain lines above it. */
  protected isCodeStep(): boolean {
    return false;
  }

  protected getClassName(): string {
    return classNames(
      this.pageClassName,
      this.allowSpinner() && "spinner-showed",
      this.isCodeStep() && "code-step",
    );
  }

  protected getContentClassName(): string {
    return `form-content ${this.pageClassName}-content`;
  }

  protected renderTitle(textKey: string): VNode {
    return <h1 className="title">{this.getLocalizedText(textKey)}</h1>;
  }

  protected renderDescription(text: string, className?: string): VNode {
    return <p className={classNames("description", className)}>{text}</p>;
  }

  /** For whoever left the code's field before the code came: the operator may send no second one so soon. */
  protected renderHaveCodeButton(more?: Partial<FormButton>): VNode {
    return this.renderNoticeButton("have-code", "pw-have-code", NotificationType.WA_HAVE_CODE, more);
  }

  protected renderContent(): VNode {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <div
        className={classNames(this.getContentClassName(), this.isBusy() && "form-busy")}
        aria-busy={this.isBusy()}
      >
        <ScrollPanel>{this.renderForm()}</ScrollPanel>
        {this.renderLoading()}
      </div>
    );
  }

  override render(): VNode {
    return renderWidgetPage(this, this.getClassName(), this.renderContent());
  }
}
