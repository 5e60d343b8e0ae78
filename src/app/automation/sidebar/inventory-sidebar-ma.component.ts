/*
 * Decides which parts of the sidebar appear. Until the view is ready a spinner stands in, and if
 * loading the appraisal failed, that goes too. Once ready, a pending offer shows its profit sums
 * to the seller only, while otherwise the price adjustments appear if the user's profile allows
 * them and the appraisal has loaded. The offer's status follows in either case, and a warning
 * comes first when the condition has drifted.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { injectMaOffer } from '@app/inventory/ma/inject-ma-offer';
import { InventoryWorkflowStateService } from '@app/inventory/workflow/inventory-workflow-state.service';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { DockAdjustmentsComponent } from '@app/vehicle/panels/dock/dock-adjustments.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { hasConditionDrifted } from './condition-drift';
import { InventorySidebarMaOfferStatusComponent } from './inventory-sidebar-ma-offer-status.component';
import { InventorySidebarMathStackComponent } from './inventory-sidebar-math-stack.component';

/** The landing view of a vehicle that marketplace automation is selling or buying. */
@Component({
  selector: 'inventory-sidebar-ma',
  imports: [
    BrontIconComponent,
    DockAdjustmentsComponent,
    InventorySidebarMaOfferStatusComponent,
    InventorySidebarMathStackComponent,
    SimpleSpinnerComponent,
    TranslationComponent,
  ],
  template: `
    @if (isReady()) {
      @if (showConditionAdjustmentWarning()) {
        <div class="warning" role="alert">
          <bront-icon name="error" [fontSizePx]="20" />
          <translation t="ma.selling.conditionAdjustmentMessage" />
        </div>
      }
      @if (isPending()) {
        @if (isSelling()) {
          <inventory-sidebar-math-stack />
        }
      } @else if (showsPrices() && appraisalState().hasLoaded) {
        <dock-adjustments pricingLabelOverride="currentTargetTrade" />
      }
      <inventory-sidebar-ma-offer-status />
    } @else if (!appraisalState().hasError) {
      <simple-spinner [diameter]="30" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
    }

    .warning {
      display: flex;
      gap: var(--space-2);
      padding: var(--space-3);
      background: var(--color-blush);
    }

    .warning bront-icon {
      flex: none;
      color: var(--color-red);
    }

    simple-spinner {
      align-self: center;
    }
  `,
})
export class InventorySidebarMaComponent extends CtaContentDirective {
  private readonly item = inject(InventoryItemService).item;
  private readonly offer = injectMaOffer();
  private readonly user = inject(VexaService).currentUser;

  /**
   * While there is no pricing, targetTrade is undefined, which the drift check answers with false,
   * so no warning flashes up during loading.
   */
  protected readonly appraisalState = inject(AppraisalStore).selectSignal(
    ({ hasLoaded, hasError, pricing }) => ({
      hasLoaded,
      hasError,
      // Without a raise, which says nothing of the condition.
      targetTrade: pricing?.instantOffer,
    }),
  );
  protected readonly isSelling = inject(InventoryWorkflowStateService).isSelling;
  /** A vehicle that nobody has appraised yet has none to wait for. */
  protected readonly isReady = computed(() => {
    const offer = this.offer();
    // The item's appraisal comes first, and the offer's is asked only if that is null or
    // undefined.
    const hasAppraisal = !!(this.item()?.appraisal_id ?? offer?.appraisal);
    // With an offer and no appraisal the view is ready at once; with an appraisal it waits for
    // hasLoaded. Without an offer it waits too, as nothing yet tells whether there is an
    // appraisal.
    return this.appraisalState().hasLoaded || (!!offer && !hasAppraisal);
  });
  /**
   * False without an offer as well, so a loaded appraisal then takes the branch with the price
   * adjustments.
   */
  protected readonly isPending = computed(() => this.offer()?.state === MaOfferStates.PENDING);
  /**
   * Hidden until the user is known.
   */
  protected readonly showsPrices = computed(() => !!this.user()?.profile.show_pricebar);

  /**
   * An accepted offer that assumed 10,000 warns at a target trade of 10,801, but not yet at
   * 10,800.
   */
  protected readonly showConditionAdjustmentWarning = computed(() =>
    hasConditionDrifted(this.offer(), this.appraisalState().targetTrade),
  );
}
