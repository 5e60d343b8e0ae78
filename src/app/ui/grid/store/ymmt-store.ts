/*
 * Keeps the selected years, makes, models, trims and classes beside the lists on offer, and loads
 * those lists from the years downwards. Setting years, makes or models clears the selections below
 * that level and then asks for the next list where the selections allow it. Each fetch goes
 * through load, which writes the list and its loading flag to the state, and may lead on to the
 * next level. One request per level runs at a time: when it ends, what it asked for is compared
 * with the current selections, and asked anew if they differ.
 */
import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { Choice, ChoiceUtils } from '@app/core/common/choices';
import { YearRange } from '@app/core/common/year-range';
import { describeFailure } from '@app/core/session/http/errors';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { TolvanService, YmmtSearch } from '@app/core/session/tolvan/tolvan.service';
import { UserScope } from '@app/core/state/user-scope';
import { arraysMatch } from '@app/core/utils/lists';
import { isEqualDeep } from '@app/core/utils/records';
import {
  SelectedYears,
  YmmtChoice,
  YmmtLevel,
  YmmtSelections,
  YmmtState,
  widestYearRange,
} from '../model/vehicle-filters';

/**
 * Logged by load beside the described error. The Record type demands a text for each level, so
 * adding a level without one doesn't compile.
 */
const failures: Record<YmmtLevel, string> = {
  years: 'Error loading year choices',
  makes: 'Error loading make choices',
  models: 'Error loading model choices',
  trims: 'Error fetching trims',
};

/**
 * The choice of vehicles by year, make, model and trim: each list on offer depends on what is
 * chosen in the ones before it, and is fetched when that changes.
 */
export abstract class BaseYmmtStore extends BaseStore<YmmtState> {
  /** Whether an invalid year range gives way to the widest one on offer. */
  protected readonly _autoSetYearsFromChoices: boolean = false;
  /**
   * A subclass that turns this off has to call fetchTrimChoices itself, since setModels and
   * fetchModelChoices then stop before the trims.
   */
  protected readonly _autoFetchTrims: boolean = true;

  private readonly userScope = inject(UserScope);

  protected readonly tolvanService = inject(TolvanService);

  constructor() {
    super(YmmtState.create());
    this.userScope.onEnd(() => this.forgetUser());
  }

  /**
   * The setters read these flags straight after changing the selections to decide whether to
   * fetch, so the flags have to be up to date as soon as setState returns.
   */
  protected override fieldsThatFollow({ selections }: YmmtState): Partial<YmmtState> {
    return {
      hasValidYearSelections: this.isValidYearRange(selections.yearRange),
      hasValidMakeSelections: this.hasValidMakes(selections.makes),
      hasValidModelSelections: this.hasValidModels(selections.models),
      hasValidTrimSelections: this.hasValidTrims(selections.trims),
    };
  }

  /**
   * Fetching the years leads on to the makes, so this one call starts the whole chain. A second
   * call does nothing while didInit is set; forgetUser lowers it so that the store can start again
   * for the next user.
   */
  override init(): void {
    if (this.didInit) return;
    void this.fetchYearChoices();
    super.init();
  }

  protected forgetUser(): void {
    this.endSubscriptions();
    this.didInit = false;
    this.resetForNewUser();
  }

  get autoSetYearsFromChoices(): boolean {
    return this._autoSetYearsFromChoices;
  }

  // What is chosen and on offer

  hasValidMakes = (makes: readonly string[]) => makes.length > 0;
  hasValidModels = (models: readonly string[]) => models.length > 0;
  hasValidTrims = (trims: readonly YmmtChoice[]) => trims.length > 0;

  selectedYearRange = () => this.state.selections.yearRange;
  selectedMakes = () => this.state.selections.makes;
  selectedModels = () => this.state.selections.models;
  selectedTrims = () => this.state.selections.trims;
  selectedTrimGids = () => this.selectedTrims().map(({ id }) => id);
  hasSelectedMakes = () => this.selectedMakes().length > 0;
  hasSelectedModels = () => this.selectedModels().length > 0;
  hasSelectedTrims = () => this.selectedTrims().length > 0;

