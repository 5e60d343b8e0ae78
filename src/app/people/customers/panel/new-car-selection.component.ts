/*
 * Asks what kind of vehicle should replace the current one and, unless the customer is undecided,
 * for its year, make, model and trim. Both the radio buttons and the text fields read the
 * inherited info() and write through the inherited save methods, so the component keeps no copy of
 * the answers. A new vehicle has no year field.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { CustomerFormBase } from './customer-form.base';

/**
 * The id is what gets saved and the label is a translation key; they differ for 'undecided', which
 * reads 'notSure'.
 */
const kinds = [
  { id: 'new', label: 'new', dataQa: 'replacement-vehicle-new' },
  { id: 'cpo', label: 'cpo', dataQa: 'replacement-vehicle-cpo' },
  { id: 'used', label: 'used', dataQa: 'replacement-vehicle-used' },
  { id: 'undecided', label: 'notSure', dataQa: 'replacement-vehicle-unknown' },
];
/**
 * The literal types from "as const" let the template index the customer by name. The label also
 * ends the data-qa value: rstyle gives replacement-vehicle-trim.
 */
const textFields = [
  { name: 'ryear', label: 'year' },
  { name: 'rmake', label: 'make' },
  { name: 'rmodel', label: 'model' },
  { name: 'rstyle', label: 'trim' },
] as const;

/**
 * Shared by all instances, so two panels get purchaseType-0 and purchaseType-1. With one common
 * name, checking a radio button in one panel would uncheck the other's.
 */
let count = 0;

/** The vehicle that the customer wants next. */
@Component({
  selector: 'new-car-selection',
  imports: [TextInputComponent, TranslatePipe],
  template: `
    @let customer = info();
    <div class="kinds">
      @for (kind of kinds; track kind.id) {
        <label>
          <input
            type="radio"
            [name]="groupName"
            [attr.data-qa]="kind.dataQa"
            [disabled]="readOnly()"
            [checked]="customer.replVehicleStatus === kind.id"
            (change)="save({ replVehicleStatus: kind.id })"
          />
          {{ kind.label | translate }}
        </label>
      }
    </div>
    @if (customer.replVehicleStatus !== 'undecided') {
      <div class="fields">
        @for (field of textFields; track field.name) {
          @if (field.name !== 'ryear' || customer.replVehicleStatus !== 'new') {
            <text-input
              [placeholder]="field.label"
              [attr.data-qa]="'replacement-vehicle-' + field.label"
              [value]="customer[field.name]"
              [disabled]="readOnly()"
              (onChange)="saveField(field.name, $event)"
            />
          }
        }
      </div>
    }
  `,
  styleUrl: './customer-form.scss',
  styles: `
    .kinds {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-4);
      margin-bottom: var(--space-3);
    }

    label {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }
  `,
})
export class NewCarSelectionComponent extends CustomerFormBase {
  protected readonly kinds = kinds;
  protected readonly textFields = textFields;
  /** The panel may stand on the page and in the dialog at once. */
  protected readonly groupName = `purchaseType-${count++}`;
}
