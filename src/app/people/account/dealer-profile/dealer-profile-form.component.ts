/*
 * Defines the fields and validation rules for editing the dealership's profile. The base form
 * class takes the initial value and calls on this class to build the group of controls; the parent
 * handles the submitted value. The user's country decides which postal code pattern applies, and
 * the manager role is exposed for the template. The program fields are described as data, so their
 * labels and placeholders follow one scheme.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Validators } from '@angular/forms';
import { BrontideColor } from '@app/core/common/colors';
import { Country } from '@app/core/common/country';
import { ValidationPatterns } from '@app/core/common/patterns';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { FormTextFieldComponent } from '@app/people/users/form-text-field.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { BaseFormComponent, type FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { CustomValidators } from '@app/ui/forms/base/custom-validators';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { StateProvinceSelectComponent } from '@app/ui/forms/inputs/selects/state-province-select.component';
import { flag } from '@app/ui/input-transforms';
import type { DealerProfileFormValue } from '../store/dealer-profile-form-value';
import { MyAccountStore } from '../store/my-account.store';

/**
 * The two omitted values belong to the profile value but get no control. The group built below
 * must have exactly the remaining keys.
 */
type FormFields = Omit<DealerProfileFormValue, 'gpaId' | 'gpaRole'>;

/**
 * Typing the key against the form's fields makes a misspelled or removed control a compile error.
 */
interface Field {
  key: keyof FormFields;
  label: string;
  placeholder: string;
  qa?: string;
}

/**
 * The key names the control and the name selects the translations, and the two can differ:
 * dealer_din uses the texts under dealerIdNumber.
 */
const programField = (key: keyof FormFields, name: string, qa?: string): Field => ({
  key,
  label: `myAccount.dealerProfile.${name}.sectionLabel`,
  placeholder: `myAccount.dealerProfile.${name}.placeholder`,
  qa,
});

/** Edits what the dealership says about itself. */
@Component({
  selector: 'dealer-profile-form',
  imports: [
    FloatingActionsBarComponent,
    FormControlContainerComponent,
    FormTextFieldComponent,
    StateProvinceSelectComponent,
    TranslationComponent,
  ],
  templateUrl: './dealer-profile-form.component.html',
  styleUrl: './dealer-profile-form.component.scss',
})
export class DealerProfileFormComponent extends BaseFormComponent<
  DealerProfileFormValue,
  FlatFormGroup<FormFields>
> {
  readonly isSaving = input(false, { transform: flag });

  private readonly vexaService = inject(VexaService);
  /**
   * Only a flag for the template: the controls are built in the same way whatever the role.
   */
  protected readonly isManagerRole = inject(MyAccountStore).selectSignal(
    (state) => state.isManagerRole,
  );

  /**
   * A signal, so whatever the template derives from it follows the current user.
   */
  protected readonly country = computed(
    () => this.vexaService.currentUser()?.profile?.dealer?.country,
  );
  /**
   * An unknown country counts as not being in the United States, which matches the choice of
   * postal code pattern below.
   */
  protected readonly isUnitedStatesUser = computed(() => this.country() === Country.USA);
  protected readonly selectStyle = { border: `1px solid ${BrontideColor.GrayChateau}` };
  /**
   * Each key here needs a control of the same name in the form group.
   */
  protected readonly programFields: Field[] = [
    programField('dealer_din', 'dealerIdNumber', 'dealer-profile-form-dealer-din'),
    programField('gpaName', 'gpaName'),
    programField('gpaPhone', 'gpaPhone'),
    programField('gpaEmail', 'gpaEmail'),
    programField('auction_access_id', 'auctionAccessId', 'dealer-profile-auction-access-id'),
  ];

  /**
   * Each control gets its initial value first and its validators after it. A partial value is
   * accepted, so any field may start out undefined. Name and postal code are the two required
   * fields, and text made only of spaces does not satisfy them.
   */
  protected buildForm(value: Partial<DealerProfileFormValue>): FlatFormGroup<FormFields> {
    const { maxLength, pattern } = Validators;
    // One validator serves both phone fields, though their length limits differ: 50 characters for
    // the dealership and 100 for the program admin.
    const phone = CustomValidators.phone();
    // Read once while the form is built. The postal code pattern therefore stays the same for the
    // life of this group, even if the user's country changes later.
    const country = this.vexaService.user?.profile.dealer?.country;
    return this.fb.group({
      name: this.field<string>(
        value.name,
        CustomValidators.requiredAfterValueTrimmed(),
        maxLength(100),
      ),
      address1: this.field<string>(value.address1, maxLength(50)),
      city: this.field<string>(value.city, maxLength(50)),
      stateProvince: this.field<string>(value.stateProvince),
      postalCode: this.field<string>(
        value.postalCode,
        // The market around it is searched everywhere.
        CustomValidators.requiredAfterValueTrimmed(),
        pattern(this.getPostalCodeRegexByCountry(country)),
      ),
      phone: this.field<string>(value.phone, phone, maxLength(50)),
      website: this.field<string>(value.website, maxLength(150)),
      auction_access_id: this.field<string>(value.auction_access_id),
      dealer_din: this.field<string>(value.dealer_din),
      gpaName: this.field<string>(value.gpaName, maxLength(100)),
      gpaEmail: this.field<string>(value.gpaEmail, CustomValidators.email(), maxLength(100)),
      gpaPhone: this.field<string>(value.gpaPhone, phone, maxLength(100)),
    });
  }

  /**
   * Two patterns cover every case: the United States gets its own, and any other value, null and
   * undefined included, gets the Canadian one. Adding a country means adding a branch here, or its
   * postal codes will be checked as Canadian.
   */
  protected getPostalCodeRegexByCountry(country: Country | null | undefined): RegExp {
    const { ZipCodeCanada, ZipCodeUnitedStates } = ValidationPatterns;
    return country === Country.USA ? ZipCodeUnitedStates : ZipCodeCanada;
  }
}
