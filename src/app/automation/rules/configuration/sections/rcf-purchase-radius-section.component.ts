import { Component, input } from '@angular/core';
import { DealerGoogleMapsSearchButtonComponent } from '@app/people/account/dealer-profile/dealer-google-maps-search-button.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { RuleFormRowComponent } from '../rows/rule-form-row.component';
import { RuleMileageRowComponent } from '../rows/rule-mileage-row.component';
import { RuleFormSectionComponent } from '../rule-form-section.component';
import { BaseRcfSectionComponent } from './base-rcf-section.component';

/** How far away a vehicle may be. */
@Component({
  selector: 'rcf-purchase-radius-section',
  imports: [
    DealerGoogleMapsSearchButtonComponent,
    FormControlContainerComponent,
    RuleFormRowComponent,
    RuleFormSectionComponent,
    RuleMileageRowComponent,
    TextInputComponent,
  ],
  template: `
    @let controls = fg().controls;
    @let postalCode = controls.purchase_radius_postal_code;
    <rule-form-section
      alwaysExpanded
      label="rulesEngine.configurationForm.purchaseRadius.label"
      tooltip="rulesEngine.configurationForm.purchaseRadius.sectionTooltip"
      [sectionId]="RuleFormSectionId.PURCHASE_RADIUS"
    >
      <ng-container ngProjectAs="[paddedContent]">
        <rule-mileage-row
          boldLabel
          stackedRightSide
          label="rulesEngine.configurationForm.purchaseRadius.limit.label"
          description="rulesEngine.configurationForm.purchaseRadius.limit.description"
          [floatingPlaceholder]="radiusFloatingPlaceholder()"
          [control]="controls.purchase_radius_limit"
          [isEnabled]="controls.purchase_radius_limit_enabled.value"
          [odometerFieldHasError]="!!controls.purchase_radius_limit.errors"
          (isEnabledChanged)="setField(RuleFieldKey.PURCHASE_RADIUS_LIMIT_ENABLED, $event)"
          (valueChanged)="setField(RuleFieldKey.PURCHASE_RADIUS_LIMIT, $event)"
        >
          <dealer-google-maps-search-button />
        </rule-mileage-row>
        <rule-form-row label="rulesEngine.configurationForm.purchaseRadius.postalCode.label">
          <form-control-container
            rightContent
            [control]="postalCode"
            [touchRequiredToShowErrors]="false"
          >
            <text-input
              class="postal-code"
              aria-label="rulesEngine.configurationForm.purchaseRadius.postalCode.label"
              [value]="postalCode.value"
              [disabled]="postalCode.disabled"
              [hasError]="!!postalCode.errors"
              (onKeyup)="setField(RuleFieldKey.PURCHASE_RADIUS_POSTAL_CODE, $event)"
            />
          </form-control-container>
        </rule-form-row>
      </ng-container>
    </rule-form-section>
  `,
  styles: `
    .postal-code {
      width: 100px;
    }
  `,
})
export class RcfPurchaseRadiusSectionComponent extends BaseRcfSectionComponent {
  /** The range of the radius, which depends on whom the rule buys from. */
  readonly radiusFloatingPlaceholder = input<string | null>(null);
}
