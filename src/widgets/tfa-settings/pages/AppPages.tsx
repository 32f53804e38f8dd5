/*
 * Draws two pages that prepare an authenticator app: one with links to the stores, one with a
 * picture and a key for the account. Both only fill in the hooks that the base page calls while it
 * renders, and leave the order of pages to TfaMethodPage. The host's "ok" and the next button end
 * in the same step forward. The second page asks for its setup data when it mounts and then draws
 * from the mirrored model, so it keeps no copy of its own.
 */
import type { ComponentChildren, TargetedEvent, VNode } from "preact";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { REQUEST_FAILED } from "../models";
import { TfaMethodPage } from "./MethodPage";

/** Leads to an authenticator app in the two stores. */
export class PokerWidgetTfaEnableGoogleDownloadAppPageContainer extends TfaMethodPage {
  protected openLink(url: string): void {
    // With noopener the store's page gets no handle on this window, and noreferrer keeps this
    // page's address out of the request.
    window.open(url, "_blank", "noopener,noreferrer");
  }

  protected onDownloadAppStoreClick(): void {
    this.openLink(this.getScopeParam(ParamType.gaAppStoreUrl));
  }

  protected onDownloadGooglePlayClick(): void {
    this.openLink(this.getScopeParam(ParamType.gaGooglePlayUrl));
  }

  /**
   * Nothing is entered on this page, so "ok" moves on without a check, just as the next button
   * does.
   */
  protected override onSendFormData(): void {
    this.onNextTfaHandler();
  }

  /**
   * The store name serves as a class and as part of two text keys: "app-store" reads
   * pw-ts-app-store-devices and pw-ts-app-store. A new store needs both texts.
   */
  protected renderStoreButton(store: "app-store" | "google-play", onTap: () => void): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <Button className={`download-button ${store}`} tabIndex={0} onTouchTap={onTap}>
        <span className="download-devices">{this.getLocalizedText(`pw-ts-${store}-devices`)}</span>{" "}
        <span className="download-store">{this.getLocalizedText(`pw-ts-${store}`)}</span>
      </Button>
    );
  }

  protected renderDownloadBlock(): VNode {
    return (
      <div className="download-block-wrapper">
        <div className="download-block">
          {this.renderStoreButton("app-store", () => this.onDownloadAppStoreClick())}
          {this.renderStoreButton("google-play", () => this.onDownloadGooglePlayClick())}
        </div>
      </div>
    );
  }

  protected override renderOwnButtons(): ComponentChildren {
    return this.renderNextStepButton();
  }

  protected override renderContentComponents(): ComponentChildren {
    return [this.renderSteps(), this.renderDesc(), this.renderDownloadBlock()];
  }
}

/** Hands the account's secret to the app: as a picture to scan, and as a key to type. */
export class PokerWidgetTfaEnableGoogleScanQrPageContainer extends TfaMethodPage {
  override onComponentMounted(): void {
    super.onComponentMounted();
    // Setup data that is already in the model is used again, so coming back to this page sends no
    // second request.
    if (!this.data.tfaGoogleInfo)
      this.sendScopeNotification(NotificationType.PW_TS_GET_TFA_GOOGLE_INFO_REQUEST);
  }

  protected override getNoteText(): string {
    return this.getLocalizedText("pw-ts-enable-google-qr-note-text");
  }

  protected override onSendFormData(): void {
    this.onNextTfaHandler();
  }

  protected getQRUrl(): string | undefined {
    return this.data.tfaGoogleInfo?.url;
  }

  /**
   * Stays empty until the setup data is there. Data without a token still gives the text, with an
   * empty string in place of {0} rather than the word "undefined".
   */
  protected getTokenText(): string {
    const setup = this.data.tfaGoogleInfo;
    return setup
      ? this.getLocalizedText("pw-ts-enable-google-qr-token-text", { 0: setup.accessToken ?? "" })
      : "";
  }

  protected getTokenBlock(): ComponentChildren {
    return this.getTokenText();
  }

  private renderFailure(textKey: string): VNode {
    return (
      <p className="qr-failure" role="alert">
        {this.getLocalizedText(textKey)}
      </p>
    );
  }

  protected renderQRCode(): VNode {
    const ImageLoader = this.getPrototypeComponent(ContainerType.IMAGE_LOADER_COMPONENT);
    const failure = this.renderFailure("pw-ts-enable-google-qr-failed");
    return (
      <ImageLoader
        className="qr-code"
        src={this.getQRUrl()}
        imageComponent={<div role="img" aria-label={this.getLocalizedText("pw-ts-enable-google-qr-label")} />}
        preloaderComponent={this.renderSpinner()}
        pendingComponent={failure}
        errorComponent={failure}
      />
    );
  }

  /** Whoever can't scan marks the key by one tap, and copies it. */
  private selectKey = ({ currentTarget }: TargetedEvent<HTMLElement>): void =>
    getSelection()?.selectAllChildren(currentTarget);

  /** Picture and key keep their room while they load. */
  protected renderQRBlock(): VNode {
    // The data wins over the error flag: once it is there the picture is drawn, even if hasFailed
    // is set. Without data the frame holds the failure text after an error, and the spinner before
    // one.
    const { tfaGoogleInfo: setup, tfaGoogleInfoRequestError: hasFailed } = this.data;
    const standIn = hasFailed ? this.renderFailure(REQUEST_FAILED) : this.renderSpinner();
    return (
      <div className="qr-block">
        <div className="qr-frame">{setup ? this.renderQRCode() : standIn}</div>
        {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/noNoninteractiveTabindex: it takes the focus for its text to be marked */}
        <div className="token-key" tabIndex={0} dir="ltr" translate={false} onFocus={this.selectKey}>
          {this.getTokenBlock()}
        </div>
      </div>
    );
  }

  protected renderQRBlockAndNote(): VNode {
    return (
      <div className="qr-note-block">
        {this.renderQRBlock()}
        {this.renderNote()}
      </div>
    );
  }

  /**
   * Next comes before previous here, and the base puts its close or cancel button after both.
   */
  protected override renderOwnButtons(): ComponentChildren {
    return [this.renderNextStepButton(), this.renderPrevStepButton()];
  }

  protected override renderContentComponents(): ComponentChildren {
    return [this.renderSteps(), this.renderDesc(), this.renderQRBlockAndNote()];
  }
}
