/*
 * Turns the totals per category into a fixed list of rows, each with a label to translate, the raw
 * number and its text in dollars. The number picks the colour and the text is what is displayed.
 * Without totals the list is empty and no row is drawn.
 */
import { Component, computed, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { DisclosuresCalc } from '@app/vehicle/record/condition/disclosures.store';

type ChildTotals = NonNullable<DisclosuresCalc['childTotals']>;

/**
 * The order here is the order on the screen. Label and field may differ: the total in `lights` is
 * shown under `warningLights`. Labels must stay unique, as the template tracks the rows by them.
 */
const ROWS: readonly { label: string; field: keyof ChildTotals }[] = [
  { label: 'body', field: 'body' },
  { label: 'glass', field: 'glass' },
  { label: 'interior', field: 'interior' },
  { label: 'tiresAndWheelsTwo', field: 'tiresAndWheels' },
  { label: 'warningLights', field: 'lights' },
  { label: 'mechanical', field: 'mechanical' },
  { label: 'aftermarket', field: 'aftermarket' },
  { label: 'other', field: 'other' },
];

/** What each category takes from the price, for summaries outside the condition panel. */
@Component({
  selector: 'condition-disclosures-child-totals-display',
  imports: [TranslationComponent],
  template: `
    @for (row of rows(); track row.label) {
      <div class="row">
        <translation [t]="row.label" />
        <span
          [class.positive]="(row.value ?? 0) > 0"
          [class.negative]="(row.value ?? 0) < 0"
          [class.zero]="row.value === 0"
          >{{ row.description }}</span
        >
      </div>
    }
  `,
  styles: `
    .row {
      display: flex;
      gap: var(--space-2);
      justify-content: space-between;
      color: var(--color-gray);
    }

    .positive {
      color: var(--color-green);
    }

    .negative {
      color: var(--color-red);
    }
  `,
})
export class ConditionDisclosuresChildTotalsDisplayComponent {
  readonly childTotals = input<ChildTotals | null>();

  protected readonly rows = computed(() => {
    const totals = this.childTotals();
    if (!totals) return [];
    return ROWS.map(({ label, field }) => {
      // A missing value gets no colour class: `?? 0` makes both comparisons fail, and `=== 0`
      // holds for a real zero only.
      const value = totals[field];
      return { label, value, description: dollarDisplay(value) };
    });
  });
}
