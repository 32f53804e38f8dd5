import type { ComponentChildren, VNode } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import { FieldsContainer, type FormButton } from "#shell/form/FieldsContainer";
import { Buttons, pressFirstEnabled, TextBlock } from "#shell/two-factor/views";
import { app, email, sms } from "../methods/table";

const mirrors = {
  pokerWidgetTfaSettingsModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL),
  pokerWidgetTfaSettingsScreenModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL),
  pokerWidgetTfaSettingsTimerModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_TIMER_MODEL),
  [app.stateKey]: mirror(app.model),
  [email.stateKey]: mirror(email.model),
  [sms.stateKey]: mirror(sms.model),
};

/** False for a button that isn't shown. */
export type PageButton = FormButton | false;

/** The base of every page: a title, the page's own blocks, and its buttons before the one that leaves it. */
export class PokerWidgetBaseTfaPageContainer extends FieldsContainer<
  { page: string },
  Mirrored<typeof mirrors>
> {
  override models() {
    return mirrors;
  }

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

  protected changePage(page: string): void {
    this.sendScopeNotification(NotificationType.PW_TS_CHANGE_PAGE, page);
  }

  // Buttons

  protected button(
    className: string,
    textKey: string,
    onTap: () => void,
    more?: Partial<FormButton>,
  ): FormButton {
    return {
      className: classNames("pw-ts-button", className),
      text: this.getLocalizedText(textKey),
      onTap,
      ...more,
    };
  }

  /** The page's own buttons, the main one first. */
  protected getActions(): PageButton[] {
    return [];
  }

  /** The host's "ok". */
  protected onSendFormData(): void {
    pressFirstEnabled(...this.getActions());
  }

  protected allowCloseButton(): boolean {
    const isPopup = this.getScopeParam(ParamType.screenType) === ScreenType.POPUP;
    return isPopup && this.getScopeParam(ParamType.allowCloseButtonTfaPage);
  }

  protected allowCancelButton(): boolean {
    return !this.allowCloseButton() && this.getScopeParam(ParamType.allowCloseButtonTfaPage);
  }

  protected getCloseButton(): FormButton {
    return this.button("close-button", "pw-ts-close", () =>
      this.sendScopeNotification(NotificationType.PW_TS_SEND_CLOSE),
    );
  }

  protected getCancelButton(): FormButton {
    return this.button("cancel-button", "pw-ts-cancel", () =>
      this.sendScopeNotification(NotificationType.PW_TS_REFRESH),
    );
  }

  protected getButtons(): PageButton[] {
    return [
      ...this.getActions(),
      this.allowCloseButton() && this.getCloseButton(),
      this.allowCancelButton() && this.getCancelButton(),
    ];
  }

  protected renderButtons(): VNode {
    return <Buttons>{this.getButtons().map((button) => button && this.renderButton(button))}</Buttons>;
  }

  // Blocks

  protected showTitle(): boolean {
    return true;
  }

  protected getTitleText(): string {
    return this.getLocalizedText("pw-ts-title");
  }

  protected getDescText(): string {
    return this.getLocalizedText(`${this.props.page}-desc`);
  }

  protected getNoteText(): string {
    return this.getLocalizedText(`${this.props.page}-note`);
  }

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
    return <TextBlock name="desc" text={this.getDescText()} />;
  }

  protected renderNote(): VNode {
    return <TextBlock name="note" text={this.getNoteText()} />;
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

  override render(): VNode {
    return (
      <div className="pw-tfa-page-container">
        {this.renderContent()}
        {this.allowSpinner() && this.renderSpinner()}
      </div>
    );
  }
}
