/*
 * Wraps a widget's children in the contexts that they read. `models` names two mirrored models,
 * whose fields the state holds under the same keys, and `renderContent` hands them on as size and
 * theme. An embedded widget gets its size from the window model and the focus rule around it;
 * elsewhere the owner's `commonContext` goes through as it is.
 */
import type { ComponentChildren, VNode } from "preact";
import {
  type CommonContextValue,
  CommonProvider,
  FocusProvider,
  type ThemeContextValue,
  ThemeProvider,
} from "#framework/view/contexts";
import { mirrorWidgets } from "#framework/view/mirror";
import { ScopeContainer } from "#framework/view/ScopeContainer";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";

type WindowField = "width" | "height";

interface WidgetProviderState {
  pokerWidgetWindowModel: Record<WindowField, number> | null;
  pokerWidgetThemesModel: ThemeContextValue | null;
}

/**
 * One object for all drawings: a literal in `renderFocusWrapper` would be a new context value each
 * time and draw its readers again.
 */
const FOCUS_IN_WIDGET = { activeFocusTrap: true };

/** Supplies the theme, the window's size and the focus rule to all views of a widget's page. */
export class WidgetProvider extends ScopeContainer<object, WidgetProviderState> {
  private commonContext: Partial<CommonContextValue> = {};

  override models() {
    return {
      pokerWidgetWindowModel: mirrorWidgets(
        ModelType.POKER_WIDGET_WINDOW_MODEL,
        this.getPokerWidgetWindowModelDataFields(),
      ),
      pokerWidgetThemesModel: mirrorWidgets(
        ModelType.POKER_WIDGET_THEMES_MODEL,
        this.getPokerWidgetThemesModelDataFields(),
      ),
    };
  }

  protected getPokerWidgetWindowModelDataFields(): WindowField[] {
    return ["width", "height"];
  }

  protected getPokerWidgetThemesModelDataFields(): (keyof ThemeContextValue)[] {
    return ["theme", "themeVariant", "themeColor", "themeVersion"];
  }

  private isEmbedded(): boolean {
    // Where the parameter is missing, the widget counts as not embedded.
    return this.getWidgetsScopeParam(ParamType.isEmbedded) ?? false;
  }

  /** The same value until a size changes: a new one makes every view below render again. */
  private getCommonContext(): Partial<CommonContextValue> {
    if (!this.isEmbedded()) return this.props.commonContext ?? {};
    // Until the window model is there, both sizes are 0.
    const { width = 0, height = 0 } = this.state.pokerWidgetWindowModel ?? {};
    // The first call finds no sizes stored, so it builds an object even for 0 by 0. After 800 by
    // 600, the same sizes return that object, and 800 by 500 makes a new one.
    if (this.commonContext.width !== width || this.commonContext.height !== height) {
      this.commonContext = { windowWidth: width, windowHeight: height, width, height };
    }
    return this.commonContext;
  }

  protected renderContent(): VNode {
    return (
      <CommonProvider value={this.getCommonContext()}>
        <ThemeProvider value={this.state.pokerWidgetThemesModel}>{this.props.children}</ThemeProvider>
      </CommonProvider>
    );
  }

  protected renderFocusWrapper(content: VNode): VNode {
    return <FocusProvider value={FOCUS_IN_WIDGET}>{content}</FocusProvider>;
  }

  override render(): ComponentChildren {
    const content = this.renderContent();
    return this.isEmbedded() ? this.renderFocusWrapper(content) : content;
  }
}
