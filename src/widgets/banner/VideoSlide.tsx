import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import type { Video } from "#kit/Video/Video";
import * as ContainerType from "#registry/ContainerType";
import type { BannerImage } from "#web-api/banners";
import type { SlideState } from "./Carousel";

interface VideoSlideProps extends SlideState {
  banner: BannerImage;
  onEnded(): void;
  /** It can't be loaded, or the device won't play it unasked. */
  onError(): void;
}

/** A video that starts when its slide arrives, and goes back to its beginning when the slide leaves. */
export class VideoSlide extends BaseComponent<VideoSlideProps> {
  private player: Video | null = null;

  /** The player's code may arrive after the slide. */
  private setPlayer = (player: Video | null): void => {
    this.player = player;
    if (this.props.isActive) this.start();
  };

  override componentDidUpdate(previous: VideoSlideProps): void {
    if (previous.isActive === this.props.isActive) return;
    if (this.props.isActive) this.start();
    else this.stop();
  }

  private start(): void {
    const video = this.player?.video;
    if (!video || !this.props.banner.videoAutoplay) return;
    // Browsers let nothing play unasked that makes a sound.
    video.muted = true;
    video.play().catch(({ name }: Error) => name === "AbortError" || this.props.onError());
  }

  private stop(): void {
    const video = this.player?.video;
    if (!video) return;
    video.pause();
    video.currentTime = 0;
  }

  override render(): VNode {
    const { className, banner, isActive, sight, onEnded, onError } = this.props;
    return this.createContainerByPrototype(ContainerType.VIDEO, {
      ref: this.setPlayer,
      className,
      sources: [{ src: banner.bannerImageUrl, key: "0" }],
      autoPlay: false,
      loop: false,
      muted: banner.videoMuted || banner.videoAutoplay,
      controls: banner.videoControls && sight === "whole",
      onEnded: isActive ? onEnded : undefined,
      onError,
    });
  }
}
