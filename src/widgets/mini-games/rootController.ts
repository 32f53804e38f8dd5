/*
 * Extends the root's default props with the close flags and with the scope's currency mode, which
 * the screen controller later reads from the root model.
 */
import { WidgetRootController } from "#framework/widget/WidgetRootController";
import type { WidgetProps } from "#framework/widget/WidgetRootModel";
import * as ParamType from "#registry/ParamType";

export class WidgetMiniGamesRootController extends WidgetRootController {
  override getDefaultProps(): WidgetProps {
    const casinoCurrencyMode = this.getParentScopeParam(ParamType.casinoCurrencyMode);
    return { ...super.getDefaultProps(), hideClose: false, hideGameClose: false, casinoCurrencyMode };
  }
}
