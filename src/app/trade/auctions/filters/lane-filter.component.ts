/*
 * Connects the lane select to the auction search: the choices and their loading flag come from the
 * search service, and the lane on show is the first value of the filter. The select is locked
 * while the grid or the lanes load.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseLaneRunFilterDirective } from './base-lane-run-filter.directive';
import { LaneSelectComponent } from './lane-select.component';

@Component({
  selector: 'lane-filter',
  imports: [LaneSelectComponent, TranslatePipe],
  template: `
    <lane-select
      [options]="lanes()"
      [value]="values()[0]"
      [disabled]="gridLoading() || lanesLoading()"
      [dropdownPlacement]="dropdownPlacement()"
      [showValuePrefix]="!!showValuePrefix()"
      [valuePrefix]="'auctions.lane' | translate"
      (openStatusChanged)="chatVisibility.setCustomProps({ auctionsLaneFilterOpen: $event })"
      (onSelect)="onLaneSelect($event)"
    />
  `,
})
export class LaneFilterComponent extends BaseLaneRunFilterDirective {
  protected readonly lanes = this.searchService.selectSignal(({ laneChoices }) => laneChoices);
  protected readonly lanesLoading = this.searchService.selectSignal(
    ({ isLoadingLanes }) => isLoadingLanes,
  );

  /**
   * Lanes may be numbers or strings, but the service gets text in both cases. The select does not
   * wait for the result.
   */
  protected onLaneSelect(lane: string | number): void {
    void this.searchService.onLaneSelect(String(lane));
  }
}
