import type { ComponentChildren, VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as ParamType from "#registry/ParamType";
import { getHTMLLength, pasteHtmlAtCaret, trimHTML } from "#services/helper/editableText";
import { escapeXML } from "#services/helper/texts";
import { cleanMarkup } from "#services/page/cleanMarkup";
import type { Labelled } from "../base/FieldContext";
import { countCharacters, getCaret, hasCaret, setCaret } from "./caret";
import "./EditablePanel.css";

interface EditablePanelProps extends Labelled {
  /** Markup; what it may not hold is taken out. */
  value?: string;
  /** Only `false` lets the player write. */
  disabled?: boolean;
  /** A picture or a line break counts as one character. */
  maxLength?: number;
  /** Takes smile pictures, and turns smile characters into them. */
  smiles?: boolean;
  /** Takes nothing but text. */
  disableHTML?: boolean;
  placeholder?: ComponentChildren;
  tabIndex?: number;
  onChange?: (markup: string, text: string) => void;
  onKeyPress?: (event: KeyboardEvent) => void;
  onFocus?: (event: FocusEvent) => void;
  /** When given, it replaces the last look for changes. */
  onBlur?: () => void;
}

/** Tells smile pictures from others and makes them; a page may have none. */
interface SmilesHelper {
  isValidNode(node: Node): boolean;
  /** The element's content as markup that the panel may hold. */
  parseHTML(element: Element): string;
  convertUnicodeSymbols(escapedText: string): string;
}

/** What the player's own writing consists of, beyond the elements that are allowed everywhere. */
const writtenElements = { div: [], img: ["class", "src", "alt"] };

/** A field for text with pictures and line breaks. */
export class EditablePanel extends BaseComponent<EditablePanelProps> {
  private content: HTMLElement | null = null;
  private reportedMarkup = "";

  override onComponentMounted(): void {
    this.showValue();
  }

  override componentDidUpdate({ value }: EditablePanelProps): void {
    if (value !== this.props.value) this.showValue();
  }

  private setContent = (element: HTMLElement | null): void => {
    this.content = element;
  };

  /** The owner mostly gives back what it was told; then the caret must stay where it is. */
  private showValue(): void {
    const { content } = this;
    const { value } = this.props;
    if (!content || value === undefined || value === content.innerHTML) return;
    content.innerHTML = cleanMarkup(value, writtenElements);
    this.reportedMarkup = content.innerHTML;
  }

  private getSmiles(): SmilesHelper | undefined {
    return this.getParam<SmilesHelper>(ParamType.smilesHelper);
  }

  // Changes

  private handleChange = (): void => {
    const { content } = this;
    if (!content || this.props.disabled) return;
    // Browsers leave a line break behind when everything is deleted.
    if (content.innerHTML === "<br>") content.textContent = "";
    if (content.innerHTML === this.reportedMarkup) return;
    this.replaceForeignNodes(content);
    if (this.countRoom(content) < 0) this.undo(content);
    else this.report(content);
  };

  private isAllowed = (node: Node): boolean => {
    if (node instanceof Text) return true;
    if (this.props.disableHTML) return false;
    if (!this.props.smiles) return true;
    return node.nodeName === "BR" || Boolean(this.getSmiles()?.isValidNode(node));
  };

  private replaceForeignNodes(content: HTMLElement): void {
    const isClean = () => [...content.childNodes].every(this.isAllowed);
    if (isClean()) return;
    const caret = getCaret(content);
    const smiles = this.getSmiles();
    if (smiles) content.innerHTML = cleanMarkup(smiles.parseHTML(content), writtenElements);
    if (!isClean()) content.textContent = `${content.textContent}`;
    setCaret(content, caret);
  }

  private undo(content: HTMLElement): void {
    const caret = getCaret(content);
    const length = countCharacters(content);
    content.innerHTML = this.reportedMarkup;
    setCaret(content, caret - (length - countCharacters(content)));
  }

  private report(content: HTMLElement): void {
    this.reportedMarkup = content.innerHTML;
    const texts = [...content.childNodes].map((node) =>
      node instanceof HTMLImageElement ? node.alt : node.textContent,
    );
    this.props.onChange?.(this.reportedMarkup, texts.join(""));
  }

  private countRoom(content: HTMLElement): number {
    const { maxLength = 0 } = this.props;
    return maxLength > 0 ? maxLength - getHTMLLength(content) : Infinity;
  }

  // Insertions

  /** Puts markup at the caret, in place of what is selected. */
  pasteHtml(markup: string, blurAfter = false): void {
    const { content } = this;
    if (!content || this.props.disabled) return;
    const isBegun = hasCaret(content);
    content.focus();
    if (!isBegun) setCaret(content);
    this.insert(content, cleanMarkup(markup, writtenElements));
    if (blurAfter) content.blur();
  }

  private handlePaste = (event: ClipboardEvent): void => {
    event.preventDefault();
    if (!this.content || this.props.disabled) return;
    const text = escapeXML(event.clipboardData?.getData("text/plain") ?? "");
    const smiles = this.props.smiles && this.getSmiles();
    this.insert(this.content, smiles ? smiles.convertUnicodeSymbols(text) : text);
  };

  private insert(content: HTMLElement, markup: string): void {
    getSelection()?.deleteFromDocument();
    const room = this.countRoom(content);
    if (room > 0) {
      const addition = document.createElement("div");
      addition.innerHTML = markup;
      trimHTML(addition, room);
      pasteHtmlAtCaret(addition.innerHTML);
    }
    this.handleChange();
  }

  // Events

  private handleKeyPress = (event: KeyboardEvent): void => {
    const isCharacter = event.key.length === 1 && getSelection()?.isCollapsed;
    if (isCharacter && this.content && this.countRoom(this.content) <= 0) {
      event.preventDefault();
      event.stopPropagation();
    } else {
      this.props.onKeyPress?.(event);
    }
  };

  private handleBlur = (): void => {
    const { onBlur } = this.props;
    if (onBlur) onBlur();
    else this.handleChange();
  };

  override render(): VNode {
    const { className, disabled, label, placeholder, tabIndex, onFocus } = this.props;
    const isEditable = disabled === false;
    return (
      <div className={classNames("editable-panel", className, disabled && "disabled")}>
        {/* biome-ignore lint/a11y/useSemanticElements: a native field takes no pictures */}
        <div
          ref={this.setContent}
          className="editable-panel-content"
          contentEditable={isEditable}
          tabIndex={this.context.activeFocusTrap ? tabIndex : -1}
          role="textbox"
          aria-multiline
          aria-disabled={!isEditable}
          aria-label={label || (typeof placeholder === "string" ? placeholder : undefined)}
          onInput={this.handleChange}
          onBlur={this.handleBlur}
          onPaste={this.handlePaste}
          onFocus={onFocus}
          onDrop={preventDefault}
          onKeyPress={isEditable ? this.handleKeyPress : undefined}
        />
        {placeholder && <div className="editable-panel-placeholder">{placeholder}</div>}
      </div>
    );
  }
}

function preventDefault(event: Event): void {
  event.preventDefault();
}
