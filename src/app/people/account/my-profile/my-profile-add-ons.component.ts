import { Component, computed, inject } from '@angular/core';
import { isManagerRole } from '@app/core/common/roles';
import type { UserChange, UserManagementFullUser } from '@app/people/users/model/user-records';
import { AddOnsComponent } from '../settings/add-ons/add-ons.component';
import type { FieldChange } from '../settings/product/product-settings-section.base';
import { MyAccountStore } from '../store/my-account.store';
import { MY_PRICEBAR_EDITOR } from './pricebar-editor';

@Component({
  selector: 'my-profile-add-ons',
  imports: [AddOnsComponent],
  template: `
    @if (state().user; as user) {
      <add-ons
        showCarfax
        [kestrinAllowed]="obdEnabled()"
        [user]="user"
        [isLoading]="state().isLoadingUser"
        [statusTextLookup]="state().addOnsStatusTextLookup"
        (onChangeToSave)="handleChange($event)"
        (userUpdated)="setUser($event)"
        (onFieldChange)="handleFieldChange($event)"
      />
    }
  `,
})
export class MyProfileAddOnsComponent {
  private readonly store = inject(MyAccountStore);
  private readonly pricebar = inject(MY_PRICEBAR_EDITOR);
  protected readonly state = this.store.selectSignal((state) => state);

  protected readonly obdEnabled = computed(() => {
    const profile = this.state().user?.profile;
    return !!profile?.dealer?.obd_enabled && isManagerRole(profile.user_role);
  });

  protected setUser(user: UserManagementFullUser): void {
    this.store.setUser(user);
  }

  protected async handleChange(change: UserChange): Promise<void> {
    await this.store.saveUser(change);
    this.pricebar.refreshData();
  }

  protected async handleFieldChange({ key, value }: FieldChange): Promise<void> {
    const id = this.state().user?.id;
    if (!id || !key) return;
    await this.store.setFieldAndSave(id, key, value);
    this.pricebar.refreshData();
  }
}
