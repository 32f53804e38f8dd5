/*
 * Draws one slot for a ticket: an icon when it is empty, otherwise a card whose lower part shows
 * either the price or the actions. A single flag, `state.active`, decides which; pointer, tap,
 * focus and clicks outside all set it through `changeActive`. `allowAmount` is the negation of
 * `allowActions`, so unless a subclass changes one of them, exactly one part is on show. The
 * actions hand the ticket to the owner through `onUse` and `onRedeem`, and the card itself changes
 * nothing about it.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ParamType from "#registry/ParamType";
import { amounts, formatInFull } from "#services/currencies/amounts";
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
  protected changeActive(active: boolean): void {
    this.setState({ active });
  }

  /** A finger "enters" just before its tap, which would then hit an action that the player hasn't seen yet. */
  private onHover = ({ type, pointerType }: PointerEvent): void => {
    if (pointerType === "mouse") this.changeActive(type === "pointerenter");
  };

  private onBlur = ({ currentTarget, relatedTarget }: FocusEvent): void => {
    // Focus that moves to an action inside the card must not close it, or the button would vanish
    // as it is reached. With no `relatedTarget`, as when the window loses focus, the card also
    // stays as it is.
    if (relatedTarget && !(currentTarget as Node).contains(relatedTarget as Node)) this.changeActive(false);
  };

  protected allowActions(): boolean {
    // The flag is unset until the first event, which counts as inactive.
    return Boolean(this.state.active);
  }

  protected allowAmount(): boolean {
    return !this.allowActions();
  }

  protected disabledRedeem(ticket: Ticket): boolean {
    return !canRedeem(ticket);
  }

  protected getExpirationDateText({ expirationDate }: Ticket): string {
    // Without a date the text is empty, but its element is still rendered.
    if (!expirationDate) return "";
    const date = amounts.dataFormatter.formatConvertUTCDate(expirationDate, DateTimeFormatType.FULL_DATE);
    return this.getLocalizedText("pw-cashier-ticket-exp-template", { 0: date });
  }

  protected getPriceText(ticket: Ticket): string {
    // An amount of 0 shows no price at all, not a zero.
    if (!ticket.amount) return "";
    // The ticket's own money type serves only when the currency's lookup gives null or undefined;
    // `??` lets a type of 0 stand.
    const moneyType = amounts.currencyHelper.getMoneyTypeByIsoCode(ticket.currency) ?? ticket.moneyType;
    return formatInFull(ticket.amount, moneyType, this.getScopeParam(ParamType.useCurrencyForShow));
  }

  /**
   * The action's name serves three times: as class, as icon and as the end of the text key, so
   * "redeem" reads "pw-cashier-ticket-redeem".
   */
  protected renderActionButton(action: "redeem" | "use", onTap: () => void, isEnabled = true): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <Button className={`ticket-action ${action}`} tabIndex={0} disable={!isEnabled} onTouchTap={onTap}>
        <CashierIcon name={action} />
        {this.getLocalizedText(`pw-cashier-ticket-${action}`)}
      </Button>
    );
  }

  protected renderRedeemAction(ticket: Ticket): VNode {
    return this.renderActionButton("redeem", () => this.props.onRedeem(ticket), !this.disabledRedeem(ticket));
  }

  protected renderUseAction(ticket: Ticket): VNode {
    return this.renderActionButton("use", () => this.props.onUse(ticket));
  }

  protected renderActions(ticket: Ticket): VNode {
    // This key differs from that of the amount, so the two are swapped as separate elements and
    // not patched into each other.
    return (
      <div key="actions" className="actions takes-each-click">
        {this.renderRedeemAction(ticket)}
        {this.renderUseAction(ticket)}
      </div>
    );
  }

  /** Phones' screen readers pass over the card itself. */
  protected renderName({ name }: Ticket): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    // `aria-expanded` follows the same flag as the actions, so a screen reader hears whether they
    // are out.
    return (
      <Panel className="name" role="button" aria={{ "aria-expanded": this.allowActions() }}>
        {name}
      </Panel>
    );
  }

  protected renderExpirationDate(ticket: Ticket): VNode {
    return <div className="expiration-date">{this.getExpirationDateText(ticket)}</div>;
  }

  protected renderAmount(ticket: Ticket): VNode {
    return (
      <div key="amount" className="amount">
        <bdi>{this.getPriceText(ticket)}</bdi>
      </div>
    );
  }

  protected renderTicketBlock(name: string, children: ComponentChildren): ComponentChildren {
    // Under QT there is no wrapping element: the name, date, price and actions then sit directly
    // in the card's content, and styles can't count on the block classes.
    if (this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT) return children;
    return <div className={`ticket-item-content-block ticket-item-content-block-${name}`}>{children}</div>;
  }

  protected renderTicketTopBlock(ticket: Ticket): ComponentChildren {
    return this.renderTicketBlock("top", [this.renderName(ticket), this.renderExpirationDate(ticket)]);
  }

  protected renderTicketBottomBlock(ticket: Ticket): ComponentChildren {
    // The part that isn't allowed leaves a false in the list, which renders nothing.
    return this.renderTicketBlock("bottom", [
      this.allowAmount() && this.renderAmount(ticket),
      this.allowActions() && this.renderActions(ticket),
    ]);
  }

  protected renderContent(ticket: Ticket): VNode {
    return (
      <div
        className="ticket-item-container-content"
        onPointerEnter={this.onHover}
        onPointerLeave={this.onHover}
      >
        {this.renderTicketTopBlock(ticket)}
        {this.renderTicketBottomBlock(ticket)}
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
    // Focus opens the card as a tap does, so the keyboard can reach the actions. A finger's
    // leaving is ignored by `onHover`, and a blur may name no new target, so a click outside is
    // what closes the card in those cases.
    return (
      <Panel
        className={classNames("ticket-item-container", className, this.state.active && "active")}
        role="group"
        aria={{ "aria-label": ticket.name }}
        tabIndex={0}
        onTouchTap={() => this.changeActive(true)}
        onFocus={() => this.changeActive(true)}
        onBlur={this.onBlur}
        onClickOutside={() => this.changeActive(false)}
      >
        {this.renderContent(ticket)}
      </Panel>
    );
  }
}
