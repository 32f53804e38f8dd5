/*
 * Spreads one code over several inputs, one for each group of places in a mask, and lets them act
 * as a single field. Each input event is turned into a series of group states by the split-input
 * logic; the last one becomes the component's state, and every one is reported to the owner in
 * order. After the render the focus moves to the group that needs the next character. Focus, tap
 * and key handlers keep the player from leaving gaps, and the label wrapper at the end gives each
 * input a name of its own.
 */
import type { ComponentChildren, VNode } from "preact";
import { useContext } from "preact/hooks";
import { bindCache } from "#framework/bindCache";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { FieldContext, type Labelled } from "../base/FieldContext";
import type { FieldEvent } from "../base/NativeField";
import type { TextInputProps } from "../Input/Input";
import type { MaskReporting } from "../logic/mask";
import {
  findIncompleteGroup,
  findWholeCode,
  firstOpenGroup,
  focusAfterTyping,
  type Group,
  type GroupFocus,
  groupValidity,
  joinGroups,
  readGroups,
  readSeparators,
  type SplitMask,
  typeIntoGroup,
} from "../logic/splitInputs";
import { toCode } from "../logic/toCode";
import "./SplitInputs.css";

export interface SplitInputsProps extends Partial<SplitMask>, Labelled, MaskReporting {
  /** What the groups hold at first, as they report it. */
  value?: string;
  /** Report the entry laid out in the mask, not the bare characters. */
  returnMask?: boolean;
  disabled?: boolean;
  showSplitChar?: boolean;
  /** The mask's own texts stand between the groups, not icons. */
  showSplitTextAsChar?: boolean;
  splitIcon?: string;
  type?: string;
  componentType?: TextInputProps["componentType"];
  pattern?: string;
  inputMode?: string;
  /** For the first group; what the browser fills in spreads over the others. */
  autocomplete?: string;
  /** Off where the code isn't the first thing to fill in. */
  autoFocus?: boolean;
  onChange?: (entry: string) => void;
  /** Every group is full, and the last character was typed. */
  onEntryEnd?: () => void;
}

interface SplitInputsState {
  groups: Group[];
  /**
   * The group that has the focus, or -1 when none has.
   */
  focusedIndex: number;
}

