import { Injectable, inject } from '@angular/core';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { MyAccountStore } from '../store/my-account.store';

@Injectable()
export class MyAccountUnsavedWork extends UnsavedWork {
  private readonly store = inject(MyAccountStore);

  isPending(): boolean {
    const { isEditingUser, isEditingDealer } = this.store.getState();
    return isEditingUser || isEditingDealer;
  }

  override isSaving(): boolean {
    const { isSavingUser, isLoadingDealer } = this.store.getState();
    return isSavingUser || isLoadingDealer;
  }

  forget(): void {
    this.store.onNavigateAwayFromMyAccount();
  }
}
