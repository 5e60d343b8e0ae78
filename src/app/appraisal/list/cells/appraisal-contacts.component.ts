/*
 * Turns one row into two contacts, side by side, and a footer line across both columns. The
 * computed values read the same record input, so a new record renews them together. Contact
 * details come from the shared display helpers, and the child component does the translating and
 * builds the links.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { joinNonEmpty } from '@app/core/utils/texts';
import { AppraisalListRecordDisplay } from '@app/vehicle/rows/record-display';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import { AppraisalContact, AppraisalContactComponent } from './appraisal-contact.component';

/** Customer and salesperson of an appraisal, and where it stands. */
@Component({
  selector: 'appraisal-contacts',
  imports: [AppraisalContactComponent],
  template: `
    <appraisal-contact [contact]="customer()" />
    <appraisal-contact [contact]="salesperson()" />
    <div class="footer">{{ footer() }}</div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-2);
      padding: var(--space-2);
    }

    .footer {
      grid-column: 1 / -1;
      color: var(--color-dark-grey);
      font-size: 11px;
    }
  `,
})
export class AppraisalContactsComponent {
  readonly record = input<Partial<AppraisalRow> | null>();

  private readonly translation = inject(TranslationService);

  /**
   * Always an object, even without a row, so the child shows its label with the text for an
   * unassigned person instead of an empty cell. The helpers receive the missing row as it is.
   */
  protected readonly customer = computed((): AppraisalContact => {
    const row = this.record();
    return {
      label: 'customer',
      name: AppraisalListRecordDisplay._customerFirstLastName(row),
      email: AppraisalListRecordDisplay._customerEmail(row),
      phone: AppraisalListRecordDisplay._customerPhoneDisplay(row),
    };
  });

  /**
   * Differs from the customer in the label key and the helpers; both contacts must keep the same
   * shape for the child.
   */
  protected readonly salesperson = computed((): AppraisalContact => {
    const row = this.record();
    return {
      label: 'salesPerson',
      name: AppraisalListRecordDisplay._salesRepName(row),
      email: AppraisalListRecordDisplay._salesRepEmail(row),
      phone: AppraisalListRecordDisplay._salesRepPhoneDisplay(row),
    };
  });

  /**
   * Joined in two steps: name and place of the dealership with a comma, then the id part and the
   * dealer part with a bar.
   */
  protected readonly footer = computed(() => {
    const row = this.record();
    const dealership = joinNonEmpty(
      [
        AppraisalListRecordDisplay._dealershipName(row),
        AppraisalListRecordDisplay._dealershipCityState(row),
      ],
      ', ',
    );
    // The ?? keeps an id of 0 and prevents the word "undefined" when there is no row.
    const id = `${this.translation.label('id')} ${row?.id ?? ''}`;
    return joinNonEmpty([id, `${this.translation.label('dealer')} ${dealership}`], ' | ');
  });
}
