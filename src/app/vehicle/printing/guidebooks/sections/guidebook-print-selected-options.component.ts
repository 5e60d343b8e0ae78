/*
 * Prints the selected options with their amounts under a heading, or the translated 'na' when the
 * list is empty. Rows are 45% wide in a wrapping flex box, so two stand side by side.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CurrencyOrNaPipe } from '@app/vehicle/guidebooks/price-bar/parts/currency-or-na.pipe';

@Component({
  selector: 'guidebook-print-selected-options',
  imports: [CurrencyOrNaPipe, TranslatePipe],
  template: `
    <h2>{{ 'printGuidebook.selectedOptions' | translate }}</h2>
    <div class="options">
      @for (option of options(); track $index) {
        <div class="row">
          <span>{{ option.name }}</span>
          <span>{{ option.amount | currencyOrNa }}</span>
        </div>
      } @empty {
        <div class="row">{{ 'na' | translate }}</div>
      }
    </div>
  `,
  styleUrl: './print-section.scss',
  styles: `
    .options {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
    }
    .options .row {
      width: 45%;
    }
  `,
})
export class GuidebookPrintSelectedOptionsComponent {
  /**
   * Tracked by index in the template, as nothing here keeps two options from having the same name.
   */
  readonly options = input<readonly { name: string; amount: number }[]>([]);
}
