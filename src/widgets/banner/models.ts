import { modelWith, withFields } from "#framework/modelWith";
import { type WidgetProps, WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as ModelType from "#registry/ModelType";
import type { BannerPlace } from "#web-api/banners";
import type { ReplyDocument } from "#web-api/replyDocument";

/** How the native client hands over all places: as a document, or as its JSON text. */
export interface BannerProps {
  bannerInfo?: ReplyDocument | null;
  bannerInfoJson?: string | null;
}

/** The properties that a setting of the widget type stands in for. */
export const bannerSettings = {
  bannerPlaceId: null as string | number | null,
  bannerPlaceCode: null as string | null,
  bannerInfoJson: null as string | null,
  bannerInfo: null as ReplyDocument | null,
};

/** A place that is named by its code counts more than the id in the settings. */
const withOwnPlace = (props?: WidgetProps) =>
  props?.bannerPlaceCode ? { ...props, bannerPlaceId: props.bannerPlaceId ?? null } : props;

export class WidgetBannerRootModel extends withFields(WidgetRootModel, {
  ...bannerSettings,
  bannerProps: null as BannerProps | null,
}) {
  override updateProps(...[props, ...rest]: Parameters<WidgetRootModel["updateProps"]>): void {
    super.updateProps(withOwnPlace(props), ...rest);
  }

  override setProps(...[props, ...rest]: Parameters<WidgetRootModel["setProps"]>): void {
    super.setProps(withOwnPlace(props), ...rest);
  }
}

export class WidgetBannerScreenModel extends modelWith(
  ModelType.WIDGET_BANNER_SCREEN_MODEL,
  {
    isShown: false,
    screenReady: false,
    screenError: false,
    /** The place was looked for, found or not. */
    bannerPlaceLoaded: false,
    bannerPlaceInfo: null as BannerPlace | null,
    bannersPriorityMap: [] as number[],
    bannersTotalPriority: 0,
  },
  { async: false },
) {}
