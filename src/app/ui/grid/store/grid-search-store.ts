import { Injectable } from '@angular/core';
import { isEqualDeep } from '@app/core/utils/records';
import { Subject } from 'rxjs';
import { GridRecord, recordId } from '../model/record';
import {
  Pager,
  SearchControls,
  SearchResponse,
  SortInstruction,
  SortingDirection,
} from '../model/search';
import { GridColumnStore } from './grid-column-store';

/** What the list is searched for, and the records found. */
@Injectable()
export abstract class GridSearchStore extends GridColumnStore {
  scrollTop = 0;
  /** The record that led away from the list. */
  openedId: string | null = null;
  readonly sortingChanged$ = new Subject<SortInstruction[]>();

  /** Whether a search with these controls finds what one with the present controls does. */
  isSameSearch(controls: SearchControls): boolean {
    return isEqualDeep(this.questionOf(controls), this.questionOf(this.state.controls));
  }

  /** Filters at rest ask for nothing, and the total is part of the answer. */
  private questionOf({ sorting, searchTerm, pagination, filters }: SearchControls) {
    const { pageIndex, pageSize } = pagination;
    const asking = Object.values(filters).filter(
      ({ id, values }) =>
        values.some((value) => value !== null) &&
        !isEqualDeep(values, this.getDefaultFilterValues(id)),
    );
    const values = Object.fromEntries(asking.map((filter) => [filter.id, filter.values]));
    return { sorting, searchTerm, pageIndex, pageSize, values };
  }

  /** For the first search of a visit: preselected values take the place of the filters' own. */
  usePreselectedValues(): SearchControls {
    const changes = Object.values(this.state.controls.filters)
      .filter(({ preselectedValues }) => preselectedValues?.length)
      .map(({ id, preselectedValues }) => ({ id, values: preselectedValues ?? [] }));
    if (changes.length) {
      const controls = this.withValues(changes);
      this.setControls(controls, this.filterMarks(controls));
    }
    return this.state.controls;
  }

  /** Answers whether other records came than were there. */
  receiveSearchResponse({ records, pager }: SearchResponse): boolean {
    const { controls } = this.state;
    // The page belongs to the user, who may have turned it since this answer was asked for.
    const pagination = pager ? { ...controls.pagination, total: pager.total } : controls.pagination;
    const isOtherPage = !isSameList(records, this.state.records);
    this.setControls(
      { ...controls, pagination },
      { records, recordCount: records.length, ...(isOtherPage && { swipeDirections: {} }) },
    );
    if (isOtherPage) this.clearSelectedRecords();
    if (isBeyondEnd(pagination, records)) {
      this.handlePaginationEvent(Pager._setToLastPage(pagination));
    }
    return isOtherPage;
  }

  clearRecords(): void {
    this.setState({ records: [], recordCount: 0, swipeDirections: {} });
    this.clearSelectedRecords();
  }

  handlePaginationEvent(pagination: Pager): void {
    this.setControls({ ...this.state.controls, pagination });
    this.triggerExecution();
  }

  setScrollTop(scrollTop: number): void {
    this.scrollTop = scrollTop;
  }

  sortByApiSortKey(key: string, defaultDirection?: SortingDirection | null): void {
    const controls = this.reducers.sortByProperty(key, this.state.controls, defaultDirection);
    this.setSorting(controls.sorting);
  }

  setSortDirection(direction: SortingDirection): void {
    const [current, ...others] = this.state.controls.sorting;
    this.setSorting(current ? [{ ...current, direction }, ...others] : []);
  }

  private setSorting(sorting: SortInstruction[]): void {
    this.setControls(SearchControls.fromFirstPage({ ...this.state.controls, sorting }));
    this.sortingChanged$.next(sorting);
    this.triggerExecution();
  }

  executeSearch(searchTerm: string | null | undefined, run = true): void {
    const controls = SearchControls.fromFirstPage({
      ...this.state.controls,
      searchTerm: searchTerm || null,
    });
    this.setControls(controls, { elements: this.evaluateElements({ controls }) });
    if (run) this.triggerExecution();
  }

  /** A page that is being left searches for nothing more. */
  clearSearchTerm(isLeaving = false): void {
    this.executeSearch(null, !isLeaving);
  }
}

function isSameList(records: readonly GridRecord[], others: readonly GridRecord[]): boolean {
  return (
    records.length === others.length &&
    records.every((record, index) => {
      const other = others[index];
      return (
        record === other || (recordId(record) !== null && recordId(record) === recordId(other))
      );
    })
  );
}

/** Fewer records match than when the page was turned. */
function isBeyondEnd(pagination: Pager, records: readonly GridRecord[]): boolean {
  const lastPage = Pager._setToLastPage(pagination).pageIndex;
  return !records.length && pagination.total > 0 && pagination.pageIndex > lastPage;
}
