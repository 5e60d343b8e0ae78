/*
 * Describes the customer's contact fields as data for the template and supplies the checks on
 * their input. Most checks are fixed per field, but the one for the postal code follows the state
 * in the customer's info. Reading and saving the values is left to the base class.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Country } from '@app/core/common/country';
import { StateProvinceChoices } from '@app/core/common/state-province-choices';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SectionDividerComponent } from '@app/ui/display/section-divider.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { flag } from '@app/ui/input-transforms';
import {
  type Objection,
  unlessEmail,
  unlessPhone,
  unlessPostalCode,
} from '@app/ui/inputs/objections';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { CustomerDispositionComponent } from './customer-disposition.component';
import { CustomerFormBase } from './customer-form.base';

/**
 * The name is both the key of the value in the customer's info and the key it is saved under, so
 * it must match the stored field exactly.
 */
interface ContactField {
  name: 'firstname' | 'lastname' | 'email' | 'phone' | 'address1' | 'city' | 'state' | 'zip';
  label: string;
  dataQa: string;
  /** Which keys a phone shows. */
  type?: 'email' | 'tel';
  /**
   * Left out where a field takes free text or where its check cannot be fixed in advance.
   */
  objection?: Objection;
  isWide?: true;
  isAlone?: true;
}

/**
 * The order is that in which the fields are listed. The zip names no objection, because its check
 * depends on the state and is computed in the class below.
 */
const contactFields: readonly ContactField[] = [
  { name: 'firstname', label: 'firstName', dataQa: 'customer-first-name' },
  { name: 'lastname', label: 'lastName', dataQa: 'customer-last-name' },
  {
    ...{ name: 'email', label: 'emailAddress', dataQa: 'customer-email', isWide: true },
    ...{ type: 'email', objection: unlessEmail },
  },
  {
    ...{ name: 'phone', label: 'officePhone', dataQa: 'customer-phone', isAlone: true },
    ...{ type: 'tel', objection: unlessPhone },
  },
  { name: 'address1', label: 'address', dataQa: 'customer-address1', isWide: true },
  { name: 'city', label: 'city', dataQa: 'customer-city', isWide: true },
  { name: 'state', label: 'state', dataQa: 'customer-state' },
  { name: 'zip', label: 'postalCode', dataQa: 'customer-zip' },
];

/** How to reach the customer; for the staff also its notes, and in the dialog what it means to do. */
@Component({
  selector: 'customer-basic-info',
  imports: [
    CustomerDispositionComponent,
    SectionDividerComponent,
    TextAreaComponent,
    TextInputComponent,
    TranslatePipe,
  ],
  templateUrl: './customer-basic-info.component.html',
  styleUrl: './customer-form.scss',
  styles: `
    customer-disposition {
      margin-bottom: var(--space-5);
    }

    .alone {
      grid-column: 1;
    }
  `,
})
export class CustomerBasicInfoComponent extends CustomerFormBase {
  /**
   * Off by default; the customer dialog sets it as a bare attribute.
   */
  readonly modal = input(false, { transform: flag });

  protected readonly seesDealing = inject(SightService).ofDealing;
  protected readonly contactFields = contactFields;
  /**
   * A new check is made when the state changes, so a code typed earlier is then held against the
   * other country's format. If no country is found for the state, that empty result is passed on
   * instead of a country.
   */
  protected readonly unlessPostalCode = computed(() => {
    const country = StateProvinceChoices.countryOf(this.info().state);
    return unlessPostalCode(country && Country[country]);
  });
}
