/*
 * Lays out a book's amounts with a column for each entry of the rows' order and a line for each
 * kind of amount the book has. The parent hands in the rows, the lines to draw are derived from
 * them, and each cell looks its amount up by kind and column abbreviation. The loading flag is
 * passed to each cell, so the grid stays in place while the amounts are made anew.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import type { ValueKey, ValueRows } from '../model/value-tables';
import { LoadValueComponent } from './load-value.component';

/**
 * The order of the keys is the order of the lines, and the Record type makes the compiler demand a
 * label for each new key.
 */
const LABELS: Record<ValueKey, string> = {
  base: 'base',
  options: 'options',
  mileage: 'mileage',
  region: 'guidebook.region',
  total: 'total',
};

/** A book's amounts, one column for each of its markets or conditions. */
@Component({
  selector: 'guidebook-value-table',
  imports: [LoadValueComponent, TranslatePipe],
  template: `
    <table>
      <thead>
        <tr class="header-row">
          <td></td>
          @for (column of rows()?.order; track column.abbreviation) {
            <th scope="col">{{ column.short | translate }}</th>
          }
        </tr>
      </thead>
      <tbody>
        @for (key of keys(); track key) {
          <tr [class.total-row]="key === 'total'">
            <th scope="row">{{ labels[key] | translate }}</th>
            @for (column of rows()?.order; track column.abbreviation) {
              <td>
                <load-value [value]="rows()?.[key]?.[column.abbreviation]" [loading]="loading()" />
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
      overflow-x: auto;
    }

    table {
      width: 100%;
      border-collapse: collapse;
    }

    th,
    td {
      height: 32px;
      padding: 0 var(--space-2);
      text-align: right;
      white-space: nowrap;
    }

    [scope='row'] {
      padding-left: 0;
      text-align: left;
    }

    .header-row th {
      white-space: normal;
      font-family: var(--font-medium);
    }

    .total-row > * {
      border-top: 1px solid var(--color-iron);
      font-family: var(--font-bold);
    }
  `,
})
export class ValueTableComponent {
  readonly rows = input<ValueRows | null>();
  readonly loading = input(false, { transform: flag });

  /**
   * Templates reach only members of the class, so the constant is handed through here.
   */
  protected readonly labels = LABELS;
  protected readonly keys = computed(() => {
    const rows = this.rows();
    // Kinds without a row are left out: with base, mileage and total given, three lines appear in
    // that order. Null rows give no lines at all.
    return (Object.keys(LABELS) as ValueKey[]).filter((key) => rows?.[key]);
  });
}
