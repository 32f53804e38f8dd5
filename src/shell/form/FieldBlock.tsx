import { Component, type ComponentChildren, type VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { FieldContext, type FieldLink } from "#kit/base/FieldContext";
import "./FieldBlock.css";

export interface FieldBlockProps {
  className?: string;
  label?: string;
  /** Only screen readers get the label. */
  hideLabel?: boolean;
  /** Stands by the label of a field that must be filled. */
  requiredMark?: string;
  /** Explains the label, below it. */
  description?: ComponentChildren;
  valueClassName?: string;
  /** Follows the control. */
  appendix?: ComponentChildren;
  error?: string | null;
  errorClassName?: string;
  /** The id of an error that stands elsewhere, such as a form's one line for them. */
  errorId?: string;
  /** The id of what is to be known before filling it in, such as limits. */
  hintId?: string;
  isReadOnly?: boolean;
  /** The label names several controls, which then need names of their own. */
  isGroup?: boolean;
  children?: ComponentChildren;
}

let blockCount = 0;

/**
 * A control with its label above and its error below, tied to it for assistive technology. Skins build on the nested
 * classes.
 */
export class FieldBlock extends Component<FieldBlockProps> {
  private readonly id = `field-block-${++blockCount}`;

  private getLink(): FieldLink {
    const { id } = this;
    const { label, isGroup, requiredMark, description, error, errorId, hintId } = this.props;
    return {
      labelId: label && !isGroup ? `${id}-label` : undefined,
      errorId: error ? `${id}-error` : errorId,
      hintId: [description ? `${id}-description` : "", hintId].join(" ").trim(),
      isRequired: Boolean(requiredMark),
    };
  }

  private renderLabel(): VNode {
    const { id } = this;
    const { label, hideLabel, requiredMark, description } = this.props;
    return (
      <div className={classNames("field-label", hideLabel && "unseen")}>
        <div className="field-label-content">
          <div className="field-label-text">
            {requiredMark && (
              <span className="required" aria-hidden="true">
                {requiredMark}
              </span>
            )}
            <span id={`${id}-label`}>{label}</span>
          </div>
          {description && <div id={`${id}-description`}>{description}</div>}
        </div>
      </div>
    );
  }

  private renderError(): VNode {
    return (
      <div className={classNames("field-error error", this.props.errorClassName)} role="alert">
        <div className="field-error-content error-content">
          <div className="field-error-text">
            <div className="field-error-text-content">
              <span id={`${this.id}-error`}>{this.props.error}</span>
            </div>
          </div>
        </div>
      </div>
    );
  }

  override render(): VNode {
    const { className, label, error, isReadOnly, isGroup, children } = this.props;
    const { valueClassName = "field-value", appendix } = this.props;
    const Block = (isGroup ? "div" : "label") as "div";
    return (
      <Block
        className={classNames("field-block", className, error && "has-error", isReadOnly && "not-editable")}
        {...(isGroup && { role: "group" as const, "aria-label": label })}
      >
        {label && this.renderLabel()}
        <div className={valueClassName}>
          <div className="field-value-content">
            <FieldContext.Provider value={this.getLink()}>{children}</FieldContext.Provider>
          </div>
          {appendix}
        </div>
        {error && this.renderError()}
      </Block>
    );
  }
}
