/*
 * Builds the reactive form for a contact and his dealership, and sends its value up with a preview
 * attached. The overrides plug into BaseFormComponent: buildForm makes the controls,
 * onFormStateChange follows the country, and emitValueChange adds the preview. The chosen country
 * in turn decides the postal code rule.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { FormGroup, Validators } from '@angular/forms';
import type { Choice } from '@app/core/common/choices';
import { BrontideColor } from '@app/core/common/colors';
import type { Country } from '@app/core/common/country';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseFormComponent } from '@app/ui/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import type { FormState } from '@app/ui/forms/base/form-state';
import { CountrySelectComponent } from '@app/ui/forms/inputs/selects/country-select.component';
import { StateProvinceSelectComponent } from '@app/ui/forms/inputs/selects/state-province-select.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { type Objection, unlessPhone, unlessPostalCode } from '@app/ui/inputs/objections';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { AddressBookGroupsFieldComponent } from '../fields/address-book-groups-field.component';
import { AddressBookNotesFieldComponent } from '../fields/address-book-notes-field.component';
import {
  AbContactFormUtils,
  type AbContactFormValue,
  type AbDealerFormValue,
} from '../model/contact-form';
import { countryCodeFromId, countryIdFromCode } from '../model/country';

/**
 * One text input. The path is counted from the root of the form, so dealer.city reaches into the
 * nested dealer group.
 */
interface TextField {
  path: string;
  label: string;
  objection?: Objection;
}

/** Edits a contact in place. Saving is up to the address book, which hears of every change. */
@Component({
  selector: 'ab-contact-form',
  imports: [
    AbSectionLabelComponent,
    AddressBookGroupsFieldComponent,
    AddressBookNotesFieldComponent,
    CountrySelectComponent,
    FormControlContainerComponent,
    NgTemplateOutlet,
    StateProvinceSelectComponent,
    TextInputComponent,
    TranslatePipe,
  ],
  templateUrl: './ab-contact-form.component.html',
  styleUrl: './ab-contact-form.component.scss',
})
export class AbContactFormComponent extends BaseFormComponent<AbContactFormValue, FormGroup> {
  readonly groupChoices = input<readonly Choice<string, string>[]>();

  /**
   * The paths have to match the control names in buildForm; rename both together.
   */
  protected readonly personFields: TextField[] = [
    { path: 'firstName', label: 'firstName' },
    { path: 'lastName', label: 'lastName' },
    { path: 'title', label: 'addressBook.contactForm.title' },
    {
      path: 'phoneMobile',
      label: 'addressBook.contactForm.phoneMobile',
      objection: unlessPhone,
    },
    { path: 'email', label: 'common.emailAddress' },
  ];
  /**
   * The dealer group has three more controls, stateProvince, postalCode and countryCode, which
   * aren't in this list.
   */
  protected readonly dealerFields: TextField[] = [
    { path: 'dealer.name', label: 'addressBook.contactForm.dealershipName' },
    { path: 'dealer.address1', label: 'addressBook.contactForm.address' },
    { path: 'dealer.city', label: 'addressBook.contactForm.city' },
  ];
  /**
   * Follows dealer.countryCode by way of onFormStateChange. To change the country, change the form
   * field, as setCountry does, and not this signal.
   */
  protected readonly selectedCountry = signal<Country | null>(null);
  /**
   * Computed, so that another country brings another rule without the form being rebuilt.
   */
  protected readonly unlessPostalCode = computed(() => unlessPostalCode(this.selectedCountry()));
  /**
   * Depends on the logged-in user and not on the contact's country, and is settled once at
   * creation.
   */
  protected readonly postalCodeLabel = inject(VexaService).isUnitedStatesUser
    ? 'common.zipCode'
    : 'postalCode';
  protected readonly selectStyle = { border: `1px solid ${BrontideColor.GrayChateau}` };

  protected override buildForm(value: Partial<AbContactFormValue>): FormGroup {
    // One validator shared by several controls: 50 characters pass and 51 don't. An empty field
    // passes too.
    const isShort = Validators.maxLength(50);
    // The start value may come without a dealership. The empty object lets the dealer controls be
    // built without values instead of failing on the first read.
    const dealer: Partial<AbDealerFormValue> = value.dealer ?? {};
    const email = this.field(value.email);
    // Shown but not editable. Angular leaves a disabled control out of the group's value, while
    // getRawValue still includes it.
    email.disable();
    return this.fb.group({
      firstName: this.field(value.firstName, isShort),
      lastName: this.field(value.lastName, isShort),
      title: this.field(value.title),
      email,
      phoneMobile: this.field(value.phoneMobile, isShort),
      notes: this.field(value.notes),
      groups: this.field(value.groups),
      dealer: this.fb.group({
        name: this.field(dealer.name, isShort),
        address1: this.field(dealer.address1, isShort),
        city: this.field(dealer.city, isShort),
        stateProvince: this.field(dealer.stateProvince),
        postalCode: this.field(dealer.postalCode),
        countryCode: this.field(dealer.countryCode),
      }),
    });
  }

  override emitValueChange(value: AbContactFormValue | null): void {
    // Null is passed on as it is. Otherwise a copy gets the preview, so the form's own value isn't
    // altered.
    super.emitValueChange(value && { ...value, _preview: AbContactFormUtils.getPreview(value) });
  }

  protected override onFormStateChange({ formValue }: FormState<AbContactFormValue>): void {
    // The form stores a country code while the selects work with an id: here the code becomes an
    // id, and setCountry goes the other way.
    this.selectedCountry.set(countryIdFromCode(formValue?.dealer.countryCode));
  }

  protected setCountry(event: Event): void {
    const { value } = event.target as HTMLSelectElement;
    // Sets the form field only; selectedCountry follows from the form's state. The postal code
    // isn't touched here, but its rule changes with the country.
    this.setField('dealer.countryCode', countryCodeFromId(value));
    // It is none of that country's.
    this.setField('dealer.stateProvince', null);
  }
}
