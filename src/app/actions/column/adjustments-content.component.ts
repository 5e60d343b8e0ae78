import { Component, computed, inject } from '@angular/core';
import { DockAdjustmentsComponent } from '@app/appraisal-panels/dock/dock-adjustments.component';
import { BrontideModeStateService } from '@app/appraisal/store/mode-state.service';
import { DrivewayInviteHelper } from '@app/customers/invitations/driveway-invite-helper';
import { ProspectDrivewayAppraisalLinkComponent } from '@app/customers/invitations/prospect-driveway-appraisal-link.component';
import { ConsumerOfferLowMessageComponent } from '@app/offers/purchase/consumer-offer-low-message.component';
import { DealerServiceAgreementContentComponent } from '@app/offers/purchase/dealer-service-agreement-content.component';
import { IncreasedOfferReasonComponent } from '@app/offers/purchase/increased-offer-reason.component';
import { VexaService } from '@app/session/vexa/vexa.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { CtaActionsService } from '../engine/cta-actions.service';
import { CtaContentDirective } from './cta-content.directive';

/** The landing view: how the price of the vehicle comes about. */
@Component({
  selector: 'adjustments-content',
  imports: [
    ConsumerOfferLowMessageComponent,
    DealerServiceAgreementContentComponent,
    DockAdjustmentsComponent,
    IncreasedOfferReasonComponent,
    ProspectDrivewayAppraisalLinkComponent,
    TextButtonComponent,
  ],
  template: `
    <text-button
      label="viewConditionReport"
      (onClick)="actionsService.navigateToConditionReportByModeAndCloseMobileTabletActions()"
    />
    @if (showsPrices()) {
      <dock-adjustments [showBasePrice]="showBasePrice()" />
    }
    @if (appraisal()?.ma_offer_potential_id) {
      <dealer-service-agreement-content />
    } @else if (appraisal()?.advanceBid) {
      <increased-offer-reason />
    }
    @if (appraisal()?.suppressConsumerPrice) {
      <consumer-offer-low-message />
    }
    @if (hasInvitation()) {
      <prospect-driveway-appraisal-link />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      align-items: stretch;
    }
  `,
})
export class AdjustmentsContentComponent extends CtaContentDirective {
  private readonly user = inject(VexaService).currentUser;
  private readonly mode = inject(BrontideModeStateService).selectSignal((state) => state);
  protected readonly actionsService = inject(CtaActionsService);

  protected readonly showsPrices = computed(() => !!this.user()?.profile.show_pricebar);
  /** The dealer may keep the price from customers. */
  protected readonly showBasePrice = computed(
    () => !(this.appraisal()?.suppressConsumerPrice && this.mode().isConsumerMode),
  );
  protected readonly hasInvitation = computed(() =>
    DrivewayInviteHelper.prospectDrivewayLinkVisible(this.appraisal() ?? null),
  );
}
