import { Component, inject } from '@angular/core';
import { AddOnsComponent } from '@app/people/account/settings/add-ons/add-ons.component';
import type { FieldChange } from '@app/people/account/settings/product/product-settings-section.base';
import { AddOnsService } from '@app/people/credentials/add-ons.service';
import { UserManagementService } from '../store/user-management.service';
import { USER_PRICEBAR_EDITOR } from './user-pricebar-editor';

@Component({
  selector: 'user-add-ons-view',
  imports: [AddOnsComponent],
  template: `
    @if (state().user; as user) {
      <add-ons
        [showCarfax]="showCarfax"
        [user]="user"
        [statusTextLookup]="state().statusTextLookup"
        (onChangeToSave)="users.saveUser($event)"
        (userUpdated)="users.setFullUser($event)"
        (onFieldChange)="handleFieldChange($event)"
      />
    }
  `,
})
export class UserAddOnsViewComponent {
  protected readonly users = inject(UserManagementService);
  private readonly pricebar = inject(USER_PRICEBAR_EDITOR);

  /** Whoever logs in at the provider does so for themselves only. */
  protected readonly showCarfax = !inject(AddOnsService).useExternalCarfaxAuth();
  protected readonly state = this.users.selectSignal((state) => ({
    user: state.selectedUserFull,
    statusTextLookup: state.selectedUserAddOnsStatusTextLookup,
  }));

  protected async handleFieldChange({ key, value }: FieldChange): Promise<void> {
    const id = this.state().user?.id;
    if (!id || !key) return;
    await this.users.setFieldAndSave(id, key, value);
    this.pricebar.refreshData();
  }
}
