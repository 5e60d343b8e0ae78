/*
 * Lets the seller choose who sees the vehicle, and opens the form step only once the marketplace
 * has found that choice valid. Confirming runs the check and then navigates; an event from the
 * scanner service runs the same check but stays on this step. The errors on screen come from the
 * marketplace state, not from the result of the check.
 */
import { Component, DestroyRef, OnInit, inject, signal } from '@angular/core';
import { sameStill } from '@app/core/utils/still';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { ShareOnMarketplaceAudienceComponent } from '@app/trade/marketplace/share/share-on-marketplace-audience.component';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ObdService } from '@app/vehicle/scanner/obd.service';
import { ShareStepDirective } from './share-step.directive';

/** Second step: who shall see the vehicle. The back end says whether they may. */
@Component({
  selector: 'share-on-marketplace-audience-content',
  imports: [
    ErrorsListComponent,
    MultiPageSidebarFlowComponent,
    ShareOnMarketplaceAudienceComponent,
  ],
  template: `
    <multi-page-sidebar-flow
      confirmLabel="next"
      [navTotalSteps]="state().shareFormStepCount"
      [navCurrentStepIndex]="1"
      [submitDisabled]="!state().formAudienceValid || isChecking()"
      (onConfirm)="checkAndGoOn()"
      (onNavPrevious)="goTo(CtaViewId.ShareOnMarketplaceDealerReview)"
      (onCancel)="goTo(CtaViewId.ShareOnMarketplaceDealerReview)"
    >
      <share-on-marketplace-audience />
      <errors-list flavorKey="pinkBgRedNoBullet" [errors]="state().createValidationErrors" />
    </multi-page-sidebar-flow>
  `,
})
export class ShareOnMarketplaceAudienceContentComponent
  extends ShareStepDirective
  implements OnInit
{
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly destroyRef = inject(DestroyRef);
  private readonly obdService = inject(ObdService);

  protected readonly CtaViewId = CtaViewId;
  /**
   * Set only around the check that the confirm button starts, to lock that button until the answer
   * is there. A check after a scan leaves it alone.
   */
  protected readonly isChecking = signal(false);

  ngOnInit(): void {
    // The scan that was missing may be made while the user reads that it is.
    this.takeUntilDestroyed(this.obdService.recalculateEventReceived$).subscribe(
      () => void this.check(),
    );
  }

  protected async checkAndGoOn(): Promise<void> {
    // Must be taken before the wait. If the seller picks another audience meanwhile, the answer is
    // about the old choice and must not open the next step.
    const isSameChoice = sameStill(() => this.state().formValue.shareWith);
    this.isChecking.set(true);
    const { isValid } = await this.check();
    this.isChecking.set(false);
    // The user may have left this step during the wait; navigating then would pull them out of the
    // view they went to.
    if (isValid && isSameChoice() && !this.destroyRef.destroyed)
      this.goTo(CtaViewId.ShareOnMarketplaceForm);
  }

  /**
   * Reads choice and appraisal at the moment of the call, so a repeated check judges what is
   * chosen now.
   */
  private check() {
    return this.marketplace.validateListingVisibility(
      this.state().formValue.shareWith,
      this.appraisalStore.getAppraisal().id,
    );
  }
}
