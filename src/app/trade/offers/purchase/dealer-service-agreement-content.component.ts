/*
 * Fetches the offer details behind the appraisal's ma_offer_potential_id and shows the rule's
 * title, the boost in price and the target trade. The request starts in ngOnInit and its reply
 * goes into dsaOfferData, which makes the box appear. The title is a button that opens the rule in
 * its editor. Dealer and target trade do not come from the reply but from AppraisalStore.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { Translatable } from '@app/core/common/translatable';
import { NavService } from '@app/core/navigation/nav.service';
import { describeFailure } from '@app/core/session/http/errors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { OfferPotential } from '@app/trade/automated-offers/api/replies';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { customCurrency } from '@app/ui/inputs/currency';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** Which buying rule raised the offer, and by how much. */
@Component({
  selector: 'dealer-service-agreement-content',
  imports: [CircularSpinnerComponent, TranslationComponent],
  template: `
    @if (isLoading()) {
      <circular-spinner [diameter]="40" />
    }
    @if (dsaOfferData(); as offer) {
      <div class="box">
        <translation [t]="messageOf(offer)" />:
        <button type="button" (click)="navService.goToRuleEditor(offer.rule.id)">
          {{ offer.rule.title }}
        </button>
        <div class="total">
          <span>{{ dealer() }}</span>
          <strong>{{ targetTrade() }}</strong>
        </div>
      </div>
    }
  `,
  styles: `
    circular-spinner {
      margin: 0 auto;
    }

    button {
      color: var(--color-blue);
      text-align: left;
      cursor: pointer;
    }

    .total {
      display: flex;
      justify-content: space-between;
      gap: var(--space-3);
      padding-top: var(--space-2);
      margin-top: var(--space-2);
      border-top: 1px solid var(--color-iron);
    }
  `,
  styleUrl: './offer-notice.scss',
})
export class DealerServiceAgreementContentComponent extends BaseComponent implements OnInit {
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly navService = inject(NavService);

  /**
   * Starts as true so that the spinner is there from the first rendering, before any reply.
   */
  protected readonly isLoading = signal(true);
  /**
   * Null keeps the box hidden, so the template can read offer.rule without a check of its own.
   */
  protected readonly dsaOfferData = signal<OfferPotential | null>(null);
  protected readonly dealer = this.appraisalStore.selectSignal(
    ({ appraisal }) => appraisal?.dealer,
  );
  /**
   * Follows the store, so a new target trade shows up without another request.
   */
  protected readonly targetTrade = this.appraisalStore.selectSignal(({ pricing }) =>
    customCurrency(pricing.targetTrade, false),
  );

  ngOnInit(): void {
    // Read once for each instance of the component; a later change of the id starts no new
    // request.
    const { ma_offer_potential_id: id } = this.appraisalStore.getAppraisal();
    // The subscription ends with the component, so a late reply sets nothing on a destroyed view.
    this.takeUntilDestroyed(this.api.getDsaDetails(id ?? '')).subscribe({
      next: (offer) => {
        this.dsaOfferData.set(offer);
        this.isLoading.set(false);
      },
      // The offer stays null after a failure: the spinner goes, no box appears, and the reason is
      // only found in the console.
      error: (error: unknown) => {
        console.error('Error getting DSA Details', describeFailure(error));
        this.isLoading.set(false);
      },
    });
  }

  /**
   * The amount is formatted before it is put into the translated sentence; the colon and the
   * rule's title follow in the template.
   */
  protected messageOf({ offer_price_boost }: OfferPotential): Translatable {
    const amount = customCurrency(offer_price_boost);
    return new Translatable('marketplaceAutomation.dsa.message', { amount });
  }
}
