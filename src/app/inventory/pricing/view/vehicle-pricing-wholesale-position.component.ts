/*
 * Compares two ways to sell the vehicle without retailing it: the offer and the target auction
 * price, each less the cost. Both prices come from the appraisal store and the cost from the
 * pricing data; `outcomes` joins them into two rows and marks the better one. While neither price
 * is known, the template shows a text in place of the amounts. The checkbox in the header switches
 * the wholesale competitors on and off through the pricing service.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { subtract } from '@app/core/utils/numbers';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { InventoryItemLoadingStateService } from '@app/vehicle/inventory-item/inventory-item-loading-state.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { VehiclePricingService } from '../market/vehicle-pricing.service';
import { wholesaleOffer } from '../market/wholesale-offer';
import { VehiclePricingPanelComponent } from './vehicle-pricing-panel.component';
import { VehiclePricingStrengthTagComponent } from './vehicle-pricing-strength-tag.component';

/** What the vehicle would earn if it went to another dealer or to an auction. */
@Component({
  selector: 'vehicle-pricing-wholesale-position',
  imports: [
    CustomCurrencyPipe,
    GridCheckboxComponent,
    TranslatePipe,
    VehiclePricingPanelComponent,
    VehiclePricingStrengthTagComponent,
  ],
  template: `
    <vehicle-pricing-panel style="--panel-tint: #e2eff7">
      <div header>
        <grid-checkbox
          aria-label="wholesalePosition"
          [isChecked]="state().showWholesaleData"
          [disabled]="isLocked()"
          (onChange)="pricing.showWholesaleData($event)"
        />
        <h3>{{ 'wholesalePosition' | translate }}</h3>
        <vehicle-pricing-strength-tag [strength]="state().pricingData?.wholesale_position" />
      </div>
      <div main>
        @for (outcome of outcomes(); track outcome.label) {
          <div class="outcome" [class.winner]="outcome.isWinner">
            @if (outcome.isWinner) {
              <span class="tag">{{ 'highestProfit' | translate }}</span>
            }
            <div class="row">
              <div>
                {{ outcome.label }}
                @if (outcome.description) {
                  <small>{{ outcome.description | translate }}</small>
                }
              </div>
              <strong>
                @if (hasTargets()) {
                  {{ outcome.profit | customCurrency: 'minusOnly' }}
                } @else {
                  {{ 'na' | translate }}
                }
              </strong>
            </div>
          </div>
        }
      </div>
    </vehicle-pricing-panel>
  `,
  styleUrl: './position-panel.scss',
  styles: `
    .outcome {
      position: relative;
      margin-top: var(--space-4);
      padding: var(--space-3);
      border: 1px solid var(--color-athens-gray);
      border-radius: 4px;

      &:first-child {
        margin-top: var(--space-2);
      }
    }

    .winner {
      border-color: #007a4d;
    }

    .tag {
      position: absolute;
      top: -8px;
      left: var(--space-2);
      padding: 0 var(--space-2);
      border-radius: 2px;
      background: #007a4d;
      color: var(--color-white);
      font: var(--text-tiny) / 16px var(--font-medium);
    }
  `,
})
export class VehiclePricingWholesalePositionComponent {
  protected readonly pricing = inject(VehiclePricingService);
  protected readonly state = this.pricing.view;
  /**
   * Both prices sit in one object because `hasTargets` goes through its values. A field added here
   * would count there as a price.
   */
  private readonly targets = inject(AppraisalStore).selectSignal((state) => ({
    offer: wholesaleOffer(state),
    auction: state.pricing.targetAuction,
  }));
  /**
   * One of three reasons to lock the checkbox, beside a read-only item and hidden retail
   * competitors.
   */
  private readonly isItemLoading = inject(InventoryItemLoadingStateService).selectSignal(
    ({ isLoading }) => isLoading,
  );
  private readonly isReadOnly = inject(InventoryItemService).isReadOnly;
  private readonly translation = inject(TranslationService);
  /**
   * Read once, when the component is created. Without a user it is undefined, and the translation
   * key has to be found without it.
   */
  private readonly branding = inject(VexaService).user?.profile.dealer.branding;

  /** One kind of competitors always stays in sight. */
  protected readonly isLocked = computed(
    () => !this.state().showRetailData || this.isItemLoading() || this.isReadOnly(),
  );
  /** A vehicle that nobody has appraised has no price to compare its cost with. */
  protected readonly hasTargets = computed(() => Object.values(this.targets()).some(Boolean));
  /**
   * With an offer of 12000, an auction price of 11500 and a cost of 10000, the profits are 2000
   * and 1500, and the offer is marked.
   */
  protected readonly outcomes = computed(() => {
    // Undefined until there is pricing data; what the profits are then is up to `subtract`.
    const cost = this.state().pricingData?.total_cost;
    const offer = subtract(this.targets().offer, cost);
    const auction = subtract(this.targets().auction, cost);
    // For keys without parameters. The name of the offer is translated this way first and then put
    // into the label of its row.
    const text = (key: string) => this.translation.translate(key);
    // At equal profits `>=` and `>` mark the offer alone, never both rows. Since `>=` also holds
    // for two equal results that rest on no price, the offer needs the test of `hasTargets` as
    // well. The labels serve as track keys in the template, so the two have to differ.
    return [
      {
        label: this.translation.translate('vehiclePricing.offerProfit', {
          offer: text(getConsumerOfferTranslationKey(this.branding)),
        }),
        description: null,
        profit: offer,
        isWinner: this.hasTargets() && offer >= auction,
      },
      {
        label: text('auctionProfit'),
        description: 'auctionProfitDescription',
        profit: auction,
        isWinner: auction > offer,
      },
    ];
  });
}
