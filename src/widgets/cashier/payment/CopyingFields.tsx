import type { ComponentChildren, VNode } from "preact";
import { createRef } from "preact";
import * as BaseContainerType from "#registry/BaseContainerType";
import { type CopiedInput, copyInput } from "#shell/form/copyInput";
import { FieldsContainer } from "#shell/form/FieldsContainer";

/** Fields whose text the player may have to take elsewhere: an account number, a reference, an address. */
export class CopyingFieldsContainer<Props, State = object> extends FieldsContainer<Props, State> {
  /** Tells whether it worked. */
  protected onCopy(input?: CopiedInput | null): boolean {
    return copyInput(this, input);
  }

  /** Nobody can compare an account number or an address whose end is cut off, so it takes as many lines as it needs. */
  protected renderWholeText(text: string): VNode {
    const TextArea = this.getPrototypeComponent(BaseContainerType.TextArea);
    return (
      <div key="text" className="whole-text" data-text={text}>
        <TextArea value={text} readOnly />
      </div>
    );
  }

  /** It may be a code for a shop's scanner, which can read neither a small nor a dark one. */
  protected renderPicture(address: string): ComponentChildren {
    return address && <img className="image" src={address} alt="" />;
  }

  /** Stands beside its input. */
  protected renderCopyButton(className: string, textKey = "common-copy"): VNode {
    const holder = createRef<HTMLDivElement>();
    const onTap = () =>
      this.onCopy(holder.current?.parentElement?.querySelector<CopiedInput>("input, textarea"));
    return (
      <div ref={holder} className="copy-holder">
        {this.renderButton({ className, text: this.getLocalizedText(textKey), onTap })}
      </div>
    );
  }
}
