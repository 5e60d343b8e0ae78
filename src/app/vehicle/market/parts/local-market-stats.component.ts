/*
 * Shows four figures about the market in a strip of four equal columns. They come from the data
 * service's statistics stream, and the strip is drawn again with each new set. The labels are
 * translation keys and also identify the entries between two drawings, so they have to differ from
 * each other.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { LocalMarketDataService } from '../store/local-market-data.service';

/** The figures of the last search in one strip. */
@Component({
  selector: 'local-market-stats',
  imports: [TranslatePipe],
  template: `
    <dl>
      @for (figure of figures(); track figure.label) {
        <div>
          <dt>{{ figure.label | translate }}</dt>
          <dd>{{ figure.value || '---' }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    :host {
      display: block;
    }

    dl {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: var(--space-1);
      padding: var(--space-2) 0;
    }

    div {
      display: flex;
      flex-direction: column;
      justify-content: space-between;
      text-align: center;
    }

    dt {
      color: var(--color-dark-grey);
      font-size: var(--text-tiny);
      font-weight: normal;
    }

    dd {
      font-size: var(--text-large);
      font-weight: 600;
    }
  `,
})
export class LocalMarketStatsComponent {
  /**
   * Undefined until the service has sent its first figures.
   */
  private readonly stats = toSignal(inject(LocalMarketDataService).stats$);

  /**
   * The four entries are there even without statistics, so the strip keeps its shape and shows
   * '---' for each value. The template uses ||, so a value of 0 reads '---' too. A fifth entry
   * would wrap onto a second row, as the grid has four columns.
   */
  protected readonly figures = computed(() => {
    const stats = this.stats();
    return [
      { label: 'medianPrice', value: stats?.medianPriceDisplay },
      { label: 'medianOdometer', value: stats?.medianMilesDisplay },
      { label: 'medianDOM', value: stats?.medianDom },
      { label: 'marketDaySupply', value: stats?.marketDaySupply },
    ];
  });
}
