/*
 * Shows a spinner until the screen is ready or has failed, then the current page inside the form's
 * frame. The screen model names the page by id, and the `pages` parameter maps that id to the key
 * of a view, so pages can be exchanged by configuration. The frame passes its own props on to the
 * page.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { FormContainer } from "#shell/form/FormContainer";
import { Spinner } from "#shell/two-factor/views";
import type { PokerWidgetBaseTfaPageContainer } from "./pages/BasePage";
import "./styles.css";

/** The key of each page's view, by the page's id. */
export type Pages = Record<string, string>;

const mirrors = {
  pokerWidgetTfaSettingsScreenModel: mirror(ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL, [
    "screenReady",
    "screenError",
    "page",
  ]),
};

/** The frame around the current page. */
export class PokerWidgetTfaSettingsContainer extends FormContainer<Mirrored<typeof mirrors>> {
  protected readonly pageClassName = "pw-tfa-settings";

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetTfaSettingsScreenModel;
  }

  /**
   * A failed load also ends the spinner, although the screen never became ready.
   */
  protected override allowSpinner(): boolean {
    return !this.screen.screenReady && !this.screen.screenError;
  }

  protected allowPage(): boolean {
    return this.screen.screenReady && Boolean(this.screen.page);
  }

  /**
   * Goes from page id to view key to component. An id that the parameter doesn't list gives an
   * empty page and no error.
   */
  protected getPageComponent(page: string): ComponentChildren {
    const view = this.getScopeParam<Pages>(ParamType.pages)?.[page];
    if (!view) return null;
    const Page = this.getScopePrototypeComponent<typeof PokerWidgetBaseTfaPageContainer>(view);
    return <Page {...this.props} page={page} />;
  }

  /**
   * The key makes a change of page mount a new element, so no local state passes from one page to
   * the next.
   */
  protected renderPage(page: string): ComponentChildren {
    return (
      <div key={page} className={classNames("tfa-page", page)}>
        {this.getPageComponent(page)}
      </div>
    );
  }

  protected override getClassName(): string {
    return classNames(super.getClassName(), "two-factor");
  }

  protected override renderSpinner(): VNode {
    return <Spinner />;
  }

  /**
   * The `!` holds because `allowPage` has just ruled out an empty page.
   */
  protected renderForm(): ComponentChildren {
    return this.allowPage() && this.renderPage(this.screen.page!);
  }
}
