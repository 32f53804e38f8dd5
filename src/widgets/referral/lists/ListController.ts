/*
 * Keeps a paged list in step with the server, with filters, sorting and page held in the shared
 * model. Control runs through notifications: `setActivePage` writes the page and sends `request`
 * with a finished query, its handler calls `load`, and the outcome sets or clears `failed`. The
 * first query waits until all prerequisites are there and the filters have been filled from
 * storage or defaults. A subclass supplies the filter, the call and the parser, and the name in
 * its description selects the notifications, parameters and model fields.
 */
import { nextSorting, type Sorting } from "#kit/logic/table";
import { completeRange, type DateRange, moveRangeEnd, type RangeEnd } from "#shell/lists/dateRange";
import { type ListQuery, type SortNames, sortingInForce, toFilterText, toSortText } from "#shell/lists/query";
import { StoredFilters } from "#shell/lists/StoredFilters";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import type { Page, ReplyDocument } from "#web-api/replyDocument";
import { isGood, PageController } from "../PageController";
import { listNotices } from "./notices";
import { type ListName, type ListState, rangeOf, readList, toListFields } from "./state";

export interface ListDescription {
  name: ListName;
  sortNames: SortNames;
  storageKeys: Record<RangeEnd | "search", string>;
  /** The list is loaded anew whenever one of these arrives, also while its tab is hidden. */
  needs: Prerequisite[];
}

/** A list that the server filters, sorts and cuts into pages. */
export abstract class ListController extends PageController {
  protected readonly stored: StoredFilters;
  /** From then on the filters are the player's, whatever else arrives. */
  private hasFilters = false;

  constructor(
    scopeName: string,
    controllerName: string,
    private readonly description: ListDescription,
  ) {
    super(scopeName, controllerName);
    this.stored = new StoredFilters(this, description.storageKeys);

    const notices = listNotices[description.name];
    this.addScopeHandler(notices.changeSearch, (text) => this.changeSearch(text));
    this.addScopeHandler(notices.sendSearch, () => this.filterChanged());
    this.addScopeHandler(notices.changeDateStart, (date) => this.changeDate("startDate", date));
    this.addScopeHandler(notices.changeDateEnd, (date) => this.changeDate("endDate", date));
    this.addScopeHandler(notices.toggleSort, (column) => this.toggleSort(column));
    this.addScopeHandler(notices.changePage, (page) => this.setActivePage(page));
    this.addScopeHandler(notices.request, (query) => this.load(query));
    this.addScopeHandler(notices.success, () => this.updateList({ failed: false }));
    this.addScopeHandler(notices.failed, () => this.updateList({ failed: true }));
    // Registered once for the controller's whole life, so data that arrives later also gets here
    // while another tab is open.
    for (const need of description.needs) this.waitFor(need);
  }

  /** How many days the list looks back until the player chooses a start. */
  protected abstract getDefaultDays(): number;

  protected abstract createFilter(list: ListState): Record<string, unknown>;

  protected abstract call(query: ListQuery): Promise<ReplyDocument>;

  protected abstract parse(reply: ReplyDocument): Page<unknown>;

  protected get list(): ListState {
    return readList(this.description.name, this.model.fields);
  }

  protected updateList(changes: Partial<ListState>): void {
    this.model.update(toListFields(this.description.name, changes));
  }

  // Getting ready

  protected initialPage(): void {
    this.hasFilters = false;
    // Page 0 marks a list that hasn't been asked for, which the view shows as loading.
    this.updateList({ ...this.getDefaultSorting(), activePage: 0, failed: false });
    if (this.isGuest()) return;
    for (const need of this.description.needs) if (!need.isThere(this)) need.ask(this);
    // Needed when everything is there already, as no arrival would then set off the first request.
    this.checkScreenReady();
  }

  /**
   * The next time the list is ready, its filters are filled anew from storage and defaults.
   */
  override dropRequests(): void {
    this.hasFilters = false;
    super.dropRequests();
  }

  reload(): void {
    const { activePage } = this.list;
    this.loads.reset();
    // A list that has a page asks for the same one again. Without a page it starts over, but only
    // on the current tab; a hidden one is left alone.
    if (activePage) this.setActivePage(activePage);
    else if (this.model.getCurrentTab() === this.getPageName()) this.initialPage();
  }

