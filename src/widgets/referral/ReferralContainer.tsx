/*
 * Holds the drawing helpers that the referral root view and its pages inherit: buttons, folded
 * content, a failure notice and sharing. Buttons all pass through renderButton(), which translates
 * the text key and hands the rest to the form helper. Sharing fills a localised address template
 * with the link and the app title, then opens it in a new window.
 */
import type { ComponentChildren, VNode } from "preact";
import { WidgetBaseRootContainerFull } from "#framework/widget/WidgetBaseRootContainerFull";
import { forms } from "#kit/forms/index";
import * as ContainerType from "#registry/ContainerType";
import * as DesignType from "#registry/codes/DesignType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import { toShareAddress } from "./share";
import "./styles.css";

/** What the root and the pages draw alike. */
export class ReferralContainer<State> extends WidgetBaseRootContainerFull<object, State> {
  /**
   * A plain field and not state, so setting it draws nothing by itself; the next drawing reads it.
   */
  private tappedRow: Id | undefined;

  protected get formHelper() {
    // The helper is one object shared by all views and is bound anew at each access. Take it from
    // this getter each time, because another view may have bound it to itself since.
    forms.createFormHelper.setSelf(this);
    return forms.createFormHelper;
  }

  protected isPhone(): boolean {
    return this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE;
  }

  /** The class of a part for skins, and beside it the one that all referral views share. */
  protected part(name: string): string {
    return `${this.props.baseClassName}__${name} referral-${name}`;
  }

  protected renderButton(
    key: string,
    textKey: string,
    handler: () => void,
    className = "",
    isWorking = false,
  ): VNode {
    const text = this.getLocalizedText(textKey);
    return this.formHelper.renderButton(text, handler, className, { key, isWorking });
  }

  /** One of a row of buttons that all tell by the same flag that they work: the one that was tapped last does. */
  protected renderRowButton(key: string, textKey: string, row: Id, isBusy: boolean, send: () => void) {
    // The row is noted before sending, so that a drawing set off by send() already knows it. With
    // rows 7 and 8 and the flag up after a tap on 8, only 8 shows that it works.
    const handler = () => {
      this.tappedRow = row;
      send();
    };
    return this.renderButton(key, textKey, handler, "", isBusy && this.tappedRow === row);
  }

  /** A phone has no room for all at once. */
  protected renderFolded(subject: "programs" | "filter", content: ComponentChildren): ComponentChildren {
    // Other designs get the content as it is, without a wrapper.
    if (!this.isPhone()) return content;
    const props = {
      className: "referral-fold",
      buttonTextClose: this.getLocalizedText(`w-ref-toggle-${subject}-close-text`),
      buttonTextOpen: this.getLocalizedText(`w-ref-toggle-${subject}-open-text`),
      ...this.getComponentTheme("toggle_component"),
    };
    return this.createContainerByPrototype(ContainerType.TOGGLED_CONTENT, props, content);
  }

  protected renderFailure(textKey: string, onRefresh: () => void): VNode {
    const title = this.getLocalizedText(textKey);
    return (
      <div className="referral-failure" role="alert">
        {this.createContainerByPrototype(ContainerType.EMPTY_PAGE, { icon: "warning", title })}
        {this.renderButton("refresh", "pw-refresh", onRefresh)}
      </div>
    );
  }

  // Sharing

  protected getAppTitle(): string {
    const title = this.getLocalizedText("TITLE_APP");
    // A text equal to its key counts as missing, so the raw key does not end up in a shared
    // message.
    return title === "TITLE_APP" ? "" : title;
  }

  private share(template: string, url: string): void {
    // The parameter holds a text key, not the address itself, so each locale can word its own.
    // With noopener the opened page gets no handle on this window.
    const address = toShareAddress(this.getLocalizedText(template), { url, title: this.getAppTitle() });
    window.open(address, "_blank", "noopener");
  }

  protected onFBShareHandler(url: string): void {
    this.share(this.getParam(ParamType.facebookShareLink), url);
  }

  protected onWAShareHandler(url: string): void {
    this.share(this.getParam(ParamType.whatsAppShareLink), url);
  }

  protected renderShareButtons(url: string): ComponentChildren {
    // WhatsApp needs its switch and a device that is not a desktop; Facebook needs only its
    // switch. A false entry in the list draws nothing.
    const allowWhatsApp = this.getScopeParam(ParamType.waSharing) && !this.getParam(ParamType.isDesktop);
    return [
      this.getScopeParam(ParamType.fbSharing) &&
        this.renderButton("fbShare", "w-ref-fb-share", () => this.onFBShareHandler(url), "fbShare"),
      allowWhatsApp &&
        this.renderButton("waShare", "w-ref-wa-share", () => this.onWAShareHandler(url), "waShare"),
    ];
  }
}
