import type { ComponentChildren, VNode } from "preact";
import {
  type CommonContextValue,
  CommonProvider,
  FocusContext,
  ThemeContext,
} from "#framework/view/contexts";
import { type Mirrored, mirrorWidgets } from "#framework/view/mirror";
import { ScopeContainer } from "#framework/view/ScopeContainer";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";

const mirrors = {
  pokerWidgetWindowModel: mirrorWidgets(ModelType.POKER_WIDGET_WINDOW_MODEL, ["width", "height"]),
  pokerWidgetThemesModel: mirrorWidgets(ModelType.POKER_WIDGET_THEMES_MODEL, [
    "theme",
    "themeVariant",
    "themeColor",
    "themeVersion",
  ]),
};

type WidgetProviderState = Mirrored<typeof mirrors, keyof typeof mirrors>;

const FOCUS_IN_WIDGET = { activeFocusTrap: true };

/** Supplies the theme, the window's size and the focus rule to all views of a widget's page. */
export class WidgetProvider extends ScopeContainer<object, WidgetProviderState> {
  private commonContext: Partial<CommonContextValue> = {};

  override models() {
    return mirrors;
  }

  private isEmbedded(): boolean {
    return this.getWidgetsScopeParam(ParamType.isEmbedded) ?? false;
  }

  /** The same value until a size changes: a new one makes every view below render again. */
  private getCommonContext(): Partial<CommonContextValue> {
    if (!this.isEmbedded()) return this.props.commonContext ?? {};
    const { width = 0, height = 0 } = this.state.pokerWidgetWindowModel ?? {};
    if (this.commonContext.width !== width || this.commonContext.height !== height) {
      this.commonContext = { windowWidth: width, windowHeight: height, width, height };
    }
    return this.commonContext;
  }

  private renderContent(): VNode {
    return (
      <CommonProvider value={this.getCommonContext()}>
        <ThemeContext.Provider value={this.state.pokerWidgetThemesModel}>
          {this.props.children}
        </ThemeContext.Provider>
      </CommonProvider>
    );
  }

  override render(): ComponentChildren {
    if (!this.isEmbedded()) return this.renderContent();
    return <FocusContext.Provider value={FOCUS_IN_WIDGET}>{this.renderContent()}</FocusContext.Provider>;
  }
}
