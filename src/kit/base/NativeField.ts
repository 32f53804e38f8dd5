import { Component, h, type TargetedEvent } from "preact";
import { toPlainDigits } from "../logic/plainDigits";
import { describeField, FieldContext, type FieldLink, type Labelled } from "./FieldContext";
import { takeFocus } from "./takeFocus";

type FieldElement = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement;
export type FieldEvent = TargetedEvent<HTMLInputElement, Event>;

interface NativeFieldProps extends Labelled {
  tag: "input" | "textarea" | "select";
  value?: unknown;
  autoFocus?: boolean;
  onInput?: (event: FieldEvent) => void;
  /** Receives the element. */
  fieldRef?: (element: HTMLInputElement | null) => void;
  [attribute: string]: unknown;
}

/**
 * Names, messages and passwords ask for no keyboard of their own, and keep what was typed. All that does is a number, a
 * date, a code or an e-mail address.
 */
const isForDigits = ({ type, inputMode, autocomplete }: NativeFieldProps): boolean =>
  type === "tel" ||
  /^(postal-code|email)$/.test(`${autocomplete}`) ||
  /^(none|text|numeric|decimal|tel)$/.test(`${inputMode}`);

/** In messages that are written from right to left they stand beside numbers and addresses, and are copied along. */
const directionMarks = /\p{Bidi_Control}/gu;

/**
 * A native control that shows its owner's value and nothing else. The browser keeps what was typed when the
 * owner refuses the change, so the value is written back once the owner has had its say.
 */
export class NativeField extends Component<NativeFieldProps> {
  static override contextType = FieldContext;

  private element: FieldElement | null = null;
  private isFocusDue = Boolean(this.props.autoFocus);

  override componentDidMount(): void {
    this.takeFocus();
    this.showChoice();
  }

  override componentDidUpdate(): void {
    this.takeFocus();
    this.showChoice();
  }

  /** Where no option can be chosen, a browser shows none, not even the placeholder. */
  private showChoice(): void {
    if (this.element instanceof HTMLSelectElement && this.element.selectedIndex < 0)
      this.element.value = String(this.props.value ?? "");
  }

  /** Browsers heed the attribute only while the page loads; a field that is locked has to wait. */
  private takeFocus(): void {
    if (!this.isFocusDue || this.props.disabled || this.props.readOnly) return;
    this.isFocusDue = false;
    takeFocus(this.element);
  }

  private setElement = (element: FieldElement | null): void => {
    this.element = element;
    this.props.fieldRef?.(element as HTMLInputElement | null);
  };

  private handleInput = (event: FieldEvent): void => {
    if (this.isUnclean(event)) {
      const { data, isComposing } = event as Partial<InputEvent>;
      // A keyboard that is still composing would write it once more. It tells when it has finished.
      if (isComposing) return;
      const { value, selectionEnd } = event.currentTarget;
      this.write(this.clean(value), selectionEnd && this.clean(value.slice(0, selectionEnd)).length);
      // A mask tells by its length what was added.
      if (data) Object.defineProperty(event, "data", { value: this.clean(data) });
    }
    this.props.onInput?.(event);
    const { value, selectionStart } = event.currentTarget;
    // The owner's new value is drawn in a microtask that is queued by now. A browser puts the caret behind it.
    queueMicrotask(() => this.restoreValue(value, selectionStart));
  };

  private handleCompositionEnd = (event: FieldEvent): void => {
    if (this.isUnclean(event)) this.handleInput(event);
  };

  private isUnclean({ currentTarget: { value } }: FieldEvent): boolean {
    return this.props.tag !== "select" && this.clean(value) !== value;
  }

  /** What was meant by what was typed or pasted. */
  private clean(text: string): string {
    const visible = text.replace(directionMarks, "");
    return isForDigits(this.props) ? toPlainDigits(visible) : visible;
  }

  private restoreValue(typed: string, caret: number | null): void {
    const value = String(this.props.value ?? "");
    if (!("value" in this.props) || value === typed) return;
    this.write(value, typeof caret === "number" ? value.length - typed.length + caret : null);
  }

  private write(value: string, caret: number | null): void {
    const { element } = this;
    if (!element) return;
    element.value = value;
    if (caret === null || element !== document.activeElement) return;
    const position = Math.max(caret, 0);
    (element as HTMLInputElement).setSelectionRange(position, position);
  }

  override render() {
    const { tag, fieldRef: _, autoFocus: __, label, children, ...attributes } = this.props;
    const field = this.context as FieldLink | null;
    return h(
      tag,
      {
        id: field?.controlId,
        ...describeField(field, label),
        ...attributes,
        ref: this.setElement,
        onInput: this.handleInput,
        oncompositionend: this.handleCompositionEnd,
      } as object,
      children as never,
    );
  }
}
