import { YearRange } from '@app/core/common/year-range';
import { toStringOrNull } from '@app/core/utils/texts';
import { FilterValue } from '../model/search';
import { VehicleFilterId, YmmtChoice, YmmtSelections } from '../model/vehicle-filters';
import type { YmmtGridStore } from './ymmt-grid-store';
import { BaseYmmtStore, isSameSet } from './ymmt-store';

type FilterValues = Record<string, FilterValue[]>;

/** The vehicle choices of a list: what is chosen stands in the filters of its grid. */
export abstract class BaseGridConnectedYmmtStore extends BaseYmmtStore {
  protected abstract readonly gridStore: YmmtGridStore;

  override init(): void {
    if (this.didInit) return;
    this.subscribeToGridSelections();
    super.init();
  }

  protected subscribeToGridSelections(): void {
    this.takeUntilDestroyed(this.gridStore.initializationCompleted$).subscribe(() => {
      this.takeUntilDestroyed(this.gridStore.filterValues$()).subscribe((values) =>
        this.follow(selectionsOf(values)),
      );
      void this.fetchYearChoices();
    });
  }

  /** Clearing dependent filters changes the grid, whose next state then comes here again. */
  private follow(chosen: YmmtSelections): void {
    const held = this.state.selections;
    const didYearsChange = YearRange.didChange(chosen.yearRange, held.yearRange);
    const didMakesChange = !isSameSet(chosen.makes, held.makes);
    const didModelsChange = !isSameSet(chosen.models, held.models);
    if (!didYearsChange && !didMakesChange && !didModelsChange) return;

    const isValid = this.isValidYearRange(chosen.yearRange);
    if (didYearsChange && !isValid && this.autoSetYearsFromChoices && this.hasYearChoices()) {
      return this.gridStore.setYearToWidestPossibleRangeOrDefault(this.years());
    }
    // Makes that changed along with the years came with them, from a link or the last visit.
    const { MAKE, MODEL, TRIM } = VehicleFilterId;
    const hasLeftovers = chosen.makes.length > 0 || chosen.models.length > 0;
    // They fit all years as well as none: a visit begins without, until the years on offer come.
    const hadYears = this.isValidYearRange(held.yearRange);
    if (didYearsChange && hadYears && !didMakesChange && !didModelsChange && hasLeftovers) {
      return this.gridStore.clearDependentFilters([MAKE, MODEL, TRIM]);
    }
    if (didMakesChange && !didModelsChange && chosen.models.length) {
      return this.gridStore.clearDependentFilters([MODEL, TRIM]);
    }
    this.take(chosen, didYearsChange, didMakesChange);
  }

  private take(chosen: YmmtSelections, didYearsChange: boolean, didMakesChange: boolean): void {
    const { classes } = this.state.selections;
    this.select(
      { ...chosen, classes },
      {
        ...(didYearsChange && { makes: [] }),
        ...((didYearsChange || didMakesChange) && { models: [] }),
        trims: [],
      },
    );
    if (!this.state.hasValidYearSelections || this.state.yearsLoading) return;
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
    if (this.gridStore.initializationCompleted) await super.fetchYearChoices();
  }

  protected override onYearChoicesReceived(choices: readonly YmmtChoice[]): void {
    this.gridStore.setYearChoices(choices);
  }

  protected override dropMakesNotOnOffer(): void {
    this.gridStore.removeFilterSelectionsNotFoundInChoices(VehicleFilterId.MAKE, this.makes());
  }
}

function selectionsOf(values: FilterValues): YmmtSelections {
  const textsOf = (id: string) => (values[id] ?? []).filter((value) => value !== null).map(String);
  const [min = null, max = null] = values[VehicleFilterId.YEAR] ?? [];
  const trims = textsOf(values[VehicleFilterId.TRIM] ? VehicleFilterId.TRIM : 'style');
  return YmmtSelections.create({
    yearRange: { min: toStringOrNull(min), max: toStringOrNull(max) },
    makes: textsOf(VehicleFilterId.MAKE),
    models: textsOf(VehicleFilterId.MODEL),
    trims: trims.map((text) => ({ id: text, label: text })),
  });
}