  years = () => this.state.years;
  makes = () => this.state.makes;
  models = () => this.state.models;
  trims = () => this.state.trims;
  hasYearChoices = () => this.years().length > 0;
  hasTwoOrMoreYearChoices = () => this.years().length > 1;
  hasMakeChoices = () => this.makes().length > 0;
  hasModelChoices = () => this.models().length > 0;
  hasTrimChoices = () => this.trims().length > 0;

  /** One end is enough. */
  isValidYearRange(range?: Partial<SelectedYears> | null): boolean {
    // With only min 2018 the range is valid; 2020 to 2018 is not, and neither is a range without
    // both ends. Number makes the comparison numeric even if the years are strings.
    if (!range?.min && !range?.max) return false;
    return !range.min || !range.max || Number(range.max) >= Number(range.min);
  }

  hasValidYmmmSelections({ yearRange, makes, models }: YmmtSelections): boolean {
    return (
      this.isValidYearRange(yearRange) && this.hasValidMakes(makes) && this.hasValidModels(models)
    );
  }

  getWidestPossibleYearRangeFromChoices(choices: readonly Choice[]): SelectedYears {
    return widestYearRange(choices);
  }

  // Choosing

  setYearRange(yearRange: SelectedYears): void {
    // This has to come before the clearing below: choosing the same range again must not cost the
    // user the makes, models and trims.
    if (!YearRange.didChange(yearRange, this.selectedYearRange())) return;
    this.setPartialSelections({ yearRange, makes: [], models: [], trims: [] });
    if (this.state.hasValidYearSelections) void this.fetchMakeChoices(this._makeFetchProps());
  }

  setMakes(makes: string[]): void {
    // The order of the makes doesn't count, so passing the same ones in another order keeps the
    // models and trims.
    if (isSameSet(makes, this.selectedMakes())) return;
    this.setPartialSelections({ makes, models: [], trims: [] });
    const { hasValidYearSelections, hasValidMakeSelections } = this.state;
    if (hasValidYearSelections && hasValidMakeSelections) {
      void this.fetchModelChoices(this._modelFetchProps());
    }
  }

  setModels(models: string[]): void {
    if (isSameSet(models, this.selectedModels())) return;
    this.setPartialSelections({ models, trims: [] });
    const { selections, modelsLoading } = this.state;
    // While the models load, fetchModelChoices goes on to the trims by itself once they have come,
    // so nothing is asked here.
    if (this.hasValidYmmmSelections(selections) && !modelsLoading && this._autoFetchTrims) {
      void this.fetchTrimChoices(selections);
    }
  }

  /**
   * Unlike the years, new classes leave the selected makes, models and trims in place. The makes
   * are loaded again for these classes, and fetchMakeChoices then checks whether the selected ones
   * are still on offer.
   */
  setClasses(classes: string[]): void {
    if (isSameSet(classes, this.state.selections.classes)) return;
    this.setPartialSelections({ classes });
    if (this.state.hasValidYearSelections) void this.fetchMakeChoices(this._makeFetchProps());
  }

  /**
   * Ids may come as numbers, so 12 is compared as '12'. Only trims in the loaded list can be
   * selected: an id that isn't there is dropped, and before the trims have loaded nothing can
   * match.
   */
  setTrimsByGids(gids: readonly (string | number)[]): void {
    const wanted = gids.map(String);
    if (isSameSet(wanted, this.selectedTrimGids())) return;
    this.setPartialSelections({ trims: this.trims().filter(({ id }) => wanted.includes(id)) });
  }

  setWidestPossibleYearRangeFromChoices(): void {
    // With no year or a single one there is no range to widen, so the years are fetched, and
    // fetchYearChoices settles the range.
    if (!this.hasTwoOrMoreYearChoices()) return void this.fetchYearChoices();
    const widest = widestYearRange(this.years());
    // setYearRange ignores an unchanged range, so the selections below have to be cleared
    // separately when the widest range is already chosen.
    if (YearRange.didChange(widest, this.selectedYearRange())) this.setYearRange(widest);
    else this.clearMakeModelTrimSelections();
  }

