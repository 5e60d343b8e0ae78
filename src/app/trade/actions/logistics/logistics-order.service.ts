import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { LogisticsLinks } from '@app/vehicle/record/api/replies';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { firstValueFrom } from 'rxjs';
import { CtaLoadingService } from '../engine/cta-loading.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaRunService } from '../engine/cta-run.service';
import { CtaStatusService } from '../engine/cta-status.service';
import { CtaType } from '../engine/cta-type';
import type { LogisticsOrder } from './logistics-order';

const TYPE = CtaType.SendToLogistics;

/** Orders the transport of the open vehicle. */
@Injectable({ providedIn: 'root' })
export class LogisticsOrderService {
  private readonly api = inject(AppraisalApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly loadingService = inject(CtaLoadingService);
  private readonly navService = inject(CtaNavService);
  private readonly run = inject(CtaRunService);
  private readonly statusService = inject(CtaStatusService);

  async send(order: LogisticsOrder): Promise<void> {
    if (this.loadingService.typeIsLoading(TYPE)) return;
    this.run.start(TYPE);
    const links = await this.place(order);
    if (!links) {
      this.run.fail(TYPE, 'sendToLogisticsFail', order.appraisalId);
      return;
    }
    const isOpen = this.appraisalStore.isOpen(order.appraisalId);
    if (isOpen) this.appraisalStore.setPartialAppraisal(links);
    this.statusService.setStatusForOne(TYPE.value, null);
    this.loadingService.patchLoadingByType(TYPE, false, isOpen);
    if (isOpen) this.navService.setActionSyncingBackView(this.navService.defaultView);
  }

  /** Without the links to the order, none has been placed. */
  private async place(order: LogisticsOrder): Promise<LogisticsLinks | null> {
    try {
      await this.appraisalStore.flushPendingSave();
      const { data } = await firstValueFrom(this.api.sendToLogistics(order));
      if (!data?.logistics_order_url || !data.logistics_widget_url) return null;
      const { logistics_order_url, logistics_widget_url } = data;
      return { logistics_order_url, logistics_widget_url };
    } catch (error) {
      logError(error);
      return null;
    }
  }
}
