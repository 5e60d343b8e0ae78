/*
 * Shows two history findings, a bad history report and frame damage, with what each takes from the
 * price, and the total in the header. The template reads everything from the signal of the state
 * service and sends each change back to that service, so the panel keeps no copy of its own. The
 * field for the claim amount exists while badVhr is exactly 1; unchecking the item removes it from
 * the page.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import { AdjustmentItemComponent } from '@app/vehicle/condition/parts/adjustment-item.component';
import { MissingAmountComponent } from '@app/vehicle/frame/missing-amount.component';
import { PanelHeaderComponent } from '@app/vehicle/frame/panel-header.component';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';

/** What the vehicle's history takes from its price. */
@Component({
  selector: 'vehicle-history-panel',
  imports: [
    AdjustmentItemComponent,
    MissingAmountComponent,
    NumberMaskDirective,
    PanelHeaderComponent,
    TranslatePipe,
  ],
  template: `
    <panel-header [title]="'vehicleHistory' | translate" [price]="state().totalPrice" />
    <div class="items">
      <adjustment-item
        label="badVhr"
        [value]="state().adjustments.badVhr"
        [checked]="state().values.badVhr"
        [readOnly]="readOnly()"
        (onChange)="history.toggleBadVhr($event.checked ? 1 : 0)"
      />
      <adjustment-item
        label="frameDamage"
        [value]="state().adjustments.frameDamage"
        [checked]="state().values.frameDamage"
        [readOnly]="readOnly()"
        (onChange)="history.toggleFrameDamage($event.checked ? 1 : 0)"
      />
    </div>
    @if (state().values.badVhr === 1) {
      <label>
        {{ 'damageAmount' | translate }}
        <span class="amount">
          <input
            type="text"
            autocomplete="off"
            data-qa="vhr-claim-damage-amount"
            [numberMask]="{ maxDigits: 6 }"
            [numberMaskValue]="state().vhrClaimDamage ?? ''"
            [disabled]="readOnly()"
            (settled)="history.handleClaimDamageChange(($event ?? '') + '')"
          />
        </span>
      </label>
      <missing-amount of="claim" />
    }
  `,
  styleUrl: './panel.scss',
  styles: `
    .amount {
      position: relative;
      max-width: 160px;
    }

    .amount::before {
      position: absolute;
      top: 7px;
      left: 8px;
      content: '$';
    }

    .amount input {
      padding-left: 20px;
    }

    .amount:lang(fr)::before {
      right: 8px;
      left: auto;
    }

    .amount:lang(fr) input {
      padding: 0 20px 0 8px;
    }
  `,
})
export class VehicleHistoryPanelComponent {
  /**
   * Reaches both items and the claim field, which is disabled by it.
   */
  readonly readOnly = input(false, { transform: flag });

  /**
   * The template calls this service directly. Checkbox events are turned into 1 or 0 first, and
   * the claim amount into text: 1200 arrives as '1200', and an emptied field as '' instead of
   * null. The mask admits six digits, so 999999 is the highest claim.
   */
  protected readonly history = inject(VehicleHistoryStateService);
  /**
   * The whole state is selected, so a change to any part of it refreshes the panel.
   */
  protected readonly state = this.history.selectSignal((state) => state);
}
