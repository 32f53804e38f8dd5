/*
 * Draws a form from the screen model's state and turns what the player does into notices, without
 * changing the model itself. An edit or a save goes out in the widget's own scope, a cancel in the
 * parent scope. New values, errors and the flag of a running request come back through the model,
 * which draws the form again. The parent scope also decides whether there are a title, a save
 * button and a cancel button.
 */
import type { ComponentChildren } from "preact";
import { WidgetBaseRootContainerFull } from "#framework/widget/WidgetBaseRootContainerFull";
import type { FieldChange, FormButton } from "#kit/forms/FormComponent";
import * as ContainerType from "#registry/ContainerType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { FieldState, FormNames, FormValues } from "./formScreen";
import "./forms.css";

interface Props {
  names?: FormNames;
}

interface State {
  screen: {
    screenReady: boolean;
    fields: Record<string, FieldState>;
    values: FormValues;
    errors: Record<string, string>;
    showError: boolean;
    requested: boolean;
  };
}

/** The page of a widget that is one form. A subclass gives the names as a default property. */
export class FormRootContainer extends WidgetBaseRootContainerFull<Props, State> {
  private get names(): FormNames {
    return this.props.names!;
  }

  override models() {
    return { screen: { model: this.names.screenModel, scope: true } };
  }

  override allowSpinner(): boolean {
    // Fields and values may be in the model before this flag is set; the form waits for the flag,
    // not for them.
    return !this.state.screen.screenReady;
  }

  override useScroll(): boolean {
    return true;
  }

  /**
   * An arrow function, because the form component gets it as a bare callback and `this` must still
   * be the container.
   */
  private changeField = ({ key, value }: FieldChange): void => {
    this.sendScopeNotification(this.names.notices.change, { key, value });
  };

  private getSaveButton(): FormButton {
    return {
      className: "save",
      text: this.getLocalizedText(this.names.texts.save),
      handler: () => this.sendScopeNotification(this.names.notices.save),
      opt: { key: "save", themeKey: "simpleButton_success", disabled: this.state.screen.requested },
    };
  }

  private getCancelButton(): FormButton {
    return {
      className: "cancel",
      text: this.getLocalizedText(this.names.texts.cancel),
      // The host's own "close" arrives as this same notice, so both ways of closing end in one
      // handler.
      handler: () => this.sendParentScopeNotification(NotificationType.WA_CLOSE),
      opt: { key: "cancel", themeKey: "simpleButton" },
    };
  }

  /** A text in front of the form; nothing in most. */
  protected renderInfo(): ComponentChildren {
    return null;
  }

  override getContentBody(): ComponentChildren {
    const { fields, values, errors, showError } = this.state.screen;
    // Only a missing setting counts as true; an explicit false takes the button away.
    const isSaveable = this.getParentScopeParam<boolean>(ParamType.saveable) ?? true;
    const Form = this.getPrototypeComponent(ContainerType.FORM_COMPONENT);
    // Submitting, as by the Enter key, would make the browser load a page, so the default is
    // prevented; saving goes through the button's notice.
    return (
      <form className="widget-form" onSubmit={(event) => event.preventDefault()}>
        {!this.getParentScopeParam(ParamType.hideTitle) && (
          <div className="title">{this.getLocalizedText(this.names.texts.title)}</div>
        )}
        {this.renderInfo()}
        <Form
          className={`${this.props.baseClassName}__form`}
          fieldList={Object.keys(fields)}
          fieldParameters={fields}
          fieldValues={values}
          fieldErrors={errors}
          showError={showError}
          handlerFormFieldChange={this.changeField}
          buttonsList={[
            isSaveable ? this.getSaveButton() : null,
            this.getParentScopeParam(ParamType.closable) ? this.getCancelButton() : null,
          ]}
        />
      </form>
    );
  }
}
