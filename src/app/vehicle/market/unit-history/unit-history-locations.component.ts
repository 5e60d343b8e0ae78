/*
 * Turns the flat history of a vehicle into one section for each seller, with a row for each entry:
 * date, mileage and price. The grouping and the order come from groupBySeller; the methods here
 * only format what a row or heading shows. Missing mileage shows as 'na', and so does a price that
 * is null or 0.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateInForm } from '@app/core/utils/dates';
import { joinNonEmpty } from '@app/core/utils/texts';
import { DollarDisplayPipe } from '@app/ui/display/dollar-display.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { MarketCheckService } from '../store/market-check.service';
import type { VinHistoryRecord } from '../store/market-listing';
import { MarketListingDisplay } from '../store/market-listing-display';
import { type UnitHistoryDealer, type UnitHistoryEntry, groupBySeller } from './seller-history';

/** Who had the vehicle on offer, when, with which mileage and for how much. */
@Component({
  selector: 'unit-history-locations',
  imports: [BrontIconComponent, DollarDisplayPipe, TranslatePipe],
  template: `
    @for (dealer of dealers(); track dealer) {
      <section>
        <h3>
          <bront-icon name="directions_car" color="var(--color-blue)" [fontSizePx]="18" />
          {{ dealer.seller_name || 'unknownDealer' | translate }}{{ placeOf(dealer) }}
        </h3>
        @for (entry of dealer.history; track $index) {
          <div class="entry">
            <span>{{ dateOf(entry) }}</span>
            <span>{{ odometerOf(entry) ?? ('na' | translate) }}</span>
            <span>
              {{ entry.price ? (entry.price | dollarDisplay) : ('na' | translate) }}
            </span>
          </div>
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    section {
      padding-bottom: var(--space-4);
    }

    h3 {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      font-family: var(--font-medium);
      line-height: 24px;
    }

    .entry {
      display: grid;
      grid-template-columns: 96px 96px 80px;
      margin-left: 8px;
      padding-left: 18px;
      border-left: 1px solid var(--color-iron);
      line-height: 22px;

      span + span {
        text-align: right;
      }
    }
  `,
})
export class UnitHistoryLocationsComponent {
  readonly history = input.required<readonly VinHistoryRecord[]>();

  /**
   * Undefined until the controls first emit, hence the optional access to country; the mileages
   * are formatted again once it is there.
   */
  private readonly controls = toSignal(inject(MarketCheckService).vehicleSearchControls$);

  /**
   * Runs again only when the input changes, and then builds new dealer objects, so the sections,
   * tracked by identity, are rendered anew. The seller with the latest sighting gets one row more
   * than it has records: a single one from January 1 to February 3 gives two rows, with the same
   * mileage and price.
   */
  protected readonly dealers = computed(() => groupBySeller(this.history()));

  protected odometerOf(entry: UnitHistoryEntry): string | null {
    return MarketListingDisplay._odometerDisplay(entry, this.controls()?.country);
  }

  /**
   * City 'Austin' and state 'TX' give ' - Austin, TX'. With neither, the empty text is returned as
   * it is, so that no lone dash follows the seller's name.
   */
  protected placeOf({ city, state }: UnitHistoryDealer): string {
    const place = joinNonEmpty([city, state], ', ');
    return place && ` - ${place}`;
  }

  /**
   * Despite the field's name, the top row of the first seller can hold the day of the last
   * sighting, which groupBySeller puts there.
   */
  protected dateOf({ first_seen_at_date }: UnitHistoryEntry): string {
    return dateInForm(first_seen_at_date, 'MMM dd, yyyy') ?? '';
  }
}
