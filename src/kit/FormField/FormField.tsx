/*
 * Puts a label, a control and an error into one panel and ties them together by ids. getLink
 * derives these ids from one id per instance; the label and the error carry them, and the control
 * can read them from FieldContext. The component keeps no state, so the link is worked out from
 * the props whenever it is needed. Switches in the props decide where the error stands and whether
 * control or label comes first.
 */
import type { ComponentChildren, VNode } from "preact";
import { Component } from "#framework/view/Component";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { FieldContext, type FieldLink } from "../base/FieldContext";
import "./FormField.css";

export interface FormFieldProps {
  label?: ComponentChildren;
  useLabel?: boolean;
  /** What the control is called while there is no label. */
  controlLabel?: string;
  showColon?: boolean;
  colonChar?: string;
  /** Stands beside the label. */
  info?: ComponentChildren;
  isLabelClicked?: boolean;
  labelHandler?: (event: Event) => void;
  error?: ComponentChildren;
  showError?: boolean;
  /** The id of a hint that stands outside. */
  hintId?: string;
  /** The error stands with the control, not below the whole field. */
  showErrorInControl?: boolean;
  useControlWrapper?: boolean;
  classNameControl?: string;
  reverse?: boolean;
  /** The Tab key reaches the control before a link in its label. */
  isControlFirst?: boolean;
  disabled?: boolean;
  required?: boolean;
  onTouchTap?: (event: Event) => void;
  componentRef?: (field: FormField | null) => void;
}

/**
 * Shared by all fields and never counted down, so the id of a field that is gone is not given to
 * another.
 */
let fieldCount = 0;

/** The frame around a control: its label and its error, tied to it for assistive technology. */
export class FormField extends Component<FormFieldProps> {
  static override defaultProps = {
    ...Component.defaultProps,
    t: ContainerType.FORM_FIELD,
    baseClassName: "FormField",
    variant: "default",
    color: "light",
    useLabel: true,
    colonChar: ":",
    showErrorInControl: true,
    useControlWrapper: true,
  };

  /**
   * Set once per instance, so the ids stay the same from draw to draw. The first field is
   * "form-field-1", its label "form-field-1-label" and its error "form-field-1-error".
   */
  private readonly id = `form-field-${++fieldCount}`;

  override onComponentMounted(): void {
    this.props.componentRef?.(this);
  }

  override onComponentUnmounting(): void {
    // Tells the owner to let go of the instance it was handed on mounting.
    this.props.componentRef?.(null);
  }

  private handleLabelTap = (event: Event): void => {
    // Asked at the time of the tap, as the label's panel keeps its handler while the field is
    // disabled.
    if (!this.props.disabled) this.props.labelHandler?.(event);
  };

  private getLink(): FieldLink {
    const { id } = this;
    const { useLabel, controlLabel, showError, hintId, required } = this.props;
    // The control gets its name in one of two ways: by the label's id while there is a label,
    // otherwise by the text in `controlLabel`. Without `showError` there is no error id, so the
    // control doesn't refer to an error that isn't drawn.
    return {
      controlId: id,
      labelId: useLabel ? `${id}-label` : undefined,
      label: useLabel ? undefined : controlLabel,
      errorId: showError ? `${id}-error` : undefined,
      hintId,
      isRequired: required,
    };
  }

  // Label

  private renderLabel(): VNode {
    const { baseClassName, isLabelClicked, info } = this.props;
    const infoBlock = info && <div className={`${baseClassName}__clickable_label__info`}>{info}</div>;
    if (!isLabelClicked) return this.renderLabelText(infoBlock);
    // Only the label's text lies inside the panel that can be tapped. The info block stands next
    // to it, so a tap on the info does not reach `labelHandler`.
    const panel = {
      className: `${baseClassName}__clickable_label__value`,
      onTouchTap: this.handleLabelTap,
    };
    return (
      <div key="clicked_label" className={`${baseClassName}__clickable_label`}>
        {this.createContainerByPrototype(BaseContainerType.Panel, panel, this.renderLabelText())}
        {infoBlock}
      </div>
    );
  }

  private renderLabelText(infoBlock?: ComponentChildren): VNode {
    const { baseClassName, label, showColon, colonChar } = this.props;
    // The same ids that the context hands to the control. A control has to put `controlId` on its
    // input, or a click on the label leads nowhere.
    const { controlId, labelId } = this.getLink();
    return (
      <div key="label" className={`${baseClassName}__label`}>
        <label id={labelId} htmlFor={controlId} className={`${baseClassName}__label_text`}>
          {label}
          {showColon && colonChar}
        </label>
        {infoBlock}
      </div>
    );
  }

  // Control

  private renderControl(): ComponentChildren {
    const { baseClassName, children, useControlWrapper, classNameControl, showErrorInControl } = this.props;
    const control = typeof children === "string" ? <span>{children}</span> : children;
    // Without the wrapper the control is returned alone and the error has no place beside it. An
    // owner that turns the wrapper off and wants errors shown has to turn `showErrorInControl` off
    // as well.
    if (!useControlWrapper) return control;
    return (
      <div key="control" className={classNames(`${baseClassName}__control`, classNameControl)}>
        {control}
        {showErrorInControl && this.renderError()}
      </div>
    );
  }

  private renderError(): ComponentChildren {
    const { baseClassName, error, showError } = this.props;
    // The block enters the page only when there is an error to show, and its alert role makes
    // screen readers announce it at that moment.
    if (!showError) return null;
    return (
      <div key="error" className={`${baseClassName}__error`} role="alert">
        <div id={this.getLink().errorId} className={`${baseClassName}__error_text`}>
          {error}
        </div>
      </div>
    );
  }

  override renderView(): ComponentChildren {
    const { baseClassName, reverse, useLabel, showError, showErrorInControl, disabled } = this.props;
    // This one changes the order in the document, which the Tab key follows, whereas `reverse`
    // merely adds a class name.
    const { isControlFirst } = this.props;
    const panel = {
      className: rootClassNames(
        this.props,
        reverse && `${baseClassName}_reverse`,
        isControlFirst && "control-first",
        useLabel && `${baseClassName}_useLabel`,
        showError && `${baseClassName}_showError`,
        disabled && `${baseClassName}_disabled`,
      ),
      onTouchTap: disabled ? undefined : this.props.onTouchTap,
    };
    // The provider encloses label, control and error, so a control at any depth among the children
    // finds its ids without the owner passing them down.
    return this.createContainerByPrototype(
      BaseContainerType.Panel,
      panel,
      <FieldContext.Provider value={this.getLink()}>
        <div key="content" className={`${baseClassName}__content`}>
          {isControlFirst && this.renderControl()}
          {useLabel && this.renderLabel()}
          {!isControlFirst && this.renderControl()}
        </div>
        {!showErrorInControl && this.renderError()}
      </FieldContext.Provider>,
    );
  }
}
