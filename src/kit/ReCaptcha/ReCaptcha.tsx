import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import * as ContainerType from "#registry/ContainerType";
import { loadScriptPromise } from "#services/helper/loading";
import { describeGroup, FieldContext, type FieldLink } from "../base/FieldContext";

interface CaptchaService {
  /** Missing until the service is ready. */
  render?(elementId: string, settings: object): number;
  reset(widget: number): void;
  execute(widget: number): void;
}

declare global {
  var grecaptcha: CaptchaService | undefined;
}

export interface ReCaptchaProps {
  sitekey?: string;
  /** The language of the captcha. */
  locale?: string;
  hl?: string;
  elementID?: string;
  theme?: "light" | "dark";
  type?: string;
  size?: "invisible" | "compact" | "normal";
  badge?: "bottomright" | "bottomleft" | "inline";
  tabindex?: string;
  /** When the owner drops the answer, the captcha asks anew. */
  isSolved?: boolean;
  /** Gets the token that proves the answer. */
  verifyCallback?: (token: string) => void;
  expiredCallback?: () => void;
  onloadCallback?: () => void;
  componentRef?: (element: HTMLElement | null) => void;
}

const SCRIPT = "https://www.google.com/recaptcha/api.js";
const READY_CHECK_INTERVAL = 1000;

/** The page loads the service's script once, in the first language. After a failure the next check tries again. */
function requestService(locale: string): void {
  // Without "explicit" the service draws captchas by itself, which report to nobody.
  const query = new URLSearchParams({ hl: locale, render: "explicit" });
  loadScriptPromise(`${SCRIPT}?${query}`, { id: "recaptcha-script" }).catch(() => {}); // The browser logs it.
}

/** Made outside of the component, whose every function holds it. */
const callbacksOf = (link: { captcha?: ReCaptcha }) => ({
  callback: (token: string) => link.captcha?.props.verifyCallback?.(token),
  "expired-callback": () => link.captcha?.props.expiredCallback?.(),
});

/** Asks the player to prove that no machine fills in the form. */
export class ReCaptcha extends BaseComponent<ReCaptchaProps> {
  static override defaultProps = {
    ...BaseComponent.defaultProps,
    t: ContainerType.RECAPTCHA,
    className: "g-recaptcha",
    locale: "en",
    elementID: "g-recaptcha",
    theme: "light",
    type: "image",
    size: "normal",
    badge: "bottomright",
    tabindex: "0",
  };

  /** The service never forgets a captcha, so what it is given must lead to nothing else of a form that has closed. */
  private readonly link: { captcha?: ReCaptcha } = { captcha: this };
  private element: HTMLElement | null = null;
  private widget: number | null = null;
  private readyCheck: ReturnType<typeof setInterval> | undefined;

  override onComponentMounted(): void {
    this.readyCheck = setInterval(() => this.draw(), READY_CHECK_INTERVAL);
    this.draw();
  }

  override componentDidUpdate(previous: ReCaptchaProps): void {
    if (previous.isSolved && !this.props.isSolved) this.reset();
  }

  override onComponentUnmounting(): void {
    clearInterval(this.readyCheck);
    this.link.captcha = undefined;
    this.element?.remove();
  }

  private setElement = (element: HTMLElement | null): void => {
    this.element = element;
    this.props.componentRef?.(element);
  };

  /** As an arrow function it would hold the component for the callbacks, which the minifier writes into it. */
  private draw(): void {
    const service = globalThis.grecaptcha;
    if (!service?.render) {
      requestService(this.props.locale ?? "");
      return;
    }
    clearInterval(this.readyCheck);
    const { elementID = "", sitekey, theme, type, size, badge, tabindex, locale, hl = locale } = this.props;
    const settings = { sitekey, theme, type, size, badge, tabindex, hl };
    this.widget = service.render(elementID, { ...settings, ...callbacksOf(this.link) });
    this.props.onloadCallback?.();
  }

  reset(): void {
    if (this.widget !== null) globalThis.grecaptcha?.reset(this.widget);
  }

  execute(): void {
    if (this.widget !== null) globalThis.grecaptcha?.execute(this.widget);
  }

  override render(): VNode {
    return <FieldContext.Consumer>{this.renderPlace}</FieldContext.Consumer>;
  }

  private renderPlace = (field: FieldLink | null): VNode => {
    const { elementID, className, sitekey, theme, type, size, badge, tabindex } = this.props;
    return (
      <div
        {...describeGroup(field)}
        ref={this.setElement}
        id={elementID}
        className={`${className} takes-each-click`}
        data-sitekey={sitekey}
        data-theme={theme}
        data-type={type}
        data-size={size}
        data-badge={badge}
        data-tabindex={tabindex}
      />
    );
  };
}
