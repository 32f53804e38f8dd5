/*
 * Tries a list of addresses one after another with an Image outside the page and draws the first
 * that loads as a CSS background. New props pass through getDerivedStateFromProps, which sets the
 * list and starts the state over; the mount and update hooks then call load. A failed address only
 * moves the index on, and the update this causes loads the next. At most one Image has live
 * handlers at a time.
 */
import { type ComponentChildren, cloneElement, type VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as ImageLoaderStatus from "#registry/codes/ImageLoaderStatus";
import { cssUrl } from "../logic/cssUrl";
import "./ImageLoaderComponent.css";

interface ImageLoaderProps {
  src?: string | null;
  /** File extensions to try before the one of `src`. */
  alternativeExtension?: string[] | null;
  /** The element that shows the picture as its background. */
  imageComponent?: VNode;
  /** What stands in the picture's place; null leaves it empty. */
  pendingComponent?: ComponentChildren;
  preloaderComponent?: ComponentChildren;
  errorComponent?: ComponentChildren;
  onLoad?: (event: Event) => void;
  /**
   * Called once for a list, when its last address has failed; earlier failures aren't reported.
   */
  onError?: (event: Event | string) => void;
}

interface ImageLoaderState {
  /** In the order in which they are tried. */
  addresses: string[];
  status: (typeof ImageLoaderStatus)[keyof typeof ImageLoaderStatus];
  addressIndex: number;
}

/** A picture that shows once it's loaded. */
export class ImageLoaderComponent extends BaseComponent<ImageLoaderProps, ImageLoaderState> {
  override state: ImageLoaderState = { addresses: [], status: ImageLoaderStatus.PENDING, addressIndex: 0 };

  private image: HTMLImageElement | undefined;

  /**
   * Compares the lists by their text, as listAddresses builds a new array each time. Null keeps
   * the old array, whose identity componentDidUpdate checks; otherwise each redraw would begin the
   * loading anew.
   */
  static getDerivedStateFromProps(props: ImageLoaderProps, state: ImageLoaderState): ImageLoaderState | null {
    const addresses = listAddresses(props);
    if (addresses.join() === state.addresses.join()) return null;
    return {
      addresses,
      status: addresses.length ? ImageLoaderStatus.LOADING : ImageLoaderStatus.PENDING,
      addressIndex: 0,
    };
  }

  override onComponentMounted(): void {
    this.load();
  }

  override componentDidUpdate(_props: ImageLoaderProps, previous: ImageLoaderState): void {
    const { addresses, addressIndex } = this.state;
    if (previous.addresses !== addresses || previous.addressIndex !== addressIndex) this.load();
  }

  override onComponentUnmounting(): void {
    this.dropImage();
  }

  private getAddress(): string {
    return this.state.addresses[this.state.addressIndex]!;
  }

  private load(): void {
    this.dropImage();
    // With an empty list the status is PENDING and there is no address to load.
    if (this.state.status !== ImageLoaderStatus.LOADING) return;
    this.image = new Image();
    this.image.onload = this.handleLoad;
    this.image.onerror = this.handleError;
    this.image.src = this.getAddress();
  }

  /**
   * Takes the handlers off, so that a picture still on its way can't report into a later state or
   * an unmounted component.
   */
  private dropImage(): void {
    if (this.image) this.image.onload = this.image.onerror = null;
    this.image = undefined;
  }

  private handleLoad = (event: Event): void => {
    this.dropImage();
    this.setState({ status: ImageLoaderStatus.LOADED });
    this.props.onLoad?.(event);
  };

  private handleError = (event: Event | string): void => {
    const { addresses, addressIndex } = this.state;
    this.dropImage();
    // With ["a.webp", "a.png"] a failure at index 0 moves on to 1 while the status stays LOADING;
    // a failure at 1 ends in FAILED.
    if (addressIndex < addresses.length - 1) {
      this.setState({ addressIndex: addressIndex + 1 });
      return;
    }
    this.setState({ status: ImageLoaderStatus.FAILED });
    this.props.onError?.(event);
  };

  private renderImage(): VNode {
    const { imageComponent = <div /> } = this.props;
    const style =
      this.state.status === ImageLoaderStatus.LOADED ? { backgroundImage: cssUrl(this.getAddress()) } : {};
    // The class name and style given here replace those the element brings along.
    return cloneElement(imageComponent, { className: "image", style });
  }

  override render(): VNode {
    const { className, children, pendingComponent, preloaderComponent, errorComponent } = this.props;
    const standIns = {
      pending: pendingComponent,
      loading: preloaderComponent,
      loaded: undefined,
      failed: errorComponent,
    };
    const standIn = standIns[this.state.status];
    return (
      <div className={classNames("image-loader", className)}>
        {standIn === undefined ? this.renderImage() : standIn}
        {children}
      </div>
    );
  }
}

/**
 * "a/b.png" with ["webp"] gives ["a/b.webp", "a/b.png"].
 */
function listAddresses({ src, alternativeExtension }: ImageLoaderProps): string[] {
  if (!src) return [];
  const address = String(src);
  const stem = address.slice(0, Math.max(address.lastIndexOf("."), 0));
  return [...(alternativeExtension ?? []).map((extension) => `${stem}.${extension}`), address];
}
