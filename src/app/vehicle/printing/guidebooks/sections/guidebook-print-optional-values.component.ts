/*
 * Prints the loan value, MSRP, equipped retail and base mileage, each only if its entry has `show`
 * set. MSRP and equipped retail share one paragraph, with a slash between them only when both are
 * shown. The component decides nothing itself: whoever binds `values` sets the flags.
 */
import { Component, input } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { CurrencyOrNaPipe } from '@app/vehicle/guidebooks/price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '@app/vehicle/guidebooks/price-bar/parts/number-or-na.pipe';
import type { PrintedValues } from '../guidebook-print-layout';
@Component({
  selector: 'guidebook-print-optional-values',
  imports: [CurrencyOrNaPipe, NumberOrNaPipe, LabelPipe],
  template: `
    @if (values()?.['loanValue']; as entry) {
      @if (entry.show) {
        <p>
          <span class="bold">{{ 'financeAdvanceLoanValue' | label }} </span>{{
            entry.value | currencyOrNa
          }}
        </p>
      }
    }
    <p>
      @if (values()?.['msrp']?.show) {
        <span class="bold">{{ 'msrp' | label }} </span>{{
          values()?.['msrp']?.value | currencyOrNa
        }}
      }
      @if (values()?.['msrp']?.show && values()?.['equippedRetail']?.show) {
        /
      }
      @if (values()?.['equippedRetail']?.show) {
        <span class="bold">{{ 'guidebook.equippedRetail' | label }} </span>{{
          values()?.['equippedRetail']?.value | currencyOrNa
        }}
      }
    </p>
    @if (values()?.['baseMileage']?.show) {
      <p>
        <span class="bold">{{ 'guidebook.baseMileage' | label }} </span>{{
          values()?.['baseMileage']?.value | numberOrNa
        }}
      </p>
    }
  `,
  styleUrl: './print-section.scss',
})
export class GuidebookPrintOptionalValuesComponent {
  /**
   * Undefined until a parent binds it. Every lookup in the template is optional, so a missing map
   * or entry counts as not shown and leaves just the empty middle paragraph.
   */
  readonly values = input<PrintedValues>();
}
