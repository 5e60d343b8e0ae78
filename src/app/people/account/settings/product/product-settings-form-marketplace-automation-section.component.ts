/*
 * Draws the marketplace automation part of the product settings: a selling row, a buying row and
 * the choice of how often the digest mail is sent. Selling and buying appear by their own control
 * states, which the dealership's automation level decides. The buying switch and the digest choice
 * report through `setValue` of the base class; the selling row reports nothing and only shows its
 * status component.
 */
import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { MarketplaceEmailChoice } from '@app/people/users/model/setting-choices';
import { AdminSettingRowContainerComponent } from '@app/ui/choices/admin-setting-row-container.component';
import { BooleanSettingRowComponent } from '@app/ui/choices/boolean-setting-row.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { MaBuyingConfigStatusComponent } from '../automation/ma-buying-config-status.component';
import { MaSellingConfigStatusComponent } from '../automation/ma-selling-config-status.component';
import { ProductSettingsSectionBase } from './product-settings-section.base';

/**
 * The element id comes from the shared `HtmlId` table, so code elsewhere can find this section by
 * the same constant; replacing it with a literal would break that link. The buying switch belongs
 * to the dealership: its key starts with 'dealer.', so the change concerns more than the one user.
 * The mail heading and the digest row have no visibility test here and stand whenever the section
 * does, even if both rows above them are hidden.
 */
@Component({
  selector: 'product-settings-form-marketplace-automation-section',
  imports: [
    AdminSettingRowContainerComponent,
    BooleanSettingRowComponent,
    MaBuyingConfigStatusComponent,
    MaSellingConfigStatusComponent,
    SelectInputComponent,
    TranslationComponent,
  ],
  template: `
    <section [id]="HtmlId.ProductSettingsMarketplaceAutomationSection">
      <boolean-setting-row
        isAccented
        [controlId]="Id.MarketplaceAutomationSection"
        label="productSettings.marketplaceAutomationSection.label"
        [controlVisible]="false"
      />
      @if (isVisible(Id.MarketplaceAutomationSell)) {
        <boolean-setting-row
          [controlId]="Id.MarketplaceAutomationSell"
          label="productSettings.marketplaceAutomationSell.label"
          description="productSettings.marketplaceAutomationSell.description"
          [controlVisible]="false"
        >
          <ma-selling-config-status besideTitleContent />
        </boolean-setting-row>
      }
      @if (isVisible(Id.MarketplaceAutomationBuy)) {
        <boolean-setting-row
          [controlId]="Id.MarketplaceAutomationBuy"
          label="productSettings.marketplaceAutomationBuy.label"
          description="productSettings.marketplaceAutomationBuy.description"
          [value]="formValue()?.dealer?.is_marketplace_automation_buying_active"
          [disabled]="isLoading()"
          (onChange)="setValue('dealer.is_marketplace_automation_buying_active', $event)"
        >
          <ma-buying-config-status besideTitleContent />
        </boolean-setting-row>
      }
      <h2><translation t="productSettings.marketplaceAutomationEmail.label" /></h2>
      <admin-setting-row-container
        displayBlockMobile
        [controlId]="Id.MarketplaceAutomationEmail"
        label="productSettings.marketplaceAutomationDigest.label"
        description="productSettings.marketplaceAutomationDigest.description"
      >
        <select-input
          rightContent
          width="160px"
          aria-label="productSettings.marketplaceAutomationDigest.label"
          [options]="frequencies"
          [value]="formValue()?.marketplace_automation_digest_email_frequency"
          [disabled]="isLoading()"
          (onValueChange)="setValue('marketplace_automation_digest_email_frequency', $event)"
        />
      </admin-setting-row-container>
    </section>
  `,
  styleUrl: './product-settings-section.scss',
})
export class ProductSettingsFormMarketplaceAutomationSectionComponent extends ProductSettingsSectionBase {
  /**
   * The options of the digest selection, exposed as a field because the template cannot see the
   * imported class.
   */
  protected readonly frequencies = MarketplaceEmailChoice.ALL;
}
