import type { ComponentChildren, VNode } from "preact";
import { lazyView } from "#kit/base/lazyView";
import { cssUrl } from "#kit/logic/cssUrl";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { Method } from "../records";
import { PaymentMethodContainer } from "./MethodContainer";

const QrCode = lazyView(() => import("./QrCode"), "QrCode");

/** A deposit that isn't submitted: the player sends coins to an address. */
export abstract class CoinAddressContainer extends PaymentMethodContainer {
  private inCurrency(value: Method["address"]): string | undefined {
    return typeof value === "string" ? value : value?.[this.state.screen.currentCurrency ?? ""];
  }

  protected getAddress(): string | undefined {
    return this.inCurrency(this.method?.address);
  }

  protected override allowContent(): boolean {
    return super.allowContent() || Boolean(this.getAddress());
  }

  protected renderQRCode(): ComponentChildren {
    const [picture, address] = [this.inCurrency(this.method?.qrCode), this.getAddress()];
    const label = this.getLocalizedText("pw-cashier-bitcoin-qr-code");
    if (picture)
      return (
        <div className="qr-code" role="img" aria-label={label} style={{ backgroundImage: cssUrl(picture) }} />
      );
    return (
      address && (
        <div className="pw-cashier-qr-code">
          <div className="qr-code-content">
            <QrCode text={address} label={label} />
          </div>
        </div>
      )
    );
  }

  protected renderAddress(value: string): VNode {
    const Input = this.getPrototypeComponent(BaseContainerType.InputField);
    const field = {
      className: "has_copy_button",
      label: this.getLocalizedText("pw-cashier-bitcoin-address"),
    };
    return (
      <div className="address">
        <div className="address-content">
          {this.renderField(field, [
            <Input key="input" value={value} readOnly tabIndex={0} />,
            this.renderCopyButton("copy-button", "pw-cashier-copy-address-button"),
          ])}
        </div>
      </div>
    );
  }

  protected override renderContent(): ComponentChildren {
    const address = this.getAddress();
    return [super.renderContent(), this.renderQRCode(), address && this.renderAddress(address)];
  }
}
