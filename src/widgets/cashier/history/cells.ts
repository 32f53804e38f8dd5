/*
 * Turns a transaction and a column into what the history shows: the cell's text, the heading, the
 * status, and whether the column can be sorted or names a player. getCellText looks the column up
 * in a table of small formatters, which in turn use getStatus and findPlayer. Nothing is
 * remembered between calls; the view passed in serves for localized texts and scope parameters.
 */
import type { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as Column from "#registry/codes/CashierHistoryColumn";
import * as MoneyTransactionType from "#registry/codes/MoneyTransactionType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as PendedState from "#registry/codes/TransactionPendedState";
import * as TransactionType from "#registry/codes/TransactionType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import type { Transaction } from "#web-api/paymentRecords";

type Writer = Pick<PokerWidgetBaseContainer, "getLocalizedText" | "getScopeParam">;

function findPlayer(row: Transaction, column: string) {
  // A row knows its own player and another one. For a value of -20 of an ordinary type, the sender
  // is playerId and the receiver paramPlayerId; for +20 it is the other way round. The two player
  // types decide for their own column whatever the sign. Any column but FROM_PLAYER is treated as
  // the receiver, so callers check isPlayerColumn first.
  const isOwn =
    column === Column.FROM_PLAYER
      ? row.type === MoneyTransactionType.FROM_PLAYER || row.value < 0
      : row.type === MoneyTransactionType.TO_PLAYER || row.value > 0;
  return row.players?.[isOwn ? row.playerId : row.paramPlayerId];
}

export const isPlayerColumn = (column: string) =>
  column === Column.FROM_PLAYER || column === Column.TO_PLAYER;

export const isSortable = (column: string) => column !== Column.ACTION && !isPlayerColumn(column);

export const lacksPlayer = (row: Transaction, column: string) =>
  isPlayerColumn(column) && !findPlayer(row, column);

/** Empty for a state that this client doesn't know. */
export function getStatus({ pended }: Transaction): string {
  if (PendedState.isPended(pended)) return "pended";
  if (PendedState.isAccepted(pended)) return "complete";
  // A refusal and an error share one status, and with it one text and one class name.
  return PendedState.isDeclined(pended) || PendedState.isError(pended) ? "declined" : "";
}

type CellText = (row: Transaction, view: Writer) => string;

/** The column of the actions has buttons and no text. */
type TextColumn = Exclude<(typeof Column)[keyof typeof Column], typeof Column.ACTION>;

/**
 * The Record type makes the compiler ask for an entry when a text column is added. getCellText
 * reads the table more loosely and gives an empty text for a column without an entry.
 */
const cellTexts: Record<TextColumn, CellText> = {
  [Column.ID]: ({ id }) => String(id),
  [Column.DATE]: ({ stamp }) => amounts.dataFormatter.formatConvertUTCDate(stamp),
  [Column.TYPE]: ({ type }, view) => view.getLocalizedText(TransactionType.byMoneyTransactionType(type)),
  // An empty status ends here, so that no text is looked up under a key that lacks its ending.
  [Column.STATUS]: (row, view) =>
    getStatus(row) && view.getLocalizedText(`pw-history-status-${getStatus(row)}`),
  [Column.VALUE]: ({ value, currency }, view) => {
    // An unknown currency code still gets its amount formatted, under the UNKNOWN type.
    const moneyType = amounts.currencyHelper.getMoneyTypeByIsoCode(currency) ?? MoneyType.UNKNOWN;
    const useCurrencyForShow = view.getScopeParam(ParamType.useCurrencyForShow);
    return amounts.dataFormatter.formatMoneyDigit(value, moneyType, { useCurrencyForShow });
  },
  // Empty notes count as missing, too.
  [Column.COMMENT]: ({ paramNotes }, view) => paramNotes || view.getLocalizedText("pw-history-no-comment"),
  [Column.FROM_PLAYER]: (row) => findPlayer(row, Column.FROM_PLAYER)?.nick ?? "",
  [Column.TO_PLAYER]: (row) => findPlayer(row, Column.TO_PLAYER)?.nick ?? "",
};

/** The same in the table, the accordion and the details. */
export const getCellText = (view: Writer, row: Transaction, column: string) =>
  (cellTexts as Partial<Record<string, CellText>>)[column]?.(row, view) ?? "";

export const getHeaderText = (view: Writer, column: string) =>
  view.getLocalizedText(`pw-history-header-${column}`);
