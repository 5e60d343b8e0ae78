/*
 * Links a filter to the shared vehicle store, from which it reads the choices, the failure and the
 * loading state of its own level. A subclass names that level, and changes go out through the base
 * filter's emitChange.
 */
import { Directive, computed, inject } from '@angular/core';
import type { FilterValue } from '../model/search';
import type { YmmtLevel } from '../model/vehicle-filters';
import { BaseGridConnectedYmmtStore } from '../store/grid-connected-ymmt-store';
import { BaseGridFilterDirective } from './base-grid-filter.directive';

const LEVELS: readonly YmmtLevel[] = ['years', 'makes', 'models', 'trims'];

/** Base of the filters by year, make, model and trim: each offers what those before it leave. */
@Directive()
export abstract class BaseYmmtFilterDirective extends BaseGridFilterDirective {
  protected abstract readonly level: YmmtLevel;

  protected readonly ymmtStore = inject(BaseGridConnectedYmmtStore);
  protected readonly vehicles = this.ymmtStore.selectSignal((state) => state);
  protected readonly choices = computed(() => this.vehicles()[this.level]);
  protected readonly hasFailed = computed(() => this.vehicles().failedLevel === this.level);
  /**
   * Loading at an earlier level counts too: for 'makes' the slice is years and makes, while models
   * and trims are ignored.
   */
  protected readonly choicesLoading = computed(() =>
    LEVELS.slice(0, LEVELS.indexOf(this.level) + 1).some(
      (level) => this.vehicles()[`${level}Loading`],
    ),
  );

  protected retry(): void {
    this.ymmtStore.retry();
  }

  protected setValues(values: FilterValue[]): void {
    this.emitChange(values);
  }
}
