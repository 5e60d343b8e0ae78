/*
 * Derives a vehicle name and at most one price from the page's state, and shows the price with its
 * label. A buyer looking at a listing gets the listing's price; otherwise the price bar's items
 * decide which dealer value is shown. Each of the two paths has its own permission from
 * `SightService`, and without it there is no price. The mark for unsaved changes sits inside the
 * price, so it disappears along with it.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dollarDisplay } from '@app/core/utils/numbers';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { dealerValueOf } from '@app/vehicle/guidebooks/price-bar/dealer-values';
import { PricebarService } from '@app/vehicle/guidebooks/price-bar/pricebar.service';
import { yearMakeModel } from '@app/vehicle/record/model/vehicle-readers';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { SightService } from '@app/vehicle/record/store/sight.service';

/** The vehicle and its price in two lines, for the time that the header is scrolled away. */
@Component({
  selector: 'appraisal-brief',
  imports: [TranslatePipe],
  template: `
    <h1>{{ name() }}</h1>
    @if (price(); as price) {
      <span>
        {{ price.label | translate }} {{ price.amount }}
        @if (isNotSavedYet()) {
          <span class="not-saved">{{ 'appraisalHeader.notSavedYet' | translate }}</span>
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: grid;
      line-height: 20px;
    }

    h1,
    span {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    h1 {
      font-family: var(--font-medium);
      font-size: var(--text-large);
    }

    .not-saved {
      color: var(--color-red);
    }
  `,
})
export class AppraisalBriefComponent {
  private readonly page = inject(AppraisalPageState);
  private readonly pricebar = inject(PricebarService);
  private readonly sight = inject(SightService);
  protected readonly isNotSavedYet = inject(AppraisalStore).selectSignal(
    (state) => state.isNotSavedYet,
  );

  protected readonly name = computed(() => yearMakeModel(this.page.vehicle()));
  protected readonly price = computed(() => {
    const listing = this.page.isBuyerContext() && this.page.listing();
    // In a buyer's context with a listing the answer ends here: without the permission it is null
    // and doesn't fall back to the dealer's own values.
    if (listing) {
      return this.sight.ofDealing()
        ? { label: 'instantPurchasePrice', amount: listing.priceDisplay }
        : null;
    }
    if (!this.sight.ofOffer()) return null;
    const shown = this.pricebar.getState()?.pricebarItems ?? [];
    const own = shown.map(({ name }) => dealerValueOf(name, this.page.pricing()));
    // Takes the first item in the price bar's order that has a price. Values of none, 0 and 14500
    // give the third, as a price of 0 counts as missing.
    const first = own.find((value) => value?.price);
    // Undefined when no item has a price, which hides the line just as null does.
    return first && { label: first.label, amount: dollarDisplay(first.price, 0) };
  });
}