  clearMakeModelTrimSelections(): void {
    this.setPartialSelections({ makes: [], models: [], trims: [], classes: [] });
  }

  resetState(): void {
    this.setPartialSelections({ classes: [] });
    this.setWidestPossibleYearRangeFromChoices();
  }

  /**
   * Fields that aren't named keep their value. This only changes the state and fetches nothing, so
   * a caller that changes years, makes, models or classes has to ask for the dependent list
   * itself.
   */
  setPartialSelections(partial: Partial<YmmtSelections>): void {
    this.setState({ selections: { ...this.state.selections, ...partial } });
  }

  // Fetching: a list asked for while it loads is fetched again when it has come.

  protected _makeFetchProps() {
    return YmmtSelections.fetchMakesProps(this.state.selections);
  }

  protected _modelFetchProps() {
    return YmmtSelections.fetchModelsProps(this.state.selections);
  }

  async fetchYearChoices(): Promise<void> {
    if (this.state.yearsLoading) return;
    // After a failure the method stops here, and the makes and models on offer stay as they were.
    if (!(await this.load('years', () => this.fetchYearsFromApi()))) return;
    this.setState({ makes: [], models: [] });
    // The hook runs before the range is checked, so a subclass can still set the years here and
    // have them judged below.
    this.onYearChoicesReceived(this.years());
    const { min, max } = this.selectedYearRange();
    // Both ends must be set and be among the years on offer. With 2015 to 2020 on offer, a
    // selection of 2012 to 2018 gives way to 2015 to 2020.
    if (!min || !max || !ChoiceUtils.includesAllIds([min, max], this.years())) {
      this.debugLog('Not all years included');
      this.setYearFromChoices(this.years());
    }
    await this.fetchMakeChoices(this._makeFetchProps());
  }

  async fetchMakeChoices(props: Partial<YmmtSelections>): Promise<void> {
    if (this.state.makesLoading) return;
    // Such a range can't be asked for, so the list is emptied without a request.
    if (!YearRange.hasMinLessThanOrEqualToMax(props.yearRange)) {
      return void this.setState({ makes: [] });
    }
    const hasLoaded = await this.load('makes', () =>
      this.fetchMakesFromApi(YmmtSelections.create(props)),
    );
    const wanted = this._makeFetchProps();
    // If 2018 to 2020 was asked for and the user has meanwhile chosen 2019 to 2020, the second
    // call returned at once because of makesLoading, so the new range is asked for here. This
    // comes before hasLoaded is looked at, so a changed question is put again even after a
    // failure.
    if (!isEqualDeep(wanted, pick(props, wanted))) return this.fetchMakeChoices(wanted);
    if (!hasLoaded || !this.hasSelectedMakes()) return;
    // The models are only worth fetching if each selected make is still on offer. Otherwise
    // dropMakesNotOnOffer, which a subclass can override, clears all makes, models and trims,
    // including makes that are still in the list.
    if (ChoiceUtils.includesAllIds(this.selectedMakes(), this.makes())) {
      return this.fetchModelChoices(this._modelFetchProps());
    }
    this.debugLog('Not all makes included');
    this.dropMakesNotOnOffer();
  }

  async fetchModelChoices(props: Partial<YmmtSelections>): Promise<void> {
    if (this.state.modelsLoading) return;
    const { yearRange, makes } = props;
    // Models need at least one make as well as a range, so without makes the list is emptied and
    // nothing is asked.
    if (!YearRange.hasMinLessThanOrEqualToMax(yearRange) || !makes?.length) {
      return void this.setState({ models: [] });
    }
    const hasLoaded = await this.load('models', () =>
      this.fetchModelsFromApi(YmmtSelections.create(props)),
    );
    const wanted = this._modelFetchProps();
    if (!isEqualDeep(wanted, pick(props, wanted))) return this.fetchModelChoices(wanted);
    if (!hasLoaded || !this.hasSelectedModels()) return;
    if (!ChoiceUtils.includesAllIds(this.selectedModels(), this.models())) {
      return this.setPartialSelections({ trims: [] });
    }
    if (this._autoFetchTrims) await this.fetchTrimChoices(this.state.selections);
  }

