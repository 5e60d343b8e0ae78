import { Injectable, inject, signal } from '@angular/core';
import { describeFailure } from '@app/core/session/http/errors';
import type { ModelChoice } from '@app/core/session/tolvan/tolvan.service';
import { unique } from '@app/core/utils/lists';
import { YmmtSelections, YmmtState } from '@app/ui/grid/model/vehicle-filters';
import { BaseYmmtStore, isSameSet } from '@app/ui/grid/store/ymmt-store';
import { VehiclesApiService } from '../api/vehicles-api.service';
import { DEFAULT_RULES_VERSION_V2 } from '../model/settings';

/**
 * The vehicles that a rule can be given. The first editor adds the trims of one make and model; the
 * second one takes several makes, each with all its models until the user drops some.
 */
@Injectable({ providedIn: 'root' })
export class RuleVehicleChoicesStore extends BaseYmmtStore {
  private readonly vehiclesApiService = inject(VehiclesApiService);

  /** What is left once a brand has come in: asked for again, it would bring all others. */
  readonly leftOver = signal<YmmtSelections | null>(null);

  private _isV2 = DEFAULT_RULES_VERSION_V2;
  protected override _autoFetchTrims: boolean = !DEFAULT_RULES_VERSION_V2;

  setRulesVersion(isV2: boolean): void {
    this._isV2 = isV2;
    this._autoFetchTrims = !isV2;
  }

  /**
   * A list under way stays marked as loading: when it comes, the base asks again for what is chosen
   * by then. The classes on offer depend on nothing and stay.
   */
  override resetState(): void {
    const { classes, classesLoading, yearsLoading, makesLoading, modelsLoading, trimsLoading } =
      this.state;
    this.setState(
      YmmtState.create({
        classes,
        classesLoading,
        yearsLoading,
        makesLoading,
        modelsLoading,
        trimsLoading,
      }),
    );
    void this.fetchYearChoices();
  }

  /** The next brand is chosen for the same years and classes. */
  awaitNextBrand(): void {
    if (!this.hasSelectedMakes()) return;
    this.setMakes([]);
    this.leftOver.set(this.state.selections);
  }

  override setClasses(classes: string[]): void {
    if (isSameSet(classes, this.state.selections.classes)) return;
    this.setPartialSelections({ classes, trims: [] });
    if (this.state.hasValidYearSelections) void this.fetchMakeChoices(this._makeFetchProps());
  }

  override setMakes(makes: string[]): void {
    if (!this._isV2) return super.setMakes(makes);
    if (isSameSet(makes, this.selectedMakes())) return;
    const kept = this.selectedModelChoices(this.selectedModels(), this.modelChoices)
      .filter(({ data }) => makes.includes(data.make))
      .map(({ id }) => id);
    this.setPartialSelections({ makes, models: kept, trims: [] });
    if (this.state.hasValidYearSelections && makes.length) {
      void this.fetchModelChoices(this._modelFetchProps());
    }
  }

  override async fetchModelChoices(props: Partial<YmmtSelections>): Promise<void> {
    const wasLoading = this.state.modelsLoading;
    await super.fetchModelChoices(props);
    if (this._isV2 && !wasLoading) this.takeModelsOfNewMakes();
  }

  async fetchClassChoices(): Promise<void> {
    if (this.state.classesLoading) return;
    this.setState({ classesLoading: true });
    try {
      this.setState({ classes: await this.vehiclesApiService.fetchClassChoices() });
    } catch (error) {
      console.error('Error loading class choices', describeFailure(error));
    }
    this.setState({ classesLoading: false });
  }

  selectedModelChoices(
    modelIds: readonly string[],
    choices: readonly ModelChoice[],
  ): ModelChoice[] {
    return modelIds.flatMap((id) => choices.find((choice) => choice.id === id) ?? []);
  }

  hasSelectedModelsForMake(make: string, choices: readonly ModelChoice[]): boolean {
    return choices.some(({ data }) => data.make === make);
  }

  modelValuesForMake(make: string, choices: readonly ModelChoice[]): string[] {
    return choices.filter(({ data }) => data.make === make).map(({ id }) => id);
  }

  /** The models on offer, each with its make. */
  get modelChoices(): ModelChoice[] {
    return this.models() as ModelChoice[];
  }

  private takeModelsOfNewMakes(): void {
    const offered = this.modelChoices;
    const chosen = this.selectedModelChoices(this.selectedModels(), offered);
    const added = this.selectedMakes()
      .filter((make) => !this.hasSelectedModelsForMake(make, chosen))
      .flatMap((make) => this.modelValuesForMake(make, offered));
    const models = unique([...chosen.map(({ id }) => id), ...added]);
    if (!isSameSet(models, this.selectedModels())) this.setPartialSelections({ models, trims: [] });
  }
}
