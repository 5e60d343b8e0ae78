/*
 * Shows the add-ons of the selected user once the full details are loaded. When an add-on changes
 * the user, the updated user is put into the management store, from where it flows back into the
 * component.
 */
import { Component, inject } from '@angular/core';
import { AddOnsComponent } from '@app/people/account/settings/add-ons/add-ons.component';
import { AddOnsService } from '@app/people/credentials/add-ons.service';
import { UserManagementService } from '../store/user-management.service';

@Component({
  selector: 'user-add-ons-view',
  imports: [AddOnsComponent],
  template: `
    @if (state().user; as user) {
      <add-ons
        [showCarfax]="showCarfax"
        [user]="user"
        [statusTextLookup]="state().statusTextLookup"
        (userUpdated)="users.setFullUser($event)"
      />
    }
  `,
})
export class UserAddOnsViewComponent {
  protected readonly users = inject(UserManagementService);

  /** Whoever logs in at the provider does so for themselves only. */
  protected readonly showCarfax = !inject(AddOnsService).useExternalCarfaxAuth();
  /**
   * The status texts are kept in the store beside the user, so both arrive here together.
   */
  protected readonly state = this.users.selectSignal((state) => ({
    user: state.selectedUserFull,
    statusTextLookup: state.selectedUserAddOnsStatusTextLookup,
  }));
}
