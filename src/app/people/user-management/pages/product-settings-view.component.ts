/*
 * Shows the product settings form for the selected user once the full details are loaded. The form
 * reads the user from the management store and its changes go back there through saveUser, so
 * nothing is held here.
 */
import { Component, inject } from '@angular/core';
import { ProductSettingsControlId } from '@app/people/account/settings/product/product-settings-control-id';
import { ProductSettingsFormComponent } from '@app/people/account/settings/product/product-settings-form.component';
import { UserDetailView } from '@app/people/users/model/codes';
import { UserManagementService } from '../store/user-management.service';

@Component({
  selector: 'product-settings-view',
  imports: [ProductSettingsFormComponent],
  template: `
    @if (state().user; as user) {
      <product-settings-form
        [user]="user"
        [isLoading]="state().isLoading"
        (onChangeToSave)="users.saveUser($event)"
        (fieldTextButtonClicked)="handleTextButtonClick($event)"
      />
    }
  `,
})
export class ProductSettingsViewComponent {
  protected readonly users = inject(UserManagementService);
  protected readonly state = this.users.selectSignal((state) => ({
    user: state.selectedUserFull,
    isLoading: state.isLoadingFullUser,
  }));

  protected handleTextButtonClick(id: ProductSettingsControlId): void {
    // Only the pricebar setting's button leads to another view; clicks from other controls are
    // ignored.
    if (id !== ProductSettingsControlId.AppraiserPricebar) return;
    void this.users.navigateToView(UserDetailView.Pricebar);
  }
}
