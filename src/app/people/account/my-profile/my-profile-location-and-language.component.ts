import { Component, computed, inject } from '@angular/core';
import { setByPath } from '@app/core/utils/records';
import {
  LocationAndLanguageFormComponent,
  type LocationAndLanguageFormValue,
} from '../settings/forms/location-and-language-form.component';
import { MyAccountProfileField } from '../store/my-account-codes';
import { MyAccountStore } from '../store/my-account.store';

@Component({
  selector: 'my-profile-location-and-language',
  imports: [LocationAndLanguageFormComponent],
  template: `
    @if (formValue(); as value) {
      <location-and-language-form [initialFormValue]="value" (onSubmit)="handleSubmit($event)" />
    }
  `,
})
export class MyProfileLocationAndLanguageComponent {
  private readonly store = inject(MyAccountStore);
  private readonly user = this.store.selectSignal(({ user }) => user);

  protected readonly formValue = computed<LocationAndLanguageFormValue | null>(() => {
    const user = this.user();
    return (
      user && {
        timezone: user.profile.timezone,
        language: user.user.language,
        zipcode: user.profile.contact_postal ?? null,
      }
    );
  });

  protected handleSubmit({ language, timezone, zipcode }: LocationAndLanguageFormValue): void {
    const id = this.user()?.id;
    if (!id) return;
    const request = { id };
    setByPath(request, MyAccountProfileField.language, language);
    setByPath(request, MyAccountProfileField.timezone, timezone);
    setByPath(request, MyAccountProfileField.zipcode, zipcode);
    setByPath(request, MyAccountProfileField.dealerCountry, this.store.userDealerCountry);
    void this.store.saveUser(request);
  }
}
