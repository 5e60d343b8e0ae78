/*
 * Ties the shared price bar store to the selected user and empties it when the selection changes.
 */
import { Injectable, inject } from '@angular/core';
import { PricebarStore } from '@app/people/account/price-bar/pricebar.store';
import { UserManagementService } from '../store/user-management.service';

/** The price bar of the user who is selected in the user management. */
@Injectable({ providedIn: 'root' })
export class UserPricebarStore extends PricebarStore {
  private readonly users = inject(UserManagementService);

  constructor() {
    super();
    // Root-provided, so this subscription lasts as long as the app. An id repeated for the same
    // user keeps the loaded records.
    this.users.selectedUserProfileId$.subscribe((id) => {
      if (id !== this.state.userProfileId && this.state.records.length) this.clearAllRecords();
    });
  }

  protected userProfileId(): number | undefined {
    return this.users.getState().selectedUserFull?.profile.id;
  }
}