/** A code that is typed into several small inputs, one for each group of its mask. */
export class SplitInputs extends BaseContainer<SplitInputsProps, SplitInputsState> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.SPLIT_INPUTS,
    baseClassName: "SplitInputs",
    variant: "default",
    color: "dark",
    mask: "_-_-_-_",
    maskChar: "_",
    splitIcon: "split-char",
    type: "text",
    pattern: "[0-9]*",
    inputMode: "numeric",
    autocomplete: "one-time-code",
    autoFocus: true,
  };

  /**
   * The DOM inputs by group index. An entry may be null, so users of it check before they act.
   */
  private readonly inputs: (HTMLInputElement | null)[] = [];

  /**
   * This class reads the value only here; a later change of the property doesn't alter the groups.
   * With returnMask the value is read place by place, so "1-_-3-_" keeps its gap. Otherwise its
   * characters are typed in from the first group on, and "1-2" fills the first two groups. Typing
   * gives a list of states, of which the last is the finished one.
   */
  override createInitialState(): SplitInputsState {
    const { value = "", returnMask } = this.props;
    const groups = returnMask
      ? readGroups(this.getMask(), value)
      : typeIntoGroup(readGroups(this.getMask()), 0, toCode(value)).pop()!;
    return { groups, focusedIndex: -1 };
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.reportMask();
  }

  override componentDidUpdate({ maskChar }: SplitInputsProps): void {
    // The owner heard the mask character on mounting and needs to hear it again only when it
    // changes.
    if (maskChar !== this.props.maskChar) this.reportMask();
  }

  private reportMask(): void {
    this.props.onMaskReport?.({ customEvent: true, maskChar: this.getMask().maskChar });
  }

  private getMask(): SplitMask {
    const { mask = "", maskChar = "", unLimitLength } = this.props;
    return { mask, maskChar, unLimitLength };
  }

  private setInput(index: number, input: HTMLInputElement | null): void {
    this.inputs[index] = input;
  }

  // Typing

  private changeGroup(changed: number, typed: string, event: FieldEvent): void {
    // The event's data is just what was inserted, while the typed text is all that the input now
    // holds. Deletions and plain events bring no data, and then the whole text has to do.
    const entered = toCode((event as Partial<InputEvent>).data ?? typed);
    // A whole code takes the place of the one before, whichever group it is put into.
    const code = findWholeCode(this.state.groups, changed, entered);
    // A whole code restarts at group 0, so "4711" put into the third group of "9999" replaces
    // everything. Any other text stays in the group that changed.
    const [index, text] = code ? [0, code] : [changed, toCode(typed)];
    const caret = (event.target as HTMLInputElement).selectionStart ?? text.length;
    // One state for each step of the input: "1234" put into an empty code gives "1", "12", "123"
    // and "1234".
    const states = typeIntoGroup(this.state.groups, index, text);
    const groups = states[states.length - 1]!;
    const { value, maxLength } = groups[index]!;
    // Only input into the last group can end the entry. A code pasted into the first group fills
    // the last one too, yet counts as not ended, so the player can still look at it.
    const isEnd = index === groups.length - 1 && maxLength > 0 && value.length === maxLength;
    const missing = isEnd ? findIncompleteGroup(groups) : -1;

    // An open group found at the end takes precedence: after 1, _, 3, 4 the focus goes to index 1.
    const next = missing < 0 ? focusAfterTyping(groups, index, text, caret) : { index: missing };
    // The focus moves only after the render, because the caret is limited by the text that the
    // input then holds. With no next group the caret returns to where it was.
    this.setState({ groups }, () => this.focusGroup(next ?? { index, caret }));
    for (const state of states) {
      this.props.onChange?.(joinGroups(state, this.getMask(), Boolean(this.props.returnMask)));
    }
    if (isEnd && missing < 0) this.props.onEntryEnd?.();
  }

  // Focus

  /** Without a caret, it goes to the end of the group's text. A group that is come to from before is typed anew. */
  private focusGroup({ index, caret = Number.POSITIVE_INFINITY }: GroupFocus): void {
    const input = this.inputs[index];
    if (!input) return;
    // Has to be read before the call to focus, which would make it false in every case.
    const isEntered = input !== document.activeElement;
    input.focus();
    const position = Math.min(caret, input.value.length);
    // Entering a group fires handleFocus, which selects its text. At position 0 that selection is
    // left standing, so the next character replaces the old one; in a group that already had the
    // focus the caret is set even at 0.
    if (position || !isEntered) input.setSelectionRange(position, position);
  }

  /**
   * Acts only on Backspace in an empty group behind the first; otherwise the browser deletes as
   * usual. The default is prevented because the focus moves during the key press, and the same
   * press would then delete a character in the group before.
   */
  private handleKeyDown(index: number, event: KeyboardEvent): void {
    if (event.key !== "Backspace" || this.state.groups[index]?.value || !index) return;
    event.preventDefault();
    this.focusGroup({ index: index - 1 });
  }

  /**
   * A tap behind an open group leads back to that group. A group of one character is selected
   * whole so that the next digit replaces it; a longer one keeps the caret where it was tapped.
   */
  private handleTap(index: number): void {
    const { groups } = this.state;
    const open = firstOpenGroup(groups, index);
    if (open !== index) this.focusGroup({ index: open });
    else if (groups[index]!.maxLength === 1) this.inputs[index]?.select();
  }

  /** What is typed over a code takes its place: pushed on, the rest would be a code of its own. */
  private handleFocus(focusedIndex: number): void {
    this.inputs[focusedIndex]?.select();
    this.setState({ focusedIndex });
  }

  /**
   * When the focus moves between groups, the browser fires blur before focus, so the new group's
   * index is set last and stands.
   */
  private handleBlur = (): void => {
    this.setState({ focusedIndex: -1 });
  };

  // Drawing

  private getPositionText(index: number): string {
    return this.getLocalizedText("common-part-of", { 0: index + 1, 1: this.state.groups.length });
  }

  private renderInput(index: number): VNode {
    const { baseClassName, type, componentType, pattern, inputMode, autocomplete, label } = this.props;
    const { groups, focusedIndex } = this.state;
    // A group isn't judged while it is being typed into; its mark appears once the focus has left
    // it.
    const validity = index === focusedIndex ? "" : groupValidity(groups, index);
    return this.createContainerByPrototype(ContainerType.INPUT, {
      className: classNames(`${baseClassName}__input`, validity),
      value: groups[index]!.value,
      inputRef: bindCache(this, this.setInput, index),
      onChange: bindCache(this, this.changeGroup, index),
      onKeyDown: bindCache(this, this.handleKeyDown, index),
      onTouchTap: bindCache(this, this.handleTap, index),
      onFocus: bindCache(this, this.handleFocus, index),
      onBlur: this.handleBlur,
      // The Tab key leaves the code instead of skipping places that must be filled first.
      tabIndex: firstOpenGroup(groups, index) === index ? 0 : -1,
      autoFocus: index === 0 && this.props.autoFocus,
      autocomplete: index === 0 ? autocomplete : "off",
      useWrapper: false,
      ...{ type, componentType, pattern, inputMode },
      label: label && `${label} ${this.getPositionText(index)}`,
      ...this.getComponentTheme("inputs"),
    });
  }

  /**
   * The index names the group that the separator follows, and -1 stands for the place before the
   * first. The list of texts therefore is read one further on: with "(___) ___-____", -1 gives
   * "(", 0 gives ") " and 1 gives "-". Nothing is drawn behind the last group, nor where the text
   * is empty.
   */
  private renderSeparator(index: number): VNode | null {
    const { baseClassName, showSplitChar, showSplitTextAsChar, splitIcon } = this.props;
    if (!showSplitChar || index === this.state.groups.length - 1) return null;
    const { firstSplit, arraySplit } = readSeparators(this.getMask());
    const icon = { className: `${baseClassName}__split_icon`, value: splitIcon };
    const content = showSplitTextAsChar
      ? [firstSplit, ...arraySplit][index + 1]
      : this.createContainerByPrototype(ContainerType.ICON, { ...icon, ...this.getComponentTheme("icons") });
    return content ? (
      <div key={`field-split-${index}`} className={`${baseClassName}__field_split`}>
        {content}
      </div>
    ) : null;
  }

  private renderGroup(group: Group, index: number): ComponentChildren {
    const { baseClassName } = this.props;
    // Both indexes belong to the group, hence the + 1. A group from 1 to 3 has length 3: it grows
    // three times as fast as a single place and is at most 2 + 2 * 3 = 8 units wide.
    const length = group.lastIndex - group.firstIndex + 1;
    return [
      <div
        key={`field-input-${index}`}
        className={`${baseClassName}__field_input`}
        style={{ flexGrow: length, maxWidth: `calc(var(--unit) * ${2 + 2 * length})` }}
      >
        <GroupLabel index={index} position={this.getPositionText(index)}>
          {this.renderInput(index)}
        </GroupLabel>
      </div>,
      this.renderSeparator(index),
    ];
  }

  override render(): VNode {
    const { baseClassName, disabled, showSplitChar } = this.props;
    const className = rootClassNames(
      this.props,
      disabled && `${baseClassName}_disabled`,
      showSplitChar && `${baseClassName}_use_split_char`,
    );
    return this.createContainerByPrototype(
      BaseContainerType.Panel,
      { className },
      <div className={`${baseClassName}__content`}>
        {this.renderSeparator(-1)}
        {this.state.groups.map((group, index) => this.renderGroup(group, index))}
      </div>,
    );
  }
}

interface GroupLabelProps {
  index: number;
  position: string;
  children: ComponentChildren;
}

/** The field's label names every group, together with its position, and a tap on it leads to the first. */
function GroupLabel({ index, position, children }: GroupLabelProps): VNode {
  const field = useContext(FieldContext);
  const positionId = `${field?.controlId}-position-${index}`;
  // The first group keeps the field's own id, which is what makes the label lead there. With
  // controlId "code" and labelId "title", the second group gets "code-1" and "title
  // code-position-1", a list of two ids that are read out together. Outside a field there is
  // nothing to pass on.
  const link = field && {
    ...field,
    controlId: `${field.controlId}${index ? `-${index}` : ""}`,
    labelId: field.labelId && `${field.labelId} ${positionId}`,
    label: field.label && `${field.label} ${position}`,
  };
  // The hidden text is drawn only if the field has a label element, since only then does a labelId
  // refer to it. Hidden elements can still name an input.
  return (
    <FieldContext.Provider value={link}>
      {field?.labelId && (
        <span id={positionId} hidden>
          {position}
        </span>
      )}
      {children}
    </FieldContext.Provider>
  );
}
