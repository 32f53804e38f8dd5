import { Component, type ComponentChildren, type VNode } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { bindCache } from "#framework/bindCache";
import { classNames } from "#framework/view/classNames";
import { isSameView } from "#framework/view/isSameView";
import { lazyViewsLoaded } from "#kit/base/lazyView";
import type { ScrollEngine } from "#kit/Scroll/ScrollEngine";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldType from "#registry/codes/FieldType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { renderWidgetPage } from "#shell/views/renderWidgetPage";
import { ControlsView } from "./ControlsView";
import { fieldsOf, isAgreement } from "./models";
import { canShowError } from "./sending";
import "./styles.css";

/** So many pixels before its end an agreement counts as read. */
const END_OF_TEXT = 30;

const CONTROL = "input:enabled, [tabindex='0']:not([role='link'])";

/** A key changes one field; the others needn't be drawn again. */
class UnlessSame extends Component<{ children: ComponentChildren }> {
  override shouldComponentUpdate({ children }: UnlessSame["props"]): boolean {
    return !isSameView(children, this.props.children);
  }

  override render(): ComponentChildren {
    return this.props.children;
  }
}

/** One act of a form: its fields scroll between a header and buttons that stay. */
export class WidgetFormContainer extends ControlsView {
  static override defaultProps = {
    ...ControlsView.defaultProps,
    t: ContainerType.WIDGET_FORM_CONTAINER,
    baseClassName: "WidgetFormContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  private readonly wrappers = new Map<string, HTMLElement | null>();
  private scroll: ScrollEngine | undefined;
  /** Each scheme gets controls of its own: those of the one before hold cells, masks and files that aren't its. */
  private schemeNumber = 0;
  /** Until then the fields can't be measured. */
  private isDrawn = false;

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.subscribeScopeModel(
      ModelType.WIDGET_FORM_SCREEN_MODEL,
      ModelEventType.FIELD_CHANGED,
      this.onScreenField,
    );
    if (this.isReady()) this.showAct();
  }

  override onComponentUnmounting(): void {
    this.scroll = undefined;
    super.onComponentUnmounting();
  }

  /** The flags go off and on again between two drawings, so the state alone wouldn't tell. */
  private onScreenField = ({ name, value }: { name: string; value: unknown }): void => {
    if (name === "formFields") {
      this.schemeNumber++;
      this.isDrawn = false;
    }
    if (name === "screenReady" && value) this.showAct();
    if (name === "showError" && value) this.showFirstError();
  };

  // Scrolling

  /** The code of a control may still be on its way when its field is there. */
  private async untilDrawn(): Promise<void> {
    await new Promise<void>((resolve) => this.forceUpdate(resolve));
    await lazyViewsLoaded();
  }

