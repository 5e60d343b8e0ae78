/*
 * Picks the message for an empty list from two sources: the search controls and the last search
 * response.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { LocalMarketDataService } from '../store/local-market-data.service';
import { MarketCheckService } from '../store/market-check.service';

/** Says why the page's list is empty. */
@Component({
  selector: 'local-market-no-results',
  imports: [TranslatePipe],
  template: `{{ reason() | translate }}`,
  styles: `
    :host {
      display: block;
      padding: var(--space-4);
      text-align: center;
    }
  `,
})
export class LocalMarketNoResultsComponent {
  private readonly list = inject(LocalMarketDataService);

  /**
   * Also true while there are no controls at all, since the optional access then gives undefined.
   */
  private readonly lacksPlace = inject(MarketCheckService).selectSignal(
    ({ controls }) => !controls?.location,
  );

  /**
   * The missing place is tested first, so it wins over whatever an earlier response said. After
   * that, only a response with the service's explainedHttpCode gives the check digit message.
   */
  protected readonly reason = computed(() => {
    if (this.lacksPlace()) return 'localMarket.chooseLocation';
    return this.list.searchResponse$.value?.httpCode === this.list.explainedHttpCode
      ? 'invalidCheckDigit'
      : 'noRecordsFoundModifyLocation';
  });
}
