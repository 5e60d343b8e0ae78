import { Component, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LocaleService } from '@app/core/translation/locale.service';
import { getByPath, setByPath } from '@app/core/utils/records';
import {
  LocationAndLanguageFormComponent,
  type LocationAndLanguageFormValue,
} from '@app/people/account/settings/forms/location-and-language-form.component';
import { UserProfileField } from '@app/people/users/model/codes';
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
  private readonly vexaService = inject(VexaService);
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
    const record = { id };
    setByPath(record, UserProfileField.language, language);
    setByPath(record, UserProfileField.timezone, timezone);
    setByPath(record, UserProfileField.zipcode, zipcode);
    setByPath(record, UserProfileField.dealerCountry, this.users.userDealerCountry());
    void this.users.saveUser(record);
    if (id === this.vexaService.user?.profile.active_managed_account_id) {
      this.locale.setLanguageByIdIfNotMatching(language);
    }
  }
}
