import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import type { UserChange } from '@app/people/users/model/user-records';
import { ProductSettingsControlId } from '../settings/product/product-settings-control-id';
import { ProductSettingsFormComponent } from '../settings/product/product-settings-form.component';
import type { FieldChange } from '../settings/product/product-settings-section.base';
import { MyAccountRouteId, MyAccountSubRoute } from '../store/my-account-codes';
import { MyAccountStore } from '../store/my-account.store';

@Component({
  selector: 'my-profile-product-settings',
  imports: [ProductSettingsFormComponent],
  template: `
    @if (state().user; as user) {
      <product-settings-form
        isMyAccountModule
        [user]="user"
        [isLoading]="state().isLoadingUser"
        (onChangeToSave)="handleChange($event)"
        (onFieldChange)="handleFieldChange($event)"
        (fieldTextButtonClicked)="handleTextButtonClick($event)"
      />
    }
  `,
})
export class MyProfileProductSettingsComponent {
  private readonly navService = inject(NavService);
  private readonly store = inject(MyAccountStore);
  protected readonly state = this.store.selectSignal((state) => state);

  protected handleChange(change: UserChange): void {
    void this.store.saveUser(change);
  }

  protected handleFieldChange({ key, value }: FieldChange): void {
    const id = this.state().user?.id;
    if (id && key) void this.store.setFieldAndSave(id, key, value);
  }

  protected handleTextButtonClick(id: ProductSettingsControlId): void {
    if (id === ProductSettingsControlId.AppraiserPricebar) this.goToPricebar();
  }

  private goToPricebar(): void {
    void this.navService.goToMyAccountView(MyAccountRouteId.MyProfile, MyAccountSubRoute.Pricebar);
  }
}
