/*
 * Draws the display name popup: a title or a notice, one input and a row of buttons. Scope
 * parameters decide which parts appear, while the value, its error and the progress come from two
 * mirrored models. Typing and tapping only send notifications, so the input shows a new value once
 * the model has taken it over.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { Mirrored } from "#framework/view/mirror";
import { mirror } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import { InfoNotice } from "#shell/profile/InfoNotice";
import "./styles.css";

const mirrors = {
  pokerWidgetChangeDisplayNameModel: mirror(ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_MODEL),
  pokerWidgetChangeDisplayNameScreenModel: mirror(ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL),
};

/** A small popup with one field. */
export class PokerWidgetChangeDisplayNameContainer extends FormContainer<Mirrored<typeof mirrors>> {
  protected readonly pageClassName = "poker-widget-change-display-name";
  protected override readonly buttonClassName = "poker-widget-cdn-button";

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetChangeDisplayNameScreenModel;
  }

  protected override isBusy(): boolean {
    return this.state.pokerWidgetChangeDisplayNameModel.changeDisplayNameRequested;
  }

  /**
   * Covers both waits: for the screen's data at the start and for the answer to a save.
   */
  protected override allowSpinner(): boolean {
    return !this.screen.screenReady || this.isBusy();
  }

  protected allowInfo(): boolean {
    return this.getScopeParam(ParamType.onlyOneChangeIsAvailable);
  }

  /**
   * Either reason is enough to drop the title: the notice stands in its place, or the parameter
   * hides it.
   */
  protected override allowTitle(): boolean {
    return !this.allowInfo() && !this.getScopeParam(ParamType.hideTitle);
  }

  protected override allowUseLabel(): boolean {
    return this.getScopeParam(ParamType.showDisplayNameLabel);
  }

  protected override allowCancelButton(): boolean {
    return this.getScopeParam(ParamType.closable);
  }

  protected renderDisplayName(): VNode {
    const { displayName, errors } = this.screen;
    // The label is put into a format text, so each language can decide what surrounds it.
    const label = this.getLocalizedText("pw-cdn-label-format", {
      0: this.getLocalizedText("pw-cdn-display-name-label"),
    });
    // Sends the raw text of the input, untrimmed.
    const onChange = (event: Event) =>
      this.sendScopeNotification(NotificationType.PW_CDN_DISPLAY_NAME_CHANGE, textOf(event));
    return this.renderInputField(
      {
        className: classNames("display-name", errors.displayName && "with-error"),
        label,
        error: errors.displayName,
      },
      { value: displayName, autoFocus: true, autocomplete: "nickname", onChange },
    );
  }

  protected renderButtons(): VNode {
    // A name of spaces alone counts as empty: "  " trims to "" and keeps the save button disabled,
    // while " x " enables it. Trimming serves this check only and doesn't alter the value.
    const isEnabled = this.allowEdit() && Boolean(this.screen.displayName.trim());
    // When the popup can't be closed, the second argument is false and the row gets no cancel
    // button.
    return this.renderButtonRow(
      this.renderNoticeButton("save", "pw-cdn-save", NotificationType.PW_CDN_SAVE, {
        isEnabled,
        isMain: true,
      }),
      this.allowCancelButton() &&
        this.renderNoticeButton("cancel", "pw-cdn-cancel", NotificationType.PW_CDN_SEND_CLOSE),
    );
  }

  /**
   * Adds a class in step with the notice, so the styles can tell the two layouts apart.
   */
  protected override getClassName(): string {
    return classNames(super.getClassName(), this.allowInfo() && "only-one-change-is-available");
  }

  /**
   * The parts form an array, so the elements made here carry keys. A part that isn't allowed
   * leaves false in its slot, which draws nothing and keeps the positions of the others, so the
   * input isn't rebuilt when the title or the notice goes.
   */
  protected renderForm(): ComponentChildren {
    return [
      this.allowTitle() && this.renderTitle("pw-cdn-title"),
      this.allowInfo() && <InfoNotice key="info" text={this.getLocalizedText("pw-cdn-info")} />,
      <div key="fields" className="pw-cdn-fields">
        {this.renderDisplayName()}
      </div>,
      this.renderButtons(),
    ];
  }
}
