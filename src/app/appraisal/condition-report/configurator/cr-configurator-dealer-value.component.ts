/*
 * Pairs a switch with a number field, both showing what the appraisal in the store says. Each
 * control sends just its own property to `setDealerValueProps`, so switching on does not send a
 * price. The two have separate locks: the checkbox follows the read-only state, the field a page
 * action.
 */
import { Component, computed, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { CrDataService } from '../cr-data.service';

/** The dealership's own value for the vehicle, in place of the computed one. */
@Component({
  selector: 'cr-configurator-dealer-value',
  imports: [CheckboxComponent, FormsModule, NumberMaskDirective, TranslatePipe],
  template: `
    @if (appraisal(); as appraisal) {
      <checkbox
        label="setDealerValue"
        [disabled]="readOnly().isReadOnly"
        [ngModel]="!!appraisal.user_offer_price_enabled"
        (ngModelChange)="settings.setDealerValueProps({ dealerValueActive: $event })"
      />
      @if (appraisal.user_offer_price_enabled) {
        <input
          type="text"
          [attr.aria-label]="'setDealerValue' | translate"
          isPublished
          [disabled]="isFixed()"
          [numberMask]="{ maxDigits: 7 }"
          [numberMaskValue]="appraisal.user_offer_price ?? ''"
          (settled)="settings.setDealerValueProps({ dealerValuePrice: $event })"
        />
      }
    }
  `,
  styleUrl: './group.scss',
})
export class CrConfiguratorDealerValueComponent {
  protected readonly settings = inject(CrDataService);
  /**
   * The enabled flag in it may be a number or a boolean (the service's spec starts with 0 and
   * finds `true` after switching on), hence the `!!` in the template.
   */
  protected readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal);
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal((state) => state);
  private readonly maySetValue = inject(AvailableActionsService).allows(PageAction.SetReportValue);
  /**
   * Someone without this action still sees the price, but in a disabled field. Being computed, it
   * follows the permission if that changes.
   */
  protected readonly isFixed = computed(() => !this.maySetValue());
}
