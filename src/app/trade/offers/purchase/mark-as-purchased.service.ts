import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { shortDateDisplay } from '@app/core/utils/dates';
import { dollarDisplay } from '@app/core/utils/numbers';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { CtaActionsService } from '@app/trade/actions/engine/cta-actions.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { CtaStatusService } from '@app/trade/actions/engine/cta-status.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { inTime } from '@app/core/session/http/in-time';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { isReadOnly } from '@app/vehicle/record/model/rules/access';
import { isProspect } from '@app/vehicle/record/model/rules/kind';
import { isMatch } from 'lodash-es';

/** Records that the dealership has bought the vehicle of the open appraisal. */
@Injectable({ providedIn: 'root' })
export class MarkAsPurchasedService {
  private readonly actionsService = inject(CtaActionsService);
  private readonly api = inject(AppraisalApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly availableActions = inject(AvailableActionsService);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly ctaStatus = inject(CtaStatusService);
  private readonly run = inject(CtaRunService);
  private readonly vexaService = inject(VexaService);

  async markAsPurchased(price: number): Promise<void> {
    const { MarkAsPurchased, MarkPurchasedConsumerAcceptsOffer } = CtaType;
    const isOffered = this.availableActions.mayRun(MarkPurchasedConsumerAcceptsOffer.value);
    const type = isOffered ? MarkPurchasedConsumerAcceptsOffer : MarkAsPurchased;
    const priceDisplay = dollarDisplay(price);
    await this.run.once(type, async (id) => {
      this.ctaStatus.setStatusForOne(type.value, null);
      this.run.start(type, { priceDisplay });
      if (!(await this.record({ is_acquired: 1, purchase_price: price }, id))) {
        this.run.fail(type, 'cta.types.MarkAsPurchased.notSaved', id);
        return;
      }
      if (!this.appraisalStore.isOpen(id)) {
        this.run.succeed(type, 'cta.types.MarkAsPurchased.success.text', id);
        return;
      }
      const dateDisplay = shortDateDisplay(new Date());
      this.ctaLoading.patchLoadingByType(type, false, true, { priceDisplay, dateDisplay });
    });
  }

  private async record(purchase: Partial<Appraisal>, id: number): Promise<boolean> {
    const appraisal = this.appraisalStore.getAppraisal();
    try {
      if (isProspect(appraisal)) {
        const options = { setLoading: false, fields: purchase };
        await this.actionsService.convertProspectToAppraisal(options);
        if (this.appraisalStore.isOpen(id)) this.ctaNav.goToDefaultView();
      } else if (isReadOnly(appraisal, this.vexaService.user?.profile)) {
        // It takes single fields alone.
        await inTime(this.api.patchAppraisal(id, purchase));
        await this.show(id);
      } else {
        await this.appraisalStore.saveAllOrNothing(purchase);
      }
      return true;
    } catch (error) {
      logError(error);
    }
    // The reply may have been lost, not the purchase.
    const record = await inTime(this.api.fetchLatest(id)).catch(() => ({}));
    const isSaved = isMatch(record, purchase);
    if (isSaved) await this.show(id);
    return isSaved;
  }

  private async show(id: number): Promise<void> {
    if (this.appraisalStore.isOpen(id)) await this.appraisalStore.loadAppraisal(id).catch(logError);
  }
}
