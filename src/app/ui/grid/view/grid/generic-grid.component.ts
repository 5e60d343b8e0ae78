/*
 * Keeps one list running: controls that change in the store become searches of the data service,
 * and each response goes back into the store, from whose view the list is drawn. Starting follows
 * a fixed order: the store takes the configuration, the subscriptions are made, and only then does
 * the first search wait for the service to be initialized. Measuring heights and storing the
 * scroll position run beside this through debounced subjects. The scroll position and the id of
 * the opened record are kept in the store, not here, so that a returning user finds his place
 * again.
 */
import {
  Component,
  ElementRef,
  Injector,
  OnDestroy,
  OnInit,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { FlexJustification } from '@app/core/common/constants';
import { WindowService } from '@app/core/state/window.service';
import { isEqualDeep } from '@app/core/utils/records';
import { assertRequired } from '@app/core/utils/values';
import { BelowChatIconDirective } from '@app/ui/choices/below-chat-icon.directive';
import { flagOr } from '@app/ui/input-transforms';
import { Subject, asapScheduler, auditTime, debounceTime, filter } from 'rxjs';
import { BaseListDataService } from '../../list/base-list-data-service';
import { GridConfig, GridDisplayType, GridElementIds } from '../../model/config';
import { GridRecord, recordId } from '../../model/record';
import { Pager, type SearchControls, type SearchResponse } from '../../model/search';
import { GridStore } from '../../store/grid-store';
import { GridActionsComponent } from '../controls/grid-actions.component';
import { GridControlsComponent } from '../controls/grid-controls.component';
import { GridInnerControlsComponent } from '../controls/grid-inner-controls.component';
import { GridSearchResultsDisplayComponent } from '../controls/grid-search-results-display.component';
import { PagingControlsComponent } from '../controls/paging-controls.component';
import { GridControlsFiltersSidebarComponent } from '../filters/grid-controls-filters-sidebar.component';
import { QuickAccessFiltersComponent } from '../filters/quick-access-filters.component';
import { GenericTableComponent } from '../table/generic-table.component';
import { GridLoadingOrNoResultsComponent } from '../table/grid-loading-or-no-results.component';
import { GridTileViewComponent } from '../tiles/grid-tile-view.component';
import { GridHeightCalcService, GridHeights } from './grid-height-calc.service';

/**
 * Milliseconds without a further trigger before the heights are measured, so that a burst of
 * causes ends in one measurement.
 */
const HEIGHT_PAUSE = 55;
/**
 * Milliseconds of rest after the last scroll event before the position is written to the store.
 */
const SCROLL_PAUSE = 25;

/** A list: joins its configuration, its store and its data service, and draws what they hold. */
@Component({
  selector: 'generic-grid',
  imports: [
    BelowChatIconDirective,
    GenericTableComponent,
    GridActionsComponent,
    GridControlsComponent,
    GridControlsFiltersSidebarComponent,
    GridInnerControlsComponent,
    GridLoadingOrNoResultsComponent,
    GridSearchResultsDisplayComponent,
    GridTileViewComponent,
    PagingControlsComponent,
    QuickAccessFiltersComponent,
  ],
  templateUrl: './generic-grid.component.html',
  styleUrl: './generic-grid.component.scss',
  providers: [GridHeightCalcService],
})
export class GenericGridComponent extends BaseComponent implements OnInit, OnDestroy {
  /** Read when the grid starts; a page that changes its list calls `reset` of the store. */
  readonly gridConfig = input.required<GridConfig>();
  /** Given or, like the data service, provided around the grid with `provideGrid`. */
  readonly gridStateService = input<GridStore | null>(inject(GridStore, { optional: true }));
  /**
   * A bound value replaces the provided one, even when it is null; `service` then throws.
   */
  readonly dataService = input<BaseListDataService | null>(
    inject(BaseListDataService, { optional: true }),
  );
  readonly includeChatPadding = input(true, { transform: flagOr(true) });

  /**
   * Emitted after the store has taken the response in, so listeners already find the new state
   * there. Failed responses are passed on too.
   */
  readonly onRecordsUpdated = output<SearchResponse>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly windowService = inject(WindowService);
  /**
   * Provided by this component itself, so that the `ElementRef` injected there is this grid's
   * host.
   */
  private readonly heightCalc = inject(GridHeightCalcService);
  private readonly container = viewChild<ElementRef<HTMLElement>>('container');

  /**
   * Whatever may change the room for the records pushes here: searches, responses, the window's
   * state, the selection, the store's own trigger and the host's size.
   */
  private readonly heightTrigger$ = new Subject<void>();
  protected readonly scrolled$ = new Subject<void>();

  /** A search that the data service left out because another one ran. */
  private hasMissedSearch = false;
  /**
   * True from the first search on. A response that comes earlier isn't one that this grid asked
   * for and doesn't count as fresh.
   */
  private hasSearched = false;
  /**
   * The element that had the focus when loading began, kept until the focus has been given back.
   */
  private focused: HTMLElement | null = null;
  /**
   * Once true it stays so. Until then each response restores the stored scroll position, and
   * `openedId` is kept for another try.
   */
  private hasFreshRecords = false;

  protected readonly FlexJustification = FlexJustification;
  /**
   * Checked on reading, not on creation, because bound inputs aren't set yet while the fields are
   * initialized.
   */
  protected readonly grid = computed(() => requirePart(this.gridStateService(), 'a store'));
  private readonly service = computed(() => requirePart(this.dataService(), 'a data service'));
  protected readonly state = computed(() => this.grid().view());
  /**
   * The store's configuration holds over the input, which only fills in while the store has none.
   */
  protected readonly config = computed(() => this.grid().gridConfig ?? this.gridConfig());
  protected readonly ids = computed(() => GridElementIds.create(this.config().id));
  protected readonly isTileView = computed(() => this.state().displayType === GridDisplayType.TILE);
  protected readonly screen = this.windowService.selectSignal((state) => state);
  protected readonly recordsLoading = computed(() => this.grid().isLoading);
  protected readonly hasFailed = signal(false);
  protected readonly isUnknown = computed(() => {
    const { controls, recordCount } = this.state();
    return Pager._isUnknown(controls.pagination, this.recordsLoading(), recordCount);
  });
  protected readonly isFiltered = computed(
    () => !!this.state().controls.searchTerm || this.state().hasActiveFilters,
  );
  /** A search hides the filters in most lists, but doesn't end them. */
  protected readonly hiddenFilters = computed(() => {
    const { elements, activeFilterTags } = this.state();
    const areHidden = elements.filters.elementsHiddenBySearchTerm;
    return areHidden && this.service().hasFilteredSearch
      ? activeFilterTags.map(({ label }) => label)
      : [];
  });
  /**
   * Null until the first measurement; `recalculateHeights` uses this to restore the scroll
   * position once.
   */
  protected readonly heights = signal<GridHeights | null>(null);

  ngOnInit(): void {
    const config = this.gridConfig();
    assertRequired(config, 'this.gridConfig is required.');
    // `|| null` passes an empty id on as null, so that it counts as missing.
    assertRequired(config.id || null, 'this.gridConfig.id is required.');
    this.grid().initialize(config);
    this.forgetOtherRecords();
    this.followHeights();
    this.followSearches();
    this.followScrolling();
    // The reducer is looked up through `config()` at each event, while the id is fixed at the
    // start.
    this.grid().subscribeToCellRefreshEvents(this.destroyed$, config.id, (record, event) =>
      this.config().eventReducer(record, event),
    );
    this.startFirstSearch();
  }

  /** Nothing of a grid that is gone stays busy or selected. */
  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this.grid().setLoading(false);
    this.grid().clearSelectedRecords();
  }

  // Searching

  /** Rows found with other controls than the present ones must not stand under these. */
  private forgetOtherRecords(): void {
    const { controls } = this.service();
    // A service without controls has nothing to compare with. That counts as the same search, and
    // the stored scroll position stays.
    const isSameSearch = !controls || this.grid().isSameSearch(controls);
    if (!isSameSearch) {
      this.service().clearRecords();
      this.grid().setScrollTop(0);
    }
    // Asked after the block above, so that it sees what clearing left. Rows in the store don't
    // outlive the response they came from.
    if (!this.service().searchResponse$.value) this.grid().clearRecords();
  }

  /**
   * Subscribes before it calls `init`, so that a completion signalled during that call isn't
   * missed. The question is read when the signal comes, and so includes changes made while
   * waiting.
   */
  private startFirstSearch(): void {
    this.takeOne(this.service().initializationCompleted$).subscribe(() =>
      this.search(this.grid().question),
    );
    this.service().init();
  }

  private followSearches(): void {
    const { loading$, searchResponse$ } = this.service();
    // One change can clear other filters, and each of them asks for a search.
    const changes$ = this.grid().onExecutableChange$.pipe(auditTime(0, asapScheduler));
    // Only the last controls of such a burst arrive: if one click changes three filters, a single
    // search runs, with the controls of the third change.
    this.takeUntilDestroyed(changes$).subscribe((controls) => this.search(controls));
    this.takeUntilDestroyed(loading$).subscribe((isLoading) => {
      // The focus must be noted before the store turns to loading, since that disables the control
      // that has it. Catching up comes last, when the store is no longer marked as loading.
      this.keepFocus(isLoading);
      this.grid().setLoading(isLoading);
      if (!isLoading) this.catchUp();
    });
    // A response that the service still holds arrives on subscribing, so its rows can be shown
    // before the first search is answered.
    this.takeUntilDestroyed(searchResponse$)
      .pipe(filter((response) => response !== null))
      .subscribe((response) => this.receive(response));
  }

  private search(controls: SearchControls): void {
    const service = this.service();
    this.debugLog('controls executed', controls);
    // Read before the call, which may itself set the service to loading; afterwards nobody could
    // tell whether another search was in the way.
    const wasLoading = service.isLoading;
    this.hasSearched = true;
    void service.search(controls);
    // The search was left out if the service was busy and still holds other controls than these.
    // While A is running and B is asked for, controls that stay at A give true; a service that
    // takes B over at once gives false.
    this.hasMissedSearch = wasLoading && !isEqualDeep(service.controls, controls);
    this.heightTrigger$.next();
  }

  /** The newest controls win, also where a list searches for one thing at a time. */
  private catchUp(): void {
    if (!this.hasMissedSearch) return;
    this.hasMissedSearch = false;
    // After the service has told everybody that it is free.
    queueMicrotask(() => {
      // Compared again here, as things may have changed meanwhile. If the user went from A to B
      // and back while A was loading, the service already has the right controls and no search is
      // needed.
      const { controls } = this.service();
      if (this.destroyed$.closed || (controls && this.grid().isSameSearch(controls))) return;
      // Asks for what the store wants now, not for what was left out: of B and then C, both missed
      // during A, only C is searched.
      this.search(this.grid().question);
    });
  }

  /**
   * Controls are disabled while the list loads, and a disabled control loses the focus. On touch
   * screens it stays lost, or the keyboard would come back over the records.
   */
  private keepFocus(isLoading: boolean): void {
    if (matchMedia('(pointer: coarse)').matches) return;
    const { activeElement } = document;
    if (isLoading) {
      // Only an element within this grid is remembered; a focus elsewhere on the page is left
      // alone.
      if (this.host.contains(activeElement)) this.focused = activeElement as HTMLElement;
      return;
    }
    const restore = () => {
      const { focused } = this;
      // A row that was read again is another element.
      const control = focused?.isConnected ? focused : this.rowOf(focused?.dataset['id']);
      // The body is active when nothing else has the focus. Whoever moved to another field during
      // loading stays there.
      if (document.activeElement === document.body) control?.focus({ preventScroll: true });
      this.focused = null;
    };
    // The controls are enabled again only by the next render, and a disabled one can't take the
    // focus. The injector is passed because a subscription's callback runs outside the injection
    // context.
    afterNextRender({ write: restore }, { injector: this.injector });
  }

  private receive(response: SearchResponse): void {
    const { httpCode } = response;
    const isExplained = httpCode === this.service().explainedHttpCode;
    // A response without a code clears an earlier failure, and so does the one code that the
    // service explains itself.
    this.hasFailed.set(httpCode !== undefined && !isExplained);
    const hasOtherRecords = this.grid().receiveSearchResponse(response);
    this.onRecordsUpdated.emit(response);
    this.placeRecords(hasOtherRecords);
    this.heightTrigger$.next();
  }

  // Scrolling

  /** The first records stand where the user left them at the last visit, later ones at the top. */
  private placeRecords(areOthers: boolean): void {
    // With 480 stored, a response kept from before scrolls to 480, and so does the first search's
    // answer, which then sets the flag if loading is over. Later responses go to 0, and only if
    // they bring other records.
    if (!this.hasFreshRecords) this.scrollTo(this.grid().scrollTop);
    else if (areOthers) this.scrollTo(0);
    // What comes while a search runs isn't its answer: some lists empty themselves first.
    this.hasFreshRecords ||= this.hasSearched && !this.service().isLoading;
  }

  /** Who comes back from a record goes on at its row, unless he is somewhere already. */
  private focusOpened(): void {
    const row = this.rowOf(this.grid().openedId);
    if (!row) return;
    // True when the focus lies on something around the grid, such as the body, and so nowhere in
    // particular.
    if (document.activeElement?.contains(this.host)) row.focus({ preventScroll: true });
    // Rows kept from before may be replaced by the first answer, and the new row then needs the
    // focus again. So the id is dropped only after fresh records.
    if (this.hasFreshRecords) this.grid().openedId = null;
  }

  /**
   * Relies on rows carrying their record's id in `data-id`; null when no such row is drawn.
   */
  private rowOf(id: string | null | undefined): HTMLElement | null {
    return id ? this.host.querySelector<HTMLElement>(`[data-id="${id}"]`) : null;
  }

  /**
   * Waits for the next render, because the browser cuts `scrollTop` down to what the present
   * content allows. The opened row is looked for afterwards, when the new rows exist.
   */
  private scrollTo(top: number): void {
    const scroll = () => {
      const container = this.container()?.nativeElement;
      if (container) container.scrollTop = top;
      this.focusOpened();
    };
    afterNextRender({ write: scroll }, { injector: this.injector });
  }

  private followScrolling(): void {
    this.takeUntilDestroyed(this.scrolled$.pipe(debounceTime(SCROLL_PAUSE))).subscribe(() =>
      this.keepPlace(),
    );
  }

  private keepPlace(): void {
    this.grid().setScrollTop(this.container()?.nativeElement.scrollTop ?? 0);
  }

  // Height

  private followHeights(): void {
    this.takeUntilDestroyed(this.heightTrigger$.pipe(debounceTime(HEIGHT_PAUSE))).subscribe(() =>
      this.recalculateHeights(),
    );
    this.takeUntilDestroyed(this.windowService.state$).subscribe((state) => {
      this.grid().handleScreenTypeChange(state);
      this.heightTrigger$.next();
    });
    for (const trigger$ of [this.grid().heightCalcTrigger$, this.grid().selectedRecordCount$]) {
      this.takeUntilDestroyed<unknown>(trigger$).subscribe(() => this.heightTrigger$.next());
    }
    // Without this browser feature the other triggers still lead to measurements.
    if (!window.ResizeObserver) return;
    // What stands over the records may get higher after they were measured.
    const sizes = new ResizeObserver(() => this.heightTrigger$.next());
    sizes.observe(this.host);
    this.destroyed$.subscribe(() => sizes.disconnect());
  }

  private recalculateHeights(): void {
    const { heightCalc } = this.config().options.table;
    const { selectedCount } = this.state();
    const heights = this.heightCalc.calculate(this.ids(), heightCalc, selectedCount);
    // A signal compares objects by identity, so an equal copy would count as a change and draw the
    // grid again for nothing.
    if (isEqualDeep(heights, this.heights())) return;
    // Before the first heights the container may have had nothing to scroll, so the stored
    // position is applied again. This must come before `set`, after which `heights()` isn't null
    // any more.
    if (!this.heights()) this.scrollTo(this.grid().scrollTop);
    this.heights.set(heights);
  }

  // Records

  protected onColumnHeadSelected(columnId: string): void {
    const column = this.config().columnDefinitions.find(({ id }) => id === columnId);
    // A click on such a head leaves only a debug message, whereas a sortable column without a sort
    // key is a mistake in the configuration and meets the assertion.
    if (!column?.isSortable) return this.service().debugLog(`not sortable: ${columnId}`);
    assertRequired(column.apiSortKey, 'column.apiSortKey is required.');
    this.grid().sortByApiSortKey(column.apiSortKey, column.defaultSortDirection);
  }

  protected openRecord(record: GridRecord): void {
    // The debounced write may still be pending when the click leads away from the list, so the
    // place is stored at once. The id is noted before the service acts, for `focusOpened` to find
    // on return.
    this.keepPlace();
    this.grid().openedId = recordId(record);
    void this.service().handleRowClick(record);
  }
}

function requirePart<T>(part: T | null, name: string): T {
  if (!part) throw new Error(`A grid needs ${name}.`);
  return part;
}
