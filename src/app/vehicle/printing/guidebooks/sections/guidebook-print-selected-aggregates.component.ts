/*
 * Prints the adjustments of the selected area as rows of label and amount, closed by a total. The
 * total is taken from the input as it stands, not summed from the rows, so both have to come from
 * the same source.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CurrencyOrNaPipe } from '@app/vehicle/guidebooks/price-bar/parts/currency-or-na.pipe';
import type { StandardAdjustments } from '../guidebook-print-layout';
@Component({
  selector: 'guidebook-print-selected-aggregates',
  imports: [CurrencyOrNaPipe, TranslatePipe],
  template: `
    <p class="bold">{{ adjustments()?.selectedArea }}</p>
    <p class="bold">{{ adjustments()?.valuesType }}</p>
    @for (row of rows(); track row.label) {
      <div class="row">
        <span>{{ row.label | translate }}</span>
        <span>{{ row.amount | currencyOrNa }}</span>
      </div>
    }
    <div class="row total">
      <span>{{ 'total' | translate }}</span>
      <span>{{ adjustments()?.total | currencyOrNa }}</span>
    </div>
  `,
  styleUrl: './print-section.scss',
})
export class GuidebookPrintSelectedAggregatesComponent {
  readonly adjustments = input<StandardAdjustments>();

  /**
   * The region row depends on the key being there, not on its value: `{ region: undefined }` still
   * gives five rows, an object without the key four. Labels double as track keys in the template,
   * so they must stay unique.
   */
  protected readonly rows = computed(() => {
    const values = this.adjustments();
    return [
      { label: 'base', amount: values?.base },
      { label: 'options', amount: values?.options },
      { label: 'mileage', amount: values?.mileage },
      ...(values && 'region' in values
        ? [{ label: 'guidebook.region', amount: values.region }]
        : []),
      { label: 'printGuidebook.dealerAdjustment', amount: values?.dealer },
    ];
  });
}
