/*
 * Draws the banner place that the screen model holds as a carousel of slides. The render reads the
 * place's settings, drops the banners that are not to be shown, and gives the carousel callbacks
 * that turn a slide's index back into its banner. Taps leave as a scope notification, the end of a
 * video pushes the carousel on, and the ids of failed videos are kept in state, where the delay of
 * a slide is worked out from them. A listener on the surrounding content box writes a new time to
 * state, which makes text cards measure again.
 */
import { type ComponentChildren, type CSSProperties, createRef, type VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { elementResizeDetectorMaker } from "#framework/viewUtils";
import { WidgetBaseRootContainerFull } from "#framework/widget/WidgetBaseRootContainerFull";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as BannerResourceType from "#registry/codes/BannerResourceType";
import * as DesignType from "#registry/codes/DesignType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { plainFormats } from "#services/formats/plainFormats";
import type { BannerImage } from "#web-api/banners";
import { Carousel, type SlideState } from "./Carousel";
import { filterBannerSlider, getProportion, type PlaceSettings, readSettings } from "./place";
import { getNextPosition } from "./strip";
import { VideoSlide } from "./VideoSlide";
import "./styles.css";

/**
 * The key is also the name in state under which getPlace, allowSpinner and render find the model.
 */
const mirrors = { widgetBannerScreenModel: mirror(ModelType.WIDGET_BANNER_SCREEN_MODEL) };

interface BannerViewProps {
  widgetProps?: { useHeightForCalculateResizeBanner?: boolean };
}

interface BannerViewState extends Mirrored<typeof mirrors, keyof typeof mirrors> {
  /** When the room last changed its size; text cards then count their lines again. */
  resizeTime: number;
  /** The ids of videos that don't play. */
  brokenVideos: string[];
}

/** Not none at all: a place of nothing but broken videos would turn without a pause. */
const BROKEN_VIDEO_DELAY = 300;

/** One place of banners, in the proportions that the operator has given it. */
export class WidgetBannerRootContainer extends WidgetBaseRootContainerFull<BannerViewProps, BannerViewState> {
  static override defaultProps = {
    ...WidgetBaseRootContainerFull.defaultProps,
    t: ContainerType.WIDGET_BANNER_ROOT_CONTAINER,
    baseClassName: "WidgetBannerRootContainer",
  };

  /**
   * Empty until the carousel is mounted, so onVideoEnded has to reach through it with care.
   */
  private readonly carousel = createRef<Carousel>();
  private readonly resizeDetector = elementResizeDetectorMaker();
  /**
   * The element that is listened to at present, kept so that watchRoom can take the listener off
   * again.
   */
  private room: HTMLElement | null = null;

  override models() {
    return mirrors;
  }

  override createInitialState(): BannerViewState {
    return { ...super.createInitialState(), resizeTime: 0, brokenVideos: [] };
  }

  /**
   * With the default baseClassName, "video" becomes "WidgetBannerRootContainer__video".
   */
  private part(name: string): string {
    return `${this.props.baseClassName}__${name}`;
  }

  /**
   * Undefined until the model has a place. The settings are filled in anew at each call, so two
   * results are never the same object: compare their ids.
   */
  private getPlace(): PlaceSettings | undefined {
    const place = this.state.widgetBannerScreenModel?.bannerPlaceInfo;
    return place ? readSettings(place) : undefined;
  }

  // Size

  private watchRoom = (wrapper: HTMLElement | null): void => {
    // The old listener has to go while this.room still names its element. On unmount the ref is
    // called with null, which ends here with no room and no listener. As a field, the function
    // stays the same between renders, so a plain render doesn't detach and attach it again.
    if (this.room) this.resizeDetector.removeAllListeners(this.room);
    this.room = wrapper?.closest(".WidgetBaseRootContainerFull__content") ?? null;
    if (this.room) this.resizeDetector.listenTo(this.room, () => this.setState({ resizeTime: Date.now() }));
  };

  /**
   * A false in widgetProps counts as an answer; only where nothing is given there does the scope's
   * parameter decide.
   */
  protected useHeightForCalculateResizeBanner(): boolean {
    return (
      this.props.widgetProps?.useHeightForCalculateResizeBanner ??
      this.getParentScopeParam(ParamType.useHeightForCalculateResizeBanner)
    );
  }

  /**
   * With the flag on, the width follows from the height: a body 300 pixels high and a place of 500
   * by 150 without edge padding (proportion 0.3) give 1000px. While there is no place, no body or
   * no height yet, the empty style leaves the width alone.
   */
  override getContentBodyStyle(): CSSProperties {
    const place = this.getPlace();
    const height = this.useHeightForCalculateResizeBanner() && this.componentBodyContent?.offsetHeight;
    return place && height ? { width: `${Math.round(height / getProportion(place))}px` } : {};
  }

  override getClassName(): string {
    return classNames(
      super.getClassName(),
      this.getPlace()?.fullHeight && "fullHeight",
      this.useHeightForCalculateResizeBanner() && "fixedHeightBanner",
    );
  }

  // Slides

  protected onBannerClickHandler(banner: BannerImage): void {
    const { widgetProps } = this.props;
    // The widgetProps go along because the controller sends them on when it asks for the banner to
    // be hidden.
    this.sendScopeNotification(NotificationType.WIDGET_BANNER_CLICK, { ...banner, widgetProps });
  }

  /**
   * A video that plays by itself gets no delay from getDelay, so its end is what moves the
   * carousel on.
   */
  protected onVideoEnded(): void {
    this.carousel.current?.advance();
  }

  protected onVideoError({ id }: BannerImage): void {
    // Built on the latest state, as two videos may fail before the next render. One video can also
    // report twice, by its refused play and by its player; the set keeps its id once.
    this.setState(({ brokenVideos }) => ({ brokenVideos: [...new Set([...brokenVideos, id])] }));
  }

  /**
   * In milliseconds, or null where the end of the video decides. The check for broken videos has
   * to come first: a broken one that should play by itself would get null and, never ending, hold
   * the carousel up. A banner without a duration of its own takes that of the place: 0 with a
   * rotatePeriod of 5 gives 5000.
   */
  private getDelay(place: PlaceSettings, banner: BannerImage): number | null {
    if (this.state.brokenVideos.includes(banner.id)) return BROKEN_VIDEO_DELAY;
    if (banner.resourceType === BannerResourceType.VIDEO && banner.videoAutoplay) return null;
    return (banner.duration || place.rotatePeriod) * 1000;
  }

  protected renderVideo(banner: BannerImage, state: SlideState): VNode {
    return (
      <VideoSlide
        {...state}
        className={`${this.part("video")} isVideo`}
        banner={banner}
        onEnded={() => this.onVideoEnded()}
        onError={() => this.onVideoError(banner)}
      />
    );
  }

  /**
   * A slide that isn't active shows the still first frame, if there is one. The hidden image
   * fetches the moving one meanwhile, so that it is at hand when the slide arrives.
   */
  protected renderGif({ bannerImageUrl, gifFirstFrame }: BannerImage, { isActive }: SlideState): VNode {
    return (
      <>
        <img src={isActive ? bannerImageUrl : gifFirstFrame || bannerImageUrl} alt="" draggable={false} />
        {gifFirstFrame && <img className="loadGif" src={bannerImageUrl} alt="" hidden />}
      </>
    );
  }

  protected renderImage({ bannerImageUrl, name }: BannerImage): VNode {
    return this.createContainerByPrototype(ContainerType.IMAGE_LOADER_COMPONENT, {
      className: "bannerSlide",
      src: bannerImageUrl,
      preloaderComponent: <div className={this.part("spinner_block")}>{this.renderSpinner()}</div>,
      errorComponent: <div className={this.part("banner_name")}>{name}</div>,
    });
  }

  /**
   * The footer is mere text and no link of its own: renderSlide makes the whole card a button when
   * isLink is set.
   */
  protected renderTextCard({ name, text, isLink }: BannerImage): VNode {
    const Lines = this.getPrototypeComponent(ContainerType.CALCULATE_LINE_CLAMP_COMPONENT);
    return (
      <div className={this.part("banner_text")}>
        <div className={this.part("banner_text_header")}>{name}</div>
        <div className={this.part("banner_text_body")}>
          <Lines resizeUpdate={this.state.resizeTime} useResizeUpdate>
            {text}
          </Lines>
        </div>
        {isLink && (
          <div className={this.part("banner_text_footer")}>{this.getLocalizedText("pw-read-more")}</div>
        )}
      </div>
    );
  }

  /**
   * The order decides: a video stays a video even when isText is set, a text card goes before a
   * GIF, and any other resource type is drawn as an image.
   */
  private renderResource(banner: BannerImage, state: SlideState): VNode {
    if (banner.resourceType === BannerResourceType.VIDEO) return this.renderVideo(banner, state);
    if (banner.isText) return this.renderTextCard(banner);
    return banner.resourceType === BannerResourceType.GIF
      ? this.renderGif(banner, state)
      : this.renderImage(banner);
  }

  protected renderSlide(banner: BannerImage, state: SlideState): VNode {
    const { resourceType, name, isText, isLink, isDeepLink } = banner;
    const isVideo = resourceType === BannerResourceType.VIDEO;
    const className = classNames(
      this.part("banner_content"),
      isVideo && "isVideo",
      isText && "isText",
      isLink && "isLink",
      isDeepLink && "isDeepLink",
    );
    // A label would replace the content of a text card for a screen reader, and the card already
    // holds its name in its header.
    const aria = isText ? {} : { "aria-label": name };
    const content = this.renderResource(banner, state);
    // A banner that leads nowhere is a plain group, without a tap handler or a place in the tab
    // order.
    if (!isLink && !isDeepLink)
      return this.createContainerByPrototype(
        BaseContainerType.Panel,
        { className, aria, role: "group" },
        content,
      );
    // The keyboard reaches only slides that are wholly in view, not one that peeks in at the edge
    // or is out of sight.
    const tabIndex = state.sight === "whole" ? 0 : -1;
    const button = { className, aria, tabIndex, onTouchTap: () => this.onBannerClickHandler(banner) };
    return this.createContainerByPrototype(BaseContainerType.Button_deprecated, button, content);
  }

  /** The banners that get a slide. */
  protected createBannerSliders(place: PlaceSettings): BannerImage[] {
    // The filter reads the clock at each call, so a banner whose last day is over drops out at the
    // next render, and the carousel then gets another key.
    const formatter = plainFormats.dataFormatter;
    return place.bannerImages.filter((banner) =>
      filterBannerSlider(banner, (date) => formatter.convertServerDate(date)),
    );
  }

  /** The position that autoplay goes to. */
  protected customSlideToFunction(place: PlaceSettings, shown: BannerImage[], position: number): number {
    // Taken from the shown banners, because a priority has to stand at the index of its slide. The
    // model's bannersPriorityMap also counts banners that were filtered out.
    const priorities = shown.map(({ priority }) => priority);
    return getNextPosition(place, priorities, position);
  }

  protected renderCarousel(place: PlaceSettings): VNode {
    // The count, the key and the callbacks must all use this one list: a slide is an index into
    // it, and the lookups below rely on that index being in range.
    const shown = this.createBannerSliders(place);
    const isPhone = this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE;
    return (
      <Carousel
        // Other slides begin at the first.
        key={[place.id, ...shown.map(({ id }) => id)].join()}
        ref={this.carousel}
        place={place}
        count={shown.length}
        mayDrag={isPhone ? place.touchDrag : place.mouseDrag}
        getText={(key, args) => this.getLocalizedText(key, args)}
        getDelay={(slide) => this.getDelay(place, shown[slide]!)}
        getNext={(position) => this.customSlideToFunction(place, shown, position)}
        renderSlide={(slide, state) => this.renderSlide(shown[slide]!, state)}
      />
    );
  }

  // The page

  override allowSpinner(): boolean {
    return !this.state.widgetBannerScreenModel?.screenReady;
  }

  /**
   * The second box gives the place its height: padding in percent is measured by the width, so 500
   * by 150 gives 30%, whatever the slides have loaded so far.
   */
  override getContentBody(): ComponentChildren {
    const place = this.getPlace();
    if (!place) return null;
    return (
      <>
        <div ref={this.watchRoom} className={this.part("wrapper_content")}>
          {this.renderCarousel(place)}
        </div>
        <div
          className={this.part("proportional")}
          style={{ paddingBottom: `${100 * getProportion(place)}%` }}
        />
      </>
    );
  }

  /**
   * Draws nothing after an error, or once the place was looked for and not found. While the search
   * still runs, the base class draws as usual, so that a spinner can show.
   */
  override render(): ComponentChildren {
    const screen = this.state.widgetBannerScreenModel;
    const isMissing = screen?.bannerPlaceLoaded && !screen.bannerPlaceInfo;
    return isMissing || screen?.screenError ? null : super.render();
  }
}
