import { Component, computed, inject, input, output } from '@angular/core';
import type { UserProfile } from '@app/core/session/model/user';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { flag } from '@app/ui/input-transforms';
import { MyAccountStore } from '../../store/my-account.store';
import { SettingsFormBase } from '../forms/settings-form.base';
import { ProductSettingsControlId } from './product-settings-control-id';
import { ProductSettingsFormAppraiserSectionComponent } from './product-settings-form-appraiser-section.component';
import { ProductSettingsFormInventorySectionComponent } from './product-settings-form-inventory-section.component';
import { ProductSettingsFormMarketplaceAutomationSectionComponent } from './product-settings-form-marketplace-automation-section.component';
import { ProductSettingsFormMarketplaceSectionComponent } from './product-settings-form-marketplace-section.component';
import {
  type ProductSettingsFormValue,
  productSettingsFormValue,
} from './product-settings-form-value';
import type { FieldChange } from './product-settings-section.base';
import {
  type ProductSettingsControlStates,
  ProductSettingsService,
} from './product-settings.service';

/** The product settings of one user, for the user and for an administrator. */
@Component({
  selector: 'product-settings-form',
  imports: [
    FloatingActionsBarComponent,
    ProductSettingsFormAppraiserSectionComponent,
    ProductSettingsFormInventorySectionComponent,
    ProductSettingsFormMarketplaceAutomationSectionComponent,
    ProductSettingsFormMarketplaceSectionComponent,
  ],
  templateUrl: './product-settings-form.component.html',
  styleUrl: '../forms/settings-form.scss',
})
export class ProductSettingsFormComponent extends SettingsFormBase<ProductSettingsFormValue> {
  readonly isMyAccountModule = input(false, { transform: flag });
  readonly hideRequireObdScans = input(false, { transform: flag });

  readonly fieldTextButtonClicked = output<ProductSettingsControlId>();
  readonly onFieldChange = output<FieldChange>();

  private readonly service = inject(ProductSettingsService);
  private readonly loggedInUser = inject(MyAccountStore).selectSignal(({ user }) => user);

  protected readonly loggedInUserControlStates = computed<ProductSettingsControlStates>(() => {
    const user = this.loggedInUser();
    return this.service.calcControlStatesFromLoggedInUser(
      user?.profile,
      user?.user_role,
      this.isMyAccountModule(),
    );
  });

  protected getFormValue(profile: UserProfile | null | undefined): ProductSettingsFormValue {
    return productSettingsFormValue(profile);
  }
}
