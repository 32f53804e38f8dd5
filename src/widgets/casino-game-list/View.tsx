/*
 * Frames the widget and decides what stands in it: the games, the providers or nothing, with a
 * spinner on top while something loads. The decisions rest on fields mirrored from the game list
 * model. The page is created by its registered type and receives this widget's scope name, so that
 * both work in the same scope.
 */
import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { AnyView } from "#framework/view/components";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PermanentWidgetContainer } from "#framework/widget/PermanentWidgetContainer";
import * as ContainerType from "#registry/ContainerType";
import * as CasinoGameListPage from "#registry/codes/CasinoGameListPage";
import * as ModelType from "#registry/ModelType";
import { renderWidgetPage } from "#shell/views/renderWidgetPage";
import { ANY } from "./filters";
import "./styles.css";

const mirrors = {
  list: mirror(ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL, [
    "page",
    "screenReady",
    "gameListRequested",
    "providersRequested",
    "selectedProviders",
  ]),
};

/** The providers or the games, under a spinner while they load. */
export class PokerWidgetCasinoGameListRootContainer extends PermanentWidgetContainer<
  object,
  Mirrored<typeof mirrors>
> {
  static override defaultProps = {
    ...PermanentWidgetContainer.defaultProps,
    t: ContainerType.POKER_WIDGET_CASINO_GAME_LIST_ROOT_CONTAINER,
    baseClassName: "poker-widget-casino-game-list-root",
    className: "",
    variant: "default",
    color: "dark",
  };

  override models() {
    return mirrors;
  }

  /**
   * A repeated request counts too: with screenReady true and gameListRequested true, the spinner
   * stands over the page already drawn.
   */
  protected allowSpinner(): boolean {
    const { screenReady, gameListRequested, providersRequested } = this.state.list;
    return !screenReady || gameListRequested || providersRequested;
  }

  protected getContainerTypeByPage(): string | undefined {
    const { page, selectedProviders } = this.state.list;
    // A chosen provider leads to the games even on the providers page: ["a"] gives the game list,
    // [-1] doesn't. Only the first choice is looked at, and an empty selection also counts as not
    // being "any".
    if (page === CasinoGameListPage.GAME_LIST || selectedProviders[0] !== ANY)
      return ContainerType.POKER_WIDGET_CASINO_GAME_LIST_CONTAINER;
    // With "any" selected and a page that is still null, there is no type, and renderPage draws
    // nothing.
    return page === CasinoGameListPage.PROVIDER_LIST
      ? ContainerType.WIDGET_CASINO_PROVIDERS_LIST_CONTAINER
      : undefined;
  }

  protected renderPage(): VNode | null {
    const type = this.getContainerTypeByPage();
    const props = { scopeName: this.getScopeName(), ...this.getComponentTheme("page") };
    return type ? this.createScopeContainerByPrototype<AnyView>(type, props) : null;
  }

  override render(): VNode {
    const { baseClassName, className } = this.props;
    // The page is rendered whether or not the spinner is, so loading doesn't unmount it.
    return renderWidgetPage(
      this,
      classNames(baseClassName, className, this.allowSpinner() && "spinner-showed"),
      <div className={`${baseClassName}-content`}>
        {this.renderPage()}
        {this.allowSpinner() && <div className="poker-widget-spinner" />}
      </div>,
    );
  }
}
