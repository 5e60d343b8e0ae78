/*
 * Shows one scan as an appraisal card and tells the parent when it is chosen. The scan reaches the
 * card in two ways: field by field for the vehicle, and whole as the record that stands in for an
 * appraisal. Its number, date and dealer go into the card's footer.
 */
import { Component, computed, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { dateInForm } from '@app/core/utils/dates';
import { flag } from '@app/ui/input-transforms';
import type { AppraisalListRow } from '@app/vehicle/record/api/appraisal-list-row';
import type { RecentObdScan } from '@app/vehicle/record/api/replies';
import { AppraisalCardComponent } from '../card/appraisal-card.component';

/** One scan, to start an appraisal of its vehicle with. */
@Component({
  selector: 'new-appraisal-obd-choice',
  imports: [AppraisalCardComponent, LabelPipe],
  template: `
    @if (scan(); as scan) {
      <appraisal-card
        disableNavigation
        hasCustomContent
        [appraisal]="record()"
        [disabled]="disabled()"
        [make]="scan.make"
        [mileage]="scan.base_miles"
        [model]="scan.model"
        [style]="scan.style"
        [vin]="scan.vin"
        [year]="scan.year"
        (onClick)="handleClick()"
      >
        <span customContent class="footer">
          <span>{{ 'newAppraisal.obd.scanId' | label }} {{ scan.scan_id }}</span>
          <span>{{ created() }}</span>
          <span class="dealer">
            {{ 'newAppraisal.obd.dealer' | label }} {{ scan.dealer_name }}
          </span>
        </span>
      </appraisal-card>
    }
  `,
  styles: `
    .footer {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 0 var(--space-3);
    }

    .dealer {
      grid-column: 1 / -1;
    }
  `,
})
export class NewAppraisalObdChoiceComponent extends BaseComponent {
  /**
   * With null or nothing at all, the template renders no card.
   */
  readonly scan = input<RecentObdScan | null>();
  readonly disabled = input(false, { transform: flag });

  /**
   * Carries no value: the parent knows which scan it bound here.
   */
  readonly onClick = output();

  /** A scan has no appraisal, but may bring what cards show of one. */
  protected readonly record = computed(() => (this.scan() ?? {}) as Partial<AppraisalListRow>);
  protected readonly created = computed(() => dateInForm(this.scan()?.created, 'MM/dd/yyyy hh:mm'));

  /**
   * Asks disabled itself, so that the block doesn't depend on the card holding back its clicks.
   */
  protected handleClick(): void {
    if (!this.disabled()) this.onClick.emit();
  }
}
