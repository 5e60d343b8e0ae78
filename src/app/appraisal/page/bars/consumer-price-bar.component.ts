/*
 * Shows the offer with a caption: the dealer's name for a raised appraisal, otherwise a brand
 * image and the text that comes with the pricing. Two switches work apart from each other. The
 * user's price bar settings can hide the whole bar, while the right to see the offer governs only
 * the amount and leaves the caption standing.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dollarDisplay } from '@app/core/utils/numbers';
import { BrandImageComponent } from '@app/vehicle/frame/brand-image.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { isRaised } from '@app/vehicle/record/model/rules/kind';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { PricebarApiService } from '@app/vehicle/guidebooks/price-bar/pricebar-api.service';

/** The offer as the vehicle's owner sees it. */
@Component({
  selector: 'consumer-price-bar',
  imports: [BrandImageComponent, TranslatePipe],
  template: `
    @if (isRaised(appraisal())) {
      <span>{{ appraisal()?.dealer }} {{ 'offerPrice' | translate }}</span>
    } @else {
      <brand-image type="pricebar" [appraisal]="appraisal()" />
      <span>{{ page.pricing().targetTradeTranslationString | translate }}</span>
    }
    @if (seesOffer()) {
      <strong>{{ amount() ?? ('na' | translate) }}</strong>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      padding: var(--space-3) var(--space-4);
      border-top: 1px solid var(--color-athens-gray);
      font-size: var(--text-title);
    }

    /* The logo comes later than the price, which stays where it is. */
    brand-image {
      flex: none;
      width: 160px;
      height: 32px;
    }

    span {
      min-width: 0;
    }

    strong {
      flex: none;
      margin-left: auto;
      font: 28px / 32px var(--font-medium);
    }

    @media (max-width: 767px) {
      :host {
        gap: var(--space-2);
        padding: var(--space-3);
        font-size: var(--text-large);
      }

      brand-image {
        width: 120px;
      }

      strong {
        font-size: 24px;
      }
    }
  `,
  host: { '[class.hidden]': 'isHidden()' },
})
export class ConsumerPriceBarComponent {
  protected readonly page = inject(AppraisalPageState);
  protected readonly appraisal = this.page.appraisal;
  /**
   * Templates reach only members of the class, so the imported function is made one.
   */
  protected readonly isRaised = isRaised;
  /**
   * The bar shows until the settings have arrived. If fetching them fails, the error is logged and
   * the bar stays visible.
   */
  protected readonly isHidden = signal(false);

  protected readonly seesOffer = inject(SightService).ofOffer;
  /**
   * Null makes the template show the translated "na". A price of 0 is falsy and ends up there,
   * too; any other number is formatted as dollars.
   */
  protected readonly amount = computed(() => {
    const { targetTrade } = this.page.pricing();
    return targetTrade ? dollarDisplay(targetTrade, 0) : null;
  });

  constructor() {
    // Runs once per component, so later changes to the settings do not reach a bar already shown.
    // An empty list hides it, as does one without an item named "target-trade"; a single such item
    // is enough to keep it.
    inject(PricebarApiService)
      .fetchLoggedInUserPricebar()
      .then((items) => this.isHidden.set(!items.some(({ name }) => name === 'target-trade')))
      .catch(logError);
  }
}
