/*
 * Saves the purchase price and the acquired flag, and keeps the action's loading state, status and
 * view in step with the save. A prospect is converted to an appraisal with these fields, while any
 * other appraisal is saved directly. The user may open another appraisal during the wait, so later
 * view changes first check which one is open.
 */
import { Injectable, inject } from '@angular/core';
import { CtaActionsService } from '@app/actions/engine/cta-actions.service';
import { CtaLoadingService } from '@app/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/actions/engine/cta-nav.service';
import { CtaStatusService } from '@app/actions/engine/cta-status.service';
import { CtaType } from '@app/actions/engine/cta-type';
import { CtaViewId } from '@app/actions/engine/cta-view-id';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { isProspect } from '@app/appraisal/store/rules/kind';
import { logError } from '@app/session/http/errors';
import { shortDateDisplay } from '@app/shell/utils/dates';
import { dollarDisplay } from '@app/shell/utils/numbers';

/** Records that the dealership has bought the vehicle of the open appraisal. */
@Injectable({ providedIn: 'root' })
export class MarkAsPurchasedService {
  private readonly actionsService = inject(CtaActionsService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly ctaStatus = inject(CtaStatusService);

  /**
   * Failures are logged and shown through the status, not rethrown, so the promise resolves either
   * way and a caller cannot tell the outcome from it.
   */
  async markAsPurchased(price: number): Promise<void> {
    const type = CtaType.MarkAsPurchased;
    const priceDisplay = dollarDisplay(price);
    const fields = { is_acquired: 1, purchase_price: price } as const;
    const appraisal = this.appraisalStore.getAppraisal();
    // Compares with the id taken before the save, so the answer stays about the appraisal the
    // action began on.
    const isStillOpen = () => this.appraisalStore.isOpen(appraisal.id);

    this.ctaLoading.patchLoadingByType(type, true, null, { priceDisplay });
    this.ctaNav.setViewById(CtaViewId.ActionSyncing);
    // Clears the result of an earlier attempt before the new one begins.
    this.ctaStatus.setStatusForOne(type.value, null);
    try {
      if (isProspect(appraisal)) {
        await this.actionsService.convertProspectToAppraisal({ setLoading: false, fields });
        if (isStillOpen()) this.ctaNav.goToDefaultView();
      } else {
        await this.appraisalStore.saveAllOrNothing(fields);
      }
      const dateDisplay = shortDateDisplay(new Date());
      this.ctaLoading.patchLoadingByType(type, false, true, { priceDisplay, dateDisplay });
    } catch (error) {
      logError(error);
      this.ctaLoading.patchLoadingByType(type, false, false);
      // With another appraisal open, an error status or a jump to the default view would land on
      // the wrong one.
      if (!isStillOpen()) return;
      this.ctaStatus.setStatusForOne(type.value, 'error');
      this.ctaNav.goToDefaultView();
    }
  }
}
