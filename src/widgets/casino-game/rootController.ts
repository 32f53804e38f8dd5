/*
 * Fills the default properties of the widget from parameters. What concerns the game comes from
 * the parent scope, while baseWidth comes from the widget's own.
 */
import { WidgetRootController } from "#framework/widget/WidgetRootController";
import type { WidgetProps } from "#framework/widget/WidgetRootModel";
import * as ParamType from "#registry/ParamType";
import { NO_CURRENCY } from "#shell/games/sessions";

/** What an open game is not told by its properties, the settings of its type say. */
export class WidgetCasinoGameRootController extends WidgetRootController {
  override getDefaultProps(): WidgetProps {
    // The comparison by number also catches NO_CURRENCY written as text and turns it into the
    // constant. A code such as "EUR" becomes NaN, equals nothing and passes unchanged.
    const currency = this.getParentScopeParam(ParamType.currency);
    return {
      ...super.getDefaultProps(),
      gameId: this.getParentScopeParam(ParamType.gameId),
      gameKey: this.getParentScopeParam(ParamType.gameKey),
      currency: Number(currency) === NO_CURRENCY ? NO_CURRENCY : currency,
      isDemo: this.getParentScopeParam(ParamType.isDemo),
      defaultStrategy: this.getParentScopeParam(ParamType.defaultStrategy),
      strategy: this.getParentScopeParam(ParamType.strategy),
      parentScopeName: this.getParentScopeParam(ParamType.parentScopeName),
      baseWidth: this.getScopeParam(ParamType.baseWidth),
    };
  }
}
