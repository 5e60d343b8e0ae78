/*
 * Feeds the add-ons list from the account store and writes the user that the list reports back
 * into it, so the template redraws from the new record.
 */
import { Component, computed, inject } from '@angular/core';
import { isManagerRole } from '@app/core/common/roles';
import { AddOnsComponent } from '../settings/add-ons/add-ons.component';
import { MyAccountStore } from '../store/my-account.store';

@Component({
  selector: 'my-profile-add-ons',
  imports: [AddOnsComponent],
  template: `
    @if (state().user; as user) {
      <add-ons
        showCarfax
        [kestrinAllowed]="obdEnabled()"
        [user]="user"
        [statusTextLookup]="state().addOnsStatusTextLookup"
        (userUpdated)="store.setUser($event)"
      />
    }
  `,
})
export class MyProfileAddOnsComponent {
  protected readonly store = inject(MyAccountStore);
  protected readonly state = this.store.selectSignal((state) => state);

  /**
   * Needs both the dealership's flag and a manager role; a missing user, profile or dealer gives
   * false.
   */
  protected readonly obdEnabled = computed(() => {
    const profile = this.state().user?.profile;
    return !!profile?.dealer?.obd_enabled && isManagerRole(profile.user_role);
  });
}
