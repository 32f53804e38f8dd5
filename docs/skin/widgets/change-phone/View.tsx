import type { VNode } from "preact";
import { PokerWidgetChangePhoneContainer as ProductView } from "#widgets/change-phone/View";

export class PokerWidgetChangePhoneContainer extends ProductView {
  /** The number, with a way out for who has lost the phone. */
  protected override renderCurrentPhoneNumber(): VNode {
    return (
      <div className="acme-number">
        {super.renderCurrentPhoneNumber()}
        <p>{this.getLocalizedText("acme-lost-phone", { 0: "0800 22 63" })}</p>
      </div>
    );
  }
}
