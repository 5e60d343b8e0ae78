/*
 * Draws the inventory part of the product settings: a head row with the account's inventory
 * switch, then the photo and vehicle page parts, each behind its own control state. Edits leave
 * through `setValue` of the base class for the parent to apply. The two text buttons change no
 * setting; they call the navigation service straight away, so the parent gets no event for them.
 */
import { Component, inject } from '@angular/core';
import { ChoiceUtils } from '@app/core/common/choices';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { range } from '@app/core/utils/lists';
import { AdminSettingRowContainerComponent } from '@app/ui/choices/admin-setting-row-container.component';
import { BooleanSettingRowComponent } from '@app/ui/choices/boolean-setting-row.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { ProductSettingsSectionBase } from './product-settings-section.base';

/**
 * The minimum photo row sits inside the photo part, so two states must allow it: with
 * `InventoryPhotosSubsection` hidden it is gone even if `InventoryPhotosMinimum` is visible. The
 * head row is drawn without asking for the state of `InventorySection`, which leaves that decision
 * to whoever places the component. The button rows take their button state from the control ids
 * for the manager and the templates, not from the part around them.
 */
@Component({
  selector: 'product-settings-form-inventory-section',
  imports: [
    AdminSettingRowContainerComponent,
    BooleanSettingRowComponent,
    SelectInputComponent,
    TranslationComponent,
  ],
  template: `
    <boolean-setting-row
      isAccented
      [controlId]="Id.InventorySection"
      label="productSettings.inventorySection.label"
      [value]="formValue()?.enable_account_inventory"
      [disabled]="isLoading()"
      (onChange)="setValue('enable_account_inventory', $event)"
    />
    @if (isVisible(Id.InventoryPhotosSubsection)) {
      <h2><translation t="productSettings.photosSection.label" /></h2>
      <boolean-setting-row
        label="productSettings.photosOverlayManager.label"
        description="productSettings.photosOverlayManager.description"
        buttonText="productSettings.photosOverlayManager.buttonText"
        [buttonState]="loggedInUserControlStates().InventoryPhotosOverlaysManager"
        [controlVisible]="false"
        (textButtonClicked)="navService.goToPhotoOverlayManager()"
      />
      @if (isVisible(Id.InventoryPhotosMinimum)) {
        <admin-setting-row-container
          displayBlockMobile
          [controlId]="Id.InventoryPhotosMinimum"
          label="productSettings.inventoryPhotosMinimum.label"
          description="productSettings.inventoryPhotosMinimum.description"
        >
          <select-input
            rightContent
            width="80px"
            aria-label="productSettings.inventoryPhotosMinimum.label"
            [options]="photoCounts"
            [value]="formValue()?.dealer?.dealer_inventory_min_photos"
            (onValueChange)="setValue('dealer.dealer_inventory_min_photos', $event)"
          />
        </admin-setting-row-container>
      }
    }
    @if (isVisible(Id.InventoryVdpSubsection)) {
      <h2><translation t="productSettings.vdpSection.label" /></h2>
      <boolean-setting-row
        label="productSettings.vdp.label"
        description="productSettings.vdp.description"
        buttonText="productSettings.vdp.buttonText"
        [buttonState]="loggedInUserControlStates().InventoryVdpTemplates"
        [controlVisible]="false"
        (textButtonClicked)="navService.goToVdpTemplates()"
      />
    }
  `,
  styleUrl: './product-settings-section.scss',
})
export class ProductSettingsFormInventorySectionComponent extends ProductSettingsSectionBase {
  /**
   * Protected rather than private because the click handlers in the template call it.
   */
  protected readonly navService = inject(NavService);
  /**
   * Built once per component instance, so the selection gets the same options array on each change
   * detection.
   */
  protected readonly photoCounts = ChoiceUtils.fromNumbers(range(0, 50));
}
