/*
 * Draws the two lists of the referral widget, invitations and payouts, on top of a common
 * container. Rows come from the widget's model, and `cellTexts` turns a row into text column by
 * column. Where text isn't enough, a container overrides the drawing of the cell or its note and
 * leaves the other columns to the base class. What the player does goes out as a scope
 * notification; nothing here changes the model.
 */
import { type ComponentChildren, Fragment, type VNode } from "preact";
import * as ContainerType from "#registry/ContainerType";
import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as TransactionType from "#registry/codes/TransactionType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import type { Invitation, Payout } from "#web-api/userRecords";
import {
  type InvitationStatus,
  WidgetReferralInvitedPlayersColumnType as InvitedColumn,
  WidgetReferralPayoutsColumnType as PayoutColumn,
  WidgetReferralInvitedUserStatusType,
} from "../codes";
import { type CellTexts, ListContainer } from "./ListContainer";

/**
 * The date is taken as UTC, and a missing one is handed on as null. Without a kind it is shown by
 * the `FULL_DATE` format.
 */
const formatDate = (date: Date | null, kind: string = DateTimeFormatType.FULL_DATE) =>
  amounts.dataFormatter.formatConvertUTCDate(date, kind);

/** An address that is too long for its place breaks before an "@" or a point, not in the middle of a word. */
const renderAddress = (address?: string | null) =>
  address?.split(/(?=[@.])/).map((part, index) => (
    <Fragment key={index}>
      {part}
      <wbr />
    </Fragment>
  ));

/**
 * Adds to the common list a filter by status, a search field and a button that sends an invitation
 * again.
 */
export class WidgetReferralInvitedPlayersContainer extends ListContainer<Invitation> {
  static override defaultProps = {
    ...ListContainer.defaultProps,
    t: ContainerType.WIDGET_REFERRAL_INVITED_PLAYERS_CONTAINER,
    baseClassName: "WidgetReferralInvitedPlayersContainer",
  };

  protected readonly name = "invitedPlayers";
  protected readonly sortSelectName = "invitedUsersFilter";

  /**
   * The functions look up `this` and the localized texts when they are called, not when the field
   * is set. The action column has no entry because `renderCell` draws it as a button.
   */
  protected readonly cellTexts: CellTexts<Invitation> = {
    [InvitedColumn.NAME]: ({ name }) => name,
    [InvitedColumn.EMAIL]: ({ email }) => email,
    [InvitedColumn.NICKNAME]: ({ nickname }) => nickname,
    [InvitedColumn.REFERRAL_REGISTERED_DATE]: (row) => formatDate(row.referralRegisteredDate),
    [InvitedColumn.INVITE_CREATED_DATE]: (row) => formatDate(row.inviteCreatedDate),
    [InvitedColumn.STATUS]: ({ status }) => this.getStatusText(status),
  };

  protected readonly highlights = {
    title: InvitedColumn.NAME,
    value: InvitedColumn.STATUS,
    action: InvitedColumn.ACTION,
    plain: [InvitedColumn.EMAIL, InvitedColumn.NICKNAME],
  };

  protected getRows(): Invitation[] {
    return this.state.widgetReferralModel.invitedPlayers;
  }

  /**
   * The action column holds a button and no value to sort by.
   */
  protected override isSortable(column: string): boolean {
    return column !== InvitedColumn.ACTION;
  }

  /**
   * The key serves twice: as the name of the localized text and as the class of the status cell.
   * Renaming one changes the other.
   */
  private getStatusKey(status: InvitationStatus): string {
    return this.getParam(ParamType.invitedUserStatusEnum).toString(status);
  }

  private getStatusText(status: InvitationStatus): string {
    return this.getLocalizedText(this.getStatusKey(status));
  }

  /**
   * The options keep the order of `invitedPlayersStatusValues`. The chosen value is null until a
   * status is picked, and 0 is a real status, so don't test it for truth.
   */
  protected renderStatusSelect(): VNode {
    const statuses = this.getScopeParam(ParamType.invitedPlayersStatusValues);
    return this.renderSelect({
      name: "invitedUsersFilter",
      value: this.state.widgetReferralModel.invitedPlayersFilterValue,
      items: statuses.map((value) => ({ text: this.getStatusText(value), value })),
      // The cast is for the compiler alone and converts nothing; the values are those given to the
      // options above.
      handler: (status) =>
        this.sendScopeNotification(
          NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_FILTER,
          status as InvitationStatus,
        ),
    });
  }

