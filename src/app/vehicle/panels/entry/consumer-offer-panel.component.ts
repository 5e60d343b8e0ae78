/*
 * Shows a signed-in user what the customer was offered earlier and links to the customer's report.
 * Who created the offer and its dates appear once an appraisal is loaded. An estimate range is
 * added for ranged pricing, and the original offer is added if the appraisal counts as raised.
 */
import { Component, computed, inject } from '@angular/core';
import { DealerBranding, getPartnerDisplayName } from '@app/core/common/branding';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateDisplay } from '@app/core/utils/dates';
import { DollarDisplayPipe } from '@app/ui/display/dollar-display.pipe';
import { isRaised } from '@app/vehicle/record/model/rules/kind';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** What the customer was first told, with the way to the customer's own report. */
@Component({
  selector: 'consumer-offer-panel',
  imports: [DollarDisplayPipe, ExternalLinkDirective, LabelPipe, TranslatePipe],
  template: `
    @if (user()) {
      <a target="_blank" [href]="reportUrl()">{{ 'viewConsumerOffer' | translate }}</a>
      @if (appraisal(); as offer) {
        <p>
          {{ 'createdBy' | translate }} {{ partner() }} {{ day(offer.leaddate) }}
          {{ 'expiresOn' | label }} {{ day(offer.expireDate) }}
        </p>
        @if (offer.pricingType === 'ranged') {
          <p>
            {{ 'customerGivenEstimate' | label }} {{ offer.low_offer | dollarDisplay }} -
            {{ offer.high_offer | dollarDisplay }}
          </p>
        }
        @if (isRaised(offer)) {
          <p>{{ 'customerGivenOffer' | label }} {{ originalOffer() | dollarDisplay }}</p>
        }
      }
    }
  `,
  styleUrl: './panel.scss',
})
export class ConsumerOfferPanelComponent {
  protected readonly isRaised = isRaised;
  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly user = inject(VexaService).currentUser;
  protected readonly appraisal = this.appraisalStore.selectSignal(({ appraisal }) => appraisal);
  /**
   * Comes from the pricing part of the store, next to the appraisal and not inside it.
   */
  protected readonly originalOffer = this.appraisalStore.selectSignal(
    ({ pricing }) => pricing.originalOffer,
  );

  protected readonly reportUrl = computed(() => {
    const address = this.appraisal()?.consumerReportUrl;
    // The parameter is joined with "&", so the stored address must already contain a query string:
    // one ending in "?id=5" becomes "?id=5&ls=appraiser". An absent or empty address gives null.
    return address ? `${address}&ls=appraiser` : null;
  });
  /**
   * Null leaves the creator's name blank in the sentence, which is what one particular branding
   * gets; the others show their partner name.
   */
  protected readonly partner = computed(() => {
    const branding = this.user()?.profile.dealer.branding;
    return branding === DealerBranding.Tavren ? null : getPartnerDisplayName(branding);
  });

  /**
   * Falls back to the raw value when dateDisplay gives null or undefined, so the text is still
   * shown instead of a gap.
   */
  protected readonly day = (date: string | null | undefined) => dateDisplay(date) ?? date;
}
