/*
 * Connects the product settings form to the account store: the stored user goes in, and each
 * change that the form reports is saved through the store. One class answers to two selectors, and
 * the settings input decides which controls the form gets.
 */
import { Component, inject, input } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { ProductSettingsControlId } from '../settings/product/product-settings-control-id';
import { PRODUCT_SETTINGS } from '../settings/product/product-settings';
import { ProductSettingsFormComponent } from '../settings/product/product-settings-form.component';
import { MyAccountRouteId, MyAccountSubRoute } from '../store/my-account-codes';
import { MyAccountStore } from '../store/my-account.store';

@Component({
  selector: 'my-profile-product-settings, my-account-notifications-view',
  imports: [ProductSettingsFormComponent],
  template: `
    @if (state().user; as user) {
      <product-settings-form
        isMyAccountModule
        [settings]="settings()"
        [user]="user"
        [isLoading]="state().isLoadingUser"
        (onChangeToSave)="store.saveUser($event)"
        (fieldTextButtonClicked)="handleTextButtonClick($event)"
      />
    }
  `,
})
export class MyProfileProductSettingsComponent {
  /**
   * Falls back to the product settings when the parent binds nothing.
   */
  readonly settings = input(PRODUCT_SETTINGS);

  private readonly navService = inject(NavService);
  protected readonly store = inject(MyAccountStore);
  protected readonly state = this.store.selectSignal((state) => state);

  protected handleTextButtonClick(id: ProductSettingsControlId): void {
    // The pricebar control is the one whose text button leads somewhere from here; the ids of
    // other controls are ignored.
    if (id !== ProductSettingsControlId.AppraiserPricebar) return;
    void this.navService.goToMyAccountView(MyAccountRouteId.MyProfile, MyAccountSubRoute.Pricebar);
  }
}
