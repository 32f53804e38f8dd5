/*
 * Shows the address for a coin deposit together with a QR code and a copy button. Address and
 * picture come from the method's data, either as one text for all currencies or as a table by
 * currency, and both are read through the same lookup. Where there is an address but no picture,
 * the code is drawn in the browser from the address. These blocks follow whatever the base class
 * draws as content.
 */
import type { ComponentChildren, VNode } from "preact";
import { lazyView } from "#kit/base/lazyView";
import { cssUrl } from "#kit/logic/cssUrl";
import type { CopiedInput } from "#shell/form/copyInput";
import type { Method } from "../records";
import { PaymentMethodContainer } from "./MethodContainer";

/**
 * Loaded on demand, as it is needed just where no picture was sent.
 */
const QrCode = lazyView(() => import("./QrCode"), "QrCode");

/** A deposit that isn't submitted: the player sends coins to an address. */
export abstract class CoinAddressContainer extends PaymentMethodContainer {
  private inCurrency(value: Method["address"]): string | undefined {
    // A plain text holds for whichever currency is chosen; a table such as { BTC: "a", LTC: "b" }
    // gives "b" for LTC and undefined for a currency it lacks.
    return typeof value === "string" ? value : value?.[this.state.screen.currentCurrency ?? ""];
  }

  protected getAddress(): string | undefined {
    return this.inCurrency(this.method?.address);
  }

  protected getQRCode(): string | undefined {
    return this.inCurrency(this.method?.qrCode);
  }

  protected allowAddress(): boolean {
    return Boolean(this.getAddress());
  }

  protected allowQRCode(): boolean {
    // An address is enough, because the code can be drawn from it.
    return Boolean(this.getQRCode() || this.getAddress());
  }

  protected override allowContent(): boolean {
    // Widens the base rule: a method without parameters still has content once it has an address.
    return super.allowContent() || this.allowAddress();
  }

  /** Drawn on the device, where the server sends no picture. */
  protected renderClientQRCode(label: string): VNode {
    return (
      <div className="pw-cashier-qr-code">
        <div className="qr-code-content">
          <QrCode text={this.getAddress() ?? ""} label={label} />
        </div>
      </div>
    );
  }

  protected renderQRCode(): VNode {
    const picture = this.getQRCode();
    const label = this.getLocalizedText("pw-cashier-bitcoin-qr-code");
    if (!picture) return this.renderClientQRCode(label);
    return (
      <div className="qr-code" role="img" aria-label={label} style={{ backgroundImage: cssUrl(picture) }} />
    );
  }

  /** A skin may tell the player here that the address is on the clipboard. */
  protected renderCopyMessage(): void {}

  protected override onCopy(input?: CopiedInput | null): boolean {
    const isCopied = super.onCopy(input);
    // The message depends on the result of the copying, which is also passed on to the caller.
    if (isCopied) this.renderCopyMessage();
    return isCopied;
  }

  protected renderAddress(): VNode {
    const field = {
      className: "has_copy_button",
      label: this.getLocalizedText("pw-cashier-bitcoin-address"),
    };
    return (
      <div className="address">
        <div className="address-content">
          {this.renderField(field, [
            this.renderWholeText(this.getAddress() ?? ""),
            this.renderCopyButton("copy-button", "pw-cashier-copy-address-button"),
          ])}
        </div>
      </div>
    );
  }

  protected override renderContent(): ComponentChildren {
    return [
      super.renderContent(),
      this.allowQRCode() && this.renderQRCode(),
      this.allowAddress() && this.renderAddress(),
    ];
  }
}
