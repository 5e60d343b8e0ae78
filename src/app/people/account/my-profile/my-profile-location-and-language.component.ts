import { Component, computed, inject } from '@angular/core';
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
  protected readonly isSaving = this.store.selectSignal(({ isLoadingUser }) => isLoadingUser);

  protected readonly formValue = computed(() => {
    const user = this.user();
    return user && locationAndLanguageOf(user);
  });

  protected handleSubmit(value: LocationAndLanguageFormValue): void {
    const id = this.user()?.id;
    if (!id) return;
    const { userDealerCountry } = this.store;
    void this.store.saveUser(locationAndLanguageChange(id, value, userDealerCountry));
  }
}
