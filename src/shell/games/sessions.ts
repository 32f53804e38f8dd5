import type { PokerWidgetBaseController as Widget } from "#framework/widget/PokerWidgetBaseController";
import * as CasinoDeviceType from "#registry/codes/CasinoDeviceType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { casino, type GameSession } from "#web-api/casino";
import type { ReplyDocument } from "#web-api/replyDocument";

/** The key of the one game that is not asked for by its id. */
export const SPORTSBOOK = "sportsbook";

/** In place of a currency code: the operator chooses. */
export const NO_CURRENCY = -1;

export interface SessionRequest {
  id: string | number;
  key?: string | null;
  isDemo: boolean;
  currency: string | number;
}

const getDeviceType = (widget: Widget) =>
  widget.getParam(ParamType.mobileDetect).mobile() ? CasinoDeviceType.MOBILE : CasinoDeviceType.DESKTOP;

/** What the operator wants to know with every list of games and every session. */
export function getAudience(widget: Widget) {
  return {
    deviceType: getDeviceType(widget),
    locale: widget.getWidgetsScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL).getLocale(),
  };
}

/** A sportsbook is a demo for guests and for nobody else. */
export function requestSession(widget: Widget, game: SessionRequest): Promise<ReplyDocument> {
  const { id, key, isDemo, currency } = game;
  const isGuest = widget.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL).getGuest();
  const ofSportsbook = isGuest ? "openDemoSportsbookGame" : "openSportsbookGame";
  const ofCasino = isDemo ? "openDemoGame" : "openRealGame";
  const operation = key === SPORTSBOOK ? ofSportsbook : ofCasino;
  const chosen = currency && Number(currency) !== NO_CURRENCY ? { currency } : {};
  return casino.casinoWebService[operation](id, { ...getAudience(widget), ...chosen });
}

export const readSession = (reply: ReplyDocument): GameSession =>
  casino.casinoDataParser.parseCreateSessionData<GameSession>(reply);
