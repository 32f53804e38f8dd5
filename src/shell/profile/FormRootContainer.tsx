/*
 * Draws a form from a mirrored screen model and turns what the player does into notices. Nothing
 * is written to the state here: a changed field goes out as the change notice,
 * FormScreenController updates the model, and the mirror brings the new values back for the next
 * drawing. A subclass supplies the names of its model, texts and notices, and may override the
 * title, the buttons and the info.
 */
import type { ComponentChildren } from "preact";
import { classNames } from "#framework/view/classNames";
import { mirror } from "#framework/view/mirror";
import { WidgetBaseRootContainerFull } from "#framework/widget/WidgetBaseRootContainerFull";
import type { FormButton } from "#kit/forms/FormComponent";
import * as ContainerType from "#registry/ContainerType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Form, FormNames, FormScreenModel } from "./oneForm";
import { readForm } from "./oneForm";
import "../form/busyForm.css";
import "./oneForm.css";

type State = { screen: Record<string, unknown> | null };

/** The page of a widget that is one form. */
export abstract class FormRootContainer extends WidgetBaseRootContainerFull<object, State> {
  /** An operation, because the state is made before a subclass has set its fields. */
  protected abstract getNames(): FormNames;

  override models() {
    return { screen: mirror<FormScreenModel>(this.getNames().model) };
  }

  override onMounted(): void {
    super.onMounted();
    this.subscribeScopeModelChange(this.getNames().model, this.showRefusedField);
  }

  /** When the same field is refused once more, the state doesn't change. */
  private showRefusedField = ({ showError }: { showError?: boolean }): void => {
    // Looked up only after the update has drawn the alert. The first alert in the page decides,
    // and "nearest" leaves a field alone that is already in view.
    const find = () => this.componentBodyContent?.querySelector("[role=alert]")?.closest(".FormField");
    if (showError) this.forceUpdate(() => find()?.scrollIntoView({ block: "nearest" }));
  };

  /**
   * Until the mirror has filled the state, the screen is null and the form is read from an empty
   * object.
   */
  private get form(): Form {
    return readForm(this.getNames().prefix, this.state.screen ?? {});
  }

  /**
   * A missing screen counts as not ready, so the spinner also covers the time before the first
   * state.
   */
  override allowSpinner(): boolean {
    return !this.state.screen?.screenReady;
  }

  /** The spinner stands in the middle of the page, not at the top of an empty scrolling area. */
  override useScroll(): boolean {
    return !this.allowSpinner();
  }

  protected allowTitle(): boolean {
    return !this.getParentScopeParam(ParamType.hideTitle);
  }

  protected allowSaveButton(): boolean {
    return true;
  }

  protected getSaveButton(): FormButton {
    const { texts, notices } = this.getNames();
    return {
      className: "save",
      text: this.getLocalizedText(texts.save),
      // The controller ignores this notice while a request is running, before the screen is ready,
      // or when the entries have errors.
      handler: () => this.sendScopeNotification(notices.save),
      opt: { key: "save", themeKey: "simpleButton_success", isWorking: this.form.Requested },
    };
  }

  protected getCancelButton(): FormButton {
    return {
      className: "cancel",
      text: this.getLocalizedText(this.getNames().texts.cancel),
      // Goes to the parent scope, where the controller tells the host only if the widget is
      // closable; the same parameter decides whether the button is drawn.
      handler: () => this.sendParentScopeNotification(NotificationType.WA_CLOSE),
      opt: { key: "cancel", themeKey: "simpleButton" },
    };
  }

  /** A notice in front of the form. */
  protected renderInfo(): ComponentChildren {
    return null;
  }

  /**
   * The form's own submit is prevented, since the browser would otherwise load a page; entries
   * leave by the save notice. A button that isn't allowed stays in the list as null.
   */
  override getContentBody(): ComponentChildren {
    const { texts, notices } = this.getNames();
    const { Fields, Parameters, Values, Errors, Requested } = this.form;
    const FormComponent = this.getPrototypeComponent(ContainerType.FORM_COMPONENT);
    return (
      <form
        className={classNames("one-form", Requested && "form-busy")}
        aria-busy={Requested}
        onSubmit={(event) => event.preventDefault()}
      >
        {this.allowTitle() && <h1 className="title">{this.getLocalizedText(texts.title)}</h1>}
        {this.renderInfo()}
        <FormComponent
          className={`${this.props.baseClassName}__form`}
          fieldList={Fields}
          fieldParameters={Parameters}
          fieldValues={Values}
          fieldErrors={Errors}
          showError={Boolean(this.state.screen?.showError)}
          handlerFormFieldChange={({ key, value }) =>
            this.sendScopeNotification(notices.change, { key, value })
          }
          buttonsList={[
            this.allowSaveButton() ? this.getSaveButton() : null,
            this.getParentScopeParam(ParamType.closable) ? this.getCancelButton() : null,
          ]}
        />
      </form>
    );
  }
}
