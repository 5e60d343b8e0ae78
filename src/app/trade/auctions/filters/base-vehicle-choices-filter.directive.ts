import { Directive, computed, inject } from '@angular/core';
import { ChoiceUtils } from '@app/core/common/choices';
import type { TextChoice } from '../api/auctions-api.service';
import {
  AuctionVehicleChoicesService,
  LOADING,
  type Level,
} from '../store/auction-vehicle-choices.service';
import { BaseChoicesFilterDirective } from './base-choices-filter.directive';

/** Base of the filters by year, make and model: each offers what the other filters leave. */
@Directive()
export abstract class BaseVehicleChoicesFilterDirective extends BaseChoicesFilterDirective {
  private readonly offered = inject(AuctionVehicleChoicesService);
  private readonly state = this.offered.selectSignal((state) => state);
  /** What is chosen can be given up again, also where the other filters leave none of it. */
  protected readonly choices = computed(() => {
    const offered = this.state()[`${this.level}Choices`];
    const missing = this.values().filter((id) => !ChoiceUtils.includesId(id, offered));
    return missing.length
      ? inOrder([...offered, ...ChoiceUtils.fromStrings(missing.map(String))])
      : offered;
  });
  /** Also while the years are on their way, on which the others depend. */
  protected readonly choicesLoading = computed(
    () =>
      this.state()[LOADING[this.level]] || (!this.choices().length && this.state().isLoadingYears),
  );
  protected readonly hasFailed = computed(() => this.state().failed.includes(this.level));

  protected get level(): Level {
    return this.filterId() as Level;
  }

  protected retry(): void {
    this.offered.retry();
  }
}

function inOrder(choices: TextChoice[]): TextChoice[] {
  return choices.sort((a, b) => a.label.localeCompare(b.label, undefined, { numeric: true }));
}
