import type { ComponentChildren, VNode } from "preact";
import {
  CommonContext,
  type CommonContextValue,
  FocusContext,
  ThemeContext,
  type ThemeContextValue,
} from "#framework/view/contexts";
import { ScopeContainer } from "#framework/view/ScopeContainer";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";

interface WidgetProviderState {
  pokerWidgetWindowModel: { width: number; height: number } | null;
  pokerWidgetThemesModel: ThemeContextValue | null;
}

const FOCUS_IN_WIDGET = { activeFocusTrap: true };

/** Supplies the theme, the window's size and the focus rule to all views of a widget's page. */
export class WidgetProvider extends ScopeContainer<object, WidgetProviderState> {
  private commonContext: Partial<CommonContextValue> = {};

  override models() {
    const scope = this.getWidgetsScopeName();
    return {
      pokerWidgetWindowModel: {
        model: ModelType.POKER_WIDGET_WINDOW_MODEL,
        scope,
        fields: ["width", "height"],
      },
      pokerWidgetThemesModel: {
        model: ModelType.POKER_WIDGET_THEMES_MODEL,
        scope,
        fields: ["theme", "themeVariant", "themeColor", "themeVersion"],
      },
    };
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
      <CommonContext.Provider value={this.getCommonContext()}>
        <ThemeContext.Provider value={this.state.pokerWidgetThemesModel}>
          {this.props.children}
        </ThemeContext.Provider>
      </CommonContext.Provider>
    );
  }

  override render(): ComponentChildren {
    if (!this.isEmbedded()) return this.renderContent();
    return <FocusContext.Provider value={FOCUS_IN_WIDGET}>{this.renderContent()}</FocusContext.Provider>;
  }
}
