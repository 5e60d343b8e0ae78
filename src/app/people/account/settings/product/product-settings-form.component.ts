/*
 * Shows a tree of setting descriptions as a form. The base class holds the form value, which
 * `getFormValue` fills by reading the profile along the same tree. Which rows appear is worked out
 * from the logged-in user, not from the user whose profile is being edited.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import type { UserProfile } from '@app/core/session/model/user';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { getByPath } from '@app/core/utils/records';
import { AdminSettingRowContainerComponent } from '@app/ui/choices/admin-setting-row-container.component';
import { BooleanSettingRowComponent } from '@app/ui/choices/boolean-setting-row.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag } from '@app/ui/input-transforms';
import { MyAccountStore } from '../../store/my-account.store';
import { SettingsFormBase } from '../forms/settings-form.base';
import {
  PRODUCT_SETTINGS,
  type ProductSetting,
  type ProductSettingsFormValue,
  productSettingsFormValue,
} from './product-settings';
import type { ProductSettingsControlId } from './product-settings-control-id';
import { ProductSettingsService } from './product-settings.service';

/** The settings of one user, for the user and for an administrator. */
@Component({
  selector:
    'product-settings-form, my-account-notifications-form, boolean-setting-row-list, product-settings-form-appraiser-section, product-settings-form-inventory-section, product-settings-form-marketplace-section, product-settings-form-marketplace-automation-section',
  imports: [
    AdminSettingRowContainerComponent,
    BooleanSettingRowComponent,
    FloatingActionsBarComponent,
    NgComponentOutlet,
    SelectInputComponent,
    TranslationComponent,
  ],
  templateUrl: './product-settings-form.component.html',
  styleUrl: './product-settings-form.component.scss',
})
export class ProductSettingsFormComponent extends SettingsFormBase<ProductSettingsFormValue> {
  /**
   * Decides both what is drawn and what is read from the profile, so the two cannot drift apart.
   */
  readonly settings = input(PRODUCT_SETTINGS);
  readonly isMyAccountModule = input(false, { transform: flag });

  readonly fieldTextButtonClicked = output<ProductSettingsControlId>();

  private readonly navService = inject(NavService);
  private readonly service = inject(ProductSettingsService);
  /**
   * The viewer, who may be somebody other than the person the settings belong to.
   */
  private readonly loggedInUser = inject(MyAccountStore).selectSignal(({ user }) => user);

  /**
   * Before the user is loaded, profile and role are undefined, the service returns an empty map
   * and each row stays hidden.
   */
  protected readonly states = computed(() => {
    const { profile, user_role } = this.loggedInUser() ?? {};
    return this.service.calcControlStatesFromLoggedInUser(
      profile,
      user_role,
      this.isMyAccountModule(),
    );
  });

  protected getFormValue(profile: UserProfile | null | undefined): ProductSettingsFormValue {
    return productSettingsFormValue(profile, this.settings());
  }

  /**
   * An id without a state entry counts as hidden.
   */
  protected isVisible({ id }: ProductSetting): boolean {
    return !!this.states()[id]?.visible;
  }

  /**
   * Flattens the tree with each parent before its children. Filtering comes first, so a hidden row
   * takes its whole branch along. With the photo part visible and the vehicle page part hidden,
   * the inventory section gives the photo part, the overlay manager and the photo minimum. An id
   * can occur twice, as the mail heading and its digest row share one.
   */
  protected rowsOf({ rows = [] }: ProductSetting): ProductSetting[] {
    const visible = rows.filter((row) => this.isVisible(row));
    return visible.flatMap((row) => [row, ...this.rowsOf(row)]);
  }

  /**
   * `never` fits every input type, so one method can feed switches and selections alike; the real
   * value is whatever the path holds.
   */
  protected currentOf({ field }: ProductSetting): never {
    return getByPath(this.formValue(), field ?? '') as never;
  }

  /**
   * Settings without `open` emit their own id, not that of `button`: the price bar emits
   * 'AppraiserPricebar'.
   */
  protected press({ id, open }: ProductSetting): void {
    if (open) open(this.navService);
    else this.fieldTextButtonClicked.emit(id);
  }
}
