/*
 * Renders one market's values as a table whose columns come from conditions and whose rows come
 * from rows. Each cell looks up row.values by the column's abbreviation, so both inputs must use
 * the same abbreviations. The first header cell holds a market select when markets has entries and
 * the translated tableTitle otherwise. The component keeps no state: a choice goes out through
 * onMarketSelect, and the parent has to pass the new selectedMarket and rows back in.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import {
  MaskedSelectComponent,
  type MaskedSelectOption,
} from '@app/ui/choices/masked-select.component';
import { flag, or } from '@app/ui/input-transforms';
import type { ValueColumn } from '../model/value-tables';
import { CurrencyOrNaPipe } from '../price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '../price-bar/parts/number-or-na.pipe';

/**
 * One line of the table. The key both tracks the row and yields its label, so it must be unique
 * within rows.
 */
export interface WidgetRow {
  key: string;
  /** Plain numbers in place of amounts. */
  isNumberRow?: boolean;
  /**
   * Keyed by column abbreviation. An abbreviation without an entry gives undefined, which goes to
   * the same pipe as a real value.
   */
  values: Readonly<Record<string, number | null | undefined>>;
}

/**
 * Only keys whose text key differs from the row key need an entry. A row with key 'region' is
 * translated as 'guidebook.region', while 'mileage' falls through the ?? and is translated as it
 * stands.
 */
const LABELS: Readonly<Record<string, string>> = { region: 'guidebook.region' };

/** The values of one market, a column for each condition. */
@Component({
  selector: 'guidebook-widget-valuation-table',
  imports: [CurrencyOrNaPipe, MaskedSelectComponent, NumberOrNaPipe, TranslatePipe],
  template: `
    <table>
      <thead>
        <tr>
          <th>
            @if (markets().length) {
              <masked-select
                aria-label="guidebook.market"
                [options]="markets()"
                [selectedOption]="selectedMarket()"
                [disabled]="readOnly()"
                (onSelect)="onMarketSelect.emit($event)"
              />
            } @else {
              {{ tableTitle() | translate }}
            }
          </th>
          @for (column of conditions(); track column.abbreviation) {
            <th scope="col">{{ column.short | translate }}</th>
          }
        </tr>
      </thead>
      <tbody>
        @for (row of rows(); track row.key) {
          <tr>
            <th scope="row">{{ labels[row.key] ?? row.key | translate }}</th>
            @for (column of conditions(); track column.abbreviation) {
              <td>
                {{
                  row.isNumberRow
                    ? (row.values[column.abbreviation] | numberOrNa)
                    : (row.values[column.abbreviation] | currencyOrNa)
                }}
              </td>
            }
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    :host {
      display: block;
      margin: var(--space-2) 0;
      overflow-x: auto;
    }

    table {
      width: 100%;
      border-collapse: collapse;
      font-size: var(--text-small);
    }

    th,
    td {
      height: 24px;
      padding: 0 var(--space-1);
      text-align: right;
    }

    th:first-child {
      text-align: left;
    }

    tbody tr:last-child > * {
      border-top: 1px solid var(--color-iron);
      background: var(--color-aquahaze);
      font-family: var(--font-bold);
    }
  `,
})
export class GuidebookWidgetValuationTableComponent {
  readonly markets = input([], { transform: or<readonly MaskedSelectOption[]>([]) });
  readonly selectedMarket = input('', { transform: or('') });
  readonly conditions = input([], { transform: or<readonly ValueColumn[]>([]) });
  /**
   * Order matters: the styles set off the last row with a border and background, so a total
   * belongs at the end.
   */
  readonly rows = input([], { transform: or<readonly WidgetRow[]>([]) });
  /**
   * Has an effect only while markets is empty.
   */
  readonly tableTitle = input<string | null>();
  readonly readOnly = input(false, { transform: flag });

  readonly onMarketSelect = output<string>();

  protected readonly labels = LABELS;
}
