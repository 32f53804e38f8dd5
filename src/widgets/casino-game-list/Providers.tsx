/*
 * Draws the page of providers as a scrolling grid of picture tiles, one for each provider code
 * that has a record. The codes and records are mirrored from the game list model. A pressed tile
 * hands its record back to the list, which turns it into a scope notification carrying only the
 * code, so the selection itself is changed elsewhere.
 */
import type { VNode } from "preact";
import { rootClassNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { PictureTile } from "#shell/games/PictureTile";
import type { CasinoProvider } from "#web-api/casino";

export class WidgetCasinoProvidersListItemContainer extends PictureTile<{
  info?: CasinoProvider | null;
  onClick?: (info: CasinoProvider) => void;
}> {
  static override defaultProps = {
    ...PictureTile.defaultProps,
    t: ContainerType.WIDGET_CASINO_PROVIDERS_LIST_ITEM_CONTAINER,
    baseClassName: "WidgetCasinoProvidersListItemContainer",
  };

  /**
   * Without info there is no subject, so the tile has neither image nor caption to show.
   */
  protected getSubject() {
    const { info } = this.props;
    return info ? { image: info.image, caption: info.name } : undefined;
  }

  /**
   * Needs info to be set, as the assertion doesn't check it; a missing onClick makes the press do
   * nothing.
   */
  protected choose(): void {
    this.props.onClick?.(this.props.info!);
  }
}

const mirrors = {
  list: mirror(ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL, [
    "screenReady",
    "categoryProviders",
    "providersInfo",
  ]),
};

/** The providers that have games in the chosen categories. */
export class WidgetCasinoProvidersListContainer extends PokerWidgetBaseContainer<
  object,
  Mirrored<typeof mirrors>
> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    t: ContainerType.WIDGET_CASINO_PROVIDERS_LIST_CONTAINER,
    baseClassName: "WidgetCasinoProvidersListContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  override models() {
    return mirrors;
  }

  /**
   * An arrow function in a field, because tiles call it without the list as its receiver; all of
   * them share this one function.
   */
  private choose = ({ code }: CasinoProvider) =>
    this.sendScopeNotification(NotificationType.PW_CASINO_CHANGE_PROVIDER, code);

  /**
   * The theme is spread last, so a prop of the same name in it would win over those listed before
   * it.
   */
  protected renderProvider(info: CasinoProvider): VNode {
    return this.createScopeContainerByPrototype<typeof WidgetCasinoProvidersListItemContainer>(
      ContainerType.WIDGET_CASINO_PROVIDERS_LIST_ITEM_CONTAINER,
      {
        key: info.code,
        className: `${this.props.baseClassName}__provider`,
        scopeName: this.getScopeName(),
        info,
        onClick: this.choose,
        ...this.getComponentTheme("list_item"),
      },
    );
  }

  protected renderProviders(): VNode {
    const { screenReady, categoryProviders, providersInfo } = this.state.list;
    // Codes without a record are dropped: with codes "a" and "x" and a record only for "a", one
    // tile is left. While providersInfo is null the result is empty.
    const providers = categoryProviders.flatMap((code) => providersInfo?.[code] ?? []);
    // Before the screen is ready an empty result means only that nothing has arrived, so the empty
    // page waits and a grid without tiles is drawn.
    if (screenReady && !providers.length) {
      const title = this.getLocalizedText("pw-casino-game-list-empty");
      return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, { icon: "search", title });
    }
    const list = `${this.props.baseClassName}__providers`;
    return this.createContainerByPrototype(
      BaseContainerType.ScrollPanel,
      { className: `${list}__scroll` },
      <div className={`${list}__items tile-grid`}>{providers.map((info) => this.renderProvider(info))}</div>,
    );
  }

  override render(): VNode {
    const { baseClassName } = this.props;
    return (
      <div className={rootClassNames(this.props)}>
        <div className={`${baseClassName}__content`}>
          <div className={`${baseClassName}__providers`}>{this.renderProviders()}</div>
        </div>
      </div>
    );
  }
}
