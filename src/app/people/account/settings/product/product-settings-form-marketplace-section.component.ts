/*
 * Draws the marketplace heading and one switch for the private marketplace, whose change goes to
 * the parent through `setValue` of the base class. Neither row asks `isVisible` in this template,
 * so the parent has to decide whether the section is placed at all.
 */
import { Component } from '@angular/core';
import { BooleanSettingRowComponent } from '@app/ui/choices/boolean-setting-row.component';
import { ProductSettingsSectionBase } from './product-settings-section.base';

@Component({
  selector: 'product-settings-form-marketplace-section',
  imports: [BooleanSettingRowComponent],
  template: `
    <boolean-setting-row
      isAccented
      [controlId]="Id.MarketplaceSection"
      label="productSettings.marketplaceSection.label"
      [controlVisible]="false"
    />
    <boolean-setting-row
      [controlId]="Id.MarketplacePrivateMarketplace"
      label="productSettings.privateMarketplace.label"
      description="productSettings.privateMarketplace.label"
      [value]="formValue()?.enable_private_marketplace"
      [disabled]="isLoading()"
      (onChange)="setValue('enable_private_marketplace', $event)"
    />
  `,
})
export class ProductSettingsFormMarketplaceSectionComponent extends ProductSettingsSectionBase {}
