/*
 * Prints three columns about the appraisal: its id, dates and place, then the dealer, then the
 * salesperson with an avatar. The data is the DealerInfo that PrintGuidebookService collects from
 * the open appraisal; without it the section has no content. On screens narrower than 768 pixels
 * the section is hidden, but since that rule is limited to screens, paper still shows it.
 */
import { Component, input } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { DateInFormPipe } from '@app/ui/display/date-in-form.pipe';
import { PhoneDisplayPipe } from '@app/ui/display/phone-display.pipe';
import { AvatarComponent } from '@app/ui/icons/avatar.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { DealerInfo } from '../guidebook-print-layout';
/**
 * The place line appears if either city or state is known. Both are read straight from location,
 * so it must be an object, even an empty one. Long words such as e-mail addresses may break
 * anywhere so that they stay within their column.
 */
@Component({
  selector: 'guidebook-print-dealer-info',
  imports: [AvatarComponent, BrontIconComponent, DateInFormPipe, LabelPipe, PhoneDisplayPipe],
  template: `
    @if (dealerInfo(); as info) {
      <div>
        <p>{{ 'id' | label }} {{ info.appraisalId }}</p>
        <p>
          {{ 'created' | label }} {{ info.date | dateInForm: 'MM/dd/yyyy' }},
          {{ 'updated' | label }}
          {{ info.updated | dateInForm: 'MM/dd/yyyy' }}
        </p>
        @if (info.location.city || info.location.state) {
          <p>
            <bront-icon name="location_on" [fontSizePx]="12" />
            {{ info.location.city }} {{ info.location.state }}
          </p>
        }
      </div>
      <div class="party">
        <bront-icon name="business" [fontSizePx]="24" />
        <div>
          <p>{{ info.dealer }}</p>
          <p>{{ info.dealer_address }}</p>
          <p>{{ info.dealer_contact_phone | phoneDisplay }}</p>
        </div>
      </div>
      <div class="party">
        <avatar
          diameter="32px"
          [name]="info.contact_name"
          [colorSeed]="info.contact_email"
          [imgUrl]="info.salesPersonImgUrl"
        />
        <div>
          <p>{{ info.sales_person_name }}</p>
          <p>{{ info.contact_email }}</p>
          <p>{{ info.contact_phone | phoneDisplay }}</p>
        </div>
      </div>
    }
  `,
  styleUrl: './print-section.scss',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--space-4);
    }
    .party {
      display: flex;
      gap: var(--space-2);
      overflow-wrap: anywhere;
    }
    @media screen and (max-width: 767px) {
      :host {
        display: none;
      }
    }
  `,
})
export class GuidebookPrintDealerInfoComponent {
  /**
   * Optional, so the template checks it before reading any field.
   */
  readonly dealerInfo = input<DealerInfo>();
}
