/*
 * Gives the pages their common frame: mirrored models, a title, content, a row of buttons and a
 * loading layer. Rendering runs from render through renderContent to hooks that return nothing by
 * default, so a page overrides only the parts it needs. Data comes in through the mirrored state,
 * and what the player does goes out as scope notifications; no method here changes a model itself.
 * The host's "ok" arrives as a model event and ends in onSendFormData, which a page overrides for
 * its main action.
 */
import type { ComponentChildren, VNode } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import { FieldsContainer, type FormButton } from "#shell/form/FieldsContainer";
import { Buttons, Spinner, TextBlock } from "#shell/two-factor/views";
import { app, email, sms } from "../methods/table";

/**
 * Each key is the name under which the model's data appears in this.state. The last three keys
 * come from the method table, because TfaMethodPage looks up its entry by the method's stateKey; a
 * method left out here would have no entry to read.
 */
const mirrors = {
  pokerWidgetTfaSettingsModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL),
  pokerWidgetTfaSettingsScreenModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL),
  pokerWidgetTfaSettingsTimerModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_TIMER_MODEL),
  [app.stateKey]: mirror(app.model),
  [email.stateKey]: mirror(email.model),
  [sms.stateKey]: mirror(sms.model),
};

/** The base of every page: a title, the page's own blocks, and its buttons before the one that leaves it. */
export class PokerWidgetBaseTfaPageContainer extends FieldsContainer<
  { page: string },
  Mirrored<typeof mirrors>
> {
  protected override readonly buttonClassName = "pw-ts-button";

  override models() {
    return mirrors;
  }

  /**
   * An override must call this one, or the page no longer hears the host's "ok". The arrow
   * function looks up onSendFormData at the time of the event, so the subclass's version runs.
   */
  override onComponentMounted(): void {
    super.onComponentMounted();
    this.subscribeScopeModel(
      ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL,
      ModelEventType.SEND_FORM_DATA,
      () => this.onSendFormData(),
    );
  }

  protected get data() {
    return this.state.pokerWidgetTfaSettingsModel;
  }

  protected get screen() {
    return this.state.pokerWidgetTfaSettingsScreenModel;
  }

  /**
   * Only asks for the page. The id comes back as the page prop, from which titles, texts and steps
   * are derived.
   */
  protected changePage(page: string): void {
    this.sendScopeNotification(NotificationType.PW_TS_CHANGE_PAGE, page);
  }

  /** The host's "ok": the page's main action, unless its button would refuse it. */
  protected onSendFormData(): void {}

  protected onCloseHandler(): void {
    this.sendScopeNotification(NotificationType.PW_TS_SEND_CLOSE);
  }

  protected onCancelHandler(): void {
    this.sendScopeNotification(NotificationType.PW_TS_REFRESH);
  }

  // Buttons

  protected isPopup(): boolean {
    return this.getScopeParam(ParamType.screenType) === ScreenType.POPUP;
  }

  /**
   * Close and cancel share one scope parameter and exclude each other. With the parameter on, a
   * popup gets close and any other screen gets cancel; with it off, neither is shown.
   */
  protected allowCloseButton(): boolean {
    return this.isPopup() && this.getScopeParam(ParamType.allowCloseButtonTfaPage);
  }

  protected allowCancelButton(): boolean {
    return !this.allowCloseButton() && this.getScopeParam(ParamType.allowCloseButtonTfaPage);
  }

  protected renderCloseButton(): VNode {
    return this.renderTextButton("close-button", "pw-ts-close", () => this.onCloseHandler(), {
      wrapperClassName: "close-button",
    });
  }

  protected getCancelButtonOpt(): Partial<FormButton> {
    return { wrapperClassName: "cancel-button" };
  }

  protected renderCancelButton(): VNode {
    return this.renderTextButton(
      "cancel-button",
      "pw-ts-cancel",
      () => this.onCancelHandler(),
      this.getCancelButtonOpt(),
    );
  }

  /**
   * A page's own buttons go here and not into renderButtons, which would lose the close and cancel
   * buttons if it were replaced.
   */
  protected renderOwnButtons(): ComponentChildren {
    return null;
  }

  protected renderButtons(): VNode {
    return (
      <Buttons>
        {this.renderOwnButtons()}
        {this.allowCloseButton() && this.renderCloseButton()}
        {this.allowCancelButton() && this.renderCancelButton()}
      </Buttons>
    );
  }

  // Blocks

  protected getClassName(): string {
    return "";
  }

  protected showTitle(): boolean {
    return true;
  }

  protected getTitleText(): string {
    return this.getLocalizedText("pw-ts-title");
  }

  /**
   * The page id is the stem of the text key, so a page with the id "x" reads "x-desc" here and
   * "x-note" for its note. A new page id needs its own texts, unless the page overrides these
   * methods.
   */
  protected getDescText(page: string): string {
    return this.getLocalizedText(`${page}-desc`);
  }

  protected getNoteText(page: string): string {
    return this.getLocalizedText(`${page}-note`);
  }

  /**
   * Translates twice: first the label itself, then the format that takes it as {0}, so each
   * language can set its own punctuation around a label.
   */
  protected getLabel(textKey: string): string {
    return this.getLocalizedText("pw-ts-label-format", { 0: this.getLocalizedText(textKey) });
  }

  protected renderTitle(): VNode {
    return (
      <h1 className="title">
        <span className="title-text">{this.getTitleText()}</span>
      </h1>
    );
  }

  protected renderDesc(): VNode {
    return <TextBlock name="desc" text={this.getDescText(this.props.page)} />;
  }

  protected renderNote(): VNode {
    return <TextBlock name="note" text={this.getNoteText(this.props.page)} />;
  }

  protected renderFieldsComponents(): ComponentChildren {
    return null;
  }

  protected renderFields(): VNode {
    return <div className="fields">{this.renderFieldsComponents()}</div>;
  }

  /** What stands between the title and the buttons. */
  protected renderContentComponents(): ComponentChildren {
    return null;
  }

  protected renderContent(): VNode {
    return (
      <div className="pw-tfa-page-container-content">
        {this.showTitle() && this.renderTitle()}
        {this.renderContentComponents()}
        {this.renderButtons()}
      </div>
    );
  }

  protected override renderSpinner(): VNode {
    return <Spinner />;
  }

  /**
   * The spinner class and the busy class depend on separate tests, so either can be set without
   * the other. The loading layer is a sibling of the content, which stays in place beneath the
   * same wrapper.
   */
  override render(): VNode {
    return (
      <div
        className={classNames(
          "pw-tfa-page-container",
          this.getClassName(),
          this.allowSpinner() && "spinner-showed",
          this.isBusy() && "form-busy",
        )}
      >
        {this.renderContent()}
        {this.renderLoading()}
      </div>
    );
  }
}
