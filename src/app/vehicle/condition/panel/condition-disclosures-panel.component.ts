/*
 * Frames the condition of the vehicle: a header with the total price and below it the detailed
 * list or the estimate, as the mode in the store says. It changes nothing itself and hands the
 * read-only flag to whichever editor is shown. The menu of the categories looks for this element
 * by its tag name to scroll to it, so the selector can't be renamed here alone.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { PanelHeaderComponent } from '@app/vehicle/frame/panel-header.component';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { ConditionDisclosuresComponent } from './condition-disclosures.component';
import { ConditionEstimateComponent } from './condition-estimate.component';

/** The condition of the open appraisal, item by item or as one grade. */
@Component({
  selector: 'condition-disclosures-panel',
  imports: [
    ConditionDisclosuresComponent,
    ConditionEstimateComponent,
    PanelHeaderComponent,
    TranslatePipe,
  ],
  template: `
    <panel-header [title]="'conditionDisclosures' | translate" [price]="totalPrice()" />
    @if (mode().isDetail) {
      <condition-disclosures [readOnly]="readOnly()" />
    }
    @if (mode().isEstimate) {
      <condition-estimate [readOnly]="readOnly()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-2);
      /* The same rule for all: at another one the browser loses what is read on a phone that is turned. */
      padding: clamp(var(--space-3), 2.1%, var(--space-4));
      border-top: 1px solid var(--color-athens-gray);
    }
  `,
})
export class ConditionDisclosuresPanelComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly disclosuresStore = inject(DisclosuresStore);
  /**
   * The two flags are tested separately. If neither is set, the header stands alone.
   */
  protected readonly mode = this.disclosuresStore.selectSignal(({ mode }) => mode);
  /**
   * Comes from the calculated part of the state, whichever mode is on.
   */
  protected readonly totalPrice = this.disclosuresStore.selectSignal(
    ({ _calc }) => _calc.totalPrice,
  );
}
