/*
 * Connects the run select to the search service. Run groups come from there, the filter's values
 * tell which group is on show, and a picked group goes back whole, so the service gets both ends
 * of its range at once.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { AuctionRunGroup } from '../model/run-group';
import { BaseLaneRunFilterDirective } from './base-lane-run-filter.directive';
import { RunSelectComponent } from './run-select.component';

@Component({
  selector: 'run-filter',
  imports: [RunSelectComponent, TranslatePipe],
  template: `
    <run-select
      [runGroups]="groups()"
      [selectedRangeMinMax]="values()"
      [disabled]="gridLoading() || isLoading()"
      [dropdownPlacement]="dropdownPlacement()"
      [showValuePrefix]="!!showValuePrefix()"
      [valuePrefix]="'auctions.runs' | translate"
      (openStatusChanged)="chatVisibility.setCustomProps({ auctionsRunFilterOpen: $event })"
      (onGroupSelected)="onRunSelect($event)"
    />
  `,
})
export class RunFilterComponent extends BaseLaneRunFilterDirective {
  protected readonly groups = this.searchService.selectSignal(
    ({ runGroupChoices }) => runGroupChoices,
  );
  /**
   * Loading lanes lock this select as well as loading runs do. The reverse does not hold: the lane
   * filter does not look at the runs' loading flag.
   */
  protected readonly isLoading = this.searchService.selectSignal(
    ({ isLoadingLanes, isLoadingRuns }) => isLoadingLanes || isLoadingRuns,
  );

  protected onRunSelect(group: AuctionRunGroup): void {
    this.searchService.selectRunGroup(group);
  }
}
