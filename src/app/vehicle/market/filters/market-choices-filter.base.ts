/*
 * Connects a grid filter with the choices that the choice service holds. The filter's id is the
 * key into the service's state, and the loading flag there also disables the filter.
 */
import { Directive, computed, inject } from '@angular/core';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import {
  type LocalMarketChoice,
  LocalMarketFilterChoiceService,
} from '../grid/local-market-filter-choice.service';

type ChoiceList = 'trim' | 'color' | 'options' | 'years';
/**
 * Just these two lists wait for extraChoicesLoading; the options and years filters stay usable
 * meanwhile.
 */
const LATE: readonly string[] = ['trim', 'color'] satisfies ChoiceList[];

/** Base of the filters that offer what the market has. The id of the filter names its choices. */
@Directive()
export abstract class MarketChoicesFilterBase extends BaseGridFilterDirective {
  private readonly market = inject(LocalMarketFilterChoiceService).selectSignal((state) => state);

  /**
   * The cast is not checked at run time: an id that is no key of the state would give undefined
   * instead of a list.
   */
  protected readonly choices = computed<LocalMarketChoice[]>(
    () => this.market()[this.filterId() as ChoiceList],
  );
  protected readonly choicesLoading = computed(
    () => LATE.includes(this.filterId()) && this.market().extraChoicesLoading,
  );
  protected readonly disabled = computed(() => this.gridLoading() || this.choicesLoading());
}