  async fetchTrimChoices(selections: YmmtSelections): Promise<void> {
    if (this.state.trimsLoading) return;
    await this.load('trims', () => this.fetchTrimsFromApi(selections));
    const wanted = this.state.selections;
    const vehicles = ({ yearRange, makes, models }: YmmtSelections) => [yearRange, makes, models];
    // Only years, makes and models decide which trims are on offer, so a change of classes or of
    // the selected trims asks for nothing new. Without a selected model the question isn't
    // repeated.
    if (!isEqualDeep(vehicles(wanted), vehicles(selections)) && this.hasSelectedModels()) {
      await this.fetchTrimChoices(wanted);
    }
  }

  /** Asks again for the list that could not be loaded. */
  retry(): void {
    const { failedLevel, selections } = this.state;
    if (failedLevel === 'years') {
      // The failure would be answered again.
      this.tolvanService.forget(TolvanEndpoints.years());
      void this.fetchYearChoices();
    }
    if (failedLevel === 'makes') void this.fetchMakeChoices(this._makeFetchProps());
    if (failedLevel === 'models') void this.fetchModelChoices(this._modelFetchProps());
    if (failedLevel === 'trims') void this.fetchTrimChoices(selections);
  }

  fetchYearsFromApi(): Promise<YmmtChoice[]> {
    return this.tolvanService.fetchYearChoices();
  }

  fetchMakesFromApi({ yearRange, classes }: YmmtSelections): Promise<YmmtChoice[]> {
    return this.tolvanService.fetchMakeChoices(yearRange, classes);
  }

  fetchModelsFromApi({ yearRange, makes, classes }: YmmtSelections): Promise<YmmtChoice[]> {
    return this.tolvanService.fetchModelChoices(yearRange, makes, classes);
  }

  fetchTrimsFromApi(selections: YmmtSelections): Promise<YmmtChoice[]> {
    const { yearRange, makes, models } = selections;
    return this.tolvanService.fetchTrimChoices({ yearRange, makes, models } satisfies YmmtSearch);
  }

  setYearFromChoices(choices: readonly YmmtChoice[]): void {
    this.setPartialSelections({ yearRange: widestYearRange(choices) });
  }

  protected onYearChoicesReceived(_choices: readonly YmmtChoice[]): void {}

  protected dropMakesNotOnOffer(): void {
    this.setPartialSelections({ makes: [], models: [], trims: [] });
  }

  /** Answers whether the choices have come; those of a former user never do. */
  private async load(level: YmmtLevel, fetch: () => Promise<YmmtChoice[]>): Promise<boolean> {
    // The level's name gives the names of its state fields: 'makes' stands for makes and
    // makesLoading. Starting any load clears failedLevel, whichever level had failed.
    this.setState({ [`${level}Loading`]: true, failedLevel: null });
    try {
      const choices = await fetch();
      // List and flag change in one step, so the state never holds the new choices while still
      // saying that they load.
      this.setState({ [level]: choices, [`${level}Loading`]: false });
      return true;
    } catch (error) {
      console.error(failures[level], describeFailure(error));
      // The former list stays in the state. failedLevel is what retry reads to know which fetch to
      // repeat.
      this.setState({ [`${level}Loading`]: false, failedLevel: level });
      return false;
    }
  }
}

export function isSameSet(a: readonly string[], b: readonly string[]): boolean {
  return arraysMatch(a, b, { ignoreSorting: true });
}

/**
 * The keys come from the shape, so further fields in the record don't count when a fetch compares
 * what it asked for with what is wanted now.
 */
function pick<T extends object>(record: Partial<T>, shape: T): Partial<T> {
  const keys = Object.keys(shape) as (keyof T)[];
  return Object.fromEntries(keys.map((key) => [key, record[key]])) as Partial<T>;
}
