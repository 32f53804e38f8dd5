/*
 * Draws a button with a picture and a caption, and leaves it to subclasses what the tile stands
 * for and what a tap does. Rendering starts with getSubject, goes on to the content and its
 * picture, and a tap ends in choose. The button, the image loader and the spinner are created by
 * their container types instead of being imported.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames, rootClassNames } from "#framework/view/classNames";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import "./tiles.css";

/** A picture with a caption that is chosen by a tap: a sport, a provider, a mini game. */
export abstract class PictureTile<Props = object> extends PokerWidgetBaseContainer<Props> {
  /**
   * A subclass with defaultProps of its own has to spread these in, or it loses them.
   */
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    className: "",
    variant: "default",
    color: "dark",
  };

  /** Nothing is drawn without it. */
  protected abstract getSubject(): { image?: string; caption?: string } | undefined;

  protected abstract choose(): void;

  protected getClassName(): string {
    return rootClassNames(this.props);
  }

  protected getAria(): object {
    return {};
  }

  /**
   * Two classes for each part, one for the kind of tile and one for all tiles: with the base class
   * "Game", "name" gives "Game__name PictureTile__name".
   */
  private getPartClassName(part: string): string {
    return `${this.props.baseClassName}__${part} PictureTile__${part}`;
  }

  protected renderMissingPicture(): VNode {
    return <div className="default-image" />;
  }

  protected renderPicture(className: string): VNode {
    const missing = this.renderMissingPicture();
    return this.createContainerByPrototype(ContainerType.IMAGE_LOADER_COMPONENT, {
      className: classNames("tile-picture", className),
      src: this.getSubject()?.image,
      preloaderComponent: this.createContainerByPrototype(ContainerType.SPINNER, {}),
      pendingComponent: missing,
      errorComponent: missing,
    });
  }

  protected renderContent(): VNode {
    return (
      <div className={this.getPartClassName("content")}>
        <div className={this.getPartClassName("middle_block")}>
          {this.renderPicture(this.getPartClassName("image"))}
        </div>
        <div className={this.getPartClassName("footer")}>
          <div className={this.getPartClassName("name")}>
            <div className={this.getPartClassName("name__text")}>{this.getSubject()?.caption}</div>
          </div>
        </div>
      </div>
    );
  }

  /**
   * An arrow function keeps `this` when the button calls it.
   */
  private onTap = (): void => this.choose();

  override render(): ComponentChildren {
    // One render asks for the subject up to three times, so getSubject should be cheap and steady.
    if (!this.getSubject()) return null;
    const className = classNames("PictureTile", this.getClassName());
    return this.createContainerByPrototype(
      BaseContainerType.Button_deprecated,
      { className, tabIndex: 0, aria: this.getAria(), onTouchTap: this.onTap },
      this.renderContent(),
    );
  }
}
