/*
 * Lays out a button to the condition report and, below it, the parts that explain the price, each
 * shown by a condition on the appraisal, the user, the mode or the inventory push. The appraisal
 * comes through the input inherited from CtaContentDirective, while user, mode and push state are
 * read as signals, so the template follows their changes. Clicks go out to the action, navigation
 * and inventory services. Creating the view also has the available actions recalculated.
 */
import { Component, computed, inject } from '@angular/core';
import { MathStackMessageComponent } from '@app/appraisal-panels/dock/math-stack-message.component';
import { DockAdjustmentsComponent } from '@app/appraisal-panels/dock/dock-adjustments.component';
import { BrontideModeStateService } from '@app/appraisal/store/mode-state.service';
import { buildPickupFeeMessage } from '@app/appraisal/store/rules/messages';
import { DrivewayInviteHelper } from '@app/customers/invitations/driveway-invite-helper';
import { ProspectDrivewayAppraisalLinkComponent } from '@app/customers/invitations/prospect-driveway-appraisal-link.component';
import { ConsumerOfferLowMessageComponent } from '@app/offers/purchase/consumer-offer-low-message.component';
import { DealerServiceAgreementContentComponent } from '@app/offers/purchase/dealer-service-agreement-content.component';
import { IncreasedOfferReasonComponent } from '@app/offers/purchase/increased-offer-reason.component';
import { VexaService } from '@app/session/vexa/vexa.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { CtaActionsService } from '../engine/cta-actions.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaViewId } from '../engine/cta-view-id';
import { InventoryPushService } from '../inventory-push/inventory-push.service';
import { InventorySyncingIndicatorComponent } from '../inventory-push/inventory-syncing-indicator.component';
import { CtaContentDirective } from './cta-content.directive';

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
    @if (inventoryPush().syncingIndicatorVisible) {
      <inventory-syncing-indicator
        inventoryProvider="homenet"
        width="100%"
        [date]="inventoryPush().pushEvent?.requested_on"
        (refreshClicked)="inventoryPushService.fetchVehiclePushEvent(appraisal()?.vin)"
        (viewDetailsClicked)="ctaNav.setViewById(CtaViewId.SendToInventoryReadOnly)"
      />
    }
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
  `,
})
export class AdjustmentsContentComponent extends CtaContentDirective {
  /**
   * The signal is kept, not its value, so that a later change of user reaches the computed values
   * below.
   */
  private readonly user = inject(VexaService).currentUser;
  /**
   * Only isConsumerMode is read from it. With suppressConsumerPrice set, the base price is hidden
   * in consumer mode and shown otherwise.
   */
  private readonly mode = inject(BrontideModeStateService).selectSignal((state) => state);
  protected readonly actionsService = inject(CtaActionsService);
  protected readonly ctaNav = inject(CtaNavService);
  protected readonly inventoryPushService = inject(InventoryPushService);

  /**
   * A template reaches only the members of its class, so the imported CtaViewId needs a field to
   * be usable there.
   */
  protected readonly CtaViewId = CtaViewId;
  /**
   * Has to stay below inventoryPushService: field initialisers run from top to bottom, and this
   * one reads that field.
   */
  protected readonly inventoryPush = this.inventoryPushService.selectSignal((state) => state);

  /**
   * False while there is no user, and then dock-adjustments isn't created at all.
   */
  protected readonly showsPrices = computed(() => !!this.user()?.profile.show_pricebar);
  /** The dealer may keep the price from customers. */
  protected readonly showBasePrice = computed(
    () => !(this.appraisal()?.suppressConsumerPrice && this.mode().isConsumerMode),
  );
  /**
   * Either argument is undefined while the appraisal or the user is missing. The template draws
   * the message only if the result is truthy.
   */
  protected readonly offerPickupFeeMessage = computed(() =>
    buildPickupFeeMessage(
      this.appraisal()?.transportation_pickup,
      this.user()?.profile.dealer.branding,
    ),
  );
  /**
   * The input is undefined until the column has set it; the helper gets null in that case.
   */
  protected readonly hasInvitation = computed(() =>
    DrivewayInviteHelper.prospectDrivewayLinkVisible(this.appraisal() ?? null),
  );

  constructor() {
    super();
    // Runs once for each creation of the view. The inputs aren't bound yet in a constructor, so
    // appraisal() is still undefined here and nothing at this point may depend on it.
    this.actionsService.recalculateAvailableActions();
  }
}
