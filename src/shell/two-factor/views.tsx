import type { ComponentChildren, VNode } from "preact";
import type { View } from "#framework/view/View";
import type { TfaOperations } from "./operations";
import "./twoFactor.css";

/** The keys of the button that sends a code again, for a widget's prefix. */
export const resendTexts = (prefix: string) => ({
  resend: `${prefix}resend-code`,
  waitTime: `${prefix}resend-wait-time`,
  template: `${prefix}resend-wait-template`,
});

/** What stands above the operations that can be protected: a method alone protects none of them. */
export function getChoiceText(
  view: Pick<View, "getLocalizedText">,
  prefix: string,
  saved: TfaOperations | null,
): string {
  const isProtected = Object.values(saved ?? {}).some(Boolean);
  return view.getLocalizedText(`${prefix}${isProtected ? "desc" : "nothing-protected"}`);
}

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
