/*
 * Lets the user edit location and language: the form's start value is derived from the stored
 * user, and a submitted value is turned into a change that the store saves.
 */
import { Component, computed, inject, signal } from '@angular/core';
import {
  LocationAndLanguageFormComponent,
  type LocationAndLanguageFormValue,
} from '../settings/forms/location-and-language-form.component';
import {
  locationAndLanguageChange,
  locationAndLanguageOf,
} from '../settings/forms/location-and-language';
import { MyAccountStore } from '../store/my-account.store';

@Component({
  selector: 'my-profile-location-and-language',
  imports: [LocationAndLanguageFormComponent],
  template: `
    @if (formValue(); as value) {
      <location-and-language-form
        [initialFormValue]="value"
        [isSaving]="isSaving()"
        (onSubmit)="handleSubmit($event)"
      />
    }
  `,
})
export class MyProfileLocationAndLanguageComponent {
  private readonly store = inject(MyAccountStore);
  private readonly user = this.store.selectSignal(({ user }) => user);
  /**
   * Kept here and not in the store, so it covers only saves that were started from this form.
   */
  protected readonly isSaving = signal(false);

  protected readonly formValue = computed(() => {
    const user = this.user();
    return user && locationAndLanguageOf(user);
  });

  protected async handleSubmit(value: LocationAndLanguageFormValue): Promise<void> {
    const user = this.user();
    if (!user) return;
    const { userDealerCountry } = this.store;
    this.isSaving.set(true);
    // The change is worked out from the stored user, the form value and the dealer's country
    // together, hence the early return without a user.
    await this.store.saveUser(locationAndLanguageChange(user, value, userDealerCountry));
    this.isSaving.set(false);
  }
}
