import { Component, inject } from '@angular/core';
import { ProductSettingsControlId } from '@app/people/account/settings/product/product-settings-control-id';
import { ProductSettingsFormComponent } from '@app/people/account/settings/product/product-settings-form.component';
import type { FieldChange } from '@app/people/account/settings/product/product-settings-section.base';
import { UserDetailView } from '@app/people/users/model/codes';
import { UserManagementService } from '../store/user-management.service';

@Component({
  selector: 'product-settings-view',
  imports: [ProductSettingsFormComponent],
  template: `
    @if (state().user; as user) {
      <product-settings-form
        hideRequireObdScans
        [user]="user"
        [isLoading]="state().isLoading"
        (onChangeToSave)="users.saveUser($event)"
        (onFieldChange)="handleFieldChange($event)"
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

  protected handleFieldChange({ key, value }: FieldChange): void {
    const id = this.state().user?.id;
    if (id && key) void this.users.setFieldAndSave(id, key, value);
  }

  protected handleTextButtonClick(id: ProductSettingsControlId): void {
    if (id !== ProductSettingsControlId.AppraiserPricebar) return;
    void this.users.navigateToView(UserDetailView.Pricebar);
  }
}
