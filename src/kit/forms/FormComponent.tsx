import type { VNode } from "preact";
import type { TextArguments } from "#framework/FacadeAccess";
import { bindCache, removeBindCache } from "#framework/utils";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import type { DrawnField } from "../logic/formFields";
import { type ButtonOptions, FieldRenderer } from "./FieldRenderer";
import "./FormComponent.css";

export interface FieldChange {
  /** The field's name. */
  key: string;
  /** A check box gives the event of its tap: its owner turns the value around. */
  value: unknown;
  event?: Event;
}

export interface FormButton {
  text?: string;
  handler?: () => void;
  className?: string;
  opt?: ButtonOptions;
}

export interface FormComponentProps {
  /** The names of the fields in their order. */
  fieldList?: string[];
  fieldParameters?: Record<string, Partial<DrawnField> | undefined>;
  fieldValues?: Record<string, unknown>;
  fieldErrors?: Record<string, DrawnField["error"]>;
  showError?: boolean;
  handlerFormFieldChange?: ((change: FieldChange) => void) | null;
  buttonsList?: (FormButton | null)[];
  useScroll?: boolean;
}

/** A form that is drawn from its owner's data and keeps none itself. */
export class FormComponent extends BaseComponent<FormComponentProps> {
  static override defaultProps = {
    ...BaseComponent.defaultProps,
    t: ContainerType.FORM_COMPONENT,
    baseClassName: "FormComponent",
    variant: "default",
    color: "dark",
  };

  override onComponentUnmounting(): void {
    removeBindCache(this);
  }

  override getLocalizedText(key: string, args?: TextArguments): string {
    return this.getLocalizationModel()?.getLocalizedText(key, args) ?? key;
  }

  private changeField(key: string, value: unknown, event?: Event): void {
    this.props.handlerFormFieldChange?.({ key, value, event });
  }

  private getField(name: string): DrawnField {
    const { fieldParameters = {}, fieldValues = {}, fieldErrors = {}, showError = false } = this.props;
    return {
      name,
      ...fieldParameters[name],
      value: fieldValues[name] || "",
      error: fieldErrors[name] || "",
      showError,
      handler: bindCache(this, this.changeField, name),
    };
  }

  private renderContent(): VNode {
    const { baseClassName, fieldList = [], buttonsList = [] } = this.props;
    const requiredText = this.getLocalizedText("common-required");
    const renderer = new FieldRenderer(this, { baseClassName, requiredText });
    const buttons = buttonsList.filter((button) => button !== null);
    return (
      <div className={`${baseClassName}__content`}>
        {fieldList.length > 0 && (
          <div className={`${baseClassName}__fields`}>
            {fieldList.map((name) => renderer.renderField(this.getField(name)))}
          </div>
        )}
        {buttons.length > 0 && (
          <div className={`${baseClassName}__buttons`}>
            {buttons.map(({ text = "", handler, className, opt }) =>
              renderer.renderButton(
                text,
                handler,
                classNames(`${baseClassName}__buttons_button`, className),
                opt,
              ),
            )}
          </div>
        )}
      </div>
    );
  }

  override render(): VNode {
    const content = this.renderContent();
    return (
      <div className={rootClassNames(this.props)}>
        {this.props.useScroll
          ? this.createContainerByPrototype(BaseContainerType.ScrollPanel, {}, content)
          : content}
      </div>
    );
  }
}
