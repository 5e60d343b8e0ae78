/*
 * Lets an administrator edit the location and language of the user selected in the store. The
 * profile paths in `UserProfileField` serve both ways: they read the form's start value out of the
 * user, and they place the submitted values in the record to be saved. Saving may also switch the
 * language of the running app.
 */
import { Component, inject } from '@angular/core';
import {
  LocationAndLanguageFormComponent,
  type LocationAndLanguageFormValue,
} from '@app/account/settings/location/location-and-language-form.component';
import { VexaService } from '@app/session/vexa/vexa.service';
import { LocaleService } from '@app/shell/translation/locale.service';
import { getByPath, setByPath } from '@app/shell/utils/records';
import { UserProfileField } from '../model/codes';
import { UserManagementService } from '../store/user-management.service';

@Component({
  selector: 'user-location-and-language-view',
  imports: [LocationAndLanguageFormComponent],
  template: `
    @if (formValue(); as value) {
      <location-and-language-form [initialFormValue]="value" (onSubmit)="handleSubmit($event)" />
    }
  `,
})
export class UserLocationAndLanguageViewComponent {
  private readonly users = inject(UserManagementService);
  private readonly vexa = inject(VexaService);
  private readonly locale = inject(LocaleService);

  protected readonly formValue = this.users.selectSignal(({ selectedUserFull: user }) => {
    const { timezone, language, zipcode } = UserProfileField;
    return (
      user &&
      ({
        timezone: getByPath(user, timezone) ?? null,
        language: getByPath(user, language) ?? null,
        zipcode: getByPath(user, zipcode) ?? null,
      } as LocationAndLanguageFormValue)
    );
  });

  protected handleSubmit({ language, timezone, zipcode }: LocationAndLanguageFormValue): void {
    const id = this.users.getState().selectedUserFull?.id;
    if (!id) return;
    // Starts from the id alone, so that the save carries just the fields set below and not the
    // rest of the loaded user. `setByPath` writes into this object in place.
    const record = { id };
    setByPath(record, UserProfileField.language, language);
    setByPath(record, UserProfileField.timezone, timezone);
    setByPath(record, UserProfileField.zipcode, zipcode);
    // The form has no country; it comes from the store and goes along with the new zip code.
    setByPath(record, UserProfileField.dealerCountry, this.users.userDealerCountry());
    // Not awaited, so the language below changes without waiting for the save.
    void this.users.saveUser(record);
    // Applies when the edited user is the account that the logged-in user currently manages.
    // Saving any other user leaves the app's language alone.
    if (id === this.vexa.user?.profile.active_managed_account_id) {
      this.locale.setLanguageByIdIfNotMatching(language);
    }
  }
}
