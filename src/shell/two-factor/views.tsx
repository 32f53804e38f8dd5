import type { ComponentChildren, VNode } from "preact";
import "./twoFactor.css";

/** The keys of the button that sends a code again, for a widget's prefix. */
export const resendTexts = (prefix: string) => ({
  resend: `${prefix}resend-code`,
  waitTime: `${prefix}resend-wait-time`,
  template: `${prefix}resend-wait-template`,
});

/** A paragraph of a page. Skins build on the nested classes. */
export function TextBlock({ name, text }: { name: string; text: string }): VNode {
  return (
    <div className={name}>
      <p className={`${name}-text`}>{text}</p>
    </div>
  );
}

export function Buttons({ children }: { children: ComponentChildren }): VNode {
  return <div className="buttons buttons-holder">{children}</div>;
}

/** Lies over the nearest positioned block. */
export function Spinner(): VNode {
  return (
    <div className="pw-spinner-holder form-spinner">
      <div className="poker-widget-spinner" />
    </div>
  );
}
