/*
 * Decides when a page of winners is asked for and what becomes of the answer. Opening the widget
 * or nearing the end of the list leads to a request notice, which the data controller answers with
 * success or failure. A page that comes is joined to the winners in the screen model, which the
 * view mirrors; a failure leaves them there and shows an error. The time of the first request is
 * kept, so that all pages are cut from the same span.
 */
import { uniqBy } from "es-toolkit";
import { reasonOf } from "#framework/errors";
import type { RequestResult } from "#framework/requests/calls";
import { type Refusal, readFirstError } from "#framework/requests/readFieldErrors";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import type { ReplyDocument } from "#web-api/replyDocument";
import { tournaments } from "#web-api/tournaments";
import { getWinnersFilter } from "./times";

/** Collects the winners page by page. They are the same for every player, so they outlast a reset. */
export class PokerWidgetSpinTopWinnersScreenController extends ScreenController {
  /**
   * There once any page has come, as the page number starts at 0. Asking for the next page then
   * means asking for page 1.
   */
  private readonly firstPage: Prerequisite = {
    isThere: () => this.screenModel.getCurrentPage() > 0,
    ask: () => this.requestNextPage(),
  };

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_GET_SPIN_TOP_WINNERS_SUCCESS, ({ data }) => this.addPage(data));
    this.addScopeHandler(NotificationType.PW_GET_SPIN_TOP_WINNERS_FAILED, (result) =>
      this.showFailure(result),
    );
    this.addScopeHandler(NotificationType.PW_LOAD_SPIN_TOP_WINNERS_NEXT_PAGE, () => {
      const { currentPage, pageCount } = this.screenModel.fields;
      // The view may send this notice many times while the player scrolls. The first check drops
      // those that come during a request, the second those after the last page: with page 2 of 2
      // here, nothing is sent.
      if (!this.isRequested() && currentPage < pageCount) this.requestLists();
    });
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_MODEL);
  }

  private isRequested(): boolean {
    return this.getScopeModel(ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_MODEL).getSpinTopWinnersRequested();
  }

  protected override getPrerequisites() {
    return [this.firstPage, SharedData.currencies];
  }

  override initWidget(): void {
    this.requestLists();
  }

  protected requestLists(): void {
    // Without a first page, nothing is asked for on this line, because the prerequisites include
    // that page and ask for it themselves. Asking here too would send the request twice.
    if (this.firstPage.isThere(this)) this.requestNextPage();
    this.prerequisites.request();
  }

  private requestNextPage(): void {
    const query = { page: this.screenModel.getCurrentPage() + 1, filter: this.getSpinTopWinnersFilter() };
    this.sendScopeNotification(NotificationType.PW_GET_SPIN_TOP_WINNERS_REQUEST, query);
  }

  protected getSpinTopWinnersFilter(): string {
    // A time of 0 means that none is kept yet. Later pages reuse the first moment; with a fresh
    // one the span would shift between requests, and winners could slip from one page to another.
    const time = this.screenModel.getCurrentTime() || Date.now();
    this.screenModel.setCurrentTime(time);
    return getWinnersFilter(time, this.getParam(ParamType.countDaysSpinTopWinners));
  }

  protected override checkScreenReady(): void {
    // Holds back the parent's check while there are no winners or a request is still running.
    if (this.screenModel.getTournamentMember().length && !this.isRequested()) super.checkScreenReady();
  }

  /** New wins push the older ones on to the next page, so a page may begin with some that are here already. */
  private addPage(reply: ReplyDocument): void {
    const { data, meta } = tournaments.tournamentDataParser.parseSpinWinnersData(reply);
    // A reply that doesn't give its page number is taken for the page after the last one.
    const { currentPage = this.screenModel.getCurrentPage() + 1, pageCount } = meta;
    // Page 1 starts the list afresh, and later pages are added to it.
    const before = currentPage === 1 ? [] : this.screenModel.getTournamentMember();
    // Of two winners with the same id the earlier one stays in its place: a, b followed by b, c
    // gives a, b, c.
    this.screenModel.update({
      currentPage,
      pageCount,
      tournamentMember: uniqBy([...before, ...data], ({ id }) => id),
    });
    this.checkScreenReady();
  }

  private showFailure({ success, data, error: loss }: RequestResult): void {
    // First, or the error would take the place of the winners that are here.
    this.checkScreenReady();
    // Here success only means that a reply came; it may still be a refusal. Its errors are read
    // first, message before detail, and then its own message. Without a reply, the reason is taken
    // from the error.
    const reason = success
      ? (readFirstError(data, ["message", "detail"])?.text ?? (data as Refusal).message)
      : reasonOf(loss);
    const text = reason ? String(reason) : this.getLocalizedText("pw-spin-top-winners-request-failed");
    const screen = { widgetScope: this.getScopeName(), onRefresh: () => this.requestLists() };
    // Once winners are here, the error carries only its text. Before the first page there is
    // nothing to keep on the screen, so the error also names the widget's scope and brings a way
    // to ask again.
    const error = this.firstPage.isThere(this) ? { text } : { text, screen };
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, error);
  }
}
