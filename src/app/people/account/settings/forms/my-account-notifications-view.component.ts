/*
 * Connects the notifications form to the account store: user and loading flag go down, changes
 * come back up to be saved.
 */
import { Component, inject } from '@angular/core';
import type { UserChange } from '@app/people/users/model/user-records';
import { MyAccountStore } from '../../store/my-account.store';
import { MyAccountNotificationsFormComponent } from './my-account-notifications-form.component';

@Component({
  selector: 'my-account-notifications-view',
  imports: [MyAccountNotificationsFormComponent],
  template: `
    @if (state().user; as user) {
      <my-account-notifications-form
        [user]="user"
        [isLoading]="state().isLoadingUser"
        (onChangeToSave)="handleChange($event)"
      />
    }
  `,
})
export class MyAccountNotificationsViewComponent {
  private readonly store = inject(MyAccountStore);
  /**
   * The form isn't created until a user is there.
   */
  protected readonly state = this.store.selectSignal((state) => state);

  /**
   * The promise isn't awaited; the form learns the outcome from the user and the loading flag in
   * the state.
   */
  protected handleChange(change: UserChange): void {
    void this.store.saveUser(change);
  }
}
