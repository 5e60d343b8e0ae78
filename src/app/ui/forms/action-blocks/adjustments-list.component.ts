/*
 * Turns the totals of a vehicle's condition into rows of label and amount, with an optional total
 * below. The rows come from the fixed list ROWS, so their order doesn't depend on the data. The
 * total is taken as given, not summed up here.
 */
import { Component, computed, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '@app/ui/input-transforms';
import type { DisclosuresTotals } from '@app/vehicle/record/pricing/condition/disclosures-state';
import { AdjustmentValueComponent } from './adjustment-value.component';

/**
 * The label is a translation key and also tracks the row, so it must be unique; the category is
 * the key into the items. They differ for two rows, such as "warningLights" for `lights`.
 */
const ROWS = [
  { label: 'body', category: 'body' },
  { label: 'glass', category: 'glass' },
  { label: 'interior', category: 'interior' },
  { label: 'tiresAndWheelsTwo', category: 'tiresAndWheels' },
  { label: 'warningLights', category: 'lights' },
  { label: 'mechanical', category: 'mechanical' },
  { label: 'aftermarket', category: 'aftermarket' },
  { label: 'other', category: 'other' },
] as const;

/** What each part of the vehicle's condition changes in its value. */
@Component({
  selector: 'adjustments-list',
  imports: [AdjustmentValueComponent, TranslationComponent],
  template: `
    @for (row of rows(); track row.label) {
      <div class="row">
        <translation [t]="row.label" />
        <adjustment-value [value]="row.value" />
      </div>
    }
    @if (!totalHidden()) {
      <div class="row total">
        <span>{{ totalLabel() }}</span>
        <adjustment-value [value]="adjustmentTotals()?.total" />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      font-size: var(--text-small);
    }

    .row {
      display: flex;
      justify-content: space-between;
      gap: 8px;
      padding: 2px 0;
    }

    .total {
      border-top: 1px solid var(--color-iron);
      font-family: var(--font-medium);
    }
  `,
})
export class AdjustmentsListComponent {
  readonly adjustmentTotals = input<DisclosuresTotals | null>();
  /** Shown as it is. */
  readonly totalLabel = input<string | null>();
  readonly totalHidden = input(false, { transform: flag });

  /**
   * Without items there are no rows; with them there is one for each category, even without an
   * amount. A body of -350 becomes { label: 'body', value: -350 }.
   */
  protected readonly rows = computed(() => {
    const items = this.adjustmentTotals()?.items;
    return items ? ROWS.map(({ label, category }) => ({ label, value: items[category] })) : [];
  });
}
