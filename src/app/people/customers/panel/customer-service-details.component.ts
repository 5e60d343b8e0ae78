/*
 * Shows the service visit of an appraisal that came from the service drive, and stays hidden for
 * other types. The appointment is display only, while the order number and reason are text fields
 * saved through the base class. The type comes from the appraisal store, the values from the
 * customer's info.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateTimeDisplay } from '@app/core/utils/dates';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { AbValueDisplayComponent } from '@app/ui/records/ab-value-display.component';
import { AppraisalType } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CustomerFormBase } from './customer-form.base';

/** The visit to the workshop that brought the vehicle in. The appointment is the workshop's. */
@Component({
  selector: 'customer-service-details',
  imports: [AbValueDisplayComponent, TextInputComponent, TranslatePipe],
  template: `
    @if (isServiceDrive()) {
      @if (header()) {
        <h4>{{ header() | translate }}</h4>
      }
      <div class="fields">
        <div class="wide">
          <span class="label">{{
            'customerInfo.tabs.serviceDetails.appointmentDateAndTime' | translate
          }}</span>
          <ab-value-display noValueText="common.none" [value]="appointment()" />
        </div>
        @for (field of fields; track field.name) {
          <div>
            <span class="label">{{ field.label | translate }}</span>
            <text-input
              [aria-label]="field.label"
              [value]="info()[field.name]"
              [disabled]="readOnly()"
              (onChange)="saveField(field.name, $event)"
            />
          </div>
        }
      </div>
    }
  `,
  styleUrl: './customer-form.scss',
  styles: `
    :host(:empty) {
      display: none;
    }
  `,
})
export class CustomerServiceDetailsComponent extends CustomerFormBase {
  /**
   * Optional translation key for a heading, drawn only together with the details.
   */
  readonly header = input<string | null>();

  /**
   * False while no appraisal is open, which leaves the host empty, so the style rule takes it out
   * of the layout.
   */
  protected readonly isServiceDrive = inject(AppraisalStore).selectSignal(
    ({ appraisal }) => appraisal?.type === AppraisalType.SERVICE_DRIVE,
  );
  /**
   * Formatted for reading and never written back.
   */
  protected readonly appointment = computed(() => dateTimeDisplay(this.info().service_date));
  /**
   * The names serve both to read the value and to save it. The const assertion keeps them as exact
   * names; as plain strings they would not be accepted by saveField.
   */
  protected readonly fields = [
    { name: 'service_order_number', label: 'customerInfo.tabs.serviceDetails.retailOrder' },
    { name: 'service_reason', label: 'customerInfo.tabs.serviceDetails.serviceReason' },
  ] as const;
}
