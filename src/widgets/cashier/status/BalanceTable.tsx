import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { ViewableMonitor } from "#framework/view/ViewableMonitor";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";

export interface BalanceRow {
  isoCode: string;
  /** The texts of all columns, also of those that only the tooltip has. */
  cells: BalanceCell[];
}

export interface BalanceCell {
  column: string;
  text: string;
  isInTooltip: boolean;
}

interface BalanceTableProps {
  columns: string[];
  rows: BalanceRow[];
  allowTooltip: boolean;
}

/** A row for each currency. On a narrow screen the rows become cards, and each cell names its column itself. */
export class BalanceTable extends PokerWidgetBaseContainer<BalanceTableProps> {
  private getHeaderName(column: string): string {
    return this.getLocalizedText(`pw-cashier-status-table-${column}`);
  }

  private getTooltipText({ cells }: BalanceRow): string {
    const toLine = ({ column, text }: BalanceCell) =>
      this.getLocalizedText("pw-cashier-status-money-tooltip-template", {
        0: this.getHeaderName(column),
        1: text,
      });
    return cells
      .filter(({ isInTooltip }) => isInTooltip)
      .map(toLine)
      .join("\n");
  }

  private renderCell = ({ column, text }: BalanceCell, index: number): VNode => (
    <div key={column} className={classNames("cell", column, index === 0 && "first-item")}>
      <div className="cell-label">{this.getHeaderName(column)}</div>
      <div className="cell-content">
        <bdi className="cell-content-text">{text}</bdi>
      </div>
    </div>
  );

  private renderRow(row: BalanceRow, isInView: boolean): VNode {
    const { columns, allowTooltip } = this.props;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        className={classNames("money-item scroll-prevent-default", row.isoCode)}
        tooltip={allowTooltip ? this.getTooltipText(row) : undefined}
        tooltipClassName="cashier-tooltip"
        tooltipPlace="bottom"
        tooltipAnchor={0}
        tooltipTargetAnchor={0}
        hideTooltip={!isInView}
      >
        {row.cells.filter(({ column }) => columns.includes(column)).map(this.renderCell)}
      </Panel>
    );
  }

  override render(): VNode {
    const { columns, rows } = this.props;
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <div className="money-table">
        <div className="money-table-header" aria-hidden="true">
          {columns.map((column, index) => (
            <HeaderCell
              key={column}
              className={column}
              isFirst={index === 0}
              text={this.getHeaderName(column)}
            />
          ))}
        </div>
        <div className="money-table-list">
          <ScrollPanel>
            <div className="money-items">
              {rows.map((row) => (
                <ViewableMonitor key={row.isoCode} rootSelector=".money-table-list">
                  {(isInView: boolean) => this.renderRow(row, isInView)}
                </ViewableMonitor>
              ))}
            </div>
          </ScrollPanel>
        </div>
      </div>
    );
  }
}

export function HeaderCell({
  text,
  className,
  isFirst,
}: {
  text: string;
  className?: string;
  isFirst?: boolean;
}): VNode {
  return (
    <div className={classNames("header-cell", className, isFirst && "first-item")}>
      <div className="header-cell-content">
        <span className="header-cell-content-text">{text}</span>
      </div>
    </div>
  );
}
