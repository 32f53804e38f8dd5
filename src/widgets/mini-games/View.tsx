/*
 * Puts together the page of the mini games widget from four mirrored models. The screen model
 * decides between spinner, error, empty notice and games; scope parameters and the root model
 * switch single parts such as headers, balance and close buttons on or off. Running games and the
 * list are containers of their own that get this container's scope name. What the player does
 * leaves as a notification, and its result comes back through the models.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import { WidgetBaseRootContainerFull } from "#framework/widget/WidgetBaseRootContainerFull";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import type { WidgetMiniGamesGameContainer } from "./Game";
import type { WidgetMiniGamesListContainer } from "./List";
import type { WidgetMiniGamesRootModel } from "./models";
import { renderCloseButton } from "./renderCloseButton";
import "./styles.css";

/**
 * The render methods read these through this.state, under the names on the left.
 */
const mirrors = {
  client: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["balance"]),
  money: mirrorWidgets(ModelType.POKER_WIDGET_CURRENCIES_MODEL, ["currencyForShow"]),
  screen: mirror(ModelType.WIDGET_MINI_GAMES_SCREEN_MODEL),
  root: mirror<WidgetMiniGamesRootModel>(ModelType.WIDGET_ROOT_MODEL),
};

/** The running games, and below or beside them the balance, the currency and the games to choose from. */
export class WidgetMiniGamesContainer extends WidgetBaseRootContainerFull<object, Mirrored<typeof mirrors>> {
  static override defaultProps = {
    ...WidgetBaseRootContainerFull.defaultProps,
    t: ContainerType.WIDGET_MINI_GAMES_CONTAINER,
    baseClassName: "pw-mini-games",
  };

  override models() {
    return mirrors;
  }

  // What is shown

  override allowSpinner(): boolean {
    const { screenReady, screenError, emptyReason } = this.state.screen;
    // The spinner stands for "nothing known yet": an error, a reason for emptiness or a ready
    // screen each end it.
    return !screenError && !emptyReason && !screenReady;
  }

  protected allowClose(): boolean {
    // The parameter allows the button and the root model can still hide it. The class name and the
    // button both ask this method, so that the layout never makes room for a button that isn't
    // there.
    return this.getParentScopeParam(ParamType.showCloseButton) && !this.state.root.hideClose;
  }

  protected allowBalance(): boolean {
    return this.getParentScopeParam(ParamType.showBalance);
  }

  protected allowCurrencySelect(): boolean {
    // A single currency leaves nothing to choose, so the select appears from two on.
    return this.state.screen.currencies.length > 1;
  }

  override getClassName(): string {
    return classNames(super.getClassName(), this.allowClose() && "closable");
  }

  /**
   * These handlers are arrow functions because they are passed on as callbacks and need their
   * this.
   */
  private refresh = () => this.sendScopeNotification(NotificationType.PW_MG_REFRESH);
  private close = () => this.sendScopeNotification(NotificationType.PW_MG_CLOSE);
  private changeCurrency = (code: string) =>
    this.sendScopeNotification(NotificationType.PW_MG_CHANGE_CURRENCY, code);

  // Balance and currency

  private renderField(key: string, className: string, control: VNode): VNode {
    // The key has three uses. For "balance" it is the field's key, a class name, and the end of
    // the text key "pw-mg-balance". The theme is spread last, so its entries win over the ones
    // above it.
    const field = {
      key,
      className: `${this.props.baseClassName}__form-field ${className} ${key}`,
      label: this.getLocalizedText(`pw-mg-${key}`),
      ...this.getComponentTheme("form_fields"),
    };
    return this.createContainerByPrototype(ContainerType.FORM_FIELD, field, control);
  }

  protected getBalanceText(): string {
    // An empty string stands in for a missing currency, as the lookups below need a string.
    const currency = this.state.screen.currency ?? "";
    const moneyType = amounts.currencyHelper.getMoneyTypeByIsoCode(currency);
    const available = this.state.client.balance?.[currency]?.available;
    // Compares with undefined so that a balance of 0 is still formatted and shown. Only an unknown
    // currency or a missing balance gives the empty text.
    if (moneyType === null || available === undefined) return "";
    return amounts.dataFormatter.formatMoneyDigit(available, moneyType);
  }

  protected renderBalance(): VNode {
    // The bdi element keeps the direction of the amount apart from the text around it, so that
    // digits and currency sign aren't reordered on a right-to-left page.
    const amount = <bdi>{this.getBalanceText()}</bdi>;
    return this.renderField("balance", "text-field", <div className="amount">{amount}</div>);
  }

