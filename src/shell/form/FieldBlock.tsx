import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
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
  isReadOnly?: boolean;
  /** The label names several controls, which then need names of their own. */
  isGroup?: boolean;
  children?: ComponentChildren;
}

/** A control with its label above and its error below. Skins build on the nested classes. */
export function FieldBlock(props: FieldBlockProps): VNode {
  const { className, label, hideLabel, requiredMark, error, isReadOnly, isGroup, children } = props;
  const { description, valueClassName = "field-value", appendix } = props;
  const Block = (isGroup ? "div" : "label") as "div";
  return (
    <Block
      className={classNames("field-block", className, error && "has-error", isReadOnly && "not-editable")}
      {...(isGroup && { role: "group" as const, "aria-label": label })}
    >
      {label && (
        <div className={classNames("field-label", hideLabel && "unseen")}>
          <div className="field-label-content">
            <div className="field-label-text">
              {requiredMark && (
                <span className="required" aria-hidden="true">
                  {requiredMark}
                </span>
              )}
              <span>{label}</span>
            </div>
            {description}
          </div>
        </div>
      )}
      <div className={valueClassName}>
        <div className="field-value-content">{children}</div>
        {appendix}
      </div>
      {error && (
        <div className={classNames("field-error error", props.errorClassName)} role="alert">
          <div className="field-error-content error-content">
            <div className="field-error-text">
              <div className="field-error-text-content">
                <span>{error}</span>
              </div>
            </div>
          </div>
        </div>
      )}
    </Block>
  );
}
