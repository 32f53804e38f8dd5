/*
 * Finds the banner place for the screen model and acts on taps. Under the QT wrapper the places
 * come from the host's props; elsewhere they come from a command, which is sent only when an id or
 * a code is set. Both ways meet in setPlaces, which keeps the whole set and picks one place from
 * it, so a later change of id or code can be met without a request. A tap leads to a link, to an
 * iframe or to a page of the client.
 */
import type { Notice } from "#framework/notices";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { getPlayerId } from "#framework/requests/playerChanges";
import { wait } from "#framework/timing";
import type { WidgetProps } from "#framework/widget/WidgetRootModel";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ClientStateChange } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import { camelCaseKeysDeep } from "#services/helper/serverValues";
import { withScheme } from "#services/page/addressChecks";
import { MountedScreenController } from "#shell/waiting/MountedScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { type BannerImage, type BannerPlace, type BannerPlaces, banners } from "#web-api/banners";
import { promotions } from "#web-api/promotions";
import type { ReplyDocument } from "#web-api/replyDocument";
import { BannerDeepLinkPageType } from "./codes";
import type { BannerProps, WidgetBannerRootModel } from "./models";
import { findBannerPlaceInfo } from "./place";

export type BannerClick = Partial<BannerImage> & { widgetProps?: WidgetProps };

/** A page that opens later would come between the player and something else. */
const NAME_TIME = 2000;

