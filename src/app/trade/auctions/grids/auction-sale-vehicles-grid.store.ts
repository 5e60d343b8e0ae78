/*
 * Configures the grid of one auction sale and changes its lane, runs and filters for the code
 * around it. The filter state is the single source: getters read it, and changes go through
 * handleGenericFilterChange. setLane and setRunRangeFromGroup then announce the change on a
 * subject, whereas setLaneAndRun and startFrom stay silent. Setting a lane or range that is
 * already in place does nothing, so a listener that sets the same value again starts no loop.
 */
import { Injectable, inject } from '@angular/core';
import { isEqualDeep } from '@app/core/utils/records';
import { urlQueryParams } from '@app/core/utils/urls';
import {
  FULL_CONTROLS,
  GridConfig,
  GridConfigProps,
  GridDisplayType,
  GridHeightCalcSelectors,
  PLAIN_TABLE,
} from '@app/ui/grid/model/config';
import { GenericFilter } from '@app/ui/grid/model/search';
import { YmmtGridStore } from '@app/ui/grid/store/ymmt-grid-store';
import type { RawAuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { Subject } from 'rxjs';
import type { TextChoice } from '../api/auctions-api.service';
import { AuctionGridFilterId as Id, AuctionGridId, AuctionSearchMode } from '../model/codes';
import { AuctionRunGroup } from '../model/run-group';
import { AuctionSimilarVehicleSearchControls } from '../model/similar-vehicles';
import { AuctionVehicleColumns } from './auction-vehicle-columns';
import {
  AuctionVehiclesFilterFactory,
  WIDEST_GRADE_RANGE,
  WIDEST_ODOMETER_RANGE,
} from './auction-vehicles-filter-factory';

type Lane = string | number;

/** The vehicles of one sale: one lane, and of it one group of runs. */
@Injectable({ providedIn: 'root' })
export class AuctionSaleVehiclesGridStore extends YmmtGridStore {
  override readonly clearControlsCounter: string = '12';

  /**
   * Plain subjects keep no value: who subscribes after a change does not hear of it.
   */
  readonly laneTriggered$ = new Subject<string>();
  readonly runTriggered$ = new Subject<(string | null)[]>();
  readonly filterPanelCleared$ = this.filterPanelReset$;

  protected readonly columns = inject(AuctionVehicleColumns);
  protected readonly filters = inject(AuctionVehiclesFilterFactory);

  /**
   * Goes through configProps, so a subclass changes the grid by overriding that method alone.
   */
  buildGridConfig(): GridConfig {
    return GridConfig.create(this.configProps());
  }

  protected configProps(): GridConfigProps {
    const { columns, filters } = this;
    const mode = AuctionSearchMode.SALE;
    // FULL_CONTROLS and PLAIN_TABLE are spread first so that the settings after them win, as
    // hasRefresh does here. Lane and run say which part of the sale is listed, so they do not
    // count as active filters.
    return {
      id: AuctionGridId.SALE,
      columnDefinitions: [
        columns.mobileRow(),
        columns.appr(),
        columns.laneRun(),
        columns.photo(),
        columns.vin(),
        columns.year(),
        columns.make(),
        columns.model(),
        columns.style(),
        columns.odometer(),
        columns.grade(),
        columns.status(),
      ],
      defaultColumns: columns.getDefaultColumnsByMode(mode),
      columnSelectors: {
        standard: {
          label: 'listOptions',
          columns: columns.getStandardColumnSelectorsByMode(mode),
        },
        special: { isActive: false },
        dropdownTopArrowPositionFromRight: '12px',
      },
      filterSections: [filters.mainSection(mode)],
      quickAccessFilters: {
        filtersInDesktopControlBar: [filters.laneFilterDesktop, filters.runFilterDesktop],
        filtersInMobileFooter: [filters.laneFilterMobile, filters.runFilterMobile],
        hasDarkBackgroundMobile: true,
      },
      defaultSearchControls: {
        pagination: { pageSize: 300 },
        filters: this.defaultFilters([Id.LANE, Id.RUN]),
      },
      initialFilters: this.linkedVehicle(),
      options: {
        controls: {
          ...FULL_CONTROLS,
          hasRefresh: false,
          hideFiltersWhenSearchTerm: true,
          ignoredFiltersForHasActiveFilters: [Id.LANE, Id.RUN],
          filtersToClearOnLogout: [Id.YEAR, Id.MAKE, Id.MODEL],
          takesFiltersWhileLoading: true,
          keepsDependentFilters: true,
          persistFilterWindowOpenState: true,
          showActiveFilterCountNotificationBadge: true,
        },
        table: {
          ...PLAIN_TABLE,
          hasSelectableRows: true,
          heightCalc: {
            parentTagName: 'auction-sale-vehicles-list-page',
            siblingComponentNames: ['auction-vehicles-list-header-row'],
            siblingClassNames: [GridHeightCalcSelectors.QuickAccessFiltersMobile],
            defaultBuffer: 39,
            bufferOverrides: [{ min: 0, max: 854, buffer: 0 }],
          },
        },
        pagination: { isEnabled: false, firstLastButtonsEnabled: true },
        tileView: { isEnabled: true, componentName: 'AuctionVehicleGridTileComponent' },
        displayType: { initialType: GridDisplayType.TILE, doPersist: true },
      },
    };
  }

  /**
   * The ids passed in come before those that both kinds of list share. Location and company are
   * among the shared ones, although the panel section of a single sale leaves them out.
   */
  protected defaultFilters(others: Id[]) {
    const { GRADE, ODOMETER, YEAR, MAKE, MODEL, LOCATION, COMPANY, SIMILAR_VEHICLES } = Id;
    const all = [GRADE, ODOMETER, YEAR, MAKE, MODEL, LOCATION, COMPANY, SIMILAR_VEHICLES];
    return this.filters.buildDefatultSearchControlsFiltersByIds([...others, ...all]);
  }

  /** A link from an appraisal limits the list to vehicles like that one. */
  private linkedVehicle(): GridConfig['initialFilters'] {
    // Here a gid counts only together with a vin; without a vin the grid starts with no initial
    // filters.
    const { vin, gid } = urlQueryParams(this.navService.url);
    return vin ? this.similarTo(vin, gid) : {};
  }

  protected similarTo(vin: string | null, gid?: string | null): GridConfig['initialFilters'] {
    return { [Id.SIMILAR_VEHICLES]: [this.getOverrideSimilarVehiclesInitialValue(vin, gid)] };
  }

  /**
   * The filter holds one string, so the term and the ticked vehicles are packed into JSON. A gid
   * of 12 gives vinSelectedGuids ['12'], and no gid gives an empty list, which is a term with
   * nothing ticked. Both helpers are called apart from their class, so they must work without it
   * as their receiver.
   */
  getOverrideSimilarVehiclesInitialValue(vin: string | null, gid?: string | null): string {
    const { create, toStringifiedJson } = AuctionSimilarVehicleSearchControls;
    return toStringifiedJson(create({ vinSearchTerm: vin, vinSelectedGuids: gid ? [gid] : [] }));
  }

  // Lane and run

  get laneNumber(): string | null {
    return GenericFilter._stringValue(Id.LANE, this.state.controls.filters);
  }

  get runRange(): (string | null)[] {
    return GenericFilter._stringValues(Id.RUN, this.state.controls.filters);
  }

  /**
   * Both ends must be filled; a range with one end counts as no range.
   */
  get hasRunValues(): boolean {
    const [first, last] = this.runRange;
    return !!first && !!last;
  }

  /**
   * Lanes are compared as text, so 3 and '3' are the same lane. With clearRun the lane and the
   * emptied runs go out in one change, and the new lane is never paired with the old runs in
   * between. If the lane is already set, the method ends before the runs are touched, even with
   * clearRun.
   */
  setLane(lane: Lane, clearRun = false): void {
    const value = String(lane);
    if (value === this.laneNumber) return;
    const run = clearRun ? [{ id: Id.RUN, values: [] }] : [];
    this.handleGenericFilterChange([{ id: Id.LANE, values: [value] }, ...run]);
    this.triggerLane(value);
  }

  triggerLane(lane: string): void {
    this.laneTriggered$.next(lane);
  }

  /**
   * Sends the range that the state holds at this moment, so a call belongs after the change, as in
   * setRunRangeFromGroup.
   */
  triggerRun(): void {
    this.runTriggered$.next(this.runRange);
  }

  /**
   * A missing group leaves the current range alone and does not clear it.
   */
  setRunRangeFromGroup(group?: AuctionRunGroup | null): void {
    if (!group) return;
    const range = [group.firstValue, group.lastValue];
    if (isEqualDeep(range, this.runRange)) return;
    this.handleGenericFilterChange([{ id: Id.RUN, values: range }]);
    this.triggerRun();
  }

  /**
   * A missing group stands for an empty range, so it matches only while no runs are set.
   */
  matchesCurrentLaneAndRun(lane?: Lane | null, group?: AuctionRunGroup | null): boolean {
    const range = group ? [group.firstValue, group.lastValue] : [];
    return isEqualDeep(range, this.runRange) && String(lane) === String(this.laneNumber);
  }

  /**
   * Changes both filters in one step and emits on neither subject. Lane and group are both
   * required: with one missing, nothing changes.
   */
  setLaneAndRun(lane?: Lane | null, group?: AuctionRunGroup | null, search = false): void {
    if (!lane || !group || this.matchesCurrentLaneAndRun(lane, group)) return;
    const run = { id: Id.RUN, values: [group.firstValue, group.lastValue] };
    this.handleGenericFilterChange([{ id: Id.LANE, values: [String(lane)] }, run], search);
  }

  /** Filters of a list seen earlier would hide the vehicle's neighbours. Its runs are still to come. */
  startFrom({ lane_number: lane }: RawAuctionVehicle): void {
    // Has to come first: it resets term, grade, odometer, year, make and model, but not the
    // similar vehicles, lane and runs, which follow below. Both steps pass false as the search
    // flag.
    this.clearFiltersAndSearch();
    const changes = [
      { id: Id.SIMILAR_VEHICLES, values: [] },
      { id: Id.LANE, values: lane ? [lane] : [] },
      { id: Id.RUN, values: [] },
    ];
    // Without a lane number the lane filter is emptied, not kept from the last vehicle.
    this.handleGenericFilterChange(changes, false);
  }

  /** A search finds vehicles of all lanes. */
  isLookingAt({ lane_number, run_number }: RawAuctionVehicle): boolean {
    if (this.state.controls.searchTerm) return true;
    // An empty range gives null for both ends, and the answer is then false even if the lane
    // matches. The lane is compared without conversion, so both sides have to be strings.
    const [firstValue = null, lastValue = null] = this.runRange;
    const isAmongRuns =
      firstValue && lastValue && AuctionRunGroup.has({ firstValue, lastValue }, run_number);
    return lane_number === this.laneNumber && !!isAmongRuns;
  }

  clearLaneAndRun(search = false): void {
    this.clearFiltersValues([Id.LANE, Id.RUN], search, true);
  }

  clearFiltersAndSearch(): void {
    this.executeSearch('', false);
    // Ranges go back to their full width instead of to an empty list, the same values the filter
    // factory uses as defaults: 0 to 5 for the grade and 0 to 999,999 for the odometer.
    const widest = [
      { id: Id.GRADE, values: WIDEST_GRADE_RANGE },
      { id: Id.ODOMETER, values: WIDEST_ODOMETER_RANGE },
    ];
    const empty = [Id.YEAR, Id.MAKE, Id.MODEL].map((id) => ({ id, values: [] }));
    this.handleGenericFilterChange([...widest, ...empty], false);
  }

  // Filters

  get yearValues(): (number | null)[] {
    return GenericFilter._numberValues(Id.YEAR, this.state.controls.filters);
  }

  get makeValues(): (string | null)[] {
    return GenericFilter._stringValues(Id.MAKE, this.state.controls.filters);
  }

  get modelValue(): string | null {
    return GenericFilter._stringValue(Id.MODEL, this.state.controls.filters);
  }

  /**
   * One end is enough: [null, 2020] counts as a selection, [null, null] and [] do not.
   */
  hasValidYearSelections(): boolean {
    return this.yearValues.some(Boolean);
  }

  /**
   * Counts the entries without looking at them, unlike the check for years.
   */
  hasMakeSelections(): boolean {
    return this.makeValues.length > 0;
  }

  setWidestPossibleYearRangeOrDefault(choices: readonly TextChoice[]): void {
    this.setYearToWidestPossibleRangeOrDefault(choices);
  }

  override onHeaderBackButtonClick(): void {
    this.clearSearchTerm(true);
    super.onHeaderBackButtonClick();
  }
}
