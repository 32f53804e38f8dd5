import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import type { Ticket } from "../data/models";
import { CashierIcon } from "../window/CashierIcon";
import { canRedeem } from "./rules";

interface TicketItemProps {
  /** Null for an empty slot. */
  ticket: Ticket | null;
  onUse(ticket: Ticket): void;
  onRedeem(ticket: Ticket): void;
}

/** A ticket's card. Under the pointer, after a tap or with the focus, its price gives way to its actions. */
export class TicketItemContainer extends PokerWidgetBaseContainer<TicketItemProps, { active?: boolean }> {
  private activate = () => this.setState({ active: true });
  private deactivate = () => this.setState({ active: false });

  /** A finger "enters" just before its tap, which would then hit an action that the player hasn't seen yet. */
  private onHover = ({ type, pointerType }: PointerEvent): void => {
    if (pointerType === "mouse") this.setState({ active: type === "pointerenter" });
  };

  private onBlur = ({ currentTarget, relatedTarget }: FocusEvent): void => {
    if (relatedTarget && !(currentTarget as Node).contains(relatedTarget as Node)) this.deactivate();
  };

  protected getExpirationDateText({ expirationDate }: Ticket): string {
    if (!expirationDate) return "";
    const date = amounts.dataFormatter.formatConvertUTCDate(expirationDate, DateTimeFormatType.FULL_DATE);
    return this.getLocalizedText("pw-cashier-ticket-exp-template", { 0: date });
  }

  protected getPriceText(ticket: Ticket): string {
    if (!ticket.amount) return "";
    const moneyType = amounts.currencyHelper.getMoneyTypeByIsoCode(ticket.currency) ?? ticket.moneyType;
    const useCurrencyForShow = this.getScopeParam(ParamType.useCurrencyForShow);
    return amounts.dataFormatter.formatMoneyDigit(ticket.amount, moneyType, { useCurrencyForShow });
  }

  protected renderActionButton(action: "redeem" | "use", onTap: () => void, isEnabled = true): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <Button className={`ticket-action ${action}`} tabIndex={0} disable={!isEnabled} onTouchTap={onTap}>
        <CashierIcon name={action} />
        {this.getLocalizedText(`pw-cashier-ticket-${action}`)}
      </Button>
    );
  }

  protected renderActions(ticket: Ticket): VNode {
    const { onRedeem, onUse } = this.props;
    return (
      <div key="actions" className="actions">
        {this.renderActionButton("redeem", () => onRedeem(ticket), canRedeem(ticket))}
        {this.renderActionButton("use", () => onUse(ticket))}
      </div>
    );
  }

  protected renderAmount(ticket: Ticket): VNode {
    return (
      <div key="amount" className="amount">
        <bdi>{this.getPriceText(ticket)}</bdi>
      </div>
    );
  }

  protected renderTicketBlock(name: string, children: ComponentChildren): ComponentChildren {
    if (this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT) return children;
    return <div className={`ticket-item-content-block ticket-item-content-block-${name}`}>{children}</div>;
  }

  protected renderContent(ticket: Ticket): VNode {
    const description = (
      <>
        <div className="name">{ticket.name}</div>
        <div className="expiration-date">{this.getExpirationDateText(ticket)}</div>
      </>
    );
    return (
      <div
        className="ticket-item-container-content"
        onPointerEnter={this.onHover}
        onPointerLeave={this.onHover}
      >
        {this.renderTicketBlock("top", description)}
        {this.renderTicketBlock(
          "bottom",
          this.state.active ? this.renderActions(ticket) : this.renderAmount(ticket),
        )}
      </div>
    );
  }

  override render(): VNode {
    const { ticket, className } = this.props;
    if (!ticket) {
      return (
        <div className={classNames("ticket-item-container empty", className)}>
          <CashierIcon name="ticket" />
        </div>
      );
    }
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        className={classNames("ticket-item-container", className, this.state.active && "active")}
        role="group"
        aria={{ "aria-label": ticket.name }}
        tabIndex={0}
        onTouchTap={this.activate}
        onFocus={this.activate}
        onBlur={this.onBlur}
        onClickOutside={this.deactivate}
      >
        {this.renderContent(ticket)}
      </Panel>
    );
  }
}