  private waitFor({ arrived = [], failed, isThere }: Prerequisite): void {
    for (const notice of arrived) this.setWidgetsScopeNoteHandler(notice, () => this.checkScreenReady());
    if (!failed) return;
    // A failed prerequisite fails the list only if its data is missing. If earlier data is still
    // there, the list makes do with that, and gets ready unless it is already.
    this.setWidgetsScopeNoteHandler(failed, () => {
      if (!isThere(this)) this.updateList({ failed: true });
      else if (!this.model.fields[this.readyFlag]) this.checkScreenReady();
    });
  }

  /**
   * On the first readiness the filters are filled and page 1 is requested. On a later one the
   * filters stay and the current page is loaded again: a player on page 3 remains there. Until
   * then no request is sent and the screen is set to not ready.
   */
  protected checkScreenReady(): void {
    const areThere = this.description.needs.every((need) => need.isThere(this));
    const isReady = areThere && !this.clientModel.getUserDetailsRequested();
    if (isReady && this.hasFilters) this.setActivePage(this.list.activePage);
    else if (isReady) {
      this.hasFilters = true;
      this.updateDefaultValues();
      this.filterChanged();
    }
    this.setScreenReady(isReady);
  }

  /**
   * Writes to the model and not to storage, so a computed start date isn't kept as if the player
   * had chosen it.
   */
  protected updateDefaultValues(): void {
    this.updateList({ searchValue: this.getDefaultSearchValue() });
    this.updateRange(this.getDefaultDateValue());
  }

  protected getDefaultSearchValue(): string {
    const search = this.stored.read(this.description.storageKeys.search);
    return typeof search === "string" ? search : "";
  }

  protected getDefaultDateValue(): DateRange {
    const range = this.stored.readRange();
    // Only the start is completed from the default number of days. The end stays as stored, so a
    // missing end remains open.
    return { ...range, startDate: completeRange(range, this.getDefaultDays()).startDate };
  }

  // Filters

  protected changeSearch(searchValue: string): void {
    // Sends no request by itself: that is left to `sendSearch` or to an override.
    this.updateList({ searchValue });
  }

  protected changeDate(end: RangeEnd, date: Date | null): void {
    // The model must hold the new range before `filterChanged`, because the query is built from
    // the model.
    const changes = moveRangeEnd(rangeOf(this.list), end, date);
    this.updateRange(changes);
    this.stored.writeRange(changes);
    this.filterChanged();
  }

  private updateRange({ startDate, endDate }: Partial<DateRange>): void {
    this.updateList({ dateStartValue: startDate, dateEndValue: endDate });
  }

  private getDefaultSorting(): Sorting {
    const { name } = this.description;
    return {
      sortField: this.getScopeParam(`${name}UnsortedFilterSortField`),
      sortOrder: this.getScopeParam(`${name}UnsortedFilterSortOrder`),
    };
  }

  private toggleSort(column: string): void {
    this.updateList(sortingInForce(nextSorting(this.list, column), this.getDefaultSorting()));
    this.filterChanged();
  }

  protected filterChanged(): void {
    // The old page may no longer exist: if a filter cuts 5 pages down to 2, page 4 would be beyond
    // the end.
    this.setActivePage(1);
  }

  // Pages

  protected setActivePage(activePage: number): void {
    // The page has to be written first, as `createRequestData` reads it back from the list.
    this.updateList({ activePage });
    this.sendScopeNotification(listNotices[this.description.name].request, this.createRequestData());
  }

  protected createRequestData(): ListQuery {
    const { list } = this;
    const { name, sortNames } = this.description;
    // Spaces are trimmed for the query only. The model keeps " ab " as typed, so the input doesn't
    // change under the player's hands, while the filter gets "ab".
    return {
      page: list.activePage,
      "per-page": this.getScopeParam(`${name}ItemsPerPage`),
      sort: toSortText(sortingInForce(list, this.getDefaultSorting()), sortNames),
      filter: toFilterText(this.createFilter({ ...list, searchValue: list.searchValue.trim() })),
    };
  }

  private load(query: ListQuery): Promise<void> {
    const { name } = this.description;
    const { success, failed } = listNotices[name];
    return this.loads.send({
      flag: `${name}Requested`,
      whenBusy: "next",
      query,
      call: () => this.call(query),
      read: (reply) => {
        // A reply that is refused leaves the former rows and page info in the model.
        if (!isGood(reply)) return undefined;
        const page = this.parse(reply);
        // For "invitedPlayers" the fields are `invitedPlayers` and `invitedPlayersPageInfo`. The
        // empty object keeps the page count of an earlier reply from staying behind.
        this.model.update({ [name]: page.list, [`${name}PageInfo`]: page.pageInfo ?? {} });
        return page;
      },
      success,
      failed,
    });
  }
}
