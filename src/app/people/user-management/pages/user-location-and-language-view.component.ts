/*
 * Lets the location and language of the selected user be edited. The form's value is derived from
 * the full user in the management store; on submit the changes are worked out against that user
 * and saved through the store.
 */
import { Component, inject, signal } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LocaleService } from '@app/core/translation/locale.service';
import {
  LocationAndLanguageFormComponent,
  type LocationAndLanguageFormValue,
} from '@app/people/account/settings/forms/location-and-language-form.component';
import {
  locationAndLanguageChange,
  locationAndLanguageOf,
} from '@app/people/account/settings/forms/location-and-language';
import { UserManagementService } from '../store/user-management.service';

@Component({
  selector: 'user-location-and-language-view',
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
export class UserLocationAndLanguageViewComponent {
  private readonly users = inject(UserManagementService);
  private readonly vexaService = inject(VexaService);
  private readonly locale = inject(LocaleService);

  /**
   * Without a loaded user this is empty, and the form isn't drawn.
   */
  protected readonly formValue = this.users.selectSignal(
    ({ selectedUserFull: user }) => user && locationAndLanguageOf(user),
  );
  protected readonly isSaving = signal(false);

  protected async handleSubmit(value: LocationAndLanguageFormValue): Promise<void> {
    // Held from before the save, so the check afterwards concerns the person who was saved even if
    // the selection has moved on.
    const user = this.users.getState().selectedUserFull;
    if (!user) return;
    this.isSaving.set(true);
    const country = this.users.userDealerCountry();
    const isSaved = await this.users.saveUser(locationAndLanguageChange(user, value, country));
    this.isSaving.set(false);
    // The app's own language changes only after a successful save, and only when the edited user
    // is the account that is active in this session.
    if (isSaved && user.id === this.vexaService.user?.profile.active_managed_account_id) {
      this.locale.setLanguageByIdIfNotMatching(value.language);
    }
  }
}
