import { modelWith, withFields } from "#framework/modelWith";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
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

export class WidgetBannerRootModel extends withFields(WidgetRootModel, {
  ...bannerSettings,
  bannerProps: null as BannerProps | null,
}) {}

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
