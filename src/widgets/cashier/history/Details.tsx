/*
 * Shows a single transaction as a list of labelled values, either in place or in a popup. The
 * first class picks the columns that apply to the transaction and renders a pair for each, with
 * title, scrolling and close button switched on by props. The popup class wraps it in a frame,
 * switches all three on, and closes by asking the parent scope to remove its screen. Labels and
 * values come from the cell helpers, so this code holds no formatting of its own.
 */
import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as Column from "#registry/codes/CashierHistoryColumn";
import * as NotificationType from "#registry/NotificationType";
import type { ScreenRecord } from "#registry/notices";
import type { Transaction } from "#web-api/paymentRecords";
import { getCellText, getHeaderText, lacksPlayer } from "./cells";
import "./Details.css";

interface DetailsProps {
  transactionInfo: Transaction;
  allowTitle?: boolean;
  showCloseButton?: boolean;
  useScroll?: boolean;
  onClose?: (event?: Event) => void;
}

const { ID, DATE, TYPE, FROM_PLAYER, TO_PLAYER, STATUS, VALUE, COMMENT } = Column;

/** All that is known of one transaction. */
export class PokerWidgetsTransactionViewContainer extends PokerWidgetBaseContainer<DetailsProps> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    baseClassName: "PokerWidgetsTransactionViewContainer",
    className: "",
  };

  protected getColumns(): string[] {
    const { transactionInfo: row } = this.props;
    // The array sets the order on screen. A comment is listed only if there are notes; for the
    // others lacksPlayer decides, so a transaction without a player on one side has no empty row.
    return [ID, DATE, TYPE, FROM_PLAYER, TO_PLAYER, STATUS, VALUE, COMMENT].filter((column) =>
      column === COMMENT ? row.paramNotes : !lacksPlayer(row, column),
    );
  }

  protected renderPair(column: string): VNode {
    const { baseClassName, transactionInfo } = this.props;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    // The header goes through a format text, so that a language can set its own punctuation around
    // it.
    const label = this.getLocalizedText("pw-transaction-view-label-format", {
      0: getHeaderText(this, column),
    });
    // The column's name is both the key and a class, by which a skin can style a single row. `bdi`
    // keeps a value written in the other direction, such as a player's name, from reordering the
    // text around it.
    return (
      <Panel key={column} className={`${baseClassName}__pair ${column}`}>
        <div className={`${baseClassName}__pair_label`}>{label}</div>
        <div className={`${baseClassName}__pair_value`}>
          <bdi>{getCellText(this, transactionInfo, column)}</bdi>
        </div>
      </Panel>
    );
  }

  protected renderInfo(): VNode {
    const { baseClassName, useScroll } = this.props;
    const info = (
      <div className={`${baseClassName}__info`}>
        {this.getColumns().map((column) => this.renderPair(column))}
      </div>
    );
    // Without useScroll the list takes its full height, and scrolling is up to whatever surrounds
    // it.
    if (!useScroll) return info;
    return (
      <div className={`${baseClassName}__info_scroll_wrapper`}>
        {this.createContainerByPrototype(BaseContainerType.ScrollPanel, {}, info)}
      </div>
    );
  }

  protected renderTitle(): VNode {
    return (
      <div className={`${this.props.baseClassName}__title`}>
        <h2 className="text">{this.getLocalizedText("pw-transaction-view-title")}</h2>
      </div>
    );
  }

  /**
   * The button only calls onClose and hides nothing itself, so whoever sets showCloseButton has to
   * pass onClose too.
   */
  protected renderButtons(): VNode {
    const { baseClassName, onClose } = this.props;
    const Button = this.getPrototypeComponent(BaseContainerType.SimpleButton_deprecated);
    return (
      <div className={`${baseClassName}__buttons`}>
        <Button className={`${baseClassName}__button`} tabIndex={0} onTouchTap={onClose}>
          {this.getLocalizedText("pw-close")}
        </Button>
      </div>
    );
  }

  override render(): VNode {
    const { baseClassName, className, allowTitle, showCloseButton } = this.props;
    return (
      <div className={classNames(baseClassName, className)}>
        <div className={`${baseClassName}__content`}>
          {allowTitle && this.renderTitle()}
          {this.renderInfo()}
          {showCloseButton && this.renderButtons()}
        </div>
      </div>
    );
  }
}

type PopupProps = Pick<ScreenRecord, "id" | "containerScopeName" | "modal"> & {
  data: { transactionInfo: Transaction };
};

export class PokerWidgetsTransactionViewPopupContainer extends PokerWidgetBaseContainer<PopupProps> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    baseClassName: "PokerWidgetsTransactionViewPopupContainer",
  };

  /**
   * Serves both the popup's frame and the button inside. The screen is removed by its id in the
   * parent scope; as an arrow field this can be passed on without losing `this`.
   */
  private close = (): void =>
    this.sendParentScopeNotification(NotificationType.POKER_WIDGET_REMOVE_SCREEN, { id: this.props.id });

  override render(): VNode {
    const { baseClassName, modal, data, scopeName, containerScopeName } = this.props;
    // The two components come from different scopes: the frame from the parent's, the details from
    // the one named by containerScopeName. The details class above is used only as a type here, so
    // the component registered in that scope is the one rendered.
    const Popup = this.getParentScopePrototypeComponent(BaseContainerType.PokerWidgetsPopupComponent);
    const Details = this.getScopePrototypeComponent<typeof PokerWidgetsTransactionViewContainer>(
      BaseContainerType.PokerWidgetsTransactionViewContainer,
      containerScopeName,
    );
    return (
      <Popup
        className={baseClassName}
        modal={modal}
        label={this.getLocalizedText("pw-transaction-view-title")}
        onClose={this.close}
      >
        <Details
          scopeName={scopeName}
          transactionInfo={data.transactionInfo}
          onClose={this.close}
          allowTitle
          showCloseButton
          useScroll
        />
      </Popup>
    );
  }
}
