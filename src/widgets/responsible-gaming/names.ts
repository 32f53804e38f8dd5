/*
 * Ties the names that the limit pages use to types, so that models, notices and parameters looked
 * up by name come back typed. The module declarations merge with interfaces of the framework and
 * the registry and add no behaviour of their own.
 */
import type { BaseModel } from "#framework/BaseModel";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { RequestOptions } from "#web-api/BaseWebService";
import type { ReplyDocument } from "#web-api/replyDocument";
import type { LimitValues, WidgetResponsibleGamingContentModel } from "./models";

/** What the pages need of the root's screen model. */
interface LimitsScreenModel extends BaseModel {
  getCurrentTab(): string;
  getMoneyType(): number;
}

/** What they need of its web service. The options name the asking page's limit as `limitType`. */
export interface ResponsibleGamingWebService {
  getServerPlayerLimits(data: object, options: LimitsOptions): Promise<ReplyDocument>;
  changeServerPlayerLimits(data: object, options: LimitsOptions): Promise<ReplyDocument>;
}

/**
 * The limit type is required here, so a call to the service that leaves it out doesn't compile.
 */
export type LimitsOptions = RequestOptions & { limitType: string };

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_RESPONSIBLE_GAMING_CONTENT_MODEL]: WidgetResponsibleGamingContentModel;
    [ModelType.WIDGET_RESPONSIBLE_GAMING_SCREEN_MODEL]: LimitsScreenModel;
  }
}

/**
 * The key must be a field of the edited limits. The new value is unknown because those fields hold
 * booleans, numbers and strings, so a receiver has to narrow it first.
 */
declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.RESPONSIBLE_GAMING_TOGGLE_LIMIT_VALUE]: { key: keyof LimitValues };
    [NotificationType.RESPONSIBLE_GAMING_CHANGE_LIMIT_VALUE]: { key: keyof LimitValues; value: unknown };
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.responsibleGamingWebService]: ResponsibleGamingWebService;
    [ParamType.selfExclusionPeriods]: string[];
    [ParamType.wagerPeriods]: string[];
  }
}