  private async showAct(): Promise<void> {
    const { schemeNumber } = this;
    const model = this.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL);
    const { formFieldFocus, values } = model.fields;
    this.scroll?.scrollTo(0, 0);
    await this.untilDrawn();
    if (schemeNumber !== this.schemeNumber) return;
    this.isDrawn = true;
    // On a slow line the player may be typing by now.
    if (formFieldFocus && values === model.getValues()) this.scrollToFormElement(formFieldFocus);
    this.checkAgreementRead();
  }

  private async showFirstError(): Promise<void> {
    await this.untilDrawn();
    const key = Object.keys(this.screen.errors).find(
      (key) => this.wrappers.get(key) && canShowError(this.getField(key)),
    );
    if (key) this.scrollToFormElement(key);
  }

  protected scrollToFormElement(key: string): void {
    const wrapper = this.wrappers.get(key);
    if (!wrapper) return;
    this.scroll?.scrollTo(0, -wrapper.offsetTop);
    wrapper.querySelector<HTMLElement>(CONTROL)?.focus();
  }

  protected isAgreementForm(): boolean {
    return isAgreement(fieldsOf(this.screen));
  }

  /** A text that needs no scrolling is at its end from the start. */
  private checkAgreementRead = (): void => {
    const { scroll } = this;
    if (!this.isDrawn || !this.isAgreementForm() || !scroll?.wrapperHeight) return;
    const mustBeRead = this.getScopeParam(ParamType.disableElementsForAgreementScreenInRegistration);
    if (mustBeRead && scroll.y <= scroll.maxScrollY + END_OF_TEXT)
      this.sendScopeNotification(NotificationType.W_FORM_AGREEMENT_READ);
  };

  private setScroll = (scroll: ScrollEngine): void => {
    this.scroll = scroll;
  };

  private setWrapper(key: string, element: HTMLElement | null): void {
    if (element) this.wrappers.set(key, element);
    else this.wrappers.delete(key);
  }

  // The header

  protected allowCloseFormButton(): boolean {
    return true;
  }

  private close = (): void => this.sendScopeNotification(NotificationType.W_FORM_CALLBACK_CLOSE);

  private goBack = (): void => this.sendScopeNotification(NotificationType.W_FORM_PREV);

  protected renderTitle(): VNode {
    const { formTitle, formUnConfirm, formPrevUrl } = this.screen;
    const close = { text: formUnConfirm || this.getLocalizedText("w-form-close"), onTouchTap: this.close };
    const back = { label: this.getLocalizedText("common-back"), onTouchTap: this.goBack };
    return (
      <div className="form-title">
        {this.allowCloseFormButton() && this.renderButton("closeForm", "close-form", close)}
        {formPrevUrl && this.renderButton("prevForm", "prev-form", back)}
        <h1 className="form-caption">{formTitle}</h1>
      </div>
    );
  }

  protected renderHeader(): VNode {
    const { formTitle, formDescription } = this.screen;
    return (
      <div className="form-header">
        {formTitle && this.renderTitle()}
        {formDescription && <p className="form-description">{formDescription}</p>}
      </div>
    );
  }

  // The fields

  protected renderCustomBlock(key: string): VNode | null {
    if (this.getField(key).subtype !== AttrSubTypeType.ACTIVATION_CODE) return null;
    return <div className={`custom-container ${key}-custom-container`}>{this.renderSendCodesButton()}</div>;
  }

  protected renderDescription(key: string): VNode | null {
    const { description, confirmField } = this.getField(key);
    if (!description || confirmField) return null;
    const className = classNames(
      "description-container",
      `${key}-description-container`,
      this.showsError(key) && "onErrors",
    );
    return <div className={className}>{description}</div>;
  }

  /** The box that accepts an agreement stays in sight while the text scrolls. */
  private isPinned(key: string): boolean {
    const isBox = (name: string) => this.getField(name).subtype === AttrSubTypeType.RULES_CONFIRMATION;
    return isBox(key) && this.isAgreementForm() && key === this.screen.formFields.find(isBox);
  }

  protected renderFieldWrapper(key: string): VNode {
    const field = this.renderField(key);
    const className = classNames(
      "field-wrapper",
      `${key}-field-wrapper`,
      !field && "hiddenWrapper",
      this.getField(key).type === FieldType.HIDDEN && "unseen",
      this.isPinned(key) && "additionalStyle",
    );
    return (
      <div key={key} ref={bindCache(this, this.setWrapper, key)} className={className}>
        <div key={this.schemeNumber} className={`field-container ${key}-field-container`}>
          <UnlessSame>{field}</UnlessSame>
        </div>
        {field && this.renderCustomBlock(key)}
        {field && this.renderDescription(key)}
      </div>
    );
  }

  protected renderFields(): VNode {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <div className="form-fields-wrapper">
        <ScrollPanel
          options={{ fadeScrollbars: false }}
          onInitialize={this.setScroll}
          onScrollEnd={this.checkAgreementRead}
          onScrollWrapperResize={this.checkAgreementRead}
        >
          <div className="form-fields">
            {this.screen.formFields.map((key) => this.renderFieldWrapper(key))}
          </div>
        </ScrollPanel>
      </div>
    );
  }

  // The page

  protected renderButtons(): VNode {
    const { formButtons, formFields } = this.screen;
    const keys = formButtons.filter((key) => !formFields.includes(key));
    return <div className="buttons-holder">{keys.map((key) => this.renderButtonItem(key))}</div>;
  }

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  protected allowSpinner(): boolean {
    const { formSendButtonRequested, sendCodeRequested } = this.state.widgetFormModel;
    return !this.isReady() || formSendButtonRequested.length > 0 || sendCodeRequested;
  }

  protected renderSpinner(): VNode {
    return (
      <div className="spinner-block">
        <div className="poker-widget-spinner" />
      </div>
    );
  }

  override render(): VNode {
    return renderWidgetPage(
      this,
      classNames("widget-form", this.allowSpinner() && "spinner-showed"),
      <div className="widget-form-content">
        {this.renderHeader()}
        {this.renderFields()}
        {this.renderButtons()}
        {this.allowSpinner() && this.renderSpinner()}
      </div>,
    );
  }
}

export class QZWidgetFormContainer extends WidgetFormContainer {
  /** A field's key would make an odd link. */
  protected override getLabel(key: string): VNode | string {
    return this.hasRulesLink(key)
      ? this.renderRulesLink(this.getField(key).label ?? "")
      : super.getLabel(key);
  }
}
