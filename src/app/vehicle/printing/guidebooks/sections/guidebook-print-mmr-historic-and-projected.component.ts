/*
 * Prints the outlook part of an mmr page: past averages by period, the projected average for next
 * month, and the retail estimate with its range. The three inputs take parts of MmrHistory, and
 * the pipes turn the figures into text. HISTORY_PERIODS drives the columns, so each row of the
 * first table has a cell for each period whether or not the data has one.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { HISTORY_PERIODS } from '@app/vehicle/guidebooks/books/mmr-tables';
import { CurrencyOrNaPipe } from '@app/vehicle/guidebooks/price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '@app/vehicle/guidebooks/price-bar/parts/number-or-na.pipe';
import type { MmrHistory } from '../guidebook-print-layout';
/**
 * All three rows loop over the same list in the same order, which keeps label, mileage and price
 * of a period in one column. The range is passed to currencyOrNa as a pair, low before high.
 */
@Component({
  selector: 'guidebook-print-mmr-historic-and-projected',
  imports: [CurrencyOrNaPipe, NumberOrNaPipe, TranslatePipe],
  template: `
    <div class="halves">
      <table>
        <tr>
          <th>{{ 'historicAverage' | translate }}</th>
          @for (period of periods; track period.abbreviation) {
            <td>{{ period.short | translate }}</td>
          }
        </tr>
        <tr>
          <td>{{ 'mileage' | translate }}</td>
          @for (period of periods; track period.abbreviation) {
            <td>{{ historicAverages()?.[period.abbreviation]?.odometer | numberOrNa }}</td>
          }
        </tr>
        <tr class="total">
          <td>{{ 'guidebook.value' | translate }}</td>
          @for (period of periods; track period.abbreviation) {
            <td>{{ historicAverages()?.[period.abbreviation]?.price | currencyOrNa }}</td>
          }
        </tr>
      </table>
      <table>
        <tr>
          <th>{{ 'projectedAverage' | translate }}</th>
          <td>{{ 'printGuidebook.nextMo' | translate }}</td>
        </tr>
        <tr class="total">
          <td>{{ 'guidebook.value' | translate }}</td>
          <td>{{ projectedAverage() | currencyOrNa }}</td>
        </tr>
      </table>
    </div>
    <div class="estimate">
      <div class="box">
        {{ 'estimatedRetailValue' | translate }}
        <strong>{{ estimates()?.retailEstimate | currencyOrNa }}</strong>
      </div>
      {{ 'typicalRange' | translate }}
      <span class="bold">{{
        [estimates()?.retailLow, estimates()?.retailHigh] | currencyOrNa
      }}</span>
    </div>
  `,
  styleUrl: './print-section.scss',
  styles: `
    .halves {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-6);
      align-items: end;
    }
    td,
    th {
      padding: var(--space-1) var(--space-2);
      text-align: right;
    }
    tr > :first-child {
      min-width: 90px;
      text-align: left;
    }
    .estimate {
      margin-top: var(--space-4);
      text-align: center;
    }
    .box {
      width: 240px;
      margin: 0 auto var(--space-2);
      padding: var(--space-2);
      background: var(--color-aquahaze);
    }
    strong {
      display: block;
      font-size: 24px;
      line-height: 32px;
    }
  `,
})
export class GuidebookPrintMmrHistoricAndProjectedComponent {
  /**
   * Keyed by a period's abbreviation; a missing period yields undefined, which goes to the pipes.
   */
  readonly historicAverages = input<MmrHistory['historicalAverages']>();
  /**
   * The 0 applies only while the input is unbound; a bound undefined stays undefined.
   */
  readonly projectedAverage = input<number | undefined>(0);
  readonly estimates = input<MmrHistory['estimates']>();

  /**
   * A field, because the template cannot reach an imported constant by itself.
   */
  protected readonly periods = HISTORY_PERIODS;
}
