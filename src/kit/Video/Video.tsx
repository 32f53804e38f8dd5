import type { ComponentChildren } from "preact";
import { Component } from "#framework/view/Component";
import { classNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import "./Video.css";

export interface VideoProps {
  /** The first that the browser can play is played. */
  sources: { src: string; key?: string }[];
  autoPlay?: boolean;
  loop?: boolean;
  muted?: boolean;
  controls?: boolean;
  onEnded?: () => void;
  /** No source could be loaded, or playing broke off. */
  onError?: () => void;
}

/** The browser's own player; its owner steers it through `video`. */
export class Video extends Component<VideoProps> {
  static override defaultProps = {
    ...Component.defaultProps,
    t: ContainerType.VIDEO,
    baseClassName: "Video",
  };

  video: HTMLVideoElement | null = null;

  private setVideo = (video: HTMLVideoElement | null): void => {
    if (!video) this.video?.pause();
    this.video = video;
  };

  override renderView(): ComponentChildren {
    const { baseClassName, className, sources, autoPlay, loop, muted, controls, onEnded, onError } =
      this.props;
    return (
      <video
        // An element reads its sources only once.
        key={sources.map(({ src }) => src).join(" ")}
        ref={this.setVideo}
        className={classNames(baseClassName, className, controls && "takes-each-click")}
        preload="metadata"
        playsInline
        {...{ autoPlay, loop, muted, controls, onEnded, onError }}
      >
        {sources.map(({ src, key = src }, index) => (
          // A failed source tells only itself, and the browser goes on to the next.
          <source key={key} src={src} onError={index === sources.length - 1 ? onError : undefined} />
        ))}
      </video>
    );
  }
}
