import {
  Directive,
  OnDestroy,
  OnInit,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { ChoiceId } from '@app/core/common/choices';
import { Translatable } from '@app/core/common/translatable';
import { Subscription, animationFrameScheduler, debounce, delay, timer } from 'rxjs';
import { FilterValue, GenericFilter, GenericFilterType } from '../model/search';
import { GridState, GridStore } from '../store/grid-store';

/** Locking all filters has the browser style hundreds of elements: quick answers do without. */
const QUICK_ANSWER = 250;
/** The records are painted before the filters are free again. */
const painted$ = timer(0, animationFrameScheduler).pipe(delay(0));

/**
 * Base of the components that each edit one filter of a list. The grid owns the filter's value:
 * whatever changes there shows here, and a choice made here is sent there.
 */
@Directive()
export abstract class BaseGridFilterDirective extends BaseComponent implements OnInit, OnDestroy {
  readonly filterId = input.required<string>();
  readonly filterType = input.required<GenericFilterType>();
  /** The list's store, for filters that stand outside its grid. */
  readonly gridStateService = input<GridStore | null>();

  /** All values of a list filter, the only one of others. Counts as new whenever it is received. */
  readonly value = signal<FilterValue | FilterValue[]>(null, { equal: () => false });
  /** What is chosen, for filters that offer choices. */
  protected readonly values = computed(() => [this.value()].flat().filter(isChoiceId));
  /** Both ends, for filters of a range; null where it is open. */
  protected readonly range = computed(() => {
    const [min = null, max = null] = [this.value()].flat();
    return { min: isChoiceId(min) ? min : null, max: isChoiceId(max) ? max : null };
  });
  /** For ranges that are typed: one whose ends are swapped waits until they are right. */
  protected readonly rangeErrors = linkedSignal<unknown, readonly Translatable[]>({
    source: this.value,
    computation: () => [],
  });
  /** For locking the control. What is chosen before that waits. */
  readonly gridLoading = signal(false);
  gridState: GridState | null = null;
  hasDelayedOutput = false;
  /** For lists that take a change while they search; elsewhere it waits. */
  protected readonly isSentWhileLoading: boolean = false;

  private readonly injectedGrid = inject(GridStore, { optional: true });
  private delay = 0;
  private pending: FilterValue[] | null = null;
  private isRange = false;
  private timer = Subscription.EMPTY;
  /** The grid's record of this filter. Whoever sets the filter puts another one in its place. */
  private held: GenericFilter | null | undefined = null;
  /** The grid is just taking over what was chosen here. */
  protected isSending = false;

  get grid(): GridStore {
    const grid = this.gridStateService() ?? this.injectedGrid;
    if (!grid) throw new Error(`The filter ${this.filterId()} needs the store of its list.`);
    return grid;
  }

  get isArrayType(): boolean {
    return GenericFilter.isMultiType(this.filterType());
  }

  ngOnInit(): void {
    this.syncValueWithGridState();
    this.subscribeToGridLoading();
  }

  /** Quick changes then reach the grid together. The first time given counts. */
  setDebounceTime(ms: number): void {
    if (this.hasDelayedOutput) return;
    this.delay = ms;
    this.hasDelayedOutput = ms > 0;
  }

  emitChange(values: FilterValue[]): void {
    this.pending = values;
    this.timer.unsubscribe();
    if (!this.hasDelayedOutput) return this.sendPending();
    this.timer = timer(this.delay).subscribe(() => this.sendPending());
  }

  /** Each end builds on what was chosen for the other, sent already or not. */
  protected setEnd(value: ChoiceId | null, end: 0 | 1): void {
    const [min = null, max = null] = this.currentValues();
    const pair = [min, max];
    if (pair[end] === value) return;
    pair[end] = value;
    this.isRange = true;
    this.value.set(pair);
    this.emitChange(pair);
  }

  emitValues(values: FilterValue[], evenWhileLoading = false): void {
    this.debugLog('values', values);
    const change = { id: this.filterId(), values };
    this.isSending = true;
    this.grid.handleGenericFilterChange([change], true, evenWhileLoading);
    this.isSending = false;
  }

  /** The filter's values, with the change that is on its way. */
  protected currentValues(): FilterValue[] {
    return this.pending ?? this.valuesInGrid();
  }

  protected valuesInGrid(): FilterValue[] {
    return GenericFilter._values(this.filterId(), this.grid.getState().controls.filters);
  }

  private isSwapped(): boolean {
    const [min = null, max = null] = this.pending ?? [];
    return this.isRange && min !== null && max !== null && Number(min) > Number(max);
  }

  private sendPending(): void {
    if (!this.pending || (this.grid.isLoading && !this.isSentWhileLoading)) return;
    if (this.isSwapped()) return this.rangeErrors.set([new Translatable('grid.range.swapped')]);
    const values = this.pending;
    this.pending = null;
    this.emitValues(values, this.isSentWhileLoading);
  }

  /** A reset, another list or a link may set what the filter already held: a waiting choice goes. */
  syncValueWithGridState(): void {
    this.takeUntilDestroyed(this.grid.state$).subscribe((state) => {
      const held = state.controls.filters[this.filterId()];
      if (held === this.held) return;
      this.held = held;
      this.pending = null;
      this.timer.unsubscribe();
      const value = this.extractValueFromGridState(state);
      this.value.set(value);
      this.onValueReceivedFromGridState(value);
    });
  }

  extractValueFromGridState({ controls }: GridState): FilterValue | FilterValue[] {
    const values = GenericFilter._values(this.filterId(), controls.filters);
    return this.isArrayType ? [...values] : (values[0] ?? null);
  }

  protected onValueReceivedFromGridState(_value: FilterValue | FilterValue[]): void {}

  /** For filters that depend on more than their own value. */
  subscribeToGridState(): void {
    this.takeUntilDestroyed(this.grid.state$).subscribe((state) => {
      this.gridState = state;
      this.onGridStateReceived(state);
      this.redraw();
    });
  }

  protected onGridStateReceived(_state: GridState): void {}

  subscribeToGridLoading(): void {
    this.takeUntilDestroyed(this.grid.loading$).subscribe((isLoading) => {
      this.onGridLoadingReceived(isLoading);
      if (!isLoading && this.timer.closed) this.sendPending();
    });
    const settled$ = this.grid.loading$.pipe(
      debounce((isLoading) => (isLoading ? timer(QUICK_ANSWER) : painted$)),
    );
    this.takeUntilDestroyed(settled$).subscribe((isLoading) => this.gridLoading.set(isLoading));
  }

  protected onGridLoadingReceived(_isLoading: boolean): void {}

  /** Closing the filters confirms a choice that was still waiting. */
  override ngOnDestroy(): void {
    this.timer.unsubscribe();
    if (this.pending && !this.isSwapped()) this.emitValues(this.pending, true);
    super.ngOnDestroy();
  }
}

function isChoiceId(value: FilterValue): value is ChoiceId {
  return value !== null && typeof value !== 'boolean';
}
