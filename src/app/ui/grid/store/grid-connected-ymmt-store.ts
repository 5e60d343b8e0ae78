/*
 * Makes the filters of a grid the source of the chosen years, makes, models and trims, and fetches
 * the choices that go with them. Once the grid is initialized, each state it emits runs follow,
 * which compares the grid's selections with those held here and clears and refetches what depends
 * on a difference. In the other direction, the years on offer and the removal of makes no longer
 * offered are written to the grid. A selection is therefore changed through the grid, not by
 * setting state here.
 */
import { computed } from '@angular/core';
import { YearRange } from '@app/core/common/year-range';
import type { FiltersMap } from '../model/search';
import { GenericFilter } from '../model/search';
import { VehicleFilterId, YmmtChoice, YmmtSelections, YmmtState } from '../model/vehicle-filters';
import type { YmmtGridStore } from './ymmt-grid-store';
import { BaseYmmtStore, isSameSet } from './ymmt-store';

/** The vehicle choices of a list: what is chosen stands in the filters of its grid. */
export abstract class BaseGridConnectedYmmtStore extends BaseYmmtStore {
  protected abstract readonly gridStore: YmmtGridStore;

  private readonly chosen = computed(() => selectionsOf(this.gridStore.filterValues.all()));

  protected override fieldsThatFollow(state: YmmtState): Partial<YmmtState> {
    const selections = this.chosen();
    // The grid's selections replace those in the given state before the parent derives its fields,
    // so these never rest on outdated choices.
    return { selections, ...super.fieldsThatFollow({ ...state, selections }) };
  }

  override init(): void {
    // A second run would subscribe to the grid again, and each change would then be followed
    // twice.
    if (this.didInit) return;
    this.subscribeToGridSelections();
    super.init();
  }

  protected subscribeToGridSelections(): void {
    this.takeUntilDestroyed(this.gridStore.initializationCompleted$).subscribe(() => {
      // Subscribed before the years are fetched, so that the range filled in on their arrival is
      // followed too.
      this.takeUntilDestroyed(this.gridStore.state$).subscribe(() => this.follow());
      void this.fetchYearChoices();
    });
  }

  /** What depends on a changed choice is offered anew. */
  private follow(): void {
    const { yearRange, makes, models } = this.state.selections;
    // The state still holds the selections of the last pass while the grid has the new ones; the
    // difference tells what was changed.
    const chosen = this.chosen();
    const didYearsChange = YearRange.didChange(chosen.yearRange, yearRange);
    const didMakesChange = !isSameSet(chosen.makes, makes);
    if (!didYearsChange && !didMakesChange && isSameSet(chosen.models, models)) return;

    const isValid = this.isValidYearRange(chosen.yearRange);
    if (didYearsChange && !isValid && this.autoSetYearsFromChoices && this.hasYearChoices()) {
      // Writing the widest range changes the grid's filters, so the fetching is left to the pass
      // which that change brings about.
      return this.gridStore.setYearToWidestPossibleRangeOrDefault(this.years());
    }
    // Clears downwards only: new years empty makes, models and trims, new makes empty models and
    // trims, and new models just the trims.
    this.setState({
      ...(didYearsChange && { makes: [] }),
      ...((didYearsChange || didMakesChange) && { models: [] }),
      trims: [],
    });
    // The choices above are cleared even when the years are invalid or still loading; only the
    // fetching is held back.
    if (!isValid || this.state.yearsLoading) return;
    // At most one level is fetched in a pass, the highest one affected. Makes also come first when
    // none are loaded yet, as after a return to a list with stored filters.
    if (didYearsChange || !this.hasMakeChoices()) {
      void this.fetchMakeChoices(this._makeFetchProps());
    } else if (didMakesChange && this.hasSelectedMakes()) {
      void this.fetchModelChoices(this._modelFetchProps());
    } else if (this.hasSelectedModels() && this._autoFetchTrims) {
      void this.fetchTrimChoices(this.state.selections);
    }
  }

  override setYearFromChoices(choices: readonly YmmtChoice[]): void {
    this.gridStore.setYearToWidestPossibleRangeOrDefault(choices);
  }

  override async fetchYearChoices(): Promise<void> {
    // A call before the grid is ready does nothing, as its filters are not settled; the
    // subscription above fetches once it is.
    if (this.gridStore.initializationCompleted) await super.fetchYearChoices();
  }

  protected override onYearChoicesReceived(choices: readonly YmmtChoice[]): void {
    this.gridStore.setYearChoices(choices);
  }

  protected override dropMakesNotOnOffer(): void {
    this.gridStore.removeFilterSelectionsNotFoundInChoices(VehicleFilterId.MAKE, this.makes());
  }
}

function selectionsOf(filters: FiltersMap): YmmtSelections {
  const textsOf = (id: string) =>
    GenericFilter._stringValues(id, filters).filter((value) => value !== null);
  const { min, max } = GenericFilter._stringRange(VehicleFilterId.YEAR, filters);
  // A grid without a trim filter is read through its style filter instead. Only the text is known
  // here, so it serves as both id and label.
  const trims = textsOf(filters[VehicleFilterId.TRIM] ? VehicleFilterId.TRIM : 'style');
  return YmmtSelections.create({
    yearRange: { min, max },
    makes: textsOf(VehicleFilterId.MAKE),
    models: textsOf(VehicleFilterId.MODEL),
    trims: trims.map((text) => ({ id: text, label: text })),
  });
}
