import type { VNode } from "preact";
import { PAYMENT_FRAME } from "../OutsidePages";

interface PaymentFrameProps {
  title: string;
  className?: string;
  name?: string;
  allow?: string;
  src?: string;
  /** A provider's own document. */
  html?: string;
}

/**
 * A provider's page may keep its origin and open windows, but not take the place of ours. A document comes as a
 * "data:" address: written into the frame it would have our origin, and with that the player's token.
 */
export function PaymentFrame({ src, html, ...attributes }: PaymentFrameProps): VNode {
  return (
    <iframe
      {...attributes}
      {...{ [PAYMENT_FRAME]: "" }}
      title={attributes.title}
      src={html ? `data:text/html;charset=utf-8,${encodeURIComponent(html)}` : src}
      sandbox="allow-same-origin allow-scripts allow-popups allow-forms"
      referrerpolicy="strict-origin"
    />
  );
}
