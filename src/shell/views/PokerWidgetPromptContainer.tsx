/*
 * Shows a popup with one text input and two buttons, and hands the text to the caller through the
 * callbacks in data. The text lives in state.values: it starts from the request, changes with
 * typing and is read on confirming. The buttons and the popup's onConfirm and onClose share the
 * same two handlers, so both ways end alike. Either handler calls the request's callback first and
 * then asks for the screen to be removed.
 */
import type { VNode } from "preact";
import { classNames, rootClassNames } from "#framework/view/classNames";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as NotificationType from "#registry/NotificationType";
import type { PromptRequest } from "#registry/notices";

interface Values {
  /**
   * Absent until there is a text: with no starting value and no typing, confirming passes an empty
   * values object. A text typed and then deleted is an empty string instead.
   */
  main?: string;
}

interface PromptProps {
  id: number;
  modal?: boolean;
  data: PromptRequest;
}

/** Asks the player for one text. */
export class PokerWidgetPromptContainer extends PokerWidgetBaseContainer<PromptProps, { values: Values }> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    t: ContainerType.POKER_WIDGET_PROMPT_CONTAINER,
    baseClassName: "PokerWidgetPromptContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  override createInitialState() {
    const main = this.props.data.mainInputValue;
    return { values: main ? { main } : {} };
  }

  private change = (main: string): void => {
    this.setState(({ values }) => ({ values: { ...values, main } }));
  };

  private confirm = (): void => {
    this.props.data.confirm?.({ values: this.state.values });
    this.close();
  };

  private cancel = (): void => {
    this.props.data.cancel?.();
    this.close();
  };

  private close(): void {
    // The prompt doesn't hide itself. It goes when the screen with this id is removed, so the id
    // has to be that of its screen record.
    this.sendScopeNotification(NotificationType.POKER_WIDGET_REMOVE_SCREEN, { id: this.props.id });
  }

  private renderField(): VNode {
    const { baseClassName, data } = this.props;
    const Field = this.getPrototypeComponent(ContainerType.FORM_FIELD);
    const Input = this.getPrototypeComponent(ContainerType.INPUT);
    // Theme props come last, so they override the ones set here, and main_input in turn overrides
    // inputs.
    return (
      <Field
        key="main"
        className={classNames(`${baseClassName}__form_field`, "main", `${baseClassName}__input`)}
        useLabel={false}
        isLabelClicked
        reverse={false}
        {...this.getComponentTheme("form_fields")}
      >
        <Input
          className={`${baseClassName}__input`}
          type="text"
          value={this.state.values.main ?? ""}
          placeholder={data.mainInputLabel ?? ""}
          autocomplete="off"
          autoFocus
          tabIndex={0}
          onChange={this.change}
          {...this.getComponentTheme("inputs")}
          {...this.getComponentTheme("main_input")}
        />
      </Field>
    );
  }

  /**
   * The key does three jobs: it tells the buttons apart for Preact, serves as a class name, and
   * names the theme part that overrides the shared actions part.
   */
  private renderAction(key: string, text: string, onTouchTap: () => void): VNode {
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      key,
      className: classNames(`${this.props.baseClassName}__action`, key),
      text,
      onTouchTap,
      tabIndex: 0,
      ...this.getComponentTheme("actions"),
      ...this.getComponentTheme(key),
    });
  }

  override render(): VNode {
    const { baseClassName, modal, data } = this.props;
    // Empty strings count as missing: without a title the popup is named after the input's label,
    // or else by a general text, and empty button texts give way to localized ones.
    const { title, confirmText, cancelText } = data;
    const Popup = this.getWidgetsScopePrototypeComponent(BaseContainerType.PokerWidgetsPopupComponent);
    return (
      <Popup
        className={rootClassNames(this.props)}
        modal={modal}
        label={title || data.mainInputLabel || this.getLocalizedText("pw-info")}
        onConfirm={this.confirm}
        onClose={this.cancel}
      >
        <div className={`${baseClassName}__content`}>
          {title && (
            <div key="title" className={`${baseClassName}__title`}>
              <div className={`${baseClassName}__title__text`}>{title}</div>
            </div>
          )}
          <div key="fields" className={`${baseClassName}__fields`}>
            {this.renderField()}
          </div>
          <div key="buttons" className={`${baseClassName}__buttons`}>
            {this.renderAction(
              "confirm_action",
              confirmText || this.getLocalizedText("pw-confirm-ok"),
              this.confirm,
            )}
            {this.renderAction(
              "cancel_action",
              cancelText || this.getLocalizedText("pw-confirm-cancel"),
              this.cancel,
            )}
          </div>
        </div>
      </Popup>
    );
  }
}
