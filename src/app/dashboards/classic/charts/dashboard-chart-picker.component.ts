/*
 * Offers a select for the measure and, for days on market alone, a second one for the vehicles to
 * count. Both end in chooseSubtype, which emits the complete pair, so a holder never has to merge
 * partial choices. Nothing is emitted at the start: the holder must begin with days on market and
 * current by itself.
 */
import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import {
  DashboardChartSelection,
  DashboardChartSubtypes,
  DashboardChartTypes,
} from '../store/dashboard-state';

const { DAYS_ON_MARKET, MARKET_DAY_SUPPLY, PRICE_TO_MARKET } = DashboardChartTypes;
const { CURRENT, SOLD } = DashboardChartSubtypes;

/** Chooses the measure by which a chart groups the inventory. */
@Component({
  selector: 'dashboard-chart-picker',
  imports: [SelectInputComponent, TranslatePipe],
  template: `
    <h2>{{ title() | translate }}</h2>
    <div class="choices">
      <select-input
        aria-label="dashboards.measure"
        [options]="types"
        [value]="type()"
        (onValueChange)="chooseType($event)"
      />
      @if (type() === daysOnMarket) {
        <select-input
          aria-label="dashboards.vehicles"
          [options]="subtypes"
          [value]="subtype()"
          (onValueChange)="chooseSubtype($event)"
        />
      }
    </div>
  `,
  styles: `
    h2 {
      margin: 0 0 var(--space-2);
      font: 14px / 20px var(--font-medium);
    }

    .choices {
      display: flex;
      gap: var(--space-2);
    }

    select-input {
      width: 160px;
    }

    @media (max-width: 399px) {
      .choices {
        flex-direction: column;
      }

      select-input {
        width: 100%;
      }
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class DashboardChartPickerComponent {
  /**
   * Holders set it as a plain attribute, which would also stay on the element and pop up as a
   * browser tooltip with the raw key. The host binding to null removes it.
   */
  readonly title = input('');
  readonly onTypesSet = output<DashboardChartSelection>();

  /**
   * The template can't reach constants of the module, so the comparison needs a field.
   */
  protected readonly daysOnMarket = DAYS_ON_MARKET;
  protected readonly types = [
    { id: DAYS_ON_MARKET, label: 'daysOnMarket' },
    { id: MARKET_DAY_SUPPLY, label: 'marketDaySupply' },
    { id: PRICE_TO_MARKET, label: 'priceToMarket' },
  ];
  protected readonly subtypes = [
    { id: CURRENT, label: 'current' },
    { id: SOLD, label: 'sold' },
  ];
  protected readonly type = signal<DashboardChartTypes>(DAYS_ON_MARKET);
  protected readonly subtype = signal<DashboardChartSubtypes>(CURRENT);

  protected chooseType(type: number | null): void {
    // Only null falls back to the default; an id of 0 would be kept.
    this.type.set((type ?? DAYS_ON_MARKET) as DashboardChartTypes);
    // Going through chooseSubtype emits once, after both signals are set. It also drops an earlier
    // choice of sold, which would otherwise remain in force with its select hidden.
    this.chooseSubtype(CURRENT);
  }

  protected chooseSubtype(subtype: number | null): void {
    this.subtype.set((subtype ?? CURRENT) as DashboardChartSubtypes);
    this.onTypesSet.emit({ type: this.type(), subtype: this.subtype() });
  }
}