/** Finds the widget's place among those of the host or the web API, and leads where a tapped banner points. */
export class WidgetBannerScreenController extends MountedScreenController {
  private readonly requests = new GuardedRequests(this, () => this.screenModel);
  /** Those that the shown place was taken from. */
  private places?: BannerPlaces;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_BANNER_SCREEN_CONTROLLER);
    this.addScopeHandler(NotificationType.WIDGET_BANNER_CLICK, (click) => this.handleBannerClick(click));
    this.addScopeHandler(NotificationType.WIDGET_PROPS_CHANGED, (changed) => {
      // Asks whether the key is there, not what it holds, so a change to null counts too.
      if ("bannerPlaceId" in changed || "bannerPlaceCode" in changed) this.handlePlaceNamed();
    });
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_BANNER_PLACES_CHANGED, () => {
      // Has to come before initWidget, which sends no request while places are kept. The reset
      // alone forgets them only for a change of player.
      this.forgetPlaces();
      this.resetWidget();
      this.initWidget();
    });
    // The former ones stay until those in the new language are there: the page below would jump.
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () => {
      // Under QT no request would bring the places back, so they have to be kept.
      if (this.isWrapper(PlatformType.QT)) return;
      // Clears the kept set, as the request would otherwise return at once, but leaves
      // bannerPlaceLoaded alone, unlike forgetPlaces. That keeps the old banners in view, and they
      // stay even if the request fails.
      this.places = undefined;
      this.requests.reset();
      this.requestBannerPlaceInfo();
    });
    // Props from the host count only until a place has been looked up; later ones are passed over
    // until forgetPlaces clears the flag.
    this.setWidgetsScopeNoteHandler(
      NotificationType.WIDGET_BANNER_INFO_JSON_CHANGED as Notice<BannerProps>,
      (props) => this.screenModel.getBannerPlaceLoaded() || this.onUpdateProps(props),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_BANNER_SCREEN_MODEL);
  }

  private get rootModel() {
    return this.getScopeModel<WidgetBannerRootModel>(ModelType.WIDGET_ROOT_MODEL)!;
  }

  private isWrapper(wrapper: string): boolean {
    return this.getWidgetsScopeParam(ParamType.wrapper) === wrapper;
  }

  // Getting ready

  protected override getPrerequisites() {
    return this.clientModel.getWebApiUrl() ? [SharedData.lobbyOptions] : [];
  }

  /**
   * The notice tells only of later changes, so what the host had set before the mount is picked up
   * here.
   */
  protected override handleWidgetMounded(): void {
    super.handleWidgetMounded();
    this.onUpdateProps(this.rootModel.getBannerProps());
  }

  override initWidget(): void {
    super.initWidget();
    this.requestBannerPlaceInfo();
  }

  override resetWidget(change?: ClientStateChange): void {
    this.requests.reset();
    this.screenModel.batch(() => {
      // Places are requested for one player, so another player needs new ones. Otherwise they are
      // kept, and the next initWidget sends no request.
      if (change?.playerIdChanged) this.forgetPlaces();
      super.resetWidget();
      this.screenModel.setScreenError(false);
    });
  }

  /**
   * A place that was looked for and not found never makes the screen ready; the view draws nothing
   * for it.
   */
  protected override checkScreenReady(): void {
    const { bannerPlaceLoaded, bannerPlaceInfo } = this.screenModel.fields;
    if (bannerPlaceLoaded && bannerPlaceInfo) super.checkScreenReady();
  }

  /** Nobody misses a banner, so one that can't be loaded just stays away. */
  protected override showScreenError(): void {
    this.screenModel.setScreenError(true);
  }

  // The place

  private isPlaceNamed(): boolean {
    // Only null means "not named". An id of "" passes here, and findBannerPlaceInfo then goes by
    // the code.
    const { bannerPlaceId, bannerPlaceCode } = this.rootModel.fields;
    return bannerPlaceId !== null || bannerPlaceCode !== null;
  }

  private handlePlaceNamed(): void {
    if (this.places) this.setPlaces(this.places);
    else this.requestBannerPlaceInfo();
  }

  private forgetPlaces(): void {
    this.places = undefined;
    // With the flag down, props of the host are let in again and a failed request shows as an
    // error.
    this.screenModel.setBannerPlaceLoaded(false);
  }

  protected requestBannerPlaceInfo(): void {
    // Whoever wants fresh places has to clear this.places first, or the call ends here.
    if (this.isWrapper(PlatformType.QT) || !this.isPlaceNamed() || this.places) return;
    const { bannerPlaceId: placeId, bannerPlaceCode: placeCode } = this.rootModel.fields;
    const query = { placeId, placeCode, playerId: this.clientModel.getPlayerId() };
    this.requests.send({
      kind: "places",
      call: () => this.executeParentScopeCommand<BannerPlaces>(CommandType.GET_BANNER_PLACES_CMD, query),
      read: (places) => places,
      // The id and the code are read again in setPlaces, so a name that changed during the request
      // is the one that counts.
      success: ({ data }) => this.setPlaces(data),
      failed: ({ error }) => {
        // Banners that are already in view outlast a failed reload, such as that after a change of
        // language.
        if (this.screenModel.getBannerPlaceLoaded()) return;
        this.showScreenError();
        this.showError(error);
      },
    });
  }

  protected onUpdateProps(props: BannerProps | null): void {
    if (!props || !this.isWrapper(PlatformType.QT)) return;
    const { bannerInfo, bannerInfoJson } = props;
    try {
      // The document goes before the text when both are given. Text that isn't valid JSON throws,
      // and ends below as a screen error.
      if (bannerInfo && typeof bannerInfo === "object") this.parseAndSetBannerInfo(bannerInfo);
      else if (bannerInfoJson) this.parseAndSetBannerInfo(JSON.parse(bannerInfoJson));
    } catch (error) {
      this.showScreenError();
      this.showInternalError(error);
    }
  }

  protected parseAndSetBannerInfo(document: ReplyDocument): void {
    this.setPlaces(banners.bannersDataParser.parseBannerPlaceInfoData(camelCaseKeysDeep(document)));
  }

  private setPlaces(places: BannerPlaces): void {
    // Kept even while no place is named, so that handlePlaceNamed can choose from them once an id
    // or a code arrives.
    this.places = places;
    const { bannerPlaceId, bannerPlaceCode } = this.rootModel.fields;
    if (this.isPlaceNamed())
      this.setBannerPlaceInfo(findBannerPlaceInfo(places.byId, bannerPlaceId, bannerPlaceCode));
  }

  /**
   * Null is a result too: the place counts as looked for, with no priorities and a total of 0.
   * Priorities 1, 8 and 1 give a total of 10.
   */
  protected setBannerPlaceInfo(place: BannerPlace | null): void {
    const priorities = place?.bannerImages.map(({ priority }) => priority) ?? [];
    this.screenModel.update({
      bannerPlaceLoaded: true,
      bannerPlaceInfo: place,
      bannersPriorityMap: priorities,
      bannersTotalPriority: priorities.reduce((total, priority) => total + priority, 0),
    });
    // Reads the fields written just above, so it has to come after the update.
    this.checkScreenReady();
  }

  // Taps

  protected async handleBannerClick(click: BannerClick): Promise<void> {
    // A field that is left out takes the default here, so a click without isDeepLink is treated as
    // a deep link. An explicit false or null stays as it is.
    const { isDeepLink = true, isIframe = true, linkUrl = "", widgetProps } = click;
    if (isDeepLink) return this.openDeepLink(click);
    // A guest's address gets no additional parameters. Those of a player are copied, so that
    // adding to the query doesn't alter the client's own object.
    const query = this.clientModel.getGuest() ? {} : { ...this.clientModel.getAdditionalExternalURLParams() };
    const url = this.getWidgetsScopeParam(ParamType.widgetCommonHelper).buildURL(withScheme(linkUrl), query);
    // An address that would run as a script comes back empty.
    if (!url) return;
    if (!isIframe) return this.sendWidgetsScopeNotification(NotificationType.OPEN_LINK, { url });
    const className = this.isWrapper(PlatformType.HTML5) ? "bannerIframe" : null;
    this.sendWidgetsScopeNotification(NotificationType.OPEN_IFRAME, { url, className });
    if (widgetProps) this.sendWidgetsScopeNotification(NotificationType.W_B_HIDE_BANNER, widgetProps);
  }

  private async openDeepLink(click: BannerClick): Promise<void> {
    // Remembered before the wait, so that the page isn't opened for a player who has come in
    // meanwhile.
    const playerId = getPlayerId(this);
    // Waits for the promotion's name, but no longer than NAME_TIME; after that the page opens
    // without it.
    const additional = await Promise.race([this.getAdditionalDeepLinkOptions(click), wait(NAME_TIME)]);
    // A website may have drawn the banner again since, or closed it. Only another widget is in the way.
    const screens = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_SCREENS_MODEL);
    const isHere = screens.hasActiveWidgets(this.getScopeName()) || !document.querySelector(".poker-widget");
    if (playerId !== getPlayerId(this) || !isHere) return;
    // What was looked up is spread last and wins over an option of the same name in the click.
    this.sendWidgetsScopeNotification(NotificationType.SHOW_APPLICATION_PAGE, {
      deepLinkPageType: click.deepLinkPageType ?? undefined,
      deepLinkOptions: { ...click.deepLinkOptions, ...additional },
    });
  }

  /** The client titles a promotion's page before it has loaded it. */
  protected async getAdditionalDeepLinkOptions({ deepLinkPageType, deepLinkOptions }: BannerClick) {
    // Other pages need no lookup, so the race above ends at once with nothing to add.
    if (deepLinkPageType !== BannerDeepLinkPageType.OPEN_PROMO_ITEM) return {};
    const reply = await promotions.promotionsWebService.getPromotion(String(deepLinkOptions?.promotionId));
    const found = await promotions.promotionsDataParser.parsePromotionData(reply);
    // Neither an error reply nor an empty list stops the page from opening; it just gets no name.
    return "errors" in found ? {} : { promotionName: found[0]?.name };
  }
}
