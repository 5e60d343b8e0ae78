/*
 * Lays out what explains a vehicle's price: the adjustments, the reasons for an offer, fee
 * messages and an invitation link. Which parts appear depends on the appraisal, the user's profile
 * and the sight service, which the template asks directly or through the computed signals below.
 * The appraisal comes from CtaContentDirective and may be missing, so it is read with optional
 * chaining throughout. Clicks are passed on to the injected services; the component keeps no state
 * of its own.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { DrivewayInviteHelper } from '@app/people/customers/invitations/driveway-invite-helper';
import { ProspectDrivewayAppraisalLinkComponent } from '@app/people/customers/invitations/prospect-driveway-appraisal-link.component';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaActionsService } from '@app/trade/actions/engine/cta-actions.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { InventoryPushService } from '@app/trade/actions/inventory-push/inventory-push.service';
import { InventorySyncingIndicatorComponent } from '@app/trade/actions/inventory-push/inventory-syncing-indicator.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { DockAdjustmentsComponent } from '@app/vehicle/panels/dock/dock-adjustments.component';
import { MathStackMessageComponent } from '@app/vehicle/panels/dock/math-stack-message.component';
import { isRaised } from '@app/vehicle/record/model/rules/kind';
import { buildPickupFeeMessage } from '@app/vehicle/record/model/rules/messages';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { ConsumerOfferLowMessageComponent } from './purchase/consumer-offer-low-message.component';
import { DealerServiceAgreementContentComponent } from './purchase/dealer-service-agreement-content.component';
import { IncreasedOfferReasonComponent } from './purchase/increased-offer-reason.component';

/** The landing view: how the price of the vehicle comes about. */
@Component({
  selector: 'adjustments-content',
  imports: [
    ConsumerOfferLowMessageComponent,
    DealerServiceAgreementContentComponent,
    DockAdjustmentsComponent,
    IncreasedOfferReasonComponent,
    InventorySyncingIndicatorComponent,
    MathStackMessageComponent,
    ProspectDrivewayAppraisalLinkComponent,
    TextButtonComponent,
  ],
  template: `
    <text-button
      label="viewConditionReport"
      (onClick)="actionsService.navigateToConditionReportByModeAndCloseMobileTabletActions()"
    />
    @if (sight.ofDealing() && inventoryPush().syncingIndicatorVisible) {
      <inventory-syncing-indicator
        inventoryProvider="homenet"
        [date]="inventoryPush().pushEvent?.requested_on"
        (refreshClicked)="inventoryPushService.fetchVehiclePushEvent(appraisal()?.vin)"
        (viewDetailsClicked)="ctaNav.setViewById(CtaViewId.SendToInventoryReadOnly)"
      />
    }
    @if (showsPrices()) {
      <dock-adjustments [showBasePrice]="sight.ofOffer()" />
    }
    @if (appraisal()?.ma_offer_potential_id) {
      @if (sight.ofDealing()) {
        <dealer-service-agreement-content />
      }
    } @else if (isRaised(appraisal())) {
      <increased-offer-reason />
    }
    @if (sight.ofDealing() && appraisal()?.suppressConsumerPrice) {
      <consumer-offer-low-message />
    }
    @if (offerPickupFeeMessage(); as message) {
      <math-stack-message [text]="message" />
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

    @media (pointer: coarse) {
      text-button {
        height: 40px;
      }
    }
  `,
})
export class AdjustmentsContentComponent extends CtaContentDirective {
  private readonly user = inject(VexaService).currentUser;
  protected readonly actionsService = inject(CtaActionsService);
  protected readonly ctaNav = inject(CtaNavService);
  /**
   * Has to stand above inventoryPush, whose initializer already uses it; fields are set in the
   * order they are written.
   */
  protected readonly inventoryPushService = inject(InventoryPushService);

  /**
   * A template reaches only members of its class, so the imported enum, and the function below,
   * are repeated as fields.
   */
  protected readonly CtaViewId = CtaViewId;
  /**
   * Asked only for an appraisal without ma_offer_potential_id. With such an id the reason for an
   * increased offer stays hidden, even when the dealer agreement is not shown either.
   */
  protected readonly isRaised = isRaised;
  /**
   * Selects the whole state, since the template needs both the visibility flag and the date of the
   * push event. The indicator also requires sight.ofDealing().
   */
  protected readonly inventoryPush = this.inventoryPushService.selectSignal((state) => state);

  /**
   * Without a user, or with show_pricebar unset, the adjustments are left out altogether. When
   * they are shown, sight.ofOffer() decides on the base price.
   */
  protected readonly showsPrices = computed(() => !!this.user()?.profile.show_pricebar);
  protected readonly sight = inject(SightService);
  /**
   * Worked out again when the appraisal or the user changes. Either may be missing, in which case
   * undefined is passed on. The template shows the message only if the result is truthy, so an
   * empty text leaves no blank box.
   */
  protected readonly offerPickupFeeMessage = computed(() =>
    buildPickupFeeMessage(
      this.appraisal()?.transportation_pickup,
      this.user()?.profile.dealer.branding,
    ),
  );
  /**
   * The helper is given null, not undefined, when there is no appraisal.
   */
  protected readonly hasInvitation = computed(() =>
    DrivewayInviteHelper.prospectDrivewayLinkVisible(this.appraisal() ?? null),
  );
}
