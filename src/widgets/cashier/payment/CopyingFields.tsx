import type { VNode } from "preact";
import { createRef } from "preact";
import { copyInput } from "#shell/form/copyInput";
import { FieldsContainer } from "#shell/form/FieldsContainer";

/** Fields whose text the player may have to take elsewhere: an account number, a reference, an address. */
export class CopyingFieldsContainer<Props, State = object> extends FieldsContainer<Props, State> {
  /** Tells whether it worked. */
  protected onCopy(input?: HTMLInputElement | null): boolean {
    return copyInput(this, input);
  }

  /** Stands beside its input. */
  protected renderCopyButton(className: string, textKey = "common-copy"): VNode {
    const holder = createRef<HTMLDivElement>();
    const onTap = () => this.onCopy(holder.current?.parentElement?.querySelector("input"));
    return (
      <div ref={holder} className="copy-holder">
        {this.renderButton({ className, text: this.getLocalizedText(textKey), onTap })}
      </div>
    );
  }
}
