/*
 * Sets resendWaitTime to 45 for the given scope, after the product's defaults have been
 * registered.
 */
import * as ParamType from "#registry/ParamType";
import ProductInitializer from "#widgets/change-phone/index";

export default class extends ProductInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    this.registerScopeParam(scope, ParamType.resendWaitTime, 45);
  }
}