  protected renderCurrencySelect(): VNode {
    const { baseClassName } = this.props;
    const { currencies, currency } = this.state.screen;
    // A currency without a localized name is listed by its code. The selected item follows the
    // model, so a choice takes hold only when the model's currency has changed.
    const select = this.createContainerByPrototype(ContainerType.SELECT, {
      items: currencies.map((code) => ({
        value: code,
        text: this.getLocalizedText(code) || code,
        selected: code === currency,
      })),
      onSelectItem: this.changeCurrency,
      tabIndex: 0,
      switchPlace: true,
      popupUseTargetWidth: true,
      portalClassName: baseClassName,
      ...this.getComponentTheme("currency"),
    });
    return this.renderField("currency", `${baseClassName}__select ${baseClassName}__currency`, select);
  }

  protected renderInfo(): ComponentChildren {
    // With neither part allowed, no empty box is left in the layout.
    if (!this.allowBalance() && !this.allowCurrencySelect()) return null;
    return (
      <div className="pw-mini-games-info">
        <div className="info-content">
          {this.allowBalance() && this.renderBalance()}
          {this.allowCurrencySelect() && this.renderCurrencySelect()}
        </div>
      </div>
    );
  }

  // Games

  protected renderGame(gameId: string): VNode {
    // A running game may be missing from the list, or the list itself may be; the game is then
    // rendered without gameInfo, and its title stays empty.
    const { gameList, currency } = this.state.screen;
    const { hideHeader, hideGameClose } = this.state.root;
    // The id as key lets a game keep its container when others are opened or closed; a changed key
    // would unmount the running game and mount it anew. For the header, the parameter must allow
    // it and the root model must not hide it.
    return this.createScopeContainerByPrototype<typeof WidgetMiniGamesGameContainer>(
      BaseContainerType.WidgetMiniGamesGameContainer,
      {
        key: gameId,
        scopeName: this.getScopeName(),
        gameId,
        gameInfo: gameList?.find(({ id }) => id === gameId),
        currency,
        showHeader: this.getParentScopeParam(ParamType.showGameHeader) && !hideHeader,
        showClose: !hideGameClose,
      },
    );
  }

  protected renderList(): VNode {
    // Only the scope name is passed on; the list reads games, currency and running games from the
    // screen model itself.
    return this.createScopeContainerByPrototype<typeof WidgetMiniGamesListContainer>(
      BaseContainerType.WidgetMiniGamesListContainer,
      { key: "list", scopeName: this.getScopeName() },
    );
  }

  protected renderGames(): VNode {
    // With no game running, a line asking the player to pick one takes the place of the games. The
    // block with the info and the list is rendered in both cases.
    const { activeGames } = this.state.screen;
    return (
      <div className="pw-mini-games-content">
        <div className="running-games">
          {activeGames.length
            ? activeGames.map((id) => this.renderGame(id))
            : this.renderLine("pw-mg-pick-game")}
        </div>
        <div className="bottom-block">
          {this.renderInfo()}
          {this.renderList()}
        </div>
      </div>
    );
  }

  // The page

  private renderLine(textKey: string): VNode {
    // Used both for the hint to pick a game and for an empty screen, so the caller passes a text
    // key and not the text.
    return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, {
      icon: "spade",
      text: this.getLocalizedText(textKey),
    });
  }

  protected renderScreenError(): VNode {
    // The refresh button's callback only sends a notification; the error goes away when the screen
    // model drops it.
    return this.createWidgetsScopeContainerByPrototype(BaseContainerType.PokerWidgetScreenErrorContainer, {
      scopeName: this.getScopeName(),
      onRefresh: this.refresh,
    });
  }

  override renderContent(): VNode {
    // Each part has its own condition, so an error can stand together with games that are already
    // shown. The reason for emptiness becomes the end of a text key, so each reason needs a text
    // that starts with "pw-mg-". The close button depends on none of these states and stays
    // available during loading and after an error.
    const { screenReady, screenError, emptyReason } = this.state.screen;
    return (
      <div className="pw-mini-games__content">
        {screenReady && this.renderGames()}
        {emptyReason && this.renderLine(`pw-mg-${emptyReason}`)}
        {this.allowSpinner() && <div className="pw-spinner-holder">{this.renderSpinner()}</div>}
        {screenError && this.renderScreenError()}
        {this.allowClose() && renderCloseButton(this, "close-button", "pw-close", this.close)}
      </div>
    );
  }
}