  /**
   * Typing and the button send different notifications: the first carries the new text, the second
   * has no body and relies on the text already told.
   */
  protected renderSearch(): VNode {
    const { changeSearch, sendSearch } = this.notices;
    return (
      <div className={this.part("search")}>
        {this.formHelper.renderInput({
          name: "invitedPlayersSearchValue",
          value: this.list.searchValue,
          useLabel: false,
          componentTypeOptions: { autocomplete: "off" },
          handler: (text) => this.sendScopeNotification(changeSearch, String(text)),
        })}
        {this.renderButton("sendSearch", "w-ref-search", () => this.sendScopeNotification(sendSearch))}
      </div>
    );
  }

  /**
   * The status comes before the search.
   */
  protected override renderOwnFilters(): ComponentChildren {
    return [this.renderStatusSelect(), this.renderSearch()];
  }

  /**
   * A row gets a button only while its status is `INVITED`; for the others the cell stays empty.
   */
  protected renderActions({ id, status }: Invitation): ComponentChildren {
    if (status !== WidgetReferralInvitedUserStatusType.INVITED) return null;
    const resend = () => this.sendScopeNotification(NotificationType.W_RESEND_INVITE_CODE_REQUEST, id);
    // One flag serves the whole list, so a resend under way marks the button of each invited row
    // as busy, not just the one that was tapped.
    const isBusy = this.state.widgetReferralModel.resendInviteCodeRequest;
    return (
      <div className="actions">
        {this.renderRowButton("resendInvite", "button-resend-invite", id, isBusy, resend)}
      </div>
    );
  }

  /**
   * Three columns need more than text and are caught first; the rest fall through to the base
   * class.
   */
  protected override renderCell(row: Invitation, column: string): ComponentChildren {
    if (column === InvitedColumn.ACTION) return this.renderActions(row);
    if (column === InvitedColumn.EMAIL) return renderAddress(row.email);
    if (column === InvitedColumn.STATUS)
      return <span className={this.getStatusKey(row.status)}>{this.getStatusText(row.status)}</span>;
    return super.renderCell(row, column);
  }
}

/**
 * Shows payouts without filters of its own, and words the amount and its currency by the client's
 * money settings.
 */
export class WidgetReferralPayoutsContainer extends ListContainer<Payout> {
  static override defaultProps = {
    ...ListContainer.defaultProps,
    t: ContainerType.WIDGET_REFERRAL_PAYOUTS_CONTAINER,
    baseClassName: "WidgetReferralPayoutsContainer",
  };

  protected readonly name = "payouts";
  protected readonly sortSelectName = "payoutsSort";

  protected readonly cellTexts: CellTexts<Payout> = {
    [PayoutColumn.ID]: ({ id }) => id,
    [PayoutColumn.DATE]: ({ stamp }) => formatDate(stamp, DateTimeFormatType.FULL_DATE_MEDIUM_TIME),
    // The record holds a money transaction type, which is first mapped to the key of a localized
    // text.
    [PayoutColumn.TYPE]: ({ type }) => this.getLocalizedText(TransactionType.byMoneyTransactionType(type)),
    [PayoutColumn.REFERRAL]: ({ nickname }) => nickname,
    [PayoutColumn.REVENUE_PERCENT]: ({ percent }) => percent,
    [PayoutColumn.MONEY_TYPE]: (row) =>
      amounts.dataFormatter.formatMoneyType(moneyTypeOf(row), this.getMoneyOptions()),
    // Takes the same money type and options as the currency column, so that both columns agree on
    // the currency.
    [PayoutColumn.AMOUNT]: (row) =>
      amounts.dataFormatter.formatMoneyDigit(row.value, moneyTypeOf(row), this.getMoneyOptions()),
  };

  protected readonly highlights = {
    title: PayoutColumn.TYPE,
    value: PayoutColumn.AMOUNT,
    plain: [PayoutColumn.DATE],
  };

  protected getRows(): Payout[] {
    return this.state.widgetReferralModel.payouts;
  }

  /** The amount tells its currency. */
  protected override renderNote(row: Payout, column: string): ComponentChildren {
    // For the currency column this gives false, which Preact draws as nothing.
    return column !== PayoutColumn.MONEY_TYPE && super.renderNote(row, column);
  }

  /**
   * Read at each call, so a changed setting shows at the next drawing.
   */
  private getMoneyOptions() {
    return { useCurrencyForShow: this.getScopeParam<boolean>(ParamType.useCurrencyForShow) };
  }
}

/**
 * A code that the helper can't place becomes `UNKNOWN`. With `??` a money type of 0 would be kept.
 * The constant stands below the class that uses it, which works because the cells call it only
 * after the module has loaded.
 */
const moneyTypeOf = ({ currency }: Payout) =>
  amounts.currencyHelper.getMoneyTypeByIsoCode(currency) ?? MoneyType.UNKNOWN;
