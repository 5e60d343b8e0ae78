/*
 * Shows a red notice, with a button to try again unless the appraisal is read-only, while the
 * amount named by `of` is in the state 'missing'. Each instance enters itself into the list
 * `places` that it shares with the others for the same amount. The first in that list takes the
 * role of an alert.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { MissingAmounts } from '@app/vehicle/record/opening/missing-amounts';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { without } from 'lodash-es';

/** Stands beside a value whose amount the price doesn't include yet. Of several one is read out. */
@Component({
  selector: 'missing-amount',
  imports: [TextButtonComponent, TranslatePipe],
  template: `
    @if (amount().state() === 'missing') {
      <p [attr.role]="isFirst() ? 'alert' : null">
        {{ 'appraisal.notPricedYet' | translate }}
        @if (!isReadOnly()) {
          <text-button label="appraisal.tryAgain" fontSize="12px" (onClick)="amount().tryAgain()" />
        }
      </p>
    }
  `,
  styles: `
    p {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-2);
      align-items: center;
      color: var(--color-red);
    }
  `,
})
export class MissingAmountComponent {
  readonly of = input.required<'odometer' | 'claim'>();

  private readonly amounts = inject(MissingAmounts);
  protected readonly amount = computed(() => this.amounts[this.of()]);
  protected readonly isReadOnly = inject(AppraisalReadOnlyService).isReadOnly;
  /**
   * Compares by identity, so when the first instance leaves the list the next one takes over the
   * role.
   */
  protected readonly isFirst = computed(() => this.amount().places()[0] === this);

  constructor() {
    effect((onCleanup) => {
      // Only `amount()` is tracked here, since `update` reads a signal without subscribing to it.
      // Otherwise the effect would set itself off by its own write.
      const { places } = this.amount();
      places.update((others) => [...others, this]);
      // Runs before the effect runs again and when the component goes, so a change of `of` moves
      // the entry and no destroyed instance stays first.
      onCleanup(() => places.update((all) => without(all, this)));
    });
  }
}
