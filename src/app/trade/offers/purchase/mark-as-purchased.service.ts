import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { shortDateDisplay } from '@app/core/utils/dates';
import { dollarDisplay } from '@app/core/utils/numbers';
import { CtaActionsService } from '@app/trade/actions/engine/cta-actions.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaStatusService } from '@app/trade/actions/engine/cta-status.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { isProspect } from '@app/vehicle/record/model/rules/kind';

/** Records that the dealership has bought the vehicle of the open appraisal. */
@Injectable({ providedIn: 'root' })
export class MarkAsPurchasedService {
  private readonly actionsService = inject(CtaActionsService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly ctaStatus = inject(CtaStatusService);

  async markAsPurchased(price: number): Promise<void> {
    const type = CtaType.MarkAsPurchased;
    const priceDisplay = dollarDisplay(price);
    const fields = { is_acquired: 1, purchase_price: price } as const;
    const appraisal = this.appraisalStore.getAppraisal();
    const isStillOpen = () => this.appraisalStore.isOpen(appraisal.id);

    this.ctaLoading.patchLoadingByType(type, true, null, { priceDisplay });
    this.ctaNav.setViewById(CtaViewId.ActionSyncing);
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
      if (!isStillOpen()) return;
      this.ctaStatus.setStatusForOne(type.value, 'error');
      this.ctaNav.goToDefaultView();
    }
  }
}
